// The editors that commands open over the canvas, and the boxes for the ends of a row of bars.

#include "SectionBarEdit/ZuSBEFram.h"

#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/WindowTexts.h"

#include <QAction>
#include <QHBoxLayout>

namespace {

// From the corner of a label to that of its editor, in pixels.
constexpr QPoint kHorizontalShift(-10, 0);
constexpr QPoint kVerticalShift(-10, 10);

constexpr int kStartEndGap = 2;
constexpr int kWithEnd = 1;
constexpr int kWithStart = 2;

} // namespace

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
    }
    connect(m_pCheckStart, &QCheckBox::clicked, this, &ZuSBEFram::doStartClick);
    connect(m_pCheckEnd, &QCheckBox::clicked, this, &ZuSBEFram::doEndClick);

    m_pStartEndFrame->setWindowFlags(Qt::CustomizeWindowHint);
    m_pStartEndFrame->setObjectName("ZuSBEFrame");
    m_pStartEndFrame->adjustSize();
    // The form changes the font later: the width follows it, the height stays.
    row->addStrut(m_pStartEndFrame->rect().marginsRemoved(row->contentsMargins()).height());
    row->setSizeConstraint(QLayout::SetFixedSize);
}

int ZuSBEFram::getContainStartEndPoint() const
{
    return (m_pCheckStart->isChecked() ? kWithStart : 0) | (m_pCheckEnd->isChecked() ? kWithEnd : 0);
}

void ZuSBEFram::doStarEndClick()
{
    m_pBarViewer->setStartEndFlag(getContainStartEndPoint());
}

void ZuSBEFram::showStarEnd()
{
    doStarEndClick();
    placeStartEndFrame();
    m_pStartEndFrame->show();
}

void ZuSBEFram::placeStartEndFrame()
{
    m_pStartEndFrame->move(m_pBarInfoFrame->pos() + QPoint(m_pBarInfoFrame->width() + kStartEndGap, 0));
}

void ZuSBEFram::setBarAreaPosition(const QString& text, const hxr::CBox2<double>& box, bool show)
{
    placeLabelEditor(m_pBarEdit, text, box, kHorizontalShift, show);
}

void ZuSBEFram::setEditAreaPosition(const QString& text, const hxr::CBox2<double>& box, bool show)
{
    placeLabelEditor(m_pEditLable, text, box, kHorizontalShift, show);
}

void ZuSBEFram::setEditAreaPositionVert(const QString& text, const hxr::CBox2<double>& box,
                                        ZuSBETextDirection direction, bool show)
{
    placeLabelEditor(m_pEditLable, text, box, direction == TextVertical ? kVerticalShift : QPoint(), show);
}

void ZuSBEFram::placeLabelEditor(EditLableLineEdit* editor, const QString& text,
                                 const hxr::CBox2<double>& box, const QPoint& shift, bool show)
{
    if (!show)
        return hideEditor(editor);

    const hxr::CVec2<int> corner = m_pBarViewer->coordTrans()->WCTODC({box.minPt.x, box.maxPt.y});
    editor->setText(text);
    editor->fitWidthTo(text);
    editor->show();
    // Tab goes on to labels that are out of sight.
    editor->move(qBound(0, corner.x + shift.x(), m_pBarViewer->width() - editor->width()),
                 qBound(0, corner.y + shift.y(), m_pBarViewer->height() - editor->height()));
    editor->selectAll();
    editor->setFocus(Qt::OtherFocusReason);
}

void ZuSBEFram::setEndEditVisible(bool show)
{
    setCommandEditorVisible(m_pEndEdit, show);
}

void ZuSBEFram::setElevEditVisible(bool show)
{
    setCommandEditorVisible(m_pElevEdit, show);
    if (show)
        setElevAcChecked(true);
}

void ZuSBEFram::setEditHookVisible(bool show)
{
    setCommandEditorVisible(m_pEditHookFrame, show);
}

void ZuSBEFram::setCommandEditorVisible(QWidget* editor, bool show)
{
    if (show) {
        editor->show();
        editor->installEventFilter(m_pBarViewer);
    } else {
        editor->removeEventFilter(m_pBarViewer);
        hideEditor(editor);
    }
}

void ZuSBEFram::hideEditor(QWidget* editor)
{
    // Qt would give the focus to the next widget: a description combo, which keeps Esc to itself.
    if (editor->isAncestorOf(focusWidget()))
        m_pBarViewer->setFocus(Qt::OtherFocusReason);
    editor->hide();
}
