#include "DomainModel/BusinessRules/SectionBuilder/NewSection.h"
#include "DomainModel/Services/ReshapedMember.h"

using Point = hxr::CVec2<double>;

namespace {

// Side n runs from corner n to the next: 0 is the foot of the web, 2 and 6 are the right and left
// undersides, 3 and 5 the ends of the flange, 4 its top. Formulas in the tests use these numbers,
// so the order must stay.
Corners tee(double left, double right) // 800 x 600, with the undersides of its flange at these heights
{
    return {{300, 0}, {500, 0}, {500, right}, {800, right}, {800, 600}, {0, 600}, {0, left}, {300, left}};
}

// Side 2 is the top of the lower arm. Another lowerArm shifts that side alone and leaves the
// numbering as it was.
Corners angle(double lowerArm)
{
    return {{0, 0}, {800, 0}, {800, lowerArm}, {300, lowerArm}, {300, 800}, {0, 800}};
}

// Compares the text of the first formula, so another spelling of the same corner is not found.
// qFatal() ends the program, hence no return.
int idOfBarAt(ReshapedMember& member, const QString& formula)
{
    for (const ZuSBEPointBarEO* bar : member.section().getPointBars()) {
        if (bar->getFormula(0) == formula)
            return bar->getSBEID();
    }
    qFatal("no bar at %s", qPrintable(formula));
}

} // namespace

TEST(NewOutlines, LeaveTheBarsOnTheirSidesAndAreTakenBack)
{
    const struct
    {
        const char* name;
        int sample;
        const char* bars;
        Corners outline;
        Corners other;
    } cases[] = {
        {"one underside is lowered", sample::kRectangularColumn, "24C20", tee(300, 300), tee(250, 300)},
        {"the other one", sample::kRectangularColumn, "24C20", tee(300, 300), tee(300, 250)},
        {"chamfers shrink", sample::kRectangularColumn, "12C20", cutRectangle(400, 600, 100, 0),
         cutRectangle(400, 600, 60, 0)},
        {"a larger L", sample::kLShapedColumn, "20C20", angle(300), angle(400)},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        ReshapedMember member(c.sample);
        member.reshape(c.outline);
        member.layFromLabel(c.bars);
        member.reopen(c.outline, member.section());
        const auto places = member.places();
        const auto sides = member.sidesOfBars();
        EXPECT_GE(sides.size(), 12u); // the others stand on the continuations of guide lines

        member.reopen(c.other);
        EXPECT_EQ(member.sidesOfBars(), sides);
        member.reopen(c.outline);
        EXPECT_TRUE(member.standsAt(places));
        // A second round trip shows that the first one left the formulas intact, not just the
        // coordinates.
        member.reopen(c.other);
        member.reopen(c.outline);
        EXPECT_TRUE(member.standsAt(places));
        // A tee has eight sides, this outline four: bars on sides 4 to 7 must remember them while
        // they are gone.
        member.reshape({{0, 0}, {500, 0}, {500, 700}, {0, 700}}); // has fewer edges
        member.reshape(c.outline);
        member.reopen(c.outline); // centred
        EXPECT_TRUE(member.standsAt(places));
    }
}

// Where the lower underside runs out of the other flange, its bars there lose their places.
TEST(NewOutlines, ExchangedUndersidesPutNoBarIntoAnotherOne)
{
    for (const auto& [left, right] : {std::pair(250, 300), std::pair(100, 400)}) {
        SCOPED_TRACE(left);
        ReshapedMember member(sample::kRectangularColumn);
        member.reshape(tee(left, right));
        member.layFromLabel("24C20");
        const auto places = member.places();
        member.reshape(tee(right, left));
        std::vector<Point> taken;
        for (const ZuSBEPointBarEO* bar : member.section().getPointBars()) {
            const Point place = bar->getPoint(0);
            EXPECT_TRUE(member.isInsideCovers(place)) << place.x << ", " << place.y;
            // Centres of touching bars of diameter 20 lie 20 apart; 0.01 is left for rounding.
            // Comparing with the earlier bars covers each pair once.
            for (const Point& other : taken)
                EXPECT_GT(place.DistanceTo(other), 19.99) << place.x << ", " << place.y;
            taken.push_back(place);
        }
        member.reshape(tee(left, right));
        EXPECT_TRUE(member.standsAt(places));
    }
}

TEST(NewOutlines, AHoopComesBackFromAnArmWithoutRoom)
{
    ReshapedMember member(sample::kLShapedColumn);
    // The sample itself gives the places, so the test relies on its outline being that of
    // angle(300).
    const auto places = member.places();
    for (const double thin : {80.0, 40.0}) {
        member.reopen(angle(thin));
        member.reopen(angle(300));
        EXPECT_TRUE(member.standsAt(places)) << thin;
    }
}

TEST(NewOutlines, AVirtualLineMovesNoBar)
{
    ReshapedMember wall(sample::kAirDefence);
    const QString left = "G0|G1|I0", top = "((G0|G1|I0)\\(G1|G2|I0)\\L)|0.3|SC";
    const ZuSBELineBarEO* bar = wall.addLineBar("C10@200", {}, {"(" + left + ")\\(G2|G3|I0)\\L"});
    ASSERT_TRUE(bar);
    wall.add("1C20", top);
    const auto places = wall.places();
    // The formulas above name guide lines by number. If the virtual line renumbered those in use,
    // the bars would jump at recalculate().
    for (const int edge : {0, 2})
        wall.outline().addSelectedVirtualPolyLine(wall.outline().getPolyLines()[edge]);
    wall.outline().addVirtualPolyLine();
    wall.recalculate();
    EXPECT_EQ(wall.outline().getGuildLineCount(), 6);
    EXPECT_TRUE(wall.standsAt(places));
}

TEST(NewOutlines, ABuiltSectionOpensAsItWasBuilt)
{
    NewSection built(sample::kLShapedColumn, SectionIrregular, "20C20", "C10@100/200");
    built.build();
    ReshapedMember member(sample::kLShapedColumn);
    member.reopen(angle(300), *built.section);
    // Two empty sections would be equal as well, so the count comes first.
    ASSERT_EQ(member.section().getPointBars().size(), 20u);
    EXPECT_EQ(pointBarsOf(member.section()), pointBarsOf(*built.section));
}

// As sections were stored before their formulas named guide lines
TEST(NewOutlines, StoredNumbersOfGuidePointsMeanWhatTheyMeantThen)
{
    ReshapedMember member(sample::kRectangularColumn);
    member.reshape(tee(300, 300));
    member.layFromLabel("24C20");
    member.reopen(tee(300, 300));
    // From the lower right to the upper left corner of the flange, so that segments are stored as
    // well as single points.
    ASSERT_TRUE(member.addHoop("C10@200", idOfBarAt(member, "G2|G3|I0"), idOfBarAt(member, "G4|G5|I0")));
    member.reopen(tee(300, 300));
    const auto places = member.places();
    const auto sides = member.sidesOfBars();

    // Writes a formula the stored way. A bar in a corner gets just the name of its guide point; in
    // (G2|G3|I0)\(G3|G4|I0)\L each corner with its brackets gives way to a name. The names come
    // from the outline, so rewriting one bar does not disturb the next.
    const auto numbered = [&](QString formula) {
        for (int i = 0; i < member.outline().getGuildPointCount(); ++i) {
            const auto& point = static_cast<ZuGuildPoint&>(*member.outline().getGuildPointByIndex(i));
            formula.replace('(' + point.formula() + ')', point.name());
            if (formula == point.formula())
                formula = point.name();
        }
        return formula;
    };
    for (const ZuSBEBarEO* bar : member.section().getAllBars()) {
        for (ZuSBESelectableObj* object : bar->getGeoObjs()) {
            if (auto* point = dynamic_cast<ZuAssistPoint*>(object))
                point->setFormula(numbered(point->formula()));
            else if (auto* line = dynamic_cast<ZuAssistLine*>(object))
                line->setFormula(numbered(line->formula()));
        }
        // If nothing had been rewritten, reopening would prove nothing.
        EXPECT_TRUE(bar->getFormula(0).contains('P')) << bar->getFormula(0).toStdString();
    }
    member.reopen(tee(300, 300));
    EXPECT_TRUE(member.standsAt(places));
    // Fixed coordinates would pass the check before this one; on a changed outline only formulas
    // tied to sides do.
    member.reopen(tee(250, 300));
    EXPECT_EQ(member.sidesOfBars(), sides);
    member.reopen(tee(300, 300));
    EXPECT_TRUE(member.standsAt(places));
}

// Then chamfers with room for one bar had a guide line, whose ends were numbered, too.
TEST(NewOutlines, StoredNumbersAtACutCornerMeanTheEndsOfItsGuideLine)
{
    for (const auto& [id, name] :
         {std::pair(sample::kRectangularColumn, "P1"), {sample::kCustomLine, "P24"}}) {
        SCOPED_TRACE(id);
        ReshapedMember member(id);
        member.section().deleteAllBars();
        member.reshape(cutRectangle(500, 600, 30, 0));
        ZuSBEPointBarEO& bar = member.add("1C20", "G0|G1|I0");
        const int barId = bar.getSBEID();
        dynamic_cast<ZuAssistPoint&>(*bar.getGeoObj(0)).setFormula(name);
        member.reopen(cutRectangle(500, 600, 30, 0));
        EXPECT_EQ(member.pointBar(barId).getFormula(0), "G0|G1|I0");
        member.reopen(cutRectangle(600, 600, 30, 0));
        EXPECT_TRUE(member.isInsideCovers(member.pointBar(barId).getPoint(0), {0, 1, 2}));
        // Half the former width is 250, and the new outline reaches to 300: a bar that had stayed
        // put would fail here.
        EXPECT_GT(member.pointBar(barId).getPoint(0).x, 250);
    }
}

TEST(NewOutlines, NoPointIsOfferedInTheCoverOfASide)
{
    for (int id = sample::kRectangularColumn; id <= sample::kAirDefence; ++id) {
        for (const double cut : {20, 40, 50, 100}) {
            for (const double bulge : {0.0, kQuarterCircle}) {
                SCOPED_TRACE(testing::Message() << id << ", " << cut << ", " << bulge);
                ReshapedMember member(id);
                member.section().deleteAllBars();
                member.reshape(cutRectangle(600, 400, cut, bulge));
                int offered = 0;
                for (int i = 0; i < member.outline().getGuildPointCount(); ++i) {
                    const ZuAssistPoint* point =
                        member.click(member.outline().getGuildPointByIndex(i)->point());
                    offered += point != nullptr;
                    EXPECT_TRUE(!point || member.isInsideCovers(point->point()))
                        << point->formula().toStdString();
                }
                // Otherwise a click() that refuses each point would pass.
                EXPECT_GE(offered, 4);
                // Where a guide line has no line(), the corner must still offer a point at the
                // start of its curveForFormulas(), without help from the middles of other lines.
                for (const ZuGuildLine* line : member.outline().getGuildLines()) {
                    EXPECT_TRUE(line->line() || member.click(line->curveForFormulas()->StartPoint(),
                                                             ReshapedMember::MiddlesOfLines::AreIgnored))
                        << "no point in the corner of " << line->name().toStdString();
                }
                EXPECT_FALSE(member.click(member.outline().getPolygon()->Box().Center()));
            }
        }
    }
}

// The line of the inner face runs on into the head, and through the middle of its top.
TEST(NewOutlines, WhereACornerLiesInTheMiddleOfALineItIsTheCornerThatIsClicked)
{
    ReshapedMember wall(sample::kParapet);
    wall.section().deleteAllBars();
    wall.reshape({{0, 0}, {200, 0}, {200, 1000}, {350, 1000}, {350, 1120}, {0, 1120}});
    // Seen from the corners above, the centred (0, 535) is (175, 1095): 25 from the inner face at
    // 200, 25 below the top at 1120, and halfway along the top.
    const ZuAssistPoint* point = wall.click({0, 535});
    ASSERT_TRUE(point);
    EXPECT_EQ(point->formula(), "G1|G4|I0");
}

TEST(NewOutlines, ACageWhoseRoundedCornersHaveNoGuideLinesKeepsItsCover)
{
    ReshapedMember wall(sample::kAirDefence);
    wall.section().deleteAllBars();
    wall.reshape(cutRectangle(1000, 300, 40, kQuarterCircle));
    // Straight sides and rounded corners take turns, so the odd numbers are the corners, 1 and 5
    // being opposite ones.
    for (int side = 0; side < wall.sideCount(); ++side)
        wall.add("1C10", QString(side % 2 ? "G%1|M" : "(G%1)|0.5|SC").arg(side));
    ASSERT_TRUE(wall.addHoop("C10@200", idOfBarAt(wall, "G1|M"), idOfBarAt(wall, "G5|M")));
    const auto places = wall.places();
    ZuSBEBarEO& retyped = *wall.section().getPointBars().front();
    // A thicker bar needs deeper guide lines, which other bars share, so the cover is checked for
    // all of them.
    wall.describe(retyped, "1C20");
    for (const ZuSBEPointBarEO* bar : wall.section().getPointBars())
        EXPECT_TRUE(wall.isInsideCovers(bar->getPoint(0))) << bar->getFormula(0).toStdString();
    wall.describe(retyped, "1C10");
    EXPECT_TRUE(wall.standsAt(places));
}

// The guide lines of both undersides coincide, or nearly so, as long as no bar stands there.
TEST(NewOutlines, ABarUnderTheFlangeOfATeeBelongsToItsOwnSide)
{
    for (int id = sample::kEave; id <= sample::kCustomLine; ++id) {
        for (const double right : {295, 300, 305, 320}) {
            SCOPED_TRACE(testing::Message() << id << ", " << right);
            ReshapedMember member(id);
            member.section().deleteAllBars();
            member.reshape(tee(300, right));
            // The outline is centred, so the flange is measured from its box, and a negative x
            // means the left underside at 300.
            const hxr::CBox2<double> box = member.outline().getPolygon()->Box();
            for (const double x : {box.minPt.x + 30, box.maxPt.x - 30}) {
                const double underside = box.minPt.y + (x < 0 ? 300 : right);
                const ZuAssistPoint* corner = member.click({x, underside + 30});
                ASSERT_TRUE(corner);
                const ZuSBEPointBarEO& bar = member.add("1C20", corner->formula());
                EXPECT_TRUE(member.isOnGuideLine(bar.getPoint(0), x < 0 ? 6 : 2));
                // Cover of 25 plus half the bar.
                EXPECT_NEAR(bar.getPoint(0).y, underside + 25 + 10, 0.01);
            }
        }
    }
}

// Also while a bar under the other side of the flange holds that one's guide line deeper
TEST(NewOutlines, TheInnerCornerOfATeeBelongsToItsOwnSides)
{
    ReshapedMember member(sample::kCustomLine);
    member.section().deleteAllBars();
    member.reshape(tee(300, 300));
    member.add("1C20", "G2|G3|I0");
    // In the corners of the tee this is 25 from the web's left face and 31 above the underside.
    // The bar holds the right guide line at 25 + 10 = 35, just 4 away.
    const ZuAssistPoint* corner = member.click({-75, 31}); // the other side's guide line is nearer
    ASSERT_TRUE(corner);
    EXPECT_EQ(corner->formula(), "G6|G7|I0");
    for (const ZuSideLine* side :
         member.outline().getSideLines()) // nor is there a line for bars between the two
        EXPECT_GT(side->getLine()->Length(), 100) << side->getFormula().toStdString();
}

// Deeper than its neighbours reach, too
TEST(NewOutlines, TheGuideLineOfAnArcStaysBesideTheArc)
{
    ReshapedMember member(sample::kCustomLine);
    // The third number of a corner bends the side that starts there, so side 2 is the arc.
    member.reshape({{0, 0}, {670, 0}, {670, 484, 0.584}, {0, 484}});
    for (const char* offset : {"30", "48", "57", "80"}) {
        SCOPED_TRACE(offset);
        for (int side = 0; side < member.sideCount(); ++side)
            member.outline().setOffsetForSeg(QString(offset), side);
        member.recalculate();
        // A guide line that ran on past its neighbours, around the circle, would be far longer
        // than its side; 1.3 leaves room for a small difference.
        EXPECT_LT(member.outline().getGuildLineByIndex(2)->line()->Length(), 1.3 * member.side(2)->Length());
    }
}
