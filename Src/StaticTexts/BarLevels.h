// The steel grades of bars. Grades are stored as these numbers: never renumber one.

#pragma once

#include "StaticTexts/Text.h"

#include <iterator>

// The numbers run from 0 to 18 without a gap because they are also the indexes of both tables
// below. A new grade goes after the last one, with an entry at the end of each table.
enum TRUVBarLevel {
    BarLevelNone = 0,
    HPB300 = 1,
    HRB335 = 2,
    HRB400 = 3,
    RRB400 = 4,
    ColdRolledRibbed = 5,
    ColdRolledTwisted = 6,
    PrestressingStrand = 7,
    PrestressingWire = 8,
    // The order does not follow strength: HRB500 comes after the strand and the wire, so comparing
    // two grades by number tells nothing about the steel.
    HRB500 = 9,
    HRBF500 = 10,
    HRBF335 = 11,
    HRBF400 = 12,
    HRB335E = 13,
    HRB400E = 14,
    HRB500E = 15,
    HRBF335E = 16,
    HRBF400E = 17,
    HRBF500E = 18
};

// Both tables are indexed by grade.
SHARED_CONST QString kBarLevelLetters[] = {"X",  "A",  "B",  "C",  "D",  "L",  "N",   "S",   "P",  "E",
                                           "EF", "BF", "CF", "BE", "CE", "EE", "BFE", "CFE", "EFE"};

// HRB400 is 3, which gives the letter "C" above and the name "HRB400" here. BarLevelNone has the
// letter "X" but an empty name.
SHARED_CONST QString kBarLevelDisplayNames[] = {"",
                                                translated("HPB300"),
                                                translated("HRB335"),
                                                translated("HRB400"),
                                                translated("RRB400"),
                                                translated("冷轧带肋钢筋"),
                                                translated("冷轧扭钢筋"),
                                                translated("预应力钢绞线"),
                                                translated("预应力钢丝"),
                                                translated("HRB500"),
                                                translated("HRBF500"),
                                                translated("HRBF335"),
                                                translated("HRBF400"),
                                                translated("HRB335E"),
                                                translated("HRB400E"),
                                                translated("HRB500E"),
                                                translated("HRBF335E"),
                                                translated("HRBF400E"),
                                                translated("HRBF500E")};

// 18 + 1 makes 19 entries. Only the number of entries is checked, not their order, and a new last
// grade has to replace HRBF500E in both lines.
static_assert(std::size(kBarLevelLetters) == HRBF500E + 1);
static_assert(std::size(kBarLevelDisplayNames) == HRBF500E + 1);
