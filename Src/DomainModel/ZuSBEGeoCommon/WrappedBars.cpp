#include "DomainModel/ZuSBEGeoCommon/WrappedBars.h"

#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/Offset.h"
#include "StaticTexts/FormulaKeywords.h"

#include <algorithm>

namespace {

using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

constexpr double kFineness = 0.001;

// Along the curve's direction, to the left; 0 for a bar that the leg runs through.
int signOfReturn(const QString& bar, const AlignOffset& offset)
{
    const QString side = deleteBraces(bar).right(KW_LINE_SIDE_LEFT.size());
    if (side != KW_LINE_SIDE_LEFT && side != KW_LINE_SIDE_RIGHT)
        return 0;
    return side == offset.rightSide ? 1 : -1;
}

CurvePtr lineThroughBars(const ZuAssistLine& leg, const AlignOffset& offset)
{
    const CurvePtr& axis = leg.line();
    const LineFormula formula(leg.formula());
    if (formula.keyword != KW_ALIGN_POINT_BAR_LINE)
        return axis;

    int sign = signOfReturn(formula.third, offset); // of two equal distances the second counted
    if (sign == 0)
        sign = signOfReturn(formula.second, offset);
    const bool isArc = axis->Type() == hxr::CCurve2d::CircularArc;
    const double distance = isArc ? offset.distance * offset.arcCoefficient : offset.distance;
    const CurvePtr line(tqv::offSetCurve(axis.get(), sign * distance));
    return line ? line : axis;
}

// Raises `wrapped` until the bars near the line through the leg's bars lie on its inner side. One farther out than the
// thickest bar reaches stays outside, even in the leg's way: across a sloping side the leg would else move out past
// one after the other.
void keepOff(const std::vector<PlacedBar>& bars, const BarLeg& leg, double thickest, double& wrapped)
{
    const hxr::CCurve2d* line = leg.throughBars.get();
    const int side = tqv::signedDistanceToCurve(leg.axis->StartPoint(), line) > 0 ? 1 : -1;
    for (const PlacedBar& bar : bars) {
        const double towardsLeg = side * tqv::signedDistanceToCurve(bar.centre, line);
        const double needed = bar.diameter + 2 * towardsLeg;
        const bool isOutside = towardsLeg >= thickest / 2;
        if (needed <= wrapped || isOutside)
            continue;
        const double distance = tqv::distanceToCurve(bar.centre, line, hxr::Extent::Bounded);
        const bool isBeyondEnd = distance > std::abs(towardsLeg) + hxr::g_DistEpsilon;
        if (!isBeyondEnd)
            wrapped = needed;
    }
}

} // namespace

std::vector<BarLeg> barLegs(const BarObjects& legs, const AlignOffset& offset)
{
    std::vector<BarLeg> placed;
    for (const ZuSBESelectableObj* object : legs) {
        if (const auto* leg = dynamic_cast<const ZuAssistLine*>(object); leg && leg->line())
            placed.push_back({leg->line(), lineThroughBars(*leg, offset)});
    }
    return placed;
}

double wrappedDiameter(const std::vector<BarLeg>& legs, const std::vector<PlacedBar>& bars)
{
    double thickest = 0;
    for (const PlacedBar& bar : bars)
        thickest = std::max(thickest, bar.diameter);
    double wrapped = 0;
    for (const BarLeg& leg : legs)
        keepOff(bars, leg, thickest, wrapped);
    wrapped = std::round(wrapped / kFineness) * kFineness; // what settles has to come out the same again
    return wrapped > 0 ? wrapped : kDiameterWithoutPointBars;
}
