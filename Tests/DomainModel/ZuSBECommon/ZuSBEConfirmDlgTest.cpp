/*
 * Checks that confirmation boxes appear only while an activator object is alive, and that callers
 * otherwise get Ok without a box. A responder answers in place of a user and records what was
 * shown, which the tests count.
 */
#include "DomainModel/ZuSBECommon/ZuSBEConfirmDlg.h"

#include "Widgets/DialogResponder.h"

#include <gtest/gtest.h>

namespace {

constexpr auto kYesNo = VestraStandardDialog::Yes | VestraStandardDialog::No;

int askYesNo()
{
    return ZuSBEConfirmDlg::confirmDlg("?", nullptr, VestraMessageBox::Question, kYesNo,
                                       VestraStandardDialog::Yes);
}

} // namespace

TEST(ZuSBEConfirmDlg, AsksOnlyWhileSwitchedOn)
{
    // The responder would answer No to askYesNo(), so an Ok from it proves that no box was asked.
    const auto former = tqv::setDialogResponder([](const tqv::ShownDialog& box) {
        return box.buttons & VestraStandardDialog::No ? VestraStandardDialog::No : VestraStandardDialog::Ok;
    });
    tqv::clearShownDialogs();

    EXPECT_FALSE(ZuSBEConfirmDlg::getMsgBoxActiveState()); // as the library loads
    EXPECT_EQ(askYesNo(), VestraStandardDialog::Ok);
    EXPECT_EQ(ZuSBEConfirmDlg::confirmDlg("!", VestraMessageBox::Notice, nullptr), VestraStandardDialog::Ok);
    EXPECT_TRUE(tqv::shownDialogs().empty());

    // This function does not depend on the switch: its box appears while the others are off.
    showSBEPromptMsgBox("always", VestraMessageBox::Notice, nullptr);
    EXPECT_EQ(tqv::shownDialogs().size(), 1u);

    {
        const ZuSBEMsgBoxActivator boxesOn;
        EXPECT_EQ(askYesNo(), VestraStandardDialog::No);
        ZuSBEConfirmDlg::confirmDlg("!", VestraMessageBox::Notice, nullptr);
        EXPECT_EQ(tqv::shownDialogs().size(), 3u);
    }
    EXPECT_FALSE(ZuSBEConfirmDlg::getMsgBoxActiveState());
    // The responder is shared by the process, so the former one goes back.
    tqv::setDialogResponder(former);
}
