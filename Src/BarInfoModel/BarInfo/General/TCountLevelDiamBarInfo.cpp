/*
 * Reads the counted form, then refuses a missing or out-of-range count.
 */
#include "BarInfoModel/BarInfo/General/TCountLevelDiamBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoLimits.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

void TCountLevelDiamBarInfo::parseStringWithVersion(QStringView text, int version)
{
    TNBarInfo::parseStringWithVersion(text, version);
    checkCount();
}

void TCountLevelDiamBarInfo::checkCount() const
{
    // The default is 0 here, so a count of 0 is also reported as missing.
    if (getCount() == getDefaultCount())
        raiseError(kErrorNoCount);
    checkLimit(getCount(), kCountLimit);
}
