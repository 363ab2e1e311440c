/*
 * Lays out bars and hoops by the pattern that belongs to the section's polygon ID. buildBars puts
 * the hoop data into the context and the bar text into the section, where the later steps fetch
 * them. buildDefBars then swaps the section's outline for that of the pattern, places the
 * longitudinal bars, runs hoops through them and puts the own outline back. Hoops find their bars
 * by position, so they can only be built after the bars and while the pattern's outline is in
 * force.
 */
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBEParamsSectionBuilder.h"

#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "Common/KMemoryStream.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEAllPointBarLabelEditRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBELineBarEditRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBEColumHoopSection.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/InputObject/ZuSBEAllPointBarInputModel.h"
#include "DomainModel/InputObject/ZuSBECreateBarState.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "PlaneAlgorithms/PolygonTools.h"
#include "Rebar/ZuParamDiagramDatabaseManager.h"
#include "StaticTexts/FormulaKeywords.h"

#include <algorithm>

namespace {

constexpr double kOffsetInRecords = 42.5; // from the outline to the middle of the bars
// Farthest a corner bar may lie from a point of the pattern and still be taken as its bar: 2
// matches, 3 does not.
constexpr double kSameBar = 2.5;
constexpr int kCornersOfRectangle = 4;

bool loadHoopSectionInfo(int polygonID, ZuSBEColumHoopSection& pattern)
{
    const auto& records = zu::ZuParamDiagramDatabaseManager::Get()->GetAllParamPolyRecords();
    // A null entry in the list is passed over, so the pointer is tested before the ID.
    const auto found = std::ranges::find_if(
        records, [&](const auto& record) { return record && record->polyId == polygonID; });
    if (found == records.end())
        return false;
    KMemoryStream stream;
    stream.write((*found)->data);
    pattern.loadHoopSectionStream(&stream);
    return CheckPolyIsLegal(pattern.getSelfPoly(), PolygonIsOutline);
}

void takeOutlineOf(const ZuSBEColumHoopSection& pattern, ZuSBEPolygonManager& outline)
{
    outline.syncSectionPoly(pattern.getSelfPoly(), {0, 0});
    outline.syncSectionDefBhc(kOffsetInRecords, DEFAULT_GUIDE_OFFSET_FORMULA);
    outline.calcSectionPoly();
}

QString vertBarText(const ZuSBEColumHoopSection& pattern,
                    const QString& text) // empty for one that is refused
{
    try {
        return pattern.getVertBarInfo(text);
    } catch (const ZuBarInfoParseError&) {
        // Refused text becomes empty text, so building goes on instead of ending with the
        // exception.
        return {};
    }
}

std::vector<const ZuSBEPointBarEO*> getCornerBars(const ZuSBESectionBarEO& section)
{
    std::vector<const ZuSBEPointBarEO*> bars;
    std::ranges::copy_if(section.getPointBars(), std::back_inserter(bars), [](const ZuSBEPointBarEO* bar) {
        // findActualVertBars takes point 0 of these bars without asking, so bars without points
        // stay out.
        return bar->getPointBarBizType() == ColumnCornerBar && bar->getPointCount() > 0;
    });
    return bars;
}

// False unless every point has a bar of its own.
bool findActualVertBars(const QList<structPoint>& points, const std::vector<const ZuSBEPointBarEO*>& bars,
                        QList<int>& barIDs)
{
    for (const structPoint& point : points) {
        const auto found = std::ranges::find_if(bars, [&](const ZuSBEPointBarEO* bar) {
            return bar->getPoint(0).DistanceTo(point.pt) <= kSameBar;
        });
        // Two points that find the same bar refuse the hoop as well, so no ID comes twice in the
        // list.
        if (found == bars.end() || barIDs.contains((*found)->getSBEID()))
            return false;
        barIDs.append((*found)->getSBEID());
    }
    return true;
}

bool isUprightRectangle(const hxr::CPolygon& polygon)
{
    if (!polygon.IsRectangle())
        return false;
    const hxr::CVec2<double> edge = polygon.GetCurve(0)->EndPoint() - polygon.GetCurve(0)->StartPoint();
    // The other edges of a rectangle are parallel or square to the first, so one edge decides.
    // (300, 0) gives 0 and is upright, (200, 100) gives 100 and is not.
    return std::min(std::abs(edge.x), std::abs(edge.y)) <= kLengthTolerance;
}

// Hoops that follow each other begin, and so have their hooks, at opposite corners.
void addRectangularHoop(ZuSBESectionBarEO& section, const QString& text, const QList<int>& ids, int hoopIndex)
{
    if (ids.size() != kCornersOfRectangle)
        return;
    if (hoopIndex % 2 == 0)
        ZuSBELineBarEditRule::setRectLinesSegBar(&section, text, ids[1], ids[0], ids[3], ids[2]);
    else
        ZuSBELineBarEditRule::setRectLinesSegBar(&section, text, ids[3], ids[2], ids[1], ids[0]);
}

} // namespace

void ZuSBEParamsSectionBuilder::buildBars(const ZuSBEAllPointBarInputModel& model, ZuSBESectionBarEO& section)
{
    m_pContext->hoopBar = model.m_hoopBarDTO;
    section.setVertBar(model.m_strAllVertBarInfo);
    buildDefBars(section);
    section.recalcInnerOuterHoopBarState();
    section.initVertBarPileState();
}

void ZuSBEParamsSectionBuilder::buildDefBars(ZuSBESectionBarEO& section) const
{
    ZuSBEColumHoopSection pattern;
    // This reference keeps the member's outline alive while the polygon manager works with another
    // one.
    const hxr::CRefPtr<hxr::CPolygon> ownOutline = section.getSectionInfo().polygon;
    if (missing(ownOutline, "pSectionPoly为空") || !loadHoopSectionInfo(section.getSectionInfo().id, pattern))
        return;
    const QString text = vertBarText(pattern, section.getVertBar());

    takeOutlineOf(pattern, *section.getSBEPolygonMgr());
    ZuSBEAllPointBarLabelEditRule::buildAllVertBars(text, &section, {PointBar, ColumnCornerBar});
    buildHoops(pattern, section);
    // Only now does the member's outline return; recalcAllBar must follow, to move the bars from
    // the pattern's places to it.
    section.updateSBEPolygonMgr(ownOutline.get());
    section.recalcAllBar();
}

void ZuSBEParamsSectionBuilder::buildHoops(const ZuSBEColumHoopSection& pattern,
                                           ZuSBESectionBarEO& section) const
{
    const std::vector<const ZuSBEPointBarEO*> cornerBars = getCornerBars(section);
    const QList<structLine> lines = pattern.getHoopBarPolys();
    for (int i = 0; i < lines.size(); ++i) {
        const structLine& line = lines[i];
        // The index counts skipped lines too, so text i stays with line i, and the choice of
        // corners in addRectangularHoop does not shift.
        const QString text = m_pContext->hoopBar.getHoopBarInfo(i);
        QList<int> barIDs;
        if (text.isEmpty() || !line.pPoly || !findActualVertBars(line.lstPoints, cornerBars, barIDs))
            continue;
        // A path that is neither an upright rectangle nor flagged gets no hoop.
        if (isUprightRectangle(*line.pPoly))
            addRectangularHoop(section, text, barIDs, i);
        else if (line.bFlag2)
            setPolyLinesSegBar(&section, text, barIDs);
    }
}
