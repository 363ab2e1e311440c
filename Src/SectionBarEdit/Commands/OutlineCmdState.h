// Base of the commands on guide lines and on the sides of the outline. Each is for some kinds of member only:
// on any other the first move of the mouse cancels it.

#pragma once

#include "Rebar/ZuRebarTypes.h"
#include "SectionBarEdit/Commands/ZuSBEMultiSelectCmdState.h"

class OutlineCmdState : public ZuSBEMultiSelectCmdState
{
public:
    void doCancel(bool& ok) override; // ends it at any step
    void doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers, const Point& point) override;

protected:
    using MemberTest = bool (*)(EnElmentType);
    OutlineCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info, MemberTest isFor);

    bool isForThisMember() const;
    using SidePick = void (ZuSBEPolygonManager::*)(ZuSBESelectableObj*);
    void pickSide(const Point& point, SidePick handOver); // the outline manager keeps what is picked

private:
    const MemberTest m_isFor;
};
