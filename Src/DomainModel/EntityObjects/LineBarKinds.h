// The kinds of line bars and of their end bars, in the edited section and in the bar container alike.

#pragma once

#include "DomainModel/ZuSBECommon/ElementType.h"

enum EnLineBarClassType : int { LineBarClass = 0, TieBarClass = 1 };

// How the end bars of a kind of member get their length.
enum enCalcEndBarMethod : int { EndBarByValue = 0, EndBarByWorldPoint = 1, EndBarByAlignBars = 2 };

constexpr enCalcEndBarMethod endBarMethodOf(EnElmentType elementType)
{
    if (isColumnElementType(elementType))
        return EndBarByValue;
    return isRFElementType(elementType) ? EndBarByAlignBars : EndBarByWorldPoint;
}

// A stored type can be any number.
constexpr zu::TSegPolyType knownSegPolyType(int type)
{
    return type >= zu::SegPolyRectangle && type <= zu::SegPolyOpen ? zu::TSegPolyType(type) : zu::SegPolyOpen;
}
