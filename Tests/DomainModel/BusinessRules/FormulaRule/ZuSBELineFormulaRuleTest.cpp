/*
 * Checks the formula texts that describe line bars laid around or through point bars: hoops,
 * single segments, open paths and rectangles known from two corners. Some tests let evaluate turn
 * the formulas into curves on the outline and compare the geometry; the others compare the texts
 * alone. A corner without a known bar has the id -1 and an empty text, which the rule fills in
 * place where it can. The last tests pin the results for a section without an outline and for too
 * few points.
 */
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"

#include "DomainModel/ZuSBECommon/Curves.h"
#include "Geometry/CCoedgeList.h"
#include "Modeling/DebugMessageMgr.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

using Point = hxr::CVec2<double>;
using Rule = ZuSBELineFormulaRule;
using PathPtr = hxr::CRefPtr<hxr::CCoedgeList>;

namespace {

// As the given line bar would run along the formulas.
PathPtr evaluate(SectionFixture& member, const QStringList& formulas, ZuSBELineBarEO& bar)
{
    // The bar's placement goes in with the formulas because the distance a path keeps from its
    // point bars includes half the line bar's own diameter, as the 9 for C10 and C8 in the coping
    // test shows.
    return PathPtr(member.outline().parseToWQNLines(formulas, placedNow(bar)));
}

hxr::CBox2<double> boxOf(const hxr::CCoedgeList& path)
{
    hxr::CBox2<double> box;
    for (int i = 0; i < path.CoedgeCount(); ++i)
        box.Unite(path.GetCurve(i)->Box());
    return box;
}

void expectNear(const Point& actual, const Point& expected)
{
    EXPECT_NEAR(actual.x, expected.x, 0.01);
    EXPECT_NEAR(actual.y, expected.y, 0.01);
}

} // namespace

TEST(ZuSBELineFormulaRule, LaysHoopsWhereTheSamplesHaveThem)
{
    struct Case
    {
        const char* name;
        int sample;
        int hoop;
        QStringList (*layOut)(const QList<int>& barIDs, const ZuSBESectionBarEO* section, bool revertSide);
        bool isStoredText; // else the stored formula has come to name other objects
    };
    // getCircleFormula takes its arguments in another order than the layOut pointer, so a lambda
    // without captures adapts it.
    const auto circle = [](const QList<int>& barIDs, const ZuSBESectionBarEO* section, bool revertSide) {
        return Rule::getCircleFormula(barIDs, revertSide, section);
    };
    const Case cases[] = {
        {"rectangle in a column", sample::kRectangularColumn, 7, Rule::getRectLinesFormulaByAlignBars, true},
        {"one of two rectangles", sample::kLShapedColumn, 10, Rule::getRectLinesFormulaByAlignBars, true},
        {"rectangle in a parapet", sample::kParapet, 5, Rule::getRectLinesFormulaByAlignBars, true},
        {"skew rectangle", sample::kCoping, 5, Rule::getRectLinesFormulaByAlignBars, true},
        {"polygon with a re-entrant corner", sample::kEave, 7, Rule::getPolyLinesFormula, true},
        {"circle", sample::kCircularColumn, 9, circle, false},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        SectionFixture member(c.sample);
        ZuSBELineBarEO& hoop = member.lineBar(c.hoop);
        member.section().setMaxBarID(c.hoop); // the hoop gets the id of the stored one

        const QStringList formulas =
            c.layOut(hoop.getbarArr(), &member.section(), member.builder().needRevertAlignSide());
        const PathPtr path = evaluate(member, formulas, hoop);
        ASSERT_EQ(path->CoedgeCount(), hoop.getLineCount());
        for (int i = 0; i < hoop.getLineCount(); ++i) {
            // The curves have to match in each case. The texts match only where isStoredText is
            // set; for the circle each formula has to differ from the stored one.
            EXPECT_TRUE(ZuSBECommon::isEqualCurve(path->GetCurve(i), hoop.getLine(i), false, 0.01));
            EXPECT_EQ(formulas[i] == hoop.getFormula(i), c.isStoredText) << formulas[i].toStdString();
        }
    }
}

TEST(ZuSBELineFormulaRule, KeepsOutsideTheBarsInBothDirections)
{
    struct Case
    {
        const char* name;
        int sample;
        int bar;
        QList<int> barIDs;
        Point middle;
    };
    // Both directions must give the same middle. In the column this is the guide line at y = -255
    // moved 15 outwards, to -270. In the middle of the section the path from bar 6 to bar 5 still
    // keeps 15 off, at y = -15.
    const Case cases[] = {
        {"column", sample::kRectangularColumn, 7, {1, 2}, {0, -270}},
        {"column, backwards", sample::kRectangularColumn, 7, {2, 1}, {0, -270}},
        {"parapet", sample::kParapet, 5, {2, 3}, {46, 0}},
        {"parapet, backwards", sample::kParapet, 5, {3, 2}, {46, 0}},
        {"through the middle of the section", sample::kRectangularColumn, 7, {6, 5}, {0, -15}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        SectionFixture member(c.sample);
        const QStringList formulas =
            Rule::getLineFormula(c.barIDs, &member.section(), member.builder().needRevertAlignSide());
        const PathPtr path = evaluate(member, formulas, member.lineBar(c.bar));
        ASSERT_EQ(path->CoedgeCount(), 1);
        expectNear(path->GetCurve(0)->Box().Center(), c.middle);
    }
}

// Bar 3 of the coping stands lower than bar 4, so that two of the rectangles have a corner without a bar.
TEST(ZuSBELineFormulaRule, CompletesARectangleFromAnyTwoOppositeBars)
{
    struct Case
    {
        const char* name;
        QList<int> barIDs;
        QList<int> completed;
        double top;
    };
    const double bar3 = SectionFixture(sample::kCoping).pointBar(3).getPoint(0).y;
    const double bar4 = SectionFixture(sample::kCoping).pointBar(4).getPoint(0).y;
    // From bars 1 and 3 the rule finds bar 2 at the lower right, but bar 4 stands higher than the
    // fourth corner, so that id stays -1. The corners are listed from the bar given first.
    const Case cases[] = {
        {"lower left", {1, -1, 3, -1}, {1, 2, 3, -1}, bar3},
        {"upper right", {3, -1, 1, -1}, {3, -1, 1, 2}, bar3},
        {"lower right", {2, -1, 4, -1}, {2, -1, 4, 1}, bar4},
        {"upper left", {4, -1, 2, -1}, {4, 1, 2, -1}, bar4},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        SectionFixture member(sample::kCoping);
        // A copy, because the two-point call fills in the ids and the corners; the one-step
        // variant below starts again from c.barIDs.
        QList<int> barIDs = c.barIDs;
        QStringList corners = Rule::getFormulaDataByAlignBars(barIDs, &member.section());
        const QStringList formulas =
            Rule::getRectLinesFormulaByTwoPoints(corners, barIDs, &member.section(), true);
        EXPECT_EQ(barIDs, c.completed);
        EXPECT_EQ(formulas, Rule::getRectLinesFormulaByAlignBarsTwoPoints(c.barIDs, &member.section(), true));

        constexpr double offset = 9; // half of C10 and C8
        const PathPtr path = evaluate(member, formulas, member.lineBar(5));
        EXPECT_EQ(path->CoedgeCount(), 4);
        const hxr::CBox2<double> box = boxOf(*path);
        expectNear(box.minPt, {-112 - offset, -32 - offset});
        expectNear(box.maxPt, {112 + offset, c.top + offset});
    }

    SectionFixture member(sample::kCoping);
    QList<int> barIDs{1, -1, 3, -1};
    QStringList corners{"G0|G3|I0", "", "G1|G2|I0", ""};
    Rule::complementRectLinesFormulaByTwoPoints(corners, barIDs, &member.section());
    // The corner that has a bar gets a formula of the same form as the given ones, while the
    // corner without a bar is named by the two given corners.
    EXPECT_EQ(corners, QStringList({"G0|G3|I0", "G0|G1|I0", "G1|G2|I0", "(G0|G3|I0)|(G1|G2|I0)|0|LLP"}));
}

TEST(ZuSBELineFormulaRule, MakesAFlatRectangleOneSegment)
{
    struct Case
    {
        const char* opposite;
        int segments;
    };
    SectionFixture member(sample::kRectangularColumn);
    // A rectangle is flat when its width or its height is below 5: 4.99 gives one segment between
    // the two given corners, 5 gives four. The size counts and not the sign, so -5 gives four as
    // well.
    for (const Case& c : {Case{"4.99|80|W", 1}, {"-80|4.99|W", 1}, {"5|80|W", 4}, {"-80|-5|W", 4}}) {
        SCOPED_TRACE(c.opposite);
        QStringList corners{"0|0|W", "", c.opposite, ""};
        QList<int> barIDs{-1, -1, -1, -1};
        const QStringList formulas =
            Rule::getRectLinesFormulaByTwoPoints(corners, barIDs, &member.section(), false);
        EXPECT_EQ(formulas.size(), c.segments);
        // There are no bars to keep off.
        EXPECT_EQ(formulas[0],
                  c.segments == 1 ? "(0|0|W)\\(" + corners[2] + ")\\L" : "(0|0|W)\\(" + corners[1] + ")\\L");
    }
}

TEST(ZuSBELineFormulaRule, MixesSegmentsOfKnownKindsOnly)
{
    struct Case
    {
        const char* name;
        QList<QList<int>> barIDs;
        QList<int> kinds;
        QStringList keywords;
    };
    // Kinds 0, 5 and 8 become the keywords L, A and C. An unknown kind, an arc with only two bars
    // or fewer kinds than segments empties the whole result, so a valid first segment doesn't
    // survive alone.
    const Case cases[] = {
        {"all kinds", {{1, 2}, {2, 5, 3}, {3, 4, 6}}, {0, 5, 8}, {"L", "A", "C"}},
        {"unknown kind", {{1, 2}, {2, 3}}, {0, 3}, {}},
        {"arc through two bars", {{1, 2}}, {5}, {}},
        {"a kind too few", {{1, 2}, {2, 3}}, {0}, {}},
    };
    SectionFixture member(sample::kRectangularColumn);
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        const QStringList formulas = Rule::getLineFormula(c.barIDs, c.kinds, &member.section(), false);
        ASSERT_EQ(formulas.size(), c.keywords.size());
        for (int i = 0; i < formulas.size(); ++i) {
            // The text closes with the first two bars of a segment, so for {2, 5, 3} it names 2
            // and 5. The 8 is the id a new bar would get here, the one after hoop 7.
            const QString ends = QString("\\%1)\\(%2\\8\\L)\\(%3\\8\\L)\\AP");
            EXPECT_TRUE(formulas[i].endsWith(ends.arg(c.keywords[i]).arg(c.barIDs[i][0]).arg(c.barIDs[i][1])))
                << formulas[i].toStdString();
        }
    }
}

TEST(ZuSBELineFormulaRule, KeepsEverySegmentOfAnOpenPath)
{
    SectionFixture member(sample::kRectangularColumn);
    // Three points give two segments and none back from the last point to the first; a single
    // point gives no formula.
    const QStringList formulas =
        Rule::getNoClosePolyLinesFormula({"G3|G0|I0", "G0|G1|I0", "G1|G2|I0"}, &member.section(), false);
    EXPECT_EQ(formulas, QStringList({"((G3|G0|I0)\\(G0|G1|I0)\\L)\\(8\\8\\L)\\(8\\8\\L)\\AP",
                                     "((G0|G1|I0)\\(G1|G2|I0)\\L)\\(8\\8\\L)\\(8\\8\\L)\\AP"}));
    EXPECT_TRUE(Rule::getNoClosePolyLinesFormula({"G3|G0|I0"}, &member.section(), false).isEmpty());
}

TEST(ZuSBELineFormulaRule, RunsThroughTheBarsWithoutAnOutline)
{
    SectionFixture member(sample::kRectangularColumn);
    // The third argument leaves the section without an outline, so the segment runs straight
    // between the points, keeps no distance from bars 1 and 2, and one warning is recorded.
    const ZuSBESectionBarEO section(&member.context(), &member.builder(), 0);
    const pelk::DebugWarningRecorder warnings;
    EXPECT_EQ(Rule::getLineFormula(QStringList{"0|0|W", "9|0|W"}, {1, 2}, &section, false),
              QStringList("(0|0|W)\\(9|0|W)\\L"));
    EXPECT_EQ(warnings.count(), 1);
}

TEST(ZuSBELineFormulaRule, RefusesTooFewPoints)
{
    SectionFixture member(sample::kRectangularColumn);
    const ZuSBESectionBarEO* section = &member.section();
    pelk::DebugWarningRecorder warnings;
    const auto isRefused = [&](const QStringList& formulas, const char* message) {
        // takeAll empties the recorder, so each check sees only the warnings of its own call. The
        // formulas are an argument and thus computed before this line runs.
        const auto reported = warnings.takeAll();
        return formulas.isEmpty() && reported.size() == 1 && reported[0].second == message;
    };
    constexpr const char* tooFew = "strPoints为空";
    const QStringList threeCorners{"G3|G0|I0", "G0|G1|I0", "G1|G2|I0"};

    EXPECT_TRUE(isRefused(Rule::getLineFormula(QList<int>{1}, section, false), tooFew));
    EXPECT_TRUE(isRefused(Rule::getLineFormula(threeCorners, {1}, section, false), tooFew));
    EXPECT_TRUE(isRefused(Rule::getCircleFormula({1, 2}, false, section), tooFew));
    EXPECT_TRUE(isRefused(Rule::getRectLinesFormula(threeCorners, {1, 2, 3}, section, false), tooFew));
    EXPECT_TRUE(
        isRefused(Rule::getRectLinesFormulaByAlignBars({1, 2, 3, 4}, nullptr, false), "pSBEEntityObj为空"));

    QStringList corners{"G3|G0|I0", ""};
    QList<int> barIDs{1, -1, 3, -1};
    Rule::complementRectLinesFormulaByTwoPoints(corners, barIDs, section);
    // The call above returns nothing, so an empty list is passed and only the warning is checked.
    // Two corners for four ids must leave both lists untouched.
    EXPECT_TRUE(isRefused({}, tooFew));
    EXPECT_EQ(corners, QStringList({"G3|G0|I0", ""}));
    EXPECT_EQ(barIDs, QList<int>({1, -1, 3, -1}));
}
