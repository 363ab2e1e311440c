// Life of the working window, its member, its canvas and its events.

#include "SectionBarEdit/ZuSBEFram.h"

#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/BarInfoEditor.h"
#include "SectionBarEdit/HookEditor.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "SectionBarEdit/ZuStatusOptionButton.h"
#include "Widgets/TQVStyle.h"

#include <QKeyEvent>
#include <QLabel>

namespace {

int pressedKey(const QEvent& event) // 0 for other events
{
    return event.type() == QEvent::KeyPress ? static_cast<const QKeyEvent&>(event).key() : 0;
}

bool isUndoOrRedo(const QEvent& event)
{
    // The modifiers must be Ctrl alone: Ctrl+Z matches, Ctrl+Shift+Z doesn't. The cast is reached
    // only for a key press, as pressedKey gives 0 for other events.
    return (pressedKey(event) == Qt::Key_Z || pressedKey(event) == Qt::Key_Y) &&
           static_cast<const QKeyEvent&>(event).modifiers() == Qt::ControlModifier;
}

} // namespace

ZuSBEFram::ZuSBEFram(QWidget* parent) : QMainWindow(parent)
{
    setObjectName("ZuSBEFram");
    setupUi();
    // Pop-up menus come from the canvas's doPopupMenu signal instead.
    setContextMenuPolicy(Qt::NoContextMenu);
    connect(TQVStyleData::getInstance(), &TQVStyleData::skinChanged, this, &ZuSBEFram::onThemeChanged);
}

ZuSBEFram::~ZuSBEFram()
{
    setForbiddenEdit(true); // a text that is being typed is dropped, not applied
    m_pBarViewer->cancelExecute();
    m_pBarViewer->endRunningCommand();
    setSpaceWidgetsNull();

    removeEventFilter(this); // it asks the canvas, also while that one leaves its parent
    // Its states call the window as they die, so it can't wait for the base class.
    delete m_pBarViewer;
    // Deleting a child also takes it off its parent's list, so the base class doesn't delete it a
    // second time.
    m_pBarViewer = nullptr;
}

void ZuSBEFram::setupUi()
{
    // The tool bars come before the actions, which become their children.
    createToolBar();
    createAction();
    creatSpaceWidgets();
    createStatusBar();
    for (QWidget* widget : std::initializer_list<QWidget*>{m_pOrthoBtn, m_pMidBtn, m_pVertPerBtn,
                                                           m_acDynInputSnap, m_pCoordLabel})
        widget->hide(); // the host decides whether they are shown

    createSBEViewFrame();
    // Only after the canvas is there, because eventFilter asks it whether editing is forbidden.
    installEventFilter(this);
    connect(m_pBarViewer, &ZuSBEViewer::doPopupMenu, this, &ZuSBEFram::showPopupMenu);
}

void ZuSBEFram::createSBEViewFrame()
{
    m_pBarViewer = new ZuSBEViewer(this);
    m_pHookEditor = new HookEditor(m_pBarViewer);
    // Made before the description box, which is given its height.
    createZuSBEStartEndFrame();
    m_pBarInfoFrame = new BarInfoEditor(m_pBarViewer, m_pStartEndFrame->height());
    m_pBarInfoFrame->installEventFilter(this);
    connect(m_pBarInfoFrame, &BarInfoEditor::selectionRetyped, this, &ZuSBEFram::doAfterSelectBars);

    m_pEndEdit = new VestraLineEdit(m_pBarViewer);
    m_pElevEdit = new VestraLineEdit(m_pBarViewer);
    m_pBarEdit = new EditLableLineEdit(m_pBarViewer);
    m_pEditLable = new EditLableLineEdit(m_pBarViewer);
    // A child made before its parent is shown would appear together with it, so each is hidden
    // until it is needed.
    for (QWidget* editor : std::initializer_list<QWidget*>{m_pHookEditor, m_pStartEndFrame, m_pBarInfoFrame,
                                                           m_pEndEdit, m_pElevEdit, m_pBarEdit, m_pEditLable})
        editor->hide();
    m_pBarEdit->installEventFilter(this);
    // textEdited comes from typing only; a text set by code doesn't change the width here.
    connect(m_pBarEdit, &QLineEdit::textEdited, m_pBarEdit, &EditLableLineEdit::fitWidthTo);
    connect(m_pEditLable, &QLineEdit::textEdited, m_pEditLable, &EditLableLineEdit::fitWidthTo);

    setCentralWidget(m_pBarViewer);
    m_pBarViewer->autoAlignBar(true);
    applyDynamicInputToggle();
}

void ZuSBEFram::resetProp(pelk::IElement* element, EnElmentType elementType)
{
    // Only notes the member and its type; the section is loaded by syncAllData, which the form
    // calls afterwards.
    m_pElement = element;
    m_nElementType = elementType;
    m_pBarInfoFrame->setMember(elementType);
}

void ZuSBEFram::syncAllData(pelk::IElement* element)
{
    // The document's stored toggles are read first, so that the dynamic input applied next follows
    // them.
    loadSnapState();
    applyDynamicInputToggle();
    // On false the marks, the axis flag and the zoom stay as they were.
    if (!m_pBarViewer->syncAllData(element))
        return;

    m_bAxisVisible = true; // the scene has forgotten what was hidden
    resetMark();
    execute(CmdZoomAll, 0);
}

void ZuSBEFram::syncSectionPoly()
{
    // What is running is cancelled and finished first, so that no command goes on with the outline
    // being replaced.
    execute(CmdCancel, 0);
    execute(CmdFinish, 0);
    m_pBarViewer->syncSectionPoly();
    execute(CmdZoomAll, 0);
}

void ZuSBEFram::setForbiddenEdit(bool forbidden)
{
    m_pBarViewer->setForbiddenEdit(forbidden);
}

ZuSBEPointBarType ZuSBEFram::getPointBarType() const
{
    // m_nPointBarType may still be vertical from a former member; for a kind without types of bars
    // it is passed over, not reset, and the answer is horizontal.
    return kindOf(m_nElementType).hasTypesOfBars ? m_nPointBarType : HorizontalPointBar;
}

void ZuSBEFram::updataFramOnViewer()
{
    m_pHookEditor->update();
    m_pStartEndFrame->update();
    m_pBarInfoFrame->update();
    showPrompt();
    m_pMainToolBar->update();
}

void ZuSBEFram::paintEvent(QPaintEvent* event)
{
    showPrompt();
    QMainWindow::paintEvent(event);
}

void ZuSBEFram::mousePressEvent(QMouseEvent* event)
{
    finishEditeStateBarInfoFrame(event);
    QMainWindow::mousePressEvent(event);
}

bool ZuSBEFram::eventFilter(QObject* watched, QEvent* event)
{
    if (missing(watched, "pObj为空") || missing(event, "pEvent为空"))
        return false;
    // Stands before the check for forbidden editing, so the start and end frame is placed anew in
    // that state too.
    if (watched == m_pBarInfoFrame && event->type() == QEvent::Resize)
        placeStartEndFrame();
    // While editing is forbidden nothing below applies: undo and redo aren't held back, and hiding
    // the label editor doesn't enable the menus.
    if (m_pBarViewer->isForbiddenEdit())
        return QMainWindow::eventFilter(watched, event);

    if (watched == m_pBarEdit) {
        if (event->type() == QEvent::Hide)
            setAllMenuEnable(true);
    } else if (watched == this && isUndoOrRedo(*event)) { // they would undo the host's work, not the editor's
        setFocus();
        return true;
    }
    return QMainWindow::eventFilter(watched, event);
}
