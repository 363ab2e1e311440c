// The root of the chain, and the editor while no command runs: it selects and deletes bars, drags the labels of
// bar groups and opens the editor of a clicked label. The canvas owns it for its whole life.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEMultiSelectCmdState.h"

class ZuSBEBarGroupLabelVO;

class ZuSBERootCmdStatetate : public ZuSBEMultiSelectCmdState
{
public:
    ZuSBERootCmdStatetate(ZuSBEViewer* owner, int param,
                          const ZuSBECmdInfo& info); // switches message boxes off

    // A box selects point bars, or line and tie bars, never both.
    void setPointBarLayerState() { m_bPointBarLayer = true; }
    void setLineBarLayerState() { m_bPointBarLayer = false; }

    void doCancel(bool& ok) override;
    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void doMouseUp(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void multiSelect(const Point& point, Qt::KeyboardModifiers modifiers) override;
    void doAfterSelect() override;
    void deleteSelected() override;
    void beforeCreateModel() override;
    int getCursor(bool picked) const override { return picked ? CursorIdlePicked : CursorArrow; }

private:
    void holdLabel(const Point& point);
    void dropLabel();

    bool m_bHoldingLabel = false;                   // from the press on it to the release; the menus are off
    ZuSBEBarGroupLabelVO* m_pDragLabelVO = nullptr; // that label, unless a rebuild has taken it
    Point m_pressPt;
    Point m_lastPt;
    bool m_bDragging = false;
    bool m_bPointBarLayer = true;
};
