/*
 * Checks how the bars of a rectangular section are paired across it for inner hoops and ties, how
 * they are counted by side, and what the limb table answers. The builder works on the section
 * given to resetBarsData(), which therefore comes before the queries; the table functions are
 * static and need no such call.
 */
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBERectangleHoopBarBuilder.h"

#include "Modeling/IDocument.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

using Builder = ZuSBERectangleHoopBarBuilder;

// The bars of the rectangular column: 4 - 3
//                                     6   5
//                                     1 - 2

TEST(ZuSBERectangleHoopBarBuilder, PatternsNameBarsOnOppositeSides)
{
    SectionFixture member(sample::kRectangularColumn);
    Builder builder;
    builder.resetBarsData(&member.section());
    const struct
    {
        int guideLine;
        const char* pattern;
        int span;
        QStringList segments;
    } cases[] = {
        {0, "1,2", 0, {"1=4", "2=3"}},
        {1, "1,2", 1, {"2=6", "5=4"}},
        {3, "3", 0, {"4=3"}},
        {1, "4:1,1,3:2,3", 0, {"2=1", "5=6"}}, // the item for three bars ends the pattern
        {1, "2", -1, {}},
        {1, "0,4", 0, {}},
        {1, "3", 1, {}},
        {4, "1", 0, {}},
    };
    for (const auto& test : cases) {
        QStringList segments;
        builder.getBarsSegByPattern(test.guideLine, test.pattern, test.span, 3, segments);
        EXPECT_EQ(segments, test.segments) << test.pattern;
    }
    EXPECT_EQ(builder.getBarsSeg(false, 3, 0, true), QStringList{"5=6"});
}

TEST(ZuSBERectangleHoopBarBuilder, CountsTheBarsOfEachSideOnce)
{
    SectionFixture member(sample::kRectangularColumn);
    // Lies on the left side beside bar 6, making four bars there against three on the right, while
    // bottom and top still have two each.
    const int twin = member.addPointBar("1C20", "(G3)|0.5|SC").getSBEID();
    Builder builder;
    builder.resetBarsData(&member.section());
    EXPECT_EQ(builder.getSBEIDByIndex(3, 3), twin);
    EXPECT_TRUE(builder.isSideBarCountEqual(true));
    EXPECT_FALSE(builder.isSideBarCountEqual(false));

    int count = 0;
    // The numbers are the fewest and most bars allowed: four fail a minimum of 5, and a maximum of
    // 3 caps them.
    EXPECT_FALSE(builder.calcSideBarCount(false, 5, 10, count));
    EXPECT_TRUE(builder.calcSideBarCount(false, 4, 10, count));
    EXPECT_EQ(count, 4);
    EXPECT_TRUE(builder.calcSideBarCount(false, 2, 3, count));
    EXPECT_EQ(count, 3);

    int first = -1;
    int second = -1;
    EXPECT_TRUE(builder.findCornerBar(first, second));
    EXPECT_EQ(std::pair(first, second), std::pair(4, 2));
    member.pointBar(2).setPointBarBizType(ColumnOtherBar);
    EXPECT_FALSE(builder.findCornerBar(first, second));
}

TEST(ZuSBERectangleHoopBarBuilder, TheLimbTableIsThatOfTheProjectAlsoWithoutACurrentDocument)
{
    const auto answers = [] {
        int fewest = 0;
        int most = 0;
        Builder::getSupportRangeFromDic(4, fewest, most);
        return std::tuple(fewest, most, Builder::findInnerHoopBarOrTieBarCount(4), Builder::findHasHoopBar(4),
                          Builder::findHasTieBar(3));
    };
    SectionFixture member(sample::kRectangularColumn);
    pelk::UiDocumentViewUtils::SetCurrentDocument(nullptr);
    EXPECT_EQ(answers(), std::tuple(4, 10, 7, true, true));
}
