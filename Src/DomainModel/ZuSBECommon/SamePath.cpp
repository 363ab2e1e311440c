/*
 * Compares paths by looking for the segments of one among those of the other, within 1 mm.
 * isSameRoute first reduces both paths to whole legs, so that extra joints and the starting point
 * do not count. The other comparisons take segments as they stand, except that the ordered form of
 * haveSameSegments goes through isSameRoute.
 */
#include "DomainModel/ZuSBECommon/SamePath.h"

#include "DomainModel/ZuSBECommon/Curves.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Geometry/CArc2d.h"

#include <numbers>

namespace {

constexpr double kSameCurve = 1;
constexpr double kSameBox = 3 * kSameCurve; // an arc can be moved and larger

enum class Direction { Same, Any };

bool hasEqual(const hxr::CCoedgeList& path, const hxr::CCurve2d* curve, Direction direction = Direction::Any)
{
    for (int i = 0; i < path.CoedgeCount(); ++i) {
        if (ZuSBECommon::isEqualCurve(path.GetCurve(i), curve, direction == Direction::Any, kSameCurve))
            return true;
    }
    return false;
}

// True when there are no curves to look for. Several curves may match the same segment.
bool hasAll(const hxr::CCoedgeList& path, const hxr::CCoedgeList& curves,
            Direction direction = Direction::Any)
{
    for (int i = 0; i < curves.CoedgeCount(); ++i) {
        if (!hasEqual(path, curves.GetCurve(i), direction))
            return false;
    }
    return true;
}

bool haveSameBox(const hxr::CCoedgeList& path, const hxr::CCoedgeList& other)
{
    hxr::CBox2<double> box, otherBox;
    for (int i = 0; i < path.CoedgeCount(); ++i)
        box.Unite(path.GetCurve(i)->Box());
    for (int i = 0; i < other.CoedgeCount(); ++i)
        otherBox.Unite(other.GetCurve(i)->Box());
    return box.minPt.IsEqualTo(otherBox.minPt, kSameBox) && box.maxPt.IsEqualTo(otherBox.maxPt, kSameBox);
}

bool isBackAtStart(const hxr::CCoedgeList& path)
{
    const hxr::CCurve2d* last = path.GetCurve(path.CoedgeCount() - 1);
    return last && last->EndPoint().IsEqualTo(path.GetCurve(0)->StartPoint(), kSameCurve);
}

// Without the joints where the path runs straight on, and without its start where it is closed.
hxr::CRefPtr<hxr::CCoedgeList> wholeLegsOf(const hxr::CCoedgeList& path)
{
    hxr::CRefPtr<hxr::CCoedgeList> legs(path.Clone());
    legs->MergeCoedges();
    if (!isBackAtStart(*legs))
        return legs;
    // The first leg moves to the end, which turns the start into an inner joint that can merge. A
    // rectangle begun in the middle of a side has five legs before this and four after.
    if (legs->CoedgeCount() > 1) {
        legs->AddCurve(legs->GetCurve(0)->Clone());
        legs->DeleteCurve(0);
        legs->MergeCoedges();
    } else if (const hxr::CArc2d* circle = hxr::AsArc(*legs->GetCurve(0))) {
        // A single arc has no other leg to merge with, so the circle is rebuilt to begin at angle
        // 0; equal circles then match wherever they began.
        legs->ReplaceCurve(0,
                           new hxr::CArc2d(circle->CenterPt(), circle->Radius(), 0, hxr::CArc2d::FullTurn));
    }
    return legs;
}

} // namespace

bool isSameRoute(const hxr::CCoedgeList& path, const hxr::CCoedgeList& other)
{
    // Most paths are told apart by place or length, without a copy. A circle grows by 2π for each millimetre.
    const double mostGrowth = 2 * std::numbers::pi * kSameCurve * path.CoedgeCount();
    // For a path of four segments the perimeters may differ by about 25 mm.
    if (path.CoedgeCount() == 0 || !haveSameBox(path, other) ||
        !isDoubleEqual(path.Perimeter(), other.Perimeter(), mostGrowth))
        return false;
    const auto legs = wholeLegsOf(path);
    const auto otherLegs = wholeLegsOf(other);
    // Asked both ways, since legs A and B are all found in a path of A, B and C, but C is not
    // found in theirs.
    return hasAll(*legs, *otherLegs) && hasAll(*otherLegs, *legs);
}

bool haveSameSegments(const hxr::CCoedgeList& path, const hxr::CCoedgeList& other, bool ordered)
{
    return path.CoedgeCount() == other.CoedgeCount() &&
           (ordered ? isSameRoute(path, other) : hasAll(other, path, Direction::Same));
}

bool haveCommonSegment(const hxr::CCoedgeList& path, const hxr::CCoedgeList& other)
{
    for (int i = 0; i < path.CoedgeCount(); ++i) {
        if (hasEqual(other, path.GetCurve(i)))
            return true;
    }
    return false;
}
