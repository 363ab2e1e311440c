/*
 * Builds a section's outline from the profile of a family instance, repairs or replaces it, and
 * measures against it. The functions that take the outline pointer by reference may free the
 * polygon and put another in its place, so pointers to the old one or its curves must not be kept
 * across such a call.
 */
#include "DomainModel/ZuSBECommon/SectionOutline.h"

#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "Geometry/CArc2d.h"
#include "Modeling/IElement.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "PlaneAlgorithms/PolygonTools.h"
#include "Rebar/ZuProfileUtils.h"

#include <algorithm>
#include <numbers>

namespace {

constexpr double kDefaultSide = 200;

void replaceOutline(hxr::CPolygon*& outline, hxr::CPolygon* replacement)
{
    if (outline)
        outline->Free();
    outline = replacement;
}

} // namespace

hxr::CPolygon* creatPolyFromProp(const pelk::IElement* element)
{
    const pelk::IDocument* document = element ? element->GetDocument() : nullptr;
    if (missing(document, "pDoc为空!"))
        return nullptr;
    const auto* instance = dynamic_cast<const pelk::IInstanceType*>(element);
    if (missing(instance, "pInstanceType为空!"))
        return nullptr;
    const pelk::IFamily* family = instance->GetFamily();
    if (missing(family, "pFamily为空!"))
        return nullptr;

    std::vector<const pelk::IModelLine*> lines;
    zu::ProfileUsedModelLineUtils::GetInstanceAllProfliesInCurrDoc(document, family->GetElementId(), lines);
    pelk::OwnerPtr<pelk::IPolygon> profile;
    zu::StructureProfileInstanceUtils::GeneratePolygonFromProfileCurves(lines, profile);
    if (missing(profile, "opPolygon为空!"))
        return nullptr;

    auto* outline = new hxr::CPolygon;
    for (const auto& polyCurve : profile->polyCurves) {
        // The loop is added before the null check, so loop indexes keep matching those of the
        // profile's poly curves.
        hxr::CLoop* loop = outline->GetLoop(outline->AddLoop());
        if (missing(polyCurve, "polyCurve为空!"))
            continue;
        for (const pelk::Curve& curve : polyCurve->curves)
            loop->AddCurve(pelk::HxrCurveTranslator::GetCurve2d(curve));
    }
    return outline;
}

hxr::CPolygon* creatSBEDefPoly()
{
    return tqv::createRectangle(kDefaultSide, kDefaultSide, {0, 0});
}

void processingOfIllegalPoly(hxr::CPolygon*& outline)
{
    // The reduction to one loop comes first, so the check judges what is left. An outline that
    // fails it gives way to the default square with sides of 200.
    resetPolyToSingleLoop(outline);
    if (!CheckPolyIsLegal(outline, PolygonIsOutline))
        replaceOutline(outline, creatSBEDefPoly());
}

void reassemblePolyToCircle(hxr::CPolygon*& outline)
{
    const hxr::CCurve2d* first = outline ? outline->GetCurve(0) : nullptr;
    const hxr::CArc2d* arc = first ? hxr::AsArc(*first) : nullptr;
    if (!arc)
        return;

    auto* loop = new hxr::CLoop;
    // The first edge alone decides. Its centre and radius must be read before replaceOutline frees
    // the polygon that it came from.
    loop->AddCurve(new hxr::CArc2d(arc->CenterPt(), arc->Radius(), -std::numbers::pi, std::numbers::pi));
    auto* circle = new hxr::CPolygon;
    circle->AddLoop(loop);
    replaceOutline(outline, circle);
}

bool isEdgeLengthValid(const hxr::CPolygon* outline)
{
    // No outline gives false, but one without edges gives true.
    return outline && std::ranges::all_of(outline->GetCurves(), [](const hxr::CCurve2d* edge) {
               return edge->Length() > hxr::g_DistEpsilon;
           });
}

hxr::CVec2<double> getPolyMovedDir(const hxr::CPolygon* outline, TQVSectionType sectionType,
                                   EnElmentType elementType)
{
    if (!outline || (isColumnElementType(elementType) && sectionType == SectionIrregular))
        return {};
    // This shift brings the middle of the box to the origin: a box from (100, 50) to (300, 250)
    // has its middle at (200, 150) and gives (-200, -150).
    return -outline->Box().Center();
}

double minDistanceToPoly(const hxr::CVec2<double>& point, const hxr::CPolygon* outline,
                         QList<int>& nearestEdges)
{
    const double distance = tqv::minDistance(point, outline);
    if (missing(outline, "pPolygon为空"))
        return distance;
    const hxr::CLoop* loop = outline->GetLoop(0);
    if (missing(loop, "pLoop为空"))
        return distance;
    for (int i = 0; i < loop->CoedgeCount(); ++i) {
        const double toEdge = tqv::distanceToCurve(point, loop->GetCurve(i), hxr::Extent::Bounded);
        // Several edges can be equally near: the middle of a square with sides of 200 is 100 from
        // all four. Indexes refer to loop 0 and are appended to what the list already holds.
        if (tqv::isEqual(distance, toEdge, hxr::g_DistEpsilon))
            nearestEdges.append(i);
    }
    return distance;
}
