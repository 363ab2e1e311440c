/*
 * Works out which pairs of bars the inner hoops and ties of a rectangular section join, using the
 * limb patterns of the rebar dictionary. resetBarsData must run first: it sorts the bars of the
 * guide lines into m_barsOfGuideLine, which the queries by side and position read. getBarsSeg then
 * picks the entries for a limb code, getBarsSegByPattern chooses positions from their text, and
 * addBarSeg turns a position into a pair of IDs. The static dictionary queries need no section.
 */
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBERectangleHoopBarBuilder.h"

#include "BarInfoModel/ProjectDataSetting/ZuDiamDicts.h"
#include "Common/VSRNumber.h"
#include "Common/VSRText.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/Position.h"
#include "Rebar/IZuRebarSettingDict.h"

#include <algorithm>

namespace {

constexpr int kToOppositeSide = 2;
constexpr int kMostLimbsWithoutInnerHoop = 3;
constexpr int kNoCount = -1;

using Entry = zu::ZuLimbPatternItem;

std::vector<Entry> entriesFor(int limbs)
{
    // Without a dictionary the list is empty, so knowsLimbs and the find queries answer false or
    // 0.
    const zu::IZuRebarSettingDict* dictionary = ZuSBERectangleHoopBarBuilder::getRebarSettingDict();
    if (missing(dictionary, "pDict为空!"))
        return {};
    std::vector<Entry> entries;
    for (const auto& entry : dictionary->limbPatterns) {
        if (entry && entry->limbCode == limbs)
            entries.push_back(*entry);
    }
    return entries;
}

bool isInnerHoop(const Entry& entry)
{
    return entry.sideBarCount != 0;
}

QList<ZuSBEPointBarEO*> barsAlong(const ZuSBESectionBarEO& section, int index, bool isReversed)
{
    const ZuGuildLine* guideLine = section.getSBEPolygonMgr()->getGuildLineByIndex(index);
    if (!guideLine || !guideLine->line())
        return {};
    // A copy is turned, because the guide line itself is the polygon manager's and must keep its
    // direction.
    const hxr::CRefPtr<hxr::CCurve2d> curve(guideLine->line()->Clone());
    if (isReversed)
        curve->Reverse();

    QList<ZuSBEPointBarEO*> bars;
    for (ZuSBEPointBarEO* bar : section.getPointBars()) {
        // The ends count as on the curve, so a corner bar turns up on both lines that meet there.
        if (bar->getPointCount() > 0 &&
            tqv::pointCurvePosition(bar->getPoint(0), curve.get()) != hxr::PointOffCurve)
            bars.append(bar);
    }
    ZuSBERectangleHoopBarBuilder::sortPointBarsList(bars, curve.get());
    return bars;
}

} // namespace

void ZuSBERectangleHoopBarBuilder::resetBarsData(const ZuSBESectionBarEO* section)
{
    if (missing(section, "pSBEEntityObj为空"))
        return;
    const int first = firstGuideLine(*section);
    // Sides 2 and 3 are read backwards. The lines run round the rectangle, so this makes position
    // n on a side face position n on the opposite one.
    for (int side = 0; side < kSides; ++side)
        m_barsOfGuideLine[side] = barsAlong(*section, (first + side) % kSides, side >= kToOppositeSide);
}

int ZuSBERectangleHoopBarBuilder::firstGuideLine(const ZuSBESectionBarEO& section)
{
    // The line that points most nearly to the right becomes side 0; a missing line counts as 0.
    // With x parts 0, -1, 0 and 1 that is index 3, and among equals the first wins.
    const auto wayRight = [&](int index) {
        const ZuGuildLine* guideLine = section.getSBEPolygonMgr()->getGuildLineByIndex(index);
        if (!guideLine || !guideLine->line())
            return 0.0;
        return (guideLine->line()->EndPoint() - guideLine->line()->StartPoint()).Normalized().x;
    };
    return std::ranges::max({0, 1, 2, 3}, {}, wayRight);
}

void ZuSBERectangleHoopBarBuilder::sortPointBarsList(QList<ZuSBEPointBarEO*>& bars,
                                                     const hxr::CCurve2d* curve)
{
    std::vector<std::pair<double, ZuSBEPointBarEO*>> places;
    for (ZuSBEPointBarEO* bar : bars) {
        if (!missing(bar, "bar为空") && bar->getPointCount() > 0)
            places.emplace_back(tqv::lengthAtPoint(curve, bar->getPoint(0)), bar);
    }
    // Bars at the same length keep their order. Bars that are null or have no point do not come
    // back into the list.
    std::ranges::stable_sort(places, {}, [](const auto& place) { return place.first; });
    bars.clear();
    for (const auto& place : places)
        bars.append(place.second);
}

int ZuSBERectangleHoopBarBuilder::getSBEIDByIndex(int guideLine, int position) const
{
    // Positions start at 1, so 0 is refused as well as one past the end.
    if (guideLine < 0 || guideLine >= kSides || position < 1 ||
        position > m_barsOfGuideLine[guideLine].size())
        return ZuSBEBarEO::kNoID;
    return m_barsOfGuideLine[guideLine][position - 1]->getSBEID();
}

bool ZuSBERectangleHoopBarBuilder::findCornerBar(int& firstID, int& secondID) const
{
    if (m_barsOfGuideLine[2].isEmpty() || m_barsOfGuideLine[0].isEmpty())
        return false;
    // Side 2 runs the same way as side 0, so its first bar and the last of side 0 lie at opposite
    // ends of a diagonal. The IDs are written only if both are corner bars.
    const ZuSBEPointBarEO* first = m_barsOfGuideLine[2].first();
    const ZuSBEPointBarEO* second = m_barsOfGuideLine[0].last();
    if (first->getPointBarBizType() != ColumnCornerBar || second->getPointBarBizType() != ColumnCornerBar)
        return false;
    firstID = first->getSBEID();
    secondID = second->getSBEID();
    return true;
}

bool ZuSBERectangleHoopBarBuilder::isSideBarCountEqual(bool isSideB) const
{
    return m_barsOfGuideLine[isSideB ? 0 : 1].size() == sideBarCount(isSideB);
}

bool ZuSBERectangleHoopBarBuilder::calcSideBarCount(bool isSideB, int fewest, int most, int& count) const
{
    if (sideBarCount(isSideB) < fewest)
        return false;
    // With fewest 1 and most 4, a side of 6 bars gives 4; too few bars leave count as it was.
    count = std::min(most, sideBarCount(isSideB));
    return true;
}

bool ZuSBERectangleHoopBarBuilder::checkSideBarsForLimb(bool isSideB, int limbs, int count) const
{
    if (limbs > kMostLimbsWithoutInnerHoop)
        return count > 0;
    return limbs % 2 == 1 && sideBarCount(isSideB) >= limbs; // only an odd limb is a tie
}

const zu::IZuRebarSettingDict* ZuSBERectangleHoopBarBuilder::getRebarSettingDict()
{
    return ZuDiamDicts::getSettings("ZuSBERectangleHoopBarBuilder::getRebarSettingDict");
}

bool ZuSBERectangleHoopBarBuilder::knowsLimbs(int limbs)
{
    return !entriesFor(limbs).empty();
}

bool ZuSBERectangleHoopBarBuilder::findHasOuterHoopBar(int limbs)
{
    return std::ranges::any_of(entriesFor(limbs), &Entry::isOuterHoop);
}

bool ZuSBERectangleHoopBarBuilder::findHasHoopBar(int limbs)
{
    return std::ranges::any_of(entriesFor(limbs), isInnerHoop);
}

bool ZuSBERectangleHoopBarBuilder::findHasTieBar(int limbs)
{
    return std::ranges::any_of(entriesFor(limbs), &Entry::isTie);
}

int ZuSBERectangleHoopBarBuilder::findInnerHoopBarOrTieBarCount(int limbs)
{
    return int(std::ranges::count(entriesFor(limbs), false, &Entry::isOuterHoop));
}

void ZuSBERectangleHoopBarBuilder::getSupportRangeFromDic(int limbs, int& fewest, int& most)
{
    fewest = most = kNoCount;
    for (const Entry& entry : entriesFor(limbs)) {
        if (!isInnerHoop(entry))
            continue;
        // Entries with 2 and 5 give the range 2 to 5; without an inner hoop both stay -1.
        fewest = fewest == kNoCount ? entry.sideBarCount : std::min(fewest, entry.sideBarCount);
        most = std::max(most, entry.sideBarCount);
    }
}

QStringList ZuSBERectangleHoopBarBuilder::getBarsSeg(bool isSideB, int limbs, int count, bool withTies) const
{
    QStringList segments;
    for (const Entry& entry : entriesFor(limbs)) {
        // Ties are taken whatever their sideBarCount; other entries must match count exactly.
        if (withTies ? entry.isTie : entry.sideBarCount == count)
            getBarsSegByPattern(isSideB ? 0 : 1, QString::fromStdWString(entry.pattern), entry.span, count,
                                segments);
    }
    return segments;
}

void ZuSBERectangleHoopBarBuilder::getBarsSegByPattern(int guideLine, const QString& pattern, int span,
                                                       int count, QStringList& segments) const
{
    for (const QString& item : pattern.split(',')) {
        // A bare number is a position that holds for any count: "2,4" asks for two segments. An
        // item with colons holds for one count only, and the first that fits ends the search.
        if (isNumeric(item)) {
            addBarSeg(strToInt(item), span, guideLine, segments);
        } else if (strToInt(getSubString(item, ':', 1)) == count) {
            addBarSeg(strToInt(getSubString(item, ':', 2)), span, guideLine, segments);
            return;
        }
    }
}

void ZuSBERectangleHoopBarBuilder::addBarSeg(int position, int span, int guideLine,
                                             QStringList& segments) const
{
    const int first = getSBEIDByIndex(guideLine, position);
    if (first < 0 || span < 0)
        return;
    // With side 0, position 2 and span 1, bar 2 of side 0 is joined to bar 3 of side 2. Span 0
    // goes straight across.
    const int second = getSBEIDByIndex((guideLine + kToOppositeSide) % kSides, position + span);
    if (second >= 0)
        segments.append(QString("%1=%2").arg(first).arg(second));
}
