/*
 * Reads the general count-and-spacing form first, then applies the rule of the mode to the result.
 * The list counts its pieces before it reads them.
 */
#include "BarInfoModel/BarInfo/Foundation/TIFDBetweenTopColumnBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

void TIFDBetweenTopColumnBarInfo::parseStringWithVersion(QStringView text, int version)
{
    TNSpace1BarInfo::parseStringWithVersion(text, version);
    checkCountSpaceMode();
}

void TIFDBetweenTopColumnBarInfo::checkCountSpaceMode() const
{
    if (hasCount()) {
        if (m_countMode == SpaceAlone)
            raiseError(kErrorCountRange, kCountLimit.lowest, kCountLimit.highest);
        checkLimit(getCount(), kCountLimit);
    }
    // The default count is 1, so "1C12@200" passes for a text without a count and is refused here.
    if (m_countMode == CountAndSpace && !(hasCount() && hasSpace()))
        raiseError(kErrorSpaceRequiredWithoutCount);
    // Passes 0 because getCount() answers the default 1 when no count was given.
    if (!hasCount())
        checkCountOrSpace(0, getSpace());
}

void TIFDBetweenTopColumnBarInfos::parseStringWithVersion(QStringView text, int version)
{
    // A test for equality, so one set is refused just as three are.
    if (splitAt(text, QLatin1Char(getSeparator())).size() != getMaxItemCount())
        raiseError(kErrorFormat);
    TBarInfos::parseStringWithVersion(text, version);
}
