/*
 * Reads a column hoop through the two-spacing grammar, after refusing a leading count, and then
 * checks its spacings.
 */
#include "BarInfoModel/BarInfo/Column/TColumnHoopBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

void TColumnHoopBarInfo::parseStringWithVersion(QStringView text, int version)
{
    if (leadingDigitCount(text) > 0)
        raiseError(kErrorCountNotAllowed);
    TNSpace2BarInfo::parseStringWithVersion(text, version);
    // Virtual, so the derived class adds its demand for a second spacing to the limits checked
    // here.
    checkSpace();
}

void TColumnHoopSpace2BarInfo::checkSpace() const
{
    TColumnHoopBarInfo::checkSpace();
    if (!hasSpace2())
        raiseError(kErrorTwoSpacesRequired);
}
