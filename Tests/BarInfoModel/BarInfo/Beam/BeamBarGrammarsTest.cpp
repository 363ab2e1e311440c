/*
 * Checks the grammars for beam bars, first by a table of texts and then by tests for what a text
 * alone cannot show. A row of the table is read by a new grammar object and compared with a plain
 * listing of its bars or with the expected refusal. The further tests set forms and span ranges
 * through methods or fields and look at how these limit the texts accepted afterwards, and at
 * whether a refused text leaves the former bars in place.
 */
#include "BarInfoModel/BarInfo/NotationCases.h"

#include "BarInfoModel/BarInfo/Beam/BeamCountBarInfos.h"
#include "BarInfoModel/BarInfo/Beam/TBeamBarInfo.h"
#include "BarInfoModel/BarInfo/Beam/TBeamBottomBarInfo.h"
#include "BarInfoModel/BarInfo/Beam/TBeamSideBarInfo.h"
#include "BarInfoModel/BarInfo/Beam/TBeamSpanBarInfo.h"
#include "BarInfoModel/BarInfo/Beam/TBeamThroughBarInfo.h"

using namespace refused;

namespace {

// Shared by the two ways to break the rule: a bracketed part before another part, and two
// bracketed parts. The blank at its start belongs to the message.
const Refused kStandBarPlace = formatError(" 有架立筋只能出现在 + 连接的最后,且只有一个");

} // namespace

// Lies between the unnamed namespaces, not in one, so that the table can be used from outside. A
// row names the grammar, the text and what is read from it or why it is refused. A fourth entry
// gives the text written back where it differs from the input, as N4C16 for n4C16.
NotationCases beamCases()
{
    // Limits are tested from both sides where it matters: a spacing of 5000 is read while 5001 and
    // 49 are refused, and 32768 is just beyond a 16-bit signed number. A first span may be 0 but a
    // last one must be at least 1. The span range of side bars is read but not written back:
    // G2C12[0-500] becomes G2C12.
    return {
        {make<TBeamBarInfo>, "C25", "1 C 25"},
        {make<TBeamThroughBarInfo>, "2C25", "2 C 25"},
        {make<TBeamThroughBarInfo>, "30001C25", kCountRange},
        {make<TBeamThroughBarInfos>, "2C25+2C22", "2 C 25 + 2 C 22"},
        {make<TBeamThroughBarInfos>, "2C25+2C25+2C25+2C25", tooMany('+', 2)},
        {make<TBeamStandThroughBarInfo>, "(2C12)", "2 C 12 stand=1"},
        {make<TBeamStandThroughBarInfo>, "2C25", "2 C 25"},
        {make<TBeamStandThroughBarInfo>, "(C12)", kCountRange},
        {make<TBeamStandThroughBarInfo>, "()", kFormat},
        {make<TBeamStandThroughBarInfos>, "2C25+2C22+(2C12)", "2 C 25 + 2 C 22 + 2 C 12 stand=1"},
        {make<TBeamStandThroughBarInfos>, "2C25+(2C12)+(2C12)", kStandBarPlace},
        {make<TBeamSpanBarInfo>, "( 2C12 )", "2 C 12 stand=1", "(2C12)"},
        {make<TBeamSpanBarInfo>, "2C25", "2 C 25"},
        {make<TBeamSpanBarInfos>, "2C25+(2C12)", "2 C 25 + 2 C 12 stand=1"},
        {make<TBeamSpanBarInfos>, "(2C12)+2C25", kStandBarPlace},
        {make<TBeamSupportBarInfo>, "4C25", "4 C 25"},
        {make<TBeamSupportBarInfo>, "C25", kNoCount},
        {make<TBeamSupportBarInfos>, "2C25+2C22+2C20+2C18", "2 C 25 + 2 C 22 + 2 C 20 + 2 C 18"},
        {make<TBeamBottomBarInfo>, "6C25(-2)", "6 C 25 support=-2"},
        {make<TBeamBottomBarInfo>, "6C25 ( 2 )", "6 C 25 support=2", "6C25(2)"},
        {make<TBeamBottomBarInfo>, "6C25", "6 C 25"},
        {make<TBeamBottomBarInfo>, "6C25(", kBrackets},
        {make<TBeamBottomBarInfo>, "6C25(2", kBrackets},
        {make<TBeamBottomBarInfo>, "6C25()", formatError("下部深入支座钢筋数量 不能为空")},
        {make<TBeamBottomBarInfo>, "6C25(32768)", formatError("下部深入支座钢筋数量 输入超出合法范围")},
        {make<TBeamBottomBarInfo>, "(2)", kFormat},
        {make<TBeamBottomBarInfos>, "2C25+2C22(-2)", "2 C 25 + 2 C 22 support=-2"},
        {make<TBeamSideBarInfo>, "n4C16", "4 C 16 torsion=1", "N4C16"},
        {make<TBeamSideBarInfo>, "GC12@5000", "C 12 @5000"},
        {make<TBeamSideBarInfo>, "C12-200[1-3]", "C 12 @200", "GC12@200"},
        {make<TBeamSideBarInfo>, "G2C12[0-500]", "2 C 12", "G2C12"},
        {make<TBeamSideBarInfo>, "G", kNoBars},
        {make<TBeamSideBarInfo>, "GC12@5001", kSpaceRange},
        {make<TBeamSideBarInfo>, "GC12@49", kSpaceRange},
        {make<TBeamSideBarInfo>, "2C12[3-1]", formatError("起始跨必须小于终止跨")},
        {make<TBeamSideBarInfo>, "2C12[1-3", formatError("[] 不匹配")},
        {make<TBeamSideBarInfo>, "2C12[1-2-3]", Refused{"跨格式错误"}},
        {make<TBeamSideBarInfo>, "2C12[0-501]", outside("终止跨号", 1, 500)},
        {make<TBeamSideBarInfo>, "2C12[501-502]", outside("起始跨号", 0, 500)},
        {make<TBeamSideBarInfos>, "G4C12+N2C16", "4 C 12 + 2 C 16 torsion=1"},
        {make<TBeamSideBarInfos>, QString("G2C12+").repeated(6) + "G2C12", tooMany('+', 5)},
        {make<TBeamHangBarInfo>, "0", ""},
        {make<TBeamHangBarInfo>, "C20", kNoCount},
        {make<TBeamHangBarInfo>, "2C20", "2 C 20"},
        {make<TBeamHangBarInfo>, "0", ""},
        {make<TBeamHangBarInfo>, "", "", "0"},
        {make<TEmbedBeamHorzBarInfo>, "2C20", "2 C 20"},
        {make<TRingBeamVertBarInfo>, "4C12", "4 C 12"},
        {make<TRingBeamVertBarInfos>, "4C12+2C10", "4 C 12 + 2 C 10"},
        {make<TTopAdditionalReinforceBarInfo>, "2C20", "2 C 20"},
        {make<TPileBeamStressBarInfo>, "4C25", "4 C 25"},
        {make<TPileBeamStressBarInfos>, "4C25+2C20", "4 C 25 + 2 C 20"},
    };
}

namespace {

using BeamBarGrammars = GrammarTest;

TEST_F(BeamBarGrammars, ReadAndWriteTheirTable)
{
    expectCases(beamCases());
}

TEST_F(BeamBarGrammars, WriteAndCheckTheFormThatADerivedGrammarSets)
{
    // Opens the two inherited fields, since the grammar tested here does not fill them from a
    // text; a derived one sets them.
    struct Bars : TBeamStandThroughBarInfo
    {
        using TBeamFormBarInfo::m_barForm;
        using TBeamFormBarInfo::m_bracketCount;
    } bars;
    bars.setAsString("4C25");
    EXPECT_EQ(bars.checkBarForm(), 0);
    bars.m_barForm = 3;
    bars.m_bracketCount = 2;
    EXPECT_EQ(bars.toString(), "3-4C25(2)");
    EXPECT_EQ(bars.checkBarForm(), 2);
    // A form of 7 is refused only when it is checked, not when it is set. While a form is set, a
    // standing bar in brackets is refused too.
    bars.m_barForm = 7;
    EXPECT_THROW(bars.checkBarForm(), ZuBarInfoParseError);
    EXPECT_EQ(refusal(bars, "(2C12)"), "钢筋输入格式错误: 架立筋不可以翻样形式");

    // The prefix is cut off the text itself, blanks included. The second call finds none, leaves
    // the text alone and returns the 4 it was given.
    QString text = " 6 - 2C25";
    EXPECT_EQ(readBarFormPrefix(text, 4, 1), 2);
    EXPECT_EQ(text, "2C25");
    EXPECT_EQ(readBarFormPrefix(text, 4, 1), 4);
}

TEST_F(BeamBarGrammars, TellOfAChangedSpanRange)
{
    // Static because the callback captures nothing. It is reset here so that a repeated run starts
    // from zero.
    static int changes;
    changes = 0;
    TBeamStandThroughBarInfo bars;
    bars.setOnChanged([](TBaseBarInfo*) { ++changes; });
    // A range must end after it starts, so 3 to 3 is none, and nothing is reported.
    bars.setSpanRange(3, 3);
    EXPECT_EQ(changes, 0);
    bars.setSpanRange(1, 3);
    // The refused text reports no change: the two calls counted below come from setting 1 to 3 and
    // from clearing it.
    EXPECT_EQ(refusal(bars, "(2C12)"), "钢筋输入格式错误: 架立筋不可以输入跨号");
    bars.clearSpanRange();
    EXPECT_EQ(changes, 2);
    EXPECT_EQ(bars.getEndSpan(), -1);
}

TEST_F(BeamBarGrammars, BarsWithASpanRangeOutliveARefusedText)
{
    for (const QString text : {"2C25", "(2C12)"}) {
        TBeamStandThroughBarInfo bars;
        bars.setAsString(text);
        // Takes effect only on bars that do not stand; for (2C12) the range still reads as unset.
        // The text tried next is refused in both cases and must leave the bars as they were.
        bars.setSpanRange(1, 3);
        EXPECT_NE(refusal(bars, "(2C14)"), "");
        EXPECT_EQ(bars.toString(), text);
        EXPECT_EQ(bars.getSpanRange().isSet(), !bars.isStand());
    }
}

TEST_F(BeamBarGrammars, SideBarsKnowTheirSpans)
{
    TBeamSideBarInfos sets;
    const auto range = [&](int index) { return sets.getBarInfo(index)->getSideSpanRange(); };
    sets.setAsString("GC12@200[1-3]+N2C16");
    EXPECT_EQ(sets.getFirstSpace(), 200);
    EXPECT_TRUE(sets.HasSideSpanRange());
    EXPECT_TRUE(sets.AppliesToSpan(5, 5));
    EXPECT_TRUE(sets.AppliesToSpan(5, 3));
    EXPECT_FALSE(sets.AppliesToSpan(5, 4));

    // Refused as a whole, because 1 - 2 would fall below span 0. The range is still 1 to 3
    // afterwards, as the next shift by 2 brings it to 3 to 5. The set without a range stays
    // without one.
    EXPECT_FALSE(sets.ShiftSideSpanRanges(-2));
    EXPECT_TRUE(sets.ShiftSideSpanRanges(2));
    EXPECT_EQ(range(0), (SpanRange{3, 5}));
    EXPECT_EQ(range(1), SpanRange());
    sets.ClipSideSpanRanges(4, 9);
    EXPECT_EQ(range(1), (SpanRange{4, 5}));
    sets.ReplaceSideSpanRange(3, 5, 2, 2);
    EXPECT_FALSE(sets.HasSideSpanRange());
}

TEST_F(BeamBarGrammars, AssignTakesOnlyBars)
{
    // The two grammars are of different types, so the bars are taken over and not the object. A
    // source without bars leaves the former ones, which is why 4C12 survives the second call.
    TEmbedBeamHorzBarInfo bars;
    TRingBeamVertBarInfo other;
    other.setAsString("4C12");
    bars.assign(&other);
    other.setAsString("");
    bars.assign(&other);
    EXPECT_EQ(bars.toString(), "4C12");
}

} // namespace
