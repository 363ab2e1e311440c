/*
 * Selects guide lines by click or window, then asks for an offset formula at the finish. The rule
 * applies the formula to the section, which is recalculated and saved on success; otherwise the
 * refusal is shown.
 */
#include "SectionBarEdit/Commands/ZuSBESetGLOffSetCmdState.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEGuideLineEditRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "SectionBarEdit/Commands/CommandSteps.h"
#include "SectionBarEdit/ZuSBEGLOffSetFrm.h"
#include "SectionBarEdit/ZuSBEViewer.h"

ZuSBESetGLOffSetCmdState::ZuSBESetGLOffSetCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info)
    : OutlineCmdState(owner, param, info, isCustomLineElementType)
{
    m_selectModes = {SelectByClick, SelectSeveral, SelectByWindow};
    m_selectTypes = m_boxSelectTypes = {SelectableGuideLine};
    m_hitVOTypes = m_boxVOTypes = {VOGuideLine};
}

void ZuSBESetGLOffSetCmdState::doFinish(bool& ok)
{
    OutlineCmdState::doFinish(ok);
    if (isForThisMember())
        offsetSelectedLines();
}

void ZuSBESetGLOffSetCmdState::offsetSelectedLines()
{
    const QList<ZuSBESelectableObj*> lines = viewModel().getSelectedSelectableObjs(VOGuideLine);
    if (lines.isEmpty())
        return;

    // The dialog starts with the formula of the selected lines and writes the new one into the
    // same string.
    QString formula = polygonManager().getBHCFormular(lines);
    // The command can end while the dialog is open; the section is then left alone.
    if (ZuSBEGLOffSetFrm::ShowDialog(&formula) && !hasEnded()) {
        QString message;
        if (ZuSBEGuideLineEditRule::manualOffsetGuidLine(formula, &section(), message)) {
            m_pOwner->calcAndSaveSectionEditData();
            repaint();
        } else {
            tellRefusal(message);
        }
    }
    clearSelection();
}
