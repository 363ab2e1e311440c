/*
 * Refuses a leading count, reads the general form, then requires a spacing.
 */
#include "BarInfoModel/BarInfo/General/TLevelDiamSpace1BarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

void TLevelDiamSpace1BarInfo::parseStringWithVersion(QStringView text, int version)
{
    // Tested on the raw text: once parsed, "1C12@200" would look like a text without a count, the
    // default being 1.
    if (leadingDigitCount(text) > 0)
        raiseError(kErrorCountNotAllowed);
    TNSpace1BarInfo::parseStringWithVersion(text, version);
    checkSpace();
}

void TLevelDiamSpace1BarInfo::checkSpace() const
{
    if (getSpace() == getDefaultSpace())
        raiseError(kErrorNoSpace);
    checkLimit(getSpace(), kSpaceLimit);
}
