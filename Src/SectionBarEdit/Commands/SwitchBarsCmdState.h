// Base of the commands that switch something on selected bars. A finish switches them and the command goes on;
// a finish with none selected ends it.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEMultiSelectCmdState.h"

#include <functional>

class SwitchBarsCmdState : public ZuSBEMultiSelectCmdState
{
public:
    using Objects = QList<ZuSBESelectableObj*>;

    SwitchBarsCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info);

protected:
    void finishBySwitching(bool& ok, ZuSBEVOType type, const std::function<void(const Objects&)>& switchBars);
    static std::vector<ZuSBEBarEO*> barsAmong(const Objects& objects, ZuSBEVOType type);
};
