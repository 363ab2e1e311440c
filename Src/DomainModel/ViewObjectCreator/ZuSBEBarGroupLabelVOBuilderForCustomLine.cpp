/*
 * Gives each label a starting place on a ring 200 outside the outline, then lets one LabelPlacing
 * settle them all. The ring is built once per call, and the labels are handled in the order in
 * which they come in, each starting from the ring point closest to its own bar.
 */
#include "DomainModel/ViewObjectCreator/ZuSBEBarGroupLabelVOBuilderForCustomLine.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBEBarGroupEO.h"
#include "DomainModel/ViewObjectCreator/LabelPlacing.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBEBarGroupLabelVO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/Offset.h"
#include "PlaneAlgorithms/PolygonTools.h"

namespace {

using Builder = ZuSBEBarGroupLabelVOBuilderForCustomLine;
const bool kIsRegistered = registeViewObjCreators<Builder>(kCustomLineElementTypes, VOBarGroupLabel) &&
                           registeViewObjCreators<Builder>({Elment_RF}, VOBarGroupLabel);

constexpr double kDistanceFromOutline = 200;

// Some outlines with hollow arcs can't be grown; their box can.
hxr::CRefPtr<hxr::CPolygon> ringAround(const hxr::CPolygon& outline)
{
    // A negative distance grows the outline. A null result falls through to the rectangle below.
    if (hxr::CRefPtr<hxr::CPolygon> ring{tqv::offsetPolygon(&outline, -kDistanceFromOutline)})
        return ring;
    // A box of 400 by 600 gives a rectangle of 800 by 1000 about the same centre.
    const hxr::CBox2<double> box = outline.Box();
    return hxr::CRefPtr<hxr::CPolygon>(tqv::createRectangle(
        box.Width() + 2 * kDistanceFromOutline, box.Height() + 2 * kDistanceFromOutline, box.Center()));
}

} // namespace

void ZuSBEBarGroupLabelVOBuilderForCustomLine::arrangeBarGroupLabes(const Labels& labels,
                                                                    const ZuSBEPolygonManager& manager) const
{
    const hxr::CPolygon* outline = manager.getPolygon();
    const hxr::CRefPtr<hxr::CPolygon> ring = ringAround(*outline);
    LabelPlacing placing(outline->Box().Center());
    for (const auto& label : labels) {
        const hxr::CVec2<double> bar = label->barGroup()->getBarPos();
        const hxr::CVec2<double> place = tqv::closestPointTo(bar, ring.get());
        // The distance handed over is the one from the bar to its ring point, not to the outline.
        placing.place(*label, bar, place, bar.DistanceTo(place), LabelPlacing::Wide);
    }
}
