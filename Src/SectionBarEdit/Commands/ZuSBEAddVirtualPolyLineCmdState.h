// Picks the first and the last side of a virtual line of a civil air-defence member; the finish makes the line.
// After a cancel the outline manager keeps the picks.

#pragma once

#include "SectionBarEdit/Commands/OutlineCmdState.h"

class ZuSBEAddVirtualPolyLineCmdState : public OutlineCmdState
{
public:
    ZuSBEAddVirtualPolyLineCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info);

    void doFinish(bool& ok) override;
    void doStep0MouseDown(const Point& point, Qt::KeyboardModifiers modifiers) override;
};
