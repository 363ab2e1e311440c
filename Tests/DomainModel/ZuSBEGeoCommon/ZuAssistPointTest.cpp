/*
 * Covers an assist point's formula, pile state, cloning, comparison, JSON text and loading from
 * the host's record. Most tests start from the same sample point. Equality takes in id, formula
 * and name but not the coordinates, which therefore have checks of their own.
 */
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"

#include "Modeling/DebugMessageMgr.h"
#include "Rebar/IZuSectionBarModel.h"

#include <memory>

#include <gtest/gtest.h>

namespace {

constexpr int kColumn = 25;

// 1/3 and -7e-5 would not survive being written with a few fixed decimals, which makes the point a
// strict sample for the JSON round trip.
ZuAssistPoint somePoint()
{
    ZuAssistPoint point(kColumn, 4, "(G1|S)|(G2|S)|I0");
    point.setName("Z4");
    point.setPoint({1.0 / 3, -7e-5});
    return point;
}

} // namespace

TEST(ZuAssistPoint, OperatorAndWorldFormula)
{
    ZuAssistPoint point = somePoint();
    // The operator is the last part of the formula and keeps its leading bar.
    EXPECT_EQ(point.pType(), "|I0");
    point.setPoint({12.3456, -7});
    point.changeToWorldCoor();
    // The old formula gives way to the coordinates with three decimals, so 12.3456 becomes 12.346.
    EXPECT_EQ(point.formula(), "12.346|-7.000|W");
}

TEST(ZuAssistPoint, PileStateIsToggled)
{
    ZuAssistPoint point = somePoint();
    // The toggle is not a plain swap of 0 and 1: state 2 goes to 0 as well.
    for (const auto& [state, expected] : {std::pair(0, 1), {1, 0}, {2, 0}}) {
        point.setPileState(state);
        point.setAntiPileState();
        EXPECT_EQ(point.pileState(), expected) << state;
    }
}

TEST(ZuAssistPoint, ACloneHasEverythingButTheFlags)
{
    ZuAssistPoint point = somePoint();
    point.setPileState(1);
    point.setPosIndex(5);
    point.setSnapped(true);
    const std::unique_ptr<ZuAssistPoint> clone(point.Clone());
    EXPECT_TRUE(*clone == point);
    EXPECT_EQ(clone->point(), point.point());
    EXPECT_EQ(clone->pileState(), 1);
    EXPECT_EQ(clone->posIndex(), 5);
    // Being snapped belongs to the original alone, unlike pile state and place index.
    EXPECT_FALSE(clone->isSnapped());
}

TEST(ZuAssistPoint, ComparesByIdFormulaAndName)
{
    const ZuAssistPoint point = somePoint();
    ZuAssistPoint other = point;
    other.setPoint({1, 1});
    EXPECT_TRUE(point == other);
    other.setName("Z5");
    EXPECT_TRUE(point != other);
}

TEST(ZuAssistPoint, JsonTextReadsBackToTheSameCoordinates)
{
    const ZuAssistPoint point = somePoint();
    QString json = point.toJsonString();
    ZuAssistPoint copy(kColumn);
    ASSERT_TRUE(copy.fromJsonString(json));
    EXPECT_TRUE(copy == point);
    EXPECT_EQ(copy.point(), point.point());
}

TEST(ZuAssistPoint, JsonPointTexts)
{
    // The point starts at (8, 9), so that result means the text changed nothing, as with no space
    // or two spaces between the braces. With one space there are two parts, and a part without a
    // readable number counts as 0: {X=a Y=2} gives (0, 2).
    const struct
    {
        const char* text;
        hxr::CVec2<double> expected;
    } cases[] = {
        {"{X=1.5e+00 Y=2.5e+00}", {1.5, 2.5}},
        {"1 2", {0, 0}},
        {"{X=1}", {8, 9}},
        {"{X=1  Y=2}", {8, 9}},
        {"{X=a Y=2}", {0, 2}},
        {"{", {0, 0}},
        {"{}", {8, 9}},
        {"{ }", {0, 0}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        ZuAssistPoint point(kColumn);
        point.setPoint({8, 9});
        QString json = QString(R"({"ID":1,"Name":"","Formula":"","Point":"%1"})").arg(c.text);
        // Even a point text that cannot be used leaves the load successful.
        EXPECT_TRUE(point.fromJsonString(json));
        EXPECT_EQ(point.point(), c.expected);
    }
    ZuAssistPoint point = somePoint();
    // A missing Point key, by contrast, refuses the whole text and leaves id, name and formula
    // untouched.
    QString json = R"({"ID":1,"Name":"","Formula":""})";
    EXPECT_FALSE(point.fromJsonString(json));
    EXPECT_TRUE(point == somePoint());
}

TEST(ZuAssistPoint, TakesTheHostsRecord)
{
    const zu::IZuSectionAssistPoint record{L"Z7", L"G0|M", {1.5, 2.5}};
    ZuAssistPoint point(kColumn);
    EXPECT_TRUE(point.LoadFromStream(&record));
    EXPECT_EQ(point.getName(), "Z7");
    EXPECT_EQ(point.formula(), "G0|M");
    EXPECT_EQ(point.point(), hxr::CVec2<double>(1.5, 2.5));

    pelk::DebugWarningRecorder warnings;
    EXPECT_FALSE(point.LoadFromStream(nullptr));
    EXPECT_TRUE(warnings.contains("ZuAssistPoint::LoadFromStream", "pPointBar为空"));
}
