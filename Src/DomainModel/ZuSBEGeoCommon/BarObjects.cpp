/*
 * Lets callers treat assist points and assist lines alike, by testing with dynamic_cast which of
 * the two an object is. Curves are lent or copied only after coordinates within the finest
 * tolerance of 0 have been set to 0. The segment keeps the cleaned curve, so asking for a curve
 * can change the segment.
 */
#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"

#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"

namespace {

bool isNoise(double coordinate)
{
    // An exact 0 is no noise; otherwise clean curves would be cloned and replaced on every
    // request.
    return coordinate != 0 && std::abs(coordinate) <= kFinestTolerance;
}

bool hasNoise(const hxr::CVec2<double>& point)
{
    return isNoise(point.x) || isNoise(point.y);
}

hxr::CVec2<double> withoutNoise(const hxr::CVec2<double>& point)
{
    return {isNoise(point.x) ? 0 : point.x, isNoise(point.y) ? 0 : point.y};
}

// Others may share the curve, so the segment gets a new one.
void formatLinePointFloat(ZuAssistLine& segment)
{
    const hxr::CCurve2d& curve = *segment.line();
    const hxr::CArc2d* arc = hxr::AsArc(curve);
    if (arc ? !hasNoise(arc->CenterPt()) : !hasNoise(curve.StartPoint()) && !hasNoise(curve.EndPoint()))
        return;
    const hxr::CRefPtr<hxr::CCurve2d> clean(curve.Clone());
    removeNoise(*clean);
    segment.setLine(clean);
}

} // namespace

QString formulaOf(const ZuSBESelectableObj* object)
{
    if (const auto* point = dynamic_cast<const ZuAssistPoint*>(object))
        return point->formula();
    const auto* line = dynamic_cast<const ZuAssistLine*>(object);
    return line ? line->formula() : QString();
}

void setFormulaOf(ZuSBESelectableObj* object, const QString& formula)
{
    if (auto* point = dynamic_cast<ZuAssistPoint*>(object))
        point->setFormula(formula);
    else if (auto* line = dynamic_cast<ZuAssistLine*>(object))
        line->setFormula(formula);
}

QStringList formulasOf(const BarObjects& objects)
{
    QStringList formulas;
    // Each object gives an entry, even an empty one, so the indices match those of the objects.
    for (const ZuSBESelectableObj* object : objects)
        formulas.append(formulaOf(object));
    return formulas;
}

ZuAssistPoint* nearestAssistPoint(const BarObjects& points, const hxr::CVec2<double>& place)
{
    ZuAssistPoint* nearest = nullptr;
    double nearestDistance = 0;
    for (ZuSBESelectableObj* object : points) {
        auto* candidate = dynamic_cast<ZuAssistPoint*>(object);
        if (!candidate)
            continue;
        const double distance = candidate->point().DistanceTo(place);
        // A later point must be nearer by more than the tolerance, so rounding cannot displace the
        // first of two equal ones.
        if (!nearest || distance < nearestDistance - kFinestTolerance) {
            nearest = candidate;
            nearestDistance = distance;
        }
    }
    return nearest;
}

void removeNoise(hxr::CCurve2d& curve)
{
    // An arc is shifted as a whole by the correction of its centre, which keeps its radius. Any
    // other curve is taken for a line without a check.
    if (const hxr::CArc2d* arc = hxr::AsArc(curve))
        curve.Move(withoutNoise(arc->CenterPt()) - arc->CenterPt());
    else
        static_cast<hxr::CLine2d&>(curve).Set(withoutNoise(curve.StartPoint()),
                                              withoutNoise(curve.EndPoint()));
}

hxr::CCurve2d* curveOfSegment(ZuSBESelectableObj* segment)
{
    auto* line = dynamic_cast<ZuAssistLine*>(segment);
    if (!line || !line->line())
        return nullptr;
    // This may give the segment a new curve, so the pointer is fetched afterwards.
    formatLinePointFloat(*line);
    return line->line().get();
}

hxr::CRefPtr<hxr::CCoedgeList> copiesOfCurves(const BarObjects& segments)
{
    hxr::CRefPtr<hxr::CCoedgeList> path(new hxr::CCoedgeList);
    for (ZuSBESelectableObj* segment : segments) {
        // Segments without a curve are skipped, so an index in the path can differ from the one in
        // the list.
        if (const hxr::CCurve2d* curve = curveOfSegment(segment))
            path->AddCurve(curve->Clone());
    }
    return path;
}
