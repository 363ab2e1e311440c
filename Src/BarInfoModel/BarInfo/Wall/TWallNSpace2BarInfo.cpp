/*
 * Takes bars by their count alone, or else holds both spacings to the limit; when written, bars
 * without a spacing show their count.
 */
#include "BarInfoModel/BarInfo/Wall/TWallNSpace2BarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoLimits.h"

void TWallNSpace2BarInfo::parseStringWithVersion(QStringView text, int version)
{
    TNSpace2BarInfo::parseStringWithVersion(text, version);
    if (checkCountAlone(text))
        return;
    checkLimit(getSpace(), kSpaceLimit);
    checkLimit(getSpace2(), kSpaceLimit);
}

QString TWallNSpace2BarInfo::toString() const
{
    const QString text = TNSpace2BarInfo::toString();
    return hasSpace() ? text : withCountShown(text);
}
