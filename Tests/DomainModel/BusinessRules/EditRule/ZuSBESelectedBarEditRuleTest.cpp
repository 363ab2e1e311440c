/*
 * Lays rows of point bars along a line given as a formula and checks places, texts, ids and
 * overlaps. A description and a start/end number go in: getPointBarInfo() turns them into places,
 * and createMultiPointBar() makes bars of them, either one for each place or one for the whole
 * row, depending on the member. The last argument of createMultiPointBar() switches on the check
 * against overlapping bars. The tests also hold rows steady under recalculation and collect the
 * messages that refusals show.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"

#include "Common/VSRNumber.h"
#include "StaticTexts/Messages.h"
#include "Support/SectionFixture.h"
#include "Support/ShownMessages.h"

#include <gtest/gtest.h>

using Rule = ZuSBESelectedBarEditRule;

namespace {

const QString kLine = R"((-500|0|W)\(500|0|W)\L)"; // 1000 long

std::unique_ptr<ZuSBEBarInfoEO> pointBars(SectionFixture& member, const QString& text)
{
    // The caller owns the description. Where the result is passed on with get() at once, it lives
    // until the end of that statement.
    return ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), text, PointBar);
}

// The shares of the line's length at which bars are laid: "0.25 0.5 0.75".
QString sharesOf(const QStringList& formulas)
{
    QStringList shares;
    for (const QString& formula : formulas) {
        EXPECT_TRUE(formula.startsWith('(' + kLine + ")|") && formula.endsWith("|SC"));
        // The share is the last field but one; counted from the back, because the line's own
        // formula contains the separator too.
        shares.append(QString::number(strToFloat(formula.section('|', -2, -2)), 'g', 3));
    }
    return shares.join(' ');
}

} // namespace

TEST(ZuSBESelectedBarEditRule, LaysBarsAlongALine)
{
    const struct
    {
        const char* text;
        int startEnd;
        const char* shares;
        const char* barTexts;
    } cases[] = {
        {"3C20", 0, "0.25 0.5 0.75", "1C20 1C20 1C20"},
        {"3C20", 1, "0.333 0.667 1", "1C20 1C20 1C20"},
        {"3C20", 2, "0 0.333 0.667", "1C20 1C20 1C20"},
        {"3C20", 3, "0 0.5 1", "1C20 1C20 1C20"},
        {"1C20", 3, "0", "1C20"},
        {"1C20", 0, "0.5", "1C20"},
        {"1C25+*1C20", 3, "0 1", "1C25 *1C20"},
        {"A8@200", 3, "0 0.2 0.4 0.6 0.8 1", "1A8 1A8 1A8 1A8 1A8 1A8"},
        {"A8@200", 0, "0.2 0.4 0.6 0.8", "1A8 1A8 1A8 1A8"},
        {"A8@200", 1, "0.2 0.4 0.6 0.8 1", "1A8 1A8 1A8 1A8 1A8"},
        {"A8@200", 2, "0 0.2 0.4 0.6 0.8", "1A8 1A8 1A8 1A8 1A8"},
        {"A8@300", 3, "0 0.25 0.5 0.75 1", "1A8 1A8 1A8 1A8 1A8"},
        {"A8@1000", 0, "", ""}, // no bar that the preview has not shown
    };
    SectionFixture column(sample::kRectangularColumn);
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << c.text << " ends " << c.startEnd);
        QStringList formulas;
        QStringList barTexts;
        // The two lists run in step, a formula and a text for each bar.
        Rule::getPointBarInfo(&column.section(), pointBars(column, c.text).get(), kLine, c.startEnd, formulas,
                              barTexts);
        EXPECT_EQ(sharesOf(formulas), c.shares);
        EXPECT_EQ(barTexts.join(' '), c.barTexts);
    }
}

TEST(ZuSBESelectedBarEditRule, OnlyARowByCountGetsMorePlacesForBareEnds)
{
    const struct
    {
        bool isBySpacing;
        int startEnd, places, first, last;
    } cases[] = {{false, 0, 6, 1, 4}, {false, 7, 4, 0, 3}, {true, 0, 4, 0, 3}};
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << "by spacing " << c.isBySpacing << ", ends " << c.startEnd);
        // Goes in as the number of bars and comes back as the number of places.
        int count = 4;
        int first = -1;
        int last = -1;
        EXPECT_EQ(Rule::parseStartEndIndexByNum(c.isBySpacing, c.startEnd, count, first, last), c.last);
        EXPECT_EQ(std::tie(count, first, last), std::tie(c.places, c.first, c.last));
    }
}

TEST(ZuSBESelectedBarEditRule, CountsThePlacesOfALine)
{
    SectionFixture column(sample::kRectangularColumn);
    const auto count = [&](const QString& text, const QString& line) {
        return Rule::getMultiPointBarCount(&column.outline(), pointBars(column, text).get(), line);
    };
    // 1000 at 200 makes five gaps and so six places, ends included.
    EXPECT_EQ(count("A8@200", kLine), 6);
    EXPECT_EQ(count("A8@200", R"((0|0|W)\(600.0000001|800|W)\L)"), 6); // a trace too long
    // This line is 1000.6 long, which needs a sixth gap; the excess in the line before is too
    // small to count.
    EXPECT_EQ(count("A8@200", R"((0|0|W)\(601|800|W)\L)"), 7);
    EXPECT_EQ(count("A8@200", "no line"), 0);
    // A count needs no line, whereas a spacing has nothing to divide without one.
    EXPECT_EQ(count("4C20", "no line"), 4);
    EXPECT_EQ(Rule::getMultiPointBarCount(&column.outline(), nullptr, kLine), 0);
}

TEST(ZuSBESelectedBarEditRule, EachMemberKeepsItsBarsInItsOwnWay)
{
    const struct
    {
        const char* name;
        int member;
        const char* text;
        int newBars;
        int pointsOfEach;
        const char* lastText;
        bool isByNum;
    } cases[] = {
        {"column by count", sample::kRectangularColumn, "2B20+2C20", 4, 1, "1C20", true},
        {"column by spacing", sample::kRectangularColumn, "A8@50", 3, 1, "1A8", true},
        {"eave by count", sample::kEave, "2B20+2C20", 4, 1, "1C20", true},
        {"eave by spacing", sample::kEave, "A8@50", 1, 3, "A8@50", false},
        {"air defence by count", sample::kAirDefence, "2B20+2C20", 1, 4, "2B20+2C20", true},
        {"air defence by spacing", sample::kAirDefence, "A8@50", 1, 3, "A8@50", false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        SectionFixture member(c.member);
        ZuSBESectionBarEO& section = member.section();
        const int before = int(section.getPointBars().size());
        const int nextID = section.getNextBarID();
        const QString line = R"((0|-50|W)\(100|-50|W)\L)";

        const ZuSBEBarEO* last =
            Rule::createMultiPointBar(&section, pointBars(member, c.text).get(), line,
                                      ZuSBECreateBarState(PointBar, ColumnSideBar, 3), true);
        ASSERT_TRUE(last);
        EXPECT_EQ(int(section.getPointBars().size()) - before, c.newBars);
        EXPECT_EQ(last, section.getPointBars().back());
        // The ids are handed out without gaps, and the last bar made is the one returned.
        EXPECT_EQ(last->getSBEID(), nextID + c.newBars - 1);
        EXPECT_EQ(section.getNextBarID(), nextID + c.newBars);

        const ZuSBEPointBarEO& bar = *section.getPointBars().back();
        EXPECT_EQ(bar.getPointCount(), c.pointsOfEach);
        EXPECT_EQ(bar.getPoint(bar.getPointCount() - 1), hxr::CVec2<double>(100, -50));
        EXPECT_EQ(bar.getSBEBarInfo()->getAsString(), c.lastText);
        EXPECT_EQ(bar.getIsByNum(), c.isByNum);
        // Each bar keeps the formula of the whole line, even where it stands alone.
        EXPECT_EQ(bar.getMultiFormula(), line);
        EXPECT_EQ(bar.getPointBarBizType(), ColumnSideBar);
        EXPECT_TRUE(bar.getAssistPoint(0)->getName().startsWith('Z'));

        member.recalculate();
        EXPECT_EQ(bar.getPointCount(), c.pointsOfEach); // a row is laid out again the same way
    }
}

// Air defence lays its rows out anew at every recalculation.
TEST(ZuSBESelectedBarEditRule, NoBarAppearsOrVanishesByARecalculation)
{
    SectionFixture member(sample::kAirDefence);
    ZuSBESectionBarEO& section = member.section();
    const auto places = [&] {
        std::vector<hxr::CVec2<double>> all;
        for (const ZuSBEPointBarEO* bar : section.getPointBars()) {
            for (int i = 0; i < bar->getPointCount(); ++i)
                all.push_back(bar->getPoint(i));
        }
        return all;
    };
    for (const char* text : {"A8@200", "A8@1000", "A8@2000", "3A8"}) {
        for (const int startEnd : {0, 1, 2, 3, 7}) {
            const ZuSBECreateBarState state(PointBar, 0, startEnd);
            const auto info = pointBars(member, text);
            // With bare ends a spacing as long as the line leaves no place between them, so
            // nothing may be laid.
            const bool hasPlaces = startEnd != 0 || info->getSpace(1) < 1000;
            // The check is off, since the rows lie on the same line and would refuse one another.
            EXPECT_EQ(bool(Rule::createMultiPointBar(&section, info.get(), kLine, state, false)), hasPlaces)
                << text << " ends " << startEnd;
        }
    }
    const auto before = places();
    member.recalculate();
    // Compares the points of the bars exactly and in order, so a bar that moved would show as
    // well.
    EXPECT_EQ(places(), before);
}

TEST(ZuSBESelectedBarEditRule, RefusesRowsThatOverlap)
{
    const struct
    {
        const char* name;
        const char* text;
        const char* line;
        bool isLaid;
    } cases[] = {
        {"free", "3C20", R"((-50|0|W)\(50|0|W)\L)", true},
        {"side by side", "6C20", R"((-50|0|W)\(50|0|W)\L)", true},
        {"on one another", "7C20", R"((-50|0|W)\(50|0|W)\L)", false},
        {"through a bar of the section", "3C20", R"((-155|-50|W)\(-155|50|W)\L)", false},
        {"no line", "3C20", R"((G9|S)\(50|0|W)\L)", false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        SectionFixture column(sample::kRectangularColumn);
        const ShownMessages messages;
        const auto info = pointBars(column, c.text);
        const int nextID = column.section().getNextBarID();
        const ZuSBECreateBarState state(PointBar, ColumnSideBar, 3);

        EXPECT_EQ(bool(Rule::createMultiPointBar(&column.section(), info.get(), c.line, state, true)),
                  c.isLaid);
        // A line that cannot be formed is refused without a message.
        const bool isTold = !c.isLaid && c.name != QString("no line");
        EXPECT_EQ(messages.takeAll(), isTold ? QStringList(kBarAlreadyThere) : QStringList());
        // A refused row must not use up ids.
        EXPECT_EQ(column.section().getNextBarID() == nextID, !c.isLaid);
        if (isTold) { // unchecked, everything goes
            EXPECT_TRUE(Rule::createMultiPointBar(&column.section(), info.get(), c.line, state, false));
        }
    }
}

TEST(ZuSBESelectedBarEditRule, ChecksABarAgainstTheSection)
{
    SectionFixture column(sample::kRectangularColumn); // C20 at (155, 0)
    const auto info = pointBars(column, "1C25");
    const ShownMessages messages;
    const auto isHit = [&](double x, double diameter, const ZuSBEBarEO* skipped, ZuSBEChekcType type) {
        const hxr::CVec2<double> centre(x, 0);
        return Rule::checkBarPoint(&column.section(), info.get(), &centre, true, diameter, type, skipped);
    };
    // 132.5 is 155 - 12.5 - 10, where the two circles touch. A diameter of 0 stands for that of
    // the description.
    EXPECT_FALSE(isHit(132.5, 0, nullptr, CheckBarAlreadyThere)); // touches with the description's 25
    EXPECT_TRUE(isHit(132.5 + 1e-9, 0, nullptr, CheckWithoutMessage));
    // The diameter given wins: 20 leaves the bars 22.4 apart with 20 needed, while 25 would
    // overlap.
    EXPECT_FALSE(isHit(132.6, 20, nullptr, CheckBarAlreadyThere));
    EXPECT_EQ(messages.takeAll(), QStringList());
    EXPECT_TRUE(isHit(155, 20, nullptr, CheckTooManyBars));
    EXPECT_TRUE(isHit(155, 20, nullptr, CheckBarAlreadyThere));
    // The check type chooses the message; CheckWithoutMessage above reported its hit in silence.
    EXPECT_EQ(messages.takeAll(), QStringList({kTooManyBars, kBarAlreadyThere}));
    // A bar can be left out, so that it does not collide with itself, and one marked as deleted no
    // longer counts.
    EXPECT_FALSE(isHit(155, 20, &column.pointBar(5), CheckBarAlreadyThere));
    column.pointBar(5).setDeleteFlag(true);
    EXPECT_FALSE(isHit(155, 20, nullptr, CheckBarAlreadyThere));
}

TEST(ZuSBESelectedBarEditRule, ChecksPreviewsAgainstTheSection)
{
    SectionFixture column(sample::kRectangularColumn);
    const auto isHit = [&](const std::vector<hxr::CVec2<double>>& centres, const ZuSBEBarEO* skipped) {
        return Rule::checkBarOverLapped(centres, {20, 20}, &column.section(), skipped);
    };
    // The second centre is 5 away from bar 5 at (155, 0).
    EXPECT_TRUE(isHit({{0, 0}, {150, 0}}, nullptr));
    EXPECT_FALSE(isHit({{0, 0}, {150, 0}}, &column.pointBar(5)));
    EXPECT_FALSE(isHit({{0, 0}, {0, 0}}, nullptr)); // not against each other
    EXPECT_FALSE(isHit({{150, 0}}, nullptr));       // a diameter too many
    column.section().setElementType(1);
    // With this element type the previews are checked against each other too; both are far from
    // the column's bars.
    EXPECT_TRUE(isHit({{0, 0}, {10, 0}}, nullptr));
}

// The numbers of guide points change with the outline.
TEST(ZuSBESelectedBarEditRule, ARowBetweenGuidePointsHoldsOnToGuideLines)
{
    SectionFixture eave(sample::kEave);
    // Typed between two guide points, but stored as the start and end of guide line G0.
    const ZuSBEBarEO* row = Rule::createMultiPointBar(&eave.section(), pointBars(eave, "3C12").get(),
                                                      R"(P0\P1\L)", {PointBar, 0, 0}, false);
    ASSERT_TRUE(row);
    const QString line = R"((G0|S)\(G0|E)\L)";
    EXPECT_EQ(static_cast<const ZuSBEPointBarEO*>(row)->getMultiFormula(), line);
    // Cutting off the last two fields leaves the line in brackets, the same form that sharesOf()
    // takes apart.
    EXPECT_EQ(row->getFormula(0).section('|', 0, -3), '(' + line + ')');
}
