// Making, checking and normalising polygons.
// The functions without a result change the polygon in place and never replace the object, so everyone who
// shares it sees the change.
#pragma once

#include "Geometry/CPolygon.h"

namespace tqv {

// Counter-clockwise from the bottom edge; null when width or height is 0 or less.
hxr::CPolygon* createRectangle(double width, double height, const hxr::CVec2<double>& centre);

// Counter-clockwise, without repeated points, edges of length 0 or corners in the middle of a straight side.
void normalizePolygon(hxr::CPolygon* polygon);

} // namespace tqv

// Each bit of CheckPolyIsLegal asks for one check.
enum PolygonCheck : unsigned short {
    PolygonHasEdges = 0x0001,        // at least one loop, and every loop has edges
    PolygonIsClosed = 0x0002,        // every loop, joint by joint
    PolygonLoopsAreSimple = 0x0004,  // no loop crosses or touches itself
    PolygonLoopsDoNotCross = 0x0008, // one another
    PolygonHasNoEmptyEdge = 0x0010,  // of length 0
    PolygonHasArea = 0x1000,

    PolygonIsOutline = 0x101F,  // all of these: the outline of a section
    PolygonIsRFOutline = 0x1017 // of an air-defence member: its loops may cross one another
};

// True when every check whose bit is set holds; false for null.
bool CheckPolyIsLegal(const hxr::CPolygon* polygon, unsigned short flags);

// Every full circle becomes two half circles in its own sense, the first starting on the right.
void DividingACircle(hxr::CPolygon* polygon);

// Keeps the loop with the largest area.
void resetPolyToSingleLoop(hxr::CPolygon* polygon);
bool checkHasSingleLoop(const hxr::CPolygon* polygon);

// The top right corner of the polygon's box; (0, 0) for an empty polygon.
hxr::CVec2<double> GetPolygonTopRightPoint(const hxr::CPolygon* polygon);
