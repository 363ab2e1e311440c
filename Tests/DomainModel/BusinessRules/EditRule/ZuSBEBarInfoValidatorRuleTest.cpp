/*
 * Checks whether a text typed for bars is accepted and which message appears if it is not. The
 * first test sends texts through checkEditLabelInputText() for several members and labels; the
 * others call the smaller checks for room, changed counts, the bars behind a label and stored
 * records. The last one covers the parsing helper that yields diameters and single bars. Refusal
 * takes two forms: a check returns false, with or without a message, while the parser throws on
 * unreadable text.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBEBarInfoValidatorRule.h"

#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEBarInfoParseUtil.h"
#include "StaticTexts/Messages.h"
#include "Support/SectionFixture.h"
#include "Support/ShownMessages.h"

#include <gtest/gtest.h>

using Rule = ZuSBEBarInfoValidatorRule;

namespace {

const QString kPassed;              // without a message
const QString kSilent = "(silent)"; // refused without a message

// Puts the return value and the messages into one string. Messages shown although the text passed
// are returned as well, so such a case does not equal kPassed. Taking the messages also clears
// them for the next case.
QString outcome(bool passed, const ShownMessages& messages)
{
    const QStringList shown = messages.takeAll();
    return passed ? shown.join('|') : shown.isEmpty() ? kSilent : shown.join('|');
}

} // namespace

TEST(ZuSBEBarInfoValidatorRule, TellsWhyALabelTextIsRefused)
{
    // What a label accepts depends on the member: for all vertical bars the eave takes 4C20 and
    // the parapet refuses it. A spacing must also fit the side, so 400 fails on side 0, which is
    // 310 long, and passes on side 1 with its 510.
    const struct
    {
        int member;
        ZuSBEEditLabelType label;
        const char* text;
        QString expected;
    } cases[] = {
        {sample::kRectangularColumn, EditLabelAllVertBars, "4B20", kPassed},
        {sample::kRectangularColumn, EditLabelAllVertBars, "", kPassed}, // no bars
        {sample::kRectangularColumn, EditLabelAllVertBars, "A8@200", kFormatPointBarLabel},
        {sample::kRectangularColumn, EditLabelCornerBars, "4ΦB 20", kPassed}, // as old texts have it
        {sample::kRectangularColumn, EditLabelCornerBars, "4?20", kFormatPointBarLabel},
        {sample::kRectangularColumn, EditLabelHoops, "C8@100/200", kPassed},
        {sample::kRectangularColumn, EditLabelHoops, "C8@100+C8@100", kFormatHoopLabel},
        {sample::kRectangularColumn, EditLabelHoops, "C8@", kFormatHoopLabel},
        {sample::kRectangularColumn, EditLabelHoops, "4C12", kFormatHoopLabel},
        {sample::kRectangularColumn, EditLabelOtherVertBars, "2C25", kPassed},
        {sample::kRectangularColumn, EditLabelOtherVertBars, "", kOtherBarsInfoEmpty},
        {sample::kRectangularColumn, EditLabelOtherVertBars, "3C20", kOtherBarsCountFixed},
        {sample::kRectangularColumn, EditLabelOtherVertBars, "2C", kOtherBarsCountFixed},
        {sample::kRectangularColumn, EditLabelSide1, "A8@200", kPassed}, // 510 long
        {sample::kRectangularColumn, EditLabelSide0, "A8@400", kSpacingTooLong},
        {sample::kRectangularColumn, EditLabelSide1, "A8@400", kPassed},
        {sample::kRectangularColumn, EditLabelSide1, "2C20+A8@200", kFormatColumnPointBar},
        {sample::kRectangularColumn, EditLabelSide1, "2C20+", kFormatColumnPointBar},
        {sample::kRectangularColumn, EditLabelOtherPointBars, "2C20+2C25", kPassed},
        {sample::kRectangularColumn, EditLabelOtherPointBars, "?", kFormatColumnPointBar},
        {sample::kRectangularColumn, EditLabelHoopLimbs, "4*4", kSilent},
        {sample::kEave, EditLabelAllVertBars, "4C20", kPassed},
        {sample::kEave, EditLabelAllVertBars, "A8@200", kFormatPointBarLabel},
        {sample::kParapet, EditLabelAllVertBars, "4C20", kFormatPointBarLabel},
        {sample::kAirDefence, EditLabelAllVertBars, "4C20", kSilent},
    };
    const ShownMessages messages;
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << c.member << " label " << c.label << " " << c.text);
        SectionFixture member(c.member);
        // The label for other bars cannot change their number. With these two in place 2C25 passes
        // and 3C20 is refused.
        if (c.member == sample::kRectangularColumn) {
            member.addPointBar("1C20", "0|100|W"); // two other bars
            member.addPointBar("1C20", "0|-100|W");
            member.recalculate();
        }
        const bool passed =
            Rule::checkEditLabelInputText(member.element(), &member.section(), c.text, c.label);
        EXPECT_EQ(outcome(passed, messages), c.expected);
    }
}

TEST(ZuSBEBarInfoValidatorRule, BarsMustFitSideBySide)
{
    // Diameters laid side by side must not exceed the length. All around, 82 * 20 = 1640 is
    // exactly 2 * (310 + 510), so one more bar is too many. On a single side 16 * 20 = 320 is more
    // than 310 but less than 510.
    const struct
    {
        const char* name;
        const char* text;
        TQVSectionType sectionType;
        ZuSBEEditLabelType label;
        bool fits;
    } cases[] = {
        {"all around", "82C20", SectionRectangle, EditLabelAllVertBars, true}, // 2 * (310 + 510) long
        {"one too many", "83C20", SectionIrregular, EditLabelAllVertBars, false},
        {"corner bars", "83C20", SectionRectangle, EditLabelCornerBars, false},
        {"short side", "16C20", SectionRectangle, EditLabelSide0, false},
        {"long side", "16C20", SectionRectangle, EditLabelSide1, true},
        {"only rectangles have sides", "99C20", SectionCircle, EditLabelSide0, true},
        {"others are free", "99C20", SectionRectangle, EditLabelOtherVertBars, true},
        {"no bars", "", SectionRectangle, EditLabelAllVertBars, true},
        {"a blank", " ", SectionRectangle, EditLabelAllVertBars, true},
    };
    SectionFixture member(sample::kRectangularColumn);
    const ShownMessages messages;
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        // The section type is taken from the argument and not from the section, so this
        // rectangular sample serves the circle row as well.
        EXPECT_EQ(Rule::checkCanPlaceBars(&member.section(), c.text, c.sectionType, c.label), c.fits);
        EXPECT_EQ(messages.takeAll(), c.fits ? QStringList() : QStringList(kTooManyBars));
    }

    const QStringList bars{"1C20", "1C20", "1C25"};
    // A radius of 40 / 6.28 means a circumference of about 40. That is enough for the first two
    // bars, 20 + 20, but not for all three, which need 65.
    EXPECT_TRUE(Rule::checkCanPlaceBarInCircle(bars, 2, 40 / 6.28));
    EXPECT_FALSE(Rule::checkCanPlaceBarInCircle(bars, 3, 40 / 6.28));
    // The same 65 fits into 3 * 30 = 90 but not into 2 * 30 = 60.
    EXPECT_TRUE(Rule::checkCanPlaceBarInRect(bars, 30, 3));
    EXPECT_FALSE(Rule::checkCanPlaceBarInRect(bars, 30, 2));
}

TEST(ZuSBEBarInfoValidatorRule, ComparesTheNumberOfBars)
{
    // For columns the split among diameters matters besides the total: going from 2 + 2 to 3 + 1
    // is a change, while four bars of one new size are not. Eaves report a different count only if
    // isByCount is set, and the type in the last row reports none even then.
    const struct
    {
        EnElmentType type;
        const char* oldText;
        const char* newText;
        bool isByCount;
        bool isChanged;
    } cases[] = {
        {Elment_Column, "2C20+2C25", "4B16", false, false},
        {Elment_Column, "2C20+2C25", "3C20+1C25", false, true},
        {Elment_Column, "4C20", "2C20+2C25", false, true},
        {Elment_Column, "4C20", "5C20", false, true},
        {Elment_Eave, "4C20", "5C20", false, false},
        {Elment_Eave, "4C20", "5C20", true, true},
        {Elment_Eave, "4C20", "A8@200", true, true},
        {Elment_RF, "2C20+2C25", "2B20+2B16", true, false},
        {Elment_RF, "2C20+2C25", "4B16", true, false},
        {65, "4C20", "5C20", true, false},
    };
    const SampleSections samples;
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << c.type << " " << c.oldText << " " << c.newText);
        EXPECT_EQ(Rule::isBarCountChanged(c.newText, c.oldText, c.type, c.isByCount), c.isChanged);
    }
    // An unreadable text is neither changed nor unchanged: the parser's exception passes through
    // to the caller.
    EXPECT_THROW(Rule::isBarCountChanged("?", "4C20", Elment_Column, true), ZuBarInfoParseError);
}

TEST(ZuSBEBarInfoValidatorRule, KnowsTheBarsBehindALabel)
{
    SectionFixture member(sample::kRectangularColumn);
    ZuSBEPointBarEO* bar = &member.pointBar(5);
    const auto answers = [](const Rule::Bars& bars) {
        return std::array{Rule::isPointBarsByNum(bars), Rule::isOnePointBarNotByNum(bars),
                          Rule::isSingleMultiPointBar(bars)};
    };
    // An empty list counts as bars by number, the same answer as for one plain point bar.
    EXPECT_EQ(answers({}), (std::array{true, false, false}));
    EXPECT_EQ(answers({bar}), (std::array{true, false, false}));
    EXPECT_EQ(answers({&member.lineBar(7)}), (std::array{false, false, false}));
    // The same bar is changed step by step from here, so the order matters. The formula adds the
    // third answer; taking away the number leaves just the second, and another bar in the list
    // makes all three false.
    bar->setMultiFormula("G1");
    EXPECT_EQ(answers({bar}), (std::array{true, false, true}));
    bar->setIsByNum(false);
    EXPECT_EQ(answers({bar}), (std::array{false, true, false}));
    EXPECT_EQ(answers({bar, &member.pointBar(6)}), (std::array{false, false, false}));
}

TEST(ZuSBEBarInfoValidatorRule, TriesARecordAsDescription)
{
    SectionFixture member(sample::kRectangularColumn);
    const auto isValid = [&](const QString& text, ZuSBEBarType type) {
        const ZuSBEBarInfoRecord record{text, type};
        return Rule::isValidBarInfoRecord(&member.section(), &record);
    };
    // The type decides how a text is read: C8@100/200 describes line bars but no point bars. An
    // empty text is no valid record, although checkEditLabelInputText() accepts one for all
    // vertical bars.
    EXPECT_TRUE(isValid("4C20", PointBar));
    EXPECT_TRUE(isValid("C8@100/200", LineBar));
    EXPECT_FALSE(isValid("C8@100/200", PointBar));
    EXPECT_FALSE(isValid("", PointBar));
    EXPECT_FALSE(Rule::isValidBarInfoRecord(&member.section(), nullptr));
}

TEST(ZuSBEBarInfoParseUtil, ReadsDiameters)
{
    const SampleSections samples;
    EXPECT_EQ(ZuSBEBarInfoParseUtil::getMaxDiameter("2B20+2CFE25+1C16"), 25);
    // The number after @ is a spacing and must not be taken for a diameter. An empty text gives 0,
    // so a caller cannot expect a positive result, and an unreadable one throws.
    EXPECT_EQ(ZuSBEBarInfoParseUtil::getMaxDiameter("A8@200"), 8);
    EXPECT_EQ(ZuSBEBarInfoParseUtil::getMaxDiameter(""), 0);
    EXPECT_THROW(ZuSBEBarInfoParseUtil::getMaxDiameter("2?"), ZuBarInfoParseError);
    EXPECT_EQ(ZuSBEBarInfoParseUtil::getSingleBarTexts("2B20+1C25"), QStringList({"1B20", "1B20", "1C25"}));
}
