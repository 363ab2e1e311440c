/*
 * Finds the line that the cursor snaps to and expresses the snap point as a formula on that line.
 * findSnapLine does the search for both kinds of point and leaves the measure to its caller: the
 * distance to the curve for points at a share of the length, the distance to the foot of the
 * perpendicular for points square to the base point. The line found is then named, by referenceTo
 * if it is kept or by its own text if it is drawn, and built into a formula. Points are created by
 * the outline manager alone, and getFormulaOnLine stops before that step.
 */
#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"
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

// Kept or drawn; without a curve when nothing is within reach.
struct SnapLine
{
    CurvePtr curve;
    // Not owned. Null for a drawn segment, whose text is then in drawn.
    const ZuAssistLine* kept = nullptr;
    QString drawn;
};

// A guide line by name: its formula names points, which are numbered anew.
QString referenceTo(const ZuAssistLine& line)
{
    const auto* guideLine = dynamic_cast<const ZuGuildLine*>(&line);
    return guideLine ? guideLine->name() : line.formula();
}

// Takes the formula by value so that the parser works on a copy and the caller's text stays as it
// is.
CurvePtr curveOf(ZuSBEPolygonManager& outline, QString formula) // null when it fails
{
    CurvePtr curve;
    outline.parseLine(formula, curve);
    return curve;
}

// The nearest line of the first group that has one within reach. What a curve's distance is, the caller says.
template <class Distance>
SnapLine findSnapLine(ZuSBEPolygonManager& outline, const Point& cursor, const QStringList& drawnSegments,
                      double reach, Distance distanceTo)
{
    SnapLine nearest;
    const auto compare = [&](const SnapLine& line) {
        if (!line.curve)
            return;
        const double distance = distanceTo(line.curve.get());
        // reach shrinks to the best distance so far. With a reach of 10, a line at 4 is taken and
        // a second one at 4 is not, since it would have to be nearer by more than the tolerance;
        // so equal lines don't take turns. The parameter is a copy, and the caller's reach doesn't
        // change.
        if (reach - distance > kLengthTolerance) {
            reach = distance;
            nearest = line;
        }
    };

    for (ZuGuildLine* line : outline.getGuildLineObjs()) {
        // What is measured and kept is the line that the manager names for this cursor, which need
        // not be the one from the list.
        const ZuGuildLine* beside = outline.getGuildLineBeside(cursor, line);
        compare({beside->line(), beside, {}});
    }
    // Groups go before distance: with a reach of 10, a guide line at 9 wins over an assist line at
    // 1. As nothing was taken when the next group starts, it still has the full reach.
    if (nearest.kept)
        return nearest;

    for (int i = 0; i < outline.getAssistLineCount(); ++i) {
        const ZuAssistLine* line = outline.getAssistLineByIndex(i);
        compare({line->line(), line, {}});
    }
    if (nearest.kept)
        return nearest;

    // For an empty list the bound is -1 and the loop doesn't run.
    for (int i = 0; i < drawnSegments.size() - 1; ++i) // the last one follows the cursor
        compare({curveOf(outline, drawnSegments[i]), nullptr, drawnSegments[i]});
    return nearest;
}

// Empty without a curve.
QString scalePointFormula(const Point& place, const QString& line, const CurvePtr& curve)
{
    if (!curve)
        return {};
    const double length = curve->Length();
    // On a straight line the distance from the start is the length along it; on an arc it would be
    // the chord, so the length is measured along the curve.
    const double lengthToPlace = curve->Type() == hxr::CCurve2d::CircularArc
                                     ? lengthAtPoint(curve.get(), place)
                                     : curve->StartPoint().DistanceTo(place);
    // Rounds to a whole step: 1000 along a length of 3000 is step 333. A curve without length gets
    // the share 0 instead of a division by zero.
    const double share = length > 0 ? roundToInt(lengthToPlace / length * kStepsOnLine) / kStepsOnLine : 0;
    return getScalePointFormula(line, share);
}

// At the place, although the formula rounds it to a step: the next evaluation moves the point there.
ZuAssistPoint* createScalePoint(ZuSBEPolygonManager& outline, const Point& place, const QString& formula)
{
    // An empty formula means that there was no line to snap to, so no point is created.
    return formula.isEmpty() ? nullptr : outline.createAssistPointByFormula(place, formula);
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
    // The base point has no influence on where the point lies, but without a readable one there is
    // no snapping.
    QString baseFormula = basePoint;
    Point base;
    if (!outline->parseToWQNPoint(baseFormula, base))
        return nullptr;

    return createScalePoint(*outline, cursor, getFormulaOnLine(*outline, cursor, drawnSegments, reach));
}

QString ZuSBELineFormulaRule::getFormulaOnLine(ZuSBEPolygonManager& outline, const Point& cursor,
                                               const QStringList& drawnSegments, double reach)
{
    // Bounded measures to the curve itself, so the cursor doesn't snap to the extension of a line
    // beyond its ends.
    const SnapLine line =
        findSnapLine(outline, cursor, drawnSegments, reach, [&](const hxr::CCurve2d* curve) {
            return tqv::distanceToCurve(cursor, curve, hxr::Extent::Bounded);
        });
    // The cast gives null for an assist line and also when kept is null, so drawn segments and a
    // search without result pass this block.
    if (const auto* guideLine = dynamic_cast<const ZuGuildLine*>(line.kept)) {
        // It runs on beyond its corners, into the covers of other sides.
        const Point place = tqv::closestPointTo(cursor, line.curve.get(), hxr::Extent::Bounded);
        // When the nearest place on the line lies in a cover, an offered guide point near it takes
        // precedence; if there is none, the point on the line is used after all.
        const ZuAssistPoint* corner = outline.isInCover(place, guideLinesOf(guideLine->name()))
                                          ? outline.getOfferedGuildPointNear(place)
                                          : nullptr;
        if (corner)
            return corner->formula();
    }
    // Without a line the curve is null and the formula comes out empty.
    return scalePointFormula(cursor, line.kept ? referenceTo(*line.kept) : line.drawn, line.curve);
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

    // Measured to the foot, not to the line. With the base at (0, 50) and a line along the x axis
    // the foot is (0, 0): a cursor at (30, 0) is on the line, yet 30 away, and a reach of 10 finds
    // nothing.
    const SnapLine line =
        findSnapLine(*outline, cursor, drawnSegments, reach, [&](const hxr::CCurve2d* curve) {
            return cursor.DistanceTo(footOnCarrier(base, curve));
        });
    if (!line.curve)
        return nullptr;
    // A drawn segment exists only as text, so the other method has to parse it again; it takes the
    // base point and finds the foot itself.
    if (!line.kept)
        return getVerticalTypePtByLineFormula(outline, basePoint, line.drawn, base);
    // The search returns the line but not the foot, which is why it is determined once more.
    return getVerticalTypePt(outline, basePoint, line.kept, footOnCarrier(base, line.kept->line().get()));
}

// The place is taken as given and isn't moved onto the line; the caller picks it. A line without a
// curve gives null.
ZuAssistPoint* ZuSBELineFormulaRule::getScaleTypePt(const Point& place, const ZuAssistLine* line,
                                                    ZuSBEPolygonManager* outline)
{
    if (missing(outline, "pPolyManager为空") || missing(line, "pLine为空"))
        return nullptr;
    return createScalePoint(*outline, place, scalePointFormula(place, referenceTo(*line), line->line()));
}

// Text that can't be parsed gives no curve, hence an empty formula and null.
ZuAssistPoint* ZuSBELineFormulaRule::getScaleTypePtByLineFormula(const Point& place, const QString& line,
                                                                 ZuSBEPolygonManager* outline)
{
    if (missing(outline, "pPolyManager为空"))
        return nullptr;
    return createScalePoint(*outline, place, scalePointFormula(place, line, curveOf(*outline, line)));
}

// foot must be the one on the carrier, as calcVerticalPtByLine passes it, or the new point won't
// stay where it was created.
ZuAssistPoint* ZuSBELineFormulaRule::getVerticalTypePt(ZuSBEPolygonManager* outline, const QString& basePoint,
                                                       const ZuAssistLine* line, const Point& foot)
{
    if (missing(outline, "pPolyManager为空") || missing(line, "pLine为空"))
        return nullptr;
    return outline->createAssistPointByFormula(
        foot, getVerticalPointFormula(deleteBraces(basePoint), referenceTo(*line)));
}

// Unlike getVerticalTypePt it gets the base point as its last argument, not the foot, which can
// only be found once the text is parsed.
ZuAssistPoint* ZuSBELineFormulaRule::getVerticalTypePtByLineFormula(ZuSBEPolygonManager* outline,
                                                                    const QString& basePoint,
                                                                    const QString& line, const Point& base)
{
    if (missing(outline, "pPolyManager为空"))
        return nullptr;
    const CurvePtr curve = curveOf(*outline, line);
    if (!curve)
        return nullptr;
    return outline->createAssistPointByFormula(footOnCarrier(base, curve.get()),
                                               getVerticalPointFormula(deleteBraces(basePoint), line));
}
