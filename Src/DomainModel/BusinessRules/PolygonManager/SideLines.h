// Makes the side lines: the stretches of the guide lines from corner to corner, along which side bars are spaced.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/GuideObjects.h"
#include "DomainModel/ZuSBEGeoCommon/ZuSideLine.h"

// Which of them a side line may start and end at: the first one whose sides are nearest, or any.
enum class CornersAtOnePlace { Nearest, Every };

struct SideLineRules
{
    CornersAtOnePlace corners;
    double circleStart; // angle at which the one side line of a circular section begins
};

void createSideLines(const GuideObjects& guides, const SideLineRules& rules,
                     OwningList<ZuSideLine>& sideLines);
