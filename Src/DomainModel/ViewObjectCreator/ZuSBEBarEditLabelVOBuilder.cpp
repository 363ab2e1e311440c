/*
 * Creates a fixed set of edit labels, then fills, shows and places those that suit the section.
 * createViewObject() is the frame: it takes the end of the area line as anchor, gets the labels
 * from createEditLabels(), has updateEditLabels() work on them and only then computes boxes and
 * shifts the size labels. Subclasses replace those two virtual steps. The static methods find
 * their labels by type in the list they are given, so a type that is not in the list is passed
 * over. Background and size labels must be in the view model beforehand.
 */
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

#include <QMap>

#include <algorithm>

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
constexpr int kCaptionWidth = 180;

// From top to bottom, beginning at the end of the area line.
const QList<ZuSBEEditLabelType> kStackedLabels = {EditLabelAllVertBars, EditLabelCornerBars, EditLabelHoops,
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
// Half the width reckoned for one character; times the length of a text it gives the shift that
// centres the text on a point.
constexpr double kHalfCharacter = 9;

// Keeps a label from being blank when the section has no bars of this kind.
QString pointBarText(const ZuSBESectionBarEO& section, ZuSBEEditLabelType type, const QString& placeholder)
{
    const QString text = section.mergeInputPointBars(type);
    return text.isEmpty() ? placeholder : text;
}

using EditLabels = ZuSBEBarEditLabelVOBuilder::EditLabels;

QList<ZuSBEBarEditLabelVO*> editLabelsOf(const EditLabels& labels)
{
    QList<ZuSBEBarEditLabelVO*> found;
    for (ZuSBEBaseVO* vo : labels) {
        if (auto* label = dynamic_cast<ZuSBEBarEditLabelVO*>(vo))
            found.append(label);
    }
    return found;
}

// False also when the list holds no label of this type, as with members that have no edit labels.
bool isShown(const EditLabels& labels, ZuSBEEditLabelType type)
{
    return std::ranges::any_of(ZuSBEBarEditLabelVOBuilder::orderEditLabels(labels, {type}),
                               &ZuSBEBaseVO::visible);
}

// The labels beside the sides each take one edge of the outline by its index, which needs exactly
// four edges.
bool hasFourSides(const hxr::CPolygon* outline)
{
    return outline && outline->CoedgeCount() == kRectangleSides;
}

} // namespace

bool ZuSBEBarEditLabelVOBuilder::createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    if (missing(section, "pSBEEntityObj为空") || missing(viewModel, "pViewModel为空"))
        return false;
    // The labels need the area line's end point. This check comes before any label is made, so
    // that false really means that nothing was appended.
    const std::vector<ZuSBEBaseVO*> areaLines = viewModel->getViewObjByType(VOAreaLine);
    auto* areaLine = areaLines.empty() ? nullptr : dynamic_cast<ZuSBEAreaLineVO*>(areaLines.front());
    if (!areaLine || !areaLine->line())
        return false;

    const EditLabels labels = createEditLabels(*viewModel);
    // A subclass may make no labels at all. Then the line would lead nowhere and is hidden, and
    // the call still counts as a success.
    areaLine->setVisible(!labels.empty()); // it leads to them
    if (labels.empty())
        return true;
    // The order matters: the boxes depend on text and place, and the size labels move according to
    // which side labels have been shown by now.
    updateEditLabels(*section, section->getSectionType(), areaLine->line()->EndPoint(), labels);
    initBoundBox(labels);
    offsetPloylabsForRectangle(viewModel->getViewObjByType(VOSizeLabel), labels);
    return true;
}

EditLabels ZuSBEBarEditLabelVOBuilder::createEditLabels(ZuSBEViewModel& viewModel) const
{
    EditLabels labels;
    for (const auto& [type, direction] : kEditLabels) {
        auto label = createEditLabel(kEditLabelCaptions[type], direction, type);
        // The plain pointer is taken before the label moves into the view model, which owns it
        // from then on. Since it is appended first, the order keys run from 1 to 8.
        labels.push_back(label.get());
        label->setOrderKey(int(labels.size()));
        viewModel.addViewObject(std::move(label));
    }
    setCaptionWidth(labels, kCaptionWidth);
    return labels;
}

std::unique_ptr<ZuSBEBarEditLabelVO> ZuSBEBarEditLabelVOBuilder::createEditLabel(const QString& caption,
                                                                                 ZuSBETextDirection direction,
                                                                                 ZuSBEEditLabelType type)
{
    auto label = std::make_unique<ZuSBEBarEditLabelVO>(type, direction);
    label->setCaption(caption, 0);
    return label;
}

void ZuSBEBarEditLabelVOBuilder::updateEditLabels(const ZuSBESectionBarEO& section,
                                                  TQVSectionType sectionType, const Point& anchor,
                                                  const EditLabels& labels) const
{
    // The first step decides what is visible and puts the labels in question at the anchor itself;
    // the second spreads the visible ones downwards. The other way round, they would all end up on
    // top of each other.
    updateEditLabelsBySectionType(section, sectionType, anchor, labels);
    arrangePosition(labels, anchor);
}

// Applies to every label of this type in the list. Text and place are also set on a label that is
// to be hidden, so it is up to date apart from being shown.
void ZuSBEBarEditLabelVOBuilder::updateEditLabel(const EditLabels& labels, const QString& text,
                                                 const Point* anchor, ZuSBEEditLabelType type, bool shown,
                                                 bool editable)
{
    for (ZuSBEBarEditLabelVO* label : orderEditLabels(labels, {type})) {
        label->setValue(text);
        if (anchor)
            label->SetEditRightTop(*anchor);
        label->setShow(shown);
        label->setEditable(editable);
    }
}

void ZuSBEBarEditLabelVOBuilder::updateEditLabelsBySectionType(const ZuSBESectionBarEO& section,
                                                               TQVSectionType sectionType,
                                                               const Point& anchor, const EditLabels& labels)
{
    // Without a section type even the hoop label is left untouched, so all labels stay hidden as
    // they were made.
    if (sectionType == SectionNone)
        return;
    if (sectionType == SectionRectangle)
        updateRectColumnEditLabels(section, sectionType, anchor, labels);
    else
        updateAllVertBarEditLabel(section, anchor, labels);
    updateHoopEditLabel(section, sectionType, anchor, labels);
}

// The label for the corner bars is shown in any case, if need be with a placeholder; the one for
// the other bars only if there are such bars. The side labels also need an outline with four
// edges; without it the first two remain as set.
void ZuSBEBarEditLabelVOBuilder::updateRectColumnEditLabels(const ZuSBESectionBarEO& section, int,
                                                            const Point& anchor, const EditLabels& labels)
{
    updateEditLabel(labels, pointBarText(section, EditLabelCornerBars, POINT_BAR_LABEL_PLACEHOLDER), &anchor,
                    EditLabelCornerBars, true, true);
    const QString otherBars = section.mergeInputPointBars(EditLabelOtherVertBars);
    if (!otherBars.isEmpty())
        updateEditLabel(labels, otherBars, &anchor, EditLabelOtherVertBars, true, true);

    const ZuSBEPolygonManager* outline = section.getSBEPolygonMgr();
    if (missing(outline, "pSBEPolygonMgr为空") || !hasFourSides(outline->getPolygon()))
        return;
    QMap<ZuSBEEditLabelType, QString> texts;
    // The order of the table counts: sides 2 and 3 come before their opposites 0 and 1, whose
    // comparison reads the texts stored here. If side 2 and side 0 have the same text, also when
    // both have just the placeholder, only side 2 is shown; if they differ, both are. Sides 2 and
    // 3 are compared with EditLabelNone, which has no entry and gives an empty text.
    for (const auto& [type, offset, opposite] : kSideLabels) {
        const QString text = texts[type] = pointBarText(section, type, SIDE_BAR_LABEL_PLACEHOLDER);
        Point place;
        areaSideLinePt(outline->getPolygon(), type, text, place);
        updateEditLabel(labels, text, &place, type, text != texts.value(opposite), true);
    }
}

void ZuSBEBarEditLabelVOBuilder::updateAllVertBarEditLabel(const ZuSBESectionBarEO& section,
                                                           const Point& anchor, const EditLabels& labels)
{
    updateEditLabel(labels, pointBarText(section, EditLabelAllVertBars, POINT_BAR_LABEL_PLACEHOLDER), &anchor,
                    EditLabelAllVertBars, true, true);
}

void ZuSBEBarEditLabelVOBuilder::updateHoopEditLabel(const ZuSBESectionBarEO& section,
                                                     TQVSectionType sectionType, const Point& anchor,
                                                     const EditLabels& labels)
{
    const QStringList texts = getAllUniqueHoopBarInfo(section);
    // There are three cases: no hoop text gives the placeholder, several different ones give
    // kLabelAsSection, and exactly one is shown itself, with its limbs where they apply.
    QString text = texts.isEmpty() ? HOOP_LABEL_PLACEHOLDER : kLabelAsSection;
    if (texts.size() == 1)
        text = addLimbForHoopBarDisPlay(section, sectionType, texts.front());
    updateEditLabel(labels, text, &anchor, EditLabelHoops, true, true);
}

QStringList ZuSBEBarEditLabelVOBuilder::getAllUniqueHoopBarInfo(const ZuSBESectionBarEO& section)
{
    QStringList texts;
    for (const ZuSBELineBarEO* bar : section.getLineBars()) {
        // The limbs are cut off before the comparison, so hoops that differ only in them count as
        // one. Bars without bar info are skipped; empty texts are removed below and do not count
        // as a text of their own.
        if (!missing(bar->getSBEBarInfo(), "pSBEBarInfo为空"))
            texts.append(ZuSBECommon::deleteLimb(bar->getSBEBarInfo()->getAsString()));
    }
    texts.removeAll(QString());
    texts.removeDuplicates();
    return texts;
}

// Only the hoops of a rectangle are laid out by their numbers of limbs.
QString ZuSBEBarEditLabelVOBuilder::addLimbForHoopBarDisPlay(const ZuSBESectionBarEO& section,
                                                             TQVSectionType sectionType, const QString& text)
{
    if (sectionType != SectionRectangle || missing(section.getSBEContext(), "pSBEContext为空"))
        return text;
    const QString& limb = section.getSBEContext()->hoopLimb.limb;
    // An empty limb text and PLACE_AS_SECTION name no numbers, so nothing is added in braces.
    return limb.isEmpty() || limb == PLACE_AS_SECTION ? text : text + addBraces(limb);
}

void ZuSBEBarEditLabelVOBuilder::setCaptionWidth(const EditLabels& labels, int width)
{
    for (ZuSBEBarEditLabelVO* label : editLabelsOf(labels))
        label->setCaptionWidth(width);
}

void ZuSBEBarEditLabelVOBuilder::areaSideLinePt(const hxr::CPolygon* outline, ZuSBEEditLabelType type,
                                                const QString& text, Point& point)
{
    const auto* side =
        std::ranges::find_if(kSideLabels, [type](const auto& row) { return row.type == type; });
    if (side == std::end(kSideLabels) || !hasFourSides(outline))
        return;
    // From the middle of the edge the point moves out by the offset and back by half the text,
    // along the direction in which the text runs. For side 0 with its middle at (0, -250) and six
    // characters, half is 54 and the point (-54, -275). For side 3 with its middle at (-250, 0) it
    // is (-280, -54), since an offset without a y part marks an upright text.
    const double half = kHalfCharacter * text.size();
    const bool isUpright = side->offset.y == 0;
    point = middlePoint(outline->GetCurve(sideOfLabel(type))) + side->offset -
            (isUpright ? Point(0, half) : Point(half, 0));
}

void ZuSBEBarEditLabelVOBuilder::arrangePosition(const EditLabels& labels, Point anchor)
{
    for (ZuSBEBarEditLabelVO* label : orderEditLabels(labels, kStackedLabels)) {
        // A hidden label takes up no room. In a rectangle, where the label for all bars is hidden,
        // an anchor at y = 462 puts the corner bars at 462, the hoops at 412 and the other bars at
        // 362.
        if (!label->visible())
            continue;
        label->SetEditRightTop(anchor);
        anchor.y -= kStackSpacing;
    }
}

// The result follows the order of the types, not that of the labels; the stacking from top to
// bottom relies on this.
QList<ZuSBEBarEditLabelVO*>
ZuSBEBarEditLabelVOBuilder::orderEditLabels(const EditLabels& labels, const QList<ZuSBEEditLabelType>& types)
{
    const QList<ZuSBEBarEditLabelVO*> editLabels = editLabelsOf(labels);
    QList<ZuSBEBarEditLabelVO*> ordered;
    for (const ZuSBEEditLabelType type : types) {
        for (ZuSBEBarEditLabelVO* label : editLabels) {
            if (label->getLabelType() == type)
                ordered.append(label);
        }
    }
    return ordered;
}

void ZuSBEBarEditLabelVOBuilder::initBoundBox(const EditLabels& labels)
{
    for (ZuSBEBarEditLabelVO* label : editLabelsOf(labels))
        label->updateBoundBox();
}

void ZuSBEBarEditLabelVOBuilder::offsetPloylabsForRectangle(const std::vector<ZuSBEBaseVO*>& sizeLabels,
                                                            const EditLabels& labels)
{
    // Sides 0 and 1 are asked because their labels can be hidden while those opposite are shown.
    // Size labels that join the view model after this call are not shifted by it.
    offsetSizeLabels(sizeLabels, 0, 2, isShown(labels, EditLabelSide0));
    offsetSizeLabels(sizeLabels, 2, 4, isShown(labels, EditLabelSide1));
}
