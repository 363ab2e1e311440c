/*
 * Takes the brackets of stand bars off before the base parse and puts them back in toString; the
 * row is checked once all its items are read.
 */
#include "BarInfoModel/BarInfo/Beam/TBeamSpanBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"

void TBeamSpanBarInfo::parseStringWithVersion(QStringView text, int version)
{
    m_stand = takeStandBrackets(text);
    TBeamFormBarInfo::parseStringWithVersion(text, version);
}

QString TBeamSpanBarInfo::toString() const
{
    const QString bars = TBeamFormBarInfo::toString();
    return m_stand ? withStandBrackets(bars) : bars;
}

void TBeamSpanBarInfos::parseStringWithVersion(QStringView text, int version)
{
    TBarInfos::parseStringWithVersion(text, version);
    checkStandBars();
}
