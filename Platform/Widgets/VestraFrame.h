// Base of all dialogs: always a window, and run through the gate of DialogResponder.h.

#pragma once

#include <QDialog>

class VestraFrame : public QDialog
{
    Q_OBJECT

public:
    explicit VestraFrame(QWidget* parent = nullptr);

    void setWindowFlags(Qt::WindowFlags flags); // Qt would embed a dialog whose flags do not name a window
    int exec() override;                        // 1 accepted, 0 rejected
};
