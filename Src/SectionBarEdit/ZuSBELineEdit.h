// A value box of the dynamic input: one line edit, small enough to float over the canvas.

#pragma once

#include "Widgets/VestraControls.h"

#include <QFrame>

class ZuSBELineEdit : public QFrame
{
public:
    explicit ZuSBELineEdit(QWidget* parent = nullptr);

    VestraLineEdit* lineEdit() const { return m_pLineEdit; }
    QString text() const { return m_pLineEdit->text(); }
    void setText(const QString& text) { m_pLineEdit->setText(text); }

private:
    VestraLineEdit* m_pLineEdit; // a child
};
