/*
 * Reads count and spacing by the general grammar, then has checkCountOrSpace judge the pair.
 */
#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoLimits.h"

void TMutexNSpace1BarInfo::parseStringWithVersion(QStringView text, int version)
{
    TNSpace1BarInfo::parseStringWithVersion(text, version);
    checkCountOrSpace(getCount(), getSpace());
}
