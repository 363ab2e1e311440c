// The end bars of a line bar: how long they are by their texts, and that they begin where its path ends.

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"

#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineEndBarBizRule.h"
#include "DomainModel/EntityObjects/EndBarLength.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/ZuSBECommon/BarPath.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"

namespace {

// By its text, which comes into its normal form. Nothing when that is refused, or for a bar without a description.
std::optional<double> lengthByText(const ZuSBELineBarEO& bar, ZuSBELineEndBarEO& endBar, EnElmentType type)
{
    // Every length worked out from a text passes through here, and an empty result tells
    // calcEndLines that the text gives none.
    if (!bar.getSBEBarInfo())
        return std::nullopt;
    // The anchorage length must be stored first, since the check below reads it back: "1.2*la"
    // with 500 comes to 600, but with a stale 400 to 480.
    endBar.setLaeOrLa(bar.getAnchorLen(&endBar));
    QString text = endBar.getFormula();
    const auto length = checkedEndBarLength(text, type, bar.getDiameter(0), endBar.getLaeOrLa());
    // Only an accepted text is written back, so a refused one stays in the end bar as it was
    // entered.
    if (length)
        endBar.setFormula(text);
    return length;
}

} // namespace

ZuSBELineEndBarEO* ZuSBELineBarEO::endBar(RUVEditingEndPart end) const
{
    return m_ends[end].hasBar ? m_ends[end].bar.get() : nullptr;
}

// Start before end, and only those present. The pointers are lent and become invalid once
// setEndBar replaces or removes the bar behind them.
std::vector<ZuSBELineEndBarEO*> ZuSBELineBarEO::endBars() const
{
    std::vector<ZuSBELineEndBarEO*> bars;
    for (const RUVEditingEndPart end : {RUVEditingStart, RUVEditingEnd}) {
        if (m_ends[end].hasBar && !missing(m_ends[end].bar, "pLineEndBarEo为空"))
            bars.push_back(m_ends[end].bar.get());
    }
    return bars;
}

void ZuSBELineBarEO::setZuSBEStartEndBar(std::unique_ptr<ZuSBELineEndBarEO> endBar, bool movesHook)
{
    setEndBar(RUVEditingStart, std::move(endBar), movesHook);
}

void ZuSBELineBarEO::setZuSBEEndEndBar(std::unique_ptr<ZuSBELineEndBarEO> endBar, bool movesHook)
{
    setEndBar(RUVEditingEnd, std::move(endBar), movesHook);
}

// Takes ownership, and destroys the end bar that was there before; null leaves the end without
// one. Since the hooks are bent from the path with its end bars, they are recalculated when
// movesHook is set and the bar has its section.
void ZuSBELineBarEO::setEndBar(RUVEditingEndPart end, std::unique_ptr<ZuSBELineEndBarEO> endBar,
                               bool movesHook)
{
    // Noted before the move, which leaves endBar null.
    const bool hasBar = endBar != nullptr;
    m_ends[end] = {hasBar, std::move(endBar)};
    if (m_pSBEEntity && movesHook)
        calcHookLines();
}

// Finds the end by address, not by equal content. On true the object has been destroyed, so the
// caller's pointer must not be used again.
bool ZuSBELineBarEO::removeEndBar(const ZuSBELineEndBarEO* endBar)
{
    if (missing(endBar, "pEndBar为空"))
        return false;
    for (const RUVEditingEndPart end : {RUVEditingStart, RUVEditingEnd}) {
        if (endBar == m_ends[end].bar.get()) {
            setEndBar(end, nullptr);
            return true;
        }
    }
    return false;
}

// endBars() returns a list of its own, so the loop stays valid when refreshObj removes one of the
// end bars on the way.
void ZuSBELineBarEO::calcEndLines()
{
    for (ZuSBELineEndBarEO* endBar : endBars())
        refreshObj(endBar);
}

void ZuSBELineBarEO::refreshObj(ZuSBELineEndBarEO* endBar)
{
    if (m_pSBEEntity && !missing(m_pContext, "m_pContext为空"))
        calcEndLines(endBar, getCalcEndBarMethod(m_pContext->elementType));
}

// A length from the text goes on to refreshObj, which may remove the end bar. Without one,
// EndBarByWorldPoint lays the present length out again from the owner's end; with the other
// methods the end bar stays untouched.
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
    // By value, zero and negative lengths count too, so -200 is laid out as it is. With the other
    // methods a length of 0 or -200 removes the end bar, and endBar is then no longer valid.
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

// Merges the end bars into the path one after the other. The one at endWithoutBar is left out, and
// isCut becomes true as soon as one merge reports a cut, whichever end it was.
ZuSBELineBarEO::ColumnPath ZuSBELineBarEO::columnPath(RUVEditingEndPart endWithoutBar) const
{
    ColumnPath path{getLines()};
    // The list is handed over by get() and then replaced by the one that fixLineBarLines returns,
    // so the end bars are merged into the fixed path.
    if (m_enClassType == LineBarClass)
        path.lines.reset(ZuSBECommon::fixLineBarLines(path.lines.get(), getDiameter(0)));
    for (const ZuSBELineEndBarEO* endBar : endBars()) {
        if (endBar != this->endBar(endWithoutBar))
            path.isCut |= mergeIntoPath(*path.lines, endBar->getGeoObjs(), endBar->isStart());
    }
    return path;
}
