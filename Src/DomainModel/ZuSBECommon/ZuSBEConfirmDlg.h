// The editor's message boxes. They appear only while a command or a window action has switched them on;
// otherwise every question counts as answered with Ok.
// Only hosts call showSBEPromptMsgBox.

#pragma once

#include "Widgets/VestraMessageBox.h"

class ZuSBEConfirmDlg
{
public:
    // Modal. The answer is the button pressed.
    static int confirmDlg(const QString& text, VestraMessageBox::Type type, QWidget* parent);
    static int confirmDlg(const QString& text, QWidget* parent, VestraMessageBox::Type type,
                          QFlags<VSRStandardButton> buttons, VSRStandardButton defaultButton);

    static bool getMsgBoxActiveState() { return m_bActive; }
    static void setMsgBoxActiveState(bool active) { m_bActive = active; }

private:
    static bool m_bActive;
};

// Switches the boxes on while it lives, and back to what they were.
class ZuSBEMsgBoxActivator
{
public:
    ZuSBEMsgBoxActivator() : m_former(ZuSBEConfirmDlg::getMsgBoxActiveState())
    {
        ZuSBEConfirmDlg::setMsgBoxActiveState(true);
    }
    ~ZuSBEMsgBoxActivator() { ZuSBEConfirmDlg::setMsgBoxActiveState(m_former); }
    ZuSBEMsgBoxActivator(const ZuSBEMsgBoxActivator&) = delete;
    ZuSBEMsgBoxActivator& operator=(const ZuSBEMsgBoxActivator&) = delete;

private:
    bool m_former;
};

// A notice over the active window. Modal: a command can have ended, and its state be deleted, when it returns.
void tellRefusal(const QString& message);

// Appears whether the boxes are switched on or not.
int showSBEPromptMsgBox(const QString& text, VestraMessageBox::Type type, QWidget* parent);
