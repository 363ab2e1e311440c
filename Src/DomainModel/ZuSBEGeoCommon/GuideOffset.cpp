/*
 * Measures which bars stand on a curve, calculates cover formulas, and builds and checks the guide
 * line at an offset from its edge. The diameters found here can be put into coverFormulaValue, and
 * its result can serve as the offset for guideLineAt and isOutOfPlace. Nothing is kept between
 * calls, so the caller carries the values from one step to the next.
 */
#include "DomainModel/ZuSBEGeoCommon/GuideOffset.h"

#include "Common/VSRNumber.h"
#include "Common/VSRText.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommon/ValueText.h"
#include "DomainModel/ZuSBEGeoCommon/InsideOfOutline.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/Offset.h"
#include "PlaneAlgorithms/Position.h"
#include "StaticTexts/FormulaKeywords.h"

namespace {

using Point = hxr::CVec2<double>;

constexpr std::size_t kSidesOfCircle = 2;

int compare(double a, double b)
{
    return compareWithTolerance(a, b, hxr::g_DistEpsilon);
}

bool standsOn(const PlacedBar& bar, const hxr::CCurve2d& curve, hxr::Extent extent)
{
    return compare(tqv::distanceToCurve(bar.centre, &curve, extent), 0) == 0;
}

// Looks at the foot of the bar on the carrier, not at the bar's own distance: a bar far from the
// curve still counts when its foot falls on an end.
bool standsSquareToAnEnd(const PlacedBar& bar, const hxr::CCurve2d& curve)
{
    const Point foot = tqv::closestPointTo(bar.centre, &curve, hxr::Extent::Carrier);
    return std::min(foot.DistanceTo(curve.StartPoint()), foot.DistanceTo(curve.EndPoint())) <=
           hxr::g_DistEpsilon;
}

} // namespace

double maxDiameterOn(const hxr::CCurve2d& curve, hxr::Extent extent, const std::vector<PlacedBar>& bars)
{
    double largest = 0;
    for (const PlacedBar& bar : bars) {
        // The diameter comes first, so that the distance is measured only for a bar that can raise
        // the result.
        if (compare(bar.diameter, largest) > 0 && standsOn(bar, curve, extent))
            largest = bar.diameter;
    }
    return largest;
}

double maxHookedDiameter(const std::vector<PlacedBar>& hookedBars, const hxr::CCurve2d& guide,
                         bool isRectangle)
{
    double largest = 0;
    for (const PlacedBar& bar : hookedBars) {
        // On the carrier, so that a hooked bar beyond the ends of the guide line counts too.
        if (standsOn(bar, guide, hxr::Extent::Carrier) || (isRectangle && standsSquareToAnEnd(bar, guide)))
            largest = std::max(largest, bar.diameter);
    }
    return largest;
}

std::optional<double> coverFormulaValue(const QString& formula, double cover, double lineBarDiameter,
                                        double pointBarDiameter)
{
    // The variables are replaced by their values as text, and the parser then calculates a sum of
    // plain numbers. A formula it refuses gives nothing rather than 0, which would pass for a real
    // offset.
    QString sum = lowerCase(trim(formula));
    sum = stringReplace(sum, VAR_COVER, floatToStr(cover));
    sum = stringReplace(sum, VAR_LINE_BAR_DIAMETER, floatToStr(lineBarDiameter));
    sum = stringReplace(sum, VAR_POINT_BAR_DIAMETER, floatToStr(pointBarDiameter));
    double value = 0;
    return parserFormula(sum, value, true) ? std::optional(value) : std::nullopt;
}

bool asksForLineBar(const QString& coverFormula)
{
    return coverFormula.contains(VAR_LINE_BAR_DIAMETER, Qt::CaseInsensitive);
}

bool asksForPointBar(const QString& coverFormula)
{
    return coverFormula.contains(VAR_POINT_BAR_DIAMETER, Qt::CaseInsensitive);
}

hxr::CRefPtr<hxr::CCurve2d> guideLineAt(const hxr::CCurve2d& edge, double offset,
                                        const hxr::CPolygon& outline)
{
    return hxr::CRefPtr(tqv::offSetCurve(&edge, inwardSign(outline) * offset));
}

bool isOutOfPlace(const hxr::CCurve2d& edge, double offset, const hxr::CPolygon& outline)
{
    // Settled before a curve is built: infinite, NaN and clearly negative offsets are out of place
    // at once, while one below 0 by no more than the tolerance goes on to the test of position.
    if (!std::isfinite(offset) || offset < -kLengthTolerance)
        return true;
    const hxr::CRefPtr<hxr::CCurve2d> guide = guideLineAt(edge, offset, outline);
    // An arc too tight for the offset has no guide line and does not count as out of place.
    return guide && tqv::linePolyPosition(guide.get(), &outline) == hxr::CurveOutside;
}

void equalizeOffsetsOfCircle(std::span<double> offsets, const hxr::CPolygon& outline)
{
    // Offsets of 30 and 35 both become 35. The first one wins only when it is larger by more than
    // the tolerance; otherwise both take the second.
    if (offsets.size() == kSidesOfCircle && outline.IsCircle())
        offsets[0] = offsets[1] = offsets[0] - offsets[1] > kLengthTolerance ? offsets[0] : offsets[1];
}
