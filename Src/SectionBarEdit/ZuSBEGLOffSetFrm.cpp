/*
 * Runs a small modal dialog on a string that stays the caller's. The constructor shows it in an
 * editable combo box with one preset; OK copies the text back and then has checkInput() judge the
 * caller's string, not the box. The check cuts the sum at its signs and takes each summand apart
 * into a term and an optional divisor. A refused text keeps the dialog open for another try.
 */
#include "SectionBarEdit/ZuSBEGLOffSetFrm.h"

#include "Common/VSRNumber.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommon/ZuSBEConfirmDlg.h"
#include "StaticTexts/FormulaKeywords.h"
#include "StaticTexts/Markers.h"
#include "StaticTexts/WindowTexts.h"
#include "Widgets/VestraControls.h"

#include <QApplication>
#include <QBoxLayout>
#include <QLabel>

#include <algorithm>

namespace {

constexpr QSize kDialogSize(466, 150);
constexpr int kComboWidth = 340;
constexpr int kVisibleItems = 2;
constexpr int kHintIndent = 100;
constexpr int kButtonIndent = 280;
constexpr int kSpacerHeight = 20;
constexpr double kGreatestDivisor = 10;

bool isPositive(const QString& number)
{
    return strToFloatDef(number, 0) > kFinestTolerance;
}

// "dp" or "dp/2"
bool isValidSummand(const QString& summand)
{
    const int slash = summand.indexOf('/');
    // An index of 0 means that nothing stands before the slash: "/2" goes whole to isValidTerm(),
    // which refuses it. "dp/2" gives the term "dp" and the divisor "2".
    if (slash < 1)
        return ZuSBEGLOffSetFrm::isValidTerm(summand);
    return ZuSBEGLOffSetFrm::isValidTerm(summand.left(slash)) &&
           ZuSBEGLOffSetFrm::isValidDivisor(summand.mid(slash + 1));
}

QHBoxLayout* indentedRow(int indent, std::initializer_list<QWidget*> widgets)
{
    auto* row = new QHBoxLayout;
    row->addItem(new QSpacerItem(indent, kSpacerHeight, QSizePolicy::Minimum, QSizePolicy::Expanding));
    for (QWidget* widget : widgets)
        row->addWidget(widget);
    return row;
}

} // namespace

ZuSBEGLOffSetFrm::ZuSBEGLOffSetFrm(QString* value, QWidget* parent)
    : VestraFrame(parent), m_pLabel(new QLabel(kOffsetLabel, this)), m_pComboBox(new VestraComboBox(this)),
      m_pHintLabel(new QLabel(kOffsetHint, this)), m_pOkButton(new VestraPushButton(kOffsetOk, this)),
      m_pCancelButton(new VestraPushButton(kOffsetCancel, this)), m_pValue(value)
{
    // A plain number keeps two decimals at most, 12.50 becoming 12.5, in the caller's own string
    // and before any OK.
    if (isNumeric(*m_pValue))
        *m_pValue = formatFloat("0.##", strToFloat(*m_pValue));

    m_pComboBox->setEditable(true);
    m_pComboBox->setCompleter(nullptr); // it would make the whole preset of a typed "bhc"
    m_pComboBox->setFixedWidth(kComboWidth);
    // The first item of an empty combo box becomes current and fills the edit, so the caller's
    // text has to be set after it.
    m_pComboBox->addItem(DEFAULT_GUIDE_OFFSET_FORMULA);
    m_pComboBox->setCurrentText(*m_pValue);
    m_pComboBox->lineEdit()->selectAll();
    m_pComboBox->setMaxVisibleItems(kVisibleItems);
    layOut();

    // The only item is current from the start, so choosing it changes no index.
    connect(m_pComboBox, &QComboBox::textActivated, this, &ZuSBEGLOffSetFrm::docurrentIndexChanged);
    connect(m_pOkButton, &QPushButton::clicked, this, &ZuSBEGLOffSetFrm::slotOKClicked);
    connect(m_pCancelButton, &QPushButton::clicked, this, &ZuSBEGLOffSetFrm::slotCancelClicked);

    // Needs layOut() first, as the hint comes from the layout; a hint of 480 by 140 would give 480
    // by 150.
    setFixedSize(kDialogSize.expandedTo(sizeHint()));
    setWindowFlags(Qt::WindowCloseButtonHint);
    setWindowTitle(kOffsetTitle);
}

void ZuSBEGLOffSetFrm::layOut()
{
    auto* input = new QHBoxLayout;
    input->addWidget(m_pLabel);
    input->addWidget(m_pComboBox);

    auto* rows = new QVBoxLayout(this);
    rows->addLayout(input);
    rows->addLayout(indentedRow(kHintIndent, {m_pHintLabel}));
    rows->addLayout(indentedRow(kButtonIndent, {m_pOkButton, m_pCancelButton}));
}

bool ZuSBEGLOffSetFrm::ShowDialog(QString* value)
{
    return ZuSBEGLOffSetFrm(value, QApplication::activeWindow()).exec() == Accepted;
}

bool ZuSBEGLOffSetFrm::checkInput() const
{
    QString text = m_pValue->toLower().trimmed();
    if (text.contains(OFFSET_TERM_MARK) || text.contains('*'))
        return false;

    // Both signs become one separator: "bhc+dp/2-dl" gives "bhc", "dp/2" and "dl". A leading or
    // doubled sign leaves an empty summand, which is refused. A typed mark was ruled out above, as
    // it would pass for a sign.
    text.replace('+', OFFSET_TERM_MARK).replace('-', OFFSET_TERM_MARK);
    return std::ranges::all_of(text.split(OFFSET_TERM_MARK), isValidSummand);
}

bool ZuSBEGLOffSetFrm::isValidTerm(const QString& term)
{
    const QString text = term.trimmed().toLower();
    if (isNumeric(text))
        return isPositive(text);
    return text == VAR_COVER || text == VAR_LINE_BAR_DIAMETER || text == VAR_POINT_BAR_DIAMETER;
}

bool ZuSBEGLOffSetFrm::isValidDivisor(const QString& divisor)
{
    // The tolerance lets 10 itself through. isPositive() comes first, so strToFloat() meets only
    // text that has already given a number above zero.
    return isPositive(divisor) && strToFloat(divisor) - kGreatestDivisor <= kFinestTolerance;
}

void ZuSBEGLOffSetFrm::slotOKClicked()
{
    *m_pValue = m_pComboBox->currentText();
    if (checkInput()) {
        accept();
        return;
    }
    tellRefusal(kOffsetWrong);
    m_pComboBox->setFocus(Qt::OtherFocusReason);
    m_pComboBox->lineEdit()->selectAll();
}

void ZuSBEGLOffSetFrm::docurrentIndexChanged(const QString&)
{
    m_pComboBox->lineEdit()->selectAll();
}
