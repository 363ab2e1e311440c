/*
 * Checks the functions that take reinforcement texts apart and tidy them. The tables cover the
 * count, the part with grade, diameter and spacing, the limb text in brackets, grade letters, hook
 * captions and typed input. Incomplete texts are included because they must give a defined result
 * too.
 */
#include "DomainModel/ZuSBECommon/BarText.h"

#include <gtest/gtest.h>

TEST(BarText, Pieces)
{
    const struct
    {
        const char* text;
        int count;
        // Starts after the count and ends before the first opening bracket, even if that is never
        // closed: "C10(2" gives "C10".
        const char* levelDiameterSpace;
        // Comes from the first pair of brackets only, so "(4*4)(2)" gives "4*4". A closing bracket
        // ahead of the opening one makes no pair.
        const char* limb;
        // Everything from the first complete pair on is dropped; without such a pair the text
        // stays unchanged.
        const char* withoutLimb;
    } cases[] = {
        {"12C25", 12, "C25", "", "12C25"},
        {"3C20(2)", 3, "C20", "2", "3C20"},
        {"C10@100/200(4*4)", 0, "C10@100/200", "4*4", "C10@100/200"},
        {"C10@100(4*4)(2)", 0, "C10@100", "4*4", "C10@100"},
        {"C10)2(", 0, "C10)2", "", "C10)2("},
        {"C10(2", 0, "C10", "", "C10(2"},
        {"", 0, "", "", ""},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        EXPECT_EQ(ZuSBECommon::getBarCount(c.text), c.count);
        EXPECT_EQ(ZuSBECommon::getBarLevelDiameterSpace(c.text), c.levelDiameterSpace);
        EXPECT_EQ(ZuSBECommon::getLimb(c.text), c.limb);
        EXPECT_EQ(ZuSBECommon::deleteLimb(c.text), c.withoutLimb);
    }
}

TEST(BarText, UnknownGradesHaveNoLetters)
{
    EXPECT_EQ(ZuSBECommon::levelToChar(HRBF335E), "BFE");
    EXPECT_EQ(ZuSBECommon::levelToChar(BarLevelNone), "");
    // A number without a known grade gives an empty text, just as BarLevelNone does.
    EXPECT_EQ(ZuSBECommon::levelToChar(TRUVBarLevel(19)), "");
}

TEST(BarText, HookCaptionsOfHoopsAndOpenBars)
{
    const struct
    {
        const char* caption;
        zu::EnSBEHookType ofHoop;
        // Of these captions only 180° gives an open bar a hook, and with a type of its own. The
        // default caption refers to the settings for hoops alone.
        zu::EnSBEHookType ofOpenBar;
    } cases[] = {
        {"135°", zu::Hook135, zu::HookNone},
        {"90°", zu::Hook90, zu::HookNone},
        {"180°", zu::Hook180, zu::Hook180OpenBar},
        {"无弯钩", zu::HookNone, zu::HookNone},
        {"默认值", zu::HookFromSettings, zu::HookNone},
        {"", zu::HookNone, zu::HookNone},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.caption);
        EXPECT_EQ(ZuSBECommon::getHookAngleType(c.caption, true), c.ofHoop);
        EXPECT_EQ(ZuSBECommon::getHookAngleType(c.caption, false), c.ofOpenBar);
    }
}

TEST(BarText, TypedTextsLoseBlanksAndLeadingZeros)
{
    const struct
    {
        const char* typed;
        // Only zeros in front of a number go: "C025" becomes "C25", while "C10@100" keeps its own.
        // The single zero of "C0" stays, but a text of nothing but zeros becomes empty.
        const char* expected;
    } cases[] = {
        {" 04C025", "4C25"},    {"A08@0200", "A8@200"},
        {"C10@100", "C10@100"}, {"2C20 +\t02　C 016", "2C20+2C16"}, // with a full-width blank
        {"C0", "C0"},           {"000", ""},
    };
    for (const auto& c : cases)
        EXPECT_EQ(trimStringIgnoreSpaceAndZero(c.typed), c.expected) << c.typed;
}
