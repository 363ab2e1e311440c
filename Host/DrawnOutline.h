// Turns the corners that the user has drawn into an outline that the editor accepts.

#pragma once

#include "Geometry/CPolygon.h"
#include "Rebar/ZuRebarTypes.h"

#include <vector>

// Without repeated corners. Null when it is no legal outline for this kind of member.
hxr::CRefPtr<hxr::CPolygon> makeLegalOutline(const std::vector<hxr::CVec2<double>>& corners,
                                             EnElmentType elementType);
