// The levels that an elevation text can refer to.
// Names are replaced by codes and back one after the other: keep the order.

#pragma once

#include "StaticTexts/Text.h"

struct ElevationCode
{
    QString name;  // as the user reads it
    QString upper; // in the element's properties
    QString lower; // in elevation expressions
};

SHARED_CONST ElevationCode ELEV_CODE_STOREY_TOP{translated("层顶标高"), "Ht", "ht"};
SHARED_CONST ElevationCode ELEV_CODE_STOREY_BOTTOM{translated("层底标高"), "Hb", "hb"};
SHARED_CONST ElevationCode ELEV_CODE_WALL_TOP{translated("墙顶标高"), "Hw", "hw"};
SHARED_CONST ElevationCode ELEV_CODE_BOTTOM_SLAB_TOP{translated("底板顶标高"), "Fb", "fb"};
SHARED_CONST ElevationCode ELEV_CODE_TOP_SLAB_TOP{translated("顶板顶标高"), "Ft", "ft"};
SHARED_CONST ElevationCode ELEV_CODE_BOTTOM_BEAM_TOP{translated("底梁顶标高"), "Lb", "lb"};
SHARED_CONST ElevationCode ELEV_CODE_TOP_BEAM_TOP{translated("顶梁顶标高"), "Lt", "lt"};
SHARED_CONST ElevationCode ELEV_CODE_TOP_BEAM_BOTTOM{translated("顶梁底标高"), "Ld", "ld"};

SHARED_CONST ElevationCode ELEVATION_CODES[] = {
    ELEV_CODE_STOREY_TOP,   ELEV_CODE_STOREY_BOTTOM,   ELEV_CODE_WALL_TOP,     ELEV_CODE_BOTTOM_SLAB_TOP,
    ELEV_CODE_TOP_SLAB_TOP, ELEV_CODE_BOTTOM_BEAM_TOP, ELEV_CODE_TOP_BEAM_TOP, ELEV_CODE_TOP_BEAM_BOTTOM};
