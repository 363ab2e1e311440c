/*
 * Reads through the base, then demands a count: one equal to the default counts as not written,
 * any other must keep the limit.
 */
#include "BarInfoModel/BarInfo/TCountLevelDiamBarInfo.h"

#include "BarInfoModel/BarInfo/BarInfoLimits.h"
#include "BarInfoModel/BarInfo/ZuBarInfoParseError.h"

void TCountLevelDiamBarInfo::parseStringWithVersion(QStringView text, int version)
{
    TNBarInfo::parseStringWithVersion(text, version);
    checkCount();
}

void TCountLevelDiamBarInfo::checkCount() const
{
    if (getCount() == getDefaultCount())
        raiseError(kErrorNoCount);
    checkLimit(getCount(), kCountLimit);
}
