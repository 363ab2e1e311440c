// Bringing the bars of a container up to date from their formulas, and the distances that aligned bars keep.

#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"

#include "DomainModel/BarContainer/Bars/ZuSBEBarGroup.h"
#include "DomainModel/BarContainer/Bars/ZuSBELineEndBar.h"
#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/BarContainer/Container/ContainerPass.h"
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"
#include "DomainModel/BusinessRules/FormulaRule/EndBarLines.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/SectionOutline.h"
#include "DomainModel/ZuSBECommonData/IZuComplexData.h"
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"

namespace {

constexpr int kMostRounds = 4; // even: a bar that two line bars push to and fro ends where it began

} // namespace

void ZuSBEBaseBarContainer::calcSectionEditData()
{
    if (missing(m_pPolyManager, "m_pPolyManager为空"))
        return;
    calcGuildLineOffset();
    settleBars();
}

void ZuSBEBaseBarContainer::calcBarsWithNewSectionPoly(const hxr::CPolygon* outline)
{
    if (missing(m_pPolyManager, "m_pPolyManager为空") || missing(outline, "pPoly为空"))
        return;
    m_pPolyManager->syncSectionPoly(outline, getPolyMovedDir(outline, SectionIrregular, m_nElementType));
    syncSectionPoly(m_pPolyManager->getSectionPoly(), false); // the given one may have been the former copy
    m_pPolyManager->creatHorizontalPolyLines();
    m_pPolyManager->createGuildLines();
    // Only a column's offsets can be had before the bars are placed. The others begin as they were: from 0, a guide
    // line would never reach a bar that stands on its continuation.
    if (isColumnElementType(m_nElementType))
        calcGuildLineOffset();
    settleBars();
}

void ZuSBEBaseBarContainer::settleBars()
{
    if (settleOffsetsOnTrial())
        return;
    recalcAllBar(); // what still fails becomes a fixed place, and counts for the offsets as such
    calcGuildLineOffset();
    settleOffsetsOnTrial();
}

// The offsets follow from where the bars lie, and the bars from the offsets. A crossing that a formula names may be
// there only in a later round. False when a formula has failed.
bool ZuSBEBaseBarContainer::settleOffsetsOnTrial()
{
    const QScopedValueRollback trial(m_trial, Trial::AllPlaced);
    for (int round = 1;; ++round) {
        rebuildGuideObjects();
        recalcAllBar();
        if (round == kMostRounds)
            break;
        const std::vector<double> placedWith = m_pPolyManager->bhcs();
        calcGuildLineOffset();
        if (m_pPolyManager->bhcs() == placedWith)
            break;
    }
    return m_trial == Trial::AllPlaced;
}

void ZuSBEBaseBarContainer::rebuildGuideObjects()
{
    m_pPolyManager->calcGuildObjects();
    for (ZuSBEBarGroup* group : m_vecBarGroups)
        group->setRefSideLine(nullptr); // they are made anew
    m_pPolyManager->createSideLines();
}

void ZuSBEBaseBarContainer::recalcAllBar()
{
    if (missing(m_pPolyManager, "m_pPolyManager为空"))
        return;
    deleteIllegalBars();

    const PassGuard pass(*this);
    for (int round = 0; round == 0 || (round < kMostRounds && haveAlignOffsetsChanged()); ++round) {
        m_pPass->alignOffsets.clear();
        m_pPolyManager->clearAllAssists();
        for (ZuSBEBar* bar : std::as_const(m_listBars))
            recalcOneBar(bar);
    }
    recalCurHookInfo();
}

// An aligned point bar takes its distance from the line bar beside its former place. After a larger change that is
// another one, or none.
bool ZuSBEBaseBarContainer::haveAlignOffsetsChanged() const
{
    const auto& placed = m_pPass->alignOffsets;
    return std::any_of(placed.keyValueBegin(), placed.keyValueEnd(),
                       [this](const auto& bar) { return alignOffsetOf(*bar.first) != bar.second; });
}

void ZuSBEBaseBarContainer::recalcOneBar(ZuSBEBar* bar, bool, bool)
{
    if (missing(m_pPolyManager, "m_pPolyManager为空") || missing(bar, "pBar为空"))
        return;
    const QScopedValueRollback lineBar(m_pCurLineBar, dynamic_cast<ZuSBELineBar*>(bar));
    const QScopedValueRollback pointBar(m_pCurPointBar, dynamic_cast<ZuSBEPointBar*>(bar));
    if (m_pCurPointBar)
        recalcObjects(*bar);
    else if (m_pCurLineBar)
        recalcLineBar(*m_pCurLineBar);
}

void ZuSBEBaseBarContainer::recalcObjects(const ZuSBEBar& bar)
{
    for (ZuSBESelectableObj* object : bar.getGeoObjs()) {
        if (m_trial == Trial::None)
            m_pPolyManager->recalc(object);
        else if (!m_pPolyManager->tryRecalc(object))
            m_trial = Trial::SomeFailed;
    }
}

void ZuSBEBaseBarContainer::recalcLineBar(ZuSBELineBar& bar)
{
    recalcObjects(bar);
    if (bar.getSegPolyType() == zu::SegPolyRectangle && isUpdatedRectHoopBar(bar.getGeoObjs()))
        adjustRectSegLines(bar.getGeoObjs(), bar.getStreamHookedBarDiameter() / 2, bar.getDiameter(0) / 2);
    if (m_pPass && m_pPass->lineBars)
        m_pPass->lineBars->update(bar);

    if (bar.getHaveStartEnd()) {
        if (missing(bar.getZuSBEStartEndBar(), "pZuSBEStartEndBar为空"))
            return;
        recalcObjects(*bar.getZuSBEStartEndBar());
    }
    if (bar.getHaveEndEnd() && !missing(bar.getZuSBEEndEndBar(), "pZuSBEEndEndBar为空"))
        recalcObjects(*bar.getZuSBEEndEndBar());
}

void ZuSBEBaseBarContainer::recalCurHookInfo()
{
    if (missing(m_pComplexData, "m_pComplexData为空"))
        return;
    if (const auto table = m_pComplexData->createCurHookInfo(); table && m_pCurHookInfo)
        *m_pCurHookInfo = *table; // in place: the host may hold a pointer to it
    reCalcAllLineBarHookAndEnd();
}

bool ZuSBEBaseBarContainer::reCalcAllLineBarHookAndEnd()
{
    const PassGuard pass(*this);
    for (ZuSBELineBar* bar : lineBars()) {
        bar->calcEndLines();
        bar->setMaxPointBarDiameter(getMaxPointBarDiameter(bar->getbarArr()));
        bar->calcHookLines();
    }
    return true;
}

void ZuSBEBaseBarContainer::onGetFormulaForEndLine(const QVector<hxr::CVec2<double>>& points,
                                                   QList<ZuSBESelectableObj*>& objects,
                                                   const hxr::CCurve2d* continued)
{
    if (missing(m_pPolyManager, "m_pPolyManager为空") || points.size() < 2 || objects.isEmpty())
        return;
    QList<ZuSBESelectableObj*> lines = endBarLinesThrough(points, continued, m_nElementType, *m_pPolyManager);
    if (lines.isEmpty())
        return;
    for (ZuSBESelectableObj*& line : lines)
        line = line->Clone();
    qDeleteAll(std::exchange(objects, lines));
}

QScopedValueRollback<ZuSBELineBar*> ZuSBEBaseBarContainer::makeCurrent(ZuSBELineBar& bar) const
{
    return QScopedValueRollback(m_pCurLineBar, &bar);
}

bool ZuSBEBaseBarContainer::getAlignBarPointOffset(const QString&, const QString&, double& offset) const
{
    if (m_pCurPointBar)
        getPointBarOffset(offset);
    else if (m_pCurLineBar)
        getLineBarOffset(offset);
    return true;
}

void ZuSBEBaseBarContainer::getPointBarOffset(double& offset) const
{
    if (missing(m_pCurPointBar, "m_pCurPointBar为空"))
        return;
    offset = alignOffsetOf(*m_pCurPointBar);
    if (m_pPass && !m_pPass->alignOffsets.contains(m_pCurPointBar))
        m_pPass->alignOffsets.insert(m_pCurPointBar, offset);
}

double ZuSBEBaseBarContainer::alignOffsetOf(const ZuSBEPointBar& bar) const
{
    const double reach = getMaxPointBarDiameter();
    const QList<ZuSBELineBar*> beside = hitAlignBar(bar.getPoint(0), reach);
    return beside.isEmpty() ? reach : (beside.first()->getMaxDiameter() + bar.getMaxDiameter()) / 2;
}

void ZuSBEBaseBarContainer::getLineBarOffset(double& offset) const
{
    const enLineBarOffsetType type = getLineBarOffsetType();
    if (type == OffsetByAllPointBar)
        getLineBarOffsetByAllPointBar(offset);
    else if (type == OffsetByRefPointBar)
        getLineBarOffsetByRefPointBar(offset);
}

void ZuSBEBaseBarContainer::getLineBarOffsetByAllPointBar(double& offset) const
{
    offset = (getMaxLineBarDiameter() + getMaxPointBarDiameter()) / 2;
}

void ZuSBEBaseBarContainer::getLineBarOffsetByRefPointBar(double& offset) const
{
    if (!missing(m_pCurLineBar, "m_pCurLineBar为空"))
        offset = (getMaxPointBarDiameter(m_pCurLineBar->getbarArr()) + m_pCurLineBar->getDiameter(0)) / 2;
}
