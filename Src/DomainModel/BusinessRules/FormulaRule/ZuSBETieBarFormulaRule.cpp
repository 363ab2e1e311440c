#include "DomainModel/BusinessRules/FormulaRule/ZuSBETieBarFormulaRule.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Rounding.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "Geometry/CCoedgeList.h"

#include <algorithm>
#include <numbers>
#include <optional>

namespace {

using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

// Bits of a row's start/end code: the ends of its line that have a bar
constexpr int kLineEnd = 1;
constexpr int kLineStart = 2;
constexpr int kBothEnds = kLineStart | kLineEnd;

// The places along both rows; each tie segment joins two of the same index.
struct Pairs
{
    QStringList first;
    QStringList second;
};

// One of the two point bars, seen in the direction of the first one's line
struct Row
{
    const ZuSBEPointBarEO* bar;
    bool isReversed = false;

    int endsWithBar() const
    {
        const int ends = bar->getHaveStartEnd();
        return isReversed && (ends == kLineEnd || ends == kLineStart) ? kBothEnds - ends : ends;
    }
    QStringList barPlaces() const
    {
        QStringList places;
        for (int i = 0; i < bar->getGeoObjCount(); ++i) {
            if (const QString formula = bar->getFormula(i); !formula.isEmpty())
                places.append(formula);
        }
        return inDirection(places);
    }
    QStringList equalPlaces(int count) const
    {
        return inDirection(getEqualPlaceFormulas(bar->getMultiFormula(), count, 0, count - 1));
    }

private:
    QStringList inDirection(QStringList places) const
    {
        if (isReversed)
            std::reverse(places.begin(), places.end());
        return places;
    }
};

// How a tie spacing divides a row whose bars it meets: every step-th place has a tie.
struct Division
{
    int placeCount;
    int step;
    int endsWithBar;
};

// Nothing when the spacing does not meet the bars.
std::optional<Division> divideRow(const Row& row, int tieSpacing)
{
    const ZuSBEBarInfoEO* info = row.bar->getSBEBarInfo();
    const int barSpacing = missing(info, "pSBEBarInfo为空") ? 0 : info->getSpace(1);
    if (barSpacing <= 0 || std::max(tieSpacing, barSpacing) % std::min(tieSpacing, barSpacing) != 0)
        return std::nullopt;

    const int ends = row.endsWithBar();
    const int barPlaces = row.bar->getGeoObjCount() + (ends & kLineStart ? 0 : 1) + (ends & kLineEnd ? 0 : 1);
    if (tieSpacing < barSpacing)
        return Division{barSpacing / tieSpacing * (barPlaces - 1) + 1, 1, ends};
    return Division{barPlaces, tieSpacing / barSpacing, ends};
}

// Drops one place at each of these ends, as long as another one is left.
void dropEnds(QStringList& places, int ends)
{
    const int dropped = (ends & kLineStart ? 1 : 0) + (ends & kLineEnd ? 1 : 0);
    if (places.size() <= dropped)
        return;
    if (ends & kLineStart)
        places.removeFirst();
    if (ends & kLineEnd)
        places.removeLast();
}

// Drops places at the ends without a bar, as long as another one is left.
void dropBareEnds(QStringList& places, int endsWithBar, int count)
{
    for (int i = 0; i < count && places.size() > 1 && !(endsWithBar & kLineStart); ++i)
        places.removeFirst();
    for (int i = 0; i < count && places.size() > 1 && !(endsWithBar & kLineEnd); ++i)
        places.removeLast();
}

QStringList takeEvery(const QStringList& places, int step)
{
    QStringList taken;
    for (int i = 0; i < places.size(); i += step)
        taken.append(places[i]);
    return taken;
}

bool runAgainstEachOther(const hxr::CCurve2d& line1, const hxr::CCurve2d& line2)
{
    const hxr::CVec2<double> way1 = line1.EndPoint() - line1.StartPoint();
    const hxr::CVec2<double> way2 = line2.EndPoint() - line2.StartPoint();
    const double angle = std::atan2(way2.Cross(way1), way2.Dot(way1));
    return std::abs(angle) - std::numbers::pi / 2 > kLengthTolerance;
}

Pairs pairBars(const Row& first, Row second, const ZuSBESectionBarEO& section)
{
    const int count1 = first.bar->getGeoObjCount();
    const int count2 = second.bar->getGeoObjCount();
    if (count1 == 0 || count2 == 0)
        return {};
    if (count1 == 1 || count2 == 1)
        return {first.barPlaces(), second.barPlaces()};

    second.isReversed = ZuSBETieBarFormulaRule::getSecondBarNeedReserveFlag(first.bar, second.bar, &section);
    Pairs pairs{first.barPlaces(), second.barPlaces()};
    const int commonEnds = first.endsWithBar() & second.endsWithBar();
    dropEnds(pairs.first, first.endsWithBar() - commonEnds);
    dropEnds(pairs.second, second.endsWithBar() - commonEnds);
    return pairs;
}

Pairs pairAtSpacing(const Row& first, Row second, int spacing, const ZuSBESectionBarEO& section)
{
    const CurvePtr line1 = ZuSBETieBarFormulaRule::getPointBarCurve(first.bar, &section);
    const CurvePtr line2 = ZuSBETieBarFormulaRule::getPointBarCurve(second.bar, &section);
    const auto isRow = [](const CurvePtr& line) { return line && line->Length() > kLengthTolerance; };
    if (!isRow(line1) || !isRow(line2))
        return {first.barPlaces(), second.barPlaces()};
    second.isReversed = runAgainstEachOther(*line1, *line2);

    const std::optional<Division> division1 = divideRow(first, spacing);
    const std::optional<Division> division2 = divideRow(second, spacing);
    if (!division1 && !division2) {
        Pairs pairs{first.equalPlaces(countPlaces(line1->Length(), spacing)),
                    second.equalPlaces(countPlaces(line2->Length(), spacing))};
        const int bareEnds = kBothEnds - (first.endsWithBar() & second.endsWithBar());
        dropEnds(pairs.first, bareEnds);
        dropEnds(pairs.second, bareEnds);
        return pairs;
    }

    // A row whose bars the spacing does not meet is divided like the other one.
    const Division part1 = division1 ? *division1 : *division2;
    const Division part2 = division2 ? *division2 : *division1;
    const int endsWithBar = part1.endsWithBar & part2.endsWithBar;
    const bool isSameStep = part1.step == part2.step;
    Pairs pairs{first.equalPlaces(part1.placeCount), second.equalPlaces(part2.placeCount)};
    dropBareEnds(pairs.first, endsWithBar, isSameStep ? 1 : part1.step);
    dropBareEnds(pairs.second, endsWithBar, isSameStep ? 1 : part2.step);
    return {takeEvery(pairs.first, part1.step), takeEvery(pairs.second, part2.step)};
}

} // namespace

QStringList ZuSBETieBarFormulaRule::getTieBarLinesFormula(const ZuSBEBarInfoEO* info,
                                                          const ZuSBESectionBarEO* section,
                                                          const ZuSBEPointBarEO* firstBar,
                                                          const ZuSBEPointBarEO* secondBar)
{
    QStringList lines;
    if (missing(section, "pSBEEntityObj为空") || !info || !firstBar || !secondBar || firstBar == secondBar)
        return lines;

    Pairs pairs;
    if (getBarInfoSpaceType(info) != TwoSpaces)
        pairs = pairBars({firstBar}, {secondBar}, *section);
    else if (const int spacing = getTieBarInfoSpace(info); spacing > 0)
        pairs = pairAtSpacing({firstBar}, {secondBar}, spacing, *section);

    for (int i = 0; i < std::min(pairs.first.size(), pairs.second.size()); ++i) {
        const QString segment = getStraightLineFormula(pairs.first[i], pairs.second[i]);
        const bool isLeft = getAlignSegByLinesFormula({segment}, section) == AlignSideLeft;
        lines.append(ZuSBELineFormulaRule::formatLineFormula(
            segment, firstBar->getSBEID(), secondBar->getSBEID(), ZuSBEBarEO::kNoID, isLeft));
    }
    return lines;
}

EnAlignByPointSide ZuSBETieBarFormulaRule::getAlignSegByLinesFormula(const QStringList& lines,
                                                                     const ZuSBESectionBarEO* section)
{
    if (missing(section, "pSBEEntityObj为空") || missing(section->getSBEPolygonMgr(), "pSBEPolygonMgr为空"))
        return AlignSideLeft;
    const ZuSBEContext* context = section->getSBEContext();
    const bool revertSide =
        !missing(context, "pSBEContext为空") && !isColumnElementType(context->elementType);
    ZuSBEPolygonManager* outline = section->getSBEPolygonMgr();
    const hxr::CRefPtr<hxr::CCoedgeList> path(outline->parseToWQNLines(lines));
    return ZuSBELineFormulaRule::getAlignSegByLinesFormula(path.get(), outline->getPolygon(), revertSide);
}

ZuSBEBarInfoSpaceType ZuSBETieBarFormulaRule::getBarInfoSpaceType(const ZuSBEBarInfoEO* info)
{
    if (!info)
        return NoBarInfo;
    if (info->getSpace(2) != 0)
        return TwoSpaces;
    return info->getSpace(1) != 0 ? OneSpace : NoSpace;
}

int ZuSBETieBarFormulaRule::getTieBarInfoSpace(const ZuSBEBarInfoEO* info)
{
    return info ? info->getSpace(1) : 0;
}

CurvePtr ZuSBETieBarFormulaRule::getPointBarCurve(const ZuSBEPointBarEO* bar,
                                                  const ZuSBESectionBarEO* section)
{
    if (missing(bar, "pSBEEntityObj为空") || missing(section, "pSBEEntityObj为空") ||
        missing(section->getSBEPolygonMgr(), "pSBEPolygonMgr为空"))
        return nullptr;
    return ZuSBESelectedBarEditRule::getLineByFormula(section->getSBEPolygonMgr(), bar->getMultiFormula());
}

bool ZuSBETieBarFormulaRule::getSecondBarNeedReserveFlag(const ZuSBEPointBarEO* firstBar,
                                                         const ZuSBEPointBarEO* secondBar,
                                                         const ZuSBESectionBarEO* section)
{
    const CurvePtr line1 = getPointBarCurve(firstBar, section);
    const CurvePtr line2 = getPointBarCurve(secondBar, section);
    return line1 && line2 && runAgainstEachOther(*line1, *line2);
}
