// Which kind of member an element is. Every other code makes all tests false.

#pragma once

#include "Rebar/ZuRebarTypes.h"

#include <algorithm>
#include <initializer_list>

constexpr bool isColumnElementType(EnElmentType type)
{
    return type == Elment_Column || type == Elment_Column2;
}

inline constexpr std::initializer_list<EnElmentType> kCustomLineElementTypes = {
    Elment_Eave, Elment_Parapet, Elment_Coping, Elment_CustomLine};
constexpr bool isCustomLineElementType(EnElmentType type)
{
    return std::ranges::find(kCustomLineElementTypes, type) != kCustomLineElementTypes.end();
}

constexpr bool isRFElementType(EnElmentType type) // civil air defence
{
    return type == Elment_RF;
}

constexpr bool isColumnOrRFElementType(EnElmentType type)
{
    return isColumnElementType(type) || isRFElementType(type);
}

constexpr bool canHavePointBars(EnElmentType type)
{
    return isColumnOrRFElementType(type) || isCustomLineElementType(type);
}

inline bool isRFElement(const pelk::IElement* element) // false for null
{
    return isRFElementType(zu::RebarUtil::GetElementType(element));
}
