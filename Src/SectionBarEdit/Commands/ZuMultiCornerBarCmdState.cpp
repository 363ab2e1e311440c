#include "SectionBarEdit/Commands/ZuMultiCornerBarCmdState.h"

#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/Commands/CommandSteps.h"
#include "SectionBarEdit/ZuSBEViewer.h"

ZuMultiCornerBarCmdState::ZuMultiCornerBarCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info)
    : ZuSBEBaseCmdState(owner, param, info)
{
    if (!missing(viewModel(), "pViewModel为空!"))
        viewModel()->clearSelectedState();
}

void ZuMultiCornerBarCmdState::doFinish(bool& ok)
{
    ok = true;
    if (missing(section(), "pSBEContext为空!") || !kindOf(section()->getElementType()).laysCornersAndSides)
        return;

    ZuSBEViewer& canvas = *m_pOwner; // outlives this state, which a message of the service can end
    ZuSBECreateBarContext context = canvas.createBarContext({}, {}, {});
    context.setBarType(PointBar, ColumnCornerBar);
    if (ZuSBEViewerService::createCornerBars(section(), context))
        recalculateWithPileStates(canvas);
}

void ZuMultiCornerBarCmdState::doMouseMove(Qt::MouseButtons, Qt::KeyboardModifiers, const Point&)
{
    if (!missing(section(), "pSBEContext为空!") && !kindOf(section()->getElementType()).laysCornersAndSides)
        m_pOwner->execute(CmdCancel, 0);
}
