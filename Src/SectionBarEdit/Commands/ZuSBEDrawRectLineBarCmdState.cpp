/*
 * A press goes through takePress and, depending on m_nStep, fixes the first corner or the opposite
 * one; mouse moves in between rewrite the opposite corner and redraw the preview. Preview and
 * final bar both take their sides from getLinesFormula, which works on the shared m_corners and
 * m_cornerBars. Corners are kept as formula texts and are evaluated to points where two of them
 * have to be compared. After a rectangle the step returns to 0, so the next press starts another
 * one.
 */
#include "SectionBarEdit/Commands/ZuSBEDrawRectLineBarCmdState.h"

#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "SectionBarEdit/Commands/CommandSteps.h"
#include "StaticTexts/FormulaKeywords.h"

namespace {

constexpr int kFirst = 0;
// The corners run around the rectangle, so index 2 lies diagonally across from index 0; 1 and 3
// are the derived ones.
constexpr int kOpposite = 2;
constexpr int kSideCount = 4;

// Made of guide lines, or of the outline's own points
bool isOnOutline(const QString& corner)
{
    // A G decides at once; a P counts only if KW_SCALE_POINT is nowhere in the text.
    return corner.contains('G') || (corner.contains('P') && !corner.contains(KW_SCALE_POINT));
}

} // namespace

ZuSBEDrawRectLineBarCmdState::ZuSBEDrawRectLineBarCmdState(ZuSBEViewer* owner, int param,
                                                           const ZuSBECmdInfo& info)
    : ZuSBEDrawLineBarBaseCmdState(owner, param, info)
{
    resetCorners();
}

void ZuSBEDrawRectLineBarCmdState::resetCorners()
{
    // Four empty entries rather than an empty list, because the corners are written by fixed
    // index.
    m_corners = QStringList{QString(), QString(), QString(), QString()};
    m_cornerBars = {kNoBar, kNoBar, kNoBar, kNoBar};
    m_nStep = 0;
}

void ZuSBEDrawRectLineBarCmdState::beforeCreateModel()
{
    ZuSBEDrawLineBarBaseCmdState::beforeCreateModel();
    resetCorners();
}

void ZuSBEDrawRectLineBarCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                               const Point& point)
{
    const auto corner = takePress(button, modifiers, point);
    if (!corner || corner->formula.isEmpty())
        return;
    if (m_nStep == 0)
        takeFirstCorner(*corner);
    else
        takeOppositeCorner(*corner);
}

auto ZuSBEDrawRectLineBarCmdState::findPlace(const Point& mouse) -> Place
{
    ZuSBEDrawBarCmdState::findPlace(mouse);
    if (!m_pSelectableObj && m_nStep > 0)
        updateVertPointSnap(m_corners, mouse);
    return placeOf(m_pSelectableObj, mouse);
}

QString ZuSBEDrawRectLineBarCmdState::lastPlacedFormula() const
{
    // The text of the last rectangle stays in m_corners after the step has gone back to 0, so the
    // step decides whether it counts.
    return m_nStep == 0 ? QString() : m_corners[kFirst];
}

void ZuSBEDrawRectLineBarCmdState::takeFirstCorner(const Place& corner)
{
    // Assigned here but or-ed for the opposite corner: each rectangle starts afresh, and one axis
    // point among its two corners is enough.
    m_bAxisPointUsed = isAxisPointPicked();
    m_corners[kFirst] = getSelectFormula(keep(corner), corner.point);
    Point evaluated;
    polygonManager().parseToWQNPoint(m_corners[kFirst], evaluated); // for the canonical text
    // The step has to change before the preview, which at step 0 shows coordinates only.
    m_nStep = 1;
    showPreview(m_pOwner->CusMousePos());
}

void ZuSBEDrawRectLineBarCmdState::takeOppositeCorner(const Place& corner)
{
    m_bAxisPointUsed |= isAxisPointPicked();
    m_corners[kOpposite] = corner.formula;

    Point first, opposite;
    // If a corner can't be evaluated or both coincide, the step stays at 1 and the user can press
    // another opposite corner.
    if (polygonManager().parseToWQNPoint(m_corners[kFirst], first) &&
        polygonManager().parseToWQNPoint(m_corners[kOpposite], opposite) &&
        !first.IsEqualTo(opposite, kFinestTolerance))
        doDrawRectLineBars();
}

void ZuSBEDrawRectLineBarCmdState::doMouseMove(Qt::MouseButtons, Qt::KeyboardModifiers, const Point& point)
{
    showPreview(point);
}

void ZuSBEDrawRectLineBarCmdState::showPreview(const Point& mouse)
{
    const Place corner = findPlace(mouse);
    if (m_nStep == 0)
        return showCoordinates(corner.point);
    m_corners[kOpposite] = corner.shownFormula();
    const QStringList sides = getLinesFormula(); // finds the bars too
    showLines(sides, m_cornerBars, sides.size());
    showLengthAndAngle(corner.point);
}

QStringList ZuSBEDrawRectLineBarCmdState::getLinesFormula()
{
    std::ranges::fill(m_cornerBars, kNoBar); // those of the last preview don't count
    return ZuSBELineFormulaRule::getRectLinesFormulaByTwoPoints(m_corners, m_cornerBars, &section(),
                                                                !isColumn());
}

ZuSBESelectableObj* ZuSBEDrawRectLineBarCmdState::getStartPoint(const QStringList& pointFormulas,
                                                                const Point& point, const QStringList&)
{
    return pointFormulas.isEmpty() ? nullptr : hitTestWithVertPoint(pointFormulas[kFirst], point, {});
}

void ZuSBEDrawRectLineBarCmdState::doDrawRectLineBars()
{
    // Worked out again, as the press has replaced the previewed opposite corner by its own
    // formula.
    const QStringList sides = getLinesFormula();
    const bool overlaps = section().checkIsLineBarOverlap(sides, kNoBar);
    if (!overlaps) {
        createLineBar(sides, m_cornerBars, [&](ZuSBELineBarEO& bar) {
            const bool isRectangle = sides.size() >= kSideCount;
            bar.setSegPolyType(isRectangle ? zu::SegPolyRectangle : zu::SegPolySingle);
            if (isRectangle && isOnOutline(m_corners[kFirst]) && isOnOutline(m_corners[kOpposite]))
                bar.setOutsideBar(true);
        });
    }
    clearPreview();
    repaint();
    m_nStep = 0;
    releaseDynamicInput();
    // Told last, so that the command is already back at step 0 while the message is up.
    if (overlaps)
        tellHoopAlreadyThere();
}

void ZuSBEDrawRectLineBarCmdState::doFinish(bool& ok)
{
    // Answered before the step is reset, or it would be true every time.
    ok = m_nStep == 0;
    clearPreview();
    repaint();
    m_nStep = 0;
}

void ZuSBEDrawRectLineBarCmdState::doCancel(bool& ok)
{
    ok = true;
    m_nStep = 0;
}
