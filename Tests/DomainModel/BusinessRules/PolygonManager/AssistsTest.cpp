/*
 * Checks how the polygon manager of a section finds, makes and keeps assist points and lines by
 * formula, and how it rewrites the formulas of bars that refer to each other. The fixture gives
 * the manager an outline and a cover, from which the guide lines G0 to G3 and their points follow.
 * Bars then go through two steps: recalcBarAssist settles the formula text, and recalc works out
 * the place from it. Assists made on the way stay in a cache shared by these calls until
 * clearAllAssists empties it, while guide points and lines outlast that.
 */
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommonData/IZuRebarSettingData.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "PlaneAlgorithms/PolygonTools.h"

#include <gtest/gtest.h>

using Point = hxr::CVec2<double>;
using PolygonPtr = hxr::CRefPtr<hxr::CPolygon>;

namespace {

// A section of 1000 by 600 around the origin with a cover of 50.
class Assists : public testing::Test
{
protected:
    Assists() { setSize(1000, 600); }

    // Outline and cover have to be set before calcSectionPoly, which derives the guide lines from
    // them. A height of 600 with a cover of 50 puts G0 at y = -(300 - 50) = -250.
    void setSize(double width, double height)
    {
        const PolygonPtr outline(tqv::createRectangle(width, height, {0, 0}));
        manager.syncSectionPoly(outline.get(), {});
        manager.syncSectionDefBhc(50, "50");
        manager.calcSectionPoly();
    }

    static ZuAssistPoint barPoint(const QString& name, const QString& formula)
    {
        ZuAssistPoint point(Elment_CustomLine, 0, formula);
        point.setName(name);
        return point;
    }
    static ZuAssistLine barLine(const QString& name, const QString& formula)
    {
        ZuAssistLine line(0, formula);
        line.setName(name);
        return line;
    }

    // As the section does it when everything is recalculated
    void recalc(const std::vector<ZuSBESelectableObj*>& barObjects)
    {
        // Without this, assists placed on an earlier outline could still answer for their
        // formulas.
        manager.clearAllAssists();
        // The formulas of all given bars are settled before the first place is worked out, so the
        // second loop meets final texts.
        for (ZuSBESelectableObj* object : barObjects)
            manager.recalcBarAssist(object, {});
        for (ZuSBESelectableObj* object : barObjects)
            manager.recalc(object);
    }

    // Guide points and lines are not counted, so looking them up must leave this number alone.
    int cachedObjects() const { return manager.getAssistPointCount() + manager.getAssistLineCount(); }

    // The order of these members matters: section is built with the address of context, and
    // manager refers to an object that section holds.
    ZuSBEContext context{0, Elment_CustomLine, nullptr, nullptr};
    ZuSBESectionBarEO section{&context, nullptr, 0x40300};
    ZuSBEPolygonManager& manager = *section.getSBEPolygonMgr();
};

} // namespace

// The flag tells whether a missing object may be made. With false, even a valid formula gives null
// until something has put it in the cache; with true, a formula that cannot be evaluated gives
// null and leaves nothing behind.
TEST_F(Assists, FormulasAreKnownByTheirText)
{
    EXPECT_EQ(manager.getGeoPointByFormula("G0|0.5|SC", false), nullptr);
    EXPECT_EQ(manager.getGeoPointByFormula("G0|G9|I0", true), nullptr);
    EXPECT_EQ(cachedObjects(), 0);

    ZuAssistPoint* middle = manager.getGeoPointByFormula("(G0|0.5|SC)", true);
    ASSERT_TRUE(middle);
    EXPECT_EQ(middle->formula(), "G0|0.5|SC");
    EXPECT_EQ(middle->point(), Point(0, -250));
    EXPECT_EQ(manager.getGeoPointByFormula("G0|0.5|SC", false), middle);
    EXPECT_EQ(manager.getGeoPointByFormula("(G0)|(0.5)|SC", true), middle); // another text for it
    EXPECT_EQ(cachedObjects(), 1);

    // Guide points answer for their own formulas.
    EXPECT_EQ(manager.getGeoPointByFormula("(G0|S)", true), manager.getGeoPointByName("P0"));
    EXPECT_EQ(manager.getGeoPointByFormula("P0", true), manager.getGeoPointByName("P0"));
    EXPECT_EQ(cachedObjects(), 1);

    // The pointer in middle is not used after this, since its point has left the cache.
    manager.clearAllAssists();
    EXPECT_EQ(cachedObjects(), 0);
    EXPECT_EQ(manager.getAssistPointByIndex(0), nullptr);
    EXPECT_EQ(manager.getGeoPointByFormula("G0|0.5|SC", false), nullptr);
    EXPECT_TRUE(manager.getGeoPointByFormula("G0|S", false));
    EXPECT_TRUE(manager.getGeoLineByName("G3"));
}

TEST_F(Assists, CacheDoesNotGrow)
{
    // Nested operands and extra brackets are mixed on purpose: different spellings of the same
    // thing must not add entries round after round.
    const QStringList points{"((G0|S)\\(G1|S)\\L)|M", "(P0\\P3\\L)|M",     "G0|(0.25)|SC",
                             "(G0|G1|I0)|5|5|OC",     "((10|20|W))",       "(G0)|((G1))|I0",
                             "((G0)|S)|(G2)|V",       "P1|(10|20|W)|0|LLP"};
    const QStringList lines{"(G0|S)\\(G1|S)\\L", "P0\\P3\\L", "(G0|S)\\(G0|E)\\L", "P0\\((G1)|M)\\P3\\A"};
    ZuAssistPoint corner = barPoint("Z0", "G0|G1|I0");
    ZuAssistPoint inner = barPoint("Z1", "(G0|G1|I0)|-50|50|OC");
    ZuAssistLine hoop = barLine("X0", "Z1\\(G3|M)\\L");

    const std::vector<ZuSBESelectableObj*> barObjects{&corner, &inner, &hoop};

    for (const bool recalculates : {false, true}) { // the section does; without it the old places stay
        int count = 0;
        for (int i = 0; i < 100; ++i) {
            // The width changes in each round, so places kept from the round before are out of
            // date.
            setSize(i % 2 == 0 ? 800 : 1000, 600);
            if (recalculates)
                recalc(barObjects);
            for (const QString& formula : points)
                ASSERT_TRUE(manager.getGeoPointByFormula(formula, true));
            for (const QString& formula : lines)
                ASSERT_TRUE(manager.getGeoLineByFormula(formula, true));
            for (ZuSBESelectableObj* object : barObjects) {
                manager.recalcBarAssist(object, {});
                manager.recalc(object);
            }
            // The first five rounds may still add entries. From the sixth on, the count has to
            // stay at that of the fifth.
            if (i < 5)
                count = cachedObjects();
            ASSERT_EQ(cachedObjects(), count) << i;
        }
    }
}

// A bar whose operand matches another bar's formula gets that bar's name instead, and a bar with
// the same whole formula becomes just the name, as X1 becomes X0.
TEST_F(Assists, BarsReferToEachOtherByName)
{
    ZuAssistPoint middle = barPoint("Z0", "G0|0.5|SC");
    ZuAssistLine tie = barLine("X0", "(G0|0.5|SC)\\(G2|M)\\L");
    ZuAssistLine onTie = barLine("X1", "(G0|0.5|SC)\\(G2|M)\\L");
    ZuAssistPoint between = barPoint("Z1", "X0|M");
    recalc({&middle, &tie, &onTie, &between});
    // Starts from the texts that the first run has rewritten, so the names must also survive a
    // repeat.
    recalc({&middle, &tie, &onTie, &between});
    manager.recalcBarAssist(&middle, {}); // it is known now, but must not come to be defined by its own name
    EXPECT_EQ(middle.formula(), "G0|0.5|SC");
    EXPECT_EQ(tie.formula(), "Z0\\(G2|M)\\L");
    EXPECT_EQ(onTie.formula(), "X0");
    EXPECT_EQ(between.formula(), "X0|M");

    // When the first two bars go, the others must not name them any more, not even through a formula of theirs.
    manager.recalcBarAssist(&onTie, {"X0", "Z0"});
    // The list holds names that may no longer be used. X0 is replaced by its formula, and the Z0
    // inside that formula is written out in turn.
    manager.recalcBarAssist(&between, {"X0", "Z0"});
    EXPECT_EQ(onTie.formula(), "(G0|0.5|SC)\\(G2|M)\\L");
    EXPECT_EQ(between.formula(), "((G0|0.5|SC)\\(G2|M)\\L)|M");
    // G2 moves to y = 400 - 50 = 350 and G0 to -350, so the middle of X1 falls on the origin.
    setSize(1000, 800);
    recalc({&onTie, &between});
    EXPECT_EQ(onTie.line()->EndPoint(), Point(0, 350));
    EXPECT_EQ(between.formula(), "X1|M");
    EXPECT_EQ(between.point(), Point(0, 0));
}

TEST_F(Assists, NamesThatLeadBackOrGrowAreRefused)
{
    ZuAssistPoint first = barPoint("Z0", "100|0|W");
    ZuAssistPoint second = barPoint("Z1", "Z0|10|0|OC");
    recalc({&first, &second});
    // Closes a circle, as Z1 is already defined by Z0. With both names barred there is no formula
    // left to write out, so Z1 falls back to its place, 100 + 10 = 110.
    first.setFormula("Z1|10|0|OC");
    manager.recalcBarAssist(&first, {});
    manager.recalcBarAssist(&second, {"Z0", "Z1"});
    EXPECT_EQ(second.formula(), "110.000|0.000|W");

    // Written out, the last one would be 2^60 times as long as the first.
    std::vector<ZuAssistPoint> points{barPoint("Z0", "100|0|W")};
    QStringList names{"Z0"};
    for (int i = 1; i < 60; ++i) {
        // Kept in its own string, because after the append last() gives the new name.
        const QString former = names.last();
        names.append("Z" + QString::number(i));
        points.push_back(barPoint(names.last(), former + '|' + former + "|0|LLP"));
    }
    manager.clearAllAssists();
    // Pointers to the points are taken only now that the vector has its final size, since
    // push_back may move its elements.
    for (ZuAssistPoint& point : points)
        manager.recalcBarAssist(&point, {});
    EXPECT_EQ(points.back().formula(), "Z58|Z58|0|LLP");
    manager.recalcBarAssist(&points.back(), names);
    EXPECT_EQ(points.back().formula(), "100.000|0.000|W");
}

TEST_F(Assists, FormulasThatFailFreezeTheBarUnlessTheyNameGuideLines)
{
    ZuAssistPoint point = barPoint("", "Z7|5|5|OC");
    // The last known place is what a failing formula is replaced by, rounded to three decimals,
    // and the point itself moves to the rounded place.
    point.setPoint({12.3456, -7});
    manager.recalc(&point);
    EXPECT_EQ(point.formula(), "12.346|-7.000|W");
    EXPECT_EQ(point.point(), Point(12.346, -7));

    // A rectangle has no G7, but a formula that names a guide line stays as it is, and so does the
    // unrounded place.
    ZuAssistPoint onGuideLine = barPoint("", "G7|S");
    onGuideLine.setPoint({12.3456, -7});
    manager.recalcBarAssist(&onGuideLine, {});
    manager.recalc(&onGuideLine);
    EXPECT_EQ(onGuideLine.formula(), "G7|S");
    EXPECT_EQ(onGuideLine.point(), Point(12.3456, -7));

    ZuAssistLine line = barLine("", "Z7\\P0\\L");
    // A frozen arc is written as start, middle and end. The half circle of radius 100 has its
    // middle at (0, 100).
    line.setLine(hxr::CRefPtr<hxr::CCurve2d>(new hxr::CArc2d({0, 0}, {100, 0}, {-100, 0}, 1)));
    manager.recalc(&line);
    EXPECT_EQ(line.formula(), "(100.000|0.000|W)\\(0.000|100.000|W)\\(-100.000|0.000|W)\\A");
    EXPECT_EQ(line.line()->Type(), hxr::CCurve2d::CircularArc);
}

TEST_F(Assists, LinesLeavePointsToSnapTo)
{
    for (const EnElmentType type : {Elment_CustomLine, Elment_Column}) {
        SCOPED_TRACE(type);
        section.setElementType(type);
        setSize(1000, 600);
        // The level line at y = 50 cuts the half circle of radius 100 at x = 86.6 and -86.6. The
        // line at y = -50 lies below it and adds no crossing.
        ZuAssistLine arc = barLine("X0", "(100|0|W)\\(0|100|W)\\(-100|0|W)\\A");
        ZuAssistLine level = barLine("X1", "(200|50|W)\\(-200|50|W)\\L");
        ZuAssistLine apart = barLine("X2", "(200|-50|W)\\(-200|-50|W)\\L");
        recalc({&arc, &level, &apart});

        EXPECT_TRUE(manager.getGeoPointByFormula("100|0|W", false));
        EXPECT_TRUE(manager.isMidPt(manager.getGeoPointByFormula("(" + level.formula() + ")|M", false)));
        int crossings = 0;
        for (int i = 0; i < manager.getAssistPointCount(); ++i) {
            const ZuAssistPoint* point = manager.getAssistPointByIndex(i);
            if (!point->pType().startsWith("|I"))
                continue;
            ++crossings;
            // A copy, because the point goes when the cache is cleared. The recalc afterwards must
            // bring the points back in the same order, as the loop goes on by index.
            QString formula = point->formula();
            manager.clearAllAssists(); // so that it is evaluated, not looked up
            Point evaluated;
            EXPECT_TRUE(manager.parsePoint(formula, evaluated));
            recalc({&arc, &level, &apart});
            EXPECT_EQ(manager.getAssistPointByIndex(i)->point(), evaluated) << formula.toStdString();
        }
        EXPECT_EQ(crossings, 4); // two, named from either line
    }
}

TEST_F(Assists, CrossingsOfADrawnLine)
{
    const hxr::CLine2d drawn({0, -1000}, {0, 0});
    EXPECT_EQ(manager.getIntersectPtsByLine(&drawn, {}), QList<Point>{Point(0, -250)}); // G0, but not G2
    // Making a line by formula puts it in the cache, and from then on it counts for crossings as
    // well as the guide lines.
    ASSERT_TRUE(manager.getGeoLineByFormula("(-9|-9|W)\\(9|-9|W)\\L", true));
    EXPECT_EQ(manager.getIntersectPtsByLine(&drawn, {}), (QList<Point>{Point(0, -250), Point(0, -9)}));
}

// The place is taken as given, not worked out, or the point would lie at (0, -250). A second call
// with the same formula moves the existing point, and an unknown operator is still refused.
TEST_F(Assists, GivenPlaceCounts)
{
    ZuAssistPoint* point = manager.createAssistPointByFormula({1, 2}, "(G0|0.5|SC)");
    ASSERT_TRUE(point);
    EXPECT_EQ(point->point(), Point(1, 2));
    EXPECT_EQ(manager.createAssistPointByFormula({3, 4}, "G0|0.5|SC"), point);
    EXPECT_EQ(point->point(), Point(3, 4));
    EXPECT_EQ(manager.createAssistPointByFormula({3, 4}, "G0|0.5|XX"), nullptr);
}
