/*
 * Turns the groups of bars of a section into labels and finds places for them. The groups whose
 * type is labelled for this kind of member each move into a label; then one LabelPlacing takes the
 * labels kind by kind, so that earlier ones get the places near their bars and later ones are
 * pushed outwards. Without an outline the places come from the stored labels instead. A separate
 * method writes the labels of a view model as JSON.
 */
#include "DomainModel/ViewObjectCreator/ZuSBEBarGroupLabelVOBuilder.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBEBarGroupEO.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjectCreator/LabelPlacing.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBEBarGroupLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/JsonText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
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

using Labels = ZuSBEBarGroupLabelVOBuilder::Labels;

// Labels without a group are left out, so the arranging methods may use barGroup() unchecked. The
// order of the labels is kept and decides who is placed first within a type.
std::vector<ZuSBEBarGroupLabelVO*> labelsOfType(const Labels& labels, SBEbarGroupType type)
{
    std::vector<ZuSBEBarGroupLabelVO*> found;
    for (const auto& label : labels) {
        if (label->barGroup() && label->barGroup()->barGroupType() == type)
            found.push_back(label.get());
    }
    return found;
}

// Without an outline to go by, labels stand where the host has stored them.
void takeStoredPlaces(const Labels& labels, const ZuSBESectionBarEO& section)
{
    Labels storedLabels;
    ZuSBEBarGroupLabelVOBuilder::loadBarLabelsFromStream(section, storedLabels);
    for (const auto& stored : storedLabels) {
        for (const auto& label : labels) {
            // Labels are matched by their bars, in whatever order the IDs stand. A label whose set
            // of bars was not stored keeps the place it was made with; if several stored ones
            // match, the last wins.
            if (!std::ranges::is_permutation(label->barIDs(), stored->barIDs()))
                continue;
            label->setBoundBox(stored->getBoundBox());
            label->setLabelPos(stored->labelPos());
        }
    }
}

} // namespace

bool ZuSBEBarGroupLabelVOBuilder::createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    if (missing(section, "pInputBarEO为空") || missing(viewModel, "pViewModel为空"))
        return false;

    Groups groups;
    groupBars(*section, groups);
    Labels labels;
    // The groups are given away here and must not be used afterwards; each label owns its group.
    createBarGroupLabels(std::move(groups), getLabelledGroupTypes(section->getElementType()), labels);

    const ZuSBEPolygonManager* manager = section->getSBEPolygonMgr();
    if (missing(manager, "pPolygonManager为空") || missing(manager->getPolygon(), "pSectionPoly为空"))
        takeStoredPlaces(labels, *section);
    else
        arrangeBarGroupLabes(labels, *manager);

    // They are appended in the order of the groups, not in the order in which they were placed.
    for (auto& label : labels)
        viewModel->addViewObject(std::move(label));
    return true;
}

void ZuSBEBarGroupLabelVOBuilder::createBarGroupLabels(Groups groups, const QSet<int>& labelledTypes,
                                                       Labels& labels)
{
    for (auto& group : groups) {
        // Groups of other types, and null entries, stay behind in the parameter and are destroyed
        // with it.
        if (group && labelledTypes.contains(group->barGroupType()))
            labels.push_back(std::make_unique<ZuSBEBarGroupLabelVO>(std::move(group)));
    }
}

void ZuSBEBarGroupLabelVOBuilder::loadBarLabelsFromStream(const ZuSBESectionBarEO& section, Labels& labels)
{
    if (!section.getbarLabelsData())
        return;
    for (const auto& record : section.getbarLabelsData()->groupLabels) {
        auto label = std::make_unique<ZuSBEBarGroupLabelVO>();
        // A record that cannot be read is dropped without stopping the rest. Labels already in the
        // list are kept, as this only appends.
        if (label->LoadFromStream(record.get()))
            labels.push_back(std::move(label));
    }
}

void ZuSBEBarGroupLabelVOBuilder::arrangeBarGroupLabes(const Labels& labels,
                                                       const ZuSBEPolygonManager& manager) const
{
    const hxr::CPolygon* outline = manager.getPolygon();
    // The centre serves when a label's point lies on the outline: there is then no way between the
    // two points, and the label goes outwards from the centre.
    LabelPlacing placed(outline->Box().Center());
    arrangeCornerBarGroupLabel(labels, manager, placed);
    arrangeSideBarGroupeLabel(labels, outline, placed);
    arrangeInnerBarGroupLabel(labels, outline, placed);
    arrangeHoopBarGroupLabel(labels, outline, placed); // hoops make way for all others
}

void ZuSBEBarGroupLabelVOBuilder::arrangeCornerBarGroupLabel(const Labels& labels,
                                                             const ZuSBEPolygonManager& manager,
                                                             LabelPlacing& placed)
{
    for (ZuSBEBarGroupLabelVO* label : labelsOfType(labels, GroupCornerBar)) {
        const Point bar = label->startPt();
        const Point corner = getNearestCornerPoint(bar, manager);
        // The distance counts from the bar to the middle of the box: a bar 40 from its corner gets
        // its label at 160, which is 120 beyond the corner.
        placed.place(*label, bar, corner, bar.DistanceTo(corner) * kCornerReach, LabelPlacing::Narrow);
    }
}

void ZuSBEBarGroupLabelVOBuilder::arrangeSideBarGroupeLabel(const Labels& labels,
                                                            const hxr::CPolygon* outline,
                                                            LabelPlacing& placed)
{
    for (ZuSBEBarGroupLabelVO* label : labelsOfType(labels, GroupSideBars)) {
        const ZuSideLine* side = label->barGroup()->refSideLine();
        if (missing(side, "pSideLine为空") || missing(side->getLine(), "pRefLine为空"))
            continue;
        const hxr::CCurve2d* line = side->getLine().get();
        // On a closed line, half the length would lie opposite its start, so a quarter is taken:
        // 100 on a closed line of 400, but 200 on an open one.
        const Point middle = tqv::pointAtLength(line, line->Length() * (line->IsClosed() ? 0.25 : 0.5));
        const Point edge = tqv::closestPointTo(middle, outline);
        // Labels of outer side lines go farther out than those of inner ones: with 30 between line
        // and edge, 270 against 90 from the middle of the line.
        const double reach = side->getIsOuter() ? kOuterSideReach : kInnerSideReach;
        placed.place(*label, middle, edge, middle.DistanceTo(edge) * reach, LabelPlacing::Narrow);
    }
}

void ZuSBEBarGroupLabelVOBuilder::arrangeInnerBarGroupLabel(const Labels& labels,
                                                            const hxr::CPolygon* outline,
                                                            LabelPlacing& placed)
{
    for (ZuSBEBarGroupLabelVO* label : labelsOfType(labels, GroupInnerBar)) {
        const Point bar = label->startPt();
        const Point edge = tqv::closestPointTo(bar, outline);
        placed.place(*label, bar, edge, bar.DistanceTo(edge) * kInnerBarReach, LabelPlacing::Narrow);
    }
}

void ZuSBEBarGroupLabelVOBuilder::arrangeHoopBarGroupLabel(const Labels& labels, const hxr::CPolygon* outline,
                                                           LabelPlacing& placed)
{
    const hxr::CArc2d* circle = outline->IsCircle() ? hxr::AsArc(*outline->GetCurve(0)) : nullptr;
    for (ZuSBEBarGroupLabelVO* label : labelsOfType(labels, GroupHoop)) {
        // The first bar stands for the whole group, which therefore must not be empty.
        const auto* hoop = dynamic_cast<const ZuSBELineBarEO*>(label->barGroup()->bars().front());
        hxr::CCurve2d* segment = nullptr;
        // getHoopBarPos() also sets the segment, so the check has to follow it. A bar that is no
        // line bar leaves the segment null and its label without a place.
        const Point place = hoop ? hoop->getHoopBarPos(segment) : Point();
        if (missing(segment, "pRefBarSeg为空"))
            continue;
        // In a circular outline the radius is the measure, not the segment: a radius of 300 gives
        // 390. Elsewhere a segment of 500 gives 650.
        const double distance = (circle ? circle->Radius() : segment->Length()) * kHoopReach;
        placed.place(*label, place, tqv::closestPointTo(place, outline), distance, LabelPlacing::Wide);
    }
}

bool ZuSBEBarGroupLabelVOBuilder::isOnGuildLineCorner(const Point& point, const ZuSBEPolygonManager& manager)
{
    const auto endsThere = [&point](const ZuGuildLine* line) {
        const auto position = tqv::pointCurvePosition(point, line->line().get());
        return position == hxr::PointAtStart || position == hxr::PointAtEnd;
    };
    // A corner is where at least two guide lines have an end. A point in the middle of a line does
    // not count, and a single line counts once even if both its ends lie there.
    return std::ranges::count_if(manager.getGuildLineObjs(), endsThere) >= 2;
}

Point ZuSBEBarGroupLabelVOBuilder::getNearestCornerPoint(const Point& point,
                                                         const ZuSBEPolygonManager& manager)
{
    const hxr::CPolygon* outline = manager.getPolygon();
    // A bar that is not in a corner of the guide lines is led to the nearest point of the outline,
    // which may lie anywhere on an edge.
    if (!isOnGuildLineCorner(point, manager))
        return tqv::closestPointTo(point, outline);

    Point nearest = point;
    double shortest = std::numeric_limits<double>::infinity();
    // The start points are enough: in a closed outline the end of each edge is the start of the
    // next.
    for (const hxr::CCurve2d* edge : outline->GetCurves()) {
        const double distance = point.DistanceTo(edge->StartPoint());
        // A later corner must be nearer by more than the tolerance, so rounding does not make the
        // choice flip between corners equally far away. The first one always passes, against
        // infinity.
        if (shortest - distance > hxr::g_DistEpsilon) { // of equally near ones the first
            nearest = edge->StartPoint();
            shortest = distance;
        }
    }
    return nearest;
}

bool ZuSBEBarGroupLabelVOBuilder::isBoxFree(const Box& box, const std::vector<Box>& placed)
{
    return std::ranges::none_of(placed, [&box](const Box& other) { return box.Overlaps(other); });
}

void ZuSBEBarGroupLabelVOBuilder::pushBoxAlongLine(Box& box, const std::vector<Box>& placed,
                                                   const hxr::CLine2d& line)
{
    const LabelPlacing aroundOrigin({0, 0}); // as sections lie
    // The box moves from the start of the line towards its end and may go beyond it. For a line
    // without length the way leads from the origin through its start point. The caller's list does
    // not receive the new box.
    box = LabelPlacing::pushed(box, placed, aroundOrigin.direction(line.StartPoint(), line.EndPoint()));
}

QString ZuSBEBarGroupLabelVOBuilder::generateBarGroupLabelsJsonString(const ZuSBEViewModel* viewModel)
{
    if (missing(viewModel, "pViewModel为空"))
        return {};
    QJsonArray labels;
    for (const ZuSBEBaseVO* vo : viewModel->getViewObjByType(VOBarGroupLabel)) {
        // The cast relies on objects of type VOBarGroupLabel being of this class.
        const QJsonObject label = static_cast<const ZuSBEBarGroupLabelVO*>(vo)->toJson();
        if (!label.isEmpty())
            labels.append(label);
    }
    // Without labels the text still holds the key, with an empty array; only a missing view model
    // gives an empty string.
    return toJsonText({{"GroupLabels", labels}});
}
