// The end bars of a line bar: how long they are by their texts, and that they begin where its path ends.

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"

#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineEndBarBizRule.h"
#include "DomainModel/EntityObjects/EndBarLength.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"

namespace {

// By its text, which comes into its normal form. Nothing when that is refused, or for a bar without a description.
std::optional<double> lengthByText(const ZuSBELineBarEO& bar, ZuSBELineEndBarEO& endBar, EnElmentType type)
{
    if (!bar.getSBEBarInfo())
        return std::nullopt;
    endBar.setLaeOrLa(bar.getAnchorLen(&endBar));
    QString text = endBar.getFormula();
    const auto length = checkedEndBarLength(text, type, bar.getDiameter(0), endBar.getLaeOrLa());
    endBar.setFormula(text);
    return length;
}

} // namespace

void ZuSBELineBarEO::setZuSBEStartEndBar(std::unique_ptr<ZuSBELineEndBarEO> endBar, bool movesHook)
{
    m_pStartEndBar = std::move(endBar);
    m_bHaveStartEnd = m_pStartEndBar != nullptr;
    if (m_pSBEEntity && movesHook)
        calcHookLines();
}

void ZuSBELineBarEO::setZuSBEEndEndBar(std::unique_ptr<ZuSBELineEndBarEO> endBar, bool movesHook)
{
    m_pEndEndBar = std::move(endBar);
    m_bHaveEndEnd = m_pEndEndBar != nullptr;
    if (m_pSBEEntity && movesHook)
        calcHookLines();
}

bool ZuSBELineBarEO::removeEndBar(const ZuSBELineEndBarEO* endBar)
{
    if (missing(endBar, "pEndBar为空"))
        return false;
    if (endBar == m_pStartEndBar.get())
        setZuSBEStartEndBar(nullptr);
    else if (endBar == m_pEndEndBar.get())
        setZuSBEEndEndBar(nullptr);
    else
        return false;
    return true;
}

void ZuSBELineBarEO::calcEndLines()
{
    if (!m_pSBEEntity || missing(m_pContext, "m_pContext为空") ||
        (m_bHaveStartEnd && missing(m_pStartEndBar, "m_pStartEndBar为空")))
        return;
    if (m_bHaveStartEnd)
        refreshObj(m_pStartEndBar.get());
    if (m_bHaveEndEnd && !missing(m_pEndEndBar, "m_pEndEndBar为空"))
        refreshObj(m_pEndEndBar.get());
}

void ZuSBELineBarEO::refreshObj(ZuSBELineEndBarEO* endBar)
{
    if (m_pSBEEntity && !missing(m_pContext, "m_pContext为空"))
        calcEndLines(endBar, getCalcEndBarMethod(m_pContext->elementType));
}

void ZuSBELineBarEO::calcEndLines(ZuSBELineEndBarEO* endBar, enCalcEndBarMethod method)
{
    if (!m_pSBEEntity || missing(endBar, "pObj为空") || missing(m_pContext, "m_pContext为空"))
        return;
    if (const auto length = lengthByText(*this, *endBar, m_pContext->elementType))
        refreshObj(endBar, *length, method);
    else if (method == EndBarByWorldPoint) // as long as it is, but at its place
        endBar->setEndLength(endBar->getLength());
}

void ZuSBELineBarEO::refreshObj(ZuSBELineEndBarEO* endBar, double length, enCalcEndBarMethod method)
{
    if (missing(endBar, "pObj为空"))
        return;
    if (method == EndBarByValue || length > kLengthTolerance)
        endBar->setEndLength(length);
    else
        removeEndBar(endBar);
}

double ZuSBELineBarEO::getAnchorLen(const ZuSBELineEndBarEO* endBar) const
{
    if (missing(m_pContext, "m_pContext为空") || missing(endBar, "pLineEndBar为空"))
        return 0;
    return ZuSBELineEndBarBizRule(m_pContext)
        .getLaeValue(m_pContext->elementType, getBarLevel(0), getDiameter(0), endBar->getFormula());
}
