/*
 * Rebuilds the list of line bars to the right of the section's outline. The old labels go first;
 * then listBars turns each bar that has an info into a row with its id, text and sort key, and the
 * sorted rows become editable labels, one below the other. Each label carries the id of its bar,
 * which ties it back to the entity.
 */
#include "DomainModel/ViewObjectCreator/ZuSBEHoopBarInfoLabelVOBuilder.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBEBarEditLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "StaticTexts/LabelTexts.h"

#include <algorithm>
#include <tuple>

namespace {

const bool kIsRegistered = registeViewObjCreator(Elment_Column, VOHoopBarInfoLabel,
                                                 std::make_unique<ZuSBEHoopBarInfoLabelVOBuilder>());

constexpr hxr::CVec2<double> kListOffset(200, -100); // from the middle of the section's right side
constexpr hxr::CVec2<double> kNextLine(0, -60);

struct ListedBar
{
    int id;
    QString text;
    // Rank of its kind, grade, diameter, whether it has two spacings, the first spacing
    std::tuple<int, int, double, bool, int> order;
};

int rankOfKind(const QString& text)
{
    const QString kinds[] = {kLabelOuterHoop, kLabelInnerHoop, kLabelTieBar};
    // The kind is the text before the first space. An unknown one gets rank 3, behind the three
    // known kinds with 0 to 2.
    return int(std::ranges::find(kinds, text.section(' ', 0, 0)) - std::begin(kinds));
}

std::vector<ListedBar> listBars(const ZuSBESectionBarEO& section)
{
    std::vector<ListedBar> bars;
    for (const ZuSBELineBarEO* bar : section.getLineBars()) {
        const ZuSBEBarInfoEO* info = bar->getSBEBarInfo();
        if (missing(info, "pSBEBarInfo为空"))
            continue;
        const QString text = section.buildLineBarInfoStr(bar);
        bars.push_back({bar->getSBEID(),
                        text,
                        {rankOfKind(text), info->getBarLevel(0), info->getDiameter(0), text.contains('/'),
                         info->getSpace(1)}});
    }
    // The tuple is compared from left to right, and bars with equal keys stay in the order of the
    // section.
    std::ranges::stable_sort(bars, {}, &ListedBar::order);
    return bars;
}

} // namespace

bool ZuSBEHoopBarInfoLabelVOBuilder::createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    if (missing(viewModel, "pViewModel为空"))
        return false;
    // Done before the section is checked, so that no stale list remains when there is no section
    // or outline.
    viewModel->removeViewObjsByType(VOHoopBarInfoLabel);
    if (missing(section, "pSBEEntityObj为空") || !section->getSBEPolygonMgr()->getPolygon())
        return false;

    const hxr::CBox2<double> box = section->getSBEPolygonMgr()->getPolygon()->Box();
    // For a box from (0, 0) to (400, 600) the first label is placed at (600, 200) and the second
    // at (600, 140).
    hxr::CVec2<double> place = hxr::CVec2<double>(box.maxPt.x, (box.minPt.y + box.maxPt.y) / 2) + kListOffset;
    const std::vector<ListedBar> bars = listBars(*section);
    for (const ListedBar& bar : bars) {
        auto label = std::make_unique<ZuSBEBarEditLabelVO>(EditLabelHoops);
        label->setVOType(VOHoopBarInfoLabel);
        label->setSelectableType(SelectableHoopLabel);
        label->setEntityIDs({bar.id});
        label->setValue(bar.text);
        label->SetEditRightTop(place);
        label->setShow(true);
        label->setEditable(true); // the mouse finds no others
        label->updateBoundBox();
        viewModel->addViewObject(std::move(label));
        place += kNextLine;
    }
    // False also when no bar could be listed, although the old labels are gone by then.
    return !bars.empty();
}
