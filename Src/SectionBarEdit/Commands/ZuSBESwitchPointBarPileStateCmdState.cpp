#include "SectionBarEdit/Commands/ZuSBESwitchPointBarPileStateCmdState.h"

#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"

void ZuSBESwitchPointBarPileStateCmdState::doFinish(bool& ok)
{
    finishBySwitching(ok, VOPointBar, [this](const Objects& objects) { AntiPileState(objects); });
}

void ZuSBESwitchPointBarPileStateCmdState::AntiPileState(const Objects& objects)
{
    for (ZuSBEBarEO* selected : barsAmong(objects, VOPointBar)) {
        auto& bar = static_cast<ZuSBEPointBarEO&>(*selected);
        for (int index = 0; index < bar.getPointCount(); ++index)
            bar.setAntiPileState(index);
    }
}
