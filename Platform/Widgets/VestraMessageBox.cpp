/*
 * Gathers text, type, buttons and parent in a ShownDialog and hands it to the gate, together with
 * a callback that shows a real QMessageBox. The public functions all end in ask, which settles the
 * buttons and the closing answer once for both the gate and the box.
 */
#include "Widgets/VestraMessageBox.h"

#include "Widgets/DialogGate.h"

#include <QAbstractButton>
#include <QMessageBox>

namespace {

// The codes are those of QMessageBox.
constexpr struct
{
    QMessageBox::StandardButton button;
    const char* caption;
} kCaptions[] = {{QMessageBox::Ok, "确定"}, {QMessageBox::Yes, "是"}, {QMessageBox::No, "否"}};

QMessageBox::Icon iconOf(int type)
{
    switch (type) {
    case VestraMessageBox::Question:
        return QMessageBox::Question;
    case VestraMessageBox::Notice:
        return QMessageBox::Warning;
    default:
        return QMessageBox::NoIcon;
    }
}

int showBox(const tqv::ShownDialog& dialog, int closingAnswer)
{
    QMessageBox box(dialog.parent);
    box.setIcon(iconOf(dialog.type));
    box.setTextFormat(Qt::PlainText);
    box.setText(dialog.text);
    box.setStandardButtons(QMessageBox::StandardButtons(dialog.buttons));
    box.setDefaultButton(QMessageBox::StandardButton(dialog.defaultButton));
    // Escape and the window's close button then give the same answer that the gate was told.
    box.setEscapeButton(QMessageBox::StandardButton(closingAnswer));
    for (const auto& [button, caption] : kCaptions) {
        // button returns null for a button the box does not have, so only present ones get a
        // caption.
        if (QAbstractButton* present = box.button(button))
            present->setText(QString::fromUtf8(caption));
    }
    return box.exec();
}

int ask(const QString& text, int type, QWidget* parent, int buttons, int defaultButton)
{
    tqv::ShownDialog dialog;
    dialog.text = text;
    dialog.type = type;
    // An empty set, NoButton = 0, becomes a single Ok.
    dialog.buttons = buttons ? buttons : VestraStandardDialog::Ok;
    dialog.defaultButton = defaultButton;
    dialog.parent = parent;

    // Yes and No together are 0x14000, which contains 0x10000, so closing means No; Ok alone,
    // 0x400, does not, so closing means Ok.
    const int closingAnswer =
        dialog.buttons & VestraStandardDialog::No ? VestraStandardDialog::No : VestraStandardDialog::Ok;
    return tqv::askThroughGate(dialog, closingAnswer, [&] { return showBox(dialog, closingAnswer); });
}

} // namespace

int tqv::confirmDlg(const QString& text, int type, QWidget* parent)
{
    return ask(text, type, parent, VestraStandardDialog::Ok, VestraStandardDialog::Ok);
}

int tqv::confirmDlg(const QString& text, QWidget* parent, VestraMessageBox::Type type,
                    QFlags<VestraStandardDialog::VSRStandardButton> buttons,
                    VestraStandardDialog::VSRStandardButton defaultButton)
{
    return ask(text, type, parent, buttons, defaultButton);
}

void showPrompt(const QString& message, QWidget* parent)
{
    ask(message, VestraMessageBox::Notice, parent, VestraStandardDialog::Ok, VestraStandardDialog::Ok);
}
