// Asks for an x and a y offset in world units. One instance serves all callers: it moves to the parent
// that asks for it, and is made again when a former parent took it along.

#pragma once

#include "Widgets/VestraFrame.h"

#include <QPointF>

class QDoubleSpinBox;

class TQVOffsetInput : public VestraFrame
{
    Q_OBJECT

public:
    static TQVOffsetInput* getInstance(QWidget* parent); // parent may be null

    int exec() override; // opens with 0, 0
    void setOffset(double x, double y);
    QPointF offset() const;

private:
    explicit TQVOffsetInput(QWidget* parent);

    QDoubleSpinBox* m_x = nullptr; // both owned by the dialog
    QDoubleSpinBox* m_y = nullptr;
};
