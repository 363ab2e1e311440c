// The legs of an end bar in either bar model. They run away from the line bar, whichever end they continue.

#pragma once

#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"

#include <vector>

int countLaidSegments(const BarObjects& segments); // up to the first one without a curve
// Copies of the curves that have a length, up to the first segment without a curve.
hxr::CRefPtr<hxr::CCoedgeList> legsOf(const BarObjects& segments);
// The same in the direction of the line bar's path, cut or lengthened. A negative length is that of legs which run
// back already.
hxr::CRefPtr<hxr::CCoedgeList> legsAtLength(const BarObjects& segments, double length, bool isStart);

// The legs as they were before the first cut, so that a greater length brings a lost one back.
struct UncutLegs
{
    hxr::CRefPtr<hxr::CCoedgeList> path;
    double cutAt = 0; // the last time
};
// The legs at another length, in their own direction. `uncut` starts anew when the segments are no longer what the
// last cut left: one was deleted, or they were replaced.
hxr::CRefPtr<hxr::CCoedgeList> cutLegs(const BarObjects& segments, UncutLegs& uncut, double length);

// Lets the path go on through the legs, or through these lines in its own direction.
void continuePath(hxr::CCoedgeList& path, const BarObjects& segments, bool isStart,
                  const hxr::CCoedgeList* lines);

// On columns the legs lengthen or shorten the first or last leg of the path, and only else are some of their own. True
// when the path is shorter now.
bool mergeIntoPath(hxr::CCoedgeList& path, const BarObjects& segments, bool isStart);

// The points of a leg that goes on in the direction of the line bar's outer segment, or back over it for a
// negative length: three on an arc, else, and without a length, two.
std::vector<hxr::CVec2<double>> pointsBeyond(const hxr::CCurve2d& segment, bool isStart, double length);
std::vector<hxr::CVec2<double>> cornersFrom(const hxr::CVec2<double>& start, const hxr::CCoedgeList& legs);

// Gives the segments the curves of the path at that length; an empty path changes nothing. The formulas stay.
// Segments that are left over lose only their curve: a greater length needs them again.
void cutSegments(const BarObjects& segments, hxr::CRefPtr<hxr::CCoedgeList> path, double length);
