#include "BarInfoModel/BarInfo/General/TNSpace2CheckBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoLimits.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

void TNSpace2CheckBarInfo::parseStringWithVersion(QStringView text, int version)
{
    TNSpace2BarInfo::parseStringWithVersion(text, version);
    checkCountRowsSpaces();
}

int TNSpace2CheckBarInfo::getMaxCount() const
{
    return kCountLimit.highest;
}

void TNSpace2CheckBarInfo::checkCountRowsSpaces() const
{
    if (!hasSpace() && !hasSpace2()) {
        checkLimit(getCount(), {kCountLimit.lowest, getMaxCount(), kErrorCountRange});
        return;
    }
    checkSpaceLimits();
    checkLimit(getCount(), kRowsLimit);
}

void TNSpace2CheckBarInfo::checkSingleSpace() const
{
    checkCountRowsSpaces();
    if (hasSpace2())
        raiseError(kErrorOneSpaceOnly);
}
