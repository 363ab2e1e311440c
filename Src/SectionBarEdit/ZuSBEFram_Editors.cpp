// The editors that commands open over the canvas, and the boxes for the ends of a row of bars.

#include "SectionBarEdit/ZuSBEFram.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/ZuSBEConfirmDlg.h"
#include "SectionBarEdit/BarInfoEditor.h"
#include "SectionBarEdit/HookEditor.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/Messages.h"
#include "StaticTexts/WindowTexts.h"

#include <QAction>
#include <QHBoxLayout>
#include <QMouseEvent>

namespace {

// From the corner of a label to that of its editor, in pixels.
constexpr QPoint kHorizontalShift(-10, 0);
// Ten pixels to the left and, as y grows downwards in a widget, ten down.
constexpr QPoint kVerticalShift(-10, 10);

constexpr int kStartEndGap = 2;
// The two values are separate bits, so they can be combined in one flag.
constexpr int kWithEnd = 1;
constexpr int kWithStart = 2;

} // namespace

// Both boxes start checked. Qt emits clicked for the user's clicks but not for setChecked, so the
// viewer learns of this initial state only through showStarEnd.
void ZuSBEFram::createZuSBEStartEndFrame()
{
    m_pStartEndFrame = new ZuSBEStartEndFrame(m_pBarViewer);
    m_pCheckStart = new VestraCheckBox(kCaptionWithStart, m_pStartEndFrame);
    m_pCheckEnd = new VestraCheckBox(kCaptionWithEnd, m_pStartEndFrame);
    auto* row = new QHBoxLayout(m_pStartEndFrame);
    for (VestraCheckBox* box : {m_pCheckStart, m_pCheckEnd}) {
        box->setObjectName("CheckStart");
        box->setChecked(true);
        row->addWidget(box);
        connect(box, &QCheckBox::clicked, this, &ZuSBEFram::doStarEndClick);
    }

    m_pStartEndFrame->setWindowFlags(Qt::CustomizeWindowHint);
    m_pStartEndFrame->setObjectName("ZuSBEFrame");
    // Gives the frame its natural size before the height is read for the strut. Margins are taken
    // off there because the layout adds them again.
    m_pStartEndFrame->adjustSize();
    // The form changes the font later: the width follows it, the height stays.
    row->addStrut(m_pStartEndFrame->rect().marginsRemoved(row->contentsMargins()).height());
    row->setSizeConstraint(QLayout::SetFixedSize);
}

// Both boxes checked give 2 | 1 = 3, the start alone 2, the end alone 1, and neither 0.
int ZuSBEFram::getContainStartEndPoint() const
{
    return (m_pCheckStart->isChecked() ? kWithStart : 0) | (m_pCheckEnd->isChecked() ? kWithEnd : 0);
}

void ZuSBEFram::doStarEndClick()
{
    m_pBarViewer->setStartEndFlag(getContainStartEndPoint());
}

// Sends the flag even if no box was clicked, so the viewer doesn't keep one from earlier. The
// frame is placed before it shows, to avoid a visible jump.
void ZuSBEFram::showStarEnd()
{
    doStarEndClick();
    placeStartEndFrame();
    m_pStartEndFrame->show();
}

// Stands to the right of the description frame: with that at x = 3 and 200 wide, this one starts
// at 3 + 200 + 2 = 205. The width is read at the time of the call, so a later change needs another
// call.
void ZuSBEFram::placeStartEndFrame()
{
    m_pStartEndFrame->move(m_pBarInfoFrame->pos() + QPoint(m_pBarInfoFrame->width() + kStartEndGap, 0));
}

ZuSBEStartEndFrame* ZuSBEFram::getBarInfoFrame() const
{
    return m_pBarInfoFrame;
}

void ZuSBEFram::readBarHistory(pelk::IElement* element)
{
    resetProp(element, zu::RebarUtil::GetElementType(element));
    m_pBarInfoFrame->readHistory();
}

void ZuSBEFram::readDefaultHistory(ZuBarKindHistory& pointBars, ZuBarKindHistory& lineBars,
                                   EnElmentType elementType)
{
    m_pBarInfoFrame->readDefaultHistory(pointBars, lineBars, elementType);
}

// If the canvas editor can't be left, the description isn't settled at all.
bool ZuSBEFram::settleTypedText()
{
    return m_pBarViewer->leaveEditor() && m_pBarInfoFrame->settle();
}

bool ZuSBEFram::finishEditeStateBarInfoFrame(QMouseEvent* event)
{
    // True lets the caller go on, with the typed text still pending.
    if (missing(event, "event为空") || event->button() == Qt::MiddleButton) // a pan interrupts nobody
        return true;
    return m_pBarInfoFrame->settle();
}

bool ZuSBEFram::tryActiveBarInfo()
{
    return m_pBarInfoFrame->apply();
}

bool ZuSBEFram::updateCurrentBarInfoRecord()
{
    return !missing(m_pBarViewer, "m_pBarViewer为空!") && m_pBarInfoFrame->updateRecord();
}

void ZuSBEFram::updateBarinfoEditText()
{
    m_pBarInfoFrame->replaceMixedMark();
}

void ZuSBEFram::setcomBoxPointSelectBarKindEnable()
{
    m_pBarInfoFrame->enableKind(PointBar, true);
}

QString ZuSBEFram::getBarsInfoString(const std::vector<ZuSBEBarEO*>& bars)
{
    return BarInfoEditor::textOf(bars);
}

void ZuSBEFram::setBarAreaPosition(const QString& text, const hxr::CBox2<double>& box, bool show)
{
    placeLabelEditor(m_pBarEdit, text, box, kHorizontalShift, show);
}

// Shares its editor with setEditAreaPositionVert, so a call to either replaces the text and place
// that the other has set.
void ZuSBEFram::setEditAreaPosition(const QString& text, const hxr::CBox2<double>& box, bool show)
{
    placeLabelEditor(m_pEditLable, text, box, kHorizontalShift, show);
}

// Text that isn't vertical gets no shift here, unlike in setEditAreaPosition.
void ZuSBEFram::setEditAreaPositionVert(const QString& text, const hxr::CBox2<double>& box,
                                        ZuSBETextDirection direction, bool show)
{
    placeLabelEditor(m_pEditLable, text, box, direction == TextVertical ? kVerticalShift : QPoint(), show);
}

void ZuSBEFram::placeLabelEditor(EditLableLineEdit* editor, const QString& text,
                                 const hxr::CBox2<double>& box, const QPoint& shift, bool show)
{
    // When hiding, text and box are ignored.
    if (!show)
        return hideEditor(editor);

    // The corner with the smallest x and the largest y, converted from drawing coordinates to
    // pixels of the canvas.
    const hxr::CVec2<int> corner = m_pBarViewer->coordTrans()->WCTODC({box.minPt.x, box.maxPt.y});
    editor->setText(text);
    // The width must be final before the move, which uses it to keep the editor inside the canvas.
    // On a canvas 800 wide, an editor of 120 can start at 680 at most: a corner at 750 gives 740
    // and is moved back to 680, while one at 5 gives -5 and is moved to 0.
    editor->fitWidthTo(text);
    editor->show();
    // Tab goes on to labels that are out of sight.
    editor->move(qBound(0, corner.x + shift.x(), m_pBarViewer->width() - editor->width()),
                 qBound(0, corner.y + shift.y(), m_pBarViewer->height() - editor->height()));
    // With everything selected, the first key typed replaces the old text.
    editor->selectAll();
    editor->setFocus(Qt::OtherFocusReason);
}

void ZuSBEFram::setEndEditVisible(bool show)
{
    setCommandEditorVisible(m_pEndEdit, show);
}

// Hiding the editor doesn't uncheck the action.
void ZuSBEFram::setElevEditVisible(bool show)
{
    setCommandEditorVisible(m_pElevEdit, show);
    if (show)
        setElevAcChecked(true);
}

void ZuSBEFram::setEditHookVisible(bool show)
{
    setCommandEditorVisible(m_pHookEditor, show);
}

ZuSBEStartEndFrame* ZuSBEFram::getEditHookFrame() const
{
    return m_pHookEditor;
}

void ZuSBEFram::setHookEditPosition(bool show, const hxr::CVec2<double>& point, const QString& angle,
                                    const QString& length, bool ofHoop, bool ofOpenBar)
{
    if (!show)
        return setEditHookVisible(false);

    // Filled and placed before it is shown, so the values of the previous hook don't appear first.
    m_pHookEditor->fill(m_nElementType, angle, length, ofHoop, ofOpenBar);
    const hxr::CVec2<int> corner = m_pBarViewer->coordTrans()->WCTODC(point);
    m_pHookEditor->moveInsideCanvas({corner.x, corner.y});
    setEditHookVisible(true);
    m_pHookEditor->focusLength(); // digits and Enter would go to the canvas, which has no use for them
}

// The result is true in every case and says nothing about the length; checkHookLengthValid tests
// that.
bool ZuSBEFram::getModifyHookInfo(QString& angle, QString& length) const
{
    angle = m_pHookEditor->angle();
    length = m_pHookEditor->length();
    return true;
}

// The text passed in is ignored: what counts is the present content of the hook editor. That is
// why checkCurHookLength can pass an empty one.
bool ZuSBEFram::checkHookLengthValid(const QString&, bool showMessage)
{
    const bool isValid = m_pHookEditor->isLengthValid();
    if (!isValid && showMessage)
        tellRefusal(kHookLengthRange);
    return isValid;
}

bool ZuSBEFram::checkCurHookLength()
{
    const bool isValid = checkHookLengthValid({}, true);
    // Brings the user back to the editor to correct the length after the message.
    if (!isValid)
        m_pHookEditor->setFocus(Qt::OtherFocusReason);
    return isValid;
}

void ZuSBEFram::setHookLengthState()
{
    m_pHookEditor->focusLength();
}

// Does nothing while the editor is hidden; the result tells whether it was shown.
bool ZuSBEFram::hookLengthChange()
{
    const bool isShown = m_pHookEditor->isVisible();
    if (isShown)
        m_pHookEditor->showSettings();
    return isShown;
}

// The viewer filters the editor's events only while it is shown. Showing it twice does no harm,
// since Qt moves a filter that is already installed and doesn't add a second one.
void ZuSBEFram::setCommandEditorVisible(QWidget* editor, bool show)
{
    if (show) {
        editor->show();
        editor->installEventFilter(m_pBarViewer);
    } else {
        // Removed first, so the viewer's filter no longer sees the events that hiding causes.
        editor->removeEventFilter(m_pBarViewer);
        hideEditor(editor);
    }
}

// The focus has to move before the widget is hidden, as Qt picks a successor while hiding. If
// nothing has the focus, or something outside the editor has it, it stays as it is.
void ZuSBEFram::hideEditor(QWidget* editor)
{
    // Qt would give the focus to the next widget: a description combo, which keeps Esc to itself.
    if (editor->isAncestorOf(focusWidget()))
        m_pBarViewer->setFocus(Qt::OtherFocusReason);
    editor->hide();
}
