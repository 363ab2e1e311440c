#include "BarInfoModel/BarInfo/General/TNSpace1Variants.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

void TNSpace1CountBarInfo::parseStringWithVersion(QStringView text, int version)
{
    if (leadingDigitCount(text) == 0)
        raiseError(text.contains(u'@') ? kErrorCountRequiredWithSpace : kErrorCountRequired);
    TNSpace1BarInfo::parseStringWithVersion(text, version);
}

void TNSpace1CountBarInfo::parseEmptyText()
{
    raiseError(kErrorCountRequired);
}

void TNSpace1ExclusiveBarInfo::parseStringWithVersion(QStringView text, int version)
{
    TNSpace1BarInfo::parseStringWithVersion(text, version);
    if (getCount() == 0)
        raiseError(kErrorFormat);
    if (hasCount() && hasSpace())
        raiseError(kErrorSpaceNotAllowedWithCount);
    checkOptionalLimit(getSpace(), kSpaceLimit);
}

void TNSpace1CountOrSpaceBarInfo::parseStringWithVersion(QStringView text, int version)
{
    TNSpace1BarInfo::parseStringWithVersion(text, version);
    if (!hasCount() && !hasSpace())
        raiseError(kErrorFormat);
}
