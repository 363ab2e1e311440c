/*
 * Moves the guide lines out to the offset for the new diameter, rebuilds what hangs on them and
 * runs the callback on the result. The callback should look up corners and sides itself, as they
 * are made anew just before it runs.
 */
#include "DomainModel/BusinessRules/EditRule/RoomForBars.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/TrialPlacing.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"

bool layWithRoom(ZuSBESectionBarEO& section, const ZuSBEBarInfoEO& newBars, const std::function<bool()>& lay)
{
    ZuSBEPolygonManager& outline = *section.getSBEPolygonMgr();
    // Taken before the offsets change.
    const std::vector<double> formerOffsets = outline.bhcs();
    outline.setMaxDiameterOffsetForSeg(ZuSBEBHCEditRule::getColumnOffset(section, newBars.getMaxDiameter()));
    outline.calcGuildObjects();
    outline.createSideLines();
    if (lay())
        return true;

    outline.reSetBhcs(formerOffsets);
    TrialPlacing(section).placeBars(); // formulas find the bars of the section there
    outline.createSideLines();
    return false;
}
