// Editing a label in place: the commands for it, and the keys of the editors that the frame lays over it.

#include "SectionBarEdit/ZuSBEViewer.h"

#include "Common/VSRText.h"
#include "DomainModel/ViewObjects/ZuSBEBarEditLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/Commands/CommandTable.h"
#include "SectionBarEdit/Commands/ZuSBEModifyBarLabelCmdState.h"
#include "SectionBarEdit/Commands/ZuSBEModifyEditLabelCmdState.h"
#include "SectionBarEdit/Commands/ZuSBEModifyEndLabelCmdState.h"
#include "SectionBarEdit/Commands/ZuSBEModifyPolyLabelCmdState.h"
#include "SectionBarEdit/Commands/ZuSBERootCmdStatetate.h"
#include "SectionBarEdit/ZuSBEFram.h"

#include <QKeyEvent>

namespace {

constexpr int kNoParam = -1;

} // namespace

void ZuSBEViewer::bindModifyBarLabelCommand(const hxr::CVec2<double>*, ZuSBESelectableObj* label)
{
    startLabelCommand(CmdModifyBarLabel, [&](const ZuSBECmdInfo& info) {
        return std::make_unique<ZuSBEModifyBarLabelCmdState>(this, label, info, kNoParam);
    });
}

void ZuSBEViewer::bindModifyEditLabelCommand(const hxr::CVec2<double>*, ZuSBESelectableObj* label)
{
    startLabelCommand(CmdModifyEditLabel, [&](const ZuSBECmdInfo& info) {
        return std::make_unique<ZuSBEModifyEditLabelCmdState>(this, label, info, kNoParam);
    });
}

void ZuSBEViewer::bindModifyEndLabelCommand(const hxr::CVec2<double>*, ZuSBESelectableObj* label)
{
    startLabelCommand(CmdModifyEndLabel, [&](const ZuSBECmdInfo& info) {
        return std::make_unique<ZuSBEModifyEndLabelCmdState>(this, 0, info, label);
    });
}

void ZuSBEViewer::bindModifyPolyLabelCommand(const hxr::CVec2<double>*, ZuSBESelectableObj* label)
{
    startLabelCommand(CmdModifyPolyLabel, [&](const ZuSBECmdInfo& info) {
        return std::make_unique<ZuSBEModifyPolyLabelCmdState>(this, label, info, kNoParam);
    });
}

// The running command ends before the new state is made, not after: its end hides the editor and clears the
// callbacks, which the new one sets up at once.
void ZuSBEViewer::startLabelCommand(ZuSBECmdId id, const MakeLabelState& makeState)
{
    if (!m_pRootCmdState)
        return;
    const auto removals = getViewModel()->removals();
    m_pParent->settleTypedText();
    endRunningCommand();
    if (getViewModel()->removals() != removals) // the label has gone with it
        return;

    ZuSBECmdInfo info;
    info.nCmd = id;
    info.priority = ZuSBECmdInfo::kCommandPriority;
    m_pRootCmdState->setNextCmdState(makeState(info));
}

void ZuSBEViewer::setLocateEditLabelType(ZuSBEEditLabelType type)
{
    m_nLocateEditLabelType = type;
    if (missing(getViewModel(), "pViewModel为空!"))
        return;
    for (ZuSBEBaseVO* object : getViewModel()->getViewObjByType(VOBarEditLabel)) {
        auto* label = dynamic_cast<ZuSBEBarEditLabelVO*>(object);
        if (label && label->getLabelType() == type) {
            bindModifyEditLabelCommand(nullptr, label);
            return;
        }
    }
}

// The editor would stay where it is while its label moves away.
void ZuSBEViewer::endLabelEdit()
{
    if (isRunning(EditsLabel))
        cancelExecute();
}

bool ZuSBEViewer::leaveEditor()
{
    return isForbiddenEdit() || !runningCommand() || m_pRootCmdState->deepest()->leaveEditor();
}

// Callbacks are called as copies: a state that ends itself in one of them clears both, and lives until it returns.
void ZuSBEViewer::paramEditKeyDown(QLineEdit* edit, QKeyEvent* event)
{
    if (missing(edit, "pEditLable为空") || missing(event, "event为空"))
        return;
    const auto called = m_pRootCmdState ? m_pRootCmdState->deepest() : nullptr;
    switch (event->key()) {
    case Qt::Key_Escape:
        cancelExecute();
        break;
    case Qt::Key_Tab:
    case Qt::Key_Backtab:
        if (const AcceptParamEdit accept = getOnAcceptParamEdit())
            accept(edit->text(), false);
        break;
    case Qt::Key_Return:
    case Qt::Key_Enter:
        acceptParamEdit(edit->text());
        break;
    default:
        break;
    }
    update();
}

void ZuSBEViewer::acceptParamEdit(QString text)
{
    if (isForbiddenEdit())
        return;
    if (isRunning(ReadsBarText)) // "a8-200" is quicker to type than "A8@200"
        text = upperCase(trim(text)).replace('-', '@');
    const AcceptParamEdit accept = getOnAcceptParamEdit();
    if (!accept || !accept(text, true))
        return;

    if (runningCommand() && !isRunning(ReloadsSection))
        calcAndSaveSectionEditData();
    if (const AfterParamEdit after = getAfterParamEdit())
        after();
}

void ZuSBEViewer::setBarAreaPosition(const QString& text, const hxr::CBox2<double>& box, bool show)
{
    if (m_pParent)
        m_pParent->setBarAreaPosition(text, box, show);
}

void ZuSBEViewer::setEditAreaPosition(const QString& text, const hxr::CBox2<double>& box, bool show)
{
    if (m_pParent)
        m_pParent->setEditAreaPosition(text, box, show);
}

void ZuSBEViewer::setEditAreaPositionVert(const QString& text, const hxr::CBox2<double>& box,
                                          ZuSBETextDirection direction, bool show)
{
    if (m_pParent)
        m_pParent->setEditAreaPositionVert(text, box, direction, show);
}
