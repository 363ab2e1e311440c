/*
 * Reads the list of bar sets through the base, then refuses mixtures of counts and spacings.
 */
#include "BarInfoModel/BarInfo/Slab/THFSColumnCapBarInfo.h"

#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "StaticTexts/BarNotationTexts.h"

#include <algorithm>

void THFSColumnCapBarInfos::parseStringWithVersion(QStringView text, int version)
{
    TBarInfos::parseStringWithVersion(text, version);
    const auto sets = items();
    const auto withoutCount = getCount() - std::ranges::count_if(sets, &TNBarInfo::hasCount);
    // In "4C12+C10@200" one set has no count and the other no spacing, so it is refused.
    if (withoutCount > 1 || (withoutCount == 1 && !std::ranges::all_of(sets, &TNSpace1BarInfo::hasSpace)))
        raiseError(kErrorFormat);
}
