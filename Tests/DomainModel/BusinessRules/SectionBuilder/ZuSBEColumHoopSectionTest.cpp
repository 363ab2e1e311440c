/*
 * Writes parametric section records with WriteParamPolyData, reads them back through a
 * ZuSBEColumHoopSection and compares the outline, vertical bars and hoop lines. sampleData() is
 * the common starting point, which tests write in five versions, cut short, damage byte by byte or
 * alter. The later tests go on to what the section derives from a loaded record: the text of the
 * bars, the polygon on which they lie, and the outline with close corners removed or an L split. A
 * record has to be loaded before the bar text and hoop polygon are asked for.
 */
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBEColumHoopSection.h"

#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "Common/KMemoryStream.h"
#include "Geometry/CArc2d.h"
#include "Rebar/ZuParamDiagramDatabaseManager.h"

#include "Support/SampleSections.h"

#include <gtest/gtest.h>

#include <cstring>
#include <limits>

namespace {

using Point = hxr::CVec2<double>;
using Points = std::vector<Point>;
using PolygonPtr = hxr::CRefPtr<hxr::CPolygon>;

// Runs counter-clockwise, which is the direction that open paths have after reading.
const Points kSquare{{-100, -100}, {100, -100}, {100, 100}, {-100, 100}};

zu::ZuParamPolyLine lineThrough(const Points& places, int pointKind = zu::ParamPolyVertex)
{
    zu::ZuParamPolyLine line;
    for (const Point& place : places)
        line.points.push_back({pointKind, place.x, place.y, 20});
    return line;
}

// Has every kind of point and line.
zu::ZuParamPolyData sampleData(int version = 5)
{
    zu::ZuParamPolyData data;
    data.version = version;
    data.outline = {{-200, -300}, {200, -300}, {200, 300}, {-200, 300}};
    // The first point has a kind but no place, and is read back with an index of -1.
    data.bars1 = {{3}, {zu::ParamPolyBar, 100, -100, 20}};
    data.bars2 = {{zu::ParamPolyVertex, -100, 100, 25, 70, 2}};
    // The empty line in the middle is written too, but getHoopBarPolys() leaves it out, so two
    // lines come back from three.
    data.lines = {lineThrough(kSquare, zu::ParamPolyBar), {}, lineThrough(kSquare)};
    data.lines[0].text = "C10@100";
    data.lines[0].closedPolyLine = true;
    data.lines[1].kind = 9;
    data.lines[2].kind = zu::ParamPolyOutline;
    data.lines[2].text = "箍筋";
    return data;
}

bool load(ZuSBEColumHoopSection& section, const QByteArray& record) // true when all of it was read
{
    KMemoryStream stream;
    stream.write(record);
    section.loadHoopSectionStream(&stream);
    return stream.atEnd();
}

Points cornersOf(const hxr::CPolygon& polygon)
{
    Points corners;
    for (const hxr::CCurve2d* edge : polygon.GetCurves())
        corners.push_back(edge->StartPoint());
    return corners;
}

// Whatever is counted here takes at least one byte of the record, so a count above the record's
// size means that entries were made up. The tests with cut and damaged records rest on this.
int entriesOf(const ZuSBEColumHoopSection& section)
{
    int count = section.m_pPoly->CoedgeCount() + section.lstVertBars1.size() + section.lstVertBars2.size();
    for (const structLine& line : section.lstHoopLines)
        count += 1 + line.lstPoints.size() + line.strHoopBarInfo.size();
    return count;
}

} // namespace

TEST(ZuSBEColumHoopSection, ReadsBackWhatEveryVersionWrites)
{
    for (int version = 1; version <= 5; ++version) {
        SCOPED_TRACE(version);
        ZuSBEColumHoopSection section;
        EXPECT_TRUE(load(section, zu::WriteParamPolyData(sampleData(version))));
        EXPECT_EQ(section.nVersion, version);
        EXPECT_EQ(section.nCover, 25);
        EXPECT_EQ(cornersOf(*section.getSelfPoly()),
                  (Points{{-200, -300}, {200, -300}, {200, 300}, {-200, 300}}));

        ASSERT_EQ(section.lstVertBars1.size(), 2);
        ASSERT_EQ(section.lstVertBars2.size(), 1);
        EXPECT_EQ(section.lstVertBars1[0].nIndex, -1);
        const structPoint& bar = section.lstVertBars1[1];
        // The value behind nValue2 exists from version 2 on; before that it stays at -1. The texts
        // of the lines follow only in version 4.
        EXPECT_EQ(std::tuple(bar.nIndex, bar.pt, bar.dDiameter, bar.nValue2),
                  std::tuple(1, Point(100, -100), 20, version < 2 ? -1 : 0));
        const structPoint& vertex = section.lstVertBars2[0];
        EXPECT_EQ(std::tuple(vertex.pt, vertex.dArcValue, vertex.nArcType),
                  std::tuple(Point(-100, 100), 70, 2));

        const QList<structLine> lines = section.getHoopBarPolys();
        ASSERT_EQ(lines.size(), 2);
        EXPECT_EQ(lines[0].bFlag2, 1);
        EXPECT_EQ(lines[0].strHoopBarInfo, version < 4 ? "" : "C10@100");
        EXPECT_EQ(lines[1].strHoopBarInfo, version < 4 ? "" : "箍筋");
        for (const structLine& line : lines) {
            EXPECT_EQ(cornersOf(*line.pPoly), kSquare);
            EXPECT_TRUE(line.pPoly->IsRectangle());
        }
    }
}

TEST(ZuSBEColumHoopSection, ACutRecordGivesWhatWasReadWholeAndNoMore)
{
    for (int version = 1; version <= 5; ++version) {
        const QByteArray record = zu::WriteParamPolyData(sampleData(version));
        int entries = 0;
        for (int length = 0; length <= record.size(); ++length) {
            ZuSBEColumHoopSection section;
            load(section, record.left(length));
            const int edges = section.m_pPoly->CoedgeCount();
            // The outline is taken whole or not at all: four edges or none, and no polygon through
            // the first few corners.
            EXPECT_TRUE(edges == 0 || edges == 4) << length;
            // A bar cut off in the middle must not be kept; 2 is the arc type that sampleData()
            // wrote.
            EXPECT_TRUE(section.lstVertBars2.isEmpty() || section.lstVertBars2[0].nArcType == 2) << length;
            EXPECT_GE(entriesOf(section) + 2, entries) << length; // a cut character counts by its bytes
            // Kept for the next round, where the record is one byte longer and must not lose what
            // was already read.
            entries = entriesOf(section);
        }
    }
}

TEST(ZuSBEColumHoopSection, DamagedCountsAndNumbersAnywhereReadNoMoreThanIsThere)
{
    const auto bytesOf = [](auto value) { return QByteArray(reinterpret_cast<char*>(&value), sizeof value); };
    const QByteArray record = zu::WriteParamPolyData(sampleData());
    // As a count these are far too large or negative, as a coordinate enormous or not a number.
    // Starting at every byte in turn, they hit counts, coordinates and texts alike, also across
    // the border of two fields.
    for (const QByteArray& damage : {bytesOf(std::numeric_limits<int>::max()), bytesOf(-1), bytesOf(1e300),
                                     bytesOf(std::numeric_limits<double>::quiet_NaN())}) {
        for (int at = 0; at < record.size(); ++at) {
            ZuSBEColumHoopSection section;
            load(section, QByteArray(record).replace(at, damage.size(), damage));
            EXPECT_LE(entriesOf(section), record.size()) << at;
            for (const Point& corner : cornersOf(*section.m_pPoly))
                EXPECT_TRUE(std::isfinite(corner.x) && std::isfinite(corner.y)) << at;
        }
    }
}

TEST(ZuSBEColumHoopSection, PathsRunCounterClockwiseUnlessTheyAreClosed)
{
    const Points clockwise(kSquare.rbegin(), kSquare.rend());
    zu::ZuParamPolyData data = sampleData();
    data.lines = {lineThrough(clockwise), lineThrough(clockwise), lineThrough(kSquare),
                  lineThrough({{1, 1}})};
    // Ending on its first point makes the path closed, so it stays clockwise and is marked as
    // such, while the same path left open is turned round.
    data.lines[1].points.push_back(data.lines[1].points.front());
    // The first point now begins an arc, and the third begins no segment at all, which leaves
    // three of the four edges. The path with a single point has no polygon.
    data.lines[2].points[0] = {zu::ParamPolyVertex, -100, -100, 20, 150, hxr::CArc2d::CcwMinor};
    data.lines[2].points[2] = {zu::ParamPolyVertex, 100, 100, 20, zu::kParamPolyNoSegment, 1};
    ZuSBEColumHoopSection section;
    load(section, zu::WriteParamPolyData(data));

    const QList<structLine>& lines = section.lstHoopLines;
    EXPECT_EQ(std::pair(lines[0].pPoly->GetLoop(0)->ClockSign(), int(lines[0].bClosedClockwise)),
              std::pair(1, 0));
    EXPECT_EQ(cornersOf(*lines[1].pPoly), clockwise);
    EXPECT_EQ(lines[1].bClosedClockwise, 1);
    EXPECT_EQ(lines[2].pPoly->CoedgeCount(), 3);
    EXPECT_EQ(lines[2].pPoly->GetCurve(0)->Type(), hxr::CCurve2d::CircularArc);
    EXPECT_FALSE(lines[3].pPoly);
}

TEST(ZuSBEColumHoopSection, MakesUpTooFewBars)
{
    const SampleSections samples;
    ZuSBEColumHoopSection section;
    load(section, zu::WriteParamPolyData(sampleData()));
    // The sample has three points for vertical bars, two in the first list and one in the second,
    // and two bars are raised to that number. In a mixed text the items count together, so 2 + 1
    // is enough.
    EXPECT_EQ(section.getVertBarInfo("2B22"), "3B22");
    EXPECT_EQ(section.getVertBarInfo("2C25+1C20"), "2C25+1C20");
    EXPECT_EQ(section.getVertBarInfo(""), "");
    EXPECT_THROW(section.getVertBarInfo("xyz"), ZuBarInfoParseError);
}

TEST(ZuSBEColumHoopSection, TheHoopPolygonRunsThroughTheBars)
{
    const SampleSections samples;
    ZuSBEColumHoopSection section;
    load(section, zu::WriteParamPolyData(sampleData()));
    // Loading leaves the hoop's size out: 200 - 25 - 12.5 = 162.5. The next call also takes off
    // the 10 of the sample's C10@100, which gives 152.5.
    EXPECT_NEAR(section.m_pHoopPoly->Box().maxPt.x, 200 - 25 - 12.5, 1e-9);
    section.buildHoopPoly(false); // now the hoop is known
    EXPECT_NEAR(section.m_pHoopPoly->Box().maxPt.x, 200 - 25 - 12.5 - 10, 1e-9);
    EXPECT_EQ(section.m_pHoopPolyExtLines->CoedgeCount(), 4);

    // A cover of 500 exceeds half of the 400 width, and -100 would push the polygon beyond the
    // outline. Both fall back to the outline itself.
    for (const int cover : {500, -100}) { // nothing left, or outside
        section.nCover = cover;
        section.buildHoopPoly(false);
        EXPECT_EQ(cornersOf(*section.m_pHoopPoly), cornersOf(*section.m_pPoly));
    }
}

TEST(ZuSBEColumHoopSection, AnLIsSplitAcrossItsInnerCornerAndDoubledCornersGo)
{
    ZuSBEColumHoopSection section;
    section.m_pPoly.reset(new hxr::CPolygon({{0, 0}, {2, 0}, {2, 1}, {1, 1}, {1, 2}, {0, 2}}));
    // The smart pointer holds the returned polygon until its corners are copied, and then lets it
    // go.
    const auto normalized = [&](bool split) {
        return cornersOf(*PolygonPtr(section.getNormalizePoly(section.m_pPoly.get(), split)));
    };
    EXPECT_EQ(normalized(true).size(), 6u);
    section.nShapeType = ZuSBEColumHoopSection::ShapeL;
    EXPECT_EQ(normalized(false).size(), 6u);
    // The inner corner 1 1 is carried across to both outer sides, which adds 1 0 and 0 1. It takes
    // the L shape and the flag together; either one alone leaves six corners.
    EXPECT_EQ(normalized(true), (Points{{0, 0}, {1, 0}, {2, 0}, {2, 1}, {1, 1}, {1, 2}, {0, 2}, {0, 1}}));

    // The corner at 9.5 is only 0.5 from its neighbour and goes. The shape is still set to L, but
    // a rectangle has no inner corner to split at.
    section.m_pPoly.reset(new hxr::CPolygon({{0, 0}, {9.5, 0}, {10, 0}, {10, 10}, {0, 10}}));
    EXPECT_EQ(normalized(true), (Points{{0, 0}, {10, 0}, {10, 10}, {0, 10}}));

    Points points{{0, 0}, {0, 0.0005}, {5, 5}};
    ZuSBEColumHoopSection::removeEqualItems(points, 0.001);
    EXPECT_EQ(points, (Points{{0, 0}, {5, 5}}));
}
