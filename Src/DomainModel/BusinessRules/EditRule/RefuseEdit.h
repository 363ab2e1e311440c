// How an edit rule turns down what the user asks for.

#pragma once

#include "DomainModel/ZuSBECommon/ZuSBEConfirmDlg.h"

#include <QApplication>

// Tells the user why. Always false, which is then the rule's answer.
inline bool refuseEdit(const QString& message)
{
    ZuSBEConfirmDlg::confirmDlg(message, VestraMessageBox::Notice, QApplication::activeWindow());
    return false;
}
