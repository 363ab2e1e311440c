// Anchorage lengths of bars. The host's tables give them as whole numbers: up to a limit a multiple of the bar
// diameter, above it millimetres. The limit is also the shortest anchorage.
// Only hosts call anchorToAnchorType.

#pragma once

#include "Rebar/ZuRebarTypes.h"

#include <QString>

inline constexpr int kShortestAnchorage = 200;
inline constexpr int kShortestRFAnchorage = 250;

double anchorageLength(int value, double diameter, int shortest = kShortestAnchorage);

// Of a line-end bar. The anchorage text counts: one number, or two with "/" between them for thin and thick bars.
// Without it, it is one of the two lengths: "lae" in the bar's own text asks for the seismic one. "labe" and "lab" on
// columns are these lengths themselves, however short.
double calculateLaeValue(const QString& formula, QString anchorageText, double diameter, double labe,
                         double lab, EnElmentType elementType);

// The columns of the host's anchorage table, counted from 0.
int anchorColumnOfLevel(int level);            // the one that holds for a steel grade
int anchorToAnchorType(const QString& column); // by name, "Anchor1" to "Anchor6"; 0 for any other
