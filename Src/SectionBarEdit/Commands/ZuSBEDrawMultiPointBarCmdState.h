// Draws straight rows of point bars: a start point (step 0), then an end point (step 1), row after row.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEDrawPointBarBaseCmdState.h"

class ZuSBEDrawMultiPointBarCmdState : public ZuSBEDrawPointBarBaseCmdState
{
public:
    using ZuSBEDrawPointBarBaseCmdState::ZuSBEDrawPointBarBaseCmdState;

    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void doFinish(bool& ok) override; // drops the start point first
    void doCancel(bool& ok) override; // ends at any step

private:
    void takeStart(const Point& point);
    QString endFormula(Qt::KeyboardModifiers modifiers, const Point& point);
    void dropStart();
    void showRowTo(const Point& mouse);

    QString m_startFormula;
};
