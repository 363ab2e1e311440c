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

// " c020-150" is "C20@150".
QString fixBarInfoString(const QString& typed)
{
    return trimStringIgnoreSpaceAndZero(typed.toUpper()).replace('-', '@');
}

} // namespace

void ZuSBEFram::createBarInfoFrame()
{
    m_pBarInfoFrame = new ZuSBEStartEndFrame(m_pBarViewer);
    m_pBarTypeLabel = new QLabel(kCaptionBarInfo, m_pBarInfoFrame);
    m_pBarTypeLabel->setObjectName("BarTypeLabel");
    m_pBarTypeLabel->setAlignment(Qt::AlignRight | Qt::AlignVCenter);
    m_pBarTypeLabel->setMinimumWidth(kLabelWidth);
    m_pBarTypeLabel->setContentsMargins(kFrameMargins.right(), 0, 0, 0);

    const auto makeCombo = [this](const char* name, VestraLineEdit*& edit,
                                  void (ZuSBEFram::*slot)(const QString&)) {
        auto* combo = new VestraComboBox(m_pBarInfoFrame);
        combo->setObjectName(name);
        combo->setMinimumWidth(kLeastComboWidth);
        combo->setMaxVisibleItems(kVisibleItems);
        combo->setSizeAdjustPolicy(QComboBox::AdjustToContents);
        combo->setContextMenuPolicy(Qt::NoContextMenu);
        combo->setLineEdit(edit = new VestraLineEdit(combo));
        combo->setInsertPolicy(QComboBox::NoInsert); // the list is the history
        combo->setCompleter(nullptr);                // it would make "C10@100/200" of a typed "C10@100"
        combo->installEventFilter(this);
        edit->installEventFilter(this);
        connect(combo, qOverload<int>(&QComboBox::currentIndexChanged), this,
                [=, this](int index) { (this->*slot)(combo->itemText(index)); });
        const auto noteEntry = [=, this] {
            if (m_bKindCombosArmed)
                m_entry = entryForSelection(combo);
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

void ZuSBEFram::showBarInfo(QComboBox* combo, const QString& text)
{
    const QScopedValueRollback disarmed(m_bKindCombosArmed, false);
    combo->setCurrentIndex(combo->findText(text)); // so that choosing any other item is a change
    combo->setEditText(text);
    m_entry = {};
}

void ZuSBEFram::showHistory(QComboBox* combo, const ZuBarKindHistory& history)
{
    const QScopedValueRollback disarmed(m_bKindCombosArmed, false);
    combo->clear();
    combo->addItems(history.texts);
    showBarInfo(combo, history.currentText);
}

void ZuSBEFram::showLastBarInfos()
{
    showBarInfo(m_comBoxPointSelectBarKind, m_PointBarHistory.currentText);
    showBarInfo(m_comBoxLineSelectBarKind, m_LineBarHistory.currentText);
}

void ZuSBEFram::updateBarinfoEditText()
{
    if (m_comBoxPointSelectBarKind->currentText() != MIXED_VALUES_MARK &&
        m_comBoxLineSelectBarKind->currentText() != MIXED_VALUES_MARK)
        return;
    showLastBarInfos();
    updateCurrentBarInfoRecord(); // the next bar is what the combo says, not what was activated last
}

void ZuSBEFram::readBarHistory(pelk::IElement* element)
{
    resetProp(element, zu::RebarUtil::GetElementType(element));
    readBarKindHistory(m_PointBarHistory, m_LineBarHistory, m_nElementType);
    readDefaultHistory(m_PointBarHistory, m_LineBarHistory, m_nElementType);
}

void ZuSBEFram::readDefaultHistory(ZuBarKindHistory& pointBars, ZuBarKindHistory& lineBars,
                                   EnElmentType elementType)
{
    for (const ZuSBEBarType kind : {PointBar, LineBar}) {
        ZuBarKindHistory& history = kind == PointBar ? pointBars : lineBars;
        if (history.currentText.isEmpty()) {
            history.currentText = defaultBarInfo(m_nElementType, kind);
            history.texts = QStringList(history.currentText);
            history.count = 1;
            writeBarKindHistory(pointBars, lineBars, elementType);
        }
        showHistory(kindEditor(kind).combo, history);
    }
}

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

ZuSBEBarInfoRecord ZuSBEFram::getCurrentBarInfoRecord() const
{
    if (m_acLineBar->isChecked())
        return {fixBarInfoString(m_comBoxLineSelectBarKind->currentText()), LineBar};
    return {fixBarInfoString(m_comBoxPointSelectBarKind->currentText()), PointBar};
}

bool ZuSBEFram::updateCurrentBarInfoRecord()
{
    return !missing(m_pBarViewer, "m_pBarViewer为空!") &&
           m_pBarViewer->getAppService()->setCurrentBarInfoRecord(getCurrentBarInfoRecord());
}

bool ZuSBEFram::tryActiveBarInfo()
{
    const ZuSBEMsgBoxActivator messages;
    const QScopedValueRollback disarmed(m_bKindCombosArmed, false);
    leaveKindCombos();

    const ZuSBEBarInfoRecord record = getCurrentBarInfoRecord();
    if (record.text == MIXED_VALUES_MARK && kindEditor(record.type).selectionText == MIXED_VALUES_MARK)
        return true; // the selected bars keep their differing descriptions

    if (!updateCurrentBarInfoRecord()) {
        refuseBarInfo(record.type);
        return false;
    }
    if (record.type == LineBar)
        activateLineBarInfo(record.text);
    else
        activatePointBarInfo(record.text);
    return true; // also when the selected bars refused it: it is still that of new bars
}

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
    if (bars.empty() || m_entry != entryForSelection(combo) || !std::ranges::all_of(bars, isOfKind))
        return {};

    doAfterSelectBars(); // reads their present text: a command that picks bars doesn't tell the window
    return combo->isEnabled() ? bars : std::vector<ZuSBEBarEO*>();
}

void ZuSBEFram::activateLineBarInfo(const QString& text)
{
    const QString withoutLimbs = ZuSBECommon::deleteLimb(text);
    std::vector<ZuSBEBarEO*> bars = barsToRetype(LineBar);
    if (!bars.empty() && m_strSelLineBarInfo != withoutLimbs) {
        const QString before = getBarsInfoString(bars);
        const bool accepted =
            ZuSBEViewerService::modifyLineBarInfo(m_pBarViewer->getSectionBarEO(), bars, text);
        if (!accepted || getBarsInfoString(bars) != before) {
            if (accepted)
                recalculate();
            m_strSelLineBarInfo.clear();
            doAfterSelectBars();
        }
    }
    rememberBarInfo(LineBar, withoutLimbs);
}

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
        text = ZuSBEPointBarParseRule::transBarInfoText(m_nElementType, text);
    }
    doAfterSelectBars();
    rememberBarInfo(PointBar, text);
}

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
    if (event->type() == QEvent::FocusOut) {
        // Not when its own list opens, for which it can lose the focus twice: filled anew under the user, the
        // list would stand on its first item.
        if (static_cast<QFocusEvent*>(event)->reason() != Qt::PopupFocusReason &&
            !QApplication::activePopupWidget())
            tryActiveBarInfo();
        return false;
    }
    if (event->type() != QEvent::KeyPress)
        return false;

    switch (static_cast<QKeyEvent*>(event)->key()) {
    case Qt::Key_Return:
    case Qt::Key_Enter:
        tryActiveBarInfo();
        return true;
    case Qt::Key_Escape: {
        const QScopedValueRollback disarmed(m_bKindCombosArmed, false);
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
    if (m_comBoxPointSelectBarKind->hasFocus() || m_comBoxLineSelectBarKind->hasFocus())
        m_pBarViewer->setFocus(Qt::OtherFocusReason);
}

void ZuSBEFram::finishEditeStateBarInfoFrame(QMouseEvent* event)
{
    if (!missing(event, "event为空") && isClickedComBoxOut(event->x(), event->y()))
        leaveKindCombos();
}

bool ZuSBEFram::isClickedComBoxOut(int x, int y) const
{
    const auto isOn = [=](const QComboBox* combo) {
        return combo->isVisible() && combo->geometry().contains(x, y);
    };
    return !isOn(m_comBoxPointSelectBarKind) && !isOn(m_comBoxLineSelectBarKind);
}
