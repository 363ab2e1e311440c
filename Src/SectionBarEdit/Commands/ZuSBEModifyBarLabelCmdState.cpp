#include "SectionBarEdit/Commands/ZuSBEModifyBarLabelCmdState.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEBarInfoValidatorRule.h"
#include "DomainModel/EntityObjects/ZuSBEBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEBarGroupEO.h"
#include "DomainModel/EntityObjects/ZuSBEBarInfoEO.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ViewObjects/ZuSBEBarGroupLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/Commands/CommandSteps.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/Messages.h"

ZuSBEModifyBarLabelCmdState::ZuSBEModifyBarLabelCmdState(ZuSBEViewer* owner, ZuSBESelectableObj* label,
                                                         const ZuSBECmdInfo& info, int param)
    : ZuSBEBaseCmdState(owner, param, info)
{
    auto* groupLabel = dynamic_cast<ZuSBEBarGroupLabelVO*>(label);
    if (missing(groupLabel, "m_pBarLabelVO为空。") || missing(frame(), "pSBEFram为空!"))
        return;
    m_pOwner->setOnAcceptParamEdit(std::bind_front(&ZuSBEModifyBarLabelCmdState::modifyBarLabelValue, this));
    m_pOwner->setAfterParamEdit([this] { doAfterModifyBarLabelValue(); });
    makeCurrent(*groupLabel);
}

ZuSBEModifyBarLabelCmdState::~ZuSBEModifyBarLabelCmdState()
{
    selectRelativeVos(false);
}

void ZuSBEModifyBarLabelCmdState::makeCurrent(ZuSBEBarGroupLabelVO& label)
{
    m_pBarLabelVO = &label;
    m_entityIDs = label.getEntityIDs();
    m_pOwner->setBarAreaPosition(label.getLabelText(), label.getBoundBox(), true);
    frame()->setAllMenuEnable(false);
    selectRelativeVos(true);
    repaint();
}

void ZuSBEModifyBarLabelCmdState::selectRelativeVos(bool selected) const
{
    if (!missing(viewModel(), "pViewModel为空!"))
        viewModel()->selectVOByEntityIDs(m_entityIDs, selected);
}

// Unselected first: the tools that come back would show the bars' text as that of new bars.
void ZuSBEModifyBarLabelCmdState::closeEditor() const
{
    if (missing(frame(), "pSBEFram为空!"))
        return;
    selectRelativeVos(false);
    m_pOwner->setBarAreaPosition({}, {}, false);
    frame()->setAllMenuEnable(true);
}

void ZuSBEModifyBarLabelCmdState::doFinish(bool& ok)
{
    ok = true;
    closeEditor();
}

void ZuSBEModifyBarLabelCmdState::beforeCreateModel()
{
    if (std::exchange(m_pBarLabelVO, nullptr))
        closeEditor();
}

void ZuSBEModifyBarLabelCmdState::doMouseDown(Qt::MouseButton, Qt::KeyboardModifiers, const Point& point)
{
    m_bSwitched = false;
    if (missing(frame(), "pSBEFram为空!"))
        return;
    auto* hit =
        dynamic_cast<ZuSBEBarGroupLabelVO*>(hitTest({VOBarGroupLabel}, {SelectableReadOnlyLabel}, point));
    if (!hit && !m_pBarLabelVO) { // it has gone with a rebuild
        m_pOwner->execute(CmdFinish, 0);
    } else if (!hit) {
        pressEnterIn(*frame()->getBarEdit());
    } else if (hit == m_pBarLabelVO) {
        frame()->getBarEdit()->setFocus(); // the click has taken it
    } else {
        viewModel()->clearSelectedState();
        makeCurrent(*hit);
        m_bSwitched = true;
    }
}

void ZuSBEModifyBarLabelCmdState::doMouseMove(Qt::MouseButtons, Qt::KeyboardModifiers, const Point&)
{
    if (m_bSwitched)
        showCursor(CursorArrow);
}

bool ZuSBEModifyBarLabelCmdState::modifyBarLabelValue(QString text, bool accept)
{
    if (!accept || missing(m_pBarLabelVO, "m_pBarLabelVO为空。"))
        return false;
    if (text.isEmpty())
        tellRefusal(kBarInfoEmpty);
    else if (text == m_pBarLabelVO->getLabelText())
        m_pOwner->execute(CmdFinish, 0);
    else
        return retypeBars(text);
    return false;
}

bool ZuSBEModifyBarLabelCmdState::acceptsText(const ZuSBEBarEO* firstBar, const QString& text) const
{
    if (!firstBar || !firstBar->getSBEBarInfo() || missing(section(), "pSBEEntityObj为空。"))
        return false;
    ZuSBEBarInfoRecord record = firstBar->getSBEBarInfo()->getAsRecord();
    record.text = text;
    if (ZuSBEBarInfoValidatorRule::isValidBarInfoRecord(section(), &record))
        return true;
    tellRefusal(kBarInfoWrong);
    return false;
}

bool ZuSBEModifyBarLabelCmdState::retypeBars(const QString& text)
{
    const ZuSBEBarGroupEO* group = m_pBarLabelVO->barGroup();
    if (!group || group->bars().empty() || !acceptsText(group->bars().front(), text))
        return false;

    const auto alive = lifetime();
    std::vector<ZuSBEBarEO*> bars = group->bars();
    const QString oldText = m_pBarLabelVO->getLabelText();
    const bool arePointBars = bars.front()->isPoint();
    const bool isChanged = arePointBars
                               ? ZuSBEViewerService::changeSelectBarInfo(section(), bars, oldText, text)
                               : ZuSBEViewerService::modifyLineBarInfo(section(), bars, text);
    if (!isChanged || alive.expired() || !m_pBarLabelVO)
        return isChanged;
    if (!arePointBars && bars.front()->getSBEBarInfo()->getAsString() == oldText) { // only spelled otherwise
        m_pOwner->execute(CmdFinish, 0);
        return false;
    }

    m_pBarLabelVO->setLabelText(text);
    viewModel()->clearSelectedState();
    closeEditor();
    return true;
}

void ZuSBEModifyBarLabelCmdState::doAfterModifyBarLabelValue()
{
    m_pOwner->execute(CmdFinish, 0);
}
