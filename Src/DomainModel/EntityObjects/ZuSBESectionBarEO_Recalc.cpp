// Bringing every bar up to date from its formulas, and the largest diameters that its place depends on.

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"

#include "Common/VSRNumber.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/AssistObjects.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/DecisiveBars.h"
#include "DomainModel/EntityObjects/RecalcPass.h"
#include "DomainModel/EntityObjects/RowFollowers.h"
#include "DomainModel/EntityObjects/RowPoints.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommonData/IZuComplexData.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"
#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "StaticTexts/FormulaKeywords.h"

#include <algorithm>

namespace {

// As many bars as the line of the row has room for; 0 for a bar that is no such row.
int countBySpacing(const ZuSBESectionBarEO& section, const ZuSBEPointBarEO& row)
{
    // A row needs info with a positive spacing; a bar without one gives 0, which fitRowBySpacing
    // takes as nothing to fit.
    const ZuSBEBarInfoEO* info = row.getSBEBarInfo();
    if (!info || info->getSpace(1) <= 0)
        return 0;
    const QStringList places = ZuSBEPointBarFormulaRule::getPointBarFormula(
        &section, info, row.getHaveStartEnd(), row.getMultiFormula());
    return places.size();
}

// The caller sets assists.bar first, since every object here is worked out for the bar named
// there.
void recalcObjects(const ZuSBEBarEO& bar, AssistObjects& assists)
{
    for (ZuSBESelectableObj* object : bar.getGeoObjs())
        recalcAssistObject(assists, object);
}

} // namespace

// Assist objects come first and the bars placed by them second. The outer guard spans both stages,
// so they belong to one pass.
void ZuSBESectionBarEO::recalcAllBar()
{
    if (missing(m_pPolygonMgr, "m_pPolygonMgr为空"))
        return;
    const PassGuard pass(*this);
    recalcAllBarAssistObject({});
    // The first round ran with the former wrapped diameters. If one of them changes, the assist
    // objects are made once more with the new values; there is no third round.
    if (kindOf(m_nElementType).settlesWithGuideLines && noteWrappedBars({m_lstPointBars, m_lstLineBars}))
        recalcAllBarAssistObject({});
    recalcPlacedBars();
}

// One assists object goes through the whole loop, and recalcOneBar sets its bar anew at each step.
// Hooks wait until the last bar has its place.
void ZuSBESectionBarEO::recalcPlacedBars()
{
    const PassGuard pass(*this);
    AssistObjects assists = m_pPolygonMgr->assistObjects();
    for (ZuSBEBarEO* bar : getAllBarsByIDOrder()) // a bar may refer to older ones
        recalcOneBar(*bar, assists);
    checkBarInfosAndRecalcHooks();
}

// Walks both lists in step without checking the end of the second, so bars.lineBars needs an entry
// for each line bar, in the order of m_lstLineBars.
bool ZuSBESectionBarEO::noteWrappedBars(const PlacedBars& bars)
{
    bool hasChanged = false;
    auto placed = bars.lineBars.begin();
    for (ZuSBELineBarEO* bar : m_lstLineBars) {
        // The former diameter must be read before the next line overwrites it, or no change would
        // ever be seen.
        hasChanged |= bar->getMaxPointBarDiameter() != placed->wrapped;
        bar->setMaxPointBarDiameter((placed++)->wrapped);
    }
    return hasChanged;
}

// Unlike recalcAllBar, this lays out each bar's path or row again before recalculating it. Both
// steps are done for one bar before the next, so a younger bar finds the older ones already in
// their new places.
void ZuSBESectionBarEO::resetAndRecalcAllBar()
{
    if (missing(m_pPolygonMgr, "m_pPolygonMgr为空"))
        return;
    const PassGuard pass(*this);
    m_pPolygonMgr->clearAllAssists();
    AssistObjects assists = m_pPolygonMgr->assistObjects();
    bool hasOtherCount = false;
    for (ZuSBEBarEO* bar : getAllBarsByIDOrder()) {
        if (auto* row = dynamic_cast<ZuSBEPointBarEO*>(bar)) {
            // Taken before layRowAnew, which can change the number of points. One differing row is
            // enough to have all bars placed a second time at the end.
            const int formerCount = row->getPointCount();
            layRowAnew(*row);
            hasOtherCount |= row->getPointCount() != formerCount;
        } else {
            bar->resetAssistObjs(this);
        }
        recalcOneBar(*bar, assists);
    }
    if (hasOtherCount) // ties can be older than their row, and stand on its former bars
        recalcPlacedBars();
    else
        checkBarInfosAndRecalcHooks();
}

// The followers are gathered while the row still has its former points, and moved once it has the
// new ones. Made after the reset, they would see only the new row.
void ZuSBESectionBarEO::layRowAnew(ZuSBEPointBarEO& row)
{
    const RowFollowers followers(row);
    row.resetAssistObjs(this);
    followers.follow(*this, row);
}

bool ZuSBESectionBarEO::fitRowsBySpacing()
{
    bool hasChanged = false;
    // The |= evaluates its right side even when hasChanged is already true, so each row gets
    // fitted; a || would stop at the first change.
    for (ZuSBEPointBarEO* row : m_lstPointBars)
        hasChanged |= !row->isRowAsStored() && fitRowBySpacing(*row);
    return hasChanged;
}

// Returns true only if the number of bars really changed. Names of points that are about to go are
// first written out of the other bars' formulas, and then the row is laid anew.
bool ZuSBESectionBarEO::fitRowBySpacing(ZuSBEPointBarEO& row)
{
    const int formerCount = row.getPointCount();
    const int count = countBySpacing(*this, row);
    if (count == 0 || count == formerCount)
        return false;
    QStringList vanishing;
    for (int i = 0; i < formerCount; ++i) {
        const QString& name = row.getAssistPoint(i)->getName();
        // A negative result means that point i has no counterpart in a row of count bars. Unnamed
        // points are passed over, as no formula can refer to them by name.
        if (!name.isEmpty() && formerPointAt(i, count, formerCount, row.getHaveStartEnd()) < 0)
            vanishing.append(name);
    }
    // This has to happen while the vanishing points still exist. The test matters too: an empty
    // list would tell recalcAllBarAssistObject to clear all assists and redo every bar.
    if (!vanishing.isEmpty())
        recalcAllBarAssistObject(vanishing);
    layRowAnew(row);
    // Compared with the row as laid out, not with count, since the layout decides how many points
    // there are in the end.
    return row.getPointCount() != formerCount;
}

// Works in two ways: an empty list clears all assists and makes them again, while a filled one
// keeps them and deals just with those names in the bars' formulas.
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

void ZuSBESectionBarEO::recalcOneBar(ZuSBEBarEO& bar, AssistObjects& assists)
{
    // Set before the objects are recalculated, and left alone for the end bars below, which are
    // worked out with the place of their line bar and not one of their own.
    assists.bar = placedNow(bar);
    recalcObjects(bar, assists);
    noteNewPlace(bar);

    if (const auto* lineBar = dynamic_cast<const ZuSBELineBarEO*>(&bar)) {
        for (const ZuSBELineEndBarEO* endBar : lineBar->endBars())
            recalcObjects(*endBar, assists);
    }
}

// Does nothing outside a pass, or in a pass that has no lineBars yet.
void ZuSBESectionBarEO::noteNewPlace(const ZuSBEBarEO& bar)
{
    if (m_pPass && m_pPass->lineBars)
        m_pPass->lineBars->update(bar);
}

void ZuSBESectionBarEO::recalcOneBarAssistObject(ZuSBEBarEO& bar, const QStringList& names)
{
    const PlacedNow placed = placedNow(bar);
    recalcBarAssists(bar, placed, names);
    // With an empty list the bar may have moved, so the pass is told and the work ends here. The
    // steps below serve only the replacing of names.
    if (names.isEmpty())
        return noteNewPlace(bar);

    if (auto* pointBar = dynamic_cast<ZuSBEPointBarEO*>(&bar)) {
        writeNamesOutOfRow(*pointBar, placed, names);
    } else if (const auto* lineBar = dynamic_cast<const ZuSBELineBarEO*>(&bar)) {
        for (const ZuSBELineEndBarEO* endBar : lineBar->endBars())
            recalcBarAssists(*endBar, placed, names);
    }
}

void ZuSBESectionBarEO::recalcBarAssists(const ZuSBEBarEO& bar, const PlacedNow& placed,
                                         const QStringList& names)
{
    for (ZuSBESelectableObj* object : bar.getGeoObjs())
        m_pPolygonMgr->recalcBarAssist(object, names, placed);
}

// The row's formula is a text outside its geometry objects, so recalcBarAssists doesn't reach it.
// A temporary line carries it through the same replacement and hands back the result.
void ZuSBESectionBarEO::writeNamesOutOfRow(ZuSBEPointBarEO& row, const PlacedNow& placed,
                                           const QStringList& names)
{
    const QString& formula = row.getMultiFormula();
    if (!namesBars(formula))
        return;
    ZuAssistLine line(0, formula);
    m_pPolygonMgr->recalcBarAssist(&line, names, placed);
    if (line.line()) // evaluated
        row.setMultiFormula(line.formula());
}

void ZuSBESectionBarEO::checkBarInfosAndRecalcHooks()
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

// The order counts: the wrapped diameter is set before calcHookLines runs. Kinds that settle with
// guide lines keep the value that noteWrappedBars gave them. The result is always true.
bool ZuSBESectionBarEO::reCalcAllLineBarHookAndEnd()
{
    const PassGuard pass(*this);
    for (ZuSBELineBarEO* bar : m_lstLineBars) {
        bar->calcEndLines();
        if (!kindOf(m_nElementType).settlesWithGuideLines)
            bar->setMaxPointBarDiameter(getMaxPointBarDiameter(bar->getbarArr()));
        bar->calcHookLines();
    }
    return true;
}

ZuSBECurHookInfo* ZuSBESectionBarEO::curHookInfo() const
{
    return missing(m_pContext, "m_pContext为空") ? nullptr : m_pContext->hookInfo.get();
}

// Within a pass the value is worked out once and then reused, so line bar diameters must not
// change until the pass ends. Without line bars it is 0.
double ZuSBESectionBarEO::getMaxLineBarDiameter() const
{
    if (m_pPass && m_pPass->maxLineBarDiameter)
        return *m_pPass->maxLineBarDiameter;
    double largest = 0;
    for (const ZuSBELineBarEO* bar : m_lstLineBars) {
        const double diameter = bar->getMaxDiameter();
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
    // An int, so diameters are compared and returned as whole numbers. If no bar counts, the
    // result is kDiameterWithoutPointBars and not 0.
    int largest = 0;
    for (const ZuSBEPointBarEO* bar : m_lstPointBars) {
        if (!bar->isDeleted() && !missing(bar->getSBEBarInfo(), "pSBEBarInfo为空"))
            largest = std::max(largest, itrunc(bar->getMaxDiameter()));
    }
    const double result = largest > 0 ? largest : kDiameterWithoutPointBars;
    if (m_pPass)
        m_pPass->maxPointBarDiameter = result;
    return result;
}

// Finds the largest bar whose first point lies on the curve. A null curve or one without bars
// gives 0, with no fallback to the whole section.
double ZuSBESectionBarEO::getMaxPointBarDiameter(const hxr::CCurve2d* curve) const
{
    if (!curve)
        return 0;
    double largest = 0;
    for (const ZuSBEPointBarEO* bar : m_lstPointBars) {
        const double diameter = bar->getMaxDiameter();
        // The distance is measured last, so it is worked out only for bars that would beat the
        // largest so far.
        if (bar->getPointCount() > 0 && compareWithTolerance(diameter, largest, hxr::g_DistEpsilon) > 0 &&
            tqv::distanceToCurve(bar->getPoint(0), curve, hxr::Extent::Bounded) <= hxr::g_DistEpsilon)
            largest = diameter;
    }
    return largest;
}

// Negative ids without a bar are skipped, but an unknown id from 0 up gives the largest diameter
// of the section. If only bar 3 exists, with diameter 20, the ids 3 and -1 give 20, while 3 and 7
// give the section's value.
double ZuSBESectionBarEO::getMaxPointBarDiameter(const QList<int>& ids) const
{
    double largest = 0;
    for (const int id : ids) {
        const ZuSBEPointBarEO* bar = getPointBarByID(id);
        if (!bar && id >= 0) // any of them may be meant
            return getMaxPointBarDiameter();
        if (bar && !missing(bar->getSBEBarInfo(), "pSBEBarInfo为空"))
            largest = std::max(largest, bar->getMaxDiameter());
    }
    // An empty list also ends here, with the largest diameter of the section.
    return largest > 0 ? largest : getMaxPointBarDiameter();
}
