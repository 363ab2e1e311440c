// Writes the places of the bars of a row as geometry formulas: each names the line and a share of its length.
// Start/end codes are those of ZuSBECreateBarState.

#pragma once

#include <QStringList>

class ZuSBEBarInfoEO;
class ZuSBESectionBarEO;

class ZuSBEPointBarFormulaRule
{
public:
    // On a line of one spacing with two bare ends: a row that is laid out again must not vanish, and a new one
    // gets no bar that its preview has not shown.
    enum class ShortRow { KeepsMiddleBar, StaysEmpty };

    // From the start of the line to its end; empty when the description gives no bars. New rows and recalculated
    // ones take their places from here: no bar appears or vanishes by a recalculation.
    static QStringList getPointBarFormula(const ZuSBESectionBarEO* section, const ZuSBEBarInfoEO* info,
                                          int startEnd, const QString& line,
                                          ShortRow shortRow = ShortRow::KeepsMiddleBar);

    // Of count equal places, those from first to last get a bar. By spacing the places at bare ends stay
    // empty; by count there are more places instead. Another start/end code changes nothing.
    static void parseStartEndIndexByDis(int startEnd, int count, int& first, int& last);
    static void parseStartEndIndexByNum(int startEnd, int& count, int& first, int& last);
};
