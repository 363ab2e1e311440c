// All point bars of a section from one text: the corners first, the others shared among the edges by length.

#include "DomainModel/BusinessRules/EditRule/ZuSBEPointBarEditRule.h"

#include "DomainModel/BusinessRules/EditRule/PointBarPlans.h"
#include "DomainModel/BusinessRules/EditRule/RefuseEdit.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEBarInfoParseUtil.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEBarInfoValidatorRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "Geometry/CArc2d.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "PlaneAlgorithms/Offset.h"
#include "StaticTexts/Messages.h"
#include "StaticTexts/SectionFormulas.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

using Curves = std::vector<hxr::CCurve2d*>;

constexpr int kRectangleEdges = 4;

// Plans bar after bar, each with the next text, as long as there are texts.
class Layout
{
public:
    // Texts before textIndex are cut off here, so the plan counts from zero and barCount() is also
    // the index of the next unused text.
    Layout(const QStringList& oneBarTexts, int textIndex, const ZuSBECreateBarState& state)
        : m_texts(oneBarTexts.mid(textIndex)), m_bizType(state.getBarBizType(PointBar))
    {
    }

    int barCount() const { return int(m_plan.size()); }
    int textsLeft() const { return m_texts.size() - barCount(); }

    // Once the texts run out a corner is passed over silently, so callers may offer more corners
    // than there are bars.
    void addCorner(const QString& formula)
    {
        if (textsLeft() > 0)
            m_plan.push_back({formula, m_texts[barCount()], m_bizType});
    }

    // Between the ends of the edge, which belong to the corner bars.
    void addEdge(const QString& edge, int count)
    {
        // The edge is divided for count + 2 places and the first place is skipped, so neither end
        // gets a bar: for 3 bars there are 5 places, 0 to 4, and places 1 to 3 are used. With too
        // few texts the division still follows count, so the bars fill the edge from its start and
        // leave the rest open.
        for (const QString& place : getEqualPlaceFormulas(edge, count + 2, 1, std::min(count, textsLeft())))
            m_plan.push_back({place, m_texts[barCount()], m_bizType, PointBarOnEdge, place});
    }

    bool addTo(ZuSBESectionBarEO& section, const std::vector<ZuSBEBarEO*>& replaced = {}) const
    {
        // The plan goes to the section in one call, and the section's current point bar text
        // changes only after that has succeeded.
        if (!layPointBars(section, m_plan, replaced))
            return false;
        // The last text laid becomes the current one. An empty plan has no last text, and back()
        // on it would be undefined.
        if (!m_plan.empty())
            section.setCurSBEBarInfo(m_plan.back().text, PointBar);
        return true;
    }

    bool replaceBarsOf(ZuSBESectionBarEO& section) const
    {
        // A text without a place means the layout failed. This is tested before addTo, so the old
        // bars stay as they were instead of being replaced by an incomplete set.
        return textsLeft() == 0 && addTo(section, section.getBarsByLabelType(EditLabelAllVertBars));
    }

private:
    QStringList m_texts;
    int m_bizType;
    PointBarPlan m_plan;
};

// What a length gets of the bars; half a bar is none.
int shareOf(int count, double length, double totalLength)
{
    // Subtracting a half before rounding up rounds to nearest with halves going down: 2.6 gives 3,
    // while 2.5 gives 2 and 0.5 gives 0. A total length of 0 gives no bars instead of a division
    // by zero.
    return totalLength > 0 ? int(std::ceil(count * length / totalLength - 0.5)) : 0;
}

void addSquareEdges(Layout& layout, int count)
{
    // At least one bar per edge, so that a small count is spread out: 2 bars go to edges 0 and 1,
    // one each, instead of piling up on the last edge.
    const int quarter = std::max(1, int(iround(double(count) / kRectangleEdges)));
    for (int edge = 0; edge < kRectangleEdges; ++edge) {
        // The last edge takes the remainder, which keeps the sum equal to count: 5 bars become 1,
        // 1, 1, 2 and 7 become 2, 2, 2, 1.
        const int taken = edge == kRectangleEdges - 1 ? count : std::min(quarter, count);
        layout.addEdge(RECTANGLE_EDGES[edge], taken);
        count -= taken;
    }
}

// Edges 0 and 2 are as long as the section is wide. The long edges come first.
void addRectangleEdges(Layout& layout, const ZuSBESectionInfo& size, int count)
{
    // By length, 2 bars on a square would give each edge a share of 0.5, rounded to 0, and both
    // would land on one edge. Equal sides are therefore shared by count.
    if (size.width == size.height)
        return addSquareEdges(layout, count);

    const double perimeter = 2.0 * (size.width + size.height);
    // Shares for 7 bars on 600 by 300: the perimeter is 1800, a long edge gets 2.33, rounded to 2,
    // and a short edge 1.17, rounded to 1. Edges 0 and 2 take 2 each, edge 1 takes 1 and edge 3
    // the remaining 2.
    const int longShare = shareOf(count, std::max(size.width, size.height), perimeter);
    const int shortShare = shareOf(count, std::min(size.width, size.height), perimeter);
    const int longEdge = size.width > size.height ? 0 : 1;
    const int shortEdge = 1 - longEdge;
    // Opposite edges are two indexes apart. When the short share rounds to 0, the first short edge
    // takes what is left, so a single bar on 600 by 300 goes to edge 1. The last entry asks for
    // the full count and so collects every remaining bar.
    const std::pair<int, int> shares[] = {{longEdge, longShare},
                                          {longEdge + 2, longShare},
                                          {shortEdge, shortShare > 0 ? shortShare : count},
                                          {shortEdge + 2, count}};
    for (const auto& [edge, share] : shares) {
        // The shares were worked out from the full count, while count now holds what is left. The
        // cap keeps rounded-up shares from using more bars than there are.
        const int taken = std::min(share, count);
        layout.addEdge(RECTANGLE_EDGES[edge], taken);
        count -= taken;
    }
}

QString pointOfGuideLine(int index, const QString& keyword)
{
    return GUIDE_LINE_LETTER + intToStr(index) + keyword;
}

QString arcOfGuideLine(int index)
{
    return getSegmentFormula({pointOfGuideLine(index, KW_START_POINT), pointOfGuideLine(index, KW_MID_POINT),
                              pointOfGuideLine(index, KW_END_POINT)},
                             KW_ARC);
}

// Empty where a corner is missing: no bar can be laid there.
QString edgeFormula(const Curves& edges, const QList<ZuAssistPoint*>& corners, int edge)
{
    // An arc is named by the guide line with the same index, so the edges must be numbered like
    // the guide lines. dropJoiningEdges is run beforehand to keep them in step.
    if (dynamic_cast<const hxr::CArc2d*>(edges[edge]))
        return arcOfGuideLine(edge);
    const ZuAssistPoint* start = corners.value(edge);
    // The last edge ends at the first corner: with 4 edges, edge 3 runs from corner 3 to corner 0.
    // QList::value gives null for an index beyond the list, so a short corner list is caught by
    // the test below.
    const ZuAssistPoint* end = corners.value((edge + 1) % int(edges.size()));
    if (missing(start, "pStartPoint为空") || missing(end, "pEndPoint为空"))
        return {};
    return getStraightLineFormula(start->formula(), end->formula());
}

int shortestOf(const Curves& edges)
{
    int shortest = 0;
    for (int i = 1; i < int(edges.size()); ++i) {
        // A later edge must be shorter by more than the tolerance, so among edges of practically
        // equal length the first one wins.
        if (edges[shortest]->Length() - edges[i]->Length() > hxr::g_DistEpsilon)
            shortest = i;
    }
    return shortest;
}

// The shortest edge takes what the others leave.
void addPolygonEdges(Layout& layout, const Curves& edges, const QList<ZuAssistPoint*>& corners, int count,
                     int loopLength)
{
    if (edges.empty())
        return;
    const int shortest = shortestOf(edges);
    int left = count;
    for (int edge = 0; edge < int(edges.size()); ++edge) {
        if (edge == shortest)
            continue;
        // Each share is taken from the full count and capped by what is left. For edges of 300,
        // 400 and 500 with 6 bars and a loop length of 1200, the second edge gets 2, the third
        // 2.5, rounded down to 2, and the shortest the remaining 2.
        const int taken = std::min(left, shareOf(count, edges[edge]->Length(), loopLength));
        layout.addEdge(edgeFormula(edges, corners, edge), taken);
        left -= taken;
    }
    layout.addEdge(edgeFormula(edges, corners, shortest), left);
}

// Offsetting can join two edges by a new one, which has no guide line.
void dropJoiningEdges(hxr::CPolygon& offsetOutline, const hxr::CPolygon& outline)
{
    if (offsetOutline.LoopCount() != 1)
        return;
    // Edges are compared at the same index, and one that is not parallel to its counterpart is
    // taken for a joining edge. The loop ends as soon as the offset outline has no more edges than
    // the outline itself.
    for (int i = 0; i < outline.CoedgeCount() && outline.CoedgeCount() < offsetOutline.CoedgeCount(); ++i) {
        if (!tqv::isParallel(outline.GetCurve(i), offsetOutline.GetCurve(i), hxr::g_ParallelEpsilon,
                             hxr::g_DistEpsilon))
            offsetOutline.DeleteCurve(i);
    }
}

void addLoop(Layout& layout, const ZuSBEPolygonManager& outline, const Curves& edges, int count,
             int loopLength)
{
    QList<ZuAssistPoint*> corners;
    // Corner i is the guide point near the start of edge i. This order is what edgeFormula relies
    // on to find both ends of an edge.
    for (const hxr::CCurve2d* edge : edges)
        corners.append(outline.getOfferedGuildPointNear(edge->StartPoint()));
    // One corner without a guide point leaves the whole loop without bars. Its texts stay unused
    // and pass to the last loop; if this is the last loop, replaceBarsOf refuses the layout.
    if (corners.contains(nullptr))
        return;
    // With fewer bars than corners only the first corners get one: 3 bars on 4 corners leave the
    // last corner free.
    for (const ZuAssistPoint* corner : corners.mid(0, count))
        layout.addCorner(corner->formula());
    if (count > corners.size())
        addPolygonEdges(layout, edges, corners, count - corners.size(), loopLength);
}

void addCircularLoop(Layout& layout, const ZuSBEPolygonManager& outline, const hxr::CCurve2d* circle,
                     int count)
{
    const QList<ZuGuildLine*>& lines = outline.getGuildLineObjs();
    const auto found = std::ranges::find_if(lines, [circle](const ZuGuildLine* line) {
        return tqv::isSubSeg(line->line().get(), circle, hxr::g_DistEpsilon);
    });
    const int guideLine = found == lines.end() ? 0 : int(found - lines.begin());
    // The first two bars take the ends of the arc, because addEdge leaves the ends free. Of 5
    // bars, one goes to the start, one to the end and 3 in between.
    if (count > 0)
        layout.addCorner(pointOfGuideLine(guideLine, KW_START_POINT));
    if (count > 1)
        layout.addCorner(pointOfGuideLine(guideLine, KW_END_POINT));
    if (count > 2)
        layout.addEdge(arcOfGuideLine(guideLine), count - 2);
}

std::vector<int> loopLengthsOf(const hxr::CPolygon& polygon)
{
    std::vector<int> lengths(polygon.LoopCount());
    for (int loop = 0; loop < polygon.LoopCount(); ++loop) {
        // The running sum is cut to a whole number after each edge, so fractions are lost edge by
        // edge: 10.6 and 10.6 give 20, not 21.
        for (const hxr::CCurve2d* edge : polygon.GetCurves(loop))
            lengths[loop] = itrunc(lengths[loop] + edge->Length());
    }
    return lengths;
}

// The offset of segment 0 stands for the cover on every side.
int firstCover(const ZuSBESectionBarEO& section)
{
    return itrunc(section.getSBEPolygonMgr()->getOffsetForSeg(0));
}

// What all layouts do with a text that has no bars, or can't be read.
template <class Lay>
bool layText(ZuSBESectionBarEO* section, const QString& text, const Lay& lay)
{
    const auto texts = oneBarTextsOf(text);
    // A text that can't be read leaves the bars alone and fails. A readable text without bars is a
    // valid wish for none: it deletes the point bars and succeeds.
    if (!canLayBars(section) || !texts)
        return false;
    if (!texts->isEmpty())
        return lay(*texts);
    section->deletePointBars(PointBar);
    return true;
}

} // namespace

bool ZuSBEPointBarEditRule::createRectangleBars(ZuSBESectionBarEO* section, const QString& text,
                                                const ZuSBECreateBarState& state)
{
    return layText(section, text, [&](const QStringList& texts) {
        const ZuSBESectionInfo& size = section->getSectionInfo();
        // The cover is lost on both sides: a width of 500 with a cover of 30 leaves 440 for the
        // bars.
        const int covers = 2 * firstCover(*section);
        if (!ZuSBEBarInfoValidatorRule::checkCanPlaceBarInRect(texts, size.width - covers,
                                                               size.height - covers))
            return refuseEdit(kTooManyBars);

        // Corners come before edges, so the first texts belong to the corners. With few texts
        // nothing may be left for the edges, which then get a count of 0.
        Layout layout(texts, 0, state);
        for (const QString& corner : RECTANGLE_CORNERS)
            layout.addCorner(corner);
        addRectangleEdges(layout, size, layout.textsLeft());
        return layout.replaceBarsOf(*section);
    });
}

bool ZuSBEPointBarEditRule::createCircleBars(ZuSBESectionBarEO* section, const QString& text,
                                             const ZuSBECreateBarState& state)
{
    return layText(section, text, [&](const QStringList& texts) {
        // The single size is used as the radius, so the cover comes off once, not twice as with
        // the rectangle.
        const int radius = section->getSectionInfo().singleSize - firstCover(*section);
        if (!ZuSBEBarInfoValidatorRule::checkCanPlaceBarInCircle(texts, texts.size(), radius))
            return refuseEdit(kTooManyBars);
        return bool(layPointBars(*section, planCircleBars(*section, texts, state.getBarBizType(PointBar)),
                                 section->getBarsByLabelType(EditLabelAllVertBars)));
    });
}

bool ZuSBEPointBarEditRule::createAbnormityBars(ZuSBESectionBarEO* section, const QString& text,
                                                const ZuSBECreateBarState& state)
{
    return layText(section, text, [&](const QStringList& texts) {
        const ZuSBEPolygonManager& outline = *section->getSBEPolygonMgr();
        if (missing(outline.getPolygon(), "pPolygon为空"))
            return false;
        const hxr::CRefPtr<hxr::CPolygon> inner(
            tqv::offsetPolygon(outline.getPolygon(), outline.getOffsetForSeg(0)));
        if (!inner)
            return refuseEdit(kLayoutLineNotClosed);
        // Measured before the joining edges are dropped, so their length still counts in the room
        // check and in the shares.
        const std::vector<int> lengths = loopLengthsOf(*inner);
        const int totalLength = std::reduce(lengths.begin(), lengths.end());
        if (ZuSBEBarInfoParseUtil::sumOfDiameters(texts) > totalLength)
            return refuseEdit(kTooManyBars);

        dropJoiningEdges(*inner, *outline.getPolygon());
        Layout layout(texts, 0, state);
        const int lastLoop = inner->LoopCount() - 1;
        for (int loop = 0; loop <= lastLoop; ++loop) {
            // Loops share the texts by length and the last one takes the rest: lengths of 3000 and
            // 1000 with 8 texts give 6 and 2. The cap by textsLeft() below makes asking for all
            // texts harmless.
            const int share =
                loop == lastLoop ? texts.size() : shareOf(texts.size(), lengths[loop], totalLength);
            const int count = std::min(share, layout.textsLeft());
            // An outline that is a single circle goes through addLoop like other shapes. Only a
            // circle among several loops is matched with its guide line.
            if (lastLoop > 0 && inner->GetLoop(loop)->IsCircle())
                addCircularLoop(layout, outline, inner->GetCurve(0, loop), count);
            else
                addLoop(layout, outline, inner->GetCurves(loop), count, lengths[loop]);
        }
        return layout.replaceBarsOf(*section);
    });
}

bool ZuSBEPointBarEditRule::setCircleSidePointBar(const QString& text, ZuSBESectionBarEO* section,
                                                  const ZuSBECreateBarState& state)
{
    const auto texts = oneBarTextsOf(text);
    // No bars are named as replaced here, unlike in createCircleBars, and the room on the circle
    // is not checked.
    return canLayBars(section) && texts &&
           layPointBars(*section, planCircleBars(*section, *texts, state.getBarBizType(PointBar)));
}

bool ZuSBEPointBarEditRule::placeVertBarsOnRectEdge(ZuSBESectionBarEO* section, int count, int textIndex,
                                                    const QStringList& oneBarTexts,
                                                    const ZuSBECreateBarState& state)
{
    if (!canLayBars(section))
        return false;
    // textIndex is only read. A caller that lays several edges has to advance it, whereas
    // createPolyEdgeBars does so itself.
    Layout layout(oneBarTexts, textIndex, state);
    addRectangleEdges(layout, section->getSectionInfo(), std::max(0, count));
    return layout.addTo(*section);
}

bool ZuSBEPointBarEditRule::placeVertBarsOnPolygonEdge(
    ZuSBESectionBarEO* section, hxr::CPolygon* offsetOutline, const QList<ZuAssistPoint*>& corners, int count,
    int textIndex, int loopLength, const QStringList& oneBarTexts, int loop, const ZuSBECreateBarState& state)
{
    if (!canLayBars(section) || missing(offsetOutline, "pOffsetPoly为空") ||
        missing(section->getSBEPolygonMgr()->getPolygon(), "pPolygon为空"))
        return false;
    // This changes the caller's polygon, and has to happen before GetCurves so that edge and guide
    // line numbers agree.
    dropJoiningEdges(*offsetOutline, *section->getSBEPolygonMgr()->getPolygon());
    Layout layout(oneBarTexts, textIndex, state);
    addPolygonEdges(layout, offsetOutline->GetCurves(loop), corners, std::max(0, count), loopLength);
    // A plan without bars counts as a failure here and never reaches the section.
    return layout.barCount() > 0 && layout.addTo(*section);
}

bool ZuSBEPointBarEditRule::createPolyEdgeBars(ZuSBESectionBarEO* section, const QString& edgeFormula,
                                               int count, int& textIndex, const QStringList& oneBarTexts,
                                               const ZuSBECreateBarState& state)
{
    Layout layout(oneBarTexts, textIndex, state);
    layout.addEdge(edgeFormula, count);
    if (!canLayBars(section) || layout.barCount() == 0 || !layout.addTo(*section))
        return false;
    // Moves on by the bars really laid, not by count: with 5 asked for and 3 texts left it grows
    // by 3. After a failure it keeps its value, so the same texts can be used again.
    textIndex += layout.barCount();
    return true;
}
