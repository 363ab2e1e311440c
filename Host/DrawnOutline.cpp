/*
 * Builds a polygon from the corners, normalizes it and hands it out only if it passes the check
 * for its member type.
 */
#include "DrawnOutline.h"

#include "PlaneAlgorithms/PolygonTools.h"

hxr::CRefPtr<hxr::CPolygon> makeLegalOutline(const std::vector<hxr::CVec2<double>>& corners,
                                             EnElmentType elementType)
{
    hxr::CRefPtr<hxr::CPolygon> outline(new hxr::CPolygon(corners));
    tqv::normalizePolygon(outline.get());
    // Elment_RF has a check of its own; all other types share one.
    const PolygonCheck checks = elementType == Elment_RF ? PolygonIsRFOutline : PolygonIsOutline;
    return CheckPolyIsLegal(outline.get(), checks) ? outline : nullptr;
}
