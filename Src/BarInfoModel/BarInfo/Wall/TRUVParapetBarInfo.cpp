/*
 * Reads the rows through the base, then counts those with a count: none or all may have one, so 1
 * of 2 is refused.
 */
#include "BarInfoModel/BarInfo/Wall/TRUVParapetBarInfo.h"

#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "StaticTexts/BarNotationTexts.h"

#include <algorithm>

void TRUVParapetBarInfo::parseStringWithVersion(QStringView text, int version)
{
    TBarInfos::parseStringWithVersion(text, version);
    const auto byCount = std::ranges::count_if(items(), &TNBarInfo::hasCount);
    if (byCount != 0 && byCount != getCount())
        raiseError(kErrorRowsDiffer);
}
