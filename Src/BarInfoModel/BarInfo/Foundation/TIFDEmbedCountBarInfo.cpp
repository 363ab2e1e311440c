/*
 * Bounds the bracket count by the bar count once both are read: "4C25(5)" is refused, as 5 exceeds
 * 4.
 */
#include "BarInfoModel/BarInfo/Foundation/TIFDEmbedCountBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoLimits.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

void TIFDEmbedCountBarInfo::checkEmbedCount() const
{
    checkLimit(getCount(), kCountLimit);
    if (getEmbedCount() > getCount())
        raiseError(kErrorCountRange, kCountLimit.lowest, kCountLimit.highest);
}

void TIFDEmbedCountMutexBarInfo::checkEmbedCount() const
{
    checkCountOrSpace(getCount(), getSpace());
    // With a spacing there is no count to compare, so the 2 of "C10@200(2)" is not measured
    // against one.
    if (hasCount() && getEmbedCount() > getCount())
        raiseError(kErrorBracketCountAboveCount);
}
