// A point or vector: double in the world (millimetres, y up), int on a device.
// Comparing with == is exact, because points are found again by their coordinates; IsEqualTo has a tolerance.
#pragma once

#include "Geometry/Tolerances.h"

#include <cmath>

namespace hxr {

template <typename T>
struct CVec2
{
    T x{};
    T y{};

    constexpr CVec2() = default;
    constexpr CVec2(T x, T y) : x(x), y(y) {}

    constexpr CVec2 operator+(const CVec2& other) const { return {x + other.x, y + other.y}; }
    constexpr CVec2 operator-(const CVec2& other) const { return {x - other.x, y - other.y}; }
    constexpr CVec2 operator-() const { return {-x, -y}; }
    constexpr CVec2 operator*(T factor) const { return {x * factor, y * factor}; }
    constexpr CVec2 operator/(T divisor) const { return {x / divisor, y / divisor}; }
    friend constexpr CVec2 operator*(T factor, const CVec2& vector) { return vector * factor; }
    constexpr CVec2& operator+=(const CVec2& other) { return *this = *this + other; }
    constexpr CVec2& operator-=(const CVec2& other) { return *this = *this - other; }

    constexpr bool operator==(const CVec2& other) const { return x == other.x && y == other.y; }
    bool IsEqualTo(const CVec2& other, double tolerance = g_MinVectorLength) const
    {
        return SquaredDistanceTo(other) <= tolerance * tolerance;
    }

    constexpr T Dot(const CVec2& other) const { return x * other.x + y * other.y; }
    constexpr T Cross(const CVec2& other) const { return x * other.y - y * other.x; }
    double SquaredLength() const { return double(x) * double(x) + double(y) * double(y); }
    double Length() const
    {
        const double squared = SquaredLength(); // several times quicker than hypot
        return std::isfinite(squared) ? std::sqrt(squared) : std::hypot(double(x), double(y));
    }
    double SquaredDistanceTo(const CVec2& other) const { return (*this - other).SquaredLength(); }
    double DistanceTo(const CVec2& other) const { return (*this - other).Length(); }

    // A vector shorter than minLength, or too long to be measured, has no direction: (0, 0).
    CVec2 Normalized(double minLength = g_MinVectorLength) const
    {
        const double length = Length();
        return length >= minLength && std::isfinite(length) ? *this / length : CVec2();
    }

    // About the origin, counter-clockwise. Quarter turns are exact, so that upright edges stay upright.
    CVec2 Rotated(double angle) const
    {
        constexpr double roundingNoise = 4 * g_MinVectorLength;
        const auto clean = [](double value) { return std::abs(value) < roundingNoise ? 0.0 : value; };
        const double cosine = clean(std::cos(angle));
        const double sine = clean(std::sin(angle));
        return {x * cosine - y * sine, x * sine + y * cosine};
    }

    constexpr CVec2 TurnedLeft() const { return {-y, x}; }
    constexpr CVec2 TurnedRight() const { return {y, -x}; }
};

} // namespace hxr

using CVector2d = hxr::CVec2<double>;
