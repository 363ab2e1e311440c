// Bringing every bar up to date from its formulas, and the largest diameters that its place depends on.

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"

#include "Common/VSRNumber.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/CurrentBarGuard.h"
#include "DomainModel/EntityObjects/RecalcPass.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommonData/IZuComplexData.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "StaticTexts/FormulaKeywords.h"

#include <algorithm>

namespace {

constexpr double kDiameterWithoutPointBars = 8;

} // namespace

void ZuSBESectionBarEO::recalcAllBar()
{
    if (missing(m_pPolygonMgr, "m_pPolygonMgr为空"))
        return;
    const PassGuard pass(*this);
    recalcAllBarAssistObject({});
    for (ZuSBEBarEO* bar : getAllBarsByIDOrder()) // a bar may refer to older ones
        recalcOneBar(*bar);
    recalcMaxBarDiameter();
}

void ZuSBESectionBarEO::resetAndRecalcAllBar()
{
    if (missing(m_pPolygonMgr, "m_pPolygonMgr为空"))
        return;
    const PassGuard pass(*this);
    m_pPolygonMgr->clearAllAssists();
    for (ZuSBEBarEO* bar : getAllBarsByIDOrder()) {
        resetBarAssistObjs(*bar);
        recalcOneBar(*bar);
    }
    recalcMaxBarDiameter();
}

void ZuSBESectionBarEO::recalcAllBarAssistObject(const QStringList& names)
{
    if (missing(m_pPolygonMgr, "m_pPolygonMgr为空"))
        return;
    const PassGuard pass(*this);
    if (names.isEmpty())
        m_pPolygonMgr->clearAllAssists(); // or bars would come to name newer ones
    for (ZuSBEBarEO* bar : getAllBarsByIDOrder())
        recalcOneBarAssistObject(*bar, names);
}

void ZuSBESectionBarEO::recalcOneBar(ZuSBEBarEO& bar)
{
    const CurrentBarGuard current(*this, &bar);
    recalcObjects(bar);
    noteNewPlace(bar);

    const auto* lineBar = dynamic_cast<const ZuSBELineBarEO*>(&bar);
    if (!lineBar)
        return;
    if (lineBar->getHaveStartEnd()) {
        if (missing(lineBar->getZuSBEStartEndBar(), "pLineEndBarEo为空"))
            return;
        recalcObjects(*lineBar->getZuSBEStartEndBar());
    }
    if (lineBar->getHaveEndEnd() && !missing(lineBar->getZuSBEEndEndBar(), "pZuSBEEndEndBar为空"))
        recalcObjects(*lineBar->getZuSBEEndEndBar());
}

void ZuSBESectionBarEO::recalcObjects(const ZuSBEBarEO& bar)
{
    for (ZuSBESelectableObj* object : bar.getGeoObjs())
        m_pPolygonMgr->recalc(object);
}

void ZuSBESectionBarEO::noteNewPlace(const ZuSBEBarEO& bar)
{
    if (m_pPass && m_pPass->lineBars)
        m_pPass->lineBars->update(bar);
}

void ZuSBESectionBarEO::recalcOneBarAssistObject(ZuSBEBarEO& bar, const QStringList& names)
{
    const CurrentBarGuard current(*this, &bar);
    if (names.isEmpty()) {
        for (ZuSBESelectableObj* object : bar.getGeoObjs())
            m_pPolygonMgr->recalcBarAssist(object, names);
        noteNewPlace(bar);
        return;
    }

    writeNamesOut(bar, names);
    if (auto* pointBar = dynamic_cast<ZuSBEPointBarEO*>(&bar)) {
        writeNamesOutOfRow(*pointBar, names);
    } else if (const auto* lineBar = dynamic_cast<const ZuSBELineBarEO*>(&bar)) {
        for (const ZuSBELineEndBarEO* endBar :
             {lineBar->getZuSBEStartEndBar(), lineBar->getZuSBEEndEndBar()}) {
            if (endBar)
                writeNamesOut(*endBar, names);
        }
    }
}

void ZuSBESectionBarEO::writeNamesOut(const ZuSBEBarEO& bar, const QStringList& names)
{
    for (ZuSBESelectableObj* object : bar.getGeoObjs())
        m_pPolygonMgr->recalcBarAssist(object, names);
}

void ZuSBESectionBarEO::writeNamesOutOfRow(ZuSBEPointBarEO& row, const QStringList& names)
{
    const QString& formula = row.getMultiFormula();
    if (!formula.contains(POINT_NAME_PREFIX) && !formula.contains(LINE_NAME_PREFIX))
        return;
    ZuAssistLine line(0, formula);
    m_pPolygonMgr->recalcBarAssist(&line, names);
    if (line.line()) // evaluated
        row.setMultiFormula(line.formula());
}

void ZuSBESectionBarEO::resetBarAssistObjs(ZuSBEBarEO& bar)
{
    const CurrentBarGuard current(*this, &bar);
    bar.resetAssistObjs(this);
}

void ZuSBESectionBarEO::recalcMaxBarDiameter()
{
    for (const ZuSBEBarEO* bar : getAllBars())
        missing(bar->getSBEBarInfo(), "pSBEBarInfo为空");
    recalCurHookInfo();
}

void ZuSBESectionBarEO::recalCurHookInfo()
{
    if (missing(m_pContext, "m_pContext为空") || missing(m_pContext->complexData, "pComplexData为空"))
        return;
    const std::unique_ptr<ZuSBECurHookInfo> table = m_pContext->complexData->createCurHookInfo();
    if (missing(table, "pHookInfo为空"))
        return;
    if (m_pContext->hookInfo)
        *m_pContext->hookInfo = *table; // in place: others hold a pointer to it
    reCalcAllLineBarHookAndEnd();
}

bool ZuSBESectionBarEO::reCalcAllLineBarHookAndEnd()
{
    const PassGuard pass(*this);
    for (ZuSBELineBarEO* bar : m_lstLineBars) {
        const CurrentBarGuard current(*this, bar);
        bar->calcEndLines();
        bar->setMaxPointBarDiameter(getMaxPointBarDiameter(bar->getbarArr()));
        bar->calcHookLines();
    }
    return true;
}

ZuSBECurHookInfo* ZuSBESectionBarEO::curHookInfo() const
{
    return missing(m_pContext, "m_pContext为空") ? nullptr : m_pContext->hookInfo.get();
}

double ZuSBESectionBarEO::getMaxLineBarDiameter() const
{
    if (m_pPass && m_pPass->maxLineBarDiameter)
        return *m_pPass->maxLineBarDiameter;
    double largest = 0;
    for (const ZuSBELineBarEO* bar : m_lstLineBars) {
        const double diameter = bar->getDiameter(0);
        if (compareWithTolerance(diameter, largest, hxr::g_DistEpsilon) > 0)
            largest = diameter;
    }
    if (m_pPass)
        m_pPass->maxLineBarDiameter = largest;
    return largest;
}

double ZuSBESectionBarEO::getMaxPointBarDiameter() const
{
    if (m_pPass && m_pPass->maxPointBarDiameter)
        return *m_pPass->maxPointBarDiameter;
    int largest = 0;
    for (const ZuSBEPointBarEO* bar : m_lstPointBars) {
        if (!missing(bar->getSBEBarInfo(), "pSBEBarInfo为空"))
            largest = std::max(largest, itrunc(bar->getDiameter(0)));
    }
    const double result = largest > 0 ? largest : kDiameterWithoutPointBars;
    if (m_pPass)
        m_pPass->maxPointBarDiameter = result;
    return result;
}

double ZuSBESectionBarEO::getMaxPointBarDiameter(const hxr::CCurve2d* curve) const
{
    if (!curve)
        return 0;
    double largest = 0;
    for (const ZuSBEPointBarEO* bar : m_lstPointBars) {
        const double diameter = bar->getDiameter(0);
        if (bar->getPointCount() > 0 && compareWithTolerance(diameter, largest, hxr::g_DistEpsilon) > 0 &&
            tqv::distanceToCurve(bar->getPoint(0), curve, hxr::Extent::Bounded) <= hxr::g_DistEpsilon)
            largest = diameter;
    }
    return largest;
}

double ZuSBESectionBarEO::getMaxPointBarDiameter(const QList<int>& ids) const
{
    double largest = 0;
    for (const int id : ids) {
        const ZuSBEPointBarEO* bar = getPointBarByID(id);
        if (bar && missing(bar->getSBEBarInfo(), "pSBEBarInfo为空"))
            continue;
        const double diameter = bar ? bar->getDiameter(0) : 0;
        if (diameter <= kFinestTolerance && id >= 0) // unknown: any of them may be meant
            return getMaxPointBarDiameter();
        largest = std::max(largest, diameter);
    }
    return largest > 0 ? largest : getMaxPointBarDiameter();
}
