/*
 * Adds label handling, bar layers and deletion to the selection by click and box. A press first
 * runs through the base, then the kind of the picked object decides: a read-only label is held,
 * the other labels open their editors. While a label is held, doMouseMove drags it, and doMouseUp
 * either drops it or, if it hardly moved, opens its editor. The menus are off from holdLabel on,
 * so each way out has to lead to dropLabel or to that editor.
 */
#include "SectionBarEdit/Commands/ZuSBERootCmdStatetate.h"

#include "DomainModel/EntityObjects/ZuSBEBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjects/ZuSBEBarGroupLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommon/ZuSBEConfirmDlg.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "SectionBarEdit/ZuSBEViewer.h"

namespace {

constexpr double kShortestLabelDrag = 2; // in the world; less is a click

// A box filters by view object type and by selectable kind, so both have to be switched together.
struct Layer
{
    ZuSBEVOType voType;
    std::set<int> kinds;
};
const Layer kPointBarLayer = {VOPointBar, {SelectablePointBar}};
const Layer kLineBarLayer = {VOLineBar, {SelectableLineBar, SelectableTieBar}};

} // namespace

ZuSBERootCmdStatetate::ZuSBERootCmdStatetate(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info)
    : ZuSBEMultiSelectCmdState(owner, param, info)
{
    ZuSBEConfirmDlg::setMsgBoxActiveState(false);
    m_selectModes = {SelectByClick, SelectSeveral, SelectByWindow};
    m_selectTypes = {SelectablePointBar,        SelectableLineBar,       SelectableTieBar,
                     SelectablePolyLabel,       SelectableReadOnlyLabel, SelectableEditLabel,
                     SelectableLineEndBarLabel, SelectableElevationLabel};
}

void ZuSBERootCmdStatetate::doCancel(bool& ok)
{
    dropLabel(); // its release may never come
    ZuSBEMultiSelectCmdState::doCancel(ok);
}

void ZuSBERootCmdStatetate::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                        const Point& point)
{
    ZuSBEMultiSelectCmdState::doMouseDown(button, modifiers, point);
    // The base has already picked and toggled the object; a press that opened a box or hit nothing
    // stops here.
    if (button != Qt::LeftButton || m_nStep != 0 || !m_pSelectableObj)
        return;

    switch (m_pSelectableObj->selectableType()) {
    case SelectableReadOnlyLabel:
        holdLabel(point);
        break;
    case SelectableEditLabel:
        m_pOwner->bindModifyEditLabelCommand(&point, m_pSelectableObj);
        break;
    case SelectablePolyLabel:
        m_pOwner->bindModifyPolyLabelCommand(&point, m_pSelectableObj);
        break;
    case SelectableLineEndBarLabel:
        m_pOwner->bindModifyEndLabelCommand(&point, m_pSelectableObj);
        break;
    default:
        break;
    }
}

void ZuSBERootCmdStatetate::holdLabel(const Point& point)
{
    m_bHoldingLabel = true;
    // The cast gives null for a read-only label of another class. The hold stands all the same, so
    // that the release switches the menus on again.
    m_pDragLabelVO = dynamic_cast<ZuSBEBarGroupLabelVO*>(m_pSelectableObj);
    m_pressPt = m_lastPt = point;
    // Undoes the toggle that the base made for this press.
    clearSelection();
    frame().setAllMenuEnable(false);
}

void ZuSBERootCmdStatetate::dropLabel()
{
    m_pDragLabelVO = nullptr;
    m_bDragging = false;
    // With no label held, the selection and the menus are left alone. A release after a plain
    // click on a bar comes here too and must keep what was selected.
    if (!std::exchange(m_bHoldingLabel, false))
        return;
    clearSelection();
    frame().setAllMenuEnable(true);
    repaint();
}

void ZuSBERootCmdStatetate::doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers,
                                        const Point& point)
{
    ZuSBEMultiSelectCmdState::doMouseMove(buttons, modifiers, point);
    if (m_nStep != 0 || !m_pDragLabelVO)
        return;
    // The distance counts from the press, and once passed it holds until the label is dropped,
    // even if the mouse comes back.
    if (compareWithTolerance((point - m_pressPt).Length(), kShortestLabelDrag, kFinestTolerance) > 0)
        m_bDragging = true;
    // m_lastPt stays at the press until the drag begins, so nothing is lost: with the press at 0
    // and moves to 1 and 3, the first shift is 3.
    if (m_bDragging)
        m_pDragLabelVO->moveBoundBox(point - std::exchange(m_lastPt, point));
}

void ZuSBERootCmdStatetate::doMouseUp(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                      const Point& point)
{
    ZuSBEMultiSelectCmdState::doMouseUp(button, modifiers, point);
    if (m_nStep != 0)
        return;
    if (m_bDragging || !m_pDragLabelVO) {
        dropLabel();
        return;
    }
    m_bHoldingLabel = false; // the menus stay off until the label's editor closes
    // The pointer is cleared before the call, so no later move can drag a label that is being
    // edited.
    m_pOwner->bindModifyBarLabelCommand(&point, std::exchange(m_pDragLabelVO, nullptr));
}

void ZuSBERootCmdStatetate::multiSelect(const Point& point, Qt::KeyboardModifiers modifiers)
{
    // The setters only switch a flag, so the filters are adjusted here for each box. Labels stay
    // in them, and a second box on the same layer changes nothing.
    const Layer& taken = m_bPointBarLayer ? kPointBarLayer : kLineBarLayer;
    const Layer& left = m_bPointBarLayer ? kLineBarLayer : kPointBarLayer;
    std::erase_if(m_boxSelectTypes, [&](int kind) { return left.kinds.contains(kind); });
    m_boxSelectTypes.insert(taken.kinds.begin(), taken.kinds.end());
    m_boxVOTypes.removeOne(left.voType);
    if (!m_boxVOTypes.contains(taken.voType))
        m_boxVOTypes.append(taken.voType);
    ZuSBEMultiSelectCmdState::multiSelect(point, modifiers);
}

void ZuSBERootCmdStatetate::doAfterSelect()
{
    frame().doAfterSelectBars();
}

void ZuSBERootCmdStatetate::deleteSelected()
{
    if (!m_pOwner->getSectionBarEO()) // only the root lives without one
        return;
    // The list is taken before the view model is cleared, since it comes from the selection there.
    const std::vector<ZuSBEBarEO*> bars = viewModel().getSelectedEO();
    for (const ZuSBEBarEO* bar : bars) {
        if (bar->isPoint())
            section().setPlaceAsSection(true);
        else
            section().setSBELimbPlaceAsSection(true);
    }
    // Pointers to view objects go first, then the view objects, and last the bars they show.
    beforeCreateModel();
    viewModel().clear();
    section().deleteBars(bars);
    m_pOwner->calcAndSaveSectionEditData();
    repaint();
}

void ZuSBERootCmdStatetate::beforeCreateModel()
{
    ZuSBEMultiSelectCmdState::beforeCreateModel();
    // m_bHoldingLabel stays set, so that the release still passes through dropLabel and switches
    // the menus on.
    m_pDragLabelVO = nullptr;
}
