// Whatever outlines a member gets, its bars stay on their guide lines, and come back with the first one.
// SECTION_EDITOR_RANDOM_RUNS=10000 makes a long trial of it, SECTION_EDITOR_RANDOM_SEED another one,
// SECTION_EDITOR_RANDOM_FIRST_RUN=n begins with run n.

#include "DomainModel/BusinessRules/EditRule/ZuSBEPointBarEditRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"
#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"
#include "DomainModel/EntityObjects/HoopWrap.h"
#include "DomainModel/Services/ReshapedMember.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "PlaneAlgorithms/Intersection.h"
#include "StaticTexts/FormulaKeywords.h"
#include "Support/RandomChoice.h"
#include "Support/RecalculationWatch.h"

#include <QRegularExpression>

#include <iostream>

namespace {

// Eight runs in a row take one shape through the eight samples, so run 19 is sample 3 with the T.
// All ten shapes need 80 runs; 128 give the first six of them a second turn.
constexpr int kRuns = 128;
constexpr int kSamples = 8;
constexpr double kSamePlace = 0.01;  // where an arc touches a line, its crossings are no better
constexpr int kThinSide = 130;       // no room for the bars of both its faces
constexpr double kShortestRow = 100; // on a shorter piece of a side its bars would stand in one another
constexpr double kNarrowestHoop = 60;
const QStringList kDiameters = {"10", "12", "16", "20", "25"};

struct Sizes // of the parts that an outline is made of
{
    double a, b, c, d, e, f;
};

struct Shape
{
    const char* name;
    Corners (*corners)(const Sizes&);
};

// a is the width of the upright arm and b the height of the lower one; c and d are what each
// reaches beyond the other.
Corners cornersOfL(const Sizes& s)
{
    return {{0, 0}, {s.a + s.c, 0}, {s.a + s.c, s.b}, {s.a, s.b}, {s.a, s.b + s.d}, {0, s.b + s.d}};
}

const Shape kShapes[] = {
    {"rectangle",
     [](const Sizes& s) -> Corners {
         return {{0, 0}, {s.a, 0}, {s.a, s.b}, {0, s.b}};
     }},
    {"L", cornersOfL},
    {"T",
     [](const Sizes& s) -> Corners {
         // The top lies d above the higher underside: b = 300, e = 200 and d = 150 put it at 450,
         // which leaves 150 of flange on the right and 250 on the left.
         const double right = s.a + s.c + s.f, top = std::max(s.b, s.e) + s.d;
         return {{s.a, 0},     {s.a + s.c, 0}, {s.a + s.c, s.b}, {right, s.b},
                 {right, top}, {0, top},       {0, s.e},         {s.a, s.e}};
     }},
    {"U",
     [](const Sizes& s) -> Corners {
         const double right = s.a + s.c + s.f;
         return {{0, 0},           {right, 0}, {right, s.b + s.d}, {s.a + s.c, s.b + s.d},
                 {s.a + s.c, s.b}, {s.a, s.b}, {s.a, s.b + s.e},   {0, s.b + s.e}};
     }},
    {"cross",
     [](const Sizes& s) -> Corners {
         const double x2 = s.a + s.c, x3 = x2 + s.f, y2 = s.b + s.d, y3 = y2 + s.e;
         return {{s.a, 0}, {x2, 0},   {x2, s.b}, {x3, s.b}, {x3, y2}, {x2, y2},
                 {x2, y3}, {s.a, y3}, {s.a, y2}, {0, y2},   {0, s.b}, {s.a, s.b}};
     }},
    {"chamfered", [](const Sizes& s) { return cutRectangle(s.a + s.c, s.b + s.d, s.e / 10, 0); }},
    {"rounded", [](const Sizes& s) { return cutRectangle(s.a + s.c, s.b + s.d, s.e / 8, kQuarterCircle); }},
    {"L with a haunch",
     [](const Sizes& s) {
         // Half of the shorter inner side is the limit, so that a piece of each is left: e = 400
         // asks for 100, but c = 150 allows 75.
         return outlines::withCutInnerCorners(cornersOfL(s), std::min({20 + s.e / 5, s.c / 2, s.d / 2}));
     }},
    {"L with a rounded inner corner",
     [](const Sizes& s) { // up to where it becomes a side
         return outlines::withCutInnerCorners(cornersOfL(s), std::min({20 + s.e / 14, s.c / 2, s.d / 2}),
                                              kQuarterCircle);
     }},
    {"arched",
     [](const Sizes& s) -> Corners {
         return {{0, 0}, {s.a + s.c, 0}, {s.a + s.c, s.b, 0.1 + s.e / 1000}, {0, s.b}};
     }},
};

struct Counts
{
    int runs = 0;
    int outlines = 0;
    int thinOutlines = 0; // where the bars stood did not count there
    int bars = 0;
    int barsOnSides = 0;
    int barsWithoutCorner = 0;
};

// One member with bars on a first outline, which then gets one to three others and the first one
// again. check() runs the whole trial: the sides of the bars are noted on the first outline and
// compared after each change, their places at the end. The later outlines come through reopen() in
// some runs and through reshape() in the rest, as the constructor draws.
class RandomOutlines : private ReshapedMember, private RandomChoice
{
public:
    RandomOutlines(int run, Counts& counts)
        : ReshapedMember(sample::kRectangularColumn + run % kSamples), RandomChoice(run), m_counts(counts),
          m_shape(kShapes[run / kSamples % std::size(kShapes)]), m_isReopened(below(2))
    {
        isClockwise = isClockwise || (!m_isReopened && below(3) == 0); // the host turns them as they must be
    }

    void check()
    {
        // No thin sides here: the bars need room on the outline that sets the measure.
        const Sizes first = anySizes(0);
        reshape(m_shape.corners(first));
        layBars();
        if (m_isReopened)
            reopen(m_shape.corners(first));
        const Places places = this->places();
        // Left empty where the guide lines have no proper corners, and expectBarsOn() then finds
        // no side to compare.
        const Sides sides = haveSidesCorners() ? sidesOfBars() : Sides();

        ++m_counts.runs;
        for (int left = 1 + below(3); left > 0; --left) {
            const Sizes other = anySizes(2);
            change(other);
            // The smallest of all six counts, also when the shape does not use it: a rectangle
            // with a thin c is passed over as well.
            expectBarsOn(sides, std::ranges::min({other.a, other.b, other.c, other.d, other.e, other.f}));
        }
        change(first);
        EXPECT_TRUE(standsAt(places, kSamePlace)) << "after the first outline has come back";
    }

    std::string story() const { return m_story.join('\n').toStdString(); }

private:
    // With thinOnes at 2 each size drawn is thin with a chance of 1 in 12, from 40 to 130, and
    // otherwise lies from 150 to 550. So more than half of the outlines have no thin size.
    Sizes anySizes(int thinOnes) // in so many of 24
    {
        const auto any = [&] {
            const double more = below(1000000) / 1e6;
            return below(24) < thinOnes ? 40 + 90 * more : kThinSide + 20 + 400 * more;
        };
        // Braces evaluate the calls from left to right, so a run number gives the same sizes
        // again.
        Sizes sizes{any(), any(), any(), any(), any(), any()};
        // In a T this puts both undersides on one height, where the guide lines of two sides can
        // coincide.
        if (below(2)) { // sides on one level
            sizes.e = sizes.b;
            sizes.f = sizes.a;
        }
        m_story << QString("%1 of %2 %3 %4 %5 %6 %7")
                       .arg(m_shape.name)
                       .arg(sizes.a)
                       .arg(sizes.b)
                       .arg(sizes.c)
                       .arg(sizes.d)
                       .arg(sizes.e)
                       .arg(sizes.f);
        return sizes;
    }

    void change(const Sizes& sizes)
    {
        if (m_isReopened)
            reopen(m_shape.corners(sizes));
        else
            reshape(m_shape.corners(sizes));
    }

    void layBars()
    {
        section().deleteAllBars();
        // Without bars the guide lines move to where they are for an empty section, and the
        // corners and clicks below depend on them.
        recalculate();
        if (isColumnElementType(section().getElementType()))
            layFromLabel(QString("%1C%2")
                             .arg(outline().getCornerCountNonOverlap() + below(20))
                             .arg(oneOf(kDiameters)));
        else
            clickBars();
        layRow();
        layLineBars();
    }

    void clickBars()
    {
        for (int left = 4 + below(6); left > 0; --left) {
            const int aim = below(outline().getGuildPointCount());
            const ZuAssistPoint* point = click(outline().getGuildPointByIndex(aim)->point());
            if (!point || section().isHasBarAtPt(point->point()))
                continue;
            // Checked before the bar is laid, since it can push the guide lines deeper.
            EXPECT_TRUE(isInsideCovers(point->point(), guideLinesOf(point->formula())))
                << point->formula().toStdString();
            m_story << "bar at " + point->formula();
            ZuSBEPointBarEditRule::createPointBar(&section(), point->formula(), "1C" + oneOf(kDiameters), {});
            recalculate();
            // The new bar may have moved earlier ones, so all are measured again.
            expectCovers();
        }
    }

    // The distance from the centre to the outline, less half the diameter, must reach the cover:
    // with 25 of cover a C20 needs 35.
    void expectCovers()
    {
        for (const ZuSBEPointBarEO* bar : section().getPointBars()) {
            const Point place = bar->getPoint(0);
            EXPECT_GE(tqv::minDistance(place, outline().getPolygon()) - bar->getDiameter(0) / 2,
                      section().getProtectThickness() - kSamePlace)
                << bar->getBarText().toStdString() << " at " << place.x << ", " << place.y;
        }
    }

    void layRow()
    {
        const bool isBySpacing = !isColumnElementType(section().getElementType()) && below(2);
        const auto info =
            ZuSBEBarInfoEO::createSBEBarInfo(&builder(), isBySpacing ? "C12@150" : "2C12", PointBar);
        const ZuSideLine* side = oneOf(outline().getSideLines());
        if (side->getLine()->Length() < kShortestRow)
            return;
        const QString line = side->getFormula();
        m_story << "row along " + line;
        ZuSBESelectedBarEditRule::createMultiPointBar(&section(), info.get(), line,
                                                      {PointBar, ColumnSideBar, 0}, false);
        recalculate();
    }

    void layLineBars()
    {
        std::vector<int>
            bars; // not rows by spacing: with a smaller outline they lose bars that a line bar held on to
        for (const ZuSBEPointBarEO* bar : section().getPointBars()) {
            if (bar->getSBEBarInfo()->getSpace(1) == 0)
                bars.push_back(bar->getSBEID());
        }
        if (bars.empty())
            return;
        const auto bar = [&] { return oneOf(bars); };
        for (const auto& [from, to] : {std::pair(bar(), bar()), std::pair(bar(), bar())}) {
            if (from == to)
                continue;
            m_story << QString("line bar from %1 to %2").arg(from).arg(to);
            // The two bars are opposite corners of the hoop, so size tells its width and height.
            const Point size = pointBar(to).getPoint(0) - pointBar(from).getPoint(0);
            if (below(2) && std::min(std::abs(size.x), std::abs(size.y)) > kNarrowestHoop)
                dropIfOnRow(addHoop("C10@200", from, to));
            else
                addTie("A8@200", from, to);
        }

        QStringList corners;
        for (const ZuGuildPoint* point : outline().getCornerGuildPointNonOverlap())
            corners << '(' + point->formula() + ')';
        if (corners.size() < 3)
            return;
        // Two legs need three corners in a row: with six corners first is at most 3, and the
        // second leg ends at corner 5.
        const int first = below(corners.size() - 2);
        const auto leg = [&](int corner) { return corners[corner] + '\\' + corners[corner + 1] + "\\L"; };
        m_story << "open bar along " + leg(first) + ", on along " + leg(first + 1);
        ZuSBELineBarEO* open = addLineBar("C10@200", {}, {leg(first)});
        // The bar starts with one leg and gets the second one at its end, which makes an open path
        // with a bend.
        ZuSBEViewerService::createLineEndBar(&context(), open, {leg(first + 1)}, &outline(), false);
        recalculate();
    }

    // Its other corners can take up bars of the row by spacing.
    void dropIfOnRow(ZuSBELineBarEO* hoop)
    {
        // There are two ways to hold on to a row: the path contains the formula of one of its
        // bars, or runs through that bar's name. Either way the hoop goes, as the bar may vanish
        // on a smaller outline.
        const QString path = hoop ? formulasOf(hoop->getGeoObjs()).join(' ') : QString();
        for (const ZuSBEPointBarEO* bar : section().getPointBars()) {
            for (int i = 0; i < bar->getPointCount() && bar->getSBEBarInfo()->getSpace(1) > 0; ++i) {
                if (path.contains(bar->getFormula(i)) || runsThrough(path, bar->getAssistPoint(i)->getName()))
                    return section().deleteBars({hoop});
            }
        }
    }

    // An outline with a thin part is counted and not checked further. On others a bar must not lie
    // outside, and one with noted sides must still be on each of their guide lines.
    void expectBarsOn(const Sides& sides, double thinnestSide)
    {
        ++m_counts.outlines;
        m_counts.thinOutlines += thinnestSide < kThinSide;
        if (thinnestSide < kThinSide)
            return;
        const bool haveCorners = haveSidesCorners();
        for (const ZuSBEPointBarEO* bar : section().getPointBars()) {
            ++m_counts.bars;
            const Point place = bar->getPoint(0);
            const bool isWithoutCorner = standsOnCornerInTheAir(*bar);
            m_counts.barsWithoutCorner += isWithoutCorner;
            // A bar whose corner lies in the air is excused only if it stands along a line, as its
            // formula shows by the line separator.
            if (!isWithoutCorner ||
                !bar->getFormula(0).contains(FORMULA_LINE_SEP)) { // not on the way to that corner
                EXPECT_NE(tqv::pointPolyPosition(place, outline().getPolygon()), hxr::ValueOutside)
                    << "bar " << bar->getSBEID() << " at " << place.x << ", " << place.y;
            }
            if (isWithoutCorner)
                continue;
            // No entry means that the bar stood on no side at first, or that sides were not noted
            // at all.
            const auto found = sides.find(bar->getSBEID());
            if (found == sides.end() || !haveCorners)
                continue;
            ++m_counts.barsOnSides;
            for (const int side : found->second) {
                EXPECT_TRUE(isOnGuideLine(place, side)) << "bar " << bar->getSBEID() << " at " << place.x
                                                        << ", " << place.y << " left side " << side;
            }
        }
    }

    // Not where an arc is too tight for its guide line, or sides with covers of their own run into one.
    bool haveSidesCorners()
    {
        const auto isTight = [](const ZuGuildLine* line) { return !line->line(); };
        return std::ranges::none_of(outline().getGuildLineObjs(), isTight) &&
               !(hasArcs() && isCustomLineElementType(section().getElementType()));
    }

    // As between the end of a flange and the underside of the opposite one, once that is lower
    bool standsOnCornerInTheAir(const ZuSBEPointBarEO& bar)
    {
        static const QRegularExpression corner("G(\\d+)\\|G(\\d+)\\|I0");
        for (auto found = corner.globalMatch(bar.getFormula(0)); found.hasNext();) {
            const QRegularExpressionMatch lines = found.next();
            std::vector<Point> crossings;
            // For a bar at G3|G6|I0 in a T, side 3 is the right end and side 6 the left underside.
            // With undersides at 300 on the right and 200 on the left they meet at a height of
            // 200, below the right end, which starts at 300, so outside.
            tqv::extIntersect(side(lines.captured(1).toInt()), side(lines.captured(2).toInt()), crossings,
                              hxr::g_DistEpsilon);
            // An arc can be crossed twice or not at all; then there is no single corner to judge
            // by.
            if (crossings.size() == 1 &&
                tqv::pointPolyPosition(crossings[0], outline().getPolygon()) == hxr::ValueOutside)
                return true;
        }
        return false;
    }

    Counts& m_counts;
    const Shape& m_shape;
    const bool m_isReopened;
    QStringList m_story;
};

} // namespace

TEST(RandomOutlines, LeaveTheBarsOnTheirGuideLinesAndAreTakenBack)
{
    const RecalculationWatch watch;
    const int first = fromEnvironment("SECTION_EDITOR_RANDOM_FIRST_RUN", 0);
    const int runs = fromEnvironment("SECTION_EDITOR_RANDOM_RUNS", kRuns);
    Counts counts;
    for (int run = first; run < first + runs; ++run) {
        RandomOutlines outlines(run, counts);
        // Runs go on after a failure, so each one compares with the count before it.
        const int failuresBefore = failureCount();
        outlines.check();
        if (failureCount() > failuresBefore)
            ADD_FAILURE() << "run " << run << ":\n" << outlines.story();
    }
    if (runs > kRuns)
        std::cout << counts.runs << " runs, " << counts.outlines << " other outlines, " << counts.thinOutlines
                  << " of them too thin; " << counts.bars << " bars looked at, " << counts.barsOnSides
                  << " on sides, " << counts.barsWithoutCorner
                  << " left out as their corner lies in the air\n";
}
