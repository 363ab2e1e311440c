/*
 * Counts the separators before the list is read, because the kind of each item depends on them.
 */
#include "BarInfoModel/BarInfo/Foundation/TPileCapXYBarInfo.h"

#include "BarInfoModel/BarInfo/General/TLevelDiamSpace1BarInfo.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfo.h"
#include "Common/VSRText.h"

TBaseBarInfo* TPileCapXYBarInfo::addBarInfo()
{
    if (m_separatorCount == 0)
        return appendNew<TMutexNSpace1BarInfo>();
    // In "C12/C10@200" the first piece is read as plain bars, and the second must carry the
    // spacing.
    if (getCount() == 0)
        return appendNew<TBarInfo>();
    return appendNew<TLevelDiamSpace1BarInfo>();
}

void TPileCapXYBarInfo::parseStringWithVersion(QStringView text, int version)
{
    m_separatorCount = occurs(QLatin1Char(getSeparator()), text.toString());
    TBarInfos::parseStringWithVersion(text, version);
}
