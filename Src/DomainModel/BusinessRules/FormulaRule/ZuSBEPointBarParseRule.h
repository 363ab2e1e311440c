// Reads and rewrites the texts of longitudinal bars, such as "4C25+2C20": counts them, takes them apart into texts
// of one bar each ("1C25") and puts those together again. Indices count bars: in "3C20+3C16" bar 4 is a C16.
// Only hosts call arrangeBarInfoTextByDiameter, mergeSameBarInfoText, parseBarInfo, getOneBarDiameter,
// getOneBaseVertBarInfo and parseColumnVertBarCount.

#pragma once

#include "Rebar/ZuRebarTypes.h"

#include <QStringList>

#include <vector>

class TBarInfos;
class TColumnVertBarInfosEx;
class TMutexNSpace1BarInfos;
class ZuSBEBarInfoEO;

class ZuSBEPointBarParseRule
{
public:
    // As typed by the user: equal bars are added up, "2B20+2C20+2B20" becomes "4B20+2C20". A text that can't be
    // read stays as it is.
    static QString transBarInfoText(EnElmentType elementType, const QString& text);
    // "C12@150" along a length of 1000 becomes "6C12". False when the length has no room for a spacing.
    static bool convertSpaceToCount(QString& text, double length);

    // Texts of one bar each
    static QStringList splitBarInfoText(const QString& text);                     // without checking the text
    static void parseBarInfoParts(const QString& text, QStringList& oneBarTexts); // appends; throws as below
    static double getDiameterFromText(const QString& oneBarText);
    static QString arrangeBarInfoTextByDiameter(const QString& text); // the thickest at both ends
    static QStringList sortBarInfoTextsAlternately(QStringList oneBarTexts);
    static QString mergeSameBarInfoText(const QString& oneBarTexts); // "1C20+1C20+1C16" becomes "2C20+1C16"
    // The first bars, as many as count says, and the others.
    static void parseBarInfo(const QString& text, QString& first, QString& others, int count);

    // The text of one bar; empty for an index past the last
    static QString getBarInfoTextOfBar(const ZuSBEBarInfoEO* info, int index);
    static QString getOneBarNormalizedText(const QString& text, int index);
    static QString getOneBseBarInfo(const TColumnVertBarInfosEx* bars, int index);
    static QString getBarTextAtIndex(const TMutexNSpace1BarInfos& bars, int index);
    static double getOneBarDiameter(const TColumnVertBarInfosEx* bars, int index);
    // The same for bars in rows by spacing: "C12@150".
    static QString getOneBaseVertBarInfo(const std::vector<const TBarInfos*>* rows, int index);

    // Counts
    static int parseColumnVertBarCount(const QString& text); // throws ZuBarInfoParseError
    static int getColumnVertBarsCount(const QString& text);  // 0 for a text that can't be read
    static int getAllBarCount(const TColumnVertBarInfosEx* bars);
    static int getAllBarCountOfInfos(const TMutexNSpace1BarInfos& bars);
    // Whether each item of the new list has the count of the old item in its place.
    static bool checkBarNum(const TColumnVertBarInfosEx* oldBars, const TColumnVertBarInfosEx* newBars);
    static bool checkBarCountSame(const TMutexNSpace1BarInfos& oldBars, const TMutexNSpace1BarInfos& newBars);

    // Bars by spacing
    static bool hasSpacedItem(const TMutexNSpace1BarInfos& bars);
    static bool hasSpaceInfo(const ZuSBEBarInfoEO* info, EnElmentType elementType);
};
