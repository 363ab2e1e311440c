/*
 * Checks what line bars tell about the segments of their path: the kind of the whole path, the
 * segment that follows a guide line, the point bars that can be hooked, and label place, length
 * and freedom. Some tests read the bars stored in the sample members, others add a bar with fixed
 * coordinates so that the expected values can be worked out by hand.
 */
#include "DomainModel/EntityObjects/LineBars.h"

#include "DomainModel/EntityObjects/SegPolyType.h"

#include <gtest/gtest.h>

// Hoops run beside the point bars, so that their sides do not meet at the corners. Which side keyword leads
// outwards depends on the kind of member.
TEST(LineBarSegments, KindsOfTheSampleMembers)
{
    struct Case
    {
        int member;
        std::vector<zu::TSegPolyType> kinds;
    };
    const Case cases[] = {{sample::kRectangularColumn, {zu::SegPolyRectangle}},
                          {sample::kLShapedColumn, {zu::SegPolyRectangle, zu::SegPolyRectangle}},
                          {sample::kCircularColumn, {zu::SegPolyCircle}},
                          {sample::kEave, {zu::SegPolyClosed}},
                          {sample::kParapet, {zu::SegPolyRectangle}},
                          {sample::kCoping, {zu::SegPolyClosed}},
                          {sample::kCustomLine, {zu::SegPolyRectangle, zu::SegPolySingle}},
                          {sample::kAirDefence, {zu::SegPolyOpen}}};
    for (const Case& c : cases) {
        SectionFixture member(c.member);
        std::vector<zu::TSegPolyType> kinds;
        for (ZuSBELineBarEO* bar : member.section().getLineBars()) {
            // Has to be read before setSegPolyType(), which replaces it with the kind found from
            // the path.
            const zu::TSegPolyType stored = bar->getSegPolyType();
            bar->setSegPolyType();
            kinds.push_back(bar->getSegPolyType());
            EXPECT_EQ(stored, kinds.back()) << "member " << c.member << ", bar " << bar->getSBEID();
        }
        EXPECT_EQ(kinds, c.kinds) << "member " << c.member;
    }
}

TEST(LineBarSegments, KindOfPath)
{
    const FixedPath arc(new hxr::CArc2d({0, 0}, 100, 0, hxr::CArc2d::FullTurn / 2));
    FixedPath circlePath(new hxr::CArc2d({0, 0}, 100, 0, hxr::CArc2d::FullTurn));
    dynamic_cast<ZuAssistLine&>(*circlePath.segments()[0]).setFormula("(A)\\(B)\\(C)\\C");
    struct Case
    {
        const char* name;
        // The braced lists in the table become temporaries bound to this reference, and they live
        // as long as the array because Case is a plain aggregate. With a constructor in Case they
        // would die at once.
        const FixedPath& path;
        zu::TSegPolyType type;
    };
    // A path of lines closes by repeating its first point; the open one has the corners of the
    // rectangle but stops at 0,10. The one with four sides is no rectangle because one corner lies
    // at -5 instead of 0.
    const Case cases[] = {{"nothing", {}, zu::SegPolyOpen},
                          {"one line", {{0, 0}, {10, 0}}, zu::SegPolySingle},
                          {"one arc", arc, zu::SegPolyOpen},
                          {"one circle", circlePath, zu::SegPolyCircle},
                          {"open", {{0, 0}, {10, 0}, {10, 10}, {0, 10}}, zu::SegPolyOpen},
                          {"triangle", {{0, 0}, {10, 0}, {10, 10}, {0, 0}}, zu::SegPolyClosed},
                          {"four sides", {{0, 0}, {10, 0}, {10, 10}, {-5, 10}, {0, 0}}, zu::SegPolyClosed},
                          {"rectangle", {{0, 0}, {10, 0}, {10, 10}, {0, 10}, {0, 0}}, zu::SegPolyRectangle}};
    for (const Case& c : cases)
        EXPECT_EQ(segPolyTypeOf(c.path.segments(), {}), c.type) << c.name;
}

TEST(LineBarSegments, TheOneAlongAGuideLine)
{
    for (const int id : {sample::kRectangularColumn, sample::kEave, sample::kCoping}) {
        SectionFixture member(id);
        const ZuSBELineBarEO& hoop = *member.section().getLineBars().front();
        const hxr::CPolygon* outline = member.outline().getPolygon();
        for (int edge = 0; edge < hoop.getLineCount(); ++edge) {
            const ZuGuildLine* guideLine = member.outline().getGuildLineByIndex(edge);
            EXPECT_EQ(hoop.getRelativeSeg(outline, guideLine->line().get(), edge, 0), hoop.getLine(edge))
                << "member " << id << ", edge " << edge;
        }
    }
}

TEST(LineBarSegments, AFixedOneFollowsNoGuideLine)
{
    SectionFixture member(sample::kEave);
    const ZuSBELineBarEO& bar = addLineBar(member, "C8@200", {{-312, -175}, {312, -175}});
    const ZuGuildLine* guideLine = member.outline().getGuildLineByIndex(0);
    const hxr::CPolygon* outline = member.outline().getPolygon();
    // The formulas of a FixedPath hold coordinates and no guide line, so there is nothing to find,
    // wherever the bar lies.
    EXPECT_FALSE(bar.getRelativeSeg(outline, guideLine->line().get(), 0, 0));
    bar.getAssistLine(0)->setFormula("G0");
    EXPECT_EQ(bar.getRelativeSeg(outline, guideLine->line().get(), 0, 0), bar.getLine(0));
}

TEST(LineBarSegments, HooksBarsThatStandInItsBends)
{
    SectionFixture member(sample::kRectangularColumn);
    const ZuSBELineBarEO& hoop = *member.section().getLineBars().front();
    for (int id = 1; id <= 6; ++id) // four in the corners, two at the sides
        EXPECT_EQ(hoop.canHookPointBar(&member.pointBar(id)), id <= 4) << id;

    const ZuSBEPointBarEO& corner = member.pointBar(1);
    const Point place = corner.getPoint(0);
    // The limit for the distance between bar and bend lies between 2.9 and 3.1.
    EXPECT_TRUE(ZuSBELineBarEO::canHookPointBar(&corner, {place + Point(2.9, 0)}));
    EXPECT_FALSE(ZuSBELineBarEO::canHookPointBar(&corner, {place + Point(3.1, 0)}));
    const ZuSBEPointBarEO withoutPoints(&member.builder());
    EXPECT_FALSE(hoop.canHookPointBar(&withoutPoints));
}

TEST(LineBarSegments, WhichSideOfTheFirstOneABarIsOn)
{
    SectionFixture column(sample::kRectangularColumn);
    const ZuSBELineBarEO& line = addLineBar(column, "C8@200", {{-100, 0}, {100, 0}});
    const ZuSBEPointBarEO& below = column.pointBar(1);
    // The given point has to lie on the same side of the line as the point bar. A point on the
    // line, as in the third check, counts for neither side.
    EXPECT_TRUE(line.canPossiblyHookPointBar(&below, {0, -10}));
    EXPECT_FALSE(line.canPossiblyHookPointBar(&below, {0, 10}));
    EXPECT_FALSE(line.canPossiblyHookPointBar(&below, {0, 0}));

    SectionFixture round(sample::kCircularColumn);
    // A circle has no such sides: here the answer is yes for the origin.
    EXPECT_TRUE(round.section().getLineBars().front()->canPossiblyHookPointBar(&round.pointBar(1), {}));
}

TEST(LineBarSegments, LabelPlaceLengthAndFreedom)
{
    SectionFixture member(sample::kRectangularColumn);
    ZuSBELineBarEO& bar = addLineBar(member, "C8@200", {{0, 0}, {100, 0}, {100, 60}, {0, 60}});
    hxr::CCurve2d* segment = nullptr;
    // The label stands at the middle of segment 1, from 100,0 to 100,60, and the segment comes
    // back through the argument.
    EXPECT_EQ(bar.getHoopBarPos(segment), Point(100, 30));
    EXPECT_EQ(segment, bar.getLine(1));
    const ZuSBELineBarEO& hoop = *member.section().getLineBars().front();
    hoop.getHoopBarPos(segment);
    EXPECT_EQ(segment, hoop.getLine(2));

    // The three sides give 100 + 60 + 100 = 260; the end bar set next adds its 20.
    EXPECT_EQ(bar.caleLineBarLength(), 260);
    bar.setZuSBEStartEndBar(newEndBar(bar, member, "20", {{0, 0}, {-20, 0}}, true));
    EXPECT_EQ(bar.caleLineBarLength(), 280);

    EXPECT_FALSE(bar.isFreeHoopBar(member.outline().getPolygon()));
    EXPECT_TRUE(
        addLineBar(member, "C8@200", {{0, 0}, {500, 0}}).isFreeHoopBar(member.outline().getPolygon()));
}
