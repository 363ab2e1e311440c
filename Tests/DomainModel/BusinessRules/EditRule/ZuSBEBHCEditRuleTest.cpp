/*
 * Checks how far a guide line lies inside its side of the outline, and what kind of bar a column's
 * point bar is by its place. The offset tests describe bars by text, let the rule store the
 * offsets in the outline and read them back with bhcs(). Columns use one sum of cover, hoop and
 * half a point bar for every side; line members evaluate a formula for each side. The other tests
 * move, add or remove bars and compare the business types in section order, or ask for the bars of
 * a side.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"

#include "DomainModel/BusinessRules/PolygonManager/Outlines.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CPolygon.h"
#include "Modeling/DebugMessageMgr.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/Offset.h"

#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

using Rule = ZuSBEBHCEditRule;

namespace {

// Written to the outline before a calculation, so that a side which the rule leaves alone still
// shows it. No computed offset in the table below equals 7.
constexpr double kUntouched = 7;

void describe(SectionFixture& member, ZuSBEBarEO& bar, const QString& text, ZuSBEBarType type)
{
    bar.setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), text, type));
}

void describeAll(SectionFixture& member, const QString& pointBars, const QString& lineBars)
{
    for (ZuSBEPointBarEO* bar : member.section().getPointBars())
        describe(member, *bar, pointBars, PointBar);
    for (ZuSBELineBarEO* bar : member.section().getLineBars())
        describe(member, *bar, lineBars, LineBar);
}

std::vector<double> offsetsAfter(SectionFixture& member)
{
    Rule::calcGuildLineOffset(&member.section());
    return member.outline().bhcs();
}

std::vector<double> everySide(int sides, double offset)
{
    return std::vector<double>(sides, offset);
}

// The business types of the point bars, in the order of the section.
std::vector<int> typesOf(SectionFixture& member)
{
    std::vector<int> types;
    for (const ZuSBEPointBarEO* bar : member.section().getPointBars())
        types.push_back(bar->getPointBarBizType());
    return types;
}

} // namespace

TEST(ZuSBEBHCEditRule, ColumnsAndAirDefenceHaveOneOffsetOnEverySide)
{
    // For C25 bars in C8 and C10 hoops the first row gives 30 + 10 + 12.5 = 52.5. A cover of -1
    // stands for none, and the two kinds of column then take 20 or 25. The value -1.0000000000001
    // must count as -1 too, so an exact comparison would not do.
    const struct
    {
        const char* name;
        EnElmentType type;
        double cover;
        double expected;
    } cases[] = {
        {"column", Elment_Column, 30, 30 + 10 + 12.5},
        {"column without cover", Elment_Column, -1, 20 + 10 + 12.5},
        {"column of the second kind without cover", Elment_Column2, -1.0000000000001, 25 + 10 + 12.5},
        {"air defence keeps what it has", Elment_RF, -1, -1 + 10 + 12.5},
        {"other members are left alone", 65, 30, kUntouched},
    };
    SectionFixture member(sample::kRectangularColumn);
    describeAll(member, "1C25", "C8@100/C10@200"); // the thickest hoops count, wherever along the column
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        member.section().setElementType(c.type);
        member.section().setProtectThickness(c.cover);
        // The cases share one member, so the offsets of the case before have to be wiped first.
        member.outline().setMaxDiameterOffsetForSeg(kUntouched);
        EXPECT_EQ(offsetsAfter(member), everySide(4, c.expected));
    }
}

TEST(ZuSBEBHCEditRule, LineMembersFollowTheFormulaOfEachSide)
{
    // With a cover of 25, C20 bars and a C8 hoop the formula gives 25 + 10 + 8 = 43. Case and
    // blanks do not matter, even a typed 30.4 is rounded, and a negative, too large or unreadable
    // formula ends as 0.
    const struct
    {
        const char* formula;
        const char* pointBars;
        const char* lineBars;
        double expected;
    } cases[] = {
        {"bhc+dp/2+dl", "1C20", "C8@200", 43}, {"bhc+dp/2+dl", "1C25", "C8@200", 46}, // 45.5, away from zero
        {" BHC + DL ", "1C25", "C8@200", 33},  {"30.4", "1C25", "C8@200", 30},
        {"-5", "1C25", "C8@200", 0},           {"2000", "1C25", "C8@200", 0}, // beyond the section
        {"bhc+", "1C25", "C8@200", 0},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.formula);
        SectionFixture member(sample::kParapet);
        describeAll(member, c.pointBars, c.lineBars);
        for (int side = 0; side < 4; ++side)
            member.outline().setOffsetForSeg(QString(c.formula), side);
        EXPECT_EQ(offsetsAfter(member), everySide(4, c.expected));
    }
}

TEST(ZuSBEBHCEditRule, OnlyBarsBesideTheOutlineCountForASide)
{
    SectionFixture member(sample::kParapet); // 150 x 900, C10 in its corners and a hoop C8
    describe(member, member.pointBar(1), "1C20", PointBar);
    // Lies beside no side and must not count; otherwise the offsets would be 25 + 16 + 8 = 49
    // instead of 43.
    member.addPointBar("1C32", "0|0|W");
    EXPECT_EQ(offsetsAfter(member), everySide(4, 43)); // the hoop keeps off corner 1 on every side

    // Without the hoop a side goes by its own bars: 25 + 20 / 2 = 35 on the two sides that meet at
    // corner 1, and 25 + 10 / 2 = 30 on the others.
    member.section().deleteBars({&member.lineBar(5)});
    EXPECT_EQ(offsetsAfter(member), (std::vector<double>{35, 30, 30, 35}));
}

TEST(ZuSBEBHCEditRule, EdgesInOneLineAreOneSide)
{
    SectionFixture member(sample::kParapet);
    // The point (0, -450) splits the lower side, which makes five offsets. Edges 0 and 1 lie in
    // one line and must agree, although the C20 bar is below the first one. Edge 4 gets 35 as
    // well, because it ends at the corner of that bar.
    const hxr::CPolygon outline({{-75, -450}, {0, -450}, {75, -450}, {75, 450}, {-75, 450}});
    member.section().updateSBEPolygonMgr(&outline);
    member.outline().setMaxDiameterOffsetForSeg(38);
    member.outline().calcSectionPoly();
    describe(member, member.pointBar(1), "1C20", PointBar); // below the first half of the lower side
    member.section().deleteBars({&member.lineBar(5)});
    EXPECT_EQ(offsetsAfter(member), (std::vector<double>{35, 35, 30, 30, 35}));
}

TEST(ZuSBEBHCEditRule, ABentBarCountsForTheArcThatItFollows)
{
    // The middle of a C8 bar that touches the cover is 25 + 8 / 2 = 29 below the edge, and the
    // offset becomes 25 + 8 = 33. At a depth of 80 the bar is behind the guide line, which starts
    // at 38, and the side is left with the bare cover of 25.
    const struct
    {
        const char* name;
        double bulge;
        double depth; // of the bar below the edge
        double part;  // of the edge that the bar follows
        hxr::CVec2<double> rounding;
        double expected;
    } cases[] = {
        {"arch", 0.3, 29, 1, {}, 33},
        {"arch whose centre the bar misses by rounding", 0.3, 29, 1, {0.0004, -0.0002}, 33},
        {"one third of an arch", 0.3, 29, 1.0 / 3, {}, 33},
        {"hollow", -0.3, 29, 1, {}, 33},
        {"behind the guide line", 0.3, 80, 1, {}, 25},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        SectionFixture member(sample::kParapet); // a cover of 25 and a hoop C8
        const hxr::CRefPtr<hxr::CPolygon> outline(
            outlines::make({{0, 0}, {500, 0}, {500, 400, c.bulge}, {0, 400}}));
        member.outline().syncSectionPoly(outline.get(), {});
        member.outline().syncSectionDefBhc(38, "bhc+dl");
        member.outline().calcSectionPoly();

        // Curve 2 is the arc from (500, 400) to (0, 400). The bar is cut from a parallel to it, so
        // both have the same centre, apart from the tiny shift of the rounding case.
        const hxr::CRefPtr<hxr::CCurve2d> beside(tqv::offSetCurve(outline->GetCurve(2), c.depth));
        const hxr::CRefPtr<hxr::CCurve2d> bent(tqv::subSeg(beside.get(), 0, c.part * beside->Length()));
        bent->Move(c.rounding);
        ZuSBELineBarEO& bar = member.lineBar(5);
        while (bar.getLineCount() > 1)
            bar.deleteGeoObj(1);
        bar.getAssistLine(0)->setLine(bent);
        EXPECT_EQ(offsetsAfter(member)[2], c.expected);
    }
}

TEST(ZuSBEBHCEditRule, BothHalvesOfACircleKeepTheLargerOffset)
{
    SectionFixture member(sample::kParapet);
    const hxr::CRefPtr<hxr::CPolygon> circle(new hxr::CPolygon);
    circle->AddLoop();
    circle->InsertCurve(0, new hxr::CArc2d({0, 0}, 300, 0, hxr::CArc2d::FullTurn));
    member.section().updateSBEPolygonMgr(circle.get());
    // A circle is one full arc but has two guide lines. Both orders are tried because the larger
    // offset must win whichever half has it.
    for (const auto& [first, second] : {std::pair("41", "40"), std::pair("40", "41")}) {
        member.outline().setOffsetForSeg(QString(first), 0);
        member.outline().setOffsetForSeg(QString(second), 1);
        EXPECT_EQ(offsetsAfter(member), everySide(2, 41));
    }
}

TEST(ZuSBEBHCEditRule, ThePlaceOfAColumnBarSaysWhatItIs)
{
    SectionFixture member(sample::kRectangularColumn); // four corner bars, two on the sides
    member.addPointBar("1C20", "0|0|W");
    member.pointBar(5).setPointBarBizType(ColumnOtherBar);
    member.pointBar(6).setPointBarBizType(ColumnOtherBar);
    member.pointBar(6).setManuallyModified(true);
    Rule::recalcAllBar(&member.section());
    // Types 0, 1 and 3 are corner, side and other bars. Bar 5 was set to other, but its place
    // makes it a side bar again; bar 6 keeps 3 because it is marked as manually modified. The next
    // call ignores that mark and answers by place.
    EXPECT_EQ(typesOf(member), (std::vector<int>{0, 0, 0, 0, 1, 3, 3}));
    EXPECT_EQ(Rule::getPointBarInfoType(&member.section(), &member.pointBar(6)), ColumnSideBar);

    SectionFixture circle(sample::kCircularColumn); // has no corners
    EXPECT_EQ(typesOf(circle), std::vector<int>(8, ColumnSideBar));
}

TEST(ZuSBEBHCEditRule, OfFiveCornerBarsAPlaceKeepsOne)
{
    SectionFixture member(sample::kRectangularColumn);
    member.section().deleteBars({&member.pointBar(3), &member.pointBar(5), &member.pointBar(6)});
    member.addPointBar("1C20", "G3|G0|I0");
    Rule::recalcAllBar(&member.section());
    EXPECT_EQ(typesOf(member), (std::vector<int>{0, 0, 0, 0})); // four may be anywhere

    member.addPointBar("1C20", "G3|G0|I0");
    Rule::recalcAllBar(&member.section());
    // From five corner bars on the places are compared. The two added bars share a place and
    // become other bars, while the three that were there first stay corner bars.
    EXPECT_EQ(typesOf(member), (std::vector<int>{0, 0, 0, 3, 3}));
}

TEST(ZuSBEBHCEditRule, FindsTheBarsOfASide)
{
    SectionFixture column(sample::kRectangularColumn);
    const auto idsOf = [](SectionFixture& member, int side) {
        std::vector<int> ids;
        for (const ZuSBEPointBarEO* bar : Rule::getPointBarsBySide(&member.section(), side))
            ids.push_back(bar->getSBEID());
        return ids;
    };
    // A corner bar belongs to both sides that meet there, as bar 2 does. Side 4 does not exist and
    // gives an empty list.
    EXPECT_EQ(idsOf(column, 0), (std::vector<int>{1, 2}));
    EXPECT_EQ(idsOf(column, 1), (std::vector<int>{2, 3, 5}));
    EXPECT_EQ(idsOf(column, 4), std::vector<int>());

    SectionFixture parapet(sample::kParapet);
    // The bars of the parapet are not divided by side, so side 0 gets all four.
    EXPECT_EQ(idsOf(parapet, 0), (std::vector<int>{1, 2, 3, 4}));
}

// A stored bar may have lost its points.
TEST(ZuSBEBHCEditRule, BarsWithoutPointsStandNowhere)
{
    for (const int id : {sample::kRectangularColumn, sample::kParapet}) {
        SectionFixture member(id);
        const std::vector<double> before = offsetsAfter(member);
        member.pointBar(1).deleteGeoObj(0);
        // Differs from the corner type that the bar's old place would give, and so shows that
        // recalcAllBar() passes over a bar without points.
        member.pointBar(1).setPointBarBizType(ColumnSideBar);
        EXPECT_EQ(offsetsAfter(member), before);
        Rule::recalcAllBar(&member.section());
        EXPECT_EQ(member.pointBar(1).getPointBarBizType(), ColumnSideBar);
        EXPECT_TRUE(Rule::getRelativeSideLines(&member.section(), &member.pointBar(1)).empty());
    }
}

TEST(ZuSBEBHCEditRule, ReportsAMissingSection)
{
    const pelk::DebugWarningRecorder warnings;
    Rule::calcGuildLineOffset(nullptr);
    EXPECT_TRUE(warnings.contains("ZuSBEBHCEditRule::calcGuildLineOffset", "pSBEEntityObj为空"));
    Rule::recalcAllBar(nullptr);
    EXPECT_TRUE(warnings.contains("ZuSBEBHCEditRule::recalcAllBar", "pSBEEntityObj为空"));
    EXPECT_EQ(Rule::getPointBarInfoType(nullptr, nullptr), ColumnCornerBar);
    // One warning from each of the three calls; getPointBarInfoType() warns too and falls back to
    // a corner bar.
    EXPECT_EQ(warnings.count(), 3);
}
