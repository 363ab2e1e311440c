// Lays bars along the side of a column that is clicked, in place of those that stood there; side after side.
// On any other member the first move of the mouse cancels it.

#pragma once

#include "DomainModel/ViewObjects/ZuSBESetSideBarElasticVO.h"
#include "SectionBarEdit/Commands/ScenePreview.h"
#include "SectionBarEdit/Commands/ZuSBESelectCmdState.h"

class ZuSideLine;

class ZuSBESetSideBarCmdState : public ZuSBESelectCmdState
{
public:
    ZuSBESetSideBarCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info);

    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers, const Point& point) override;

private:
    const ZuSideLine* pickedSide() const; // null also for one without a curve
    void layBars(const ZuSideLine& side);

    ScenePreview<ZuSBESetSideBarElasticVO> m_preview;
};
