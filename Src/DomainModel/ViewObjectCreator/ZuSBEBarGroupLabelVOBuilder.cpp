#include "DomainModel/ViewObjectCreator/ZuSBEBarGroupLabelVOBuilder.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjectCreator/BarGrouping.h"
#include "DomainModel/ViewObjectCreator/LabelPlacing.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBEBarGroupLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/JsonText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "Geometry/CArc2d.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/Position.h"
#include "Rebar/IZuSectionBarModel.h"

#include <QJsonArray>

#include <algorithm>
#include <limits>

namespace {

using Point = hxr::CVec2<double>;

const bool kIsRegistered =
    registeViewObjCreator(VOBarGroupLabel, std::make_unique<ZuSBEBarGroupLabelVOBuilder>());

// How far a label lies from its point, as a multiple of the way from there to the outline.
constexpr double kCornerReach = 4;
constexpr double kOuterSideReach = 9;
constexpr double kInnerSideReach = 3;
constexpr double kInnerBarReach = 2;
// The same for hoops, as a multiple of the hoop's segment or of a circular outline's radius.
constexpr double kHoopReach = 1.3;

bool isOnGuildLineCorner(const Point& point, const ZuSBEPolygonManager& manager)
{
    const auto endsThere = [&point](const ZuGuildLine* line) {
        const auto position = tqv::pointCurvePosition(point, line->line().get());
        return position == hxr::PointAtStart || position == hxr::PointAtEnd;
    };
    return std::ranges::count_if(manager.getGuildLineObjs(), endsThere) >= 2;
}

// A vertex of the outline for a bar in a corner, else the nearest point of the outline.
Point getNearestCornerPoint(const Point& point, const ZuSBEPolygonManager& manager)
{
    const hxr::CPolygon* outline = manager.getPolygon();
    if (!isOnGuildLineCorner(point, manager))
        return tqv::closestPointTo(point, outline);

    Point nearest = point;
    double shortest = std::numeric_limits<double>::infinity();
    for (const hxr::CCurve2d* edge : outline->GetCurves()) {
        const double distance = point.DistanceTo(edge->StartPoint());
        if (shortest - distance > hxr::g_DistEpsilon) { // of equally near ones the first
            nearest = edge->StartPoint();
            shortest = distance;
        }
    }
    return nearest;
}

void arrangeCornerBarGroupLabel(ZuSBEBarGroupLabelVO& label, const ZuSBEPolygonManager& manager,
                                LabelPlacing& placing)
{
    const Point bar = label.startPt();
    const Point corner = getNearestCornerPoint(bar, manager);
    placing.place(label, bar, corner, bar.DistanceTo(corner) * kCornerReach, LabelPlacing::Narrow);
}

void arrangeSideBarGroupeLabel(ZuSBEBarGroupLabelVO& label, const ZuSBEPolygonManager& manager,
                               LabelPlacing& placing)
{
    const ZuSideLine* side = label.barGroup()->refSideLine();
    if (missing(side, "pSideLine为空") || missing(side->getLine(), "pRefLine为空"))
        return;
    const hxr::CCurve2d* line = side->getLine().get();
    const Point middle = tqv::pointAtLength(line, line->Length() * (line->IsClosed() ? 0.25 : 0.5));
    const Point edge = tqv::closestPointTo(middle, manager.getPolygon());
    const double reach = side->getIsOuter() ? kOuterSideReach : kInnerSideReach;
    placing.place(label, middle, edge, middle.DistanceTo(edge) * reach, LabelPlacing::Narrow);
}

void arrangeInnerBarGroupLabel(ZuSBEBarGroupLabelVO& label, const ZuSBEPolygonManager& manager,
                               LabelPlacing& placing)
{
    const Point bar = label.startPt();
    const Point edge = tqv::closestPointTo(bar, manager.getPolygon());
    placing.place(label, bar, edge, bar.DistanceTo(edge) * kInnerBarReach, LabelPlacing::Narrow);
}

void arrangeHoopBarGroupLabel(ZuSBEBarGroupLabelVO& label, const ZuSBEPolygonManager& manager,
                              LabelPlacing& placing)
{
    const auto* hoop = dynamic_cast<const ZuSBELineBarEO*>(label.barGroup()->bars().front());
    hxr::CCurve2d* segment = nullptr;
    const Point place = hoop ? hoop->getHoopBarPos(segment) : Point();
    if (missing(segment, "pRefBarSeg为空"))
        return;
    const hxr::CPolygon* outline = manager.getPolygon();
    const hxr::CArc2d* circle = outline->IsCircle() ? hxr::AsArc(*outline->GetCurve(0)) : nullptr;
    const double distance = (circle ? circle->Radius() : segment->Length()) * kHoopReach;
    placing.place(label, place, tqv::closestPointTo(place, outline), distance, LabelPlacing::Wide);
}

// Without an outline to go by, labels stand where the host has stored them.
void takeStoredPlaces(const std::vector<std::unique_ptr<ZuSBEBarGroupLabelVO>>& labels,
                      const zu::IZuSectionBarModel* model)
{
    if (!model)
        return;
    for (const auto& record : model->groupLabels) {
        ZuSBEBarGroupLabelVO stored;
        if (!stored.LoadFromStream(record.get()))
            continue;
        for (const auto& label : labels) {
            if (!std::ranges::is_permutation(label->barIDs(), stored.barIDs()))
                continue;
            label->setBoundBox(stored.getBoundBox());
            label->setLabelPos(stored.labelPos());
        }
    }
}

} // namespace

bool ZuSBEBarGroupLabelVOBuilder::createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    if (missing(section, "pInputBarEO为空") || missing(viewModel, "pViewModel为空"))
        return false;

    Labels labels;
    for (auto& group : groupBars(*section))
        labels.push_back(std::make_unique<ZuSBEBarGroupLabelVO>(std::move(group)));

    const ZuSBEPolygonManager* manager = section->getSBEPolygonMgr();
    if (missing(manager, "pPolygonManager为空") || missing(manager->getPolygon(), "pSectionPoly为空"))
        takeStoredPlaces(labels, section->getbarLabelsData());
    else
        arrangeBarGroupLabes(labels, *manager);

    for (auto& label : labels)
        viewModel->addViewObject(std::move(label));
    return true;
}

void ZuSBEBarGroupLabelVOBuilder::arrangeBarGroupLabes(const Labels& labels,
                                                       const ZuSBEPolygonManager& manager) const
{
    struct Step
    {
        SBEbarGroupType type;
        void (*arrange)(ZuSBEBarGroupLabelVO&, const ZuSBEPolygonManager&, LabelPlacing&);
    };
    static constexpr Step kSteps[] = {
        {GroupCornerBar, arrangeCornerBarGroupLabel},
        {GroupSideBars, arrangeSideBarGroupeLabel},
        {GroupInnerBar, arrangeInnerBarGroupLabel},
        {GroupHoop, arrangeHoopBarGroupLabel}, // hoops make way for all others
    };

    LabelPlacing placing(manager.getPolygon()->Box().Center());
    for (const Step& step : kSteps) {
        for (const auto& label : labels) {
            if (label->barGroup()->barGroupType() == step.type)
                step.arrange(*label, manager, placing);
        }
    }
}

QString ZuSBEBarGroupLabelVOBuilder::generateBarGroupLabelsJsonString(const ZuSBEViewModel* viewModel)
{
    if (missing(viewModel, "pViewModel为空"))
        return {};
    QJsonArray labels;
    for (const ZuSBEBaseVO* vo : viewModel->getViewObjByType(VOBarGroupLabel)) {
        const QJsonObject label = static_cast<const ZuSBEBarGroupLabelVO*>(vo)->toJson();
        if (!label.isEmpty())
            labels.append(label);
    }
    return toJsonText({{"GroupLabels", labels}});
}
