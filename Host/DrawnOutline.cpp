#include "DrawnOutline.h"

#include "PlaneAlgorithms/PolygonTools.h"

hxr::CRefPtr<hxr::CPolygon> makeLegalOutline(const std::vector<hxr::CVec2<double>>& corners,
                                             EnElmentType elementType)
{
    constexpr unsigned short allChecks = PolygonHasEdges | PolygonIsClosed | PolygonLoopsAreSimple |
                                         PolygonLoopsDoNotCross | PolygonHasNoEmptyEdge | PolygonHasArea;
    const unsigned short checks = elementType == Elment_RF ? allChecks & ~PolygonLoopsDoNotCross : allChecks;

    hxr::CRefPtr<hxr::CPolygon> outline(new hxr::CPolygon(corners));
    tqv::normalizePolygon(outline.get());
    return CheckPolyIsLegal(outline.get(), checks) ? outline : nullptr;
}
