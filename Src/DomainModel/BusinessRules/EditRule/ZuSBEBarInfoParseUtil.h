// What a bar text says about diameters, without a description made of it.
// Only hosts call getMaxDiameter.

#pragma once

#include <QStringList>

class ZuSBESectionBarEO;

class ZuSBEBarInfoParseUtil
{
public:
    static double getDiameterFromBarText(const QString& oneBarText); // "1C25": 25
    static double sumOfDiameters(const QStringList& oneBarTexts);
    // These two throw ZuBarInfoParseError.
    static double getMaxDiameter(const QString& text);         // "2B20+2C25": 25
    static QStringList getSingleBarTexts(const QString& text); // "2B20+1C25": "1B20", "1B20", "1C25"

    // Every line-bar text passes here before it is read; at present none holds anything in excess.
    static QString removeExcessLineBarInfo(const QString& text, const ZuSBESectionBarEO* section);
};
