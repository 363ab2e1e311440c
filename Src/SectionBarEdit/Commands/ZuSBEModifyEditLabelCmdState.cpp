/*
 * makeCurrent selects a label and opens the editor on it, and modifyEditLabelValue receives what
 * was typed: it moves on at once if nothing has to change, else layBars checks the text and edits
 * the bars. After an edit, doAfterModifyEditLabelValue finds the label by m_nOrderKey, and goOnTo
 * opens the next one or ends the command. m_pViewObject can become null during any step that shows
 * a message or changes the section.
 */
#include "SectionBarEdit/Commands/ZuSBEModifyEditLabelCmdState.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEBarInfoValidatorRule.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/InputObject/ZuSBEInputModelFactory.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ViewObjects/ZuSBEBarEditLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "SectionBarEdit/ZuSBEViewer.h"

ZuSBEModifyEditLabelCmdState::ZuSBEModifyEditLabelCmdState(ZuSBEViewer* owner, ZuSBESelectableObj* label,
                                                           const ZuSBECmdInfo& info, int param)
    : LabelCmdState(owner, param, info)
{
    makeCurrent(label);
    m_pOwner->setOnAcceptParamEdit(
        std::bind_front(&ZuSBEModifyEditLabelCmdState::modifyEditLabelValue, this));
    m_pOwner->setAfterParamEdit([this] { doAfterModifyEditLabelValue(); });
}

const ZuSBEBaseVO* ZuSBEModifyEditLabelCmdState::label() const
{
    return m_pViewObject;
}

void ZuSBEModifyEditLabelCmdState::makeCurrent(ZuSBESelectableObj* object)
{
    auto* label = dynamic_cast<ZuSBEBarEditLabelVO*>(object);
    // Null or an object of another type leaves the current label and its editor as they are.
    if (!label)
        return;
    // Deselecting comes before selecting, so a label that follows itself still ends up selected.
    if (m_pViewObject)
        m_pViewObject->setSelected(false);
    m_pViewObject = label;
    m_nOrderKey = label->getOrderKey();
    label->setSelected(true);
    showEditor();
}

void ZuSBEModifyEditLabelCmdState::showEditor() const
{
    if (!missing(m_pViewObject, "m_pViewObject为空。"))
        m_pOwner->setEditAreaPositionVert(m_pViewObject->getValue(), m_pViewObject->getBoundBox(),
                                          m_pViewObject->getDir(), true);
}

void ZuSBEModifyEditLabelCmdState::beforeCreateModel()
{
    closeEditor();
    // Only the pointer is dropped; m_nOrderKey stays, as doAfterModifyEditLabelValue needs it.
    m_pViewObject = nullptr;
}

bool ZuSBEModifyEditLabelCmdState::modifyEditLabelValue(QString text, bool accept)
{
    if (missing(m_pViewObject, "m_pViewObject为空。"))
        return false;
    // Calls makeCurrent directly instead of goOnTo, so that moving on without accepting doesn't
    // end the command when there is no next label.
    if (!accept)
        makeCurrent(viewModel().getNextVO(m_pViewObject));
    else if (m_pViewObject->isDescriptionEqual(text))
        goOnTo(viewModel().getNextVO(m_pViewObject));
    else
        return layBars(text);
    return false;
}

// Each rule may show a message, during which the command can end or lose its label.
bool ZuSBEModifyEditLabelCmdState::layBars(const QString& text)
{
    ZuSBEContext* context = m_pOwner->getSBEContext();
    if (missing(context, "pContext为空。"))
        return false;
    const ZuSBEEditLabelType type = m_pViewObject->getLabelType();
    if (!ZuSBEBarInfoValidatorRule::checkEditLabelInputText(context->element, &section(), text, type) ||
        !m_pViewObject)
        return false;
    if (!appService().checkCanPlaceBars(text, section().getSectionType(), type) || !m_pViewObject)
        return false;

    // The context's limb data is overwritten from the text before the bars are edited; this copy
    // puts it back if the edit fails.
    const ZuSBEHoopBarLimpDTO formerLimbs = context->hoopLimb;
    ZuSBEInputModelFactory::fillHoopBarLimInfo(text, context->hoopLimb);
    std::vector<ZuSBEBarEO*> bars = section().getBarsByLabelType(type);
    const bool isLaid =
        ZuSBEViewerService::editBarsByEditLabel(&section(), bars, text, type, m_pOwner->getBarState());
    if (!m_pViewObject)
        return isLaid;
    if (isLaid) {
        section().setPlaceAsSection(false);
        m_pViewObject->setValue(text);
    } else {
        context->hoopLimb = formerLimbs;
        // setValue hasn't been called in this branch, so the editor shows the label's former value
        // again.
        showEditor();
    }
    return isLaid;
}

void ZuSBEModifyEditLabelCmdState::doAfterModifyEditLabelValue()
{
    const ZuSBEBaseVO* edited = viewModel().getViewObj(VOBarEditLabel, m_nOrderKey);
    ZuSBEBaseVO* next = viewModel().getNextVO(edited);
    // Getting the edited label back means that there is no other one; it is treated as no next
    // label, or the command would go round in circles.
    goOnTo(next == edited ? nullptr : next);
}

void ZuSBEModifyEditLabelCmdState::goOnTo(ZuSBEBaseVO* next)
{
    // The flag is read and cleared in one go, so that it acts only once.
    if (std::exchange(m_bFinishAfterApply, false) || !next)
        m_pOwner->execute(CmdFinish, 0);
    else
        makeCurrent(next);
}
