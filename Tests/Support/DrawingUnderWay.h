// The editor on a column of makeLargeColumn, in the middle of a drawing command: the next move shows its preview,
// the next click on nextPlace lays a bar. For measuring and counting.

#pragma once

#include "Support/CanvasDriver.h"
#include "Support/LargeColumn.h"

class DrawingUnderWay
{
public:
    using Point = CanvasDriver::Point;

    // The command is CmdRoot, one that draws point bars (single, row, arc), the rectangle or the line.
    DrawingUnderWay(int command, int pointBarCount, int hoopCount);

    // As the driver's, but also through all that follows from it: a layout asks for a paint only rounds later.
    void move(const Point& point);
    void click(); // where the mouse is

    void clickFirstPoints();
    bool isUnderWay() const;
    Point nextPlace() const;                   // for the single point bar and the rectangle
    std::vector<Point> sweep(int count) const; // to and fro over the section and its surroundings
    int takeBackNewBars();                     // answers how many there were

    CanvasDriver editor;

private:
    Point barAt(int column, bool isTop) const { return m_places[isTop * m_places.size() / 2 + column]; }

    int m_command;
    int m_formerBarCount;
    std::vector<Point> m_places;
};
