/*
 * Drives the guide line offset dialog through the caller's QString, to which the dialog keeps a
 * pointer. The constructor rewrites that text in its shortest form, and checkInput() judges
 * whatever the string holds at the moment of the call. A click on the button writes the typed text
 * into the string first and closes the dialog only if the check passes.
 */
#include "SectionBarEdit/ZuSBEGLOffSetFrm.h"

#include "StaticTexts/WindowTexts.h"
#include "Support/ShownMessages.h"

#include <QComboBox>
#include <QLineEdit>
#include <QPushButton>

#include <gtest/gtest.h>

TEST(ZuSBEGLOffSetFrm, ShowsANumberWithTwoDecimalsAtMost)
{
    // Trailing zeros go and two decimals stay, so 0.001 becomes 0. Text that is no number passes
    // through unchanged.
    for (const auto& [given, shown] : {std::pair("25.000", "25"),
                                       {"100", "100"},
                                       {"12.50", "12.5"},
                                       {"0.001", "0"},
                                       {"3.14159", "3.14"},
                                       {"-3", "-3"},
                                       {"abc", "abc"}}) {
        QString text = given;
        const ZuSBEGLOffSetFrm dialog(&text, nullptr);
        EXPECT_EQ(text, shown) << given;
        EXPECT_EQ(dialog.findChild<QLineEdit*>()->selectedText(), shown) << given;
    }
}

TEST(ZuSBEGLOffSetFrm, TakesSumsOfPositiveNumbersAndNames)
{
    QString text;
    const ZuSBEGLOffSetFrm dialog(&text, nullptr);
    // The divisor may reach 10 with a little room for rounding: 10.0000000000001 passes, 10.001
    // below doesn't.
    for (const char* good :
         {"bhc+dp/2+dl", " BHC + DL ", "25", "bhc/2.5", "dl/10", "dl/10.0000000000001", "bhc-dl"}) {
        text = good;
        EXPECT_TRUE(dialog.checkInput()) << good;
    }
    for (const char* bad : {"", "0", "dl/10.001", "bhc/0", "bhc/-2", "bhc/x", "bhc/2/2", "bhc*2", "bhc!dl",
                            "-bhc", "bhc+", "/2"}) {
        text = bad;
        EXPECT_FALSE(dialog.checkInput()) << bad;
    }
}

TEST(ZuSBEGLOffSetFrm, StaysOpenUntilTheTextIsGood)
{
    const ShownMessages messages;
    QString text = "25";
    ZuSBEGLOffSetFrm dialog(&text, nullptr);
    dialog.show();
    dialog.grab().save(PICTURE_FOLDER "/guide-line-offset.png");
    const auto confirm = [&](const char* typed) {
        dialog.findChild<QComboBox*>()->setEditText(typed);
        dialog.findChild<QPushButton*>()->click();
        // Holds for refused input too: the caller's text changes before the check.
        EXPECT_EQ(text, typed);
    };

    confirm("bhc*2");
    EXPECT_TRUE(dialog.isVisible());
    EXPECT_EQ(messages.takeAll(), QStringList(kOffsetWrong));
    confirm("bhc+10");
    EXPECT_FALSE(dialog.isVisible());
    EXPECT_EQ(dialog.result(), QDialog::Accepted);
}
