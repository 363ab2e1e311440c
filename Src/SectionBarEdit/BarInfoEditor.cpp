#include "SectionBarEdit/BarInfoEditor.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"
#include "DomainModel/EntityObjects/ZuSBEBarEO.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/BarText.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/ZuSBEConfirmDlg.h"
#include "SectionBarEdit/ZuSBEDynamicInput.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/DefaultBarInfos.h"
#include "StaticTexts/Markers.h"
#include "StaticTexts/Messages.h"
#include "StaticTexts/WindowTexts.h"
#include "Widgets/VestraControls.h"

#include <QApplication>
#include <QHBoxLayout>
#include <QKeyEvent>
#include <QLabel>

#include <algorithm>

namespace {

constexpr int kLabelWidth = 60;
constexpr int kLeastComboWidth = 135;
constexpr int kVisibleItems = 8;
constexpr QMargins kFrameMargins(0, 6, 6, 6);
constexpr QPoint kFramePlace(3, 3);

QString defaultBarInfo(EnElmentType member, ZuSBEBarType kind)
{
    if (isColumnElementType(member))
        return kind == PointBar ? DEFAULT_POINT_BAR_INFO_COLUMN : DEFAULT_LINE_BAR_INFO_COLUMN;
    if (isRFElementType(member))
        return kind == PointBar ? DEFAULT_POINT_BAR_INFO_RF : DEFAULT_LINE_BAR_INFO_RF;
    return kind == PointBar ? DEFAULT_POINT_BAR_INFO : DEFAULT_LINE_BAR_INFO;
}

QString formatHint(EnElmentType member, ZuSBEBarType kind) // empty for an unknown member
{
    if (isColumnElementType(member))
        return kind == PointBar ? kFormatColumnPointBar : kFormatColumnLineBar;
    if (isRFElementType(member))
        return kind == PointBar ? kFormatRFPointBar : kFormatRFLineBar;
    return isCustomLineElementType(member) ? kFormatCustomLineBar : QString();
}

// A notch of the wheel would give the selected bars another text.
class BarInfoCombo : public VestraComboBox
{
public:
    using VestraComboBox::VestraComboBox;

private:
    void wheelEvent(QWheelEvent* event) override { event->ignore(); }
};

void toggleTextSelection(QLineEdit& edit)
{
    if (edit.hasSelectedText())
        edit.deselect();
    else
        edit.selectAll();
}

// " c020-150" is "C20@150".
QString fixBarInfoString(const QString& typed)
{
    return trimStringIgnoreSpaceAndZero(typed.toUpper()).replace('-', '@');
}

} // namespace

BarInfoEditor::BarInfoEditor(ZuSBEViewer* canvas, int height) : ZuSBEStartEndFrame(canvas), m_canvas(*canvas)
{
    auto* label = new QLabel(kCaptionBarInfo, this);
    label->setObjectName("BarTypeLabel");
    label->setAlignment(Qt::AlignRight | Qt::AlignVCenter);
    label->setMinimumWidth(kLabelWidth);
    label->setContentsMargins(kFrameMargins.right(), 0, 0, 0);
    m_pointBars.combo = makeCombo(PointBar, "m_comBoxPointSelectBarKind");
    m_lineBars.combo = makeCombo(LineBar, "m_comBoxLineSelectBarKind");

    auto* row = new QHBoxLayout(this);
    row->setContentsMargins(kFrameMargins);
    row->addWidget(label);
    row->addWidget(m_pointBars.combo);
    row->addWidget(m_lineBars.combo);
    row->addStrut(height - kFrameMargins.top() - kFrameMargins.bottom());
    row->setSizeConstraint(QLayout::SetFixedSize); // as wide as the shown combo needs

    move(kFramePlace);
    setWindowFlags(Qt::CustomizeWindowHint);
    setObjectName("ZuSBEFrame");
}

QComboBox* BarInfoEditor::makeCombo(ZuSBEBarType kind, const char* name)
{
    auto* combo = new BarInfoCombo(this);
    combo->setObjectName(name);
    combo->setMinimumWidth(kLeastComboWidth);
    combo->setMaxVisibleItems(kVisibleItems);
    combo->setSizeAdjustPolicy(QComboBox::AdjustToContents);
    combo->setContextMenuPolicy(Qt::NoContextMenu);
    combo->setLineEdit(new VestraLineEdit(combo));
    combo->setInsertPolicy(QComboBox::NoInsert); // the list is the history
    combo->setCompleter(nullptr);                // it would make "C10@100/200" of a typed "C10@100"
    combo->installEventFilter(this);
    combo->lineEdit()->installEventFilter(this);
    connect(combo, qOverload<int>(&QComboBox::currentIndexChanged), this, [=, this](int index) {
        if (m_isArmed && !m_canvas.isForbiddenEdit() &&
            combo->itemText(index) != of(kind).history.currentText)
            apply();
    });
    const auto noteEntry = [=, this] {
        if (!m_isArmed || m_canvas.isForbiddenEdit())
            return;
        m_entry = {kind, m_canvas.getViewModel()->getSelectedIDs()};
        updateRecord(); // for the preview of the next bar
    };
    connect(combo, &QComboBox::editTextChanged, this, noteEntry);
    connect(combo, &QComboBox::textActivated, this, [=, this] {
        noteEntry(); // also of the item that it shows already
        leave();
    });
    return combo;
}

// Not by the window's radios: a click has pressed them before anything else is known.
ZuSBEBarType BarInfoEditor::shownKind() const
{
    return m_pointBars.combo->isHidden() ? LineBar : PointBar;
}

void BarInfoEditor::setMember(EnElmentType member)
{
    if (std::exchange(m_member, member) != member)
        readBarKindHistory(m_pointBars.history, m_lineBars.history, member);
}

void BarInfoEditor::showKind(ZuSBEBarType kind, bool visible)
{
    const auto disarmed = disarm(); // a combo that goes loses the focus, but not its text
    of(kind).combo->setVisible(visible);
}

void BarInfoEditor::enableKind(ZuSBEBarType kind, bool enabled)
{
    const auto disarmed = disarm();
    of(kind).combo->setEnabled(enabled);
}

void BarInfoEditor::enableKinds(bool enabled)
{
    enableKind(PointBar, enabled);
    enableKind(LineBar, enabled);
}

void BarInfoEditor::showText(QComboBox* combo, const QString& text)
{
    const auto disarmed = disarm();
    combo->setCurrentIndex(combo->findText(text)); // so that choosing any other item is a change
    combo->setEditText(text);
    m_entry = {};
}

void BarInfoEditor::showTextOfSelection(ZuSBEBarType kind, const QString& text)
{
    of(kind).selectionText = text;
    if (text != MIXED_VALUES_MARK)
        of(kind).history.currentText = text;
    showText(of(kind).combo, text);
}

void BarInfoEditor::showHistory(QComboBox* combo, const ZuBarKindHistory& history)
{
    const auto disarmed = disarm();
    combo->clear();
    combo->addItems(history.texts);
    showText(combo, history.currentText);
}

void BarInfoEditor::showLastTexts()
{
    showText(m_pointBars.combo, m_pointBars.history.currentText);
    showText(m_lineBars.combo, m_lineBars.history.currentText);
    updateRecord(); // the next bar is what the combo says, not what was typed last
}

void BarInfoEditor::replaceMixedMark()
{
    if (m_pointBars.combo->currentText() == MIXED_VALUES_MARK ||
        m_lineBars.combo->currentText() == MIXED_VALUES_MARK)
        showLastTexts();
}

void BarInfoEditor::keepForNewPointBars()
{
    if (m_entry.kind == PointBar)
        m_entry.barIDs.clear();
}

void BarInfoEditor::readHistory()
{
    readBarKindHistory(m_pointBars.history, m_lineBars.history, m_member);
    readDefaultHistory(m_pointBars.history, m_lineBars.history, m_member);
}

void BarInfoEditor::readDefaultHistory(ZuBarKindHistory& pointBars, ZuBarKindHistory& lineBars,
                                       EnElmentType member)
{
    for (const ZuSBEBarType kind : {PointBar, LineBar}) {
        ZuBarKindHistory& history = kind == PointBar ? pointBars : lineBars;
        if (history.currentText.isEmpty()) {
            history.currentText = defaultBarInfo(m_member, kind);
            history.texts = QStringList(history.currentText);
            history.count = 1;
            writeBarKindHistory(pointBars, lineBars, member);
        }
        showHistory(of(kind).combo, history);
    }
}

void BarInfoEditor::remember(ZuSBEBarType kind, const QString& text)
{
    ZuBarKindHistory& history = of(kind).history;
    history.currentText = text;
    if (!history.texts.contains(text)) {
        history.texts.append(text);
        ++history.count;
    }
    writeBarKindHistory(m_pointBars.history, m_lineBars.history, m_member);
    showHistory(of(kind).combo, history);
}

// The combo shows an applied hoop text without its limbs.
ZuSBEBarInfoRecord BarInfoEditor::record(ZuSBEBarType kind)
{
    const QString text = fixBarInfoString(of(kind).combo->currentText());
    const ZuSBEBarInfoRecord current = m_canvas.getAppService()->getCurrentBarInfoRecord();
    const bool isApplied = kind == current.type && text == ZuSBECommon::deleteLimb(current.text);
    return isApplied && !m_entry.kind ? current : ZuSBEBarInfoRecord{text, kind};
}

bool BarInfoEditor::updateRecord()
{
    return m_canvas.getAppService()->setCurrentBarInfoRecord(record(shownKind()));
}

bool BarInfoEditor::settle()
{
    if (m_canvas.isForbiddenEdit() || !m_canvas.getSectionBarEO())
        return true;
    if (m_entry.kind)
        return apply(*m_entry.kind);
    leave();
    return true;
}

bool BarInfoEditor::apply()
{
    return apply(shownKind());
}

bool BarInfoEditor::apply(ZuSBEBarType kind)
{
    const ZuSBEMsgBoxActivator messages;
    const auto disarmed = disarm();
    leave();

    const ZuSBEBarInfoRecord typed = record(kind);
    if (typed.text == MIXED_VALUES_MARK && of(kind).selectionText == MIXED_VALUES_MARK)
        return true; // the selected bars keep their differing descriptions

    if (!m_canvas.getAppService()->setCurrentBarInfoRecord(typed)) {
        refuse(kind);
        return false;
    }
    if (kind == LineBar)
        applyToLineBars(typed.text);
    else
        applyToPointBars(typed.text);
    updateRecord(); // the next bar is what the combo says now
    return true;    // also when the selected bars have refused the text
}

// The selected bars, if the text of this kind's combo is meant for them. Any other text is left over from
// other bars, or is that of new ones.
std::vector<ZuSBEBarEO*> BarInfoEditor::barsToRetype(ZuSBEBarType kind)
{
    const ZuSBEViewModel& shown = *m_canvas.getViewModel();
    const std::vector<ZuSBEBarEO*> bars = shown.getSelectedEO();
    const auto isOfKind = [kind](const ZuSBEBarEO* bar) { return bar->isPoint() == (kind == PointBar); };
    if (bars.empty() || m_entry != Entry{kind, shown.getSelectedIDs()} ||
        !std::ranges::all_of(bars, isOfKind))
        return {};

    emit selectionRetyped(); // reads their present text: a command that picks bars doesn't tell the window
    return of(kind).combo->isEnabled() ? bars : std::vector<ZuSBEBarEO*>();
}

void BarInfoEditor::recalculate()
{
    m_canvas.calcAndSaveSectionEditData();
    m_canvas.update();
}

void BarInfoEditor::applyToLineBars(const QString& text)
{
    std::vector<ZuSBEBarEO*> bars = barsToRetype(LineBar);
    if (!bars.empty() && m_lineBars.selectionText != text) {
        const QString before = textOf(bars);
        const bool accepted = ZuSBEViewerService::modifyLineBarInfo(m_canvas.getSectionBarEO(), bars, text);
        if (!accepted || textOf(bars) != before) {
            if (accepted)
                recalculate();
            m_lineBars.selectionText.clear();
            emit selectionRetyped();
        }
    }
    remember(LineBar, ZuSBECommon::deleteLimb(text));
}

void BarInfoEditor::applyToPointBars(QString text)
{
    std::vector<ZuSBEBarEO*> bars = barsToRetype(PointBar);
    const QString& former = m_pointBars.selectionText;
    if (!bars.empty() && former != text) {
        if (!ZuSBEViewerService::changeSelectBarInfo(m_canvas.getSectionBarEO(), bars, former, text))
            return showText(m_pointBars.combo, former);
        recalculate();
        emit selectionRetyped();
        text = ZuSBEPointBarParseRule::transBarInfoText(m_member, text);
    }
    remember(PointBar, text);
}

void BarInfoEditor::refuse(ZuSBEBarType kind)
{
    showLastTexts();
    const QString hint = formatHint(m_member, kind);
    if (hint.isEmpty())
        return;

    tellRefusal(hint);
    if (of(kind).selectionText == MIXED_VALUES_MARK)
        showText(of(kind).combo, MIXED_VALUES_MARK);
}

QString BarInfoEditor::textOf(const std::vector<ZuSBEBarEO*>& bars)
{
    QStringList texts;
    for (const ZuSBEBarEO* bar : bars) {
        if (bar && bar->getSBEBarInfo())
            texts += bar->getSBEBarInfo()->getAsString();
    }
    texts.removeAll(QString());
    return texts.join(BAR_LIST_SEP);
}

bool BarInfoEditor::eventFilter(QObject* watched, QEvent* event)
{
    if (m_canvas.isForbiddenEdit())
        return false;
    if (watched == m_pointBars.combo || watched == m_lineBars.combo)
        return m_isArmed && filterComboEvent(event);
    if (event->type() == QEvent::MouseButtonPress)
        toggleTextSelection(*static_cast<QLineEdit*>(watched));
    return false;
}

// Answers whether the event is used up.
bool BarInfoEditor::filterComboEvent(QEvent* event)
{
    if (event->type() == QEvent::FocusIn && m_canvas.leaveEditor()) // one text at a time
        of(shownKind()).combo->setFocus(Qt::OtherFocusReason);      // the canvas has taken it
    if (event->type() == QEvent::FocusOut) {
        // Not when another program comes to the front: the text waits. Nor when its own list opens, for which it can
        // lose the focus twice: filled anew under the user, the list would stand on its first item.
        const Qt::FocusReason reason = static_cast<QFocusEvent*>(event)->reason();
        if (reason != Qt::ActiveWindowFocusReason && reason != Qt::PopupFocusReason &&
            !QApplication::activePopupWidget())
            settle();
        return false;
    }
    if (event->type() != QEvent::KeyPress)
        return false;

    switch (static_cast<QKeyEvent*>(event)->key()) {
    case Qt::Key_Return:
    case Qt::Key_Enter:
        apply();
        return true;
    case Qt::Key_Escape: {
        const auto disarmed = disarm();
        showLastTexts();
        leave();
        return true;
    }
    default:
        return false;
    }
}

// The canvas takes the keys back: without a focus they would pass by the window.
void BarInfoEditor::leave()
{
    if (!m_pointBars.combo->hasFocus() && !m_lineBars.combo->hasFocus())
        return;
    m_canvas.setFocus(Qt::OtherFocusReason);
    m_canvas.getDynamicInput()->setActiveFrame(); // which takes digits while a command draws
}
