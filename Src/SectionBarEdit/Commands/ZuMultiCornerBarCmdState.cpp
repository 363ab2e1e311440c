/*
 * Needs no picks: making the command clears the selection, and its finish creates the corner bars.
 * Both the finish and the mouse move test the kind of member, and sections are recalculated only
 * after bars were created.
 */
#include "SectionBarEdit/Commands/ZuMultiCornerBarCmdState.h"

#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "SectionBarEdit/Commands/CommandSteps.h"
#include "SectionBarEdit/ZuSBEViewer.h"

ZuMultiCornerBarCmdState::ZuMultiCornerBarCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info)
    : ZuSBEBaseCmdState(owner, param, info)
{
    viewModel().clearSelectedState();
}

void ZuMultiCornerBarCmdState::doFinish(bool& ok)
{
    // Set before the test, so that a finish on another kind of member also succeeds, with nothing
    // laid.
    ok = true;
    if (!kindOf(section().getElementType()).laysCornersAndSides)
        return;

    ZuSBECreateBarContext context = m_pOwner->createBarContext({}, {}, {});
    // The context starts from three empty arguments; this type is what marks the bars as corner
    // bars of a column.
    context.setBarType(PointBar, ColumnCornerBar);
    if (ZuSBEViewerService::createCornerBars(&section(), context))
        recalculateWithPileStates(*m_pOwner);
}

void ZuMultiCornerBarCmdState::doMouseMove(Qt::MouseButtons, Qt::KeyboardModifiers, const Point&)
{
    if (!kindOf(section().getElementType()).laysCornersAndSides)
        m_pOwner->execute(CmdCancel, 0);
}
