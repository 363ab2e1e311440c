/*
 * Checks the commands that create bars: what they add, what they refuse, and that a refusal leaves
 * the section as it was. Most tests fill a context or the current bar text, call the service, and
 * compare the bars as texts after a recalculation, which barsFrom() does for them. The service
 * does not recalculate for the tests, so places are read only after that step. Expected ids
 * continue the numbering of the sample, which point bars and line bars share.
 */
#include "DomainModel/Services/ZuSBEViewerService.h"

#include "DomainModel/EntityObjects/ZuSBETieBarEO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "StaticTexts/Messages.h"
#include "Support/SectionTexts.h"
#include "Support/ShownMessages.h"

#include <gtest/gtest.h>

namespace {

using Service = ZuSBEViewerService;

// A segment from -100, 0 to 100, 0, thus 200 long. The raw string keeps the backslashes of the
// formula single.
const QString kAcross = R"((-100|0|W)\(100|0|W)\L)";

// Recalculates and gives the texts of the point bars from a position in the list, which is not a
// bar id. The position must not exceed the number of point bars, or the range would be invalid.
Texts barsFrom(SectionFixture& member, int first)
{
    member.recalculate();
    const Texts bars = pointBarTexts(member.section());
    return {bars.begin() + first, bars.end()};
}

// Gives the number of bars created, 0 when the side is refused; the reason is then in message. It
// does not recalculate.
int laySideBars(SectionFixture& member, const ZuSideLine* side, const QStringList& texts, QString& message)
{
    ZuSBECreateBarContext context;
    context.barTexts = texts;
    return Service::createSideBars(&member.section(), context, side, message).size();
}

} // namespace

// Of 2C12+3C16 only a single 1C12 is laid. The formula G9|M gives no place, so the first call
// fails and must not set the flag either.
TEST(ZuSBEViewerServiceEdits, APointBarIsTheFirstOfItsText)
{
    SectionFixture member(sample::kParapet);
    ZuSBECreateBarContext context{"G9|M", {}, "2C12+3C16", {}, {PointBar, 2}};
    EXPECT_FALSE(Service::createPointBar(&member.section(), context));
    EXPECT_FALSE(member.section().getPlaceAsSection());
    context.formula = "10|20|W";
    ASSERT_TRUE(Service::createPointBar(&member.section(), context));
    EXPECT_EQ(barsFrom(member, 4), Texts{"1C12 10,20"});
    // The 2 comes from the context. The new bar is the fifth point bar but has id 6, so position
    // and id differ here.
    EXPECT_EQ(member.pointBar(6).getPointBarBizType(), 2);
    EXPECT_TRUE(member.section().getPlaceAsSection());
}

// Three bars share the 200 long segment, ends included, so they stand 100 apart at -100, 0 and
// 100.
TEST(ZuSBEViewerServiceEdits, ARowOnTopOfAnotherIsRefused)
{
    SectionFixture member(sample::kRectangularColumn);
    const ZuSBECreateBarContext context{kAcross, {kAcross}, "3C16", {}, {PointBar, 0, 3}};
    ASSERT_TRUE(Service::createMultiPointBars(&member.section(), context));
    // The flag is cleared by hand so that the check after the refused call shows whether that call
    // set it.
    member.section().setPlaceAsSection(false);
    EXPECT_FALSE(Service::createMultiPointBars(&member.section(), context));
    EXPECT_FALSE(member.section().getPlaceAsSection());
    EXPECT_EQ(barsFrom(member, 6), (Texts{"1C16 -100,0", "1C16 0,0", "1C16 100,0"}));
}

// The count in 4C25 does not limit the bars: the L shape gets eight, one 1C25 each. Six stand in
// its corners; the last two stand across the arms from the inner corner, sharing its x or its y of
// -147.5. The second run must give the same eight, not sixteen.
TEST(ZuSBEViewerServiceEdits, CornerBarsFillEveryCornerOnce)
{
    SectionFixture member(sample::kLShapedColumn);
    member.section().setCurSBEBarInfo("4C25", PointBar);
    for (int run = 0; run < 2; ++run) {
        ASSERT_TRUE(Service::createCornerBars(&member.section(), {}));
        EXPECT_EQ(barsFrom(member, 0), (Texts{"1C25 -352.5,-352.5", "1C25 352.5,-352.5", "1C25 352.5,-147.5",
                                              "1C25 -147.5,-147.5", "1C25 -147.5,352.5", "1C25 -352.5,352.5",
                                              "1C25 -147.5,-352.5", "1C25 -352.5,-147.5"}));
    }
}

// A circle without corners, a member that is no column and a blank text are refused silently. Only
// C20@200, which has a spacing in place of a count, brings a message.
TEST(ZuSBEViewerServiceEdits, CornerBarsNeedCornersAColumnAndACount)
{
    const struct
    {
        int sample;
        const char* text;
        QStringList messages;
    } cases[] = {{sample::kCircularColumn, "4C25", {}},
                 {sample::kEave, "4C25", {}},
                 {sample::kRectangularColumn, " ", {}},
                 {sample::kRectangularColumn, "C20@200", {kCornerBarsNeedCount}}};
    const ShownMessages messages;
    for (const auto& c : cases) {
        SectionFixture member(c.sample);
        const Texts before = stateOf(member.section());
        member.section().setCurSBEBarInfo(c.text, PointBar);
        EXPECT_FALSE(Service::createCornerBars(&member.section(), {})) << c.sample << c.text;
        // Compared before any recalculation, so it shows what the refused call itself has left
        // behind.
        EXPECT_EQ(stateOf(member.section()), before);
        EXPECT_EQ(messages.takeAll(), c.messages);
    }
}

// Only the bars of the chosen side give way, so the 1C20 at -155, 0 stays. The corner bars stand
// at -255 and 255, and three bars divide these 510 into four parts of 127.5.
TEST(ZuSBEViewerServiceEdits, SideBarsReplaceThoseOfTheirSide)
{
    SectionFixture member(sample::kRectangularColumn);
    QString message;
    EXPECT_EQ(laySideBars(member, member.outline().getSideLines()[1], {"1C18", "1C18", "1C18"}, message), 3);
    EXPECT_EQ(barsFrom(member, 4), (Texts{"1C20 -155,0", "1C18 155,-127.5", "1C18 155,0", "1C18 155,127.5"}));
    EXPECT_EQ(laySideBars(member, member.outline().getSideLines()[1], {"1C16", "1C18", "1C18"}, message), 3);
    // The single 1C16 was given first but lands in the middle, so the order of the texts is not
    // the order along the side.
    EXPECT_EQ(barsFrom(member, 5), (Texts{"1C18 155,-127.5", "1C16 155,0", "1C18 155,127.5"}));
    EXPECT_EQ(message, "");
}

TEST(ZuSBEViewerServiceEdits, SideBarsOfACircleBeginAtItsStart)
{
    SectionFixture member(sample::kCircularColumn);
    ASSERT_EQ(member.outline().getSideLines().size(), 1);
    QString message;
    laySideBars(member, member.outline().getSideLines()[0], {"1C20", "1C20", "1C20", "1C20"}, message);
    member.recalculate();
    // The sample's own bars are replaced, not joined by the four new ones.
    ASSERT_EQ(member.section().getPointBars().size(), 4u);
    hxr::CVec2<double> place(255, 0);
    for (const ZuSBEPointBarEO* bar : member.section().getPointBars()) {
        EXPECT_LT(bar->getPoint(0).DistanceTo(place), 0.02); // a circle through three points has a small gap
        // A quarter turn about the centre: 255, 0 becomes 0, 255, then -255, 0, then 0, -255. This
        // fixes the order of the bars as well as their places.
        place = {-place.y, place.x};
    }
}

// Two refusals with different messages, then a bar that just fits. The added C20 stands 155 - 136
// = 19 from the middle of the side. Another C20 there would need 10 + 10 = 20, but a C18 needs 9 +
// 10 = 19 and is accepted.
TEST(ZuSBEViewerServiceEdits, SideBarsNeedRoom)
{
    SectionFixture member(sample::kRectangularColumn);
    member.addPointBar("1C20", "136|0|W"); // touches a C18 in the middle of the side
    const ZuSideLine* side = member.outline().getSideLines()[1];
    const Texts before = stateOf(member.section());
    QString message;
    // Trimmed before the split, since the last space would otherwise add an empty text to the 25.
    EXPECT_EQ(laySideBars(member, side, QString("1C20 ").repeated(25).trimmed().split(' '), message), 0);
    EXPECT_EQ(message, kTooManyBars); // 500 and half of each corner bar on 510
    EXPECT_EQ(laySideBars(member, side, {"1C20"}, message), 0);
    EXPECT_EQ(message, kBarAlreadyThere);
    EXPECT_EQ(stateOf(member.section()), before);
    EXPECT_EQ(laySideBars(member, side, {"1C18"}, message), 1);
}

// Formulas that give no line are left out, and creation fails only when none remains: G9 alone
// gives no bar, G9 with kAcross gives a bar of one line.
TEST(ZuSBEViewerServiceEdits, ALineBarHasTheSegmentsThatExist)
{
    SectionFixture member(sample::kRectangularColumn);
    ZuSBECreateBarContext context{{}, {"G9"}, {}, {"C8@200"}, {LineBar, HoopLineBar}};
    EXPECT_FALSE(Service::createLineBar(&member.section(), context, {}));
    context.formulas.append(kAcross);
    const ZuSBELineBarEO* bar = Service::createLineBar(&member.section(), context, {5, 6});
    // The sample holds point bars 1 to 6 and hoop 7, so the new line bar takes id 8.
    ASSERT_EQ(bar, member.section().getLineBarByID(8));
    EXPECT_EQ(bar->getLineCount(), 1);
    EXPECT_EQ(bar->getbarArr(), (QList{5, 6}));
    EXPECT_TRUE(bar->getIsHoopBar());
    EXPECT_FALSE(bar->getEndHookLines().empty());
    EXPECT_TRUE(member.section().getSBELimbPlaceAsSection());

    const ZuSBETieBarEO* tie = Service::createTieBar(&member.section(), context, 6, 5);
    ASSERT_TRUE(tie);
    // The bars are passed as 6, 5 this time, to show that the tie keeps the order it is given and
    // does not sort.
    EXPECT_EQ(tie->getRefPointBar(true), &member.pointBar(6));
    EXPECT_EQ(tie->getbarArr(), (QList{6, 5}));
}

// Stricter than createLineBar(): one formula without a line refuses the whole end bar. So does an
// empty list, or a segment whose two ends coincide.
TEST(ZuSBEViewerServiceEdits, AnEndBarNeedsAllItsSegmentsAndALength)
{
    SectionFixture member(sample::kCustomLine);
    ZuSBELineBarEO& bar = member.lineBar(6);
    const auto create = [&](const QStringList& formulas, bool isStart) {
        return Service::createLineEndBar(&member.context(), &bar, formulas, &member.outline(), isStart);
    };
    const ZuSBELineEndBarEO* stored = bar.getZuSBEEndEndBar();
    EXPECT_FALSE(create({kAcross, "G9"}, false));
    EXPECT_FALSE(create({}, false));
    EXPECT_FALSE(create({R"((-162|-9.777|W)\(-162|-9.777|W)\L)"}, false));
    // Runs from y = -9.777 to 40.223, which makes the length of 50 checked below.
    const ZuSBELineEndBarEO* endBar = create({R"((-162|-9.777|W)\(-162|40.223|W)\L)"}, true);
    ASSERT_TRUE(endBar);
    EXPECT_EQ(bar.getZuSBEStartEndBar(), endBar);
    EXPECT_NEAR(endBar->getLength(), 50, 1e-6);
    // Neither the refused calls nor the new bar at the start may replace the one stored for the
    // other end.
    EXPECT_EQ(bar.getZuSBEEndEndBar(), stored);
}

// The first update settles the labels; the second is the one measured. It must remove exactly as
// many objects as there are hoop labels and leave the same number, so nothing else in the view
// model is made anew.
TEST(ZuSBEViewerServiceEdits, HoopInfoLabelsAreMadeAnewAlone)
{
    SectionFixture member(sample::kRectangularColumn);
    ZuSBEViewModel viewModel;
    Service::createSBEViewModel(&member.section(), &viewModel);
    Service::updateSBEHoopInfoLabel(&member.section(), &viewModel);
    const std::size_t labels = viewModel.getViewObjByType(VOHoopBarInfoLabel).size();
    const std::uint64_t removals = viewModel.removals();
    Service::updateSBEHoopInfoLabel(&member.section(), &viewModel);
    EXPECT_GT(labels, 0u);
    EXPECT_EQ(viewModel.getViewObjByType(VOHoopBarInfoLabel).size(), labels);
    EXPECT_EQ(viewModel.removals() - removals, labels);
}
