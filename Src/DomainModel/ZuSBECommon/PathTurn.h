// To which side a path turns, and on which side of it the section lies.

#pragma once

#include "Geometry/CCoedgeList.h"

#include <optional>

namespace hxr {
class CPolygon;
}

enum CoedgesClockSide : int { CounterClockwiseCoedges = 0, ClockwiseCoedges = 1, UndecidedCoedges = 2 };

// An open path is closed by a straight line; it is undecided when that gives no proper loop.
CoedgesClockSide getCoedgesClockSide(const hxr::CRefPtr<hxr::CCoedgeList>& path);

namespace ZuSBECommon {

// Where segment `index` goes over into the next one, or with `reverse` the next one back into it. An arc turns
// as it runs. At a straight start the next turn counts, and with only two segments the side on which the middle
// of the outline lies; any other straight joint is no left turn. No call depends on an earlier one.
bool isNextSegTurnLeft(int index, const hxr::CCoedgeList* path, const hxr::CPolygon* outline,
                       bool reverse = false);

// For a path of one segment, false for any other: an arc turns as it runs, a line towards the middle of the
// outline. The index and the direction make no difference.
bool isNextSegTurnLeft2(int index, const hxr::CCoedgeList* path, const hxr::CPolygon* outline, bool reverse);

// The side of the path on which its bars stand: the one that it encloses, or for a straight path that of the
// outline's middle. The other one where only there hooks find concrete. Nothing for a path that has no sides.
std::optional<bool> isInsideLeft(const hxr::CCoedgeList& path, const hxr::CPolygon& outline);

// Hooks bend as the path turns at its first and its last corner, those of a hoop to its inside, but never out of the
// concrete where the other side has room. Both false, and the result too, without a path.
bool getHookTurnDirection(const hxr::CCoedgeList* path, const hxr::CPolygon* outline, bool& isStartLeft,
                          bool& isEndLeft);

} // namespace ZuSBECommon
