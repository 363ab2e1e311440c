/*
 * Checks that guide lines own their base line and that their binary record reads back, ends early
 * only at field borders and stays readable when a curve has no text. The sample line has both a
 * curve and a base line, so either going missing shows up.
 */
#include "DomainModel/ZuSBEGeoCommon/ZuGuildLine.h"

#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Modeling/DebugMessageMgr.h"
#include "Support/StreamRecords.h"

#include <memory>

#include <gtest/gtest.h>

namespace {

ZuGuildLine someGuideLine()
{
    ZuGuildLine line(3, "P0\\P1\\L");
    line.linkSeg(2);
    line.setLine(hxr::CRefPtr<hxr::CCurve2d>(new hxr::CLine2d({25, 25}, {75, 25})));
    const hxr::CLine2d edge({0, 0}, {100, 0});
    // The edge dies when this function returns, so the line has to take a copy of it.
    line.setOffsetBaseLine(&edge);
    return line;
}

} // namespace

TEST(ZuGuildLine, EachHasItsOwnBaseLine)
{
    ZuGuildLine line = someGuideLine();
    ZuGuildLine copy(line), assigned;
    assigned = line;
    // Both copying and assigning must duplicate the base line; a shared one would move along here.
    line.getOffsetBaseLine()->Move({0, 50});
    EXPECT_EQ(copy.getOffsetBaseLine()->StartPoint(), hxr::CVec2<double>(0, 0));
    EXPECT_EQ(assigned.getOffsetBaseLine()->StartPoint(), hxr::CVec2<double>(0, 0));
    EXPECT_EQ(copy.segID(), 2);
    line.setOffsetBaseLine(nullptr);
    EXPECT_EQ(line.getOffsetBaseLine(), nullptr);
}

TEST(ZuGuildLine, IsNamedByItsIdAndClonedAsAnAssistLine)
{
    ZuGuildLine line = someGuideLine();
    line.setName("other");
    // The name comes from id 3, whatever setName() was given.
    EXPECT_EQ(line.name(), "G3");
    const std::unique_ptr<ZuSBESelectableObj> clone(line.Clone());
    EXPECT_EQ(line.selectableType(), 0);
    // The clone reports another selectable type than its source, so code that switches on the type
    // treats the two differently.
    EXPECT_EQ(clone->selectableType(), 2);
}

TEST(ZuGuildLine, RecordReadsBack)
{
    const ZuGuildLine line = someGuideLine();
    ZuGuildLine copy;
    ASSERT_TRUE(loadRecord(copy, savedRecord(line)));
    EXPECT_TRUE(copy == line);
    EXPECT_EQ(copy.segID(), 2);
    EXPECT_EQ(copy.line()->AsString(), line.line()->AsString());
    EXPECT_EQ(copy.getOffsetBaseLine()->AsString(), line.getOffsetBaseLine()->AsString());
}

TEST(ZuGuildLine, RecordMayEndOnlyBetweenFields)
{
    const QByteArray record = savedRecord(someGuideLine());
    // Two 4-byte numbers, the 4-byte count of the formula and its 7 characters make 19.
    const int afterFormula = 4 + 4 + 4 + QString("P0\\P1\\L").size();
    // The last Line2d starts the base line's text. Its 4-byte count stands before it, and there
    // the curve's text ends.
    const int afterLine = record.lastIndexOf("Line2d") - 4;
    ZuGuildLine line(9, "old");
    EXPECT_EQ(acceptedLengths(line, record), (QList<int>{0, 4, 8, afterFormula, afterLine, record.size()}));

    // An empty record is accepted and resets the fields: segment 0 and id -1, hence the name G-1.
    ASSERT_TRUE(loadRecord(line, {}));
    EXPECT_EQ(line.segID(), 0);
    EXPECT_EQ(line.name(), "G-1");
}

TEST(ZuGuildLine, ACurveWithoutTextLeavesTheRecordReadable)
{
    ZuGuildLine line = someGuideLine();
    const hxr::CArc2d noGeometry;
    // The ref pointer needs an object on the heap, so it gets a clone of the local arc.
    line.setLine(hxr::CRefPtr<hxr::CCurve2d>(noGeometry.Clone()));
    line.setOffsetBaseLine(&noGeometry);

    pelk::DebugWarningRecorder warnings;
    const QByteArray record = savedRecord(line);
    EXPECT_TRUE(warnings.contains("ZuGuildLine::saveToStream", "pLineGeo为空"));
    EXPECT_TRUE(warnings.contains("ZuGuildLine::saveToStream", "pOffsetLine为空"));
    // The target starts with both curves, which proves that loading clears them.
    ZuGuildLine copy = someGuideLine();
    EXPECT_TRUE(loadRecord(copy, record));
    EXPECT_FALSE(copy.line());
    EXPECT_EQ(copy.getOffsetBaseLine(), nullptr);
}

TEST(ZuGuildLine, ANullStreamIsReported)
{
    pelk::DebugWarningRecorder warnings;
    ZuGuildLine line = someGuideLine();
    line.saveToStream(nullptr);
    EXPECT_FALSE(line.loadFromStream(nullptr));
    EXPECT_TRUE(warnings.contains("ZuGuildLine::saveToStream", "pStream为空"));
    EXPECT_TRUE(warnings.contains("ZuGuildLine::loadFromStream", "pStream为空"));
    // The failed load leaves the id, and so the name, as it was.
    EXPECT_EQ(line.name(), "G3");
}
