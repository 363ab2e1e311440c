/*
 * Selects objects by click or by box. At step 0 a press goes to doStep0MouseDown, which toggles
 * the object that was hit or opens a box and sets step 1. The box is closed in multiSelect, by the
 * release after a drag or by a second press; that returns to step 0 and lets the hit server
 * select. Derived classes set the modes and filters and react in doAfterSelect.
 */
#include "SectionBarEdit/Commands/ZuSBEMultiSelectCmdState.h"

#include "DomainModel/ViewObjects/ZuSBEBarEditLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEBarGroupLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "SectionBarEdit/ZuSBEDynamicInput.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "UI/ZuSBEHitServer.h"

namespace {

constexpr int kStepBoxOpen = 1;
constexpr int kShortestDrag = 2; // pixels

// The way is measured in pixels, so the zoom does not matter, and one axis is enough: a way of (2,
// 0) is a drag, (1, 1) is not.
bool isDrag(const KCoordTrans& trans, const hxr::CVec2<double>& from, const hxr::CVec2<double>& to)
{
    const hxr::CVec2<int> way = trans.WCTODC(to) - trans.WCTODC(from);
    return std::abs(way.x) >= kShortestDrag || std::abs(way.y) >= kShortestDrag;
}

// The label of a bar group or of a hoop: its bars light up with it.
const ZuSBEBaseVO* asLabelOfBars(const ZuSBESelectableObj* object)
{
    if (const auto* group = dynamic_cast<const ZuSBEBarGroupLabelVO*>(object))
        return group;
    const auto* label = dynamic_cast<const ZuSBEBarEditLabelVO*>(object);
    return label && label->getVOType() == VOHoopBarInfoLabel ? label : nullptr;
}

} // namespace

ZuSBEMultiSelectCmdState::ZuSBEMultiSelectCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info)
    : ZuSBESelectCmdState(owner, param, info), m_rectSelectVO(owner)
{
    m_selectTypes = {SelectablePointBar,        SelectableLineBar,       SelectablePolyLabel,
                     SelectableReadOnlyLabel,   SelectableEditLabel,     SelectableHoopLabel,
                     SelectableLineEndBarLabel, SelectableElevationLabel};
    m_hitVOTypes = {VOPointBar,  VOLineBar,       VOElevationLabel,  VOBarEditLabel,
                    VOSizeLabel, VOBarGroupLabel, VOLineEndBarLabel, VOHoopBarInfoLabel};
    // The box gets copies: a derived class that later changes the click filters leaves those of
    // the box as they are.
    m_boxSelectTypes = m_selectTypes;
    m_boxVOTypes = m_hitVOTypes;
}

void ZuSBEMultiSelectCmdState::doFinish(bool& ok)
{
    ZuSBESelectCmdState::doFinish(ok);
    showCursor(CursorInitial);
    hideRubberBand();
}

void ZuSBEMultiSelectCmdState::doCancel(bool& ok)
{
    ZuSBESelectCmdState::doCancel(ok);
    showCursor(CursorInitial);
    hideRubberBand();
    clearSelection();
    frame().doAfterSelectBars();
}

void ZuSBEMultiSelectCmdState::clearSelection() const
{
    viewModel().clearSelectedState();
}

void ZuSBEMultiSelectCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                           const Point& point)
{
    // The finish comes before the clearing, so it can still work with the selection. Any other
    // button but the left only clears.
    if (button == Qt::RightButton)
        finishExecute();
    if (button != Qt::LeftButton) {
        clearSelection();
        return;
    }

    repaint(); // comes later, with the selection as it is then
    // At step 1 with m_bRectClosed false, the button was released without a drag, and this press
    // sets the second corner.
    if (m_nStep == 0)
        doStep0MouseDown(point, modifiers);
    else if (!m_bRectClosed)
        multiSelect(point, modifiers);
}

void ZuSBEMultiSelectCmdState::doStep0MouseDown(const Point& point, Qt::KeyboardModifiers)
{
    m_rectStart = m_rectEnd = point;
    m_pSelectableObj = hitTest(point);
    // An object counts only where clicks are allowed. Without that mode a press on it opens a box,
    // just like a press on empty space.
    if (m_pSelectableObj && m_selectModes.contains(SelectByClick)) {
        m_pSelectableObj->setSelected(!m_pSelectableObj->selected());
        repaint();
        doAfterSelect();
    } else if (m_selectModes.contains(SelectByWindow) || m_selectModes.contains(SelectByCrossing)) {
        showCursor(CursorArrow);
        m_nStep = kStepBoxOpen;
    }
}

void ZuSBEMultiSelectCmdState::doMouseMove(Qt::MouseButtons, Qt::KeyboardModifiers, const Point& point)
{
    if (m_nStep != 0) {
        m_rectEnd = point;
        updateRubberBand();
    } else if (!m_selectModes.contains(SelectByClick)) {
        showCursor(CursorInitial);
    } else if (!hover(point)) {
        return;
    }
    m_pOwner->getDynamicInput()->setEditsVisible(false);
}

// False when there is nothing to hover over.
bool ZuSBEMultiSelectCmdState::hover(const Point& point)
{
    m_pSelectableObj = hitTest(point);
    // A group label can be hit while the group labels are switched off; it then gets the plain
    // arrow and lights up no bars.
    if (dynamic_cast<ZuSBEBarGroupLabelVO*>(m_pSelectableObj) && !m_pOwner->isBarGroupLabelsVisible()) {
        showCursor(CursorArrow);
        return false;
    }

    const ZuSBEBaseVO* label = asLabelOfBars(m_pSelectableObj);
    // Old highlights go before a label lights up its own bars, and also when the mouse is over
    // nothing.
    if (label || !m_pSelectableObj)
        viewModel().clearSnapState();
    if (label)
        viewModel().snapVOByEntityIDs(label->getEntityIDs(), true);
    updateCursor();
    return true;
}

void ZuSBEMultiSelectCmdState::doMouseUp(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                         const Point& point)
{
    hideRubberBand();
    repaint();
    if (button != Qt::LeftButton || m_nStep != kStepBoxOpen)
        return;
    // A release too close to the press leaves step 1 in place, and the box follows the mouse until
    // the next press.
    m_bRectClosed = isDrag(*m_pOwner->coordTrans(), m_rectStart, point);
    if (m_bRectClosed)
        multiSelect(point, modifiers);
}

void ZuSBEMultiSelectCmdState::multiSelect(const Point& point, Qt::KeyboardModifiers)
{
    m_rectEnd = point;
    if (m_nStep == kStepBoxOpen)
        showCursor(getCursor(false));
    // The step is reset before doAfterSelect, so an override already finds the command idle.
    m_nStep = 0;
    hxr::CBox2<double> asDragged;
    // The corners are not sorted: a drag from (5, 5) to (1, 1) gives minPt (5, 5), so the box
    // still carries its direction.
    asDragged.minPt = m_rectStart;
    asDragged.maxPt = m_rectEnd;
    m_pOwner->getHitServer()->selectByRect(m_boxVOTypes, m_boxSelectTypes, asDragged, kLengthTolerance);
    doAfterSelect();
}

void ZuSBEMultiSelectCmdState::updateRubberBand()
{
    if ((m_rectEnd - m_rectStart).Length() <= kLengthTolerance)
        return;
    // With both modes allowed, a drag from x = 4 to x = 10 is a window and drawn solid; from 10 to
    // 4, or straight up, it is a crossing and dotted.
    const bool isWindow = m_selectModes.contains(SelectByWindow) &&
                          (!m_selectModes.contains(SelectByCrossing) || m_rectEnd.x > m_rectStart.x);
    m_rectSelectVO->setRect(m_rectStart, m_rectEnd, isWindow ? PenSolid : PenDot);
}
