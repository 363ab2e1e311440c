#include "BarInfoModel/BarInfo/General/TNSpace1CheckBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoLimits.h"

void TNSpace1CheckBarInfo::parseStringWithVersion(QStringView text, int version)
{
    TNSpace1BarInfo::parseStringWithVersion(text, version);
    checkBarInfo();
}

void TNSpace1CheckBarInfo::checkCountOrRows() const
{
    if (hasSpace())
        checkRowsSpace();
    else
        checkLimit(getCount(), kCountLimit);
}

void TNSpace1CheckBarInfo::checkCountAndSpace() const
{
    checkOptionalLimit(getSpace(), kSpaceLimit);
    checkLimit(getCount(), kCountLimit);
}

void TNSpace1CheckBarInfo::checkSpaceAndCount() const
{
    if (hasCount())
        checkLimit(getCount(), kCountLimit);
    checkLimit(getSpace(), kSpaceLimit);
}

void TNSpace1CheckBarInfo::checkRowsSpace() const
{
    checkLimit(getCount(), kRowsLimit);
    checkLimit(getSpace(), kSpaceLimit);
}
