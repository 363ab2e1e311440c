/*
 * Passes an older text on to be rewritten with brackets allowed; without an item it returns
 * unchanged.
 */
#include "BarInfoModel/BarInfo/Beam/TBeamBottomBarInfosList.h"

#include "DomainModel/ZuSBECommon/Missing.h"

QString TBeamBottomBarInfosList::GetValidString(const QString& text, TNBarInfo* item)
{
    return missing(item, "pABarinfo为空") ? text : legacyRowsText(text, /*bracketAllowed*/ true, *item);
}
