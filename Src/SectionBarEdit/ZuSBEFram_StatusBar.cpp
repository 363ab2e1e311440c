// The status bar: position, prompt, and the snap toggles, which are kept for each document.

#include "SectionBarEdit/ZuSBEFram.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "Modeling/IDocument.h"
#include "Rebar/IZuDocSessionData.h"
#include "SectionBarEdit/SvgIcons.h"
#include "SectionBarEdit/ZuSBEDynamicInput.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "SectionBarEdit/ZuStatusOptionButton.h"
#include "StaticTexts/SnapKeys.h"
#include "StaticTexts/WindowTexts.h"
#include "Widgets/TQVStyle.h"

#include <QLabel>
#include <QRegularExpression>

#include <algorithm>
#include <optional>

namespace {

// Builds the status bar with four toggles, the mouse position and the prompt, and keeps the
// toggles' states in the session data of the current document. A click reaches one of the execute
// slots, which passes the new state to the canvas or its dynamic input and stores it.
// loadSnapState goes the other way, from the store to the buttons and the canvas. Storing goes
// through SnapStore, which can be had only while there is a current document. Labels are sized so
// that new texts do not disturb the layout.
constexpr int kCoolDarkTheme = 11;

// Always two lines high: the longest prompts need them, and the canvas must not change its size with them.
// The label stands in no layout, or each new prompt would lay out and paint the whole window once more.
class PromptField : public QWidget
{
public:
    // The field first takes the label's former parent as its own and only then adopts the label.
    // From there on it owns the label.
    explicit PromptField(QLabel* label) : QWidget(label->parentWidget()), m_label(label)
    {
        label->setParent(this);
        label->setWordWrap(true);
    }

    QSize sizeHint() const override
    {
        // Measured on a caption: its letters may come from a taller font than the label's own.
        return {0, m_label->fontMetrics().size(0, kCaptionSelect + '\n' + kCaptionSelect).height()};
    }
    // The same as the hint, so that a layout does not squeeze the field below two lines.
    QSize minimumSizeHint() const override { return sizeHint(); }

private:
    // As no layout looks after the label, this is what makes it follow the field's size.
    void resizeEvent(QResizeEvent*) override { m_label->resize(size()); }

    QLabel* m_label;
};

// The toggles of the current document.
class SnapStore
{
public:
    // The default argument is evaluated where open is called, so a missing document is reported
    // with the caller's place. The constructor is private, which makes this check unavoidable.
    static std::optional<SnapStore> open(std::source_location where = std::source_location::current())
    {
        const pelk::IDocument* document = pelk::UiDocumentViewUtils::GetCurrentDocument();
        if (missing(document, "pDoc为空", where))
            return std::nullopt;
        return SnapStore(document->GetIdentity());
    }

    bool read(const std::wstring& key, bool value = true) const
    {
        // The given value goes in and comes back out: where GetBool leaves it untouched, the
        // caller's default is the result.
        zu::IZuDocSessionData::GetInstance()->GetBool(m_document, key, value);
        return value;
    }
    void write(const std::wstring& key, bool value) const
    {
        zu::IZuDocSessionData::GetInstance()->SetBool(m_document, key, value);
    }

private:
    explicit SnapStore(const pelk::UniIdentity& document) : m_document(document) {}

    // The store holds the document's identity and not a pointer to it.
    pelk::UniIdentity m_document;
};

bool storeToggle(const std::wstring& key, const QAbstractButton* toggle,
                 std::source_location where = std::source_location::current())
{
    const auto store = SnapStore::open(where);
    // Without a document nothing is stored, and the result false tells the caller so.
    if (store)
        store->write(key, toggle->isChecked());
    return store.has_value();
}

} // namespace

void ZuSBEFram::createStatusBar()
{
    setCurrentTheme("CoolDark", kCoolDarkTheme);
    m_pStatusBar = new TQVStatusBar(this);
    m_pStatusBar->setObjectName("SBEFramStatusBar");
    m_pStatusBar->setSizePolicy(QSizePolicy::Ignored, QSizePolicy::Fixed); // no prompt widens the window

    const auto makeToggle = [this](const QString& caption, void (ZuSBEFram::*slot)()) {
        auto* toggle = new ZuStatusOptionButton(m_pStatusBar);
        toggle->setObjectName("SBEStatusBtn");
        toggle->setText(caption);
        toggle->setToolTip(caption);
        toggle->setAutoRaise(true);
        // clicked comes from the user and not from setChecked, so loading states into the buttons
        // neither runs the slots nor writes to the store.
        connect(toggle, &QAbstractButton::clicked, this, slot);
        return toggle;
    };
    m_pOrthoBtn = makeToggle(kCaptionOrtho, &ZuSBEFram::acOrthoSnapExecute);
    m_acDynInputSnap = makeToggle(kCaptionDynamicInput, &ZuSBEFram::acDynInputSnapExecute);
    m_pVertPerBtn = makeToggle(kCaptionPerpendicular, &ZuSBEFram::acVertPerSnapExecute);
    m_pMidBtn = makeToggle(kCaptionMidPoint, &ZuSBEFram::acMidSnapExecute);

    m_pOrthoBtn->setIconPaths({":/images/platform/OrthoNormal.svg", ":/images/platform/OrthoActive.svg",
                               ":/images/platform/OrthoDisabled.svg"});
    m_acDynInputSnap->setIcon(createSvgIcon(":/images/platform/DynamicInputActive.svg", kIconSize));
    m_pVertPerBtn->setIcon(createSvgIcon(":/images/platform/VerticalPt.svg", kIconSize));
    m_pMidBtn->setIcon(createSvgIcon(":/images/platform/MidPt.svg", kIconSize));

    m_pCoordLabel = new QLabel(this);
    m_pCoordLabel->setObjectName("CoordLabel");
    m_pInfoLabel = new QLabel(this);
    m_pInfoLabel->setObjectName("InfoLabel");

    // This sets the order on screen, which differs from the order of creation above. The list type
    // is spelled out because the pointers are of different classes.
    for (QWidget* widget : std::initializer_list<QWidget*>{m_pOrthoBtn, m_pMidBtn, m_pVertPerBtn,
                                                           m_acDynInputSnap, m_pCoordLabel})
        m_pStatusBar->addWidget(widget);
    m_pStatusBar->addWidget(new PromptField(m_pInfoLabel), 1); // the prompt takes the rest
    setStatusBar(m_pStatusBar);
}

void ZuSBEFram::showMousePos(const std::wstring& mousePos)
{
    const QString text = QString::fromStdWString(mousePos);
    // It only grows: else the prompt beside it would jump with every digit. And a label of fixed size takes a new
    // text without laying out and painting the whole window once more.
    if (text.size() > m_nLongestMousePos) {
        m_nLongestMousePos = text.size();
        // Every digit and minus sign becomes a 0 just for measuring: "-12.5" is measured as
        // "000.0". The real text follows below, when the size is fixed.
        m_pCoordLabel->setText(
            QString(text).replace(QRegularExpression("[-0-9]"), "0")); // the widest so long
        // The minimum size is the size fixed last time, so the label can't shrink: with 90 fixed
        // and a hint of 84 it stays at 90.
        m_pCoordLabel->setFixedSize(m_pCoordLabel->minimumSize().expandedTo(m_pCoordLabel->sizeHint()));
    }
    m_pCoordLabel->setText(text);
    showPrompt();
}

void ZuSBEFram::showPrompt()
{
    // Without a canvas there is no one to ask for a prompt, and the old text stays.
    if (!m_pBarViewer)
        return;
    m_pInfoLabel->setText(m_pBarViewer->promptMsg());
    m_pInfoLabel->setToolTip(m_pInfoLabel->text()); // a very narrow window cuts long prompts
}

void ZuSBEFram::loadSnapState()
{
    const auto store = SnapStore::open();
    // Without a document the buttons and the canvas keep their present states.
    if (!store)
        return;

    // A toggle starts from true, the default of read. The flag and the button for dynamic input
    // are set here; the input itself is switched by applyDynamicInputToggle.
    m_bDynamicFlag = store->read(kSnapKeyDynamicInput);
    m_acDynInputSnap->setChecked(m_bDynamicFlag);
    m_pMidBtn->setChecked(store->read(kSnapKeyMidPoint));
    m_pOrthoBtn->setChecked(store->read(kSnapKeyOrtho));
    m_pVertPerBtn->setChecked(store->read(kSnapKeyPerpendicular));

    // setChecked does not run the click slots, so the canvas has to be told each state here.
    m_pBarViewer->mitPtHit(m_pMidBtn->isChecked());
    m_pBarViewer->vertPtHit(m_pVertPerBtn->isChecked());
    m_pBarViewer->ortho(m_pOrthoBtn->isChecked());
}

void ZuSBEFram::saveSnapState()
{
    const auto store = SnapStore::open();
    if (!store)
        return;

    // Intersection and vertex have no button and are stored as on. Dynamic input is left out: its
    // button may be on only because setDynamicInputForEnd forced it, and that must not replace the
    // user's choice.
    store->write(kSnapKeyIntersection, true);
    store->write(kSnapKeyMidPoint, m_pMidBtn->isChecked());
    store->write(kSnapKeyOrtho, m_pOrthoBtn->isChecked());
    store->write(kSnapKeyPerpendicular, m_pVertPerBtn->isChecked());
    store->write(kSnapKeyVertex, true);
}

void ZuSBEFram::acOrthoSnapExecute()
{
    // The canvas follows the button even without a document; the choice is then just not kept.
    m_pBarViewer->ortho(m_pOrthoBtn->isChecked());
    storeToggle(kSnapKeyOrtho, m_pOrthoBtn);
}

void ZuSBEFram::acVertPerSnapExecute()
{
    m_pBarViewer->vertPtHit(m_pVertPerBtn->isChecked());
    storeToggle(kSnapKeyPerpendicular, m_pVertPerBtn);
}

void ZuSBEFram::acMidSnapExecute()
{
    m_pBarViewer->mitPtHit(m_pMidBtn->isChecked());
    storeToggle(kSnapKeyMidPoint, m_pMidBtn);
}

void ZuSBEFram::acDynInputSnapExecute()
{
    m_bDynamicFlag = m_acDynInputSnap->isChecked();
    // Unlike the other three toggles, this one stops here without a document, before the input is
    // switched.
    if (!storeToggle(kSnapKeyDynamicInput, m_acDynInputSnap))
        return;
    applyDynamicInputToggle();
    m_pBarViewer->getDynamicInput()->setEditShowInSBE(m_bDynamicFlag);
}

void ZuSBEFram::applyDynamicInputToggle()
{
    m_pBarViewer->getDynamicInput()->setEnabled(m_acDynInputSnap->isChecked());
}

void ZuSBEFram::setDynamicInputEnabled(bool enabled)
{
    m_acDynInputSnap->setEnabled(enabled);
    // Both conditions must hold. The button keeps its checked state while disabled, so enabling it
    // again brings back the user's choice.
    m_pBarViewer->getDynamicInput()->setEnabled(enabled && m_acDynInputSnap->isChecked());
}

void ZuSBEFram::setDynamicInputForEnd(bool forEnd)
{
    // The forced state is not stored, and that makes the way back possible: with off in the store,
    // true switches the input on and locks the button, and a later false reads off again and
    // unlocks it.
    if (forEnd)
        m_bDynamicFlag = true;
    else if (const auto store = SnapStore::open())
        m_bDynamicFlag = store->read(kSnapKeyDynamicInput, m_bDynamicFlag);
    else
        return;

    m_acDynInputSnap->setChecked(m_bDynamicFlag);
    m_acDynInputSnap->setEnabled(!forEnd);
    applyDynamicInputToggle();
}
