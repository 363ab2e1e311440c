// What the editor offers for a new bar, and how the longitudinal bars of some members are written.

#pragma once

#include "Rebar/ZuRebarTypes.h"
#include "StaticTexts/Text.h"

SHARED_CONST QString DEFAULT_LINE_BAR_INFO_COLUMN = "C10@100/200";
SHARED_CONST QString DEFAULT_LINE_BAR_INFO_RF = "C12@150";
SHARED_CONST QString DEFAULT_LINE_BAR_INFO = "A8@200";
SHARED_CONST QString DEFAULT_POINT_BAR_INFO_COLUMN = "3C20";
SHARED_CONST QString DEFAULT_POINT_BAR_INFO_RF = "3C16";
SHARED_CONST QString DEFAULT_POINT_BAR_INFO = "3A8";

struct ElementBarKind
{
    EnElmentType elementType;
    const char* barKind;
    int notation; // code of the bar notation that reads the text
};

inline constexpr ElementBarKind ELEMENT_BAR_KIND_TABLE[] = {
    {Elment_Eave, "VertBar", 55}, // count, grade and diameter
};
