// New bars, and other descriptions for those that are there.

#include "DomainModel/Services/ZuSBEViewerService.h"

#include "DomainModel/BusinessRules/EditRule/NewBars.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEBarInfoParseUtil.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBELabelEditRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEPointBarEditRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/EntityObjects/ZuSBETieBarEO.h"
#include "DomainModel/ZuSBECommon/BarCircles.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "PlaneAlgorithms/Position.h"
#include "StaticTexts/Messages.h"

#include <algorithm>

namespace {

// Turns the context's text into a description of point bars, or null when the section or its bar
// builder is missing. The section is tested first because the second test already calls it.
std::unique_ptr<ZuSBEBarInfoEO> describePointBars(const ZuSBESectionBarEO* section,
                                                  const ZuSBECreateBarContext& context)
{
    if (missing(section, "pSBEEntityObj为空") || missing(section->getBarBuilder(), "pBarBuilder为空"))
        return nullptr;
    return describeBar(*section, context.barText, PointBar);
}

// The ends of an open side belong to the corner bars; around a circle the first bar stands at its start.
PointBarPlan planBarsAlong(const ZuSideLine& side, const QStringList& oneBarTexts)
{
    const QStringList texts = ZuSBEPointBarParseRule::sortBarInfoTextsAlternately(oneBarTexts);
    const int count = texts.size();
    const int first = side.getLine()->IsClosed() ? 0 : 1;
    // The third and fourth arguments are the first and last place wanted, one for each text. Three
    // texts ask for places 1 to 3 with a count of 5 on an open side, which leaves 0 and 4 to the
    // ends, and for places 0 to 2 with a count of 4 on a closed one.
    const QStringList places =
        getEqualPlaceFormulas(side.getFormula(), first + count + 1, first, first + count - 1);
    PointBarPlan plan;
    for (int i = 0; i < count; ++i)
        plan.push_back({.formula = places[i], .text = texts[i], .bizType = ColumnSideBar, .isByNum = false});
    return plan;
}

// Adds the full diameters of the new bars and half the diameter of each bar at an end, since only
// that half reaches into the side. Three bars of 20 between two of 30 need 60 + 30 = 90, so a
// length of 90 still fits: the bars may touch, and no gap is asked for.
bool fitsBetween(const PointBarPlan& plan, const QList<ZuSBEBarEO*>& barsAtEnds, double length)
{
    double needed = 0;
    for (const PlannedPointBar& bar : plan)
        needed += ZuSBEBarInfoParseUtil::getDiameterFromBarText(bar.text);
    for (const ZuSBEBarEO* bar : barsAtEnds)
        needed += bar->getDiameter(0) / 2;
    return compareWithTolerance(needed, length, kFinestTolerance) <= 0;
}

// Tests the planned bars against the circles of the given bars, not against each other. The caller
// passes only bars off the side, because those on it are replaced and those at its ends are
// already counted by fitsBetween.
bool overlapsAny(const PointBarPlan& plan, const QList<ZuSBEBarEO*>& pointBars, ZuSBEPolygonManager& outline)
{
    BarCircles circles;
    for (const ZuSBEBarEO* bar : pointBars) {
        // A bar whose shape is not a single point is left out of the test.
        if (const auto* point = dynamic_cast<const ZuAssistPoint*>(bar->getGeoObj(0)))
            circles.add(point->point(), bar->getDiameter(0));
    }
    return std::ranges::any_of(plan, [&](const PlannedPointBar& bar) {
        const ZuAssistPoint* point = outline.getGeoPointByFormula(bar.formula, true);
        // A formula that gives no point counts as no overlap here.
        return !missing(point, "pAssistPoint为空") &&
               circles.overlaps(point->point(), ZuSBEBarInfoParseUtil::getDiameterFromBarText(bar.text));
    });
}

// Both callers read the first text right after this test, so it has to come before them.
bool asksForLineBar(const ZuSBECreateBarContext& context)
{
    return !context.barTexts.isEmpty() && !context.formulas.isEmpty();
}

// The further arguments are those of the bar's constructor.
template <class Bar, class... Further>
Bar* drawLineBar(ZuSBESectionBarEO& section, const ZuSBECreateBarContext& context, const QString& text,
                 const QList<int>& pointBarIDs, Further... further)
{
    // The description comes first because its largest diameter is needed to find the lines.
    auto info = describeBar(section, text, LineBar);
    if (!info)
        return nullptr;
    // The thickest of the point bars counts twice: for the position of the lines and again in the
    // bar's constructor.
    const double wrapped = section.getMaxPointBarDiameter(pointBarIDs);
    const QList<ZuSBESelectableObj*> lines = assistLinesOf(*section.getSBEPolygonMgr(), context.formulas,
                                                           {LineBar, info->getMaxDiameter(), wrapped});
    if (lines.isEmpty())
        return nullptr;

    // The description is moved into the bar here, so info must not be used below this line.
    auto bar = std::make_unique<Bar>(section.getSBEContext(), section.getBarID(), std::move(info), lines,
                                     context.state.getBarBizType(LineBar), wrapped, &section, further...);
    // Set only once there are lines to draw; the returns of null above leave this setting as it
    // was.
    section.setSBELimbPlaceAsSection(true);
    // Ownership passes to layLineBar. The cast to Bar relies on getting back the very bar that was
    // handed over.
    return static_cast<Bar*>(layLineBar(section, std::move(bar), pointBarIDs));
}

} // namespace

// Uses the first bar of the description alone: whatever else the text describes is not placed. The
// section is marked by setPlaceAsSection only after the bar has been created.
bool ZuSBEViewerService::createPointBar(ZuSBESectionBarEO* section, const ZuSBECreateBarContext& context)
{
    const auto info = describePointBars(section, context);
    if (!info || !ZuSBEPointBarEditRule::createPointBar(
                     section, context.formula, ZuSBEPointBarParseRule::getBarInfoTextOfBar(info.get(), 0),
                     context.state))
        return false;
    section->setPlaceAsSection(true);
    return true;
}

// Hands over the whole description, where createPointBar takes only its first bar.
bool ZuSBEViewerService::createMultiPointBars(ZuSBESectionBarEO* section,
                                              const ZuSBECreateBarContext& context)
{
    const auto info = context.formulas.isEmpty() ? nullptr : describePointBars(section, context);
    if (!info || !ZuSBESelectedBarEditRule::createMultiPointBar(section, info.get(), context.formula,
                                                                context.state, true))
        return false;
    section->setPlaceAsSection(true);
    return true;
}

bool ZuSBEViewerService::createCornerBars(ZuSBESectionBarEO* section, const ZuSBECreateBarContext& context)
{
    return ZuSBEPointBarEditRule::createMultiCornerBar(section, context.state);
}

// Sorts the present bars by their position to the side, plans the new ones, and tests length and
// overlap before layPointBars changes anything. A refusal therefore leaves the old bars in place.
QList<ZuSBEPointBarEO*> ZuSBEViewerService::createSideBars(ZuSBESectionBarEO* section,
                                                           const ZuSBECreateBarContext& context,
                                                           const ZuSideLine* side, QString& message)
{
    if (!side || context.barTexts.isEmpty() || missing(side->getLine(), "pLine为空") || !canLayBars(section))
        return {};

    const hxr::CCurve2d* curve = side->getLine().get();
    QList<ZuSBEBarEO*> replaced, others, atEnds;
    getPointBarPosionOnCuve(curve, section, replaced, others, atEnds);
    // A closed curve ends where it starts, so a bar at that point is one of the ring and is
    // replaced with the others. Emptying atEnds also keeps its half diameter out of the length
    // test.
    if (curve->IsClosed())
        replaced += std::exchange(atEnds, {});

    const PointBarPlan plan = planBarsAlong(*side, context.barTexts);
    if (!fitsBetween(plan, atEnds, curve->Length())) {
        message = kTooManyBars;
        return {};
    }
    if (overlapsAny(plan, others, *section->getSBEPolygonMgr())) {
        message = kBarAlreadyThere;
        return {};
    }
    // Old and new bars go into one call, so that they are exchanged together. If it gives no
    // result the list is empty and the message stays as it was, so an empty list does not imply a
    // message.
    return layPointBars(*section, plan, {replaced.begin(), replaced.end()})
        .value_or(QList<ZuSBEPointBarEO*>());
}

// Judges a bar by its first point, not by its circle: a thick bar beside the curve is off it even
// where it touches the curve. The lists are not cleared, so callers pass empty ones unless they
// want to collect.
void ZuSBEViewerService::getPointBarPosionOnCuve(const hxr::CCurve2d* curve, const ZuSBESectionBarEO* section,
                                                 QList<ZuSBEBarEO*>& barsOnLine,
                                                 QList<ZuSBEBarEO*>& otherBars,
                                                 QList<ZuSBEBarEO*>& barsOnPort)
{
    if (missing(section, "pSBEEntityObj为空"))
        return;
    for (ZuSBEPointBarEO* bar : section->getPointBars()) {
        const hxr::EnPtCurvePosition position = tqv::pointCurvePosition(bar->getPoint(0), curve);
        if (position == hxr::PointOnCurve)
            barsOnLine.append(bar);
        else if (position == hxr::PointOffCurve)
            otherBars.append(bar);
        else
            barsOnPort.append(bar);
    }
}

ZuSBELineBarEO* ZuSBEViewerService::createLineBar(ZuSBESectionBarEO* section,
                                                  const ZuSBECreateBarContext& context,
                                                  const QList<int>& pointBarIDs)
{
    if (!asksForLineBar(context) || !canLayBars(section))
        return nullptr;
    // Only the first text is used, after the surplus parts have been removed for this section. A
    // tie bar takes its text as it is.
    const QString text = ZuSBEBarInfoParseUtil::removeExcessLineBarInfo(context.barTexts.first(), section);
    return drawLineBar<ZuSBELineBarEO>(*section, context, text, pointBarIDs);
}

ZuSBETieBarEO* ZuSBEViewerService::createTieBar(ZuSBESectionBarEO* section,
                                                const ZuSBECreateBarContext& context, int firstPointBarID,
                                                int secondPointBarID)
{
    if (!asksForLineBar(context) || !canLayBars(section))
        return nullptr;
    // The two numbers go in twice: as a list, for the wrapped diameter and for laying the bar, and
    // singly, for the constructor of the tie bar.
    return drawLineBar<ZuSBETieBarEO>(*section, context, context.barTexts.first(),
                                      {firstPointBarID, secondPointBarID}, firstPointBarID, secondPointBarID);
}

ZuSBELineEndBarEO* ZuSBEViewerService::createLineEndBar(ZuSBEContext* context, ZuSBELineBarEO* lineBar,
                                                        const QStringList& formulas,
                                                        ZuSBEPolygonManager* outline, bool isStart)
{
    if (!lineBar || missing(outline, "pPolyonManager为空"))
        return nullptr;
    // The lines are found for the line bar as it is placed now, so that the end bar matches it.
    const QList<ZuSBESelectableObj*> lines = assistLinesOf(*outline, formulas, placedNow(*lineBar));
    // One formula without a line refuses the whole end bar. The test for empty is needed as well:
    // with no formulas both sizes are 0 and would agree.
    if (lines.isEmpty() || lines.size() != formulas.size())
        return nullptr;

    // Built and measured before it is attached, so the former end bar stays when the new one is
    // too short.
    auto endBar = std::make_unique<ZuSBELineEndBarEO>(context, lineBar, lines, isStart);
    if (endBar->getLength() <= kLengthTolerance) // as between two crossings at a tight rounding
        return nullptr;
    // The plain pointer is taken before the move empties endBar. It is valid as long as the line
    // bar keeps this end bar.
    ZuSBELineEndBarEO* attached = endBar.get();
    if (isStart)
        lineBar->setZuSBEStartEndBar(std::move(endBar));
    else
        lineBar->setZuSBEEndEndBar(std::move(endBar));
    return attached;
}

bool ZuSBEViewerService::editBarsByEditLabel(ZuSBESectionBarEO* section, std::vector<ZuSBEBarEO*>& bars,
                                             QString text, ZuSBEEditLabelType label,
                                             const ZuSBECreateBarState& state)
{
    return ZuSBELabelEditRule::editBarsByEditLabel(section, bars, text, label, state);
}

bool ZuSBEViewerService::changeSelectBarInfo(ZuSBESectionBarEO* section, std::vector<ZuSBEBarEO*>& bars,
                                             const QString& oldText, const QString& newText)
{
    return ZuSBESelectedBarEditRule::changeSelectBarInfo(section, bars, oldText, newText);
}

bool ZuSBEViewerService::modifyLineBarInfo(ZuSBESectionBarEO* section, std::vector<ZuSBEBarEO*>& bars,
                                           const QString& text)
{
    return ZuSBESelectedBarEditRule::modifyLineBarInfo(section, bars, text);
}

// Changes the cover and nothing else. The answer is true whenever there is a section, even if the
// cover is the same as before.
bool ZuSBEViewerService::editBarsByBhc(ZuSBESectionBarEO* section, double cover)
{
    if (!section)
        return false;
    section->setProtectThickness(cover);
    return true;
}

void ZuSBEViewerService::saveSectionEditData(const pelk::IElement* element, ZuSBESectionBarEO* section, bool)
{
    // The tests run for their own sake and their answer is dropped. The order matters: the section
    // is asked for its context only when it is not null.
    if (!missing(element, "pElement为空") && !missing(section, "pSBEEntityObj为空"))
        missing(section->getSBEContext(), "pContext为空");
}
