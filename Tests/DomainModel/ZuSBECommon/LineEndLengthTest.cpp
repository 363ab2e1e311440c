/*
 * Checks the reading of typed line end lengths. An accepted text becomes a formula in normal form
 * and a length worked out from the diameter and the anchorage lengths; a refused one changes
 * nothing and yields a message with the permitted forms. Which forms are permitted depends on the
 * element type.
 */
#include "DomainModel/ZuSBECommon/LineEndLength.h"

#include "StaticTexts/Messages.h"

#include <QStringList>

#include <gtest/gtest.h>

namespace {

constexpr double kDiameter = 20;
constexpr double kLa = 700;
constexpr double kLae = 805;

RUVEndElementData lengths()
{
    // The formula "before" and the length -5 are markers: they must be overwritten on success and
    // survive a refusal.
    return {kDiameter, kLa, kLae, "before", -5};
}

} // namespace

TEST(LineEndLength, AcceptedForms)
{
    const struct
    {
        EnElmentType type;
        const char* text;
        // The normal form has a * after the factor and a fixed spelling for each name, whatever
        // was typed: "2 LA" becomes "2*La" and "2LAE" becomes "2*lae".
        const char* formula;
        // Columns may go negative, so "-1*laBE" gives -700, and both lab and labe count as la
        // here. laf counts as lae: 3 * 805 = 2415. The three formulas with ha all come to 280,
        // though their terms differ.
        double length;
    } cases[] = {
        {Elment_Column, "3D", "3*d", 3 * kDiameter},
        {Elment_Column, "-20", "-20", -20},
        {Elment_Column, "-1000", "-1000", -1000},
        {Elment_Column, "-200*d", "-200*d", -200 * kDiameter},
        {Elment_Column, "d", "d", kDiameter},
        {Elment_Column2, " 2 LA ", "2*La", 2 * kLa},
        {Elment_Column2, "2LAE", "2*lae", 2 * kLae},
        {Elment_Column, "5lab", "5*Lab", 5 * kLa},
        {Elment_Column, "labe", "labe", kLa},
        {Elment_Column, "-1*laBE", "-1*labe", -kLa},

        {Elment_Eave, "ha-2bhc+100", "ha-2*bhc+100", 280},
        {Elment_Eave, "HA - bhc + 15 d", "ha-bhc+15*d", 280},
        {Elment_Eave, "ha+10*bhc-d", "ha+10*bhc-d", 280},
        {Elment_Parapet, "2.5la", "2.5*la", 2.5 * kLa},
        {Elment_Parapet, "10*Lae", "10*lae", 10 * kLae},
        {Elment_Parapet, "200d", "200*d", 200 * kDiameter},
        {Elment_Parapet, "10000", "10000", 10000},
        {Elment_Parapet, "0.5", "0.5", 0.5},
        {Elment_None, "la", "la", kLa},

        {Elment_RF, "3laf", "3*laf", 3 * kLae},
        {Elment_RF, "15*d", "15*d", 15 * kDiameter},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        QString text = c.text;
        QString message = "before";
        RUVEndElementData data = lengths();
        EXPECT_TRUE(checkIsvalidAndGetParams(text, data, c.type, message));
        EXPECT_EQ(data.formula, c.formula);
        EXPECT_DOUBLE_EQ(data.length, c.length);
        // Success leaves the message alone, so the return value has to be used to tell the
        // outcomes apart.
        EXPECT_EQ(message, "before");
    }
}

TEST(LineEndLength, RefusedTextsChangeNothingAndTellTheForms)
{
    const struct
    {
        EnElmentType type;
        const QString& message;
        // Many of these lie just beyond a limit. Columns accept 5lab but not 6LA, and -1000 but
        // not 1001; eaves refuse 11la, 201d and 10001. Columns also refuse decimal factors, and
        // full-width digits don't count as digits.
        QStringList texts;
    } cases[] = {
        {Elment_Column,
         kFormatColumnLineEnd,
         {"", "0la", "6LA", "-6lab", "201d", "1001", "1.5la", "la2", "ha-bhc", "laf", "2*", "１２"}},
        {Elment_Eave,
         kFormatLineEnd,
         {"",           "0",        "-5",           "10001",       "15.5d",       "201d",
          "11la",       "1d2",      "*d",           "2**d",        "labe",        "ha",
          "ha-bhcd",    "bhc-ha",   "ha-11*bhc",    "ha-1.5bhc",   "ha--bhc",     "ha-bhc+",
          "5+6",        "ha-bhc+0", "ha-bhc+10001", "ha-bhc+201d", "ha-bhc+100*", "ha-bhc+1+2",
          "ha-bhc+1.5", "2.5.1la"}},
        {Elment_RF, kFormatRFLineEnd, {"", "lae", "ha-bhc", "ha-2*bhc+100", "10.5laf", "0d"}},
    };
    for (const auto& c : cases) {
        for (const QString& typed : c.texts) {
            SCOPED_TRACE(qPrintable(QString::number(c.type) + ": " + typed));
            QString text = typed;
            QString message;
            RUVEndElementData data = lengths();
            EXPECT_FALSE(checkIsvalidAndGetParams(text, data, c.type, message));
            // The typed text must stay as it was, so that the user can correct it.
            EXPECT_EQ(text, typed);
            EXPECT_EQ(data.formula, "before");
            EXPECT_EQ(data.length, -5);
            EXPECT_EQ(message, c.message);
        }
    }
}

TEST(LineEndLength, ColumnTextsAreBroughtIntoTheirNormalForm)
{
    QString text = "3 D";
    RUVEndElementData data = lengths();
    // endScaleValidate takes only the normal form, so a typed text has to go through
    // checkColumnIsvalidAndGetParams first, which rewrites it in place.
    EXPECT_FALSE(endScaleValidate(text, data)); // as stored, not as typed
    EXPECT_TRUE(checkColumnIsvalidAndGetParams(text, data));
    EXPECT_EQ(text, "3*d");
}

TEST(LineEndLength, UnknownAnchorageCountsAsZero)
{
    QString text = "2*la";
    // An anchorage marked as unknown doesn't make the text invalid: 2 * 0 = 0 replaces the 9.
    RUVEndElementData data{kDiameter, RUVEndElementData::kNoAnchorage, RUVEndElementData::kNoAnchorage, "",
                           9};
    EXPECT_TRUE(endScaleValidate(text, data));
    EXPECT_EQ(data.length, 0);
}
