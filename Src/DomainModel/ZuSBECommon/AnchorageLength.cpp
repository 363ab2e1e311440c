/*
 * Turns anchorage numbers and texts into lengths and finds columns of the anchorage table.
 * calculateLaeValue tries its sources in a fixed order: the lengths that a column's formula names,
 * then the given lengths if there is no text, then the text, whose number goes through
 * anchorageLength.
 */
#include "DomainModel/ZuSBECommon/AnchorageLength.h"

#include "Common/VSRNumber.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "StaticTexts/BarLevels.h"

#include <QStringList>

#include <algorithm>

namespace {

constexpr double kThickestThinBar = 25;

// Indexed by steel grade.
constexpr int kColumnOfLevel[] = {0, 0, 1, 2, 2, 4, 5, 2, 2, 3, 3, 1, 2, 1, 2, 3, 1, 2, 3};
// Stops the build when a grade is added at the end without its column.
static_assert(std::size(kColumnOfLevel) == HRBF500E + 1);

constexpr const char* kColumnNames[] = {"Anchor1", "Anchor2", "Anchor3", "Anchor4", "Anchor5", "Anchor6"};

} // namespace

double anchorageLength(int value, double diameter, int shortest)
{
    // With a diameter of 20 and a shortest length of 200, 35 gives 700, 300 stays 300, and 5 gives
    // 100, raised to 200.
    return std::max<double>(shortest, value > shortest ? value : value * diameter);
}

double calculateLaeValue(const QString& formula, QString anchorageText, double diameter, double labe,
                         double lab, EnElmentType elementType)
{
    const int shortest = isRFElementType(elementType) ? kShortestRFAnchorage : kShortestAnchorage;
    const auto names = [&formula](const char* length) {
        return formula.contains(length, Qt::CaseInsensitive);
    };
    // "labe" contains "lab", so this test lets both through and the longer name is looked for
    // next.
    if (isColumnElementType(elementType) && names("lab"))
        return names("labe") ? labe : lab;
    if (anchorageText.isEmpty())
        return std::max<double>(shortest, names("lae") ? labe : lab);

    // "(35/40)" becomes 35 and 40: a diameter of 25 takes 35, one of 28 takes 40. A single number
    // is both first and last.
    const QStringList values = anchorageText.remove('(').remove(')').split('/');
    if (values.size() > 2)
        return shortest;
    return anchorageLength(strToInt(diameter > kThickestThinBar ? values.last() : values.first()), diameter,
                           shortest);
}

int anchorColumnOfLevel(int level)
{
    // A grade outside the table takes the column of HPB300, so the index stays within the array.
    return kColumnOfLevel[level >= HPB300 && level <= HRBF500E ? level : HPB300];
}

int anchorToAnchorType(const QString& column)
{
    const auto* const found = std::find(std::begin(kColumnNames), std::end(kColumnNames), column);
    return found == std::end(kColumnNames) ? 0 : int(found - std::begin(kColumnNames));
}
