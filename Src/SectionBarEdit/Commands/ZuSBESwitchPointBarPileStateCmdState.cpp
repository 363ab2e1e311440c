/*
 * Calls setAntiPileState for each point of each selected point bar, as a callback to
 * finishBySwitching.
 */
#include "SectionBarEdit/Commands/ZuSBESwitchPointBarPileStateCmdState.h"

#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"

void ZuSBESwitchPointBarPileStateCmdState::doFinish(bool& ok)
{
    finishBySwitching(ok, [this](const Objects& objects) { AntiPileState(objects); });
}

void ZuSBESwitchPointBarPileStateCmdState::AntiPileState(const Objects& objects)
{
    for (ZuSBEBarEO* selected : barsAmong(objects)) {
        auto& bar = static_cast<ZuSBEPointBarEO&>(*selected);
        // Going by index lets a mixed row keep its mixture, each point reversed.
        for (int index = 0; index < bar.getPointCount(); ++index)
            bar.setAntiPileState(index);
    }
}
