#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Rounding.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/ReferenceCurves.h"
#include "PlaneAlgorithms/CurveDistance.h"

namespace {

using Point = hxr::CVec2<double>;
using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

// Points on a line stand at whole steps of its length.
constexpr int kStepsOnLine = 1000;
constexpr int kStepsOnDrawnSegment = 10;

struct SnapLine
{
    QString formula;
    CurvePtr curve; // null: nothing within reach
    int steps;
};

// The nearest line of the first group that has one within reach. What a curve's distance is, the caller says.
template <class Distance>
SnapLine findSnapLine(ZuSBEPolygonManager& outline, const QStringList& drawnSegments, double reach,
                      Distance distanceTo)
{
    SnapLine nearest{};
    const auto compare = [&](const QString& formula, const CurvePtr& curve, int steps) {
        if (!curve)
            return;
        const double distance = distanceTo(curve.get());
        if (reach - distance > kLengthTolerance) {
            reach = distance;
            nearest = {formula, curve, steps};
        }
    };

    // By name: the formula of a guide line names points, which are numbered anew.
    for (const ZuGuildLine* line : outline.getGuildLineObjs())
        compare(line->name(), line->line(), kStepsOnLine);
    if (nearest.curve)
        return nearest;

    for (int i = 0; i < outline.getAssistLineCount(); ++i) {
        const ZuAssistLine* line = outline.getAssistLineByIndex(i);
        compare(line->formula(), line->line(), kStepsOnLine);
    }
    if (nearest.curve)
        return nearest;

    for (int i = 0; i < drawnSegments.size() - 1; ++i) { // the last one follows the cursor
        QString formula = drawnSegments[i];
        CurvePtr curve;
        if (outline.parseLine(formula, curve))
            compare(drawnSegments[i], curve, kStepsOnDrawnSegment);
    }
    return nearest;
}

// At the place, although the formula rounds it to a step: the next evaluation moves the point there.
ZuAssistPoint* getScaleTypePt(ZuSBEPolygonManager& outline, const Point& place, const SnapLine& line)
{
    const double length = line.curve->Length();
    const double lengthToPlace = line.curve->Type() == hxr::CCurve2d::CircularArc
                                     ? lengthAtPoint(line.curve.get(), place)
                                     : line.curve->StartPoint().DistanceTo(place);
    const double share = length > 0 ? roundToInt(lengthToPlace / length * line.steps) / line.steps : 0;
    return outline.createAssistPointByFormula(place, getScalePointFormula(line.formula, share));
}

// "|V" takes the foot on the carrier, too: the point would jump at the next recalculation otherwise.
Point footOnCarrier(const Point& base, const hxr::CCurve2d* curve)
{
    return tqv::closestPointTo(base, curve, hxr::Extent::Carrier);
}

} // namespace

ZuAssistPoint* ZuSBELineFormulaRule::calcIntPtByLine(ZuSBEPolygonManager* outline, const QString& basePoint,
                                                     const Point& cursor, const QStringList& drawnSegments,
                                                     double reach)
{
    if (missing(outline, "pPolyManager为空"))
        return nullptr;
    QString baseFormula = basePoint;
    Point base;
    if (!outline->parseToWQNPoint(baseFormula, base))
        return nullptr;

    const SnapLine line = findSnapLine(*outline, drawnSegments, reach, [&](const hxr::CCurve2d* curve) {
        return tqv::distanceToCurve(cursor, curve, hxr::Extent::Bounded);
    });
    return line.curve ? getScaleTypePt(*outline, cursor, line) : nullptr;
}

ZuAssistPoint* ZuSBELineFormulaRule::calcVerticalPtByLine(ZuSBEPolygonManager* outline,
                                                          const QString& basePoint, const Point& cursor,
                                                          const QStringList& drawnSegments, double reach)
{
    if (missing(outline, "pPolyManager为空"))
        return nullptr;
    QString baseFormula = basePoint;
    Point base;
    if (!outline->parseToWQNPoint(baseFormula, base))
        return nullptr;

    const SnapLine line = findSnapLine(*outline, drawnSegments, reach, [&](const hxr::CCurve2d* curve) {
        return cursor.DistanceTo(footOnCarrier(base, curve));
    });
    if (!line.curve)
        return nullptr;
    return outline->createAssistPointByFormula(
        footOnCarrier(base, line.curve.get()),
        getVerticalPointFormula(deleteBraces(basePoint), line.formula));
}
