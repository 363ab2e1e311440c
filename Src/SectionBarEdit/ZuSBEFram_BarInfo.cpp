// The two combos in which the description of new and of selected bars is typed, with their histories.

#include "SectionBarEdit/ZuSBEFram.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"
#include "DomainModel/EntityObjects/ZuSBEBarEO.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ZuSBECommon/BarText.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/ZuSBEConfirmDlg.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/DefaultBarInfos.h"
#include "StaticTexts/Markers.h"
#include "StaticTexts/Messages.h"
#include "StaticTexts/WindowTexts.h"

#include <QApplication>
#include <QHBoxLayout>
#include <QKeyEvent>
#include <QLabel>
#include <QScopedValueRollback>

#include <algorithm>

namespace {

// Builds the two description combos and turns what is typed or chosen in them into the record for
// the next bar, the text of the selected bars and the history. An edit first leaves an entry: the
// combo and the IDs of the bars selected at that moment. Enter, a newly chosen item or a loss of
// focus then leads to activateBarInfo, which has the service check the text before bars or history
// change. Code that fills the combos itself must disarm m_bKindCombosArmed first, or its own
// changes would pass for the user's.
constexpr int kLabelWidth = 60;
constexpr int kLeastComboWidth = 135;
constexpr int kVisibleItems = 8;
constexpr QMargins kFrameMargins(0, 6, 6, 6);
constexpr QPoint kFramePlace(3, 3);

// A member that is neither column nor RF gets the general pair, so each member type has a default,
// whereas formatHint can come back empty.
QString defaultBarInfo(EnElmentType member, ZuSBEBarType kind)
{
    if (isColumnElementType(member))
        return kind == PointBar ? DEFAULT_POINT_BAR_INFO_COLUMN : DEFAULT_LINE_BAR_INFO_COLUMN;
    if (isRFElementType(member))
        return kind == PointBar ? DEFAULT_POINT_BAR_INFO_RF : DEFAULT_LINE_BAR_INFO_RF;
    return kind == PointBar ? DEFAULT_POINT_BAR_INFO : DEFAULT_LINE_BAR_INFO;
}

// For a custom line member the kind plays no part: point and line bars get the same hint.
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
    // Qt hands an ignored wheel event on to the parent widget.
    void wheelEvent(QWheelEvent* event) override { event->ignore(); }
};

// " c020-150" is "C20@150".
QString fixBarInfoString(const QString& typed)
{
    // Each dash is replaced, not just the first. The mark for mixed values comes through here too,
    // by way of barInfoRecord, and must come out unchanged for activateBarInfo to recognise it.
    return trimStringIgnoreSpaceAndZero(typed.toUpper()).replace('-', '@');
}

} // namespace

// Needs m_pStartEndFrame to exist already, since the row takes its height from it.
void ZuSBEFram::createBarInfoFrame()
{
    m_pBarInfoFrame = new ZuSBEStartEndFrame(m_pBarViewer);
    m_pBarTypeLabel = new QLabel(kCaptionBarInfo, m_pBarInfoFrame);
    m_pBarTypeLabel->setObjectName("BarTypeLabel");
    m_pBarTypeLabel->setAlignment(Qt::AlignRight | Qt::AlignVCenter);
    m_pBarTypeLabel->setMinimumWidth(kLabelWidth);
    m_pBarTypeLabel->setContentsMargins(kFrameMargins.right(), 0, 0, 0);

    // Besides returning the combo, it stores the new line edit in the member passed by reference.
    // The combo belongs to the frame, and the line edit to the combo.
    const auto makeCombo = [this](const char* name, VestraLineEdit*& edit,
                                  void (ZuSBEFram::*slot)(const QString&)) {
        auto* combo = new BarInfoCombo(m_pBarInfoFrame);
        combo->setObjectName(name);
        combo->setMinimumWidth(kLeastComboWidth);
        combo->setMaxVisibleItems(kVisibleItems);
        combo->setSizeAdjustPolicy(QComboBox::AdjustToContents);
        combo->setContextMenuPolicy(Qt::NoContextMenu);
        // Must precede setCompleter: setting a line edit makes the combo editable and gives it
        // Qt's default completer, which is then taken away.
        combo->setLineEdit(edit = new VestraLineEdit(combo));
        combo->setInsertPolicy(QComboBox::NoInsert); // the list is the history
        combo->setCompleter(nullptr);                // it would make "C10@100/200" of a typed "C10@100"
        combo->installEventFilter(this);
        edit->installEventFilter(this);
        // Without a current item the index is -1 and the slot receives an empty text.
        connect(combo, qOverload<int>(&QComboBox::currentIndexChanged), this,
                [=, this](int index) { (this->*slot)(combo->itemText(index)); });
        // Notes for which bars the text was entered. If the selection changes before the text is
        // applied, barsToRetype sees the difference and leaves the new selection alone.
        const auto noteEntry = [=, this] {
            if (!m_bKindCombosArmed || m_bForbiddenEdit)
                return;
            m_entry = entryForSelection(combo);
            updateCurrentBarInfoRecord(); // for the preview of the next bar
        };
        connect(combo, &QComboBox::editTextChanged, this, noteEntry);
        connect(combo, &QComboBox::textActivated, this, noteEntry); // also the item that it shows already
        return combo;
    };
    m_comBoxPointSelectBarKind = makeCombo("m_comBoxPointSelectBarKind", m_pPointBarKindEdit,
                                           &ZuSBEFram::doPointBarCurrentIndexChanged);
    m_comBoxLineSelectBarKind =
        makeCombo("m_comBoxLineSelectBarKind", m_pLineBarKindEdit, &ZuSBEFram::doLineBarCurrentIndexChanged);

    auto* row = new QHBoxLayout(m_pBarInfoFrame);
    row->setContentsMargins(kFrameMargins);
    row->addWidget(m_pBarTypeLabel);
    row->addWidget(m_comBoxPointSelectBarKind);
    row->addWidget(m_comBoxLineSelectBarKind);
    // As high as the frame beside it, and as wide as the shown combo needs.
    row->addStrut(m_pStartEndFrame->height() - kFrameMargins.top() - kFrameMargins.bottom());
    row->setSizeConstraint(QLayout::SetFixedSize);

    m_pBarInfoFrame->move(kFramePlace);
    m_pBarInfoFrame->setWindowFlags(Qt::CustomizeWindowHint);
    m_pBarInfoFrame->setObjectName("ZuSBEFrame");
    m_pBarInfoFrame->installEventFilter(this);
}

// The history is handed out by reference, so rememberBarInfo changes the member itself through the
// returned struct.
ZuSBEFram::KindEditor ZuSBEFram::kindEditor(ZuSBEBarType kind)
{
    if (kind == PointBar)
        return {m_comBoxPointSelectBarKind, m_PointBarHistory, m_strSelPointBarInfo};
    return {m_comBoxLineSelectBarKind, m_LineBarHistory, m_strSelLineBarInfo};
}

void ZuSBEFram::enableKindCombos(bool enabled)
{
    m_comBoxPointSelectBarKind->setEnabled(enabled);
    m_comBoxLineSelectBarKind->setEnabled(enabled);
}

void ZuSBEFram::setcomBoxPointSelectBarKindEnable()
{
    m_comBoxPointSelectBarKind->setEnabled(true);
}

// Shows a text as the program's own, not as an entry. The index is set before the text because
// setting it rewrites the edit field. A text that isn't in the list gives index -1 and is still
// shown.
void ZuSBEFram::showBarInfo(QComboBox* combo, const QString& text)
{
    // The rollback restores the earlier value, not simply true, so a call from showHistory stays
    // disarmed until showHistory itself is done.
    const QScopedValueRollback disarmed(m_bKindCombosArmed, false);
    combo->setCurrentIndex(combo->findText(text)); // so that choosing any other item is a change
    combo->setEditText(text);
    m_entry = {};
}

void ZuSBEFram::showHistory(QComboBox* combo, const ZuBarKindHistory& history)
{
    const QScopedValueRollback disarmed(m_bKindCombosArmed, false);
    // Adding items to an empty combo makes Qt select the first one. Armed, that would apply the
    // oldest text as if the user had chosen it.
    combo->clear();
    combo->addItems(history.texts);
    showBarInfo(combo, history.currentText);
}

void ZuSBEFram::showLastBarInfos()
{
    showBarInfo(m_comBoxPointSelectBarKind, m_PointBarHistory.currentText);
    showBarInfo(m_comBoxLineSelectBarKind, m_LineBarHistory.currentText);
    updateCurrentBarInfoRecord(); // the next bar is what the combo says, not what was typed last
}

// One combo with the mark is enough for both to go back to their last texts.
void ZuSBEFram::updateBarinfoEditText()
{
    if (m_comBoxPointSelectBarKind->currentText() == MIXED_VALUES_MARK ||
        m_comBoxLineSelectBarKind->currentText() == MIXED_VALUES_MARK)
        showLastBarInfos();
}

void ZuSBEFram::readBarHistory(pelk::IElement* element)
{
    resetProp(element, zu::RebarUtil::GetElementType(element));
    readBarKindHistory(m_PointBarHistory, m_LineBarHistory, m_nElementType);
    readDefaultHistory(m_PointBarHistory, m_LineBarHistory, m_nElementType);
}

// Shows both kinds in their combos, whether or not a default had to be filled in.
void ZuSBEFram::readDefaultHistory(ZuBarKindHistory& pointBars, ZuBarKindHistory& lineBars,
                                   EnElmentType elementType)
{
    for (const ZuSBEBarType kind : {PointBar, LineBar}) {
        ZuBarKindHistory& history = kind == PointBar ? pointBars : lineBars;
        // The current text alone decides: if it is empty, a list that was read is replaced by the
        // single default, with a count of 1.
        if (history.currentText.isEmpty()) {
            history.currentText = defaultBarInfo(m_nElementType, kind);
            history.texts = QStringList(history.currentText);
            history.count = 1;
            writeBarKindHistory(pointBars, lineBars, elementType);
        }
        showHistory(kindEditor(kind).combo, history);
    }
}

// The text becomes the current one in any case, but the list grows only by texts it lacks. With
// one other text stored, "C20@150" makes the count 2, and entering it again leaves it at 2. The
// combo is then filled anew, which also drops the pending entry.
void ZuSBEFram::rememberBarInfo(ZuSBEBarType kind, const QString& text)
{
    const KindEditor editor = kindEditor(kind);
    editor.history.currentText = text;
    if (!editor.history.texts.contains(text)) {
        editor.history.texts.append(text);
        ++editor.history.count;
    }
    writeBarKindHistory(m_PointBarHistory, m_LineBarHistory, m_nElementType);
    showHistory(editor.combo, editor.history);
}

// Not by the radios: a click has pressed them before anything else is known.
ZuSBEBarType ZuSBEFram::shownKind() const
{
    // isHidden tells whether the combo itself was hidden. isVisible would also be false while just
    // the frame around it is out of sight.
    return m_comBoxPointSelectBarKind->isHidden() ? LineBar : PointBar;
}

// The combo keeps the text as typed; only the record gets the normalised form.
ZuSBEBarInfoRecord ZuSBEFram::barInfoRecord(ZuSBEBarType kind) const
{
    const QComboBox* combo = kind == LineBar ? m_comBoxLineSelectBarKind : m_comBoxPointSelectBarKind;
    return {fixBarInfoString(combo->currentText()), kind};
}

// False means that there is no viewer or that the service has refused the text.
bool ZuSBEFram::updateCurrentBarInfoRecord()
{
    return !missing(m_pBarViewer, "m_pBarViewer为空!") &&
           m_pBarViewer->getAppService()->setCurrentBarInfoRecord(barInfoRecord(shownKind()));
}

// The editor on the canvas goes first. If it can't be left, the combo text isn't touched and the
// caller gets false.
bool ZuSBEFram::settleTypedText()
{
    return m_pBarViewer->leaveEditor() && settleBarInfo();
}

bool ZuSBEFram::settleBarInfo()
{
    if (m_bForbiddenEdit)
        return true;
    // The entry decides the kind, not the shown combo: a text typed for line bars is applied as
    // such even if the point combo has been shown since.
    if (m_entry.combo)
        return activateBarInfo(m_entry.combo == m_comBoxLineSelectBarKind ? LineBar : PointBar);
    leaveKindCombos();
    return true;
}

// Unlike settleBarInfo, this applies the shown text even when nobody has edited it, as a command
// that needs a description requires.
bool ZuSBEFram::tryActiveBarInfo()
{
    return activateBarInfo(shownKind());
}

bool ZuSBEFram::activateBarInfo(ZuSBEBarType kind)
{
    const ZuSBEMsgBoxActivator messages;
    const QScopedValueRollback disarmed(m_bKindCombosArmed, false);
    leaveKindCombos();

    const ZuSBEBarInfoRecord record = barInfoRecord(kind);
    // Both must be the mark. If the selection has one common text, a typed mark goes on to the
    // service like any other text.
    if (record.text == MIXED_VALUES_MARK && kindEditor(kind).selectionText == MIXED_VALUES_MARK)
        return true; // the selected bars keep their differing descriptions

    // The check comes before any bar is changed, so a refused text leaves bars and history as they
    // were.
    if (!m_pBarViewer->getAppService()->setCurrentBarInfoRecord(record)) {
        refuseBarInfo(kind);
        return false;
    }
    // For line bars, the result of deleteLimb, not the typed text, is compared with the selection
    // and stored in the history.
    if (kind == LineBar)
        activateLineBarInfo(ZuSBECommon::deleteLimb(record.text));
    else
        activatePointBarInfo(record.text);
    updateCurrentBarInfoRecord(); // the next bar is what the combo says now
    return true;                  // also when the selected bars have refused the text
}

// Keeps IDs in the order of the selection, for comparison with a later call.
ZuSBEFram::Entry ZuSBEFram::entryForSelection(const QComboBox* combo) const
{
    Entry entry{combo, {}};
    for (const ZuSBEBarEO* bar : selectedBars())
        entry.barIDs.push_back(bar->getSBEID());
    return entry;
}

// The selected bars, if the text of this kind's combo is meant for them. Any other text is left over from
// other bars, or is that of new ones.
std::vector<ZuSBEBarEO*> ZuSBEFram::barsToRetype(ZuSBEBarType kind)
{
    const QComboBox* combo = kindEditor(kind).combo;
    const std::vector<ZuSBEBarEO*> bars = selectedBars();
    const auto isOfKind = [kind](const ZuSBEBarEO* bar) { return bar->isPoint() == (kind == PointBar); };
    // Text typed while bars 3 and 5 were selected doesn't reach bar 3 selected alone, since the
    // two entries differ. One bar of the other kind in the selection also rules out all of them.
    if (bars.empty() || m_entry != entryForSelection(combo) || !std::ranges::all_of(bars, isOfKind))
        return {};

    doAfterSelectBars(); // reads their present text: a command that picks bars doesn't tell the window
    // For a disabled combo the list is empty, and the callers then only remember the text.
    return combo->isEnabled() ? bars : std::vector<ZuSBEBarEO*>();
}

void ZuSBEFram::activateLineBarInfo(const QString& text)
{
    std::vector<ZuSBEBarEO*> bars = barsToRetype(LineBar);
    if (!bars.empty() && m_strSelLineBarInfo != text) {
        // Taken before the change, because an accepted text may still leave the bars as they were.
        const QString before = getBarsInfoString(bars);
        const bool accepted =
            ZuSBEViewerService::modifyLineBarInfo(m_pBarViewer->getSectionBarEO(), bars, text);
        // Refused: the selection is read again without recalculating. Accepted with a change: both
        // happen. Accepted without a change: neither.
        if (!accepted || getBarsInfoString(bars) != before) {
            if (accepted)
                recalculate();
            m_strSelLineBarInfo.clear();
            doAfterSelectBars();
        }
    }
    // Also reached after a refusal, so the text stays available for new line bars.
    rememberBarInfo(LineBar, text);
}

// Unlike a line text, one that the selected bars refuse doesn't enter the history: the combo
// returns to their present text. The parameter is a copy because it may be rewritten below.
void ZuSBEFram::activatePointBarInfo(QString text)
{
    std::vector<ZuSBEBarEO*> bars = barsToRetype(PointBar);
    if (!bars.empty() && m_strSelPointBarInfo != text) {
        if (!ZuSBEViewerService::changeSelectBarInfo(m_pBarViewer->getSectionBarEO(), bars,
                                                     m_strSelPointBarInfo, text)) {
            showBarInfo(m_comBoxPointSelectBarKind, m_strSelPointBarInfo);
            return;
        }
        recalculate();
        doAfterSelectBars();
        // Only a text that has been given to bars is rewritten like this; one meant just for new
        // bars is remembered as it came.
        text = ZuSBEPointBarParseRule::transBarInfoText(m_nElementType, text);
    }
    rememberBarInfo(PointBar, text);
}

// The last texts return to the combos and to the record before the user is told. Without a hint
// for the member there is no message, and the mark isn't put back either.
void ZuSBEFram::refuseBarInfo(ZuSBEBarType kind)
{
    showLastBarInfos();
    const QString hint = formatHint(m_nElementType, kind);
    if (hint.isEmpty())
        return;

    tellRefusal(hint);
    if (kindEditor(kind).selectionText == MIXED_VALUES_MARK)
        showBarInfo(kindEditor(kind).combo, MIXED_VALUES_MARK);
}

// Bars without a description are left out, but equal texts are repeated: two bars with "C20" give
// it twice. A before and after comparison thus also notices a change to just one of them.
QString ZuSBEFram::getBarsInfoString(const std::vector<ZuSBEBarEO*>& bars)
{
    QStringList texts;
    for (const ZuSBEBarEO* bar : bars) {
        if (bar && bar->getSBEBarInfo())
            texts += bar->getSBEBarInfo()->getAsString();
    }
    texts.removeAll(QString());
    return texts.join(BAR_LIST_SEP);
}

// Choosing the text that was used last applies nothing yet. It has been noted as an entry, so
// settleBarInfo deals with it later.
void ZuSBEFram::doPointBarCurrentIndexChanged(const QString& text)
{
    if (m_bKindCombosArmed && text != m_PointBarHistory.currentText)
        tryActiveBarInfo();
}

void ZuSBEFram::doLineBarCurrentIndexChanged(const QString& text)
{
    if (m_bKindCombosArmed && text != m_LineBarHistory.currentText)
        tryActiveBarInfo();
}

// Answers whether the event is used up.
bool ZuSBEFram::filterKindComboEvent(QEvent* event)
{
    if (event->type() == QEvent::FocusIn)
        m_pBarViewer->leaveEditor(); // one text at a time
    if (event->type() == QEvent::FocusOut) {
        // Not when another program comes to the front: the text waits. Nor when its own list opens, for which it can
        // lose the focus twice: filled anew under the user, the list would stand on its first item.
        const Qt::FocusReason reason = static_cast<QFocusEvent*>(event)->reason();
        if (reason != Qt::ActiveWindowFocusReason && reason != Qt::PopupFocusReason &&
            !QApplication::activePopupWidget())
            settleBarInfo();
        return false;
    }
    if (event->type() != QEvent::KeyPress)
        return false;

    switch (static_cast<QKeyEvent*>(event)->key()) {
    case Qt::Key_Return:
    case Qt::Key_Enter:
        // The key is used up even if the text is refused.
        tryActiveBarInfo();
        return true;
    case Qt::Key_Escape: {
        const QScopedValueRollback disarmed(m_bKindCombosArmed, false);
        // Drops the entry before the focus moves. In the other order, the loss of focus would
        // apply the very text that Esc is to discard.
        showLastBarInfos();
        leaveKindCombos();
        return true;
    }
    default:
        return false;
    }
}

// The canvas takes the keys back: without a focus they would pass by the window.
void ZuSBEFram::leaveKindCombos()
{
    // Without this test the canvas would also take the focus from widgets other than the two
    // combos.
    if (m_comBoxPointSelectBarKind->hasFocus() || m_comBoxLineSelectBarKind->hasFocus())
        m_pBarViewer->setFocus(Qt::OtherFocusReason);
}

// True lets the mouse event go on. A missing event or the middle button leaves the typed text
// pending.
bool ZuSBEFram::finishEditeStateBarInfoFrame(QMouseEvent* event)
{
    if (missing(event, "event为空") || event->button() == Qt::MiddleButton) // a pan interrupts nobody
        return true;
    return settleBarInfo();
}
