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

// Of a bar on the line that would need as much room beside it. One farther out than `reach` stays outside, even in the
// leg's way: across a sloping side the leg would else move out past one after the other.
double diameterOnLine(const PlacedBar& bar, const hxr::CCurve2d& line, double toLeg, double reach)
{
    const double aside = tqv::signedDistanceToCurve(bar.centre, &line);
    const double towardsLeg = toLeg > 0 ? aside : -aside;
    if (towardsLeg >= reach)
        return 0;
    const double distance = tqv::distanceToCurve(bar.centre, &line, hxr::Extent::Bounded);
    const bool isBeyondEnd = distance > std::abs(aside) + hxr::g_DistEpsilon;
    return isBeyondEnd ? 0 : bar.diameter + 2 * towardsLeg;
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
    double reach = 0; // of the thickest
    for (const PlacedBar& bar : bars)
        reach = std::max(reach, bar.diameter / 2);

    double wrapped = 0;
    for (const BarLeg& leg : legs) {
        const hxr::CBox2<double> box = leg.throughBars->Box();
        const double toLeg = tqv::signedDistanceToCurve(leg.axis->StartPoint(), leg.throughBars.get());
        const auto x = [](const PlacedBar& bar) { return bar.centre.x; };
        auto bar = std::ranges::lower_bound(bars, box.minPt.x - reach, {}, x);
        for (; bar != bars.end() && bar->centre.x <= box.maxPt.x + reach; ++bar) {
            if (bar->centre.y >= box.minPt.y - reach && bar->centre.y <= box.maxPt.y + reach)
                wrapped = std::max(wrapped, diameterOnLine(*bar, *leg.throughBars, toLeg, reach));
        }
    }
    wrapped = std::round(wrapped / kFineness) * kFineness; // what settles has to come out the same again
    return wrapped > 0 ? wrapped : kDiameterWithoutPointBars;
}
