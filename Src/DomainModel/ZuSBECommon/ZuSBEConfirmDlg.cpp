/*
 * Puts one switch, m_bActive, in front of the message boxes of tqv. While it is off, callers of
 * confirmDlg go on as if the user had agreed; showSBEPromptMsgBox goes round the switch.
 */
#include "DomainModel/ZuSBECommon/ZuSBEConfirmDlg.h"

#include <QApplication>

bool ZuSBEConfirmDlg::m_bActive = false;

int ZuSBEConfirmDlg::confirmDlg(const QString& text, VestraMessageBox::Type type, QWidget* parent)
{
    return m_bActive ? tqv::confirmDlg(text, type, parent) : VestraStandardDialog::Ok;
}

// While the boxes are off, defaultButton plays no part: the answer is Ok even where another button
// is the default.
int ZuSBEConfirmDlg::confirmDlg(const QString& text, QWidget* parent, VestraMessageBox::Type type,
                                QFlags<VSRStandardButton> buttons, VSRStandardButton defaultButton)
{
    return m_bActive ? tqv::confirmDlg(text, parent, type, buttons, defaultButton) : VestraStandardDialog::Ok;
}

int showSBEPromptMsgBox(const QString& text, VestraMessageBox::Type type, QWidget* parent)
{
    return tqv::confirmDlg(text, type, parent);
}

void tellRefusal(const QString& message)
{
    ZuSBEConfirmDlg::confirmDlg(message, VestraMessageBox::Notice, QApplication::activeWindow());
}
