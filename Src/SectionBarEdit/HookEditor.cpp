/*
 * Lets the user choose an angle and type a length for the hooks selected on the canvas. A change
 * of the angle proposes a length from the section's hook settings, or a mark for mixed values when
 * one length can't serve all. The selection is read from the view model at each call, so proposals
 * and the validity check depend on what is selected at that moment. The caller loads the fields
 * with fill and reads them back with angle and length.
 */
#include "SectionBarEdit/HookEditor.h"

#include "Common/VSRNumber.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjects/ZuSBELineHookBarVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/BarText.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/HookCaptions.h"
#include "StaticTexts/Markers.h"
#include "StaticTexts/WindowTexts.h"
#include "Widgets/VestraControls.h"

#include <QGridLayout>
#include <QLabel>

#include <algorithm>
#include <set>

namespace {

constexpr int kLeastFieldWidth = 100;
constexpr int kBottomGap = 2;
constexpr double kLongestHook = 5000;

QStringList angleChoices(EnElmentType member, bool ofOpenBar)
{
    // An open bar gets two choices whatever the member is. For other bars the entry for the
    // settings comes last, and only for kinds of member whose hooks can follow them.
    const auto& captions = HOOK_ANGLE_CAPTIONS;
    if (ofOpenBar)
        return {captions[zu::Hook180OpenBar], captions[zu::HookNone]};

    QStringList choices = {captions[zu::Hook135], captions[zu::Hook90], captions[zu::Hook180],
                           captions[zu::HookNone]};
    if (kindOf(member).hooksFollowSettings)
        choices += captions[zu::HookFromSettings];
    return choices;
}

std::vector<ZuSBELineHookBarVO*> selectedHooks(const ZuSBEViewer& canvas)
{
    // Hooks without a line bar are left out, so callers may use lineBar() unchecked.
    std::vector<ZuSBELineHookBarVO*> hooks;
    for (ZuSBESelectableObj* object : canvas.getViewModel()->getSelectedSelectableObjs(VOLineHook)) {
        auto* hook = dynamic_cast<ZuSBELineHookBarVO*>(object);
        if (!missing(hook, "pHookInfo为空!") && !missing(hook->lineBar(), "pLineBar为空!"))
            hooks.push_back(hook);
    }
    return hooks;
}

std::set<TRUVBarLevel> selectedLevels(const ZuSBEViewer& canvas)
{
    // A set, so its size tells whether the hooks span several levels. Each bar counts with its
    // level at index 0.
    std::set<TRUVBarLevel> levels;
    for (const ZuSBELineHookBarVO* hook : selectedHooks(canvas))
        levels.insert(hook->lineBar()->getBarLevel(0));
    return levels;
}

// What the settings prescribe. Null without them.
QString standardLength(const ZuSBEViewer& canvas, zu::EnSBEHookType type, TRUVBarLevel level)
{
    const ZuSBESectionBarEO* section = canvas.getSectionBarEO();
    if (missing(section, "pSectionBarEO为空!") || missing(section->curHookInfo(), "pHookInfo为空!"))
        return {};
    // A temporary hook of the wanted type does the reckoning; no hook of the section is touched.
    return floatToStr(ZuSBELineHookBarEO(type, {}).getHookLength(*section->curHookInfo(), level));
}

bool followsSettings(const ZuSBELineHookBarVO* vo)
{
    const ZuSBELineHookBarEO* hook = vo->hookBar();
    // A hook with a length formula of its own no longer follows the settings, even if its angle
    // does.
    return hook && hook->getHookType() == zu::HookFromSettings && hook->getLengthFormula().isEmpty();
}

} // namespace

HookEditor::HookEditor(ZuSBEViewer* canvas)
    : ZuSBEStartEndFrame(canvas), m_canvas(*canvas), m_pAngleCombo(new VestraComboBox(this)),
      m_pLengthEdit(new VestraLineEdit(this))
{
    setObjectName("ZuSBEFrame");
    setFocusProxy(m_pLengthEdit);
    connect(m_pAngleCombo, &QComboBox::currentTextChanged, this, &HookEditor::proposeLength);

    m_pLengthEdit->setSizePolicy(QSizePolicy::Ignored, QSizePolicy::Fixed); // as wide as the combo
    auto* grid = new QGridLayout(this);
    const auto addRow = [&](int row, const char* name, const QString& caption, QWidget* field) {
        auto* label = new QLabel(caption, this);
        label->setObjectName(name);
        field->setMinimumWidth(kLeastFieldWidth);
        grid->addWidget(label, row, 0);
        grid->addWidget(field, row, 1);
    };
    addRow(0, "HookAngleLabel", kCaptionHookAngle, m_pAngleCombo);
    addRow(1, "HookLengthLabel", kCaptionHookLength, m_pLengthEdit);
    // The frame keeps to its size hint, the size that moveInsideCanvas reckons with.
    grid->setSizeConstraint(QLayout::SetFixedSize);
}

// Tab goes to the other field: the next one of the window is the bars' description.
bool HookEditor::focusNextPrevChild(bool)
{
    // With two fields both directions lead to the same one, so the argument is ignored.
    QWidget* other = focusWidget() == m_pLengthEdit ? static_cast<QWidget*>(m_pAngleCombo) : m_pLengthEdit;
    other->setFocus(Qt::TabFocusReason);
    return true;
}

void HookEditor::fill(EnElmentType member, const QString& angle, const QString& length, bool ofHoop,
                      bool ofOpenBar)
{
    m_bOfHoop = ofHoop;
    m_bOfOpenBar = ofOpenBar;
    // Clearing and refilling the combo would otherwise run proposeLength at each change of its
    // text.
    const QSignalBlocker noProposal(m_pAngleCombo);
    m_pAngleCombo->clear();
    m_pAngleCombo->addItems(angleChoices(member, ofOpenBar));
    // An angle that is not among the choices gives index -1 and thus an empty field.
    m_pAngleCombo->setCurrentIndex(m_pAngleCombo->findText(angle));
    m_pLengthEdit->setText(length);
}

void HookEditor::moveInsideCanvas(const QPoint& corner)
{
    // On a canvas of 800 x 600, a frame of 200 x 80 asked to stand at (700, 590) goes to (600,
    // 518).
    const QSize room = m_canvas.size() - sizeHint();
    move(std::min(corner.x(), room.width()),
         corner.y() > room.height() ? room.height() - kBottomGap : corner.y());
}

QString HookEditor::angle() const
{
    return m_pAngleCombo->currentText();
}

QString HookEditor::length() const
{
    return m_pLengthEdit->text().trimmed();
}

bool HookEditor::isLengthValid() const
{
    // An empty angle counts as no request if the length is empty too or no hook is picked.
    const bool asksNothing = angle().isEmpty() && (length().isEmpty() || selectedHooks(m_canvas).empty());
    const bool needsNoLength = asksNothing || angle() == HOOK_ANGLE_CAPTIONS[zu::HookNone];
    // The mark passes only where one length can't serve all hooks; elsewhere it fails like any
    // other text that is no number.
    const bool leavesLengths = length() == MIXED_VALUES_MARK && needSeveralLengths();
    return needsNoLength || leavesLengths || isHookLength(length());
}

bool HookEditor::isHookLength(const QString& text)
{
    // Text that is no number becomes 0 and is refused. The limit of 5000 itself still passes.
    const double length = strToFloatDef(text, 0);
    return length > kLengthTolerance && length - kLongestHook <= kLengthTolerance;
}

bool HookEditor::needSeveralLengths() const
{
    // Both flags together already count as several lengths, whatever the levels are.
    return (m_bOfHoop && m_bOfOpenBar) || selectedLevels(m_canvas).size() > 1;
}

void HookEditor::focusLength()
{
    m_pLengthEdit->selectAll();
    m_pLengthEdit->setFocus(Qt::OtherFocusReason);
}

void HookEditor::proposeLength()
{
    const zu::EnSBEHookType type = ZuSBECommon::getHookAngleType(angle(), m_bOfHoop && !m_bOfOpenBar);
    if (needSeveralLengths()) {
        m_pLengthEdit->setText(type == zu::HookNone ? NO_HOOK_LENGTH_TEXT : MIXED_VALUES_MARK);
        return;
    }
    // At most one level is left here. With no hook picked, a value-initialised level takes its
    // place.
    const std::set<TRUVBarLevel> levels = selectedLevels(m_canvas);
    const QString length = standardLength(m_canvas, type, levels.empty() ? TRUVBarLevel{} : *levels.begin());
    // Null means that there are no settings to ask; the field then keeps its text.
    if (!length.isNull())
        m_pLengthEdit->setText(length);
}

void HookEditor::showSettings()
{
    const std::vector<ZuSBELineHookBarVO*> hooks = selectedHooks(m_canvas);
    // all_of is true for an empty list, hence the check before it, on which back() below relies
    // too.
    if (hooks.empty() || !std::ranges::all_of(hooks, followsSettings))
        return;

    const QString length =
        standardLength(m_canvas, zu::HookFromSettings, hooks.back()->lineBar()->getBarLevel(0));
    if (length.isNull())
        return;
    m_pAngleCombo->setCurrentText(HOOK_ANGLE_CAPTIONS[zu::HookFromSettings]);
    // Set after the angle, whose change may run proposeLength and put another text here.
    m_pLengthEdit->setText(length);
}
