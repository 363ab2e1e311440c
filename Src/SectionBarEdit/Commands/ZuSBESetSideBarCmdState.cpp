/*
 * Lays a row of point bars along a side line. Each move of the mouse picks the side under it and
 * previews its line; a press lays bars on the side picked last, whatever its own position. layBars
 * gets formulas and texts for the side, checks the spacing, and has the viewer service create the
 * bars.
 */
#include "SectionBarEdit/Commands/ZuSBESetSideBarCmdState.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"
#include "DomainModel/EntityObjects/RowPoints.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBEGeoCommon/ZuSideLine.h"
#include "SectionBarEdit/Commands/CommandSteps.h"
#include "StaticTexts/Messages.h"

namespace {

constexpr int kBareEnds = 0; // the corner bars stand there

} // namespace

ZuSBESetSideBarCmdState::ZuSBESetSideBarCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info)
    : ZuSBESelectCmdState(owner, param, info), m_preview(owner)
{
    m_selectTypes = {SelectableSideLine};
    m_hitVOTypes = {VOGuideLine};
}

void ZuSBESetSideBarCmdState::doMouseMove(Qt::MouseButtons, Qt::KeyboardModifiers, const Point& point)
{
    // A member whose kind has no corners and sides ends the command at the first move.
    if (!kindOf(section().getElementType()).laysCornersAndSides) {
        m_pOwner->execute(CmdCancel, 0);
        return;
    }
    m_pSelectableObj = hitTest(point);
    updateCursor();
    m_preview->clear();
    // The preview holds a clone, so it does not depend on the curve of the side line.
    if (const ZuSideLine* side = pickedSide())
        m_preview->setSideLine(hxr::CRefPtr<hxr::CCurve2d>(side->getLine()->Clone()));
    repaint();
}

void ZuSBESetSideBarCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers, const Point&)
{
    if (button == Qt::RightButton)
        finishExecute();
    else if (const ZuSideLine* side = pickedSide())
        layBars(*side);
}

// Null also for a side line without a curve, so callers can use getLine unchecked.
const ZuSideLine* ZuSBESetSideBarCmdState::pickedSide() const
{
    const auto* side = dynamic_cast<const ZuSideLine*>(m_pSelectableObj);
    return side && side->getLine() ? side : nullptr;
}

void ZuSBESetSideBarCmdState::layBars(const ZuSideLine& side)
{
    QStringList formulas;
    QStringList texts;
    // No corner bar closes the row around a circle.
    ZuSBESelectedBarEditRule::getPointBarInfo(&section(), appService().getBarInfoEO(), side.getFormula(),
                                              side.getLine()->IsClosed() ? kBarAtStart : kBareEnds, formulas,
                                              texts);
    // The conversion works on a local string and only tests whether the spacing fits the length;
    // the bars are made from formulas and texts.
    QString text = appService().getBarInfo();
    if (texts.isEmpty() || !ZuSBEPointBarParseRule::convertSpaceToCount(text, side.getLine()->Length()))
        return tellRefusal(kSpacingTooLong);

    QString message;
    const QList<ZuSBEPointBarEO*> bars = ZuSBEViewerService::createSideBars(
        &section(), m_pOwner->createBarContext({}, formulas, texts), &side, message);
    m_preview->clear();
    // A message is shown only if no bar was created; without bars and message nothing happens.
    if (!bars.isEmpty())
        recalculateWithPileStates(*m_pOwner);
    else if (!message.isEmpty())
        tellRefusal(message);
}
