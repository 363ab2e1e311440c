// The diameters of a container's bars, and what lies where.

#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"

#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/BarContainer/Container/ContainerPass.h"
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"
#include "DomainModel/EntityObjects/HoopWrap.h"
#include "DomainModel/EntityObjects/LineBarPath.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/BarPlaces.h"
#include "DomainModel/ZuSBEGeoCommon/GuideOffset.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "StaticTexts/FormulaKeywords.h"

#include <algorithm>

namespace {

using Point = hxr::CVec2<double>;

constexpr double kMatchTolerance = 1.5;
constexpr int kTieSpacing = 2; // which spacing of its description

// A bar without a description ends the search with what was found so far, even with 0.
double largestDiameter(const QList<ZuSBEBar*>& bars, double withoutAny)
{
    double largest = 0;
    for (const ZuSBEBar* bar : bars) {
        if (missing(bar->getSBEBarInfo(), "pSBEBarInfo为空"))
            return largest;
        largest = std::max(largest, bar->getMaxDiameter());
    }
    // The substitute is used for an empty list and for bars that all have diameter 0.
    return largest > 0 ? largest : withoutAny;
}

// Null memory means that no pass is open: the value is then computed on every call. Within a pass
// the first call fills the memory and later ones read it, so the bars must not change before the
// pass ends.
template <class Value, class Find>
Value remembered(std::optional<Value>* memory, const Find& find)
{
    if (!memory)
        return find();
    if (!*memory)
        *memory = find();
    return **memory;
}

// Only the first point of the bar is looked at. A bar without an assist point there belongs to no
// line, even if one happens to run through it.
template <class Lines, class CurveOf>
std::vector<hxr::CCurve2d*> curvesThrough(const ZuSBEPointBar& bar, const Lines& lines,
                                          const CurveOf& curveOf)
{
    std::vector<hxr::CCurve2d*> curves;
    if (bar.getAssistPoint(0))
        appendCurvesThrough(bar.getPoint(0), lines, curveOf, curves);
    return curves;
}

// The circle keyword may end any of the four parts, so all are tried. Braces go first, as a
// closing one would hide the ending.
bool namesCircle(const QString& formula)
{
    QString first, second, third, keyword;
    splitLineFormula(formula, first, second, third, keyword);
    return std::ranges::any_of(std::array{first, second, third, keyword},
                               [](const QString& part) { return deleteBraces(part).endsWith(KW_CIRCLE); });
}

} // namespace

double ZuSBEBaseBarContainer::getMaxPointBarDiameter() const
{
    return remembered(m_pPass ? &m_pPass->maxPointBarDiameter : nullptr,
                      [this] { return largestDiameter(getPointBars(), kDiameterWithoutPointBars); });
}

double ZuSBEBaseBarContainer::getMaxLineBarDiameter() const
{
    return remembered(m_pPass ? &m_pPass->maxLineBarDiameter : nullptr,
                      [this] { return largestDiameter(getLineBars(), 0); });
}

QHash<int, double> ZuSBEBaseBarContainer::pointBarDiameters() const
{
    return remembered(m_pPass ? &m_pPass->pointBarDiameters : nullptr, [this] {
        QHash<int, double> diameters;
        // insert replaces an entry with the same key, so going backwards leaves the first bar in
        // place: of two bars with id 7 and diameters 20 and 25, the 25 goes in first and the 20
        // then replaces it.
        for (auto bar = m_listBars.rbegin(); bar != m_listBars.rend(); ++bar) { // the first of an id counts
            if ((*bar)->isPoint())
                diameters.insert((*bar)->getSBEID(), (*bar)->getDiameter(0));
        }
        return diameters;
    });
}

// An id that is not in the map yields 0. A negative id also yields 0 but is not reported as
// unknown. isUnknown is only ever raised, so a caller can collect it over many ids.
double ZuSBEBaseBarContainer::getPointBarDiameter(int id, bool& isUnknown) const
{
    const double diameter = pointBarDiameters().value(id);
    isUnknown |= diameter == 0 && id >= 0;
    return diameter;
}

// With ids 3 and -1, where bar 3 has 20, the result is 20. If an id such as 9 is not found, the
// largest of the whole container is returned, as it is when no id gives a diameter.
double ZuSBEBaseBarContainer::getMaxPointBarDiameter(const QList<int>& ids) const
{
    // Keeps the map of diameters for the whole loop; otherwise it would be built again for each
    // id.
    const PassGuard pass(*this);
    double largest = 0;
    bool isUnknown = false; // then any of them may be meant
    for (const int id : ids)
        largest = std::max(largest, getPointBarDiameter(id, isUnknown));
    return isUnknown || largest == 0 ? getMaxPointBarDiameter() : largest;
}

// Adds to what radii already holds and repeats no value. Radii are compared exactly, so even a
// tiny difference makes a new entry.
void ZuSBEBaseBarContainer::getAllPointBarRadius(std::vector<double>& radii) const
{
    for (const ZuSBEBar* bar : getPointBars()) {
        if (const double radius = bar->getDiameter(0) / 2; std::ranges::count(radii, radius) == 0)
            radii.push_back(radius);
    }
}

double ZuSBEBaseBarContainer::getMaxPointBarRadius(const hxr::CCurve2d* line) const
{
    return line ? getGuildLinePointBarMaxDiameter(line) / 2 : 0;
}

// Takes in only bars between the ends of the guide line, not those on its extension.
double ZuSBEBaseBarContainer::getGuildLinePointBarMaxDiameter(const hxr::CCurve2d* guideLine) const
{
    if (missing(guideLine, "pGuildLine2d为空"))
        return 0;
    return maxDiameterOn(*guideLine, hxr::Extent::Bounded, placedBars(pointBars()));
}

double ZuSBEBaseBarContainer::getMaxDiameterOfHookedBars(ZuSBELineBar* hoop,
                                                         const hxr::CCurve2d* guideLine) const
{
    if (missing(hoop, "pHoopBar为空") || missing(guideLine, "pGuildLine2d为空"))
        return 0;
    // The result is stored in the hoop and then read back from it, so a call replaces the value
    // the hoop had before.
    hoop->setMaxDiameterOfHookedBars(maxHookedDiameter(placedBars(hoop->getHookedBars()), *guideLine,
                                                       hoop->getSegPolyType() == zu::SegPolyRectangle));
    return hoop->getMaxDiameterOfHookedBars();
}

int ZuSBEBaseBarContainer::getTieBarInfoSpace(const ZuSBEBarInfo* info) const
{
    return info ? info->getSpace(kTieSpacing) : 0;
}

// Appends the hoops that run along the guide line and enclose bars. On the way hookBarsAlong
// updates the hooked bars of every hoop along that line, including those that are not appended.
void ZuSBEBaseBarContainer::getRelativeHoopBars(const hxr::CCurve2d* guideLine, int side,
                                                std::vector<ZuSBELineBar*>& hoops)
{
    if (missing(guideLine, "pGuildLine2d为空") || missing(m_pPolyManager, "m_pPolyManager为空") ||
        missing(m_pPolyManager->getSectionPoly(), "pSectionPoly为空"))
        return;
    for (ZuSBELineBar* hoop : hookBarsAlong(*guideLine, side, lineBars())) {
        if (encloseHookedBars(*hoop))
            hoops.push_back(hoop);
    }
}

void ZuSBEBaseBarContainer::listHookedBars()
{
    std::vector<ZuSBELineBar*> hoops = lineBars(); // each hooks the same bars along all its guide lines
    // Ends early once every hoop has met a guide line it follows. The poly manager is used
    // unchecked, so the caller must make sure that there is one.
    for (int side = 0; side < m_pPolyManager->getGuildLineCount() && !hoops.empty(); ++side) {
        const auto& guideLine = m_pPolyManager->getGuildLineByIndex(side)->line();
        if (!guideLine)
            continue;
        // The loop runs over a list of its own, so taking hoops out of the other one does not
        // disturb it. A hoop taken out is not hooked again along later guide lines.
        for (ZuSBELineBar* hoop : hookBarsAlong(*guideLine, side, hoops)) {
            encloseHookedBars(*hoop);
            std::erase(hoops, hoop);
        }
    }
}

// Returns those of the given hoops that have a segment along the guide line, and hooks the bars
// they wrap. The list comes by value, so the caller's own stays whole. Manager and outline must be
// present.
std::vector<ZuSBELineBar*> ZuSBEBaseBarContainer::hookBarsAlong(const hxr::CCurve2d& guideLine, int side,
                                                                std::vector<ZuSBELineBar*> hoops)
{
    const hxr::CPolygon* outline = m_pPolyManager->getSectionPoly();
    const QList<ZuGuildLine*> guideLines = m_pPolyManager->getGuildLineObjs();
    const double maxDiameter = getMaxPointBarDiameter();
    std::vector<ZuSBEPointBar*> bars = pointBars();
    // Only bars that follow the guide lines can be hooked; the others are out before any hoop is
    // looked at.
    std::erase_if(bars, [](const ZuSBEPointBar* bar) { return !followsGuideLines(bar->getAssistPoint(0)); });

    // The filter does the work, too: a hoop without a segment along the line is dropped untouched,
    // while one that stays gets its bars on the spot. erase_if asks once per hoop, so none is
    // hooked twice.
    std::erase_if(hoops, [&](ZuSBELineBar* hoop) {
        const LineBarPath path = hoop->path();
        if (!path.segmentAlong(outline, &guideLine, side, maxDiameter))
            return true;
        const bool isCircleInCircle = path.type == zu::SegPolyCircle && outline->IsCircle();
        hookWrappedBars(
            *hoop,
            {path.bendCentres(), hoop->getFormula(0), path.diameter, isCircleInCircle, guideLine, guideLines},
            bars);
        return false;
    });
    return hoops;
}

std::vector<hxr::CCurve2d*> ZuSBEBaseBarContainer::getRelativeGuildLines(const ZuSBEPointBar* bar) const
{
    if (missing(m_pPolyManager, "m_pPolyManager为空") || missing(bar, "pPointBar为空"))
        return {};
    return curvesThrough(*bar, m_pPolyManager->getGuildLineObjs(), &ZuGuildLine::line);
}

std::vector<hxr::CCurve2d*> ZuSBEBaseBarContainer::getRelativeSideLines(const ZuSBEPointBar* bar) const
{
    if (missing(m_pPolyManager, "m_pPolyManager为空") || missing(bar, "pPointBar为空"))
        return {};
    return curvesThrough(*bar, m_pPolyManager->getSideLines(), &ZuSideLine::getLine);
}

bool ZuSBEBaseBarContainer::isGuildLinePoint(const Point& point) const
{
    return !missing(m_pPolyManager, "m_pPolyManager为空") &&
           liesOnGuideLine(point, m_pPolyManager->getGuildLineObjs());
}

// Finds the first bar on the guide line that is one diameter away from either reference point.
// Exactly two points are required; with any other number the answer is null.
ZuSBEPointBar* ZuSBEBaseBarContainer::getMatchedPointBar(const hxr::CCurve2d* guideLine,
                                                         const std::vector<Point>& refPoints) const
{
    if (missing(guideLine, "pGuildLine2d为空") || missing(refPoints.size() == 2, "vecRefPoints.size()不是2"))
        return nullptr;
    for (ZuSBEPointBar* bar : pointBars()) {
        const Point place = bar->getPoint(0);
        const auto isOneDiameterAway = [&](const Point& point) {
            // Only x counts. A bar of 20 at x = 100 matches a point at 121, as 21 is within 1.5 of
            // 20, but not one at 122.
            return isDoubleEqual(std::abs(place.x - point.x), bar->getDiameter(0), kMatchTolerance);
        };
        // The distance is taken to the carrier of the guide line, so a bar beyond its ends matches
        // as well.
        if (bar->getAssistPoint(0) && std::ranges::any_of(refPoints, isOneDiameterAway) &&
            tqv::distanceToCurve(place, guideLine, hxr::Extent::Carrier) <= hxr::g_DistEpsilon)
            return bar;
    }
    return nullptr;
}

// Within a pass the line bars are stored once for lookup by place, so repeated hits test only the
// bars near the point. Outside a pass all line bars are tested.
QList<ZuSBELineBar*> ZuSBEBaseBarContainer::hitAlignBar(const Point& point, double tolerance) const
{
    if (m_pPass && !m_pPass->lineBars)
        m_pPass->lineBars.emplace(lineBars());

    std::vector<ZuSBELineBar*> bars = m_pPass ? m_pPass->lineBars->barsNear(point, tolerance) : lineBars();
    // Drops bars that cannot be selected as line bars before the hits are determined, so they
    // cannot take the place of one that can.
    std::erase_if(bars, [](const ZuSBELineBar* bar) { return bar->selectableType() != SelectableLineBar; });
    return barsHitAt<ZuSBELineBar>(bars, point, tolerance, NearerBar::IsRepeatedInFront);
}

// An arc as first line is not enough: it must be closed, or the first formula must name a circle.
// A null bar or a straight first line gives false.
bool ZuSBEBaseBarContainer::isCircleLineBar(const ZuSBELineBar* bar) const
{
    const hxr::CCurve2d* first = bar ? bar->getLine(0) : nullptr;
    return first && first->Type() == hxr::CCurve2d::CircularArc &&
           (first->IsClosed() || namesCircle(bar->getFormula(0)));
}
