#include "DomainModel/ZuSBECommon/SamePath.h"

#include "DomainModel/ZuSBECommon/Curves.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Geometry/CArc2d.h"

#include <numbers>

namespace {

constexpr double kSameCurve = 1;

bool hasEqual(const hxr::CCoedgeList& path, const hxr::CCurve2d* curve)
{
    for (int i = 0; i < path.CoedgeCount(); ++i) {
        if (ZuSBECommon::isEqualCurve(path.GetCurve(i), curve, true, kSameCurve))
            return true;
    }
    return false;
}

bool hasAll(const hxr::CCoedgeList& path, const hxr::CCoedgeList& curves)
{
    for (int i = 0; i < curves.CoedgeCount(); ++i) {
        if (!hasEqual(path, curves.GetCurve(i)))
            return false;
    }
    return true;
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
    if (legs->CoedgeCount() > 1) {
        legs->AddCurve(legs->GetCurve(0)->Clone());
        legs->DeleteCurve(0);
        legs->MergeCoedges();
    } else if (const hxr::CArc2d* circle = hxr::AsArc(*legs->GetCurve(0))) {
        legs->ReplaceCurve(0,
                           new hxr::CArc2d(circle->CenterPt(), circle->Radius(), 0, hxr::CArc2d::FullTurn));
    }
    return legs;
}

} // namespace

bool isSameRoute(const hxr::CCoedgeList& path, const hxr::CCoedgeList& other)
{
    // Most paths are told apart by their length, without a copy. A circle's grows by 2π for each millimetre.
    const double mostGrowth = 2 * std::numbers::pi * kSameCurve * path.CoedgeCount();
    if (path.CoedgeCount() == 0 || !isDoubleEqual(path.Perimeter(), other.Perimeter(), mostGrowth))
        return false;
    const auto legs = wholeLegsOf(path);
    const auto otherLegs = wholeLegsOf(other);
    return hasAll(*legs, *otherLegs) && hasAll(*otherLegs, *legs);
}

bool haveCommonSegment(const hxr::CCoedgeList& path, const hxr::CCoedgeList& other)
{
    for (int i = 0; i < path.CoedgeCount(); ++i) {
        if (hasEqual(other, path.GetCurve(i)))
            return true;
    }
    return false;
}
