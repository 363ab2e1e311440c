// Lines a point bar up with another one along a guide line: the reference bar is picked, then the bar to align,
// then the line. The new place is a formula of all three, and so follows them. A bar of a row is copied, not moved.
// Only hosts call getInsertPt.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEAlignBarElasticVO.h"
#include "SectionBarEdit/Commands/ScenePreview.h"
#include "SectionBarEdit/Commands/ZuSBESelectCmdState.h"

class ZuSBEPointBarEO;

class ZuSBEAlignBarCmdState : public ZuSBESelectCmdState
{
public:
    enum Step { StepReferenceBar, StepAlignedBar, StepGuideLine };

    ZuSBEAlignBarCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info);

    void doFinish(bool& ok) override; // back to the first step; ends there
    void doCancel(bool& ok) override; // ends at any step
    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void beforeCreateModel() override;
    int getCursor(bool picked) const override { return picked ? CursorIdlePicked : CursorInitial; }

    void setStep(int step);
    void setSelectFilter();
    void setSelected(Step whichBar,
                     const Point& click); // takes that bar's point which is nearest to the click
    static Point getInsertPt(const ZuSBEPointBarEO* bar, const Point& click);
    Point getCurAlignPoint(const ZuSBESelectableObj* guideLine) const; // (0, 0) without it or the two bars
    bool copyAlignedBartoDesBar(const ZuSBESelectableObj* guideLine, bool isMoved); // can show a message
    void deleteAlignedBar();

private:
    struct PickedBar
    {
        Point place() const;

        ZuSBEBaseVO* vo = nullptr;
        ZuSBEPointBarEO* bar = nullptr;
        int index = 0; // of its point
    };

    void pickBar(const Point& click);
    void alignAlongPickedLine();

    ScenePreview<ZuSBEAlignBarElasticVO> m_preview;
    PickedBar m_reference;
    PickedBar m_aligned;
};
