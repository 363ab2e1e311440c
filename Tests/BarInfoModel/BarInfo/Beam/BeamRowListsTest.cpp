/*
 * Checks beam bar lists whose bars are spread over rows, either by / between sets or by a trailing
 * split such as 6C25 2/4. The table test covers reading, writing and refusing for the bottom,
 * support, through, span, pile, haunch and sub-rib grammars. The remaining tests work on single
 * lists: row deletion, older stored texts, stand bars in brackets, span ranges and additional
 * lengths. Many of them call several changing methods on one list, so each expectation depends on
 * the calls before it and their order matters.
 */
#include "BarInfoModel/BarInfo/NotationCases.h"

#include "BarInfoModel/BarInfo/Beam/SubRibsBeamBarInfos.h"
#include "BarInfoModel/BarInfo/Beam/TBeamBottomBarInfosList.h"
#include "BarInfoModel/BarInfo/Beam/TBeamHaunchingBarInfo.h"
#include "BarInfoModel/BarInfo/Beam/TBeamSpanBarInfosList.h"
#include "BarInfoModel/BarInfo/Beam/TBeamSupportBarInfosList.h"
#include "BarInfoModel/BarInfo/Beam/TBeamThroughBarInfosList.h"
#include "BarInfoModel/BarInfo/Beam/TPileBeamStressBarInfosList.h"
#include "Modeling/DebugMessageMgr.h"
#include "Support/ShownMessages.h"

using namespace refused;

namespace {

// Both constants are used in two ways: as the expected refusal in the table, and through their
// message as the text shown when loading a stored value fails.
const Refused kCountsDiffer = formatError("数量不相等");
const Refused kBracketNotAllowed = formatError("不应该有（整数）形式");

} // namespace

// A trailing split deals out the bars in written order, and its numbers must add up to the total:
// 6C25 2/3 gives 5 of 6 and is refused. In 2C25+4C22 3(-3)/3 the first row takes 2 C25 and 1 C22,
// the second the other 3 C22. The -3 is shared in the same way, as -2 and -1. Since it covers the
// whole row, the row is written as (-3) without its count.
NotationCases beamRowCases()
{
    // The oversized counts are chosen to wrap: 65538 would become 2 in 16 bits and 4294967298
    // would become 2 in 32 bits, so a late check would accept them. The pile text has 50 * 5 + 4 =
    // 254 characters, just over its limit of 251. In the sub-rib rows a leading number and dash
    // belong to the following set; the single list keeps the last set of 2-6C25,4C25, while the
    // plural grammar keeps them all and writes 1- before an unnumbered first set.
    return {
        {make<TBeamBottomBarInfosList>, "6C25 2/4", "2 C 25 / 4 C 25"},
        {make<TBeamBottomBarInfosList>, "6C25 2(-2)/4", "2 C 25 support=-2 / 4 C 25", "6C25 (-2)/4"},
        {make<TBeamBottomBarInfosList>, "6C25 2/4(-2)", "2 C 25 / 2 C 25 support=-2 + 2 C 25"},
        {make<TBeamBottomBarInfosList>, "2C25+2C22 2/2", "2 C 25 / 2 C 22"},
        {make<TBeamBottomBarInfosList>, "2C25+2C22 (-2)/2", "2 C 25 support=-2 / 2 C 22"},
        {make<TBeamBottomBarInfosList>, "2C25+4C22 3(-3)/3", "2 C 25 support=-2 + 1 C 22 support=-1 / 3 C 22",
         "2C25+4C22 (-3)/3"},
        {make<TBeamBottomBarInfosList>, "2C25+2C22(-1)+2C20 4/2", "2 C 25 + 2 C 22 support=-1 / 2 C 20",
         "2C25+2C22(-1)/2C20"},
        {make<TBeamBottomBarInfosList>, "2C25/4C25", "2 C 25 / 4 C 25"},
        {make<TBeamBottomBarInfosList>, "6C25 2/3", kCountsDiffer},
        {make<TBeamBottomBarInfosList>, "6C25 2/5", kCountsDiffer},
        {make<TBeamBottomBarInfosList>, "6C25 6", kFormat},
        {make<TBeamBottomBarInfosList>, "6C25 2/0", kFormat},
        {make<TBeamBottomBarInfosList>, "6C25 2//4", kFormat},
        {make<TBeamBottomBarInfosList>, "6C25 2/x", kFormat},
        {make<TBeamBottomBarInfosList>, "6C25 2(3)/4", kFormat},
        {make<TBeamBottomBarInfosList>, "2C25/4C25 2/2", kFormat},
        {make<TBeamBottomBarInfosList>, "2C25/3-2C25", kFormat},
        {make<TBeamBottomBarInfosList>, "6C25 2/4(65538)", kCountBeyondShort},
        {make<TBeamBottomBarInfosList>, "C25+2C22 1/1", kCountRange},
        {make<TBeamBottomBarInfosList>, "6C25(-2) 2/4", kBracketNotAllowed},
        {make<TBeamBottomBarInfosList>, "7C25 1/1/1/1/1/1/1", tooMany('/', 5)},
        {make<TBeamBottomBarInfosList>, QString(51, '1'), tooLong(50)},
        {make<TBeamBottomBarInfosList>, "", ""},
        {make<TBeamSupportBarInfosList>, "6C25 4/2", "4 C 25 / 2 C 25"},
        {make<TBeamThroughBarInfosList>, "9C25 4/3/2", "4 C 25 / 3 C 25 / 2 C 25"},
        {make<TBeamStandThroughBarInfosList>, "2C25+(2C12) 1/1", "1 C 25 / 1 C 25 + 2 C 12 stand=1",
         "2C25 1/1+(2C12)"},
        {make<TBeamStandThroughBarInfosList>, "2C25+(2C12)", "2 C 25 + 2 C 12 stand=1"},
        {make<TBeamSpanBarInfosList>, "4C25 2/2+(2C12)", "2 C 25 / 2 C 25 + 2 C 12 stand=1"},
        {make<TBeamSpanBarInfosList>, "2C25+(2C12)/2C25", "2 C 25 + 2 C 12 stand=1 / 2 C 25"},
        {make<TPileBeamStressBarInfosList>, "6C25 2/4", "2 C 25 / 4 C 25"},
        {make<TPileBeamStressBarInfosList>, "2C25/2C25/2C25", tooMany('/', 1)},
        {make<TPileBeamStressBarInfosList>, QString("2C25+").repeated(50) + "2C25", tooLong(251)},
        {make<TBeamHaunchingBarInfoOneSide>, "4C25 2/2", "2 C 25 / 2 C 25"},
        {make<TBeamHaunchingBarInfo>, "4C25 2/2;3C25", "2 C 25 / 2 C 25 ; 3 C 25"},
        {make<TBeamHaunchingBarInfo>, "2C25;", kFormat},
        {make<TBeamHaunchingBarInfo>, "2C25", "2 C 25"},
        {make<TBeamHaunchingBarInfo>, "", ""},
        {make<TSubRibsBeamBottomBarInfosList>, "2-6C25 2/4", "2 C 25 / 4 C 25"},
        {make<TSubRibsBeamBottomBarInfosList>, "2C25(-2)", "2 C 25 support=-2"},
        {make<TSubRibsBeamBottomBarInfosList>, "2-6C25,4C25", "4 C 25", "2-4C25"},
        {make<TSubRibsBeamBottomBarInfosList>, "-6C25", kEmptyPart},
        {make<TSubRibsBeamBottomBarInfosList>, "2-", kEmptyPart},
        {make<TSubRibsBeamBottomBarInfosList>, "4294967298-2C25", formatError("数量 4294967298 超出范围")},
        {make<TSubRibsBeamSupportBarInfosList>, "3-2C25", "2 C 25"},
        {make<TSubRibsBeamSupportBarInfosList>, "3-2C25-1500",
         Refused{"错误的钢筋输入格式：指定长度信息不能输入在钢筋信息中"}},
        {make<TSubRibsBeamBottomBarInfos>, "2C25,3C25", "2 C 25 , 3 C 25", "1-2C25,3C25"},
        {make<TSubRibsBeamBottomBarInfos>, "2C25（-2），3-2C25,2C22", "2 C 25 support=-2 , 2 C 25 , 2 C 22",
         "1-2C25(-2),3-2C25,2C22"},
        {make<TSubRibsBeamBottomBarInfos>, "2C25+4C22 3/3", "2 C 25 + 1 C 22 / 3 C 22"},
        {make<TSubRibsBeamBottomBarInfos>, "2C25,", kEmptyPart},
        {make<TSubRibsBeamSupportBarInfos>, "2C25,2-4C25 2/2", "2 C 25 , 2 C 25 / 2 C 25",
         "1-2C25,2-4C25 2/2"},
    };
}

namespace {

using BeamRowLists = GrammarTest;

TEST_F(BeamRowLists, ReadAndWriteTheirTable)
{
    expectCases(beamRowCases());
}

TEST_F(BeamRowLists, MarkThePiecesOfOneSet)
{
    TBeamBottomBarInfosList list;
    EXPECT_EQ(list.getAsString(), "3$$$");
    list.setAsString("2C22+6C25 2/2/4(-2)");
    // One mark belongs to each row. The C22 row is unmarked, and the two rows cut from the 6C25
    // set are marked, which lets the writer put them back together as one set with a split.
    EXPECT_EQ(list.getMarks(), (std::vector{false, true, true}));
    EXPECT_EQ(list.getAsString(), "3$$$2C22+6C25 2/2/4(-2)");
    // Items are counted across rows, not within one. The row 4(-2) is held as two items with the
    // supported bars first, so the items are 2C22, 2C25, 2C25(-2) and 2C25, and index 4 is past
    // the end.
    EXPECT_EQ(list.getItemAt(2)->toString(), "2C25(-2)");
    EXPECT_EQ(list.getItemAt(4), nullptr);
}

TEST_F(BeamRowLists, LoseNoOtherBarsWithADeletedRow)
{
    // Indexed by the deleted row: each text holds what must remain when that row of 2C25, 2C22 and
    // 4C20 is gone.
    const char* left[] = {"2C22/4C20", "2C25/4C20", "2C25+2C22 2/2"};
    for (int row = 0; row < 3; ++row) {
        // Fresh lists for each pass, since a deletion changes the rows and the next index would
        // hit a different one.
        TBeamBottomBarInfosList list, expected;
        list.setAsString("2C25+2C22+4C20 2/2/4");
        list.deleteItem(row);
        expected.setAsString(left[row]);
        // Compares the bars rather than the texts, because the same rows can be written with / or
        // with a split. The read-back check then covers the written form.
        EXPECT_EQ(barsOf(list), barsOf(expected));
        expectReadBack(make<TBeamBottomBarInfosList>, list);
    }

    TBeamBottomBarInfosList list;
    list.setAsString("4C25+2C22 2/2/2");
    list.deleteItem(0); // its mark would now join C25 and C22
    EXPECT_EQ(list.toString(), "2C25/2C22");
}

// Loading takes forms that setAsString refuses, such as a split that belongs to one set only. In
// 4C25 2/2+4C22 2/2 the second set starts in the last row of the first, giving three rows: 2C25,
// 2C25+2C22 and 2C22. A failed load reports false, leaves the list without text and shows its
// reason as a message.
TEST_F(BeamRowLists, ReadOlderTexts)
{
    const struct
    {
        MakeGrammar list;
        const char* text;
        const char* written; // empty: refused
        QStringList shown = {};
    } cases[] = {
        {make<TPileBeamStressBarInfosList>, "6C25 2/4", "6C25 2/4"},
        {make<TPileBeamStressBarInfosList>, "6C25 2/3", "", {kCountsDiffer.message}},
        {make<TPileBeamStressBarInfosList>, "6C25 2(-2)/4", "", {kBracketNotAllowed.message}},
        {make<TPileBeamStressBarInfosList>, "6C25 2/C25", "", {kNoCount.message}},
        {make<TPileBeamStressBarInfosList>, "6C25 2/4+2C22", "2C25/4C25+2C22"},
        {make<TBeamBottomBarInfosList>, "6C25 2(-2)/4", "6C25 (-2)/4"},
        {make<TBeamBottomBarInfosList>, "2C22/6C25 2/4", "2C22+6C25 2/2/4"},
        {make<TBeamBottomBarInfosList>, "9C25 2/4/3", "9C25 2/4/3"},
        {make<TBeamBottomBarInfosList>, "4C25 2/2+4C22 2/2", "2C25/2C25+2C22/2C22"},
        {make<TBeamBottomBarInfosList>, "2C22/2C20/6C25 2/4", "2C22/2C20/2C25/4C25"},
        {make<TBeamStandThroughBarInfosList>, "2C25 1/1+(2C12)", "2C25 1/1+(2C12)"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        // Must exist before the load to catch its messages, and is made anew for each case so that
        // none carry over into the next.
        const ShownMessages messages;
        const auto list = c.list();
        const QByteArray text = c.text;
        EXPECT_EQ(loadFrom(char(text.size()) + text, *list), *c.written != '\0');
        EXPECT_EQ(list->toString(), c.written);
        EXPECT_EQ(messages.takeAll(), c.shown);
    }
}

TEST_F(BeamRowLists, SeparateTheirStandBars)
{
    TBeamSpanBarInfosList list;
    list.setAsString("2C25+(2C12)/2C25");
    // Only the bracketed part counts in the comparison: C20 differs from the list's C25, yet the
    // stand bars 2C12 agree. SetStandBar likewise takes just the (2C14) and ignores the 4C20 in
    // its argument.
    EXPECT_TRUE(list.IsSameStandBar("4C20+(2C12)"));
    EXPECT_FALSE(list.IsSameStandBar("2C25+(2C14)"));
    list.SetStandBar("4C20+(2C14)");
    EXPECT_EQ(list.toString(), "2C25+(2C14)/2C25");
    EXPECT_THROW(list.AppendRowsFromString("2C20/2C20/2C20"), ZuBarInfoParseError); // behind the stand bar
    // The refused append must leave no partial rows behind, so the text is the same as before the
    // call.
    EXPECT_EQ(list.toString(), "2C25+(2C14)/2C25");
    list.RetainStandBar();
    EXPECT_EQ(list.toString(), "(2C14)");

    list.setAsString("4C25 2/2+(2C12)");
    list.ClearStandBar();
    EXPECT_FALSE(list.HasStandBar());
    EXPECT_EQ(list.toString(), "4C25 2/2");
    // Rows are appended pairwise: the first new row joins the first old one, the second joins the
    // second, and the third, having no partner, becomes a row of its own.
    list.AppendRowsFromString("1C20/1C18/1C16");
    EXPECT_EQ(list.toString(), "2C25+1C20/2C25+1C18/1C16");

    TBeamStandThroughBarInfosList through;
    through.setAsString("4C25 2/2+(2C12)");
    EXPECT_EQ(through.GetStandBarString(&through), "(2C12)");
    EXPECT_EQ(through.GetNoStandBarString(&through), "4C25 2/2");
}

TEST_F(BeamRowLists, ThroughBarsKnowTheirSpans)
{
    using Ranges = std::vector<SpanRange>;
    TBeamThroughBarInfosList list;
    list.setAsString("2C25/2C22/2C20");
    // Reads the range of the first bar in each row; a row without a range appears as an empty
    // SpanRange.
    const auto ranges = [&] {
        Ranges all;
        for (const auto* row : list.rows())
            all.push_back(row->getBarInfo(0)->getSpanRange());
        return all;
    };
    EXPECT_FALSE(list.HasSpanRange());
    // The third row deliberately gets no range. It does not stop IsInSpanRange(1, 5) from being
    // true, while (2, 5) fails because the second row starts at 1.
    list.getBarInfos(0)->getBarInfo(0)->setSpanRange(2, 5);
    list.getBarInfos(1)->getBarInfo(0)->setSpanRange(1, 2);
    EXPECT_TRUE(list.IsInSpanRange(1, 5));
    EXPECT_FALSE(list.IsInSpanRange(2, 5));

    // Clipping to 3..6 cuts {2, 5} down to {3, 5} and drops {1, 2}, which lies wholly outside.
    list.ClipSpanRanges(3, 6);
    EXPECT_EQ(ranges(), (Ranges{{3, 5}, {}, {}}));
    // 3 plus the largest int would overflow, so the shift is refused. It must also leave the
    // ranges as they were: the next shift by -2 gives {1, 3}, which is only right starting from
    // {3, 5}.
    EXPECT_FALSE(list.ShiftSpanRanges(std::numeric_limits<int>::max()));
    EXPECT_TRUE(list.ShiftSpanRanges(-2));
    // Fills the two rows without a range and leaves {1, 3} alone.
    list.SetMissingSpanRanges(4, 6);
    EXPECT_EQ(ranges(), (Ranges{{1, 3}, {4, 6}, {4, 6}}));
    // This call empties the {1, 3} row and does not touch the {4, 6} rows. The next one, made when
    // no row holds {1, 3} any longer, gives the emptied row {7, 8}.
    list.ReplaceSpanRange(1, 3, 2, 2, false);
    EXPECT_EQ(ranges(), (Ranges{{}, {4, 6}, {4, 6}}));
    list.ReplaceSpanRange(1, 3, 7, 8, true);
    EXPECT_EQ(ranges(), (Ranges{{7, 8}, {4, 6}, {4, 6}}));
    list.ClearSpanRanges();
    EXPECT_FALSE(list.HasSpanRange());

    const auto created = list.createBarInfo();
    // Parsing into the list in between must not change which bar counts as the last created:
    // parseLastCreated still fills the one returned above.
    list.parseString(u"4C25 2/2", 1);
    list.parseLastCreated(u"3C20", 3);
    EXPECT_EQ(created->toString(), "3C20");
}

TEST_F(BeamRowLists, SupportBarsWriteTheLengthsOfADerivedList)
{
    // The using declaration makes the inherited member public here, so the test can fill the
    // lengths directly; they are then written behind a dash and joined by /.
    struct List : TBeamSupportBarInfosList
    {
        using TBeamSupportBarInfosList::m_addiBarLengths;
    } list;
    list.setAsString("6C25 4/2");
    list.m_addiBarLengths = QStringList{"1500", "1200"};
    EXPECT_EQ(list.toString(), "6C25 4/2-1500/1200");

    pelk::DebugWarningRecorder warnings;
    // Index 5 is still within bounds although only two lengths are set, so it gives an empty text
    // silently. Index 6 gives the same result but must also record a warning, which is why the
    // recorder is created before both calls.
    EXPECT_EQ(list.GetAddiBarLengths(5), "");
    EXPECT_EQ(warnings.count(), 0);
    EXPECT_EQ(list.GetAddiBarLengths(6), "");
    EXPECT_TRUE(warnings.contains("TBeamSupportBarInfosList::GetAddiBarLengths", "AIndex越界"));
}

} // namespace
