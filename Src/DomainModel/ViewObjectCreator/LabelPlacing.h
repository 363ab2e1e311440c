// Places the labels of bar groups around a section so that no label touches one placed before it.

#pragma once

#include "Geometry/CBox2.h"
#include "Geometry/CVec2.h"

#include <vector>

class ZuSBEBarGroupLabelVO;

class LabelPlacing
{
    using Point = hxr::CVec2<double>;
    using Box = hxr::CBox2<double>;

public:
    enum Margin : int { Narrow = 1, Wide = 3 }; // in characters, for both ends of the text together

    explicit LabelPlacing(const Point& centreOfSection) : m_centreOfSection(centreOfSection) {}

    // Gives the label its point and its box. The box lies this far from the point in the direction of another one,
    // or farther, where there is room.
    void place(ZuSBEBarGroupLabelVO& label, const Point& labelPoint, const Point& towards, double distance,
               Margin margin);

    // The box, moved on by whole steps in the direction, a unit vector, until it touches no box placed before.
    Box place(const Box& box, const Point& direction);
    // The same among other boxes.
    static Box pushed(const Box& box, const std::vector<Box>& placed, const Point& direction);

    // Where there is no way between the points, it leads away from the section.
    Point direction(const Point& from, const Point& to) const;

private:
    Point m_centreOfSection;
    std::vector<Box> m_placed;
};
