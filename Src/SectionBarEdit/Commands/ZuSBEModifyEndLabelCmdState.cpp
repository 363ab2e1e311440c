/*
 * The constructor fits the frame's edit box to the label and opens it, and editKeyDown widens it
 * and reacts to Enter and Escape. applyTypedText rounds the text and passes it to the edit rule;
 * success saves the section and ends the command, while a refusal is told and the box opens again
 * with the label's text. beforeCreateModel clears the label and end bar pointers together, so the
 * label is checked again after a message.
 */
#include "SectionBarEdit/Commands/ZuSBEModifyEndLabelCmdState.h"

#include "Common/VSRNumber.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBELineEndLabelEditRule.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjects/ZuSBELineEndBarLabelVO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "Geometry/Tolerances.h"
#include "SectionBarEdit/Commands/CommandSteps.h"
#include "SectionBarEdit/Commands/EndLengthBox.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "Widgets/VestraControls.h"

#include <cmath>
#include <limits>

namespace {

constexpr int kSpareCharacters = 2;
constexpr int kGrowthPerKey = 15;
constexpr int kLengthDecimals = 3;

// Text that isn't a number, or has an exponent, is returned unchanged and left to the edit rule.
QString roundedLengthText(const QString& text)
{
    if (!isNumeric(text) || text.contains('E', Qt::CaseInsensitive))
        return text;
    const double value = text.toDouble();
    if (std::abs(value) <= hxr::g_DistEpsilon)
        return "0";
    // A tiny push away from zero settles ties: 2.0625 becomes 2.06250012 and gives 2.063, and
    // -2.0625 gives -2.063 in the same way.
    const double halvesAwayFromZero = std::copysign(double(std::numeric_limits<float>::epsilon()), value);
    return QString::number(value + halvesAwayFromZero, 'f', kLengthDecimals);
}

} // namespace

ZuSBEModifyEndLabelCmdState::ZuSBEModifyEndLabelCmdState(ZuSBEViewer* owner, int param,
                                                         const ZuSBECmdInfo& info, ZuSBESelectableObj* label)
    : LabelCmdState(owner, param, info), m_pLineBarEndVO(dynamic_cast<ZuSBELineEndBarLabelVO*>(label)),
      m_pLineEndBar(m_pLineBarEndVO ? m_pLineBarEndVO->getLineEndBar() : nullptr)
{
    // Set even without a label, because editKeyDown uses the box unchecked.
    m_pInputEdit = frame().getEndEdit();
    if (m_pLineBarEndVO) {
        // A label of three characters gets a box five times as wide as the letter c.
        const int characters = m_pLineBarEndVO->getLabelText().size() + kSpareCharacters;
        m_pInputEdit->setFixedWidth(m_pInputEdit->fontMetrics().horizontalAdvance('c') * characters);
    }
    showEdit();
}

const ZuSBEBaseVO* ZuSBEModifyEndLabelCmdState::label() const
{
    return m_pLineBarEndVO;
}

QLineEdit* ZuSBEModifyEndLabelCmdState::editor() const
{
    return m_pInputEdit;
}

void ZuSBEModifyEndLabelCmdState::showEdit()
{
    if (!missing(m_pLineBarEndVO, "m_pLineBarEndVO为空"))
        openEndLengthBoxBelow(frame(), m_pLineBarEndVO->getLabelPos(), m_pLineBarEndVO->getLabelText());
}

void ZuSBEModifyEndLabelCmdState::removeInputEdit() const
{
    frame().setEndEditVisible(false);
}

ZuSBELineBarEO* ZuSBEModifyEndLabelCmdState::getCurLineBar() const
{
    return missing(m_pLineEndBar, "m_pLineEndBar为空") ? nullptr : m_pLineEndBar->getOwner();
}

void ZuSBEModifyEndLabelCmdState::editKeyDown(int key)
{
    const int width = m_pInputEdit->width();
    // A box no wider than kEndLengthBoxWidth is set to just that width; only a wider one grows,
    // and it does so at every key.
    m_pInputEdit->setFixedWidth(width > kEndLengthBoxWidth ? width + kGrowthPerKey : kEndLengthBoxWidth);

    if (key == Qt::Key_Escape)
        m_pOwner->cancelExecute();
    else if (key == Qt::Key_Return || key == Qt::Key_Enter)
        applyTypedText();
}

void ZuSBEModifyEndLabelCmdState::applyTypedText()
{
    // An end bar implies a label, as the constructor takes one from the other and both are cleared
    // together; after this check the label can be used.
    if (!getCurLineBar())
        return;
    const QString labelText = m_pLineBarEndVO->getLabelText();
    // Compared as typed, before rounding, so that an untouched label is never rewritten in rounded
    // form.
    if (m_pInputEdit->text() == labelText)
        return m_pOwner->cancelExecute();

    const QString text = roundedLengthText(m_pInputEdit->text());
    QString refusal;
    if (editEndBar(text, refusal)) {
        m_pInputEdit->setText(shortestNumberText(text));
        m_pOwner->calcAndSaveSectionEditData();
        return m_pOwner->cancelExecute();
    }

    tellRefusal(refusal);
    // The label may have gone while the message was up, and then there is nothing to open the box
    // for.
    if (!m_pLineBarEndVO)
        return;
    // Put back to the label's text, so that the next try starts from there and not from the
    // refused one.
    m_endData.formula = labelText;
    openEndLengthBox(frame(), labelText);
}

bool ZuSBEModifyEndLabelCmdState::editEndBar(const QString& text, QString& refusal)
{
    return ZuSBELineEndLabelEditRule::editLineEndBar(text, m_endData, frame().getElementType(),
                                                     getCurLineBar(), m_pLineEndBar, refusal);
}

void ZuSBEModifyEndLabelCmdState::beforeCreateModel()
{
    m_pLineBarEndVO = nullptr;
    m_pLineEndBar = nullptr;
    removeInputEdit();
}
