/*
 * Turns planned bars into bar objects and hands them to a section. Point bars go in two passes:
 * the first parses each text and finds its place on the outline, the second gives ids and adds the
 * bars, and it starts only when the first has succeeded for the whole plan. A line bar arrives
 * built and is finished here before the section takes it. Point bars need the section's outline
 * manager, which canLayBars checks beforehand.
 */
#include "DomainModel/BusinessRules/EditRule/NewBars.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"

namespace {

std::unique_ptr<ZuSBEPointBarEO> makePointBar(const ZuSBESectionBarEO& section,
                                              const PlannedPointBar& planned)
{
    auto info = describeBar(section, planned.text, PointBar);
    if (!info)
        return nullptr;
    // The place is looked up for the largest diameter of the bar, so the text has to be parsed
    // first.
    ZuAssistPoint* point =
        section.getSBEPolygonMgr()->createGeoPoint(planned.formula, {PointBar, info->getMaxDiameter()});
    if (!point)
        return nullptr;
    auto bar = std::make_unique<ZuSBEPointBarEO>(section.getBarBuilder(), ZuSBEBarEO::kNoID, std::move(info),
                                                 QList<ZuSBESelectableObj*>{point}, planned.multiFormula);
    bar->setIsByNum(planned.isByNum);
    bar->setPointBarBizType(planned.bizType);
    bar->setPointBarLocation(planned.location);
    return bar;
}

} // namespace

// An empty plan still deletes the replaced bars and answers with an empty list, which is not the
// same as nothing.
std::optional<QList<ZuSBEPointBarEO*>> layPointBars(ZuSBESectionBarEO& section, const PointBarPlan& plan,
                                                    const std::vector<ZuSBEBarEO*>& replaced)
{
    std::vector<std::unique_ptr<ZuSBEPointBarEO>> bars;
    for (const PlannedPointBar& planned : plan) {
        bars.push_back(makePointBar(section, planned));
        // The bars made so far are freed on return; none has an id or belongs to the section yet.
        if (!bars.back())
            return std::nullopt;
    }

    if (!replaced.empty())
        section.deleteBars(replaced); // first: it evaluates every bar that remains
    QList<ZuSBEPointBarEO*> added;
    for (std::unique_ptr<ZuSBEPointBarEO>& bar : bars) {
        bar->SetSBEID(section.getBarID());
        // Before the move, after which the pointer is null.
        section.nameAssistPoints(bar->getGeoObjs());
        added.append(section.addPointBar(std::move(bar)));
    }
    return added;
}

ZuSBEPointBarEO* layPointBar(ZuSBESectionBarEO& section, const PlannedPointBar& bar)
{
    // One entry in the plan gives one bar, so first() has something to return.
    const auto added = layPointBars(section, {bar});
    return added ? added->first() : nullptr;
}

ZuSBELineBarEO* layLineBar(ZuSBESectionBarEO& section, std::unique_ptr<ZuSBELineBarEO> bar,
                           const QList<int>& pointBarIDs)
{
    section.nameAssistLines(bar->getGeoObjs());
    bar->calcEndLines();
    bar->calcHookLines();
    bar->barArr(pointBarIDs);
    return section.addLineBar(std::move(bar));
}

std::unique_ptr<ZuSBEBarInfoEO> describeBar(const ZuSBESectionBarEO& section, const QString& text,
                                            ZuSBEBarType type)
{
    return namesNoBars(text) ? nullptr
                             : ZuSBEBarInfoEO::createSBEBarInfo(section.getBarBuilder(), text, type);
}

QList<ZuSBESelectableObj*> assistLinesOf(ZuSBEPolygonManager& outline, const QStringList& formulas,
                                         const PlacedNow& bar)
{
    QList<ZuSBESelectableObj*> lines;
    for (const QString& formula : formulas) {
        // Refused formulas leave no gap: three formulas with the second refused give two lines, so
        // an index here is not an index into the formulas.
        if (ZuAssistLine* line = outline.createGeoLine(formula, bar))
            lines.append(line);
    }
    return lines;
}

bool canLayBars(const ZuSBESectionBarEO* section)
{
    // The section comes first, as the second test calls a method on it.
    return !missing(section, "pSBEEntityObj为空") &&
           !missing(section->getSBEPolygonMgr(), "pPolygonManager为空");
}
