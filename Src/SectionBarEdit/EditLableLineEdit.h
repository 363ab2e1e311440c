// Edits a label in place, on the canvas that is its parent. The canvas sees every key first: Enter, Tab and
// Esc are the running command's.

#pragma once

#include "Widgets/VestraControls.h"

class EditLableLineEdit : public VestraLineEdit
{
public:
    explicit EditLableLineEdit(QWidget* parent = nullptr);

    void fitWidthTo(const QString& text);
    bool eventFilter(QObject* watched, QEvent* event) override;

protected:
    void keyPressEvent(QKeyEvent* event) override;
};
