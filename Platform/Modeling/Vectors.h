// A plane vector as the host hands it over.

#pragma once

namespace pelk {

class Vector2d
{
public:
    Vector2d(double x = 0, double y = 0) : m_x(x), m_y(y) {}
    double GetX() const { return m_x; }
    double GetY() const { return m_y; }
    bool operator==(const Vector2d&) const = default;

private:
    double m_x;
    double m_y;
};

} // namespace pelk
