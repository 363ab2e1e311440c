/*
 * Passes the text to the list parser unless it says "as set", which leaves the items untouched.
 */
#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfos1.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"

void TMutexNSpace1BarInfos1::parseStringWithVersion(QStringView text, int version)
{
    const bool keepsItems = isAsSet(text);
    if (!keepsItems)
        TBarInfos::parseStringWithVersion(text, version);
}
