// Between a member's outline and the profile lines of its family, which carry its edges in order.
// An outline runs counter-clockwise, so that a positive cover lies inside; that of one kind runs clockwise.

#pragma once

#include "Geometry/CHXDBObj.h"
#include "Geometry/CPolygon.h"
#include "Modeling/Profile.h"
#include "Rebar/ZuRebarTypes.h"

#include <vector>

// Gives the outline to the member's family, whichever way it runs. False, with nothing changed, for a member
// without a family and for an outline without edges.
bool storeOutline(const pelk::IElement& member, const hxr::CPolygon& outline);

enum class Turning { Clockwise = -1, CounterClockwise = 1 }; // as hxr::CCoedgeList::ClockSign

using OutlineLoop = std::vector<pelk::Curve>;

Turning outlineTurning(EnElmentType elementType);

pelk::Curve makeEdge(const pelk::Vector2d& start, const pelk::Vector2d& end, double bulge);
pelk::Curve makeCircle(const pelk::Vector2d& centre, double radius);
OutlineLoop makeCircleLoop(const pelk::Vector2d& centre, double radius, Turning turning);

// Turned round where needed.
std::vector<OutlineLoop> outlineLoops(const hxr::CPolygon& outline, Turning turning);
hxr::CRefPtr<hxr::CPolygon> makePolygon(const std::vector<OutlineLoop>& loops);
std::vector<pelk::ModelLine> makeProfile(const std::vector<OutlineLoop>& loops);
