/*
 * Builders for several member types are asked which grammar they use for each kind of bar and what
 * they answer about texts read with it. The builder makes an empty description, the text fills it,
 * and the same builder is then questioned with that description and the same kind. Columns have
 * grammars and answers of their own, Elment_RF differs in its line bars, and the other types tried
 * here share one general behaviour. The fixture makes a document current before each test.
 */
#include "DomainModel/BusinessRules/BarBuilder/ZuSBEBarBuilderFactory.h"

#include "BarInfoModel/BarInfo/Column/TColumnHoopBarInfo2009.h"
#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfosEx.h"
#include "BarInfoModel/BarInfo/Column/TDYQSBEColumnHoopBarInfos.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfos1.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace2LineBarInfo.h"
#include "DomainModel/BusinessRules/BarBuilder/ZuSBEColumnBarBuilder.h"
#include "Modeling/DebugMessageMgr.h"
#include "Modeling/IDocument.h"

#include <gtest/gtest.h>

namespace {

// Neither PointBar nor LineBar. Builders still return a description for it, which is why both the
// grammar and the answers are tested.
constexpr int kOtherKind = 2;

class BarBuilders : public testing::Test
{
protected:
    // Members are constructed before this body runs, so the document is complete when it becomes
    // the current one.
    BarBuilders() { pelk::UiDocumentViewUtils::SetCurrentDocument(&m_document); }

private:
    pelk::Document m_document;
};

std::unique_ptr<IZuSBEBarBuilder> builderOf(EnElmentType elementType)
{
    return ZuSBEBarBuilderFactory().createBarBuilder(elementType);
}

std::unique_ptr<TBaseBarInfo> parsed(const IZuSBEBarBuilder& builder, int kind, const char* text)
{
    auto info = builder.getBarInfoClass(kind);
    info->setAsString(text);
    return info;
}

// Compares the dynamic type exactly, so a description of a class derived from Grammar does not
// pass.
template <class Grammar>
bool reads(const IZuSBEBarBuilder& builder, int kind)
{
    const auto info = builder.getBarInfoClass(kind);
    return typeid(*info) == typeid(Grammar);
}

TEST_F(BarBuilders, BelongToTheMember)
{
    for (const EnElmentType type : {Elment_Column, Elment_Column2}) {
        const auto builder = builderOf(type);
        EXPECT_EQ(builder->getElementType(), type);
        EXPECT_TRUE(builder->needCreateDefaultHoopBars());
        EXPECT_FALSE(builder->needRevertAlignSide());
        EXPECT_TRUE(reads<TColumnVertBarInfosEx>(*builder, PointBar));
        EXPECT_TRUE(reads<TDYQSBEColumnHoopBarInfos>(*builder, LineBar));
        EXPECT_TRUE(reads<TColumnHoopBarInfo2009>(*builder, kOtherKind));
    }
    // The numbers 0 and 999 show that an arbitrary type gets the general builder too, not null,
    // and that the builder keeps the number it was asked for.
    for (const EnElmentType type : {64, 69, 70, 72, 0, 999}) {
        const auto builder = builderOf(type);
        EXPECT_EQ(builder->getElementType(), type);
        EXPECT_FALSE(builder->needCreateDefaultHoopBars());
        EXPECT_TRUE(builder->needRevertAlignSide());
        EXPECT_TRUE(reads<TMutexNSpace1BarInfos1>(*builder, PointBar));
        EXPECT_TRUE(reads<TMutexNSpace1BarInfo>(*builder, LineBar));
        EXPECT_TRUE(reads<TMutexNSpace1BarInfo>(*builder, kOtherKind));
    }
    // Point bars are read as in the general case, but line bars have a grammar that also takes two
    // spacings, as in A8@100*200 below.
    const auto builder = builderOf(Elment_RF);
    EXPECT_FALSE(builder->needCreateDefaultHoopBars());
    EXPECT_TRUE(builder->needRevertAlignSide());
    EXPECT_TRUE(reads<TMutexNSpace1BarInfos1>(*builder, PointBar));
    EXPECT_TRUE(reads<TMutexNSpace2LineBarInfo>(*builder, LineBar));
}

TEST_F(BarBuilders, FindTheBarsOfAnIndex)
{
    const struct
    {
        EnElmentType elementType;
        ZuSBEBarType kind;
        const char* text;
        // Texts with numbers have a count and no spacing. Those with a spacing have a count of 0,
        // except for the column's hoop with 1. The second spacing repeats the first for point
        // bars, is 200 for A8@100*200, and is 0 for the other line bars, even for C10@100/200.
        int count, space1, space2;
        // The lists may go one index too far on purpose. 2C20+1B16 gives 20, 20, 16 and then 0,
        // whereas A8@200 has no last bar and gives 8 at index 1 as well.
        std::vector<double> diameters; // by index
        // Follows the letter: 3 for C, 2 for B, 1 for A. A column's line bar with an empty text
        // has 11 instead of 0, and its C10@100/200 keeps level 3 at index 1, where the diameter is
        // already 0.
        std::vector<int> levels;
        double maxDiameter;
    } cases[] = {
        {Elment_Column, PointBar, "2C20+1B16", 3, 0, 0, {20, 20, 16, 0}, {3, 3, 2, 0}, 20},
        {Elment_Column, PointBar, "C12@150", 0, 150, 150, {12, 12}, {3, 3}, 12},
        {Elment_Column, PointBar, "", 0, 0, 0, {0}, {0}, 0},
        {Elment_Column, LineBar, "C10@100/200", 1, 100, 0, {10, 0}, {3, 3}, 10},
        {Elment_Column, LineBar, "", 0, 0, 0, {0}, {11}, 0},
        {Elment_CustomLine, PointBar, "2C20+1B16", 3, 0, 0, {20, 20, 16, 0}, {3, 3, 2, 0}, 20},
        {Elment_CustomLine, PointBar, "A8@200", 0, 200, 200, {8, 8}, {1, 1}, 8},
        {Elment_CustomLine, LineBar, "A8@200", 0, 200, 0, {8, 8}, {1, 1}, 8},
        {Elment_CustomLine, LineBar, "4C25", 4, 0, 0, {25, 25}, {3, 3}, 25},
        {Elment_RF, PointBar, "A8@200", 0, 200, 200, {8, 8}, {1, 1}, 8},
        {Elment_RF, LineBar, "A8@100*200", 0, 100, 200, {8, 8}, {1, 1}, 8},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << c.elementType << " " << c.kind << " " << c.text);
        const auto builder = builderOf(c.elementType);
        const auto info = parsed(*builder, c.kind, c.text);
        EXPECT_EQ(builder->getCount(info.get(), c.kind), c.count);
        EXPECT_EQ(builder->getSpace(info.get(), c.kind, 1), c.space1);
        EXPECT_EQ(builder->getSpace(info.get(), c.kind, 2), c.space2);
        EXPECT_EQ(builder->getMaxDiameter(info.get()), c.maxDiameter);
        for (int i = 0; i < int(c.diameters.size()); ++i) {
            EXPECT_EQ(builder->getDiameter(info.get(), c.kind, i), c.diameters[i]) << i;
            EXPECT_EQ(builder->getBarLevel(info.get(), c.kind, i), c.levels[i]) << i;
        }
    }
}

TEST_F(BarBuilders, AnswerTheMarksOfColumnBars)
{
    const ZuSBEColumnBarBuilder builder(Elment_Column);
    // A mark holds for its own group only. The star covers indices 0 and 1, index 2 has no mark,
    // and # covers index 3. Index 4 lies past the four bars and has neither.
    const auto bars = parsed(builder, PointBar, "*2C20+1C16+#1C16");
    const bool stars[] = {true, true, false, false, false};
    const bool wells[] = {false, false, false, true, false};
    for (int i = 0; i < 5; ++i) {
        EXPECT_EQ(builder.GetHasStar(bars.get(), PointBar, i), stars[i]) << i;
        EXPECT_EQ(builder.GetHasWell(bars.get(), PointBar, i), wells[i]) << i;
    }
    EXPECT_FALSE(builder.GetHasStar(bars.get(), LineBar, 0));
}

TEST_F(BarBuilders, AnswerNothingForAnotherKind)
{
    const auto builder = builderOf(Elment_Column);
    // The text does have a diameter of 10 and a spacing of 100, so the zeros below come from the
    // kind that is asked for.
    const auto hoop = parsed(*builder, kOtherKind, "C10@100");
    EXPECT_EQ(builder->getCount(hoop.get(), kOtherKind), 0);
    EXPECT_EQ(builder->getSpace(hoop.get(), kOtherKind, 1), 0);
    EXPECT_EQ(builder->getDiameter(hoop.get(), kOtherKind, 0), 0);
    EXPECT_EQ(builder->getBarLevel(hoop.get(), kOtherKind, 0), 0);
}

TEST_F(BarBuilders, SurviveAMissingDescription)
{
    const char* const message = "pBarInfo为空";
    // Has to exist before the first call to catch its warning. The names in the warnings also show
    // where an answer comes from: level and diameters from IZuSBEBarBuilder, count, spacing and
    // star from the column builder.
    pelk::DebugWarningRecorder warnings;
    const ZuSBEColumnBarBuilder column(Elment_Column);
    // The same level as for an empty text, so a missing description of a column's line bar is told
    // apart only by the warning.
    EXPECT_EQ(column.getBarLevel(nullptr, LineBar, 0), 11);
    EXPECT_TRUE(warnings.contains("IZuSBEBarBuilder::getBarLevel", message));
    EXPECT_EQ(column.getDiameter(nullptr, LineBar, 0), 0);
    EXPECT_TRUE(warnings.contains("IZuSBEBarBuilder::getDiameter", message));
    EXPECT_EQ(column.getMaxDiameter(nullptr), 0);
    EXPECT_TRUE(warnings.contains("IZuSBEBarBuilder::getMaxDiameter", message));
    EXPECT_EQ(column.getCount(nullptr, PointBar), 0);
    EXPECT_TRUE(warnings.contains("ZuSBEColumnBarBuilder::getCount", message));
    EXPECT_EQ(column.getSpace(nullptr, PointBar, 1), 0);
    EXPECT_TRUE(warnings.contains("ZuSBEColumnBarBuilder::getSpace", message));
    EXPECT_FALSE(column.GetHasStar(nullptr, PointBar, 0));
    EXPECT_TRUE(warnings.contains("ZuSBEColumnBarBuilder::GetHasStar", message));
    // Empties the recorder, so that the final count of 0 covers just the calls from here on:
    // GetHasWell and the other two builders accept null silently.
    warnings.takeAll();

    EXPECT_FALSE(column.GetHasWell(nullptr, PointBar, 0));
    for (const EnElmentType type : {Elment_CustomLine, Elment_RF}) {
        const auto builder = builderOf(type);
        for (const int kind : {PointBar, LineBar}) {
            EXPECT_EQ(builder->getCount(nullptr, kind), 0);
            EXPECT_EQ(builder->getSpace(nullptr, kind, 2), 0);
            EXPECT_EQ(builder->getDiameter(nullptr, kind, 0), 0);
            EXPECT_EQ(builder->getBarLevel(nullptr, kind, 0), 0);
        }
    }
    EXPECT_EQ(warnings.count(), 0);
}

} // namespace
