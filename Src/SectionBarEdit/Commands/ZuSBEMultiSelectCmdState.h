// Base of the idle editor and of the commands that work on a selection: a click toggles the object under the
// mouse, a drag or two clicks select by a box (step 1), hovering shows what a click would pick.

#pragma once

#include "DomainModel/ViewObjects/ZuSBERectSelectElasticVO.h"
#include "SectionBarEdit/Commands/ScenePreview.h"
#include "SectionBarEdit/Commands/ZuSBESelectCmdState.h"

enum ZuSBESelectMode : int {
    SelectByClick = 0,
    SelectSeveral = 1,    // without effect
    SelectByWindow = 2,   // a press on empty space opens a box, drawn solid
    SelectByCrossing = 3, // the same, drawn dotted; with both, the direction of the drag decides
};

class ZuSBEMultiSelectCmdState : public ZuSBESelectCmdState
{
public:
    // Bars and labels pass the filters, but no way of selecting is allowed yet.
    ZuSBEMultiSelectCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info);

    void doFinish(bool& ok) override; // keeps the selection
    void doCancel(bool& ok) override; // clears it
    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void doMouseUp(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers, const Point& point) override;

    virtual void doStep0MouseDown(const Point& point, Qt::KeyboardModifiers modifiers);
    virtual void multiSelect(const Point& point, Qt::KeyboardModifiers modifiers); // closes the box there
    virtual void doAfterSelect() {}

protected:
    void hideRubberBand() { m_rectSelectVO->clear(); }
    void clearSelection() const;

    std::set<int> m_selectModes;    // ZuSBESelectMode
    std::set<int> m_boxSelectTypes; // the filters of the box
    QVector<int> m_boxVOTypes;
    Point m_rectStart;
    Point m_rectEnd;

private:
    bool hover(const Point& point);
    void updateRubberBand();

    bool m_bRectClosed = true; // by the release after a drag; else the next press closes the box
    ScenePreview<ZuSBERectSelectElasticVO> m_rectSelectVO;
};
