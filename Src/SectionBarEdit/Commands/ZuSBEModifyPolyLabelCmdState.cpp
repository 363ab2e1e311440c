/*
 * Edits the size labels of the outline in the viewer's edit area, one label at a time. The
 * constructor hands the viewer two callbacks, one for the typed text and one for the time after a
 * change, and makeCurrent opens the area on a label. Unchanged text leads to the next label;
 * changed text goes through changeSize to the facade, and rebuildSection then binds a new command
 * for the next label. The methods share m_pPolyLabel, which beforeCreateModel sets to null, so
 * they test it before use.
 */
#include "SectionBarEdit/Commands/ZuSBEModifyPolyLabelCmdState.h"

#include "Application/ZuSBEAppService.h"
#include "Common/VSRNumber.h"
#include "Common/VSRText.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/ViewObjects/ZuSBESizeLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/ValueText.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "DomainModel/ZuSBECommonData/ZuSBEPolyLabelEditContext.h"
#include "SectionBarEdit/Commands/CommandSteps.h"
#include "SectionBarEdit/ZuSBEForm.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/Markers.h"

#include <algorithm>

namespace {

// This value both fills the edit area and decides later whether the text was changed. A
// description equal to the mark, in either letter case, stays whole.
QString valueOf(const ZuSBEBaseVO& label)
{
    const QString text = label.getDescription();
    return upperCase(text) == POLY_LABEL_H_MARK ? text : trimPolyLabTextValue(text);
}

} // namespace

ZuSBEModifyPolyLabelCmdState::ZuSBEModifyPolyLabelCmdState(ZuSBEViewer* owner, ZuSBESelectableObj* label,
                                                           const ZuSBECmdInfo& info, int param)
    : LabelCmdState(owner, param, info)
{
    auto* sizeLabel = dynamic_cast<ZuSBEBaseVO*>(label);
    if (missing(sizeLabel, "m_pPolyLabel为空。"))
        return;
    // Both callbacks hold a bare this, so they may be called only while the command lives.
    m_pOwner->setOnAcceptParamEdit(
        std::bind_front(&ZuSBEModifyPolyLabelCmdState::modifyPolyLabelValue, this));
    m_pOwner->setAfterParamEdit([this] { doAfterModifyPolyLabelValue(); });
    makeCurrent(*sizeLabel);
}

void ZuSBEModifyPolyLabelCmdState::makeCurrent(ZuSBEBaseVO& label)
{
    m_pPolyLabel = &label;
    m_pOwner->setEditAreaPosition(valueOf(label), label.getBoundBox(), true);
}

void ZuSBEModifyPolyLabelCmdState::changeToNextPolyLabel()
{
    if (missing(m_pPolyLabel, "m_pPolyLabel为空。"))
        return;
    ZuSBEBaseVO* next = viewModel().getNextVO(m_pPolyLabel);
    if (missing(next, "pNextPolyLabel为空。"))
        return;
    // The selection moves only once a next label is found; without one the current label stays
    // selected and in the editor.
    m_pPolyLabel->setSelected(false);
    next->setSelected(true);
    makeCurrent(*next);
}

void ZuSBEModifyPolyLabelCmdState::beforeCreateModel()
{
    closeEditor();
    m_pPolyLabel = nullptr;
}

// No host has accepted a size so far: a refused one holds nobody up.
bool ZuSBEModifyPolyLabelCmdState::leaveEditor()
{
    // If the base cannot leave the editor, the command finishes itself, and the caller gets true
    // either way.
    if (!LabelCmdState::leaveEditor())
        m_pOwner->execute(CmdFinish, 0);
    return true;
}

QString ZuSBEModifyPolyLabelCmdState::trimLabelValue(const QString& text)
{
    const QString value = upperCase(trim(text));
    // A whole number goes through int and back, so "0300" typed over "300" is no change. Other
    // text only loses outer blanks and letter case.
    return isInt(value) ? intToStr(strToInt(value)) : value;
}

bool ZuSBEModifyPolyLabelCmdState::modifyPolyLabelValue(QString text, bool accept)
{
    if (missing(m_pPolyLabel, "m_pPolyLabel为空。"))
        return false;
    const QString value = trimLabelValue(text);
    if (accept && value != upperCase(valueOf(*m_pPolyLabel)))
        return changeSize(value);

    // Without accept the typed text is ignored and the next label opens. The flag is read and
    // cleared in one step, so one request gives one finish.
    if (accept && std::exchange(m_bFinishAfterApply, false))
        m_pOwner->execute(CmdFinish, 0);
    else
        changeToNextPolyLabel();
    return false;
}

bool ZuSBEModifyPolyLabelCmdState::changeSize(const QString& value)
{
    // Only the order key of the next label is passed on. The rebuild may replace the view objects,
    // and the key finds the label again.
    const ZuSBEBaseVO* next = viewModel().getNextVO(m_pPolyLabel);
    if (missing(next, "pNextPolyLabel为空。"))
        return false;

    ZuSBEPolyLabelEditContext context;
    prepareContext(context);
    context.newText = value;
    QString message;
    if (!appService().modifyPolygonLabel(context, message)) {
        if (!message.isEmpty())
            tellRefusal(message);
        if (m_pPolyLabel)               // the command can end while the message stands
            makeCurrent(*m_pPolyLabel); // with the size that stays
        return false;
    }
    if (missing(context.m_pSectionPolyon, "oContext.m_pSectionPolyon为空。"))
        return false;

    // What the facade left in the context counts, not the value that was typed. An empty text is
    // stored as "0".
    const QString stored = trimLabelValue(context.newText);
    m_pPolyLabel->setDescription(stored.isEmpty() ? intToStr(0) : stored);
    rebuildSection(context, next->getOrderKey());
    return true;
}

// The form ends the command when it takes a new outline: another state goes on at the next label.
void ZuSBEModifyPolyLabelCmdState::rebuildSection(const ZuSBEPolyLabelEditContext& context, int nextOrderKey)
{
    if (ZuSBEForm* form = ZuSBEForm::getInstance())
        form->procPolygonEndDraw(context.m_pSectionPolyon.get());

    // The next label needs its bounding box before the command is bound, because makeCurrent
    // places the edit area by it. With a finish pending, no label is opened.
    auto* next = dynamic_cast<ZuSBESizeLabelVO*>(viewModel().getViewObj(VOSizeLabel, nextOrderKey));
    if (!m_bFinishAfterApply && next) {
        next->calcBoundBox(m_pOwner->hdc(), m_pOwner->coordTrans());
        m_pOwner->bindModifyPolyLabelCommand(nullptr, next);
    } else if (hasEnded()) { // with its callbacks, which would tell it
        emit m_pOwner->polyChanged();
    }
}

void ZuSBEModifyPolyLabelCmdState::prepareContext(ZuSBEPolyLabelEditContext& context) const
{
    if (missing(m_pPolyLabel, "m_pPolyLabel为空。"))
        return;
    context.orderKey = m_pPolyLabel->getOrderKey();
    context.section = &section();
    if (const ZuSBEContext* member = m_pOwner->getSBEContext(); !missing(member, "pSBEContext为空!")) {
        context.elementType = member->elementType;
        context.sectionType = member->sectionType;
    }
    context.moveDir = polygonManager().getMoveDir();
    // The context gets a clone, so work on its outline leaves the one in the manager as it was.
    if (!missing(polygonManager().getPolygon(), "pPolygon为空!"))
        context.m_pSectionPolyon.reset(polygonManager().getPolygon()->Clone());

    std::vector<ZuSBEBaseVO*> labels = viewModel().getViewObjByType(VOSizeLabel);
    // The texts are listed in the order of compare; labels that compare equal keep the order of
    // the view model.
    std::ranges::stable_sort(labels, ZuSBEViewModel::compare);
    for (const ZuSBEBaseVO* label : labels)
        context.labelTexts.append(label->getDescription());

    const auto* vo = dynamic_cast<const ZuSBESizeLabelVO*>(m_pPolyLabel);
    const ZuSBEPolyLabel* label = vo ? vo->getPolyLabel() : nullptr;
    if (missing(label, "pSizeLabel为空!"))
        return;
    context.oldText = label->getText();
    if (!missing(label->getLabelLine(), "pLabelLine为空!"))
        context.labelLine.reset(label->getLabelLine()->Clone());
}

void ZuSBEModifyPolyLabelCmdState::doAfterModifyPolyLabelValue()
{
    // Receivers of the signal may end the command, so hasEnded is asked after it and not before.
    emit m_pOwner->polyChanged();
    if (!hasEnded() && std::exchange(m_bFinishAfterApply, false))
        m_pOwner->execute(CmdFinish, 0);
}
