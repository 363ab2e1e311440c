// Small questions about paths that run along point bars: which side keyword keeps them outside the bars,
// whether there are bars at all, and the corners of a rectangle that is given by two of them.

#pragma once

#include "Geometry/CVec2.h"

#include <QList>

#include <algorithm>
#include <utility>

enum EnAlignByPointSide : int {
    AlignSideLeft = 0,  // written as "\L"
    AlignSideRight = 1, // written as "\R"
    AlignSideUndecided = 2
};

// True for the left.
inline bool resolveAlignSideFlag(int side, bool whenUndecided)
{
    return side == AlignSideUndecided ? whenUndecided : side != AlignSideRight;
}

// Point bars have ids from 0 on.
inline bool hasNonNegativeIndex(const QList<int>& ids)
{
    return std::any_of(ids.begin(), ids.end(), [](int id) { return id >= 0; });
}

// The corners b and d, so that a, b, c, d run counter-clockwise around an upright rectangle.
inline void getRectCornerOrder(const hxr::CVec2<double>& a, const hxr::CVec2<double>& c,
                               hxr::CVec2<double>& b, hxr::CVec2<double>& d)
{
    b = {a.x, c.y};
    d = {c.x, a.y};
    if ((c.x >= a.x) != (c.y <= a.y))
        std::swap(b, d);
}
