// What an edit leaves can be built: steel keeps the cover and touches other steel without cutting it.

#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"
#include "DomainModel/Services/SectionEdits.h"
#include "StaticTexts/FormulaKeywords.h"
#include "Support/BuiltFromSection.h"

namespace {

// Rebuilds the steel from the section as it stands now and reports each fault on its own.
// ADD_FAILURE doesn't stop the test, so one run lists all faults of a case with their sizes. An
// edit with several steps can call it in between, since it works on whatever state the member has
// then.
void expectSound(EditedSection& member)
{
    for (const built::Fault& fault : built::faultsOf(built::builtFrom(member.section())))
        ADD_FAILURE() << nameOf(fault.kind) << ": " << fault.text << ", by " << fault.size;
}

// Measures on the rebuilt steel, not on the section's own numbers. The bar is looked up by its id
// and the result is used unchecked, so the bar must still be in the section and side must be a
// valid index of its sides.
double coverOf(EditedSection& member, const ZuSBELineBarEO& bar, int side)
{
    const built::Section section = built::builtFrom(member.section());
    const auto found = std::ranges::find(section.lineBars, bar.getSBEID(), &built::LineBar::id);
    return built::coverOf(found->path, found->diameter, section.sides[side]);
}

// Lays one multi-point bar along a line formula. The row is created directly on the section, so
// the recalculation at the end is needed before anything is measured. A failed ASSERT leaves only
// this helper, and the calling edit goes on.
void addRow(EditedSection& member, const QString& text, const QString& line)
{
    const auto info = ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), text, PointBar);
    ASSERT_TRUE(ZuSBESelectedBarEditRule::createMultiPointBar(
        &member.section(), info.get(), line, ZuSBECreateBarState(PointBar, HorizontalPointBar, 3), false));
    member.recalculate();
}

// Empty; edges 0, 2, 4 and 6 cut the corners.
void shapeWithCutCorners(EditedSection& member, double cut, double bulge = 0)
{
    // The old bars go first, so that no place written for the edges of the former outline is
    // worked out on the new one. A bulge of 0 gives straight cuts.
    member.section().deleteAllBars();
    // Four sides and four cuts make eight edges, and each gets its own offset formula. The
    // temporary CRefPtr holds the outline until the call has returned.
    member.setOutline(*hxr::CRefPtr(outlines::make(outlines::withCutCorners(500, 600, cut, bulge))),
                      std::vector<QString>(8, DEFAULT_GUIDE_OFFSET_FORMULA));
}

// The formula rule leaves a polyline open, so the first point is appended again to close the ring:
// a, b, c, d becomes a, b, c, d, a, which gives four lines. The points must come in order around
// the outline, or the lines would cross.
void addHoopThrough(EditedSection& member, const QStringList& points)
{
    ASSERT_TRUE(member.addLineBar("C12@200", {},
                                  ZuSBELineFormulaRule::getNoClosePolyLinesFormula(points + points.mid(0, 1),
                                                                                   &member.section(), true)));
}

// With hooks around the bars at its ends
void addOpenBar(EditedSection& member, const QString& text, const QStringList& points)
{
    // Here the first point isn't repeated, so n points give n - 1 lines and the bar keeps two free
    // ends for its hooks.
    ZuSBELineBarEO* bar = member.addLineBar(
        text, {}, ZuSBELineFormulaRule::getNoClosePolyLinesFormula(points, &member.section(), true));
    ASSERT_TRUE(bar);
    // The bar must count as an open one before it is recalculated. The flag and both hooks are set
    // directly on the bar after it was added, so the section has to be worked out once more below.
    bar->setIsHoopBar(false);
    const ZuSBELineHookBarEO hook(zu::Hook180OpenBar, {});
    bar->setStartHook(&hook);
    bar->setEndHook(&hook);
    member.recalculate();
}

} // namespace

// Each case names the samples it fits and an edit. The edit runs on a new member for each sample,
// and then the steel is rebuilt and checked. To cover another situation, add an entry; the loop at
// the end needs no change.
TEST(CoverAndContact, HoldAfterEveryEdit)
{
    const struct
    {
        const char* name;
        std::vector<int> samples;
        // A plain function pointer: the lambdas below can't capture anything, so an edit reaches
        // all it needs through the member it is given.
        void (*edit)(EditedSection& member);
    } cases[] = {
        {"as stored",
         {sample::kRectangularColumn, sample::kLShapedColumn, sample::kCircularColumn, sample::kEave,
          sample::kParapet, sample::kCoping, sample::kCustomLine, sample::kAirDefence},
         [](EditedSection&) {}},
        {"a corner bar deleted while a thick one stands in the middle",
         {sample::kParapet},
         [](EditedSection& member) {
             // The thick bar is added before the corner bar goes, so the removal has to cope with
             // a bar that stands away from the edges and is thicker than its neighbours may be.
             member.add("1C25", "0|0|W");
             member.remove({&member.pointBar(1)});
         }},
        {"both lower bars deleted",
         {sample::kParapet},
         [](EditedSection& member) {
             member.remove({&member.pointBar(1), &member.pointBar(2)});
         }},
        {"all bars deleted",
         {sample::kParapet, sample::kEave, sample::kRectangularColumn},
         [](EditedSection& member) {
             // The two iterators copy the pointers into the argument before remove starts, so it
             // doesn't matter that the section's own list shrinks meanwhile. This also works for
             // samples with different numbers of bars.
             const auto& bars = member.section().getPointBars();
             member.remove({bars.begin(), bars.end()});
         }},
        {"a thicker corner bar",
         {sample::kEave, sample::kParapet, sample::kCoping, sample::kCustomLine},
         [](EditedSection& member) { member.describe(member.pointBar(1), "1C16"); }},
        {"a thicker bar between the corners",
         {sample::kParapet, sample::kCustomLine, sample::kCoping, sample::kEave},
         [](EditedSection& member) { member.add("1C20", "(G0)|0.5|SC"); }},
        {"a bar on a side whose hoop runs around bars that stand deeper",
         {sample::kParapet},
         [](EditedSection& member) {
             member.section().deleteAllBars();
             // The hoop is described by the ids of two bars at opposite corners, (-30, -405) and
             // (30, 405). Both must exist before it is added. The thin bar at the middle of edge 1
             // comes last, when the hoop already lies around the others.
             const int corner = member.add("1C20", "-30|-405|W").getSBEID();
             const int opposite = member.add("1C20", "30|405|W").getSBEID();
             ASSERT_TRUE(member.addHoop("C6@200", corner, opposite));
             member.add("1C10", "(G1)|0.5|SC");
         }},
        {"an open bar with hooks at an edge without a hoop",
         {sample::kParapet},
         [](EditedSection& member) {
             member.section().deleteAllBars();
             addRow(member, "C10@200", "(G2|G3|I0)\\(G0|G3|I0)\\L");
             addRow(member, "C10@200", "(G1|G2|I0)\\(G0|G1|I0)\\L");
             // The four corners give three lines, along edges 3, 0 and 1. The first and the last
             // corner both lie on edge 2, and as the ring isn't closed, that edge stays without a
             // line.
             addOpenBar(member, "C12@200", {"G2|G3|I0", "G0|G3|I0", "G0|G1|I0", "G1|G2|I0"});
         }},
        {"an open bar past a bar that stands nearer to the hoop",
         {sample::kCustomLine},
         [](EditedSection& member) {
             member.describe(member.pointBar(1), "1C32"); // the hoop leaves room beside the others
             member.add("1C10", "((G2)|0.5|SC)|0|6|OC");
             addOpenBar(member, "C8@200", {"G1|G2|I0", "G2|G3|I0"});
         }},
        {"a slanting bar with hooks",
         {sample::kCustomLine, sample::kParapet},
         [](EditedSection& member) {
             // The two corners have no edge in common, so the bar doesn't follow a side but runs
             // across the section from one corner to the other.
             addOpenBar(member, "C12@200", {"G0|G3|I0", "G1|G2|I0"});
         }},
        {"a row whose second kind is the thicker one, and a bar along it",
         {sample::kAirDefence},
         [](EditedSection& member) {
             member.section().deleteAllBars();
             // Both ends of the row lie on edge 1, and the C8 below runs through the same two
             // corners. It has to clear the C25 of the row, not just the C16 that is named first.
             addRow(member, "2C16+2C25", "(G0|G1|I0)\\(G1|G2|I0)\\L");
             ASSERT_TRUE(member.addLineBar("C8@200", {},
                                           ZuSBELineFormulaRule::getNoClosePolyLinesFormula(
                                               {"G0|G1|I0", "G1|G2|I0"}, &member.section(), true)));
         }},
        {"rows by spacing that get more bars, and fewer, with a hoop around some of them",
         {sample::kAirDefence},
         [](EditedSection& member) {
             // These stay references to the live bars, so the number of points read from upper in
             // the loop is the one after each stretch. Both bars must therefore outlive the whole
             // edit.
             const ZuSBEPointBarEO &upper = member.pointBar(1), &lower = member.pointBar(2);
             // The tie goes through four points, two of each row. The second list says for each
             // point which bar it belongs to: the first two to bar 1, the others to bar 2. The
             // order of both lists has to match.
             ASSERT_TRUE(member.addLineBar(
                 "A14@200", {},
                 ZuSBELineFormulaRule::getRectLinesFormula(
                     {upper.getFormula(3), upper.getFormula(1), lower.getFormula(1), lower.getFormula(3)},
                     {1, 1, 2, 2}, &member.section(), true)));
             // Growing and shrinking are both tried on the same member, so each step starts from
             // what the one before has left.
             for (const double factor : {1.25, 1.1, 0.6, 0.7}) {
                 const int count = upper.getPointCount();
                 member.stretch(factor, 1);
                 // Guards the case itself: if a stretch left the number of bars alone, the step
                 // would prove nothing about rows that change. The check after it is needed in
                 // each round, because the final one sees only the last state.
                 ASSERT_NE(upper.getPointCount(), count);
                 expectSound(member);
             }
         }},
        {"a row by spacing that gets more bars after the other row of its ties has gone",
         {sample::kAirDefence},
         [](EditedSection& member) {
             // With bar 2 gone, the ties have lost one of the rows they were laid between. Only
             // then does the row get more bars, and at last thicker ones; bar 1 keeps its id
             // through all of it.
             member.remove({&member.pointBar(2)});
             member.stretch(1.25, 1);
             member.describe(member.pointBar(1), "C32@200");
         }},
        {"an open bar past the arm of a cross, from one side on to another in line with it",
         {sample::kCustomLine},
         [](EditedSection& member) {
             member.section().deleteAllBars();
             member.setOutline(*hxr::CRefPtr(outlines::make(outlines::kCross)),
                               std::vector<QString>(12, DEFAULT_GUIDE_OFFSET_FORMULA));
             // The cross has twelve edges. The C6 runs along edge 8, between the corners it shares
             // with edges 9 and 7. The C12 ends at the same corner bar but starts at the corner of
             // edges 3 and 4, so it has to pass the arm in between.
             for (const char* corner : {"G3|G4|I0", "G7|G8|I0", "G8|G9|I0"})
                 member.add("1C20", corner);
             // The first entry spells out std::pair so that the type of the list can be deduced;
             // the second one can then stay in plain braces.
             for (const auto& [text, end] : {std::pair("C6@200", "G8|G9|I0"), {"C12@200", "G3|G4|I0"}})
                 ASSERT_TRUE(member.addLineBar(text, {},
                                               ZuSBELineFormulaRule::getNoClosePolyLinesFormula(
                                                   {end, "G7|G8|I0"}, &member.section(), true)));
         }},
        {"two bars at a chamfer, which have less room as soon as a thick one stands elsewhere",
         {sample::kRectangularColumn, sample::kAirDefence},
         [](EditedSection& member) {
             shapeWithCutCorners(member, 50);
             // Both places lie on edge 2, a chamfer: one where it meets edge 1, the other where it
             // meets edge 3.
             for (const char* place : {"G1|G2|I0", "G2|G3|I0"})
                 member.add("1C10", place);
             // Edge 7 touches only the chamfers 6 and 0. The thick bar thus stands far from the
             // two thin ones and can affect them only through the guide lines they are placed by.
             member.add("1C32", "(G7)|0.5|SC");
         }},
        {"a row of two bars at each chamfer, then a hoop",
         {sample::kCustomLine, sample::kRectangularColumn, sample::kAirDefence},
         [](EditedSection& member) {
             shapeWithCutCorners(member, 55);
             // Listed around the outline, so that neighbours in pairs are the two ends of one
             // chamfer. For i = 2 the row runs from G1|G2|I0 to G2|G3|I0, along chamfer 2. The
             // same order then serves the hoop, which gets eight lines.
             const QStringList ends = {"G7|G0|I0", "G0|G1|I0", "G1|G2|I0", "G2|G3|I0",
                                       "G3|G4|I0", "G4|G5|I0", "G5|G6|I0", "G6|G7|I0"};
             for (int i = 0; i < ends.size(); i += 2)
                 addRow(member, "2C12", QString("(%1)\\(%2)\\L").arg(ends[i], ends[i + 1]));
             addHoopThrough(member, ends);
         }},
        {"bars clicked at the ends of each chamfer's guide line, then a hoop",
         {sample::kRectangularColumn},
         [](EditedSection& member) {
             shapeWithCutCorners(member, 55);
             QStringList places;
             for (const int cut : {0, 2, 4, 6}) {
                 // Shares 0 and 1 are the start and the end of the guide line. The hoop is laid
                 // through the formulas the bars have stored, not through the text typed here, and
                 // collecting them chamfer by chamfer keeps them in order around the outline.
                 for (const int share : {0, 1})
                     places << member.add("1C12", QString("(G%1)|%2|SC").arg(cut).arg(share)).getFormula(0);
             }
             addHoopThrough(member, places);
         }},
        {"one bar at each rounding, which has more room as soon as the hoop is thinner",
         {sample::kCustomLine, sample::kRectangularColumn, sample::kAirDefence},
         [](EditedSection& member) {
             shapeWithCutCorners(member, 60, outlines::kQuarterCircle);
             std::vector<int> bars;
             for (const int corner : {0, 2, 4, 6})
                 bars.push_back(member.add("1C20", QString("G%1|M").arg(corner)).getSBEID());
             for (const int side : {1, 3, 5, 7})
                 member.add("1C20", QString("(G%1)|0.5|SC").arg(side));
             // bars[0] and bars[2] stand at the roundings 0 and 4, which lie opposite each other.
             // The hoop starts as a C14 and is made a C6 afterwards, so the bars have to follow it
             // outwards rather than just be placed once.
             ZuSBELineBarEO* hoop = member.addHoop("C14@200", bars[0], bars[2]);
             ASSERT_TRUE(hoop);
             member.describe(*hoop, "C6@200");
         }},
        {"a thick bar at a sloping top whose corners are cut",
         {sample::kParapet, sample::kCustomLine, sample::kAirDefence},
         [](EditedSection& member) {
             member.section().deleteAllBars();
             // The top falls from (-120, 440) to (120, 376), 64 over a width of 240. The short
             // edges 2 and 4 cut its two corners.
             member.setOutline(
                 *hxr::CRefPtr(outlines::make(
                     {{-150, -450}, {150, -450}, {150, 350}, {120, 376}, {-120, 440}, {-150, 410}})),
                 std::vector<QString>(6, DEFAULT_GUIDE_OFFSET_FORMULA));
             const QStringList corners = {"G0|G5|I0", "G0|G1|I0", "G1|G2|I0", "G4|G5|I0"};
             for (const QString& corner : corners)
                 member.add("1C12", corner);
             addHoopThrough(member, corners);
             // Counted from 0, this is the third bar laid, at the corner of edges 1 and 2. It
             // becomes thicker only after the hoop is there, so hoop and neighbours have to give
             // way to it.
             member.describe(**std::next(member.section().getPointBars().begin(), 2), "1C25");
         }},
        {"rows from chamfer to chamfer, then a thick bar that leaves them less room",
         {sample::kCustomLine, sample::kRectangularColumn, sample::kAirDefence},
         [](EditedSection& member) {
             shapeWithCutCorners(member, 65);
             // Each row lies on one long side, edges 1, 3, 5 and 7, and reaches from one chamfer
             // to the next. Two rows thus meet at each chamfer with one end bar each.
             for (const char* side : {"(G0|G1|I0)\\(G1|G2|I0)\\L", "(G2|G3|I0)\\(G3|G4|I0)\\L",
                                      "(G4|G5|I0)\\(G5|G6|I0)\\L", "(G6|G7|I0)\\(G7|G0|I0)\\L"})
                 addRow(member, "C12@150", side);
             // A level line from -100 to 100 through the middle. The section is 500 wide, so it
             // ends 150 short of the sides and touches no row itself.
             ASSERT_TRUE(member.addLineBar("C12@200", {}, {"(-100|0|W)\\(100|0|W)\\L"}));
             member.add("1C25", "(G1)|0.5|SC");
         }},
        {"a thicker bar between those at the ends of two roundings",
         {sample::kCustomLine, sample::kAirDefence},
         [](EditedSection& member) {
             shapeWithCutCorners(member, 130, outlines::kQuarterCircle);
             // The end of rounding 0 and the start of rounding 2 are the two ends of side 1. The
             // thicker bar is placed halfway along the line between the same two places.
             for (const char* place : {"G0|E", "G2|S"})
                 member.add("1C10", place);
             member.add("1C25", "((G0|E)\\(G2|S)\\L)|0.5|SC");
         }},
        {"a bar without hooks along an arch",
         {sample::kCustomLine},
         [](EditedSection& member) {
             member.section().deleteAllBars();
             // The third value of the corner (300, 250) bends the edge that starts there, so edge
             // 2 is the arch and the other three are straight.
             member.setOutline(
                 *hxr::CRefPtr(outlines::make({{-300, -250}, {300, -250}, {300, 250, 0.6}, {-300, 250}})),
                 std::vector<QString>(4, DEFAULT_GUIDE_OFFSET_FORMULA));
             const int left = member.add("1C16", "G2|G3|I0").getSBEID();
             const int right = member.add("1C16", "G1|G2|I0").getSBEID();
             const QString leg = "((G2|G3|I0)\\(G2|M)\\(G1|G2|I0)\\A)\\(%1\\%3\\L)\\(%2\\%3\\L)\\AP";
             // Each arg call fills the lowest marker left: %1 becomes left, %2 right, and both %3
             // become right + 1, the number after that of the last point bar. Don't add another
             // bar between right and this line, or that number would go to it.
             ZuSBELineBarEO* bar = member.addLineBar("C8@200", {}, {leg.arg(left).arg(right).arg(right + 1)});
             ASSERT_TRUE(bar);
             const ZuSBELineHookBarEO hook(zu::HookNone, {});
             bar->setStartHook(&hook);
             bar->setEndHook(&hook);
             member.recalculate();
         }},
        {"one bar in the middle of each rounding, and a hoop around them and the bars of the sides",
         {sample::kCustomLine, sample::kRectangularColumn, sample::kAirDefence},
         [](EditedSection& member) {
             shapeWithCutCorners(member, 100, outlines::kQuarterCircle);
             std::vector<int> bars;
             for (const int cut : {0, 2, 4, 6})
                 bars.push_back(member.add("1C20", QString("G%1|M").arg(cut)).getSBEID());
             ASSERT_TRUE(member.addHoop("C10@200", bars[0], bars[2]));
             // The side bars are added after the hoop, so it has to take them in although it was
             // described by corner bars only.
             for (const int side : {1, 3, 5, 7})
                 member.add("1C16", QString("(G%1)|0.5|SC").arg(side));
         }},
        {"bars on the sides, then one where the mouse finds the corner of each chamfer, and chamfers that grow",
         {sample::kCustomLine, sample::kRectangularColumn, sample::kAirDefence},
         [](EditedSection& member) {
             shapeWithCutCorners(member, 30);
             for (const int side : {1, 3, 5, 7})
                 member.add("1C20", QString("(G%1)|0.5|SC").arg(side));
             std::vector<int> bars;
             // These are the corners the 500 x 600 rectangle would have without chamfers. The
             // outline offers a point near each of them, and its formula becomes the place of the
             // bar. The casts are needed because braces don't allow int variables to turn into
             // double.
             for (const auto& [x, y] : {std::pair(-250, -300), {250, -300}, {250, 300}, {-250, 300}}) {
                 const QString corner =
                     member.outline().getOfferedGuildPointNear({double(x), double(y)})->formula();
                 bars.push_back(member.add("1C20", corner).getSBEID());
             }
             ASSERT_TRUE(member.addHoop("C10@200", bars[0], bars[2]));
             // Checked here with chamfers of 30, since the check after the edit sees only those of
             // 126. The new outline again has eight edges, so the formulas of the bars still name
             // the same ones.
             expectSound(member);
             member.setOutline(*hxr::CRefPtr(outlines::make(outlines::withCutCorners(500, 600, 126))),
                               std::vector<QString>(8, DEFAULT_GUIDE_OFFSET_FORMULA));
         }},
        {"a small rounding below a steep side, whose guide line runs on into it",
         {sample::kRectangularColumn},
         [](EditedSection& member) {
             member.section().deleteAllBars();
             // The rounding goes from (260, -200) to (300, -160), a quarter circle of radius 40.
             // Above it the side is upright up to 95 and then leans inwards by 10 over a height of
             // 105.
             member.setOutline(*hxr::CRefPtr(outlines::make({{-300, -200},
                                                             {260, -200, outlines::kQuarterCircle},
                                                             {300, -160},
                                                             {300, 95},
                                                             {290, 200},
                                                             {-300, 200}})),
                               std::vector<QString>(6, DEFAULT_GUIDE_OFFSET_FORMULA));
             EXPECT_TRUE(member.facade().editBarsByEditLabel("8C20", EditLabelAllVertBars, {}));
             member.recalculate();
         }},
        {"a bar at the height of a thinner one below an arch",
         {sample::kCustomLine},
         [](EditedSection& member) {
             member.section().deleteAllBars();
             member.add("1C10", "G0|G3|I0");
             member.add("1C10", "G2|G3|I0");
             member.add("1C12", "(G2|G3|I0)|(G0|G1|I0)|((G0|S)\\(G0|E)\\L)|ALB");
         }},
    };
    for (const auto& test : cases) {
        for (const int id : test.samples) {
            SCOPED_TRACE(std::string(test.name) + ", " + std::to_string(id));
            EditedSection member(id);
            // A failed ASSERT inside an edit leaves only the lambda, so the check below still runs
            // on whatever was built. The trace tells which case and sample it was.
            test.edit(member);
            expectSound(member);
        }
    }
}

// Without any bar, too, the sides of a line member make room for the bars at small chamfers.
TEST(CoverAndContact, TheFirstBarOfALineMemberStandsWhereItsGuideLineWas)
{
    for (const int sample : {sample::kCustomLine, sample::kAirDefence}) {
        EditedSection member(sample);
        shapeWithCutCorners(member, 60);
        const hxr::CCurve2d* side = member.outline().getGuildLineByIndex(1)->line().get();
        // The place is taken as a value before the bar is added, because adding it may move the
        // guide lines.
        const hxr::CVec2<double> place = side->GetPoint(side->Length() / 2);
        const ZuSBEPointBarEO& bar = member.add("1C12", "(G1)|0.5|SC");
        // The bar may shift by its own radius at most, 6 for a C12.
        EXPECT_LE(bar.getPoint(0).DistanceTo(place), 12 / 2.0) << sample;
    }
}

// The cover is no larger than it has to be, and only a hoop's own bars move it.
TEST(CoverAndContact, AHoopLiesAgainstItsThickestBar)
{
    EditedSection member(sample::kParapet);
    const ZuSBELineBarEO& hoop = member.lineBar(5);
    const auto places = member.places();
    // The bar stands clear of the hoop, so even a C32 there must not move it.
    ZuSBEPointBarEO& inTheMiddle = member.add("1C32", "0|0|W");
    EXPECT_EQ(member.places().at(5), places.at(5));
    member.remove({&inTheMiddle});

    ZuSBEPointBarEO& between = member.add("1C20", "(G1)|0.5|SC");
    for (int side = 0; side < 4; ++side)
        EXPECT_NEAR(coverOf(member, hoop, side), 25, 0.01) << side;
    // Hoop and bar touch when their centre lines are half of both diameters apart: (8 + 20) / 2 =
    // 14. Together with the cover of 25 on all four sides this shows that the hoop lies neither
    // too deep nor too far out.
    EXPECT_NEAR(hoop.getLine(1)->StartPoint().x - between.getPoint(0).x, (8 + 20) / 2, 0.001);
    member.remove({&between});
    EXPECT_TRUE(member.standsAt(places));

    // These bars are aligned to legs 1 and 3 but aren't among those the hoop was laid around, so
    // even a C25 must leave it where it is.
    for (const int leg : {1, 3})
        member.add("1C25", EditedSection::alignedTo(hoop, leg, 400, "L"));
    EXPECT_EQ(member.places().at(5), places.at(5));
}

// It runs level below the sloping top: bars there are in its way wherever it lies.
TEST(CoverAndContact, BarsAcrossAHoopLeaveTheOthersAlone)
{
    EditedSection member(sample::kCoping);
    member.remove({&member.lineBar(5)});
    ASSERT_TRUE(member.addHoop("C8@200", 1, 3));
    const std::vector<double> guideLines = member.outline().bhcs();
    // The places lie at a quarter, half and three quarters of the line between the two upper
    // corners. The guide lines are compared exactly: a tiny shift would already show that a bar
    // has moved them.
    for (const char* share : {"0.25", "0.5", "0.75"})
        member.add("1C10", QString("((G1|G2|I0)\\(G2|G3|I0)\\L)|%1|SC").arg(share));
    EXPECT_EQ(member.outline().bhcs(), guideLines);
}

// At its end it comes a little nearer to the upright side, too.
TEST(CoverAndContact, AStraightBarBelowASlopingTopMovesOnlyTheBarsThere)
{
    // The right side is 100 high, so the top rises by 4, 50 or 80 over a width of 300, from almost
    // level to clearly sloping.
    for (const double height : {104, 150, 180}) {
        SCOPED_TRACE(height);
        EditedSection member(sample::kCoping);
        member.section().deleteAllBars();
        member.setOutline(*hxr::CRefPtr(outlines::make({{0, 0}, {300, 0}, {300, 100}, {0, height}})),
                          std::vector<QString>(4, DEFAULT_GUIDE_OFFSET_FORMULA));
        for (const char* corner : {"G0|G1|I0", "G1|G2|I0", "G2|G3|I0", "G3|G0|I0"})
            member.add("1C10", corner);
        std::vector<double> guideLines = member.outline().bhcs();
        ZuSBELineBarEO* bar = member.addLineBar("C12@200", {},
                                                ZuSBELineFormulaRule::getNoClosePolyLinesFormula(
                                                    {"G2|G3|I0", "G1|G2|I0"}, &member.section(), true));
        ASSERT_TRUE(bar);
        bar->setIsHoopBar(false);
        bar->initDefaultHook(true, true);
        member.recalculate();
        // Only edge 2, the top, moves inwards, and by the full diameter of the C12. The distances
        // were read with the corner bars in place, so the difference is due to the straight bar
        // alone.
        guideLines[2] += 12;
        EXPECT_EQ(member.outline().bhcs(), guideLines);
        expectSound(member);
    }
}

TEST(CoverAndContact, AHoopKeepsOffThickerBarsWithoutNewCovers)
{
    EditedSection member(sample::kEave);
    for (const int id : {1, 2, 3, 4})
        member.pointBar(id).setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), "1C32", PointBar));
    // The bars got their new diameter directly, without describe, so the guide lines are brought
    // up to date by this rule alone. Below, only cut bars count as failures; other kinds of faults
    // are let through.
    ZuSBEBHCEditRule::recalcAllBar(&member.section());
    for (const built::Fault& fault : built::faultsOf(built::builtFrom(member.section())))
        EXPECT_NE(fault.kind, built::Kind::CutBar) << fault.text;
}
