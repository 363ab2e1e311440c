// Bringing the bars of a container up to date from their formulas, and the distances that aligned bars keep.

#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"

#include "DomainModel/BarContainer/Bars/ZuSBEBarGroup.h"
#include "DomainModel/BarContainer/Bars/ZuSBELineEndBar.h"
#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/BarContainer/Container/ContainerPass.h"
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"
#include "DomainModel/BusinessRules/FormulaRule/EndBarLines.h"
#include "DomainModel/BusinessRules/PolygonManager/PointNumbers.h"
#include "DomainModel/EntityObjects/LineBarPath.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/SectionOutline.h"
#include "DomainModel/ZuSBECommon/Touching.h"
#include "DomainModel/ZuSBECommonData/IZuComplexData.h"
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"
#include "DomainModel/ZuSBEGeoCommon/Settling.h"
#include "PlaneAlgorithms/CurveLength.h"

#include <QScopedValueRollback>

void ZuSBEBaseBarContainer::calcSectionEditData()
{
    if (!missing(m_pPolyManager, "m_pPolyManager为空"))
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
    settleBars();
}

void ZuSBEBaseBarContainer::settleBars()
{
    writePointNumbersOut(pointBars(), lineBars(), *m_pPolyManager); // before the guide points are made anew
    if (!settleOnTrial()) {
        recalcAllBar(); // what still fails becomes a fixed place, and counts for the offsets as such
        settleOnTrial();
    }
}

// The offsets follow from where the bars lie, and the bars from the offsets, always from the same beginning. A
// crossing that a formula names may be there only in a later round. False when a formula fails in the last one.
bool ZuSBEBaseBarContainer::settleOnTrial()
{
    const QScopedValueRollback trial(m_trial, Trial::AllPlaced);
    std::vector<double> placed;
    const auto place = [&](const std::vector<double>& values) {
        m_trial = Trial::AllPlaced;
        placed = values;
        setSettlingValues(values);
        rebuildGuideObjects();
        recalcAllBar();
    };
    const auto measure = [this] {
        measureSettlingValues();
        return settlingValues();
    };
    setWidestOffsets(); // from less, a hoop could stand outside the outline, where no side finds it
    // From more than 0, a bar that touches a line bar would keep it there.
    const double wrapped = doLargestDiametersCount() ? getMaxPointBarDiameter() : 0;
    for (ZuSBELineBar* bar : lineBars())
        bar->setMaxPointBarDiameter(wrapped);
    const std::vector<double> settled = settle(settlingValues(), place, measure);
    if (settled != placed)
        place(settled);
    setSettlingValues(settled); // of values that alternate, the last measured ones can be smaller
    return m_trial == Trial::AllPlaced;
}

// The offsets of the guide lines, and then what each line bar keeps off.
std::vector<double> ZuSBEBaseBarContainer::settlingValues() const
{
    std::vector<double> values = m_pPolyManager->bhcs();
    for (const ZuSBELineBar* bar : lineBars())
        values.push_back(bar->getMaxPointBarDiameter());
    return values;
}

void ZuSBEBaseBarContainer::setSettlingValues(const std::vector<double>& values)
{
    auto value = values.begin();
    for (std::size_t side = 0; side < m_pPolyManager->bhcs().size(); ++side)
        m_pPolyManager->setOffsetForSeg(*value++, int(side));
    for (ZuSBELineBar* bar : lineBars())
        bar->setMaxPointBarDiameter(*value++);
}

void ZuSBEBaseBarContainer::measureSettlingValues()
{
    const PassGuard pass(*this);
    if (doLargestDiametersCount()) // hoops find their hooked bars only when asked for
        return calcGuildLineOffset();
    listHookedBars();
    calcGuildLineOffset();
    measureWrappedBars();
}

void ZuSBEBaseBarContainer::measureWrappedBars()
{
    auto placed = barsInPlace().lineBars.begin();
    for (ZuSBELineBar* bar : lineBars())
        bar->setMaxPointBarDiameter((placed++)->wrapped);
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
    if (m_trial == Trial::None && !doLargestDiametersCount()) {
        recalcBarsInOrder(); // by their present texts
        measureWrappedBars();
    }
    m_pPass->placedBars.reset(); // they move now
    recalcBarsInOrder();
    if (m_pPass->hasAlignedPointBars) // they also touch line bars that come after them
        recalcBarsInOrder();
    recalCurHookInfo();
}

void ZuSBEBaseBarContainer::recalcBarsInOrder()
{
    m_pPolyManager->clearAllAssists();
    for (ZuSBEBar* bar : std::as_const(m_listBars))
        recalcOneBar(bar);
}

void ZuSBEBaseBarContainer::recalcOneBar(ZuSBEBar* bar, bool, bool)
{
    if (missing(m_pPolyManager, "m_pPolyManager为空") || missing(bar, "pBar为空"))
        return;
    if (auto* lineBar = dynamic_cast<ZuSBELineBar*>(bar))
        recalcLineBar(*lineBar);
    else
        recalcObjects(*bar, placedNow(*bar));
}

void ZuSBEBaseBarContainer::recalcObjects(const ZuSBEBar& bar, const PlacedNow& placed)
{
    for (ZuSBESelectableObj* object : bar.getGeoObjs()) {
        if (m_trial == Trial::None)
            m_pPolyManager->recalc(object, placed);
        else if (!m_pPolyManager->tryRecalc(object, placed))
            m_trial = Trial::SomeFailed;
    }
}

void ZuSBEBaseBarContainer::recalcLineBar(ZuSBELineBar& bar)
{
    const PlacedNow placed = placedNow(bar);
    recalcObjects(bar, placed);
    if (bar.getSegPolyType() == zu::SegPolyRectangle && isUpdatedRectHoopBar(bar.getGeoObjs()))
        adjustRectSegLines(bar.getGeoObjs(), placed.wrapped / 2, placed.diameter / 2);
    if (m_pPass && m_pPass->lineBars)
        m_pPass->lineBars->update(bar);

    if (bar.getHaveStartEnd()) {
        if (missing(bar.getZuSBEStartEndBar(), "pZuSBEStartEndBar为空"))
            return;
        recalcObjects(*bar.getZuSBEStartEndBar(), placed);
    }
    if (bar.getHaveEndEnd() && !missing(bar.getZuSBEEndEndBar(), "pZuSBEEndEndBar为空"))
        recalcObjects(*bar.getZuSBEEndEndBar(), placed);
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
        if (doLargestDiametersCount())
            bar->setMaxPointBarDiameter(getMaxPointBarDiameter());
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

// On columns the largest diameters stand for all. Elsewhere a line bar keeps off the bars along it, and off those that
// it lists; a tie knows its own.
PlacedNow ZuSBEBaseBarContainer::placedNow(const ZuSBEBar& bar) const
{
    const auto* lineBar = dynamic_cast<const ZuSBELineBar*>(&bar);
    if (!lineBar)
        return {PointBar, bar.getMaxDiameter()};
    if (doLargestDiametersCount())
        return {LineBar, getMaxLineBarDiameter(), getMaxPointBarDiameter()};
    const double listed =
        lineBar->getClassType() == TieBarClass ? 0 : getMaxPointBarDiameter(lineBar->getbarArr());
    return {LineBar, bar.getMaxDiameter(), std::max(lineBar->getMaxPointBarDiameter(), listed)};
}

bool ZuSBEBaseBarContainer::getAlignDistance(const PlacedNow& bar, const hxr::CCurve2d& line,
                                             const QString& first, const QString& second,
                                             double& distance) const
{
    const QScopedValueRollback aligned(m_aligned, {&bar, &line});
    return getAlignBarPointOffset(first, second, distance);
}

bool ZuSBEBaseBarContainer::getAlignBarPointOffset(const QString&, const QString&, double& offset) const
{
    if (m_aligned.bar)
        m_aligned.bar->type == PointBar ? getPointBarOffset(offset) : getLineBarOffset(offset);
    return true;
}

void ZuSBEBaseBarContainer::getPointBarOffset(double& offset) const
{
    if (missing(m_aligned.bar, "m_pCurPointBar为空"))
        return;
    if (m_pPass)
        m_pPass->hasAlignedPointBars = true;
    const double reach = getMaxPointBarDiameter();
    const ZuSBELineBar* beside =
        barAlong(*m_aligned.line, hitAlignBar(middlePoint(m_aligned.line), reach), PlacedNow::kNewest);
    if (!beside)
        offset = reach;
    else // where the largest diameters count, thicker bars can share the axis of this one
        offset = touching(placedNow(*beside).diameter, m_aligned.bar->diameter);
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
    offset = aroundBars(getMaxLineBarDiameter(), getMaxPointBarDiameter());
}

void ZuSBEBaseBarContainer::getLineBarOffsetByRefPointBar(double& offset) const
{
    if (!missing(m_aligned.bar, "m_pCurLineBar为空"))
        offset = aroundBars(m_aligned.bar->diameter, m_aligned.bar->wrapped);
}
