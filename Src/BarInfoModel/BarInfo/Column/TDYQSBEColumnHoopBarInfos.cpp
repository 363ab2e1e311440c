/*
 * Reads a single column hoop with the rules of the outer and inner hoop list, then refuses a count
 * above 0.
 */
#include "BarInfoModel/BarInfo/Column/TDYQSBEColumnHoopBarInfos.h"

#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "StaticTexts/BarNotationTexts.h"

void TDYQSBEColumnHoopBarInfos::parseStringWithVersion(QStringView text, int version)
{
    TColumnHoopBarInfos2009::parseStringWithVersion(text, version);
    if (getBarInfo(0)->getCount() > 0)
        raiseError(kErrorFormat);
}
