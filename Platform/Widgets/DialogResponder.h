// The gate of every message box and dialog: what was shown is recorded, and a responder may answer in
// the user's place, so that nothing modal ever blocks a test or a run without a display.

#pragma once

#include <QDialog>
#include <QPointer>
#include <QString>
#include <QWidget>

#include <functional>
#include <optional>
#include <vector>

namespace tqv {

struct ShownDialog
{
    QString text;          // message, or the dialog's window title
    int type = 0;          // VestraMessageBox::Type; 0 for a dialog
    int buttons = 0;       // sum of VSRStandardButton; 0 for a dialog
    int defaultButton = 0; // likewise
    QPointer<QWidget> parent;
    QPointer<QDialog> dialog; // null for a message box
    int answer = 0;           // what the caller got
};

// Answers in the user's place. No value: show the box and wait for the user.
// For a dialog it may fill in the fields or click the buttons first and return dialog->result().
using DialogResponder = std::function<std::optional<int>(const ShownDialog&)>;

DialogResponder setDialogResponder(DialogResponder responder); // returns the former one
std::vector<ShownDialog> shownDialogs();                       // the last 100, oldest first
void clearShownDialogs();

} // namespace tqv
