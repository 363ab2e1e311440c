/*
 * Does all its work in doFinish: it applies the default offset formula to the guide lines of the
 * section.
 */
#include "SectionBarEdit/Commands/ZuSBESetGLAutoOffSetCmdState.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEGuideLineEditRule.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/FormulaKeywords.h"

ZuSBESetGLAutoOffSetCmdState::ZuSBESetGLAutoOffSetCmdState(ZuSBEViewer* owner, int param,
                                                           const ZuSBECmdInfo& info)
    : OutlineCmdState(owner, param, info, isCustomLineElementType)
{
}

void ZuSBESetGLAutoOffSetCmdState::doFinish(bool& ok)
{
    OutlineCmdState::doFinish(ok);
    if (!isForThisMember())
        return;
    // The section is recalculated and saved only if the rule returns true; the selection is
    // cleared and the view repainted in both cases.
    if (ZuSBEGuideLineEditRule::autoOffsetGuidLine(DEFAULT_GUIDE_OFFSET_FORMULA, &section()))
        m_pOwner->calcAndSaveSectionEditData();
    clearSelection();
    repaint();
}
