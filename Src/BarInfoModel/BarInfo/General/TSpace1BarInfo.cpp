#include "BarInfoModel/BarInfo/General/TSpace1BarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

void TSpace1BarInfo::parseStringWithVersion(QStringView text, int version)
{
    if (leadingDigitCount(text) > 0)
        raiseError(kErrorCountNotAllowed);
    TNSpace1BarInfo::parseStringWithVersion(text, version);
    if (getSpace() != getDefaultSpace())
        checkLimit(getSpace(), kSpaceLimit);
}
