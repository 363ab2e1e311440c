#include "DomainModel/ZuSBECommon/SamePath.h"

#include "DomainModel/ZuSBECommon/Curves.h"

namespace {

constexpr double kSameCurve = 1;

enum class Direction { Same, Any };

bool areEqual(const hxr::CCurve2d* a, const hxr::CCurve2d* b, Direction direction)
{
    return ZuSBECommon::isEqualCurve(a, b, direction == Direction::Any, kSameCurve);
}

bool hasEqual(const hxr::CCoedgeList& path, const hxr::CCurve2d* curve, Direction direction)
{
    for (int i = 0; i < path.CoedgeCount(); ++i) {
        if (areEqual(path.GetCurve(i), curve, direction))
            return true;
    }
    return false;
}

bool hasAll(const hxr::CCoedgeList& path, const hxr::CCoedgeList& curves, Direction direction)
{
    for (int i = 0; i < curves.CoedgeCount(); ++i) {
        if (!hasEqual(path, curves.GetCurve(i), direction))
            return false;
    }
    return true;
}

bool areEqualInOrder(const hxr::CCoedgeList& a, const hxr::CCoedgeList& b)
{
    for (int i = 0; i < a.CoedgeCount(); ++i) {
        if (!areEqual(a.GetCurve(i), b.GetCurve(i), Direction::Same))
            return false;
    }
    return true;
}

} // namespace

bool isSameRoute(const hxr::CCoedgeList& path, const hxr::CCoedgeList& other)
{
    if (path.CoedgeCount() == 0 || path.CoedgeCount() != other.CoedgeCount())
        return false;
    return areEqual(path.GetCurve(0), other.GetCurve(0), Direction::Same)
               ? areEqualInOrder(path, other)
               : hasAll(other, path, Direction::Any);
}

bool isContainedIn(const hxr::CCoedgeList& path, const hxr::CCoedgeList& other)
{
    return hasAll(other, path, Direction::Same);
}

bool haveCommonSegment(const hxr::CCoedgeList& path, const hxr::CCoedgeList& other)
{
    for (int i = 0; i < path.CoedgeCount(); ++i) {
        if (hasEqual(other, path.GetCurve(i), Direction::Any))
            return true;
    }
    return false;
}
