// The row with OK and Cancel below this library's own dialogs.

#pragma once

class QDialog;
class QWidget;

QWidget* makeDialogButtons(QDialog* dialog); // owned by the dialog, which they accept and reject
