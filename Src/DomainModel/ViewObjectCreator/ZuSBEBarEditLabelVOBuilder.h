// Makes the edit labels, with which the user changes all bars of a kind at once. A rectangle has labels for its
// corner bars, for each side and for the rest, any other section one for all longitudinal bars; both have one
// for the hoops. Those that the section does not need stay hidden: so every label keeps its order key.

#pragma once

#include "DomainModel/ViewObjectCreator/IZuSBEViewObjBuilder.h"
#include "DomainModel/ZuSBELabel/ZuSBELabelTypes.h"
#include "Geometry/CVec2.h"
#include "PlaneAlgorithms/TQVSectionType.h"

#include <QStringList>

#include <memory>
#include <vector>

class ZuSBEBarEditLabelVO;
class ZuSBEBaseVO;
namespace hxr {
class CPolygon;
}

class ZuSBEBarEditLabelVOBuilder : public IZuSBEViewObjBuilder
{
public:
    using Point = hxr::CVec2<double>;
    using EditLabels = std::vector<ZuSBEBaseVO*>; // lent; other objects among them are passed over

    using IZuSBEViewObjBuilder::createViewObject;
    bool createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel) override;

    static std::unique_ptr<ZuSBEBarEditLabelVO>
    createEditLabel(const QString& caption, ZuSBETextDirection direction, ZuSBEEditLabelType type); // hidden

    // Filling and showing them. The anchor is the end of the area line; null leaves a label where it is.
    static void updateEditLabel(const EditLabels& labels, const QString& text, const Point* anchor,
                                ZuSBEEditLabelType type, bool shown, bool editable);
    static void updateEditLabelsBySectionType(const ZuSBESectionBarEO& section, TQVSectionType sectionType,
                                              const Point& anchor, const EditLabels& labels);
    static void updateRectColumnEditLabels(const ZuSBESectionBarEO& section, int sectionType,
                                           const Point& anchor, const EditLabels& labels);
    static void updateAllVertBarEditLabel(const ZuSBESectionBarEO& section, const Point& anchor,
                                          const EditLabels& labels);
    static void updateHoopEditLabel(const ZuSBESectionBarEO& section, TQVSectionType sectionType,
                                    const Point& anchor, const EditLabels& labels);
    static QStringList getAllUniqueHoopBarInfo(const ZuSBESectionBarEO& section); // without their limbs
    static QString addLimbForHoopBarDisPlay(const ZuSBESectionBarEO& section, TQVSectionType sectionType,
                                            const QString& text);

    // Their places
    static void setCaptionWidth(const EditLabels& labels, int width);
    // Where the label of a side starts. Other labels, and other outlines than rectangles, leave the point alone.
    static void areaSideLinePt(const hxr::CPolygon* outline, ZuSBEEditLabelType type, const QString& text,
                               Point& point);
    static void arrangePosition(const EditLabels& labels,
                                Point anchor); // stacks those that are not beside a side
    static QList<ZuSBEBarEditLabelVO*> orderEditLabels(const EditLabels& labels,
                                                       const QList<ZuSBEEditLabelType>& types);
    static void initBoundBox(const EditLabels& labels);
    // The size labels of a rectangle make room for the labels beside its sides.
    static void offsetPloylabsForRectangle(const std::vector<ZuSBEBaseVO*>& sizeLabels,
                                           const EditLabels& labels);

protected:
    virtual EditLabels createEditLabels(ZuSBEViewModel& viewModel) const; // hidden; the view model owns them
    // Fills, shows and places those that this section needs.
    virtual void updateEditLabels(const ZuSBESectionBarEO& section, TQVSectionType sectionType,
                                  const Point& anchor, const EditLabels& labels) const;
};
