// Edits the two spacing texts of the axis grid ("100*3,200") and returns them as typed.
// A ";" never gets in: the texts are stored as "horizontal;vertical".

#pragma once

#include "Widgets/VestraFrame.h"

class VestraLineEdit;

class TQVPolygonGridFrm : public VestraFrame
{
    Q_OBJECT

public:
    explicit TQVPolygonGridFrm(QWidget* parent); // deleted by the caller

    void setHorzSpace(const QString& text);
    void setVertSpace(const QString& text);
    QString getHorzSpace() const;
    QString getVertSpace() const;

private:
    VestraLineEdit* m_horz = nullptr; // both owned by the dialog
    VestraLineEdit* m_vert = nullptr;
};
