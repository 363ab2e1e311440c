/*
 * Checks the evaluation of point and line formulas without a section. PlainScope answers the
 * evaluator's questions about named points and lines, the outline, the distances to bars and the
 * way of writing back, and tests change its fields to steer single cases. The parse functions take
 * the formula by reference and, when they succeed, replace it by a canonical text, so tests pass
 * copies and check the text as well as the geometry. A formula that fails must return false and
 * leave the given result as it was.
 */
#include "DomainModel/BusinessRules/PolygonManager/FormulaEvaluator.h"

#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "DomainModel/ZuSBEGeoCommon/ZuGuildPoint.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Geometry/CPolygon.h"

#include <gtest/gtest.h>

#include <map>
#include <random>

using Point = hxr::CVec2<double>;
using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

namespace {

// A few lines and points by name, and one formula that is known as a guide point.
class PlainScope final : public FormulaScope
{
public:
    PlainScope()
    {
        addLine("G0", new hxr::CLine2d({0, 0}, {100, 0}));
        addLine("G1", new hxr::CLine2d({40, -50}, {40, 50}));
        addLine("G2", new hxr::CLine2d({0, 30}, {100, 30}));
        addLine("X0", new hxr::CArc2d({0, 0}, {100, 0}, {-100, 0}, 1)); // the upper half circle
        // The same half circle run from the other end, so that its left side is outside and that
        // of X0 inside.
        addLine("X1", new hxr::CArc2d({0, 0}, {-100, 0}, {100, 0}, -1));
        // A name that is known but has no curve; formulas that need the line must fail, not just
        // those with unknown names.
        addLine("X2", nullptr);
        // The scope hands out stored points and evaluates nothing, so the place is set here to
        // match the formula. P0 is expected at the origin, the start of G0.
        points.emplace("Z0", ZuAssistPoint(25, 0, "25|10|W")).first->second.setPoint({25, 10});
        points.emplace("P0", ZuAssistPoint(25, 0, "G0|S"));
    }

    const ZuAssistPoint* findPoint(QString& formula) const override
    {
        // Changes the caller's text before the lookup, which is how the name P0 gets into the
        // canonical formula. The match is exact, so "(G0)|S" is not known.
        if (formula == "G0|S")
            formula = "P0";
        const auto found = points.find(formula);
        return found == points.end() ? nullptr : &found->second;
    }
    const ZuAssistLine* findLine(QString& formula) const override
    {
        const auto found = lines.find(formula);
        return found == lines.end() ? nullptr : &found->second;
    }
    bool canEvaluatePoints() const override { return true; }
    FormulaWriting formulaWriting() const override { return writing; }
    const hxr::CPolygon* outline() const override { return &section; }
    CrossingOrder crossingOrder() const override { return order; }
    bool getAlignDistance(const PlacedNow&, const hxr::CCurve2d&, const QString&, const QString&,
                          double& distance) const override // each in turn
    {
        // The first distance moves to the back and is handed out, so calls go through the list in
        // order and then start again: {10, 25} gives 10, 25, 10. The list is mutable because the
        // interface is const. A distance of 0 counts as none.
        std::rotate(alignDistances.begin(), alignDistances.begin() + 1, alignDistances.end());
        distance = alignDistances.back();
        return distance != 0;
    }
    QString getAlignSide() const override { return "\\R"; }
    // Scales the shift of arcs placed with AP: X0 with a distance of 10 comes to 100 - 10 * 0.5 =
    // 95 at its top.
    double getArcFactor() const override { return 0.5; }

    void addLine(const QString& formula, hxr::CCurve2d* curve) { lines[formula].setLine(CurvePtr(curve)); }

    std::map<QString, ZuAssistPoint> points;
    std::map<QString, ZuAssistLine> lines;
    FormulaWriting writing{.namesKnownOperands = true, .bracketsPoints = false, .rewritesCorners = true};
    hxr::CPolygon section{{{-500, -500}, {500, -500}, {0, 500}}};
    CrossingOrder order = CrossingOrder::NearerFirst;
    mutable std::vector<double> alignDistances{12.5};
};

} // namespace

TEST(Formulas, PointOperators)
{
    // Crossings extend both curves: G1 at x = 40 meets the full circle of X0 at y = 91.65 and
    // -91.65, the root of 10000 - 1600, although X0 is the upper half. A fraction that is no
    // number counts as 0, but a coordinate like that is refused. The "0" and "00" of LLP choose
    // different corners: x of the first point with y of the second, or the reverse.
    const struct
    {
        const char* formula;
        Point point;
        // Null marks a formula that must be refused.
        const char* canonical;
    } cases[] = {
        {"Z0", {25, 10}, "Z0"},
        {"((Z0))", {25, 10}, "Z0"},
        {"G0|S", {0, 0}, "P0"},
        {"G0|E", {100, 0}, "(G0|E)"},
        {"(X0)|M", {0, 100}, "(X0|M)"},
        {"G0|G1|I0", {40, 0}, "(G0|G1|I0)"},
        {"G1|X0|I0", {40, -91.6515138991}, "(G1|X0|I0)"}, // beyond the end of the line, the nearer one
        {"G1|X0|I1", {40, 91.6515138991}, "(G1|X0|I1)"},
        {"G0|(0.25)|SC", {25, 0}, "(G0|0.25|SC)"},
        {"G0|half|SC", {0, 0}, "(G0|half|SC)"},
        {"Z0|G0|-30|OF", {-5, 10}, "(Z0|G0|-30|OF)"},
        {"50|0|W|X0|0|OF", {0, 0}, nullptr},
        {"(50|0|W)|X0|78.5398163397|OF", {0, 50}, "((50|0|W)|X0|78.5398163397|OF)"}, // a concentric quarter
        {"100|-25.5|W", {100, -25.5}, "(100|-25.5|W)"},
        {"a|0|W", {}, nullptr},
        {"Z0|5|-2.5|OC", {30, 7.5}, "(Z0|5|-2.5|OC)"},
        {"Z0|G1|V", {40, 10}, "(Z0|G1|V)"},
        {"Z0|(200|300|W)|0|LLP", {25, 300}, "(Z0|(200|300|W)|0|LLP)"},
        {"Z0|(200|300|W)|00|LLP", {200, 10}, "(Z0|(200|300|W)|00|LLP)"},
        {"((G0|S)\\Z0\\L)|E", {25, 10}, "((P0\\Z0\\L)|E)"},
        {"G0|s", {}, nullptr},
        {"G0 |S", {}, nullptr},
        {"X2|S", {}, nullptr},
        {"Z9", {}, nullptr},
        {"Z0|1|2|3|OC", {}, nullptr},
        {"Z0|Z0|W", {}, nullptr},
    };
    PlainScope scope;
    for (const auto& c : cases) {
        SCOPED_TRACE(c.formula);
        QString formula = c.formula;
        // A value that no case expects, so that a result written in spite of a failure shows.
        Point point(-1, -1);
        if (!c.canonical) {
            EXPECT_FALSE(parsePointFormula(scope, formula, point));
            EXPECT_EQ(point, Point(-1, -1));
            EXPECT_EQ(deleteBraces(formula), c.formula);
            continue;
        }
        ASSERT_TRUE(parsePointFormula(scope, formula, point));
        EXPECT_LT(point.DistanceTo(c.point), 1e-6) << point.x << ' ' << point.y;
        EXPECT_EQ(formula, c.canonical);
        // The canonical text is evaluated once more and must come out unchanged, or formulas would
        // drift whenever they are recalculated.
        EXPECT_TRUE(parsePointFormula(scope, formula, point));
        EXPECT_EQ(formula, c.canonical);
    }
}

TEST(Formulas, LineOperators)
{
    // For the arc of radius 100 over a chord of 100, the middle rises by 100 - 86.60 = 13.40,
    // where 86.60 is the root of 10000 - 2500. Three points on one line given as plain coordinates
    // can never make an arc, so that formula is rewritten as a line.
    const struct
    {
        const char* formula;
        Point start, middle, end;
        const char* canonical;
    } cases[] = {
        {"(G0)", {0, 0}, {50, 0}, {100, 0}, "G0"},
        {"(G0|S)\\Z0\\L", {0, 0}, {12.5, 5}, {25, 10}, "(P0\\Z0\\L)"},
        {"G0|E\\X0|M\\X0|E\\A", {100, 0}, {0, 100}, {-100, 0}, "((G0|E)\\(X0|M)\\(X0|E)\\A)"},
        // On another outline the three points may make an arc again.
        {"P0\\(G0|M)\\(G0|E)\\A", {0, 0}, {50, 0}, {100, 0}, "(P0\\(G0|M)\\(G0|E)\\A)"},
        {"P0\\(G0|M)\\(G0|E)\\C", {0, 0}, {50, 0}, {100, 0}, "(P0\\(G0|M)\\(G0|E)\\C)"},
        {"(0|0|W)\\(50|0|W)\\(100|0|W)\\A", {0, 0}, {50, 0}, {100, 0}, "((0|0|W)\\(100|0|W)\\L)"},
        {"P0\\Z0\\P0\\A", {}, {}, {}, nullptr}, // no such arc
        {"P0\\(G0|E)\\100\\AS", {0, 0}, {50, 13.3974596}, {100, 0}, "(P0\\(G0|E)\\100\\AS)"},
        {"P0\\(G0|E)\\250.5\\S", {0, 0}, {50, -50}, {100, 0}, "(P0\\(G0|E)\\250.5\\S)"}, // radius 0
        {"P0\\L", {}, {}, {}, nullptr},
        {"P0\\Z0\\W", {}, {}, {}, nullptr},
        {"P0\\Z0\\l", {}, {}, {}, nullptr},
        {"X2", {}, {}, {}, nullptr},
    };
    PlainScope scope;
    for (const auto& c : cases) {
        SCOPED_TRACE(c.formula);
        QString formula = c.formula;
        CurvePtr curve;
        // Return value and curve have to agree, as callers may test either.
        ASSERT_EQ(parseLineFormula(scope, formula, curve), c.canonical != nullptr);
        ASSERT_EQ(bool(curve), c.canonical != nullptr);
        if (!curve)
            continue;
        EXPECT_EQ(formula, c.canonical);
        EXPECT_LT(curve->StartPoint().DistanceTo(c.start), 1e-6);
        // Start and end cannot tell an arc from its chord; the point at half the length can.
        EXPECT_LT(curve->GetPoint(curve->Length() / 2).DistanceTo(c.middle), 1e-6);
        EXPECT_LT(curve->EndPoint().DistanceTo(c.end), 1e-6);
    }
}

TEST(Formulas, PointsBesideBars)
{
    // The distance is 12.5 throughout. AT crosses the two shifted curves: G0 moves up to y = 12.5
    // and X0 shrinks to a radius of 87.5, so x is minus the root of 7656.25 - 156.25, which is
    // -86.60.
    const struct
    {
        const char* formula;
        Point point;
        const char* canonical;
    } cases[] = {
        {"(G0|M)|(G0|3|7|L)|AO", {50, 12.5}, "((G0|M)|(G0|3|7|L)|AO)"},
        {"(G0|M)|((G0)|3|7|R)|AO", {50, -12.5}, "((G0|M)|(G0|3|7|R)|AO)"},
        {"(0|100|W)|(X0|3|7|L)|AO",
         {0, 87.5},
         "((0|100|W)|(X0|3|7|L)|AO)"}, // square to the arc, not to its chord
        {"(0|100|W)|(X1|3|7|L)|AO", {0, 112.5}, "((0|100|W)|(X1|3|7|L)|AO)"},
        {"(G0|M)|(G0|3|7|X)|AO", {}, nullptr},
        {"(G0|M)|(X2|3|7|L)|AO", {}, nullptr},
        {"P0|(G0|3|7|L)|(G1|3|8|R)|AT", {27.5, 12.5}, "(P0|(G0|3|7|L)|(G1|3|8|R)|AT)"}, // both to the left
        {"(9|9|W)|(G0|3|7|L)|(X0|3|8|L)|AT", {-86.6025404, 12.5}, "((9|9|W)|(G0|3|7|L)|(X0|3|8|L)|AT)"},
        {"Z0|(60|70|W)|G0|ALB", {60, 10}, "(Z0|(60|70|W)|G0|ALB)"},
        {"Z0|(60|70|W)|X2|ALB", {}, nullptr},
    };
    PlainScope scope;
    for (const auto& c : cases) {
        SCOPED_TRACE(c.formula);
        QString formula = c.formula;
        Point point;
        ASSERT_EQ(parsePointFormula(scope, formula, point), c.canonical != nullptr);
        // Holds for refused formulas too, whose point must keep its initial value.
        EXPECT_LT(point.DistanceTo(c.point), 1e-6) << point.x << ' ' << point.y;
        if (c.canonical) {
            EXPECT_EQ(formula, c.canonical);
        }
    }
}

TEST(Formulas, LinesBesideBars)
{
    // Where two bars are given, the larger distance decides together with its side: 10 to the left
    // and 25 to the right give -25. Distances as close as 10.0005 and 10 count as equal, and the
    // second is used. An arc without room for the shift stays where it is.
    const struct
    {
        const char* name;
        const char* formula;
        std::vector<double> distances;
        // NAN marks a case that must fail.
        double y; // of the middle
    } cases[] = {
        {"left", "G0\\(3\\7\\L)\\\\AP", {10}, 10},
        {"the side that turns the sign", "G0\\(3\\7\\R)\\\\AP", {10}, -10},
        {"the farther bar counts", "G0\\(3\\7\\L)\\(4\\7\\R)\\AP", {10, 25}, -25},
        {"the first is farther", "G0\\(3\\7\\L)\\(4\\7\\R)\\AP", {12, 10}, 12},
        {"nearly equal: the second", "G0\\(3\\7\\L)\\(4\\7\\L)\\AP", {10.0005, 10}, 10},
        {"no side, no distance", "G0\\(3\\7\\-)\\(4\\7\\-)\\AP", {10}, 0},
        {"beside an arc", "X0\\(3\\7\\L)\\\\AP", {10}, 95},
        {"no room inside the arc", "X0\\(3\\7\\L)\\\\AP", {300}, 100},
        {"no distance for the second", "G0\\(3\\7\\L)\\(4\\7\\L)\\AP", {10, 0}, NAN},
        {"unknown side", "G0\\(3\\7\\l)\\\\AP", {10}, NAN},
        {"without a line", "X2\\(3\\7\\L)\\\\AP", {10}, NAN},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        // A new scope for each case, since the distances turn with every call and have to begin at
        // the first.
        PlainScope scope;
        scope.alignDistances = c.distances;
        QString formula = c.formula;
        CurvePtr curve;
        ASSERT_EQ(parseLineFormula(scope, formula, curve), !std::isnan(c.y));
        EXPECT_EQ(deleteBraces(formula), c.formula);
        if (curve) {
            EXPECT_NEAR(curve->GetPoint(curve->Length() / 2).y, c.y, 1e-9);
        }
    }
}

// A line that is known by its formula has no brackets. As an operand it needs them.
TEST(Formulas, KnownLineAsOperand)
{
    PlainScope scope;
    scope.addLine("P0\\Z0\\L", new hxr::CLine2d({0, 0}, {25, 10}));
    QString formula = "(P0\\Z0\\L)\\(3\\7\\-)\\\\AP";
    CurvePtr curve;
    // The second round starts from the rewritten text, so brackets must neither pile up nor get
    // lost.
    for (int i = 0; i < 2; ++i) {
        ASSERT_TRUE(parseLineFormula(scope, formula, curve));
        EXPECT_EQ(formula, "((P0\\Z0\\L)\\(3\\7\\-)\\\\AP)");
    }
}

TEST(Formulas, WaysOfWritingBack)
{
    const FormulaWriting live{.namesKnownOperands = true, .bracketsPoints = false, .rewritesCorners = true};
    const FormulaWriting container{
        .namesKnownOperands = false, .bracketsPoints = true, .rewritesCorners = false};
    // With names allowed, a known operand is replaced by its name. In the container way it keeps
    // its text and gets brackets, so Z0 becomes (Z0), while the operands of LLP and ALB stay
    // exactly as written, double brackets included.
    const struct
    {
        const char* formula;
        const char* live;
        const char* container;
    } cases[] = {
        {"((G0)|S)|1|1|OC", "(P0|1|1|OC)", "(((G0|S))|1|1|OC)"}, // "G0|S" is known, "(G0)|S" is not
        {"Z0|1|1|OC", "(Z0|1|1|OC)", "((Z0)|1|1|OC)"},
        {"(G0|S)|((Z0))|1|LLP", "(P0|Z0|1|LLP)", "((G0|S)|((Z0))|1|LLP)"},
        {"(G0|S)|((Z0))|G0|ALB", "(P0|Z0|G0|ALB)", "((G0|S)|((Z0))|G0|ALB)"},
        {"((G0|S)\\Z0\\L)|M", "((P0\\Z0\\L)|M)", "(((P0)\\(Z0)\\L)|M)"},
    };
    PlainScope scope;
    for (const auto& c : cases) {
        SCOPED_TRACE(c.formula);
        for (const auto& [writing, expected] : {std::pair(live, c.live), std::pair(container, c.container)}) {
            scope.writing = writing;
            // A new copy for either way, because parsing rewrites the text.
            QString formula = c.formula;
            Point point;
            EXPECT_TRUE(parsePointFormula(scope, formula, point));
            EXPECT_EQ(formula, expected);
        }
    }
}

TEST(Formulas, ResultsBeyondAllNumbersFail)
{
    PlainScope scope;
    // The inputs are finite, but the results are not: 1e308 + 1e308 exceeds the largest double,
    // about 1.8e308, and so does 1e308 times the length of the arc.
    for (QString formula : {"((0|0|W)\\(50|50|W)\\(100|0|W)\\A)|1e308|SC", "(1e308|0|W)|1e308|0|OC"}) {
        Point point(1, 2);
        EXPECT_FALSE(parsePointFormula(scope, formula, point)) << formula.toStdString();
        EXPECT_EQ(point, Point(1, 2));
    }
    // Both ends are valid numbers, yet the distance between them overflows.
    QString endless = "(-1e308|0|W)\\(1e308|0|W)\\L";
    CurvePtr curve;
    EXPECT_FALSE(parseLineFormula(scope, endless, curve));
    EXPECT_FALSE(curve);
}

TEST(Formulas, DamagedTextsAreRefused)
{
    PlainScope scope;
    Point point;
    CurvePtr curve;
    // Empty operands, lone separators and unbalanced brackets must be turned down by both parsers.
    for (const char* text : {"", "(", ")", "()", "|", "\\", "|||||", "\\\\\\L", ")|(", "(|S)", "((((|M"}) {
        SCOPED_TRACE(text);
        QString formula = text;
        EXPECT_FALSE(parsePointFormula(scope, formula, point));
        EXPECT_FALSE(parseLineFormula(scope, formula, curve));
    }

    // A long chain of points, each placed from the one before, still counts as drawn.
    const auto nested = [](int depth) {
        // Wraps Z0 in the given number of steps, so a depth of 2 gives ((Z0|1|0|OC)|1|0|OC). Each
        // step moves the point by 1 in x, and 200 steps lead from 25 to 225.
        return QString("(").repeated(depth) + "Z0" + QString("|1|0|OC)").repeated(depth);
    };
    QString drawn = nested(200);
    ASSERT_TRUE(parsePointFormula(scope, drawn, point));
    EXPECT_EQ(point, Point(225, 10));
    EXPECT_EQ(drawn, nested(200));
    // Nesting has a limit somewhere between 200 and 3000 levels; beyond it the formula fails like
    // any other.
    QString endless = nested(3000);
    EXPECT_FALSE(parsePointFormula(scope, endless, point));

    // Whatever evaluates has a canonical form that stays.
    const char* pieces[] = {"G0", "G1",   "X0",  "Z0",  "P0", "12.5", "0",   "|",   "|",   "\\",  "\\",  "(",
                            ")",  "(",    ")",   "|S",  "|M", "|E",   "|I0", "|I1", "|SC", "|OF", "|OC", "|V",
                            "|W", "|LLP", "|AO", "|AT", "|L", "|R",   "\\L", "\\A", "\\C", "\\S", "\\AP"};
    // A fixed seed, so each run tries the same texts and a failure can be repeated.
    std::mt19937 random(7);
    int evaluated = 0;
    for (int i = 0; i < 20000; ++i) {
        QString text;
        // Runs once more than the number drawn, which gives 1 to 12 pieces.
        for (int k = random() % 12; k >= 0; --k)
            text += pieces[random() % std::size(pieces)];
        QString formula = text;
        // The outcome does not matter here; the line parser just has to cope with the text. It
        // gets a copy, so the point parser below sees the original.
        parseLineFormula(scope, formula, curve);
        if (!parsePointFormula(scope, text, point))
            continue;
        ++evaluated;
        SCOPED_TRACE(text.toStdString());
        Point again;
        ASSERT_TRUE(parsePointFormula(scope, text, again)); // may find the whole formula known now
        // Taken after the second pass, as that one may still shorten the text to a name. The third
        // must change nothing.
        const QString canonical = text;
        ASSERT_TRUE(parsePointFormula(scope, text, again));
        EXPECT_EQ(text, canonical);
        EXPECT_EQ(again, point);
    }
    // Keeps the test from passing merely because hardly a random text could be evaluated.
    EXPECT_GT(evaluated, 100);
}
