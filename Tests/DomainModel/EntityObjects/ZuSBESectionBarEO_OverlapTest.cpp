/*
 * Checks the geometric questions a section answers while bars are drawn: whether a new bar would
 * overlap another, which bar lies at or near a point, and how far a point bar keeps from the line
 * bar it is aligned to. The tests add line bars from formulas to the sample column and then query
 * the section at distances just inside and just outside a limit. Several answers depend on state
 * set before the query, namely the current bar text, the current line bar or the last
 * recalculation.
 */
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"
#include "Geometry/CCoedgeList.h"
#include "Geometry/CLine2d.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

namespace {

// The rectangular column: corner bars of 20 at (±155, ±255), a hoop of 10 around them.
class SectionQueries : public testing::Test
{
protected:
    // Writes a straight line in the formula form that parseLine and the overlap checks read.
    static QString line(double x1, double y1, double x2, double y2)
    {
        return QString("(%1|%2|W)\\(%3|%4|W)\\L").arg(x1).arg(y1).arg(x2).arg(y2);
    }
    // Corners in order, back to the first.
    static QStringList rectangle(const std::vector<hxr::CVec2<double>>& corners)
    {
        QStringList lines;
        for (std::size_t i = 0; i < corners.size(); ++i) {
            // The remainder closes the ring: with four corners, the line from corner 3 ends at (3
            // + 1) % 4 = 0. Five corners give five lines, which some cases use to split a side.
            const hxr::CVec2<double> end = corners[(i + 1) % corners.size()];
            lines << line(corners[i].x, corners[i].y, end.x, end.y);
        }
        return lines;
    }
    // Adds a line bar the way drawn lines become one: each formula is parsed against the outline
    // into a curve, and the finished lines are handed to the new bar. The section owns the bar, so
    // the returned reference is good only until the bar is deleted.
    ZuSBELineBarEO& addLineBar(const QStringList& formulas, const QString& text = "C10@200")
    {
        std::vector<ZuAssistLine> lines;
        for (QString formula : formulas) {
            ZuAssistLine assistLine(0, formula);
            hxr::CRefPtr<hxr::CCurve2d> curve;
            m_column.outline().parseLine(formula, curve);
            assistLine.setLine(curve);
            lines.push_back(assistLine);
        }
        // The pointers are collected only after the vector is complete. Taken in the loop above,
        // they would dangle as soon as push_back moved the lines to a larger block.
        QList<ZuSBESelectableObj*> lent;
        for (ZuAssistLine& assistLine : lines)
            lent << &assistLine;
        return *section().addLineBar(std::make_unique<ZuSBELineBarEO>(
            &m_column.context(), section().getBarID(),
            ZuSBEBarInfoEO::createSBEBarInfo(&m_column.builder(), text, LineBar), lent, OpenLineBar, 20,
            &section()));
    }
    ZuSBESectionBarEO& section() { return m_column.section(); }

    // GoogleTest makes a new object for each test, so bars added in one are not there in the next.
    SectionFixture m_column{sample::kRectangularColumn};
};

} // namespace

TEST_F(SectionQueries, PointBarsOverlapButMayTouch)
{
    const ZuSBEPointBarEO& corner = m_column.pointBar(1);
    // The radii add up to 10 + 12.5 = 22.5. At that distance the bars just touch, at 22.4 they
    // overlap, unless the bar in the way is the one to be ignored.
    EXPECT_FALSE(section().checkOverlappedBar({-155 + 22.5, -255}, 25, nullptr));
    EXPECT_TRUE(section().checkOverlappedBar({-155 + 22.4, -255}, 25, nullptr));
    EXPECT_FALSE(section().checkOverlappedBar({-155 + 22.4, -255}, 25, &corner));
}

TEST_F(SectionQueries, ALineBarOverlapsAnExistingOne)
{
    const hxr::CVec2<double> a(0, 0), b(50, 0), c(50, 40), d(0, 40);
    const int id = addLineBar(rectangle({a, b, c, d})).getSBEID();
    section().setCurSBEBarInfo("C10@200", LineBar); // as the one that is there
    struct Case
    {
        const char* name;
        QStringList formulas;
        bool overlaps;
    };
    // Start corner, direction and a split side do not matter here, only the path as a whole. A
    // corner 0.6 off in both directions still counts as the same, one that is 2 off does not.
    const Case cases[] = {
        {"the same", rectangle({a, b, c, d}), true},
        {"from another corner", rectangle({b, c, d, a}), true},
        {"the other way round", rectangle({d, c, b, a}), true},
        {"from the middle of a side", rectangle({{50, 15}, c, d, a, b}), true},
        {"nearly", rectangle({{0.6, 0.6}, b, c, d}), true},
        {"beside it", rectangle({{2, 0}, b, c, d}), false},
        {"fewer segments", {line(0, 0, 50, 0)}, false},
        {"nothing that can be drawn", {"G9"}, false},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(section().checkIsLineBarOverlap(c.formulas, ZuSBEBarEO::kNoID), c.overlaps);
        // With the id of the added bar left out, even the same path overlaps nothing, so it was
        // that bar and not the sample's hoop that matched.
        EXPECT_FALSE(section().checkIsLineBarOverlap(c.formulas, id)) << "skipped";
    }
}

TEST_F(SectionQueries, AHostAsksSegmentBySegment)
{
    const hxr::CVec2<double> a(0, 0), b(50, 0), c(50, 40), d(0, 40);
    addLineBar(rectangle({a, b, c, d}));
    section().setCurSBEBarInfo("C10@200", LineBar);
    // With true the segments may run either way, with false they must run as those of the existing
    // bar do. Splitting a side makes five segments against four, so it matches in neither mode,
    // unlike in the check of the whole path.
    const struct
    {
        const char* name;
        QStringList formulas;
        bool ordered, notOrdered;
    } cases[] = {{"from another corner", rectangle({c, d, a, b}), true, true},
                 {"the other way round", rectangle({d, c, b, a}), true, false},
                 {"from the middle of a side", rectangle({{25, 0}, b, c, d, a}), false, false}};
    for (const auto& [name, formulas, ordered, notOrdered] : cases) {
        EXPECT_EQ(section().checkIsLineBarOverlap(formulas, true, ZuSBEBarEO::kNoID), ordered) << name;
        EXPECT_EQ(section().checkIsLineBarOverlap(formulas, false, ZuSBEBarEO::kNoID), notOrdered) << name;
    }
}

TEST_F(SectionQueries, ATieOverlapsBarsOfOneSegment)
{
    addLineBar({line(0, 0, 50, 0)});
    addLineBar({line(0, 90, 50, 90), line(50, 90, 50, 95)});
    // One match among the given lines is enough, and its direction is free: the second line is the
    // first bar drawn backwards. The bar at 90 has two segments, so a line equal to one of them
    // finds no tie.
    EXPECT_TRUE(section().checkIsTieBarOverlap({line(9, 9, 9, 0), line(50, 0, 0, 0)}, ZuSBEBarEO::kNoID));
    EXPECT_FALSE(section().checkIsTieBarOverlap({line(0, 90, 50, 90)}, ZuSBEBarEO::kNoID)) << "no tie there";
    EXPECT_FALSE(section().checkIsTieBarOverlap({}, ZuSBEBarEO::kNoID));
}

TEST_F(SectionQueries, FindsBarsAtAPoint)
{
    EXPECT_TRUE(section().isHasBarAtPt({-155, -255}));
    // A point may be off by 0.001 but not by 0.002, which covers rounding and little more.
    EXPECT_TRUE(section().isHasBarAtPt({-155.001, -255}));
    EXPECT_FALSE(section().isHasBarAtPt({-155.002, -255}));
    EXPECT_TRUE(section().isHasBarAtPt({170, 255})) << "an end of the hoop's side";

    // Here the distance is 255 - 247.1 = 7.9. At 8, in the next check, the bar is already too far
    // away.
    EXPECT_EQ(section().getNearestPointBarID({-155, -247.1}), 1);
    EXPECT_EQ(section().getNearestPointBarID({-155, -247}), ZuSBEBarEO::kNoID);
    EXPECT_EQ(section().getNearestPointBarFormula({155, 3}), "G1|0.5|SC");
    EXPECT_EQ(section().getNearestPointBarFormula({0, 0}), "");

    EXPECT_TRUE(section().isGuildLinePoint({155, 40}));
    // The point is in line with the guide line at x = 155 but beyond its end at y = 255, so being
    // on the endless line is not enough.
    EXPECT_FALSE(section().isGuildLinePoint({155, 300}));
}

TEST_F(SectionQueries, HitsTheNearestLineBarFirst)
{
    ZuSBELineBarEO& far = addLineBar({line(0, 3, 50, 3), line(50, 3, 50, 90)}, "C8@200");
    ZuSBELineBarEO& near = addLineBar({line(0, -1, 50, -1), line(50, -1, 0, -1)}, "C8@200");
    addLineBar({line(0, 4, 50, 4)}, "C8@200");
    addLineBar({line(30, 0, 50, 0)}, "C8@200");
    // The reach fits half of the diameter, 4: the bars at 1 and 3 are hit, the one at 4 is not.
    // The result is sorted by distance, not by the order of adding, and a bar with two segments
    // under the point appears once.
    EXPECT_EQ(section().hitAlignBar({25, 0}, 0), QList<ZuSBELineBarEO*>({&near, &far}));
    // The tolerance widens the reach to 4.5 and brings in the bar at 4. The last one ends 5 away
    // and stays out.
    EXPECT_EQ(section().hitAlignBar({25, 0}, 0.5).size(), 3);
}

TEST_F(SectionQueries, APointAlignedToALineBarFollowsIt)
{
    ZuSBEPointBarEO& bar = m_column.addPointBar("1C16", "(0|-270|W)|(G0|0|0|L)|AO");
    bar.getAssistPoint(0)->setPoint({0, -260}); // near the hoop
    m_column.recalculate();
    // The hoop's side runs at y = -270. Half of 10 and half of 16 put the centre of the bar at
    // -257.
    EXPECT_NEAR(bar.getPoint(0).y, -270 + 5 + 8, 0.001) << "half of the hoop and of the bar itself";

    section().deleteBars({&m_column.lineBar(7)});
    m_column.recalculate();
    EXPECT_NEAR(bar.getPoint(0).y, -270 + 5 + 8, 0.001) << "a deletion does not move it";

    // This bar is added when the hoop is gone, so it has no earlier alignment to keep. It stands
    // off by the 20 of the corner bars and ends at y = -250.
    const ZuSBEPointBarEO& alone = m_column.addPointBar("1C16", "(50|-270|W)|(G0|0|0|L)|AO");
    m_column.recalculate();
    EXPECT_NEAR(alone.getPoint(0).y, -270 + 20, 0.001) << "nothing to align to: the largest diameter";
}

TEST_F(SectionQueries, TheAlignOffsetIsThatOfTheCurrentBar)
{
    double offset = 0;
    section().setCurlineBar(&m_column.lineBar(7));
    EXPECT_TRUE(section().getAlignBarPointOffset({}, {}, offset));
    // 15 is half of the hoop's 10 plus half of a corner bar's 20. For the C20 below, the same sum
    // gives 10 + 10 = 20.
    EXPECT_EQ(offset, 15);
    section().setCurlineBar(nullptr);
    EXPECT_FALSE(section().getAlignBarPointOffset({}, {}, offset)) << "nothing is drawn";
    // Without a current line bar, the current text is enough to give the diameter. Before it is
    // set there is nothing to measure, and the call fails.
    section().setCurSBEBarInfo("C20@100", LineBar);
    EXPECT_TRUE(section().getAlignBarPointOffset({}, {}, offset));
    EXPECT_EQ(offset, 20);
}

TEST_F(SectionQueries, CollectsTheDrawnPaths)
{
    const hxr::CRefPtr<hxr::CCoedgeList> all(section().getBarsCCoedgeList());
    ASSERT_TRUE(all);
    EXPECT_EQ(all->CoedgeCount(), 4 + 3 + 2 + 2) << "sides, bends and two hooks";
    section().clearLineBars();
    // Without line bars the result is null and not an empty list, so a caller has to check it
    // before use.
    EXPECT_EQ(section().getBarsCCoedgeList(), nullptr);
}
