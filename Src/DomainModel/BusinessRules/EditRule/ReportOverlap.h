// How a check of either bar model answers that a bar overlaps another.

#pragma once

#include "DomainModel/BusinessRules/EditRule/RefuseEdit.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEChekcType.h"
#include "StaticTexts/Messages.h"

// Tells the user what the type asks for. Always true, which is then the check's answer.
inline bool reportOverlap(ZuSBEChekcType type, bool showMessage)
{
    if (showMessage && type == CheckTooManyBars)
        refuseEdit(kTooManyBars);
    if (showMessage && type == CheckBarAlreadyThere)
        refuseEdit(kBarAlreadyThere);
    return true;
}
