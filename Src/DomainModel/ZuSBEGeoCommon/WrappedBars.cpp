#include "DomainModel/ZuSBEGeoCommon/WrappedBars.h"

#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/Offset.h"
#include "StaticTexts/FormulaKeywords.h"

#include <algorithm>

namespace {

using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

constexpr double kOnLine = 1; // from the line through a leg's bars to one of them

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
    for (const BarLeg& leg : legs) {
        const hxr::CBox2<double> box = leg.throughBars->Box();
        const auto x = [](const PlacedBar& bar) { return bar.centre.x; };
        auto bar = std::ranges::lower_bound(bars, box.minPt.x - kOnLine, {}, x);
        for (; bar != bars.end() && bar->centre.x <= box.maxPt.x + kOnLine; ++bar) {
            if (bar->diameter > thickest &&
                tqv::distanceToCurve(bar->centre, leg.throughBars.get(), hxr::Extent::Bounded) <= kOnLine)
                thickest = bar->diameter;
        }
    }
    return thickest > 0 ? thickest : kDiameterWithoutPointBars;
}
