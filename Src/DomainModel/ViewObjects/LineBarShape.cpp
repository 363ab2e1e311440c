/*
 * Collects the curves of a line bar once, in the constructor, and answers distance questions from
 * them. Legs are kept apart from hooks and end bars, since only legs count for distanceToPath and
 * halfAt. isInReach is the cheap test to make before these.
 */
#include "DomainModel/ViewObjects/LineBarShape.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/Position.h"

#include <algorithm>
#include <limits>

LineBarShape::LineBarShape(const ZuSBELineBarEO& bar)
{
    for (int i = 0; i < bar.getLineCount(); ++i) {
        // A line that is null is left out, so an index into the legs need not match the bar's own
        // line index.
        if (hxr::CCurve2d* leg = bar.getLine(i))
            m_legs.emplace_back(leg);
    }
    for (const auto& curve : bar.getStartHookLines())
        m_endCurves.push_back({curve, RUVEditingStart, true});
    for (const auto& curve : bar.getEndHookLines())
        m_endCurves.push_back({curve, RUVEditingEnd, true});
    for (const ZuSBELineEndBarEO* endBar : bar.endBars()) {
        const RUVEditingEndPart end = endBar->isStart() ? RUVEditingStart : RUVEditingEnd;
        for (int i = 0; i < endBar->getLineCount(); ++i)
            m_endCurves.push_back({hxr::CRefPtr(endBar->getLine(i)), end, false});
    }

    // The box must cover legs and end curves alike, or isInReach would turn away points on a hook
    // or end bar.
    for (const auto& leg : m_legs)
        m_box.Unite(leg->Box());
    for (const EndCurve& endCurve : m_endCurves)
        m_box.Unite(endCurve.curve->Box());
}

bool LineBarShape::isInReach(const Point& point, double reach) const
{
    return tqv::isPointInBox(point, m_box, reach);
}

double LineBarShape::distanceToPath(const Point& point) const
{
    // Without legs this value is returned, which is beyond any practical reach.
    double shortest = std::numeric_limits<double>::max();
    for (const auto& leg : m_legs)
        shortest = std::min(shortest, tqv::distanceToCurve(point, leg.get(), hxr::Extent::Bounded));
    return shortest;
}

RUVEditingEndPart LineBarShape::halfAt(const Point& point, double reach) const
{
    double length = 0;
    double along = 0;
    bool isFound = false;
    for (const auto& leg : m_legs) {
        length += leg->Length();
        // Legs before the first one in reach count in full, later ones only if they are in reach
        // too. With legs of 100 and 200 and a point 30 along the second, along is 130 of 300,
        // which is the start half.
        if (reach - tqv::distanceToCurve(point, leg.get(), hxr::Extent::Bounded) > kLengthTolerance) {
            along += tqv::lengthAtPoint(leg.get(), point);
            isFound = true;
        } else if (!isFound) {
            along += leg->Length();
        }
    }
    if (!isFound)
        return RUVEditingNone;
    // The exact middle belongs to the start.
    return along - length / 2 > kLengthTolerance ? RUVEditingEnd : RUVEditingStart;
}
