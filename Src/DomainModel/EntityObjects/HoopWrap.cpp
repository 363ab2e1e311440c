/*
 * Decides whether a hoop wraps a point bar, by geometry first and by the text of formulas last. A
 * bar that stands in a bend is wrapped at once; otherwise the first segment's formula has to name
 * the bar, unless circles make a distance decide.
 */
#include "DomainModel/EntityObjects/HoopWrap.h"

#include "DomainModel/EntityObjects/LineBarPath.h"
#include "DomainModel/ZuSBECommon/Touching.h"
#include "DomainModel/ZuSBEGeoCommon/ZuGuildLine.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/Position.h"

#include <algorithm>

namespace {

constexpr QChar kWorldPointMark = 'W'; // in the formula of a point that follows no guide line

} // namespace

bool HoopWrap::wraps(const ZuAssistPoint& bar, double barDiameter) const
{
    if (standsInBend(bar.point(), bendCentres))
        return true;
    // For a bar on a guide line the distance decides alone: when it is too small, the formulas are
    // not asked any more.
    if (isCircleInCircle && liesOnGuideLine(bar.point(), guideLines))
        return tqv::distanceToCurve(bar.point(), &guideCurve, hxr::Extent::Bounded) >=
               roomFor(diameter, barDiameter) - hxr::g_DistEpsilon;
    return runsThrough(firstSegment, bar.formula()) || runsThrough(firstSegment, bar.getName());
}

bool runsThrough(const QString& path, const QString& point)
{
    // After a hit that a digit follows, the search goes on one character later: in "Z12-Z1" the
    // first "Z1" is refused, the second taken. An empty point would be found anywhere, so it gives
    // false.
    for (int at = path.indexOf(point); at >= 0 && !point.isEmpty(); at = path.indexOf(point, at + 1)) {
        const int end = at + point.size();
        if (end == path.size() || !path[end].isDigit())
            return true;
    }
    return false;
}

bool followsGuideLines(const ZuAssistPoint* bar)
{
    return bar && !bar->formula().isEmpty() && !bar->formula().contains(kWorldPointMark);
}

bool liesOnGuideLine(const hxr::CVec2<double>& point, const QList<ZuGuildLine*>& guideLines)
{
    return std::ranges::any_of(guideLines, [&point](const ZuGuildLine* guideLine) {
        return tqv::pointCurvePosition(point, guideLine->line().get()) != hxr::PointOffCurve;
    });
}
