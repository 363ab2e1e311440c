// Everything modal of the library: message boxes, the dialog base and the two ready-made dialogs.

#include "Widgets/DialogResponder.h"
#include "Widgets/TQVOffsetInput.h"
#include "Widgets/TQVPolygonGridFrm.h"
#include "Widgets/VestraControls.h"
#include "Widgets/VestraMessageBox.h"

#include <QDialogButtonBox>
#include <QPushButton>
#include <gtest/gtest.h>

namespace {

constexpr int kOk = VestraStandardDialog::Ok;
constexpr int kYes = VestraStandardDialog::Yes;
constexpr int kNo = VestraStandardDialog::No;

// Yes is the default button, so an answer of No can't be mistaken for the default being taken.
int askYesNo(const QString& text)
{
    return tqv::confirmDlg(text, nullptr, VestraMessageBox::Question,
                           VestraStandardDialog::Yes | VestraStandardDialog::No, VestraStandardDialog::Yes);
}

// While the program loads there is no application object.
const std::vector<tqv::ShownDialog> g_shownAtLoad = [] {
    tqv::confirmDlg("asked while the program loads", VestraMessageBox::Notice, nullptr);
    return tqv::shownDialogs();
}();

class Dialogs : public testing::Test
{
protected:
    void SetUp() override { tqv::clearShownDialogs(); }
    // The responder is global, so one left behind would answer the boxes of the next test.
    void TearDown() override { tqv::setDialogResponder(nullptr); }

    static void answerWith(int answer)
    {
        tqv::setDialogResponder([answer](const tqv::ShownDialog&) { return answer; });
    }
};

// Without a responder the box answers No although Yes is the default. The text reaches the
// standard error output as it is, with neither the markup nor the %1 interpreted, and a line feed
// is added.
TEST_F(Dialogs, BoxWithoutAnybodyToAnswerIsClosedAndRecorded)
{
    const QString text = QStringLiteral("a<b>%1\nc");
    testing::internal::CaptureStderr();
    EXPECT_EQ(askYesNo(text), kNo);
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "a<b>%1\nc\n");

    ASSERT_EQ(tqv::shownDialogs().size(), 1u);
    const tqv::ShownDialog shown = tqv::shownDialogs().front();
    EXPECT_EQ(shown.text, text);
    EXPECT_EQ(shown.type, VestraMessageBox::Question);
    EXPECT_EQ(shown.buttons, kYes | kNo);
    EXPECT_EQ(shown.defaultButton, kYes);
    EXPECT_EQ(shown.answer, kNo);

    EXPECT_EQ(tqv::confirmDlg(text, VestraMessageBox::Notice, nullptr), 1024);
    // An empty set of buttons still gives Ok.
    EXPECT_EQ(tqv::confirmDlg(text, nullptr, VestraMessageBox::Notice, {}, VestraStandardDialog::NoButton),
              kOk);
}

TEST_F(Dialogs, BoxWithoutAnApplicationIsClosedAndRecorded)
{
    ASSERT_EQ(g_shownAtLoad.size(), 1u);
    EXPECT_EQ(g_shownAtLoad.front().answer, kOk);
}

// An answer counts only if it is exactly one button of the box. Both buttons at once, none, or a
// button that the box lacks all end as No, and the record holds this final answer, not the one
// given.
TEST_F(Dialogs, OnlyOneOfTheButtonsIsAnAnswer)
{
    const struct
    {
        const char* name;
        int given, got;
    } cases[] = {
        {"a button", kYes, kYes},         {"no button", 7, kNo},   {"a button of other boxes", kOk, kNo},
        {"two buttons", kYes | kNo, kNo}, {"none at all", 0, kNo},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.name);
        answerWith(test.given);
        EXPECT_EQ(askYesNo("?"), test.got);
        EXPECT_EQ(tqv::shownDialogs().back().answer, test.got);
    }
}

TEST_F(Dialogs, BoxesCausedByAResponderKeepTheirOrderAndAnswers)
{
    // The outer box is recorded before its responder runs, and the inner one is added meanwhile.
    // The outer answer must therefore find its own record again: written to the last one, it would
    // land on "inner".
    tqv::setDialogResponder([](const tqv::ShownDialog& dialog) {
        if (dialog.text != "outer")
            return kNo;
        EXPECT_EQ(askYesNo("inner"), kNo);
        return kYes;
    });
    EXPECT_EQ(askYesNo("outer"), kYes);

    const std::vector<tqv::ShownDialog> shown = tqv::shownDialogs();
    ASSERT_EQ(shown.size(), 2u);
    EXPECT_EQ(shown[0].text, "outer");
    EXPECT_EQ(shown[0].answer, kYes);
    EXPECT_EQ(shown[1].text, "inner");
    EXPECT_EQ(shown[1].answer, kNo);
}

TEST_F(Dialogs, TheLastHundredAreKept)
{
    answerWith(kOk);
    // Of 130 boxes the oldest 30 are dropped, so the first one kept is number 30.
    for (int i = 0; i < 130; ++i)
        showPrompt(QString::number(i));
    EXPECT_EQ(tqv::shownDialogs().size(), 100u);
    EXPECT_EQ(tqv::shownDialogs().front().text, "30");
    EXPECT_EQ(tqv::shownDialogs().back().answer, kOk);

    tqv::setDialogResponder([](const tqv::ShownDialog&) { // the record of this very box is gone afterwards
        tqv::clearShownDialogs();
        return kOk;
    });
    showPrompt("last");
    EXPECT_TRUE(tqv::shownDialogs().empty());
}

TEST_F(Dialogs, OffsetInputOpensWithZeroAndReturnsWhatWasEntered)
{
    QWidget firstParent;
    auto* secondParent = new QWidget;
    TQVOffsetInput* input = TQVOffsetInput::getInstance(&firstParent);

    // Runs in both rounds below. In the second the dialog still holds (30, -20) from the first, so
    // the check for zero proves that exec resets the offset.
    tqv::setDialogResponder([](const tqv::ShownDialog& shown) {
        auto* dialog = qobject_cast<TQVOffsetInput*>(shown.dialog);
        EXPECT_EQ(dialog->offset(), QPointF(0, 0));
        dialog->setOffset(30, -20);
        return 1;
    });
    for (int time = 0; time < 2; ++time) {
        EXPECT_EQ(input->exec(), 1);
        EXPECT_EQ(input->result(), 1);
        EXPECT_EQ(input->offset(), QPointF(30, -20));
    }

    // There is one shared dialog, which moves to the parent of the latest call. Changing the
    // parent of a Qt widget normally makes it an embedded child, hence the check that it is still
    // a window.
    EXPECT_EQ(TQVOffsetInput::getInstance(secondParent), input);
    EXPECT_EQ(input->parentWidget(), secondParent);
    EXPECT_TRUE(input->isWindow());
    // Deleting a parent deletes its children, so input must not be used after this. The next
    // getInstance has to notice that and supply a living dialog.
    delete secondParent;
    EXPECT_EQ(TQVOffsetInput::getInstance(nullptr)->exec(), 1);
}

TEST_F(Dialogs, ResponderMayClickTheButtons)
{
    TQVPolygonGridFrm dialog(nullptr);
    const auto click = [](QDialogButtonBox::StandardButton button) {
        // The click closes the dialog by its own button handling, and the responder merely passes
        // on the result this left: 1 for Ok, 0 for Cancel.
        tqv::setDialogResponder([button](const tqv::ShownDialog& shown) {
            shown.dialog->findChild<QDialogButtonBox*>()->button(button)->click();
            return shown.dialog->result();
        });
    };
    click(QDialogButtonBox::Ok);
    EXPECT_EQ(dialog.exec(), 1);
    click(QDialogButtonBox::Cancel);
    EXPECT_EQ(dialog.exec(), 0);

    dialog.setResult(1); // a result of the last time does not answer for a closed dialog
    tqv::setDialogResponder(nullptr);
    EXPECT_EQ(dialog.exec(), 0);
}

TEST_F(Dialogs, GridSpacingsComeBackAsTypedWithoutTheSeparator)
{
    TQVPolygonGridFrm dialog(nullptr);
    // The full-width comma and the multiplication sign must survive; only the semicolon is taken
    // out, so "1;2" comes back as "12".
    dialog.setHorzSpace(QStringLiteral("100×3，200"));
    dialog.setVertSpace("1;2");
    EXPECT_EQ(dialog.getHorzSpace(), QStringLiteral("100×3，200"));
    EXPECT_EQ(dialog.getVertSpace(), "12");

    // The semicolon is also kept out when it is inserted into a field directly, past the setters
    // of the dialog.
    for (VestraLineEdit* field : dialog.findChildren<VestraLineEdit*>()) {
        field->setText("7");
        field->insert(";");
        EXPECT_EQ(field->text(), "7");
    }
}

} // namespace
