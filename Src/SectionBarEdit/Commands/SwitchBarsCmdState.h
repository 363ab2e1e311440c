// Base of the commands that switch something on selected bars. A finish switches them and the command goes on;
// a finish with none selected ends it.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEMultiSelectCmdState.h"

#include <functional>

class SwitchBarsCmdState : public ZuSBEMultiSelectCmdState
{
public:
    using Objects = QList<ZuSBESelectableObj*>;

protected:
    // Only bars that are shown by this type of object can be selected.
    SwitchBarsCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info, ZuSBEVOType type);

    void finishBySwitching(bool& ok, const std::function<void(const Objects&)>& switchBars);
    std::vector<ZuSBEBarEO*> barsAmong(const Objects& objects) const;

private:
    const ZuSBEVOType m_type;
};
