// Writes the places of the bars of a row as geometry formulas: each names the line and a share of its length.
// Start/end codes are those of ZuSBECreateBarState.

#pragma once

#include <QStringList>

class ZuSBEBarInfoEO;
class ZuSBESectionBarEO;

class ZuSBEPointBarFormulaRule
{
public:
    // For a row that is laid out again: from the start of the line to its end, where a new row would have its
    // bars. Empty when the description gives no bars.
    static QStringList getPointBarFormula(const ZuSBESectionBarEO* section, const ZuSBEBarInfoEO* info,
                                          int startEnd, const QString& line);

    // Of count equal places, those from first to last get a bar. By spacing the places at bare ends stay
    // empty; by count there are more places instead. Another start/end code changes nothing.
    static void parseStartEndIndexByDis(int startEnd, int count, int& first, int& last);
    static void parseStartEndIndexByNum(int startEnd, int& count, int& first, int& last);
};
