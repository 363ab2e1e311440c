// Draws straight rows of point bars: a start point (step 0), then an end point (step 1), row after row.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEDrawPointBarBaseCmdState.h"

class ZuSBEDrawMultiPointBarCmdState : public ZuSBEDrawPointBarBaseCmdState
{
public:
    using ZuSBEDrawPointBarBaseCmdState::ZuSBEDrawPointBarBaseCmdState;

    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void doFinish(bool& ok) override; // drops the start point first
    void doCancel(bool& ok) override; // ends at any step

private:
    QString lastPlacedFormula() const override { return m_nStep == 0 ? QString() : m_startFormula; }
    bool followsOrtho() const override { return m_nStep > 0; }
    ZuSBESelectableObj* pickFoot(const Point& mouse) override;
    void showPreview(const Point& mouse) override;

    void takeStart(const Place& start);
    void takeEnd(const Place& end);
    void dropStart();

    QString m_startFormula;
};
