/*
 * Lets the base read count and both spacings, then hands all three to a shared check.
 */
#include "BarInfoModel/BarInfo/TMutexNSpace2BarInfo.h"

#include "BarInfoModel/BarInfo/BarInfoLimits.h"

void TMutexNSpace2BarInfo::parseStringWithVersion(QStringView text, int version)
{
    TNSpace2BarInfo::parseStringWithVersion(text, version);
    checkCountOrSpace();
}

void TMutexNSpace2BarInfo::checkCountOrSpace() const
{
    ::checkCountOrSpace(getCount(), getSpace(), getSpace2());
}
