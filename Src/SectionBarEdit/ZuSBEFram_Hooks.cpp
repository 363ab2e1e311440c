// The editor for angle and length of the picked hooks. The command that opens it also applies it.

#include "SectionBarEdit/ZuSBEFram.h"

#include "Common/VSRNumber.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjects/ZuSBELineHookBarVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/BarText.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommon/ZuSBEConfirmDlg.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/HookCaptions.h"
#include "StaticTexts/Markers.h"
#include "StaticTexts/Messages.h"
#include "StaticTexts/WindowTexts.h"

#include <QGridLayout>
#include <QLabel>

#include <algorithm>

namespace {

// Fills, places, checks and refreshes a small frame with an angle combo and a length field that
// floats on the canvas. setHookEditPosition stores whether the hooks belong to a hoop and to an
// open bar, and the later checks and proposals read those two flags. Picking another angle runs
// hookAngleChangeExecute, which writes a proposed length from the section's settings into the
// field. The check methods then judge what the fields hold. The selected hooks are fetched anew
// from the view model each time, so no list of them is kept between calls.
constexpr int kLeastFieldWidth = 100;
constexpr int kBottomGap = 2;
constexpr double kLongestHook = 5000;

// Tab goes to the other field: the next one of the window is the bars' description.
class HookFrame : public ZuSBEStartEndFrame
{
public:
    using ZuSBEStartEndFrame::ZuSBEStartEndFrame;

private:
    bool focusNextPrevChild(bool) override
    {
        for (QWidget* field : findChildren<QWidget*>(QString(), Qt::FindDirectChildrenOnly)) {
            if (field->focusPolicy() != Qt::NoFocus && field != focusWidget()) {
                field->setFocus(Qt::TabFocusReason);
                break;
            }
        }
        return true;
    }
};

QStringList angleChoices(EnElmentType member, bool ofOpenBar)
{
    // Open bars choose between two captions only. The others get four, and columns and RF members
    // a fifth that follows the settings: the caption hookLengthChange selects.
    const auto& captions = HOOK_ANGLE_CAPTIONS;
    if (ofOpenBar)
        return {captions[zu::Hook180OpenBar], captions[zu::HookNone]};

    QStringList choices = {captions[zu::Hook135], captions[zu::Hook90], captions[zu::Hook180],
                           captions[zu::HookNone]};
    if (isColumnOrRFElementType(member))
        choices += captions[zu::HookFromSettings];
    return choices;
}

bool isHookLength(const QString& text)
{
    // Text that is no number counts as 0 and fails with it. The upper limit has the tolerance on
    // its side: 5000 gives a difference of 0 and passes, 5001 passes only if the tolerance is 1 or
    // more.
    const double length = strToFloatDef(text, 0);
    return length > kLengthTolerance && length - kLongestHook <= kLengthTolerance;
}

std::vector<ZuSBELineHookBarVO*> selectedHooks(const ZuSBEViewer& canvas)
{
    std::vector<ZuSBELineHookBarVO*> hooks;
    for (ZuSBESelectableObj* object : canvas.getViewModel()->getSelectedSelectableObjs(VOLineHook)) {
        // Entries of another class or without a line bar are left out, so callers may use
        // lineBar() on each result without a check of their own.
        auto* hook = dynamic_cast<ZuSBELineHookBarVO*>(object);
        if (!missing(hook, "pHookInfo为空!") && !missing(hook->lineBar(), "pLineBar为空!"))
            hooks.push_back(hook);
    }
    return hooks;
}

// What the settings prescribe. Null without them.
QString standardLength(const ZuSBEViewer& canvas, zu::EnSBEHookType type, TRUVBarLevel level)
{
    const ZuSBESectionBarEO* section = canvas.getSectionBarEO();
    // The null string is the sign for "no settings". Callers test isNull() and then leave the
    // length field as it is.
    if (missing(section, "pSectionBarEO为空!") || missing(section->curHookInfo(), "pHookInfo为空!"))
        return {};
    return floatToStr(ZuSBELineHookBarEO(type, {}).getHookLength(*section->curHookInfo(), level));
}

bool followsSettings(const ZuSBELineHookBarVO* vo)
{
    const ZuSBELineHookBarEO* hook = vo->hookBar();
    // An empty length formula is part of the condition: a hook with a length formula of its own
    // does not count as following the settings, even if its type is HookFromSettings.
    return hook && hook->getHookType() == zu::HookFromSettings && hook->getLengthFormula().isEmpty();
}

} // namespace

void ZuSBEFram::createHookDialog()
{
    m_pEditHookFrame = new HookFrame(m_pBarViewer);
    m_pEditHookFrame->setObjectName("ZuSBEFrame");
    m_pHookAngleCombo = new VestraComboBox(m_pEditHookFrame);
    m_pHookLengthEdit = new VestraLineEdit(m_pEditHookFrame);
    connect(m_pHookAngleCombo, &QComboBox::currentTextChanged, this, &ZuSBEFram::hookAngleChangeExecute);

    m_pHookLengthEdit->setSizePolicy(QSizePolicy::Ignored, QSizePolicy::Fixed); // as wide as the combo
    auto* grid = new QGridLayout(m_pEditHookFrame);
    const auto addRow = [&](int row, const char* name, const QString& caption, QWidget* field) {
        auto* label = new QLabel(caption, m_pEditHookFrame);
        label->setObjectName(name);
        field->setMinimumWidth(kLeastFieldWidth);
        grid->addWidget(label, row, 0);
        grid->addWidget(field, row, 1);
    };
    addRow(0, "HookAngleLabel", kCaptionHookAngle, m_pHookAngleCombo);
    addRow(1, "HookLengthLabel", kCaptionHookLength, m_pHookLengthEdit);
    // The layout keeps the frame at its size hint, the same size that setHookEditPosition uses to
    // keep it inside the canvas.
    grid->setSizeConstraint(QLayout::SetFixedSize);
}

void ZuSBEFram::setHookEditPosition(bool show, const hxr::CVec2<double>& point, const QString& angle,
                                    const QString& length, bool ofHoop, bool ofOpenBar)
{
    if (!show)
        return setEditHookVisible(false);

    // Both flags must be set before the user can touch the fields, because the angle slot and the
    // length check read them.
    m_bHookOfHoop = ofHoop;
    m_bHookOfOpenBar = ofOpenBar;
    {
        // Clearing and refilling would otherwise emit currentTextChanged and run
        // hookAngleChangeExecute for angles nobody picked.
        const QSignalBlocker noProposal(m_pHookAngleCombo);
        m_pHookAngleCombo->clear();
        m_pHookAngleCombo->addItems(angleChoices(m_nElementType, ofOpenBar));
        // An angle that is not among the choices gives index -1 and an empty combo.
        // checkHookLengthValid accepts that state as long as the length is empty too.
        m_pHookAngleCombo->setCurrentIndex(m_pHookAngleCombo->findText(angle));
    }
    m_pHookLengthEdit->setText(length);

    const hxr::CVec2<int> corner = m_pBarViewer->coordTrans()->WCTODC(point);
    // The largest top left corner at which the frame still fits. With a canvas of 800 x 600 and a
    // frame of 180 x 60 it is 620 x 540: a point at 700, 550 puts the frame at 620, 538, and one
    // at 300, 200 stays where it is.
    const QSize room = m_pBarViewer->size() - m_pEditHookFrame->sizeHint();
    m_pEditHookFrame->move(std::min(corner.x, room.width()),
                           corner.y > room.height() ? room.height() - kBottomGap : corner.y);
    setEditHookVisible(true);
    setHookLengthState(); // digits and Enter would go to the canvas, which has no use for them
}

bool ZuSBEFram::getModifyHookInfo(QString& angle, QString& length) const
{
    // Reads the fields without judging them, so the result is true even for a bad length. Only the
    // length is trimmed.
    angle = m_pHookAngleCombo->currentText();
    length = m_pHookLengthEdit->text().trimmed();
    return true;
}

bool ZuSBEFram::checkHookLengthValid(const QString&, bool showMessage)
{
    // The parameter is ignored: whether a length is needed depends on the angle, so both fields
    // are read afresh.
    QString angle, length;
    getModifyHookInfo(angle, length);
    const bool needsNoLength =
        angle == HOOK_ANGLE_CAPTIONS[zu::HookNone] || (angle.isEmpty() && length.isEmpty());
    // The mark for mixed values is no number and would fail as a length. It passes only while both
    // flags are set.
    const bool keepsLengths = m_bHookOfHoop && m_bHookOfOpenBar && length == MIXED_VALUES_MARK;
    if (needsNoLength || keepsLengths || isHookLength(length))
        return true;

    if (showMessage)
        tellRefusal(kHookLengthRange);
    return false;
}

bool ZuSBEFram::checkCurHookLength()
{
    if (checkHookLengthValid(m_pHookLengthEdit->text(), true))
        return true;
    // After a refusal the focus goes back to the field to be corrected.
    m_pHookLengthEdit->setFocus(Qt::OtherFocusReason);
    return false;
}

void ZuSBEFram::setHookLengthState()
{
    // With all text selected, the first key typed replaces the proposed length.
    m_pHookLengthEdit->selectAll();
    m_pHookLengthEdit->setFocus(Qt::OtherFocusReason);
}

void ZuSBEFram::hookAngleChangeExecute(const QString&)
{
    const zu::EnSBEHookType type =
        ZuSBECommon::getHookAngleType(m_pHookAngleCombo->currentText(), m_bHookOfHoop && !m_bHookOfOpenBar);
    // A set, so that hooks of the same level count once: three hooks on two levels give size 2,
    // and no single standard length is looked up.
    std::set<TRUVBarLevel> levels;
    for (const ZuSBELineHookBarVO* hook : selectedHooks(*m_pBarViewer))
        levels.insert(hook->lineBar()->getBarLevel(0));

    if ((m_bHookOfHoop && m_bHookOfOpenBar) || levels.size() > 1) { // no one length fits all
        m_pHookLengthEdit->setText(type == zu::HookNone ? NO_HOOK_LENGTH_TEXT : MIXED_VALUES_MARK);
        return;
    }
    // Without selected hooks the length is looked up for the value-initialised level.
    const QString length =
        standardLength(*m_pBarViewer, type, levels.empty() ? TRUVBarLevel{} : *levels.begin());
    if (!length.isNull())
        m_pHookLengthEdit->setText(length);
}

bool ZuSBEFram::hookLengthChange()
{
    // False means only that the editor is not open. Once it is, the result is true even if nothing
    // was changed.
    if (!m_pEditHookFrame->isVisible())
        return false;

    const std::vector<ZuSBELineHookBarVO*> hooks = selectedHooks(*m_pBarViewer);
    // The test for an empty list must stay: all_of is true for no elements, and back() below needs
    // one.
    if (hooks.empty() || !std::ranges::all_of(hooks, followsSettings))
        return true;

    const QString length =
        standardLength(*m_pBarViewer, zu::HookFromSettings, hooks.back()->lineBar()->getBarLevel(0));
    if (!length.isNull()) {
        // The angle goes first, because changing it runs hookAngleChangeExecute, which writes the
        // length field itself. The length set afterwards is the one that stays.
        m_pHookAngleCombo->setCurrentText(HOOK_ANGLE_CAPTIONS[zu::HookFromSettings]);
        m_pHookLengthEdit->setText(length);
    }
    return true;
}
