/*
 * Reads count and spacings, then has a virtual check judge them together.
 */
#include "BarInfoModel/BarInfo/General/TMutexNSpace2BarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoLimits.h"

void TMutexNSpace2BarInfo::parseStringWithVersion(QStringView text, int version)
{
    TNSpace2BarInfo::parseStringWithVersion(text, version);
    checkCountOrSpace();
}

// The :: reaches the free function, which this member's name would otherwise hide.
void TMutexNSpace2BarInfo::checkCountOrSpace() const
{
    ::checkCountOrSpace(getCount(), getSpace(), getSpace2());
}
