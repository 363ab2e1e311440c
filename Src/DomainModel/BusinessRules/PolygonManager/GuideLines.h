// Makes the guide lines of an outline: each edge moved inwards by its cover and run on to the outline.
// Columns have their own way to place them, see ColumnGuideLines.h.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/GuideObjects.h"

#include <optional>

enum class WithoutCover { MeansZero, KeepsCurve }; // a guide line for which the list holds no cover

void clearGuideLines(GuideObjects& guides);
void createGuideLines(GuideObjects& guides);     // anew, one for each edge, still without curves
void addVirtualGuideLines(GuideObjects& guides); // two more, for a virtual line that closes the outline

void placeGuideLines(GuideObjects& guides, WithoutCover withoutCover);
// On the virtual line from the start of one edge to the end of another, and inwards of it by the last cover.
// Nothing happens unless there are two edges and two virtual guide lines.
void placeVirtualGuideLines(GuideObjects& guides, const QList<int>& edges);

// What hangs on an edge without a guide line goes to the corner of its neighbours.
void setCornersOfLostLines(GuideObjects& guides);

// This one, or that of a side in line with its own, exactly or nearly, as beside the stem of a T: the nearest side has
// the place.
ZuGuildLine* guideLineBeside(const OwningList<ZuGuildLine>& lines, const hxr::CVec2<double>& place,
                             ZuGuildLine* line);

// Moves the ends of an offset edge to the nearest outline edges before and behind it.
void runToOutline(hxr::CCurve2d& offsetEdge, int edge, const hxr::CPolygon& outline);

// Moved inwards; null without a depth, and for an arc that is tighter.
hxr::CRefPtr<hxr::CCurve2d> offsetEdge(const hxr::CPolygon& outline, int edge, std::optional<double> depth);
