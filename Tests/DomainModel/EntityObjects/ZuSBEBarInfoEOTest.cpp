/*
 * Checks how reinforcement texts are parsed into descriptions and written back. The bar type
 * selects the grammar, and the builder supplies the element the description belongs to. The
 * setters report success by their return value, and a refused text must leave the earlier
 * description intact.
 */
#include "DomainModel/EntityObjects/ZuSBEBarInfoEO.h"

#include "DomainModel/BusinessRules/BarBuilder/IZuSBEBarBuilder.h"
#include "DomainModel/BusinessRules/BarBuilder/ZuSBEBarBuilderFactory.h"

#include "Support/SampleSections.h"

#include <gtest/gtest.h>

namespace {

class ZuSBEBarInfoEOTest : public testing::Test
{
protected:
    const SampleSections m_samples; // their document names the diameters
    std::unique_ptr<IZuSBEBarBuilder> m_column = ZuSBEBarBuilderFactory().createBarBuilder(Elment_Column);
    // A marker value: a test can tell from it whether a call wrote a message at all.
    QString m_error = "before";
};

} // namespace

TEST_F(ZuSBEBarInfoEOTest, ReadsTheTextByTheGrammarOfItsType)
{
    const auto bars = ZuSBEBarInfoEO::createSBEBarInfo(m_column.get(), "2C20+1C16", PointBar);
    ASSERT_TRUE(bars);
    EXPECT_EQ(bars->getCount(), 3);
    // Bars are indexed across the joined parts: 0 and 1 are the two of 20, and 2 is the single one
    // of 16.
    EXPECT_EQ(bars->getDiameter(2), 16);
    EXPECT_EQ(bars->getMaxDiameter(), 20);
    EXPECT_EQ(bars->getBarLevel(0), HRB400);

    const auto hoop = ZuSBEBarInfoEO::createSBEBarInfo(m_column.get(), "C10@100/200", LineBar);
    ASSERT_TRUE(hoop);
    EXPECT_EQ(hoop->getSpace(1), 100);

    EXPECT_FALSE(ZuSBEBarInfoEO::createSBEBarInfo(nullptr, "2C20", PointBar));
    EXPECT_FALSE(ZuSBEBarInfoEO::createSBEBarInfo(m_column.get(), "2C20", LineBar)) << "no hoop";
}

TEST_F(ZuSBEBarInfoEOTest, ARefusedTextBringsTheFormerDescriptionBack)
{
    const auto info = ZuSBEBarInfoEO::createSBEBarInfo(m_column.get(), "2C20", PointBar);
    ZuSBEBarInfoRecord record{"nonsense", LineBar};
    EXPECT_FALSE(info->setAsRecord(&record, m_error, true));
    EXPECT_TRUE(info->isSameTo({"2C20", PointBar}));
    EXPECT_NE(m_error, "before");

    // A description that was never set already reads as one bar of 30 with the type PointBar, and
    // that is what a refusal must bring back.
    ZuSBEBarInfoEO empty(m_column.get());
    EXPECT_EQ(empty.getAsRecord().text, "1C30");
    EXPECT_FALSE(empty.setAsRecord(&record, m_error, true));
    EXPECT_EQ(empty.getTypeAsInteger(), PointBar);
}

TEST_F(ZuSBEBarInfoEOTest, SpacedBarsAreNotJoined)
{
    const auto info = ZuSBEBarInfoEO::createSBEBarInfo(m_column.get(), "2C20", PointBar);
    // A copy for each round, since setAsString may rewrite the text it is given.
    for (QString text : {"C12@150+2C20", "C12-150+2C20"}) {
        SCOPED_TRACE(text.toStdString());
        EXPECT_FALSE(info->setAsString(text, m_error));
        // A false result doesn't imply a message, so callers can't take an unchanged error text
        // for success.
        EXPECT_EQ(m_error, "before") << "there is no message";
        EXPECT_EQ(info->getAsString(), "2C20");
    }
}

TEST_F(ZuSBEBarInfoEOTest, TheTextComesBackInItsNormalForm)
{
    const auto info = ZuSBEBarInfoEO::createSBEBarInfo(m_column.get(), "2C20", PointBar);
    // The argument is also an output: blanks are trimmed and the letter is capitalised in the
    // caller's own string.
    QString text = " 4c25 ";
    ASSERT_TRUE(info->setAsString(text, m_error));
    EXPECT_EQ(text, "4C25");
    EXPECT_EQ(*info, *ZuSBEBarInfoEO::createSBEBarInfo(m_column.get(), "4C25", PointBar));
    const auto parapet = ZuSBEBarBuilderFactory().createBarBuilder(Elment_Parapet);
    // The text is the same, yet descriptions from builders of different elements are not equal.
    EXPECT_NE(*info, *ZuSBEBarInfoEO::createSBEBarInfo(parapet.get(), "4C25", PointBar));
}
