/*
 * Reads diameters and single bars out of bar texts. A whole text is either split at its separators
 * to find the largest diameter, or broken up into texts of one bar each, whose diameters can then
 * be summed. No state is kept between calls.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBEBarInfoParseUtil.h"

#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfoEx.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "StaticTexts/Markers.h"

#include <algorithm>
#include <numeric>

double ZuSBEBarInfoParseUtil::getDiameterFromBarText(const QString& oneBarText)
{
    return ZuSBEPointBarParseRule::getDiameterFromText(oneBarText);
}

double ZuSBEBarInfoParseUtil::sumOfDiameters(const QStringList& oneBarTexts)
{
    return std::transform_reduce(oneBarTexts.begin(), oneBarTexts.end(), 0.0, std::plus(),
                                 &getDiameterFromBarText);
}

double ZuSBEBarInfoParseUtil::getMaxDiameter(const QString& text)
{
    // Remains 0 when the text has no parts.
    double largest = 0;
    for (const QString& part : text.split(BAR_LIST_SEP, Qt::SkipEmptyParts)) {
        TColumnVertBarInfoEx bars;
        bars.setAsString(part);
        largest = std::max(largest, bars.getDiameter());
    }
    return largest;
}

QStringList ZuSBEBarInfoParseUtil::getSingleBarTexts(const QString& text)
{
    QStringList texts;
    ZuSBEPointBarParseRule::parseBarInfoParts(text, texts);
    return texts;
}

QString ZuSBEBarInfoParseUtil::removeExcessLineBarInfo(const QString& text, const ZuSBESectionBarEO* section)
{
    // The check's result is not used: the text comes back as given even without a section.
    missing(section, "pSBEEntityObj为空");
    return text;
}
