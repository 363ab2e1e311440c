/*
 * Edits the text at the end of a line bar and follows one end bar through an accepted, a refused
 * and a deleting text.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBELineEndLabelEditRule.h"

#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "StaticTexts/Messages.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

TEST(ZuSBELineEndLabelEditRule, SetsTheLengthOrDeletesTheEndBar)
{
    SectionFixture member(sample::kCustomLine);
    ZuSBELineBarEO& bar = member.lineBar(6);
    RUVEndElementData data; // the same for all: the length of one edit must not outlast it
    QString error;
    const auto type = [&](const char* text) {
        // The end bar is fetched for each edit, because the one before may have deleted it.
        const bool isAccepted = ZuSBELineEndLabelEditRule::editLineEndBar(text, data, Elment_CustomLine, &bar,
                                                                          bar.getZuSBEEndEndBar(), error);
        member.recalculate();
        return isAccepted;
    };

    ASSERT_TRUE(type("10*d"));
    EXPECT_FALSE(type("10*x"));
    EXPECT_EQ(error, kFormatLineEnd);
    // The refused text has left the length of the first: 10 times the bar's diameter of 8.
    EXPECT_NEAR(bar.getZuSBEEndEndBar()->getLength(), 80, 1e-3);
    EXPECT_EQ(bar.getZuSBEEndEndBar()->getFormula(), "10*d");
    // Zero deletes, spaces around it or not.
    EXPECT_TRUE(type(" 0 "));
    EXPECT_FALSE(bar.getZuSBEEndEndBar());
    EXPECT_FALSE(bar.getHaveEndEnd());
}
