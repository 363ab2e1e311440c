/*
 * Checks that a side line's record restores start, end, formula and curve, can do without a curve,
 * and may be cut off only between fields.
 */
#include "DomainModel/ZuSBEGeoCommon/ZuSideLine.h"

#include "Geometry/CLine2d.h"
#include "Modeling/DebugMessageMgr.h"
#include "Support/StreamRecords.h"

#include <gtest/gtest.h>

namespace {

ZuSideLine someSide()
{
    ZuSideLine side;
    side.setStart("P0");
    side.setEnd("P3");
    side.setFormula("P0\\P3\\L");
    side.setLine(hxr::CRefPtr<hxr::CCurve2d>(new hxr::CLine2d({0, 0}, {100, 0})));
    return side;
}

} // namespace

TEST(ZuSideLine, RecordReadsBackWithoutTheOuterFlag)
{
    const ZuSideLine side = someSide();
    ZuSideLine copy;
    // The flag is set before loading because the record does not hold it: the target's own value
    // has to survive.
    copy.setIsOuter(true);
    ASSERT_TRUE(loadRecord(copy, savedRecord(side)));
    EXPECT_EQ(copy.getStart(), "P0");
    EXPECT_EQ(copy.getEnd(), "P3");
    EXPECT_EQ(copy.getFormula(), "P0\\P3\\L");
    EXPECT_EQ(copy.getLine()->AsString(), side.getLine()->AsString());
    EXPECT_TRUE(copy.getIsOuter());
}

TEST(ZuSideLine, WithoutACurveTheRecordHasAZeroCount)
{
    ZuSideLine side = someSide();
    side.setLine(nullptr);
    pelk::DebugWarningRecorder warnings;
    const QByteArray record = savedRecord(side);
    EXPECT_TRUE(warnings.contains("ZuSideLine::saveToStream", "m_pLine为空"));
    // A missing curve and a curve without text have separate warnings, and just the first applies
    // here.
    EXPECT_FALSE(warnings.contains("ZuSideLine::saveToStream", "pLineGeo为空"));

    // The target has a curve at first, so the zero count is seen to remove it.
    ZuSideLine copy = someSide();
    EXPECT_TRUE(loadRecord(copy, record));
    EXPECT_FALSE(copy.getLine());
}

TEST(ZuSideLine, RecordMayEndOnlyBetweenFields)
{
    const QByteArray record = savedRecord(someSide());
    ZuSideLine side;
    side.setStart("old");
    // Each text takes 4 bytes for its count plus its characters: P0 ends at 6, P3 at 12 and the 7
    // characters of the formula at 23.
    EXPECT_EQ(acceptedLengths(side, record), (QList<int>{0, 6, 12, 23, record.size()}));
}
