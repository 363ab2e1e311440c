// Picks the side by which a civil air-defence member is aligned. A pick holds at once, also after a cancel.

#pragma once

#include "SectionBarEdit/Commands/OutlineCmdState.h"

class ZuSBESetAlignPolyLineCmdState : public OutlineCmdState
{
public:
    ZuSBESetAlignPolyLineCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info);

    void doFinish(bool& ok) override;
    void doStep0MouseDown(const Point& point, Qt::KeyboardModifiers modifiers) override;
};
