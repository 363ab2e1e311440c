/*
 * Toggles each selected point bar between corner bar and the type its place gives, inside a
 * callback that finishBySwitching gets from doFinish.
 */
#include "SectionBarEdit/Commands/ZuSBESwitchCornerBarTypeCmdState.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"

void ZuSBESwitchCornerBarTypeCmdState::doFinish(bool& ok)
{
    finishBySwitching(ok, [this](const Objects& objects) { SwitchCornerBarType(objects); });
}

void ZuSBESwitchCornerBarTypeCmdState::SwitchCornerBarType(const Objects& objects)
{
    for (ZuSBEBarEO* selected : barsAmong(objects)) {
        auto& bar = static_cast<ZuSBEPointBarEO&>(*selected);
        const ZuSBEColumnBarType byPlace = ZuSBEBHCEditRule::getPointBarInfoType(&section(), &bar);
        // Where the place itself gives a corner bar, the way back from corner is a side bar; else
        // the toggle would change nothing.
        const ZuSBEColumnBarType noCorner = byPlace == ColumnCornerBar ? ColumnSideBar : byPlace;
        const ZuSBEColumnBarType type =
            bar.getPointBarBizType() == ColumnCornerBar ? noCorner : ColumnCornerBar;
        bar.setPointBarBizType(type);
        bar.setManuallyModified(type != byPlace);
    }
}
