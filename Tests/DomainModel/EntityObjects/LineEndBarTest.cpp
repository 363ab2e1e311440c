/*
 * Checks the end bars that lengthen a line bar beyond its ends: how calcEndLines lays them for a
 * length text, how they follow the bar's diameter and take its hook along, who owns them and how
 * they are written. The kind of member decides the way of laying: in columns the end bar continues
 * the bar itself, elsewhere it keeps the legs it was drawn with and fits them to the length.
 * Tables of lengths run on one and the same bar, so their order matters.
 */
#include "DomainModel/EntityObjects/LineBars.h"

#include "Common/KMemoryStream.h"
#include "Modeling/DebugMessageMgr.h"

#include <gtest/gtest.h>

namespace {

// Works on the copies from getLines, so the bar keeps its path. The start bar is put in front and
// runs from its free tip to the bar; the other follows at the end.
std::string pathWithEndBars(const ZuSBELineBarEO& bar)
{
    const hxr::CRefPtr<hxr::CCoedgeList> path = bar.getLines();
    for (const ZuSBELineEndBarEO* endBar : {bar.getZuSBEStartEndBar(), bar.getZuSBEEndEndBar()}) {
        if (endBar)
            endBar->extendPath(*path);
    }
    std::vector<const hxr::CCurve2d*> curves;
    for (int i = 0; i < path->CoedgeCount(); ++i)
        curves.push_back(path->GetCurve(i));
    return asText(curves);
}

} // namespace

TEST(LineEndBar, OfAColumnContinuesTheBar)
{
    SectionFixture member(sample::kRectangularColumn);
    ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{-50, 0}, {50, 0}});
    // The drawn direction, across the bar, is a dummy: in a column calcEndLines replaces it with
    // the direction of the bar.
    bar.setZuSBEStartEndBar(newEndBar(bar, member, "", {{-50, 0}, {-50, 1}}, true));
    bar.setZuSBEEndEndBar(newEndBar(bar, member, "", {{50, 0}, {50, 1}}, false));
    struct Case
    {
        const char* length;
        std::string startBar, endBar;
    };
    // In "2d" the diameter of 10 gives 20, also without a multiplication sign. A length of 0
    // leaves a line whose two ends coincide.
    const Case cases[] = {{"30", "-50,0 -80,0", "50,0 80,0"},
                          {"2d", "-50,0 -70,0", "50,0 70,0"},
                          {"-40", "-50,0 -10,0", "50,0 10,0"}, // back over the bar
                          {"0", "-50,0 -50,0", "50,0 50,0"}};
    for (const Case& c : cases) {
        SCOPED_TRACE(c.length);
        bar.getZuSBEStartEndBar()->setFormula(c.length);
        bar.getZuSBEEndEndBar()->setFormula(c.length);
        bar.calcEndLines();
        EXPECT_EQ(asText(bar.getZuSBEStartEndBar()), c.startBar);
        EXPECT_EQ(asText(bar.getZuSBEEndEndBar()), c.endBar);
    }
}

// A stored record can promise an end bar that it does not hold.
TEST(LineEndBar, IsLaidBesideAnEndWhoseOwnIsMissing)
{
    SectionFixture member(sample::kRectangularColumn);
    ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{-50, 0}, {50, 0}});
    // Sets the flag without an end bar, so that calcEndLines meets a null pointer at the start and
    // still has to lay the other end.
    bar.setHaveStartEnd(true);
    bar.setZuSBEEndEndBar(newEndBar(bar, member, "30", {{50, 0}, {50, 1}}, false));
    bar.calcEndLines();
    EXPECT_EQ(asText(bar.getZuSBEEndEndBar()), "50,0 80,0");
    EXPECT_TRUE(bar.getHaveStartEnd());
}

TEST(LineEndBar, OfAColumnStaysOnAnArc)
{
    SectionFixture member(sample::kCircularColumn);
    ZuSBELineBarEO& bar = addLineBar(member, "C10@200", FixedPath(new hxr::CArc2d({0, 0}, 200, 0, 2)));
    // The straight dummy has to become an arc on the bar's circle; a length of 100 at a radius of
    // 200 is half a radian.
    bar.setZuSBEEndEndBar(newEndBar(bar, member, "100", {{0, 0}, {1, 0}}, false));
    bar.calcEndLines();
    const ZuSBELineEndBarEO* endBar = bar.getZuSBEEndEndBar();
    ASSERT_EQ(endBar->getLineCount(), 1);
    const hxr::CArc2d* arc = hxr::AsArc(*endBar->getLine(0));
    ASSERT_TRUE(arc);
    EXPECT_NEAR(arc->Radius(), 200, 0.1);
    EXPECT_NEAR(arc->Length(), 100, 0.01);
    EXPECT_EQ(arc->ClockSign(), 1);
}

// It begins where the bar ends, cuts its legs to the length and has them all again for the former length.
TEST(LineEndBar, OfOtherMembersKeepsItsLegs)
{
    SectionFixture member(sample::kCustomLine);
    ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{-50, 0}, {50, 0}});
    // Drawn off the bar on purpose: the legs of 100 and 50 have to move to the bar's start at
    // -50,0.
    bar.setZuSBEStartEndBar(newEndBar(bar, member, "", {{0, 9}, {-100, 9}, {-100, 59}}, true));
    bar.setZuSBEEndEndBar(newEndBar(bar, member, "", {{0, 9}, {0, 109}}, false));
    struct Case
    {
        const char* length;
        std::string path;
    };
    // For 120 the first leg takes 100 and the second is cut to 20; for 100 the second goes away.
    // For 200 the last leg is stretched from 50 to 100. A text that is no length keeps the 80 of
    // the case before, and the final 120 shows that the cut legs were not lost.
    const Case cases[] = {
        {"120", "-150,20 -150,0 -50,0 50,0 50,120"},  {"100", "-150,0 -50,0 50,0 50,100"},
        {"8*d", "-130,0 -50,0 50,0 50,80"},           {"unreadable", "-130,0 -50,0 50,0 50,80"},
        {"200", "-150,100 -150,0 -50,0 50,0 50,200"}, {"120", "-150,20 -150,0 -50,0 50,0 50,120"}};
    for (const Case& c : cases) {
        SCOPED_TRACE(c.length);
        bar.getZuSBEStartEndBar()->setFormula(c.length);
        bar.getZuSBEEndEndBar()->setFormula(c.length);
        bar.calcEndLines();
        EXPECT_EQ(pathWithEndBars(bar), c.path);
    }
}

TEST(LineEndBar, OfCivilAirDefenceFollowsItsFormulas)
{
    SectionFixture member(sample::kAirDefence);
    ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{-50, 0}, {50, 0}});
    bar.setZuSBEEndEndBar(newEndBar(bar, member, "120", {{50, 0}, {150, 0}, {150, 50}}, false));
    ZuSBELineEndBarEO& endBar = *bar.getZuSBEEndEndBar();
    // This is the formula of the first segment, not the length text. It has to survive each
    // length, as the cut is made in the curve alone.
    const QString formula = endBar.getFormula(0);
    // The drawn first leg is 100 long. For "2*laf" the second ends at 600, which makes 700 in all
    // and so 350 for laf here. For "40" the first leg is cut and the second left out, yet both are
    // back for the last length.
    for (const auto& [length, path] :
         {std::pair("120", "50,0 150,0 150,20"), std::pair("2*laf", "50,0 150,0 150,600"),
          std::pair("40", "50,0 90,0"), std::pair("120", "50,0 150,0 150,20")}) {
        SCOPED_TRACE(length);
        endBar.setFormula(length);
        bar.calcEndLines();
        EXPECT_EQ(asText(&endBar), path);
        EXPECT_EQ(endBar.getFormula(0), formula);
    }
}

TEST(LineEndBar, FollowsTheBarDiameterAndStaysWithoutOne)
{
    for (const int id : {sample::kRectangularColumn, sample::kCustomLine}) {
        SCOPED_TRACE(id);
        SectionFixture member(id);
        ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{-50, 0}, {50, 0}});
        bar.setZuSBEStartEndBar(newEndBar(bar, member, "5*d", {{-50, 0}, {-60, 0}}, true));
        for (const char* text : {"C8@200", "C12@200", "C10@200"}) {
            // The new info alone lays the end bar anew, without a call of calcEndLines: 40, 60 and
            // then 50 long.
            bar.setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), text, LineBar));
            EXPECT_NEAR(bar.getZuSBEStartEndBar()->getLength(), 5 * bar.getDiameter(0), 0.001);
        }

        pelk::DebugWarningRecorder warnings;
        // A bar without info has no diameter, so the "d" below has no value and the end bar keeps
        // its drawn length of 10.
        ZuSBELineBarEO withoutDiameter(&member.context(), 99, nullptr, FixedPath{{0, 0}, {50, 0}}.segments(),
                                       OpenLineBar, 20, &member.section());
        withoutDiameter.setZuSBEEndEndBar(newEndBar(withoutDiameter, member, "d", {{50, 0}, {60, 0}}, false));
        withoutDiameter.calcEndLines();
        ASSERT_TRUE(withoutDiameter.getZuSBEEndEndBar());
        EXPECT_NEAR(withoutDiameter.getZuSBEEndEndBar()->getLength(), 10, 0.001);
    }
}

// The stored one of the sample: its text is "5*d".
TEST(LineEndBar, IsTheSameAgainWithTheFormerDiameter)
{
    SectionFixture member(sample::kCustomLine);
    member.recalculate(); // the guide line of the arched top needs both calculations
    ZuSBELineBarEO& bar = member.lineBar(6);
    ZuSBELineEndBarEO& endBar = *bar.getZuSBEEndEndBar();
    // A copy, since the segment itself changes in the loop.
    const std::unique_ptr<ZuSBESelectableObj> before(endBar.getGeoObj(0)->Clone());
    const std::string place = asText(&endBar);
    // The last text has to bring back the diameter of the sample, or the comparisons after the
    // loop would fail. In between, 5 * 16 makes 80.
    for (const char* text : {"C16@200", "C8@200"}) {
        member.section().modifyLineBarInfo({&bar}, text);
        member.recalculate();
        EXPECT_NEAR(endBar.getLength(), 5 * bar.getDiameter(0), 0.001);
        EXPECT_TRUE(
            endBar.getLine(0)->StartPoint().IsEqualTo(bar.getLine(0)->EndPoint(), hxr::g_DistEpsilon));
    }
    EXPECT_EQ(asText(&endBar), place);
    EXPECT_TRUE(dynamic_cast<ZuAssistLine&>(*before) == dynamic_cast<ZuAssistLine&>(*endBar.getGeoObj(0)));
}

TEST(LineEndBar, BelongsToOneBar)
{
    SectionFixture member(sample::kCustomLine);
    ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{-50, 0}, {50, 0}});
    ZuSBELineBarEO& other = addLineBar(member, "C10@200", {{-50, 9}, {50, 9}});
    bar.setZuSBEEndEndBar(newEndBar(bar, member, "20", {{50, 0}, {70, 0}}, false));
    // A bar refuses an end bar that it does not own and leaves it with its owner.
    EXPECT_FALSE(other.removeEndBar(bar.getZuSBEEndEndBar()));
    EXPECT_TRUE(bar.getHaveEndEnd());
    // Removal goes by the end bar itself and not by the flag.
    bar.setHaveEndEnd(false); // it does not count, but is there
    EXPECT_TRUE(bar.removeEndBar(bar.getZuSBEEndEndBar()));
    EXPECT_FALSE(bar.getZuSBEEndEndBar());
}

TEST(LineEndBar, TakesTheHookAlong)
{
    for (const int id : {sample::kRectangularColumn, sample::kCustomLine}) {
        SectionFixture member(id);
        ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{-50, 0}, {50, 0}});
        const ZuSBELineHookBarEO hook(zu::Hook90, "5");
        bar.setEndHook(&hook);
        bar.setZuSBEEndEndBar(newEndBar(bar, member, "20", {{50, 0}, {70, 0}}, false));
        // The new length moves the free end from 70 to 50 + 60 = 110, and the hook follows without
        // a call of calcHookLines.
        bar.getZuSBEEndEndBar()->setEndLength(60);
        EXPECT_TRUE(bar.getEndHookLines().front()->StartPoint().IsEqualTo({110, 0}, 0.001)) << id;
    }
}

TEST(LineEndBar, KeepsATextThatIsNoLength)
{
    SectionFixture member(sample::kCustomLine);
    ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{-50, 0}, {50, 0}});
    bar.setZuSBEEndEndBar(newEndBar(bar, member, "Foo", {{50, 0}, {70, 0}}, false));
    bar.calcEndLines();
    // The text is kept for the user to see, although the path cannot follow it and stays as drawn.
    EXPECT_TRUE(bar.getZuSBEEndEndBar()->toJsonString().contains("Foo"));
    EXPECT_EQ(asText(bar.getZuSBEEndEndBar()), "50,0 70,0");
}

TEST(LineEndBar, ADeletedLegStaysAway)
{
    SectionFixture member(sample::kCustomLine);
    ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{-100, 0}, {100, 0}});
    bar.setZuSBEEndEndBar(newEndBar(bar, member, "100", {{100, 0}, {100, 60}, {60, 60}}, false));
    bar.calcEndLines();
    // The legs of 60 and 40 made up the 100. The remaining one now has to take it all, up to
    // 100,100, and the recalculation must not bring back the deleted leg from the legs it
    // remembers.
    bar.getZuSBEEndEndBar()->deleteGeoObj(1);
    bar.calcEndLines();
    EXPECT_EQ(asText(bar.getZuSBEEndEndBar()), "100,0 100,100");
}

TEST(LineEndBar, IsWritten)
{
    SectionFixture member(sample::kCustomLine);
    ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{-50, 0}, {50, 0}});
    const auto endBar = newEndBar(bar, member, "5*D", {{50, 0}, {70, 0}}, false);
    endBar->setLaeOrLa(300);
    // Both forms write the length as it was set, with its capital D.
    EXPECT_TRUE(endBar->toJsonString().startsWith(R"({"AssistObjects":[{"Formula":"(50.000|0.000|W)\\)"));
    EXPECT_TRUE(endBar->toJsonString().endsWith(R"(}],"Formula":"5*D","LaeOrLa":300})"));
    KMemoryStream stream;
    endBar->saveToStream(&stream);
    // After the first number come the length of the text, 3, its characters 5*D and the 300 as a
    // double, lowest byte first.
    EXPECT_EQ(stream.data().toHex(), "01000000"
                                     "03000000"
                                     "352a44"
                                     "0000000000c07240");
}

TEST(LineEndBar, MovesToAnotherStartWithItsLegs)
{
    SectionFixture member(sample::kCustomLine);
    ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{-100, 0}, {100, 0}});
    const auto endBar = newEndBar(bar, member, "100", {{100, 0}, {100, 60}, {60, 60}}, false);
    const Point start(110, -20);
    // Shifts the whole path by 10,-20. The legs add up to 60 + 40 = 100, just the length asked
    // for, so none is cut.
    endBar->calcEndLines(&start);
    EXPECT_EQ(asText(endBar.get()), "110,-20 110,40 70,40");
}
