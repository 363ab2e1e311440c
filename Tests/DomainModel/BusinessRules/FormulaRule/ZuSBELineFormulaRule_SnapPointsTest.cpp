/*
 * Checks how a cursor snaps to a point on a line or to the foot of a perpendicular, and that the
 * formula returned leads to the expected place after a recalculation. The check method runs either
 * search on a rectangular column with three drawn segments. Guide lines, hoop and drawn segments
 * can be hit; without a hit the search returns null.
 */
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

using Point = hxr::CVec2<double>;
using Rule = ZuSBELineFormulaRule;

namespace {

struct Case
{
    const char* name;
    Point cursor;
    double reach;
    const char* formula; // empty: there is nothing to snap to
    Point place;         // where the formula puts the point at the next recalculation
};

// A rectangular column: guide lines at x = -155 and 155, y = -255 and 255, and a hoop 15 outside them.
class SnapPoints : public testing::Test
{
protected:
    using Search = ZuAssistPoint* (*)(ZuSBEPolygonManager*, const QString&, const Point&, const QStringList&,
                                      double);

    void check(Search search, const Case& c)
    {
        SCOPED_TRACE(c.name);
        const ZuAssistPoint* point =
            search(&member.outline(), "-77.5|100|W", c.cursor, drawnSegments, c.reach);
        // The text is copied before the recalculation, so nothing is read through the point
        // afterwards.
        QString formula = point ? point->formula() : QString();
        EXPECT_EQ(formula.toStdString(), c.formula);
        if (!point)
            return;
        Point place;
        member.recalculate();
        EXPECT_TRUE(member.outline().parseToWQNPoint(formula, place));
        EXPECT_NEAR(place.x, c.place.x, 0.01);
        EXPECT_NEAR(place.y, c.place.y, 0.01);
    }

    SectionFixture member{sample::kRectangularColumn};
    // The last one follows the cursor.
    const QStringList drawnSegments{"(0|0|W)\\(100|0|W)\\L", "(100|0|W)\\(0|100|W)\\(-100|0|W)\\A",
                                    "(-100|0|W)\\(-100|80|W)\\L"};
};

} // namespace

TEST_F(SnapPoints, OnALineWhereTheCursorIs)
{
    // The fractions fit the straight distance from the start of the line to the cursor, divided by
    // the line's length: from (-155, -255) to (0, -264) it is 155.26, and 155.26 / 310 = 0.501,
    // which puts the point at x = 0.31 and not at 0. In that case the guide line, 9 away, wins
    // over the hoop, 6 away. A distance equal to the reach finds nothing.
    const Case cases[] = {
        {"guide line", {-77.5, -255}, 5, "G0|0.25|SC", {-77.5, -255}},
        {"guide line, in thousandths", {-51.7, -255}, 5, "G0|0.333|SC", {-51.77, -255}},
        {"guide line before a nearer hoop", {0, -264}, 20, "G0|0.501|SC", {0.31, -255}},
        {"hoop before drawn segments",
         {0, 265},
         8,
         "(((G1|G2|I0)\\(G2|G3|I0)\\L)\\(3\\7\\L)\\(4\\7\\L)\\AP)|0.5|SC",
         {0, 270}},
        {"drawn segment, in thousandths", {33.3, 0}, 5, "((0|0|W)\\(100|0|W)\\L)|0.333|SC", {33.3, 0}},
        {"end of a drawn arc", {-99, 0}, 5, "((100|0|W)\\(0|100|W)\\(-100|0|W)\\A)|1|SC", {-100, 0}},
        {"segment that follows the cursor", {-100, 70}, 5, "", {}},
        {"as far as the reach", {50, 5}, 5, "", {}},
        {"a little nearer", {50, 4.998}, 5, "((0|0|W)\\(100|0|W)\\L)|0.502|SC", {50.2, 0}},
    };
    for (const Case& c : cases)
        check(Rule::calcIntPtByLine, c);
}

TEST_F(SnapPoints, OnALineSquareToTheBasePoint)
{
    // The reach is measured from the cursor to the foot: (0, -255) lies on G0 but 77.5 from the
    // foot, so nothing is found. The foot may lie beyond the end of a drawn segment, here at x =
    // -77.5 for one that starts at 0.
    const Case cases[] = {
        {"guide line", {-75, -250}, 10, "(-77.5|100|W)|G0|V", {-77.5, -255}},
        {"on the guide line, but far from the foot", {0, -255}, 10, "", {}},
        {"beyond the end of a drawn segment",
         {-75, 2},
         5,
         "(-77.5|100|W)|((0|0|W)\\(100|0|W)\\L)|V",
         {-77.5, 0}},
    };
    for (const Case& c : cases)
        check(Rule::calcVerticalPtByLine, c);
}

TEST_F(SnapPoints, NeedABasePoint)
{
    const Point cursor(-77.5, -255);
    for (const auto search : {Rule::calcIntPtByLine, Rule::calcVerticalPtByLine}) {
        // The wide reach of 400 rules out distance as a cause, so the nulls come from a base point
        // that can't be resolved or from the null outline.
        EXPECT_TRUE(search(&member.outline(), "(G3|G0|I0)", cursor, {}, 400));
        EXPECT_FALSE(search(&member.outline(), "Z99", cursor, {}, 400));
        EXPECT_FALSE(search(nullptr, "(G3|G0|I0)", cursor, {}, 400));
    }
}
