// The words of the geometry formula language, in which points and lines of a section are stored,
// and the variables of the guide-line offset formulas.

#pragma once

#include "StaticTexts/Text.h"

// A formula is its operands joined by the separator, then the keyword, which begins with the separator.
SHARED_CONST QString FORMULA_POINT_SEP = "|";
SHARED_CONST QString FORMULA_LINE_SEP = "\\";
SHARED_CONST QString FORMULA_OPEN_BRACKET = "("; // around an operand that is a formula itself
SHARED_CONST QString FORMULA_CLOSE_BRACKET = ")";

// Kinds of reference objects. A guide line or point is named by its letter and its id.
SHARED_CONST QString ASSIST_LINE_LETTER = "L";
SHARED_CONST QString ASSIST_POINT_LETTER = "A";
SHARED_CONST QString GUIDE_LINE_LETTER = "G";
SHARED_CONST QString GUIDE_POINT_LETTER = "P";
// Assist lines and points get a running number from the section instead.
SHARED_CONST QString LINE_NAME_PREFIX = "X";
SHARED_CONST QString POINT_NAME_PREFIX = "Z";

// Keywords of points.
// of one line
SHARED_CONST QString KW_START_POINT = "|S";
SHARED_CONST QString KW_MID_POINT = "|M";
SHARED_CONST QString KW_END_POINT = "|E";
// of two lines
SHARED_CONST QString KW_INTERSECT_POINT_0 = "|I0";
SHARED_CONST QString KW_INTERSECT_POINT_1 = "|I1";
// others
SHARED_CONST QString KW_SCALE_POINT = "|SC";
SHARED_CONST QString KW_OFFSET_COORD_POINT = "|OC"; // point, dx, dy
SHARED_CONST QString KW_OFFSET_FORWARD_POINT = "|OF";
SHARED_CONST QString KW_VERTICAL_POINT = "|V"; // point, line: foot of the perpendicular
SHARED_CONST QString KW_WORLD_POINT = "|W";    // x, y
SHARED_CONST QString KW_LESS_POINT = "|LLP";   // two points, flag "0": x of the first and y of the second
// beside other bars
SHARED_CONST QString KW_ALIGN_ONE_BAR_POINT = "|AO";
SHARED_CONST QString KW_ALIGN_TWO_BAR_POINT = "|AT";
SHARED_CONST QString KW_ALIGN_BAR_CMD_POINT = "|ALB";
SHARED_CONST QString KW_POINT_SIDE_LEFT = "|L";
SHARED_CONST QString KW_POINT_SIDE_RIGHT = "|R";

// Keywords of lines.
SHARED_CONST QString KW_LINE = "\\L";   // two points
SHARED_CONST QString KW_ARC = "\\A";    // three points
SHARED_CONST QString KW_CIRCLE = "\\C"; // three points
// two points and a whole number
SHARED_CONST QString KW_ARC_S = "\\S";
SHARED_CONST QString KW_ARC_AS = "\\AS";
SHARED_CONST QString KW_ARC_AL = "\\AL";
// along point bars
SHARED_CONST QString KW_ALIGN_POINT_BAR_LINE = "\\AP";
SHARED_CONST QString KW_LINE_SIDE_LEFT = "\\L"; // the same as KW_LINE: the position tells them apart
SHARED_CONST QString KW_LINE_SIDE_RIGHT = "\\R";
SHARED_CONST QString KW_LINE_SIDE_NONE = "\\-";

// Variables of the guide-line offset formulas.
SHARED_CONST QString VAR_COVER = "bhc";
SHARED_CONST QString VAR_LINE_BAR_DIAMETER = "dl";  // the greatest
SHARED_CONST QString VAR_POINT_BAR_DIAMETER = "dp"; // the greatest on the guide line
SHARED_CONST QString DEFAULT_GUIDE_OFFSET_FORMULA = "bhc+dp/2+dl";
