/*
 * The constructor registers two callbacks with the viewer and opens the edit area over the label;
 * the typed text then arrives in modifyBarLabelValue. Unchanged text ends the command, while new
 * text is validated on the first bar and then given to the whole group by the service for point or
 * line bars. m_pBarLabelVO becomes null when beforeCreateModel runs, so it is tested again after
 * the service call.
 */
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
    : LabelCmdState(owner, param, info), m_pBarLabelVO(dynamic_cast<ZuSBEBarGroupLabelVO*>(label))
{
    // An object of another type leaves the pointer null; then nothing is registered and the menus
    // stay on.
    if (missing(m_pBarLabelVO, "m_pBarLabelVO为空。"))
        return;
    m_pOwner->setOnAcceptParamEdit(std::bind_front(&ZuSBEModifyBarLabelCmdState::modifyBarLabelValue, this));
    m_pOwner->setAfterParamEdit([this] { doAfterModifyBarLabelValue(); });
    // Copied, because closeBarEditor still has to unselect the bars when beforeCreateModel has
    // already dropped the label.
    m_entityIDs = m_pBarLabelVO->getEntityIDs();
    m_pOwner->setBarAreaPosition(m_pBarLabelVO->getLabelText(), m_pBarLabelVO->getBoundBox(), true);
    frame().setAllMenuEnable(false);
    selectRelativeVos(true);
    repaint();
}

const ZuSBEBaseVO* ZuSBEModifyBarLabelCmdState::label() const
{
    return m_pBarLabelVO;
}

QLineEdit* ZuSBEModifyBarLabelCmdState::editor() const
{
    return frame().getBarEdit();
}

void ZuSBEModifyBarLabelCmdState::selectRelativeVos(bool selected) const
{
    viewModel().selectVOByEntityIDs(m_entityIDs, selected);
}

// Unselected first: the tools that come back would show the bars' text as that of new bars.
void ZuSBEModifyBarLabelCmdState::closeBarEditor() const
{
    selectRelativeVos(false);
    m_pOwner->setBarAreaPosition({}, {}, false);
    frame().setAllMenuEnable(true);
}

void ZuSBEModifyBarLabelCmdState::beforeCreateModel()
{
    // The exchange lets only the first call close the editor; a later one finds null and does
    // nothing.
    if (std::exchange(m_pBarLabelVO, nullptr))
        closeBarEditor();
}

bool ZuSBEModifyBarLabelCmdState::modifyBarLabelValue(QString text, bool accept)
{
    if (!accept || missing(m_pBarLabelVO, "m_pBarLabelVO为空。"))
        return false;
    // An empty text is refused with a message and the editor stays open; the label's own text
    // simply ends the command. Both answer false, as the section is unchanged.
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
    if (!firstBar || !firstBar->getSBEBarInfo())
        return false;
    // The text is tried out in a copy of the first bar's record, so a refused text leaves the bar
    // as it was. The first bar stands for the whole group here.
    ZuSBEBarInfoRecord record = firstBar->getSBEBarInfo()->getAsRecord();
    record.text = text;
    if (ZuSBEBarInfoValidatorRule::isValidBarInfoRecord(&section(), &record))
        return true;
    tellRefusal(kBarInfoWrong);
    return false;
}

bool ZuSBEModifyBarLabelCmdState::retypeBars(const QString& text)
{
    const ZuSBEBarGroupEO* group = m_pBarLabelVO->barGroup();
    if (!group || group->bars().empty() || !acceptsText(group->bars().front(), text))
        return false;

    // The list and the old text are copied before the change, because both are needed again after
    // it.
    std::vector<ZuSBEBarEO*> bars = group->bars();
    const QString oldText = m_pBarLabelVO->getLabelText();
    const bool arePointBars = bars.front()->isPoint();
    const bool isChanged = arePointBars
                               ? ZuSBEViewerService::changeSelectBarInfo(&section(), bars, oldText, text)
                               : ZuSBEViewerService::modifyLineBarInfo(&section(), bars, text);
    // Without a label the editor has been closed by beforeCreateModel in the meantime, and only
    // the result is left to report.
    if (!isChanged || !m_pBarLabelVO)
        return isChanged;
    if (!arePointBars && bars.front()->getSBEBarInfo()->getAsString() == oldText) { // only spelled otherwise
        m_pOwner->execute(CmdFinish, 0);
        return false;
    }

    m_pBarLabelVO->setLabelText(text);
    viewModel().clearSelectedState();
    // The command isn't ended here; that is left to doAfterModifyBarLabelValue, which the
    // constructor registered as the step after an edit.
    closeBarEditor();
    return true;
}

void ZuSBEModifyBarLabelCmdState::doAfterModifyBarLabelValue()
{
    m_pOwner->execute(CmdFinish, 0);
}
