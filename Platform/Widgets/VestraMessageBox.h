// Message boxes with one line for each "\n" and plain text. They go through the gate of
// DialogResponder.h. Closing a box answers No when it has a No button, else Ok.

#pragma once

#include <QFlags>
#include <QString>

class QWidget;

class VestraStandardDialog
{
public:
    enum VSRStandardButton : int { NoButton = 0, Ok = 0x400, Yes = 0x4000, No = 0x10000 };
};
using VSRStandardButton = VestraStandardDialog::VSRStandardButton;
Q_DECLARE_OPERATORS_FOR_FLAGS(QFlags<VestraStandardDialog::VSRStandardButton>)

class VestraMessageBox
{
public:
    enum Type : int { Question = 3, Notice = 5 }; // any other type shows no icon
};

namespace tqv {

// The answer is the button pressed. The short form has one Ok button.
int confirmDlg(const QString& text, int type, QWidget* parent);
int confirmDlg(const QString& text, QWidget* parent, VestraMessageBox::Type type,
               QFlags<VestraStandardDialog::VSRStandardButton> buttons,
               VestraStandardDialog::VSRStandardButton defaultButton);

} // namespace tqv

void showPrompt(const QString& message, QWidget* parent = nullptr); // a notice with an Ok button
