/*
 * Lays out a row of bars on a line: getPointBarFormula takes the number of places from the
 * description, has the start/end code cut off or add places at bare ends, and writes the places
 * from first to last. Whether the description has a spacing decides which of the two rules
 * applies.
 */
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarFormulaRule.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"
#include "DomainModel/EntityObjects/RowPoints.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"

namespace {

bool isStartEndCode(int code)
{
    return code >= 0 && code <= (kBarAtStart | kBarAtEnd);
}

} // namespace

QStringList ZuSBEPointBarFormulaRule::getPointBarFormula(const ZuSBESectionBarEO* section,
                                                         const ZuSBEBarInfoEO* info, int startEnd,
                                                         const QString& line, ShortRow shortRow)
{
    if (!section || !info || line.isEmpty())
        return {};

    int count = ZuSBESelectedBarEditRule::getMultiPointBarCount(section->getSBEPolygonMgr(), info, line);
    int first = 0;
    int last = count - 1;
    if (ZuSBEPointBarParseRule::hasSpaceInfo(info, section->getElementType())) {
        parseStartEndIndexByDis(startEnd, count, first, last);
        // Two places with both ends bare give first = 1 and last = 0, so no bar. Three places with
        // first = last = 1 put one bar in the middle.
        if (count == 2 && first > last && shortRow == ShortRow::KeepsMiddleBar) {
            count = 3;
            last = first;
        }
    } else {
        parseStartEndIndexByNum(startEnd, count, first, last);
    }
    return getEqualPlaceFormulas(line, count, first, last);
}

// Of 5 places with both ends bare, those from 1 to 3 remain.
void ZuSBEPointBarFormulaRule::parseStartEndIndexByDis(int startEnd, int count, int& first, int& last)
{
    if (!isStartEndCode(startEnd))
        return;
    first = startEnd & kBarAtStart ? 0 : 1;
    last = count - (startEnd & kBarAtEnd ? 1 : 2);
}

// The number of bars is kept: 3 bars with both ends bare become 5 places, of which 1 to 3 are
// used. count must grow before the range is cut.
void ZuSBEPointBarFormulaRule::parseStartEndIndexByNum(int startEnd, int& count, int& first, int& last)
{
    if (!isStartEndCode(startEnd))
        return;
    count += (startEnd & kBarAtStart ? 0 : 1) + (startEnd & kBarAtEnd ? 0 : 1);
    parseStartEndIndexByDis(startEnd, count, first, last);
}
