// What a kind of member is like, as far as more than one place asks, and for which kinds it is so.

#pragma once

#include "DomainModel/ZuSBECommon/ElementType.h"

struct MemberKind
{
    bool isColumn;
    bool isRF;
    bool isCustomLine;

    bool largestDiametersCount = isColumn || isRF; // for how far line bars keep off point bars
    bool hooksFollowSettings = isColumn || isRF;
    bool laysCornersAndSides = isColumn; // with a command for the corner bars, and one for those of a side
    bool laysTiesInRows = isRF;
    bool hasVirtualLines = isRF;               // walls and guide lines beside those of the outline
    bool hasTypesOfBars = isCustomLine;        // the user chooses that of a new bar
    bool settlesWithGuideLines = isCustomLine; // which bars a line bar wraps
    // "\L" in the formula of a line bar beside point bars: true, it lies at their left; false, at their right.
    bool revertsAlignSide = !isColumn;
};

constexpr MemberKind kindOf(EnElmentType type)
{
    return {isColumnElementType(type), isRFElementType(type), isCustomLineElementType(type)};
}
