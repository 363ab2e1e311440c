#include "DomainModel/ViewObjectCreator/ZuSBEBarEditLabelVOBuilder.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjectCreator/ZuSBESizeLabelVOBuilder.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBEAreaLineVO.h"
#include "DomainModel/ViewObjects/ZuSBEBarEditLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/BarText.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "StaticTexts/LabelTexts.h"
#include "StaticTexts/Markers.h"

namespace {

const bool kIsRegistered =
    registeViewObjCreator(VOBarEditLabel, std::make_unique<ZuSBEBarEditLabelVOBuilder>());

using Point = hxr::CVec2<double>;

// In the order in which the user steps through them.
const struct
{
    ZuSBEEditLabelType type;
    ZuSBETextDirection direction;
} kEditLabels[] = {
    {EditLabelCornerBars, TextHorizontal}, {EditLabelAllVertBars, TextHorizontal},
    {EditLabelHoops, TextHorizontal},      {EditLabelOtherVertBars, TextHorizontal},
    {EditLabelSide2, TextHorizontal},      {EditLabelSide3, TextVertical},
    {EditLabelSide0, TextHorizontal},      {EditLabelSide1, TextVertical},
};
constexpr double kCaptionWidth = 180;

// From top to bottom, beginning at the end of the area line.
constexpr ZuSBEEditLabelType kStackedLabels[] = {EditLabelAllVertBars, EditLabelCornerBars, EditLabelHoops,
                                                 EditLabelOtherVertBars};
constexpr double kStackSpacing = 50;

// Beside the sides of a rectangle.
const struct
{
    ZuSBEEditLabelType type;
    Point offset;                // from the middle of the edge
    ZuSBEEditLabelType opposite; // its label stands for both sides while their bars are equal
} kSideLabels[] = {
    {EditLabelSide2, {0, 25}, EditLabelNone},
    {EditLabelSide0, {0, -25}, EditLabelSide2},
    {EditLabelSide3, {-30, 0}, EditLabelNone},
    {EditLabelSide1, {20, 0}, EditLabelSide3},
};
constexpr int kRectangleSides = 4;
constexpr double kHalfCharacter = 9;

void showLabel(ZuSBEBarEditLabelVO& label, const QString& text)
{
    label.setValue(text);
    label.setShow(true);
    label.setEditable(true);
}

QString pointBarText(const ZuSBESectionBarEO& section, ZuSBEEditLabelType type, const QString& placeholder)
{
    const QString text = section.mergeInputPointBars(type);
    return text.isEmpty() ? placeholder : text;
}

// Without their limbs
QStringList getAllUniqueHoopBarInfo(const ZuSBESectionBarEO& section)
{
    QStringList texts;
    for (const ZuSBELineBarEO* bar : section.getLineBars()) {
        if (!missing(bar->getSBEBarInfo(), "pSBEBarInfo为空"))
            texts.append(ZuSBECommon::deleteLimb(bar->getSBEBarInfo()->getAsString()));
    }
    texts.removeAll(QString());
    texts.removeDuplicates();
    return texts;
}

// Only the hoops of a rectangle are laid out by their numbers of limbs.
QString addLimbForHoopBarDisPlay(const ZuSBESectionBarEO& section, const QString& text)
{
    if (section.getSectionType() != SectionRectangle || missing(section.getSBEContext(), "pSBEContext为空"))
        return text;
    const QString& limb = section.getSBEContext()->hoopLimb.limb;
    return limb.isEmpty() || limb == PLACE_AS_SECTION ? text : text + addBraces(limb);
}

QString hoopText(const ZuSBESectionBarEO& section)
{
    const QStringList texts = getAllUniqueHoopBarInfo(section);
    if (texts.size() > 1)
        return kLabelAsSection;
    return texts.isEmpty() ? HOOP_LABEL_PLACEHOLDER : addLimbForHoopBarDisPlay(section, texts.front());
}

using EditLabels = ZuSBEBarEditLabelVOBuilder::EditLabels;

void placeBesideEdge(ZuSBEBarEditLabelVO& label, const hxr::CCurve2d* edge, const Point& offset)
{
    const double half = kHalfCharacter * label.getValue().size();
    const Point start = label.getDir() == TextVertical ? Point(0, half) : Point(half, 0);
    label.SetEditRightTop(middlePoint(edge) + offset - start);
}

void updateRectColumnEditLabels(const ZuSBESectionBarEO& section, const EditLabels& labels)
{
    showLabel(*labels.at(EditLabelCornerBars),
              pointBarText(section, EditLabelCornerBars, POINT_BAR_LABEL_PLACEHOLDER));
    const QString otherBars = section.mergeInputPointBars(EditLabelOtherVertBars);
    if (!otherBars.isEmpty())
        showLabel(*labels.at(EditLabelOtherVertBars), otherBars);

    const ZuSBEPolygonManager* outline = section.getSBEPolygonMgr();
    if (missing(outline, "pSBEPolygonMgr为空") || !outline->getPolygon() ||
        outline->getPolygon()->CoedgeCount() != kRectangleSides)
        return;
    for (const auto& [type, offset, opposite] : kSideLabels) {
        ZuSBEBarEditLabelVO& label = *labels.at(type);
        showLabel(label, pointBarText(section, type, SIDE_BAR_LABEL_PLACEHOLDER));
        if (opposite != EditLabelNone)
            label.setShow(label.getValue() != labels.at(opposite)->getValue());
        placeBesideEdge(label, outline->getPolygon()->GetCurve(sideOfLabel(type)), offset);
    }
}

void arrangePosition(const EditLabels& labels, Point place)
{
    for (const ZuSBEEditLabelType type : kStackedLabels) {
        if (!labels.at(type)->visible())
            continue;
        labels.at(type)->SetEditRightTop(place);
        place.y -= kStackSpacing;
    }
}

// The size labels of a rectangle make room for the labels beside its sides.
void offsetPloylabsForRectangle(const ZuSBEViewModel& viewModel, const EditLabels& labels)
{
    const std::vector<ZuSBEBaseVO*> sizeLabels = viewModel.getViewObjByType(VOSizeLabel);
    offsetSizeLabels(sizeLabels, 0, 2, labels.at(EditLabelSide0)->visible());
    offsetSizeLabels(sizeLabels, 2, 4, labels.at(EditLabelSide1)->visible());
}

} // namespace

bool ZuSBEBarEditLabelVOBuilder::createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    if (missing(section, "pSBEEntityObj为空") || missing(viewModel, "pViewModel为空"))
        return false;
    const std::vector<ZuSBEBaseVO*> areaLines = viewModel->getViewObjByType(VOAreaLine);
    const auto* areaLine = areaLines.empty() ? nullptr : dynamic_cast<ZuSBEAreaLineVO*>(areaLines.front());
    if (!areaLine || !areaLine->line())
        return false;

    const EditLabels labels = createEditLabels(*viewModel);
    if (labels.empty())
        return true;
    updateEditLabels(*section, labels);
    arrangePosition(labels, areaLine->line()->EndPoint());
    for (const auto& [type, label] : labels)
        label->updateBoundBox();
    offsetPloylabsForRectangle(*viewModel, labels);
    return true;
}

EditLabels ZuSBEBarEditLabelVOBuilder::createEditLabels(ZuSBEViewModel& viewModel) const
{
    EditLabels labels;
    for (const auto& [type, direction] : kEditLabels) {
        auto label = std::make_unique<ZuSBEBarEditLabelVO>(type, direction);
        label->setCaption(kEditLabelCaptions[type], kCaptionWidth);
        labels[type] = label.get();
        label->setOrderKey(int(labels.size()));
        viewModel.addViewObject(std::move(label));
    }
    return labels;
}

void ZuSBEBarEditLabelVOBuilder::updateEditLabels(const ZuSBESectionBarEO& section,
                                                  const EditLabels& labels) const
{
    if (section.getSectionType() == SectionNone)
        return;
    if (section.getSectionType() == SectionRectangle)
        updateRectColumnEditLabels(section, labels);
    else
        updateAllVertBarEditLabel(section, labels);
    showLabel(*labels.at(EditLabelHoops), hoopText(section));
}

void ZuSBEBarEditLabelVOBuilder::updateAllVertBarEditLabel(const ZuSBESectionBarEO& section,
                                                           const EditLabels& labels)
{
    showLabel(*labels.at(EditLabelAllVertBars),
              pointBarText(section, EditLabelAllVertBars, POINT_BAR_LABEL_PLACEHOLDER));
}
