/*
 * Left presses collect hooks in m_selViewobjs, the editor opens with the texts those hooks share,
 * and what was typed is written back hook by hook. m_nStep follows this path: presses lead to
 * HooksPicked, the first doFinish to EditorOpen, and a second one applies, provided the frame's
 * length check passes. Closing goes through acceptModifySelHooks, which also deselects the hooks
 * and resets the step, whether or not the edit is applied.
 */
#include "SectionBarEdit/Commands/ZuSBEEditHookCmdState.h"

#include "Common/VSRNumber.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEHoopBarHookEditRule.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjects/ZuSBELineHookBarVO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/HookEditor.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/HookCaptions.h"
#include "StaticTexts/Markers.h"

#include <algorithm>

namespace {

constexpr int kCursorOverColumnBar = 1;

struct CommonHookTexts
{
    QString angle;
    QString length;
    bool hasHoop = false;
    bool hasOpenBar = false;
};

// Takes the list by value, so that sorting it leaves the order of the user's picks alone. The
// first hook supplies the texts and the later ones are compared with them.
CommonHookTexts commonTextsOf(QList<ZuSBELineHookBarVO*> hooks, const ZuSBECurHookInfo* table)
{
    std::stable_sort(hooks.begin(), hooks.end(), [](const auto* a, const auto* b) {
        return a->lineBar()->getSBEID() < b->lineBar()->getSBEID();
    });

    CommonHookTexts common;
    // An empty shared text counts as not set yet and takes the first text it meets; after that it
    // keeps this text and answers whether the next one equals it.
    const auto agrees = [](QString& shared, const QString& text) {
        if (shared.isEmpty())
            shared = text;
        return shared == text;
    };
    bool isSameAngle = true;
    bool isSameLength = true;
    for (const ZuSBELineHookBarVO* picked : hooks) {
        if (common.hasHoop && common.hasOpenBar) {
            common.angle.clear();
            common.length.clear();
            break;
        }
        const ZuSBELineBarEO& bar = *picked->lineBar();
        const ZuSBELineHookBarEO& hook = *picked->hookBar();
        (bar.getIsHoopBar() ? common.hasHoop : common.hasOpenBar) = true;
        isSameAngle &= agrees(common.angle, HOOK_ANGLE_CAPTIONS[hook.getHookType()]);
        // Without a table no length can be worked out, and the common length stays empty.
        if (table)
            isSameLength &= agrees(common.length, floatToStr(hook.getHookLength(*table, bar.getBarLevel(0))));
    }

    // Differing angles outweigh everything and leave both texts empty. With one angle but lengths
    // of 100 and 120, the angle stays and the length becomes the mark for mixed values.
    if (!isSameAngle) {
        common.angle.clear();
        common.length.clear();
    } else if (!isSameLength) {
        common.length = MIXED_VALUES_MARK;
    }
    return common;
}

} // namespace

void ZuSBEEditHookCmdState::doMouseMove(Qt::MouseButtons, Qt::KeyboardModifiers, const Point& point)
{
    if (m_nStep == EditorOpen || !hitTest({VOLineBar}, {SelectableLineBar, SelectableTieBar}, point)) {
        showCursor(CursorNothingPicked);
    } else if (isColumnElementType(frame().getElementType())) {
        showCursor(kCursorOverColumnBar);
        // The qualified call reaches Qt's own setCursor, whatever the viewer declares under that
        // name.
        m_pOwner->QWidget::setCursor(Qt::PointingHandCursor);
    } else {
        showCursor(CursorPicked);
    }
    // Follows the mouse only while hooks are being picked, so that the editor opens where the
    // mouse is and the point then stays put.
    if (m_nStep == HooksPicked)
        m_editorPoint = point;
    repaint();
}

void ZuSBEEditHookCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers, const Point& point)
{
    if (button != Qt::LeftButton)
        return;
    // This press only drops the edit; it doesn't pick the hook under it as well.
    if (m_nStep == EditorOpen)
        return acceptModifySelHooks(false);

    m_editorPoint = point;
    auto* hook = dynamic_cast<ZuSBELineHookBarVO*>(hitTest({VOLineHook}, {SelectableLineHook}, point));
    // Both parts are checked before a hook enters the list, because commonTextsOf and
    // modifySelHooks use them unchecked.
    if (hook && !missing(hook->lineBar(), "pLineBarEo为空。") && hook->hookBar())
        togglePicked(*hook);
    // Taking back the last pick returns to NothingPicked, where doFinish ends the command.
    m_nStep = m_selViewobjs.isEmpty() ? NothingPicked : HooksPicked;
    repaint();
}

void ZuSBEEditHookCmdState::togglePicked(ZuSBELineHookBarVO& hook)
{
    // removeOne answers whether the hook was in the list, which makes a second press take it out
    // again and keeps it from being listed twice.
    const bool wasPicked = m_selViewobjs.removeOne(&hook);
    if (!wasPicked)
        m_selViewobjs.append(&hook);
    hook.setSelected(!wasPicked);
}

void ZuSBEEditHookCmdState::doFinish(bool& ok)
{
    ok = m_nStep == NothingPicked;
    if (ok)
        return;
    if (m_nStep == HooksPicked) {
        dealHookEditFrame(m_editorPoint);
        // If the length check fails in the branch below, this step is kept and the editor stays
        // open for a correction.
        m_nStep = EditorOpen;
    } else if (frame().checkCurHookLength()) {
        acceptModifySelHooks(true);
    }
}

void ZuSBEEditHookCmdState::doCancel(bool& ok)
{
    ok = true;
    acceptModifySelHooks(false);
}

void ZuSBEEditHookCmdState::doKeyDown(int key, Qt::KeyboardModifiers)
{
    if (key == Qt::Key_Escape)
        return acceptModifySelHooks(false);
    if (key != Qt::Key_Return && key != Qt::Key_Enter)
        return;
    if (frame().checkHookLengthValid({}, true))
        acceptModifySelHooks(true);
    else
        frame().setHookLengthState();
}

void ZuSBEEditHookCmdState::dealHookEditFrame(const Point& point)
{
    const CommonHookTexts common = commonTextsOf(m_selViewobjs, section().curHookInfo());
    frame().setHookEditPosition(true, point, common.angle, common.length, common.hasHoop, common.hasOpenBar);
}

// One by one: what the editor leaves open, as the hooks differ in it, each of them keeps. Only a new angle brings the
// length of the table along.
void ZuSBEEditHookCmdState::modifySelHooks()
{
    QString angle;
    QString length;
    frame().getModifyHookInfo(angle, length);
    const bool keepsLengths = length == MIXED_VALUES_MARK;
    if (angle.isEmpty() && !HookEditor::isHookLength(length))
        return;

    bool isChanged = false;
    for (const ZuSBELineHookBarVO* picked : std::as_const(m_selViewobjs)) {
        const QString& formerAngle = HOOK_ANGLE_CAPTIONS[picked->hookBar()->getHookType()];
        // With the lengths left open, a hook that already has the chosen angle must be skipped, or
        // the edit would replace its own length by that of the table.
        if (keepsLengths && angle == formerAngle)
            continue;
        // A new string for each hook, so that nothing the rule may write into it reaches the next
        // one.
        QString ownLength = keepsLengths ? QString() : length;
        isChanged |= ZuSBEHoopBarHookEditRule::editHookBar({{picked->lineBar(), {picked->hookBar()}}},
                                                           angle.isEmpty() ? formerAngle : angle, ownLength,
                                                           section().curHookInfo());
    }
    if (isChanged) {
        // Deselected before the recalculation, so that the list holds no view objects while it
        // runs.
        clearSelHooks();
        m_pOwner->calcAndSaveSectionEditData();
    }
}

void ZuSBEEditHookCmdState::acceptModifySelHooks(bool apply)
{
    // Has to come first, since it needs both the picked hooks and the texts in the editor. It may
    // already have emptied the list; clearing it again does no harm.
    if (apply)
        modifySelHooks();
    clearSelHooks();
    frame().setHookEditPosition(false, {}, {}, {}, false, false);
    m_nStep = NothingPicked;
    repaint();
}

void ZuSBEEditHookCmdState::clearSelHooks()
{
    // The list is emptied before the loop starts, which then runs over the former contents.
    for (ZuSBELineHookBarVO* picked : std::exchange(m_selViewobjs, {}))
        picked->setSelected(false);
}
