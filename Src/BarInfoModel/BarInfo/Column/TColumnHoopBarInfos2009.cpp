/*
 * Reads up to two hoops through the list grammar and then refuses limb counts on both.
 */
#include "BarInfoModel/BarInfo/Column/TColumnHoopBarInfos2009.h"

#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "StaticTexts/BarNotationTexts.h"

void TColumnHoopBarInfos2009::parseStringWithVersion(QStringView text, int version)
{
    TBarInfos::parseStringWithVersion(text, version);
    // The effective text also covers limbs that stand only in the normal zone of a hoop.
    if (getCount() == 2 && !getBarInfo(0)->getEffectiveText().isEmpty() &&
        !getBarInfo(1)->getEffectiveText().isEmpty())
        raiseError(kErrorLimbsOfBothHoops);
}
