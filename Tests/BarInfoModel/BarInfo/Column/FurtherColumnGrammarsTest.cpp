/*
 * Checks further column grammars: hoops with one or two spacings, stick bars, longitudinal rows
 * and sides, and the merging and comparing of parsed bars. The table test passes its cases to
 * expectCases, which get either a dump of the fields or a refusal. The other tests change or
 * compare objects directly. Rows are separated by / and hold sets joined by +, and in the list ;
 * separates groups of rows.
 */
#include "BarInfoModel/BarInfo/NotationCases.h"

#include "BarInfoModel/BarInfo/Column/TColumnHoopBarInfo.h"
#include "BarInfoModel/BarInfo/Column/TColumnHoopBarInfo2009.h"
#include "BarInfoModel/BarInfo/Column/TColumnStickBarInfo.h"
#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfoEx.h"
#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfoList.h"

using namespace refused;

// These hoops dump a count of 1 although the text has none, and a written count is refused, as in
// 2C10@100. TColumnHoopSpace2BarInfo further insists on two spacings.
NotationCases columnCases()
{
    // A wholly empty text is valid for the rows and for the list, but an empty piece beside a
    // separator is not. The same mistake can have a different reason in each grammar: a set
    // without a count gives kNoCount for sticks and kCountRange in the list.
    return {
        {make<TColumnHoopBarInfo>, "C10@100/200", "1 C 10 @100 @200"},
        {make<TColumnHoopBarInfo>, "C10-100", "1 C 10 @100", "C10@100"},
        {make<TColumnHoopBarInfo>, "C10", kSpaceRange},
        {make<TColumnHoopBarInfo>, "C10@100/40", kSpaceRange},
        {make<TColumnHoopBarInfo>, "2C10@100", kCountNotAllowed},
        {make<TColumnHoopSpace2BarInfo>, "C10@100/200", "1 C 10 @100 @200"},
        {make<TColumnHoopSpace2BarInfo>, "C10@100", Refused{"必须输入两个间距."}},
        {make<TColumnHoopBarInfos>, "C10@100/200+A8@200", "1 C 10 @100 @200 + 1 A 8 @200"},
        {make<TColumnStickBarInfo>, "4C25", "4 C 25"},
        {make<TColumnStickBarInfos>, "4C25+2C20", "4 C 25 + 2 C 20"},
        {make<TColumnStickBarInfos>, "4C25+C20", kNoCount},
        {make<TColumnVertBarInfoOneSide>, "4C25+2C22/2C20", "4 C 25 + 2 C 22 / 2 C 20"},
        {make<TColumnVertBarInfoOneSide>, "/4C25", kEmptyPart},
        {make<TColumnVertBarInfoOneSide>, "4C25/", kEmptyPart},
        {make<TColumnVertBarInfoOneSide>, "", ""},
        {make<TColumnVertBarInfoList>, "4C25/2C20;4C22", "4 C 25 / 2 C 20 ; 4 C 22"},
        {make<TColumnVertBarInfoList>, ";4C22", kFormat},
        {make<TColumnVertBarInfoList>, "4C25;", kFormat},
        {make<TColumnVertBarInfoList>, "2C25;C22", kCountRange},
        {make<TColumnVertBarInfoList>, "4C25", "4 C 25"},
        {make<TColumnVertBarInfoList>, "", ""},
    };
}

namespace {

using FurtherColumnGrammars = GrammarTest;

TEST_F(FurtherColumnGrammars, ReadAndWriteTheirTable)
{
    expectCases(columnCases());
}

TEST_F(FurtherColumnGrammars, RowsAnswerForAllTheirSets)
{
    TColumnVertBarInfoOneSide rows;
    rows.setAsString("4C22+2C25/2C16+2C20");
    // The extremes span both rows: 25 comes from the first, 16 from the second.
    EXPECT_EQ(rows.getMaxDiameter(), 25);
    EXPECT_EQ(rows.getMinDiameter(), 16);
    EXPECT_EQ(rows.getItems(2), nullptr);
    EXPECT_FALSE(rows.getBarInfos(0)->hasNoSeparator());
    // deleteItem takes a row index here, not the index of a set. With two rows, 2 is past the end
    // and changes nothing; 0 then removes the whole first row.
    rows.deleteItem(2);
    rows.deleteItem(0);
    EXPECT_EQ(rows.toString(), "2C16+2C20");
}

TEST_F(FurtherColumnGrammars, PartsAreMergedAndRemovedByKey)
{
    TColumnVertBarInfoEx bars;
    bars.setAsString("2C25+*2C25+3C25+2C20");
    // Parts with the same key are added up at the place of the first one: 2C25 and 3C25 become
    // 5C25. The star is part of the key, so *2C25 stays separate.
    bars.MergeParts();
    EXPECT_EQ(bars.toString(), "5C25+*2C25+2C20");
    EXPECT_EQ(bars.getPartKey(bars.getPart(1)), "*C25");
    // Three parts remain after merging, and an index past them yields the object itself, not null.
    EXPECT_EQ(bars.getPart(3), &bars);

    // An absent key has no effect. C25 drops from 5 to 4, and C20 reaches 0 and disappears along
    // with its separator.
    bars.RemovePartBars("C16", 1);
    bars.RemovePartBars("C25", 1);
    bars.RemovePartBars("C20", 2);
    EXPECT_EQ(bars.toString(), "4C25+*2C25");
    EXPECT_EQ(bars.getDiameter(), 25);
    // Taking away the last bars of every part leaves an empty object with count 0, not a part with
    // no bars.
    bars.RemovePartBars("C25", 4);
    bars.RemovePartBars("*C25", 2);
    EXPECT_EQ(bars.toString(), "");
    EXPECT_EQ(bars.getCount(), 0);

    // A text with a single set must allow removal as well, although nothing is joined to it.
    bars.setAsString("4C25");
    bars.RemovePartBars("C25", 1);
    EXPECT_EQ(bars.toString(), "3C25");
}

TEST_F(FurtherColumnGrammars, HoopsAreComparedInBothZones)
{
    TColumnHoopBarInfo2009 hoop;
    hoop.setAsString("C10@100/200(4*4)");
    // The second zone names no bars of its own, so its diameter is taken over from C10 in the
    // first.
    EXPECT_EQ(hoop.getNonDenseDiameter(), 10);
    EXPECT_EQ(hoop.getNonDenseSpace(), 200);
    // Equality ignores the count and whether the second zone repeats C10 or takes it over. Each of
    // the other texts differs in one respect: second diameter, second spacing, limbs, or first
    // grade.
    const std::pair<const char*, bool> others[] = {{"12C10@100/C10@200(4*4)", true},
                                                   {"C10@100/C8@200(4*4)", false},
                                                   {"C10@100/150(4*4)", false},
                                                   {"C10@100/200(4*5)", false},
                                                   {"A10@100/C10@200(4*4)", false}};
    for (const auto& [text, isSame] : others) {
        TColumnHoopBarInfo2009 other;
        other.setAsString(text);
        EXPECT_EQ(hoop.isSameAs(other), isSame) << text;
    }
}

} // namespace
