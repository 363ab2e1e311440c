// Makes the labels of bar groups and arranges them around the section, anew at every recalculation: a label that
// the user dragged away comes back.
// Only hosts call isBoxFree and pushBoxAlongLine.

#pragma once

#include "DomainModel/ViewObjectCreator/IZuSBEViewObjBuilder.h"
#include "DomainModel/ZuSBELabel/BarGroupText.h"
#include "Geometry/CBox2.h"
#include "Rebar/ZuRebarTypes.h"

#include <QSet>
#include <QString>

#include <memory>
#include <vector>

class LabelPlacing;
class ZuSBEBarGroupEO;
class ZuSBEBarGroupLabelVO;
class ZuSBEPolygonManager;
namespace hxr {
class CLine2d;
class CPolygon;
} // namespace hxr

class ZuSBEBarGroupLabelVOBuilder : public IZuSBEViewObjBuilder
{
public:
    using Point = hxr::CVec2<double>;
    using Box = hxr::CBox2<double>;
    using Bars = std::vector<ZuSBEBarEO*>;
    using Groups = std::vector<std::unique_ptr<ZuSBEBarGroupEO>>;
    using Labels = std::vector<std::unique_ptr<ZuSBEBarGroupLabelVO>>;

    using IZuSBEViewObjBuilder::createViewObject;
    bool createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel) override;

    // Groups are appended in the order of their labels. Bars that get no label are in no group.
    static void groupBars(const ZuSBESectionBarEO& section, Groups& groups); // by the kind of member
    static void groupBarsForColumn(const ZuSBESectionBarEO& section, Groups& groups);
    static void groupBarsForCustomLine(const ZuSBESectionBarEO& section, Groups& groups);
    static void groupBarsForRF(const ZuSBESectionBarEO& section, Groups& groups);
    // One group for each bar; for side bars, one for each side of the manager.
    static void createBarGroups(const Bars& bars, SBEbarGroupType type, const ZuSBEPolygonManager* manager,
                                Groups& groups);
    // Not where all are described alike: the edit labels name them.
    static bool isNeedConerBarGroups(const Bars& cornerBars);
    static bool isNeedHoopBarGroups(const Bars& freeHoops, const Bars& hoops);
    static QSet<int> getLabelledGroupTypes(EnElmentType elementType);

    // Labels are appended, too.
    static void createBarGroupLabels(Groups groups, const QSet<int>& labelledTypes, Labels& labels);
    static void loadBarLabelsFromStream(const ZuSBESectionBarEO& section, Labels& labels); // without groups
    // The labels of the view model for the section root: {"GroupLabels":[{"pos":"…","text":"…"}]}
    static QString generateBarGroupLabelsJsonString(const ZuSBEViewModel* viewModel);

    // Arranging them around a column, each step those of one type. The manager has an outline.
    virtual void arrangeBarGroupLabes(const Labels& labels, const ZuSBEPolygonManager& manager) const;
    static void arrangeCornerBarGroupLabel(const Labels& labels, const ZuSBEPolygonManager& manager,
                                           LabelPlacing& placed);
    static void arrangeSideBarGroupeLabel(const Labels& labels, const hxr::CPolygon* outline,
                                          LabelPlacing& placed);
    static void arrangeInnerBarGroupLabel(const Labels& labels, const hxr::CPolygon* outline,
                                          LabelPlacing& placed);
    static void arrangeHoopBarGroupLabel(const Labels& labels, const hxr::CPolygon* outline,
                                         LabelPlacing& placed);
    // A vertex of the outline for a bar in a corner, else the nearest point of the outline.
    static Point getNearestCornerPoint(const Point& point, const ZuSBEPolygonManager& manager);
    static bool isOnGuildLineCorner(const Point& point, const ZuSBEPolygonManager& manager);
    static bool isBoxFree(const Box& box, const std::vector<Box>& placed); // one that touches another is not
    static void pushBoxAlongLine(Box& box, const std::vector<Box>& placed,
                                 const hxr::CLine2d& line); // until it is
};
