#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfos1.h"

#include "StaticTexts/BarNotationTexts.h"

void TMutexNSpace1BarInfos1::parseStringWithVersion(QStringView text, int version)
{
    const bool keepsItems = text.compare(kBarInfoAsSet, Qt::CaseInsensitive) == 0;
    if (!keepsItems)
        TBarInfos::parseStringWithVersion(text, version);
}
