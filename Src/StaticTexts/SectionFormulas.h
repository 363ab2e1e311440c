// Where bars stand on a rectangular or circular section, as geometry formulas of its guide lines G0 to G3.

#pragma once

#include "StaticTexts/Text.h"

// Edge k runs along guide line k, from corner k to corner k + 1.
SHARED_CONST QString RECTANGLE_EDGES[] = {R"((G3|G0|I0)\(G0|G1|I0)\L)", R"((G0|G1|I0)\(G1|G2|I0)\L)",
                                          R"((G1|G2|I0)\(G2|G3|I0)\L)", R"((G2|G3|I0)\(G3|G0|I0)\L)"};

SHARED_CONST QString RECTANGLE_CORNERS[] = {"G3|G0|I0", "G0|G1|I0", "G1|G2|I0", "G2|G3|I0"};

// A circle has two guide lines, each half of it.
SHARED_CONST QString CIRCLE_STARTS[] = {"(G0|S)", "(G1|S)"};
