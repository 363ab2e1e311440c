// An upright box. The corners stay as they are given: a selection drag tells its direction by their order.
// A new box is empty; uniting points and boxes makes it grow.
#pragma once

#include "Geometry/CVec2.h"

#include <algorithm>
#include <limits>
#include <numeric>

namespace hxr {

template <typename T>
struct CBox2
{
    CVec2<T> minPt{Highest(), Highest()};
    CVec2<T> maxPt{Lowest(), Lowest()};

    CBox2() = default;
    CBox2(const CVec2<T>& minPt, const CVec2<T>& maxPt) : minPt(minPt), maxPt(maxPt) {}
    CBox2(T minX, T minY, T maxX, T maxY) : minPt(minX, minY), maxPt(maxX, maxY) {}

    bool operator==(const CBox2& other) const = default; // exact

    bool IsEmpty() const { return !(minPt.x <= maxPt.x && minPt.y <= maxPt.y); }
    T Width() const { return IsUntouched() ? T{} : maxPt.x - minPt.x; }
    T Height() const { return IsUntouched() ? T{} : maxPt.y - minPt.y; }
    CVec2<T> Center() const
    {
        return IsUntouched() ? CVec2<T>()
                             : CVec2<T>(std::midpoint(minPt.x, maxPt.x), std::midpoint(minPt.y, maxPt.y));
    }

    // The corners put in order; the empty box stays empty.
    CBox2 Normalized() const
    {
        return IsUntouched() ? *this
                             : CBox2(std::min(minPt.x, maxPt.x), std::min(minPt.y, maxPt.y),
                                     std::max(minPt.x, maxPt.x), std::max(minPt.y, maxPt.y));
    }

    void Unite(const CVec2<T>& point)
    {
        minPt = {std::min(minPt.x, point.x), std::min(minPt.y, point.y)};
        maxPt = {std::max(maxPt.x, point.x), std::max(maxPt.y, point.y)};
    }
    void Unite(const CBox2& other)
    {
        if (other.IsEmpty())
            return;
        Unite(other.minPt);
        Unite(other.maxPt);
    }

    bool IsValid() const
    {
        constexpr double margin = 1e-12;
        return minPt.x <= maxPt.x + margin && minPt.y <= maxPt.y + margin;
    }

    // Boxes that touch overlap, and so do two boxes with equal corners, valid or not.
    bool Overlaps(const CBox2& other) const
    {
        constexpr double margin = g_MinVectorLength;
        if (*this == other)
            return true;
        return IsValid() && other.IsValid() && //
               maxPt.x >= other.minPt.x - margin && other.maxPt.x + margin >= minPt.x &&
               maxPt.y >= other.minPt.y - margin && other.maxPt.y + margin >= minPt.y;
    }

private:
    using Limits = std::numeric_limits<T>;
    static constexpr T Highest() { return Limits::has_infinity ? Limits::infinity() : Limits::max(); }
    static constexpr T Lowest() { return Limits::has_infinity ? -Limits::infinity() : Limits::lowest(); }
    bool IsUntouched() const { return *this == CBox2(); }
};

} // namespace hxr
