/*
 * Checks how an axis grid turns its spacing texts into numbers and its lines into crossing points.
 */
#include "SectionBarEdit/ZuSBEAxis.h"

#include "Geometry/CLine2d.h"

#include <gtest/gtest.h>

using Point = hxr::CVec2<double>;

TEST(ZuSBEAxis, ReadsItsSpacingsAnewEachTime)
{
    ZuSBEAxis axis;
    axis.setHorzSpaceStr("100*3,200");
    axis.setVertSpaceStr("100×2，50");
    QList<double> horz, vert;
    axis.getSpace(horz, vert);
    // The second call must replace the first one's numbers, whereas extractToArray() below appends
    // its 7.
    axis.getSpace(horz, vert);
    EXPECT_EQ(horz, (QList<double>{100, 100, 100, 200}));
    ZuSBEAxis::extractToArray("7", vert);
    EXPECT_EQ(vert, (QList<double>{100, 100, 50, 7}));
}

TEST(ZuSBEAxis, HasAPointAtEveryCrossing)
{
    ZuSBEAxis axis;
    // The null entry must be skipped. A drift of 0.3 still counts as vertical and gives x 0, while
    // the line that drifts by 0.31 gives the points at height 300.
    axis.setAxisLines({new hxr::CLine2d(Point(0, 0), Point(500, 0)), nullptr,
                       new hxr::CLine2d(Point(0, 0), Point(0.3, 600)),
                       new hxr::CLine2d(Point(0, 300), Point(0.31, 900)), // not vertical
                       new hxr::CLine2d(Point(500, 0), Point(500, 600))});
    axis.setAxisLines(axis.axisLines()); // its own lines survive

    std::vector<Point> points;
    for (ZuSBESelectableObj* point : axis.getAxisPoints())
        points.push_back(dynamic_cast<ZuSBEAxisPoint&>(*point).point());
    EXPECT_EQ(points, (std::vector<Point>{{0, 0}, {0, 300}, {500, 0}, {500, 300}}));
}
