/*
 * Turns two point bars of a container into the formulas of the tie between them. Each is first
 * reduced to a row, with a line that the container's poly manager parses from the bar's formula.
 * tieSegmentFormulas does the pairing and gets a callback that tells whether a segment is aligned
 * to the left. sortPointBars stands apart: it puts bars in order with the help of a curve.
 */
#include "DomainModel/BarContainer/Bars/TieBarFormulas.h"

#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "PlaneAlgorithms/CurveLength.h"

#include <limits>

QStringList getTieBarLinesFormula(const ZuSBEBarInfo* info, const ZuSBEBaseBarContainer* container,
                                  const ZuSBEPointBar* firstBar, const ZuSBEPointBar* secondBar)
{
    // The same bar given twice leaves nothing to pair, so it is treated like missing input.
    if (!info || !container || !firstBar || !secondBar || firstBar == secondBar)
        return {};

    const TieRow first = tieRowOf(*firstBar, getPointBarCurve(firstBar, container));
    const TieRow second = tieRowOf(*secondBar, getPointBarCurve(secondBar, container));
    const bool isAnyByCount = first.spacing == 0 || second.spacing == 0; // such a row is tied bar by bar
    // Stays unset for a tie without two spacings or with a row by count, and tieSegmentFormulas
    // then gets no distance.
    std::optional<int> spacing;
    if (getBarInfoSpaceType(info) == TwoSpaces && !isAnyByCount)
        spacing = container->getTieBarInfoSpace(info);
    // Asks for one segment at a time, since getAlignSegByLinesFormula gives one side for the whole
    // list it gets.
    return tieSegmentFormulas(first, second, spacing, [container](const QString& segment) {
        return getAlignSegByLinesFormula({segment}, container) == AlignSideLeft;
    });
}

ZuSBEBarInfoSpaceType getBarInfoSpaceType(const ZuSBEBarInfo* info)
{
    return spaceTypeOf(info);
}

EnAlignByPointSide getAlignSegByLinesFormula(const QStringList& formulas,
                                             const ZuSBEBaseBarContainer* container)
{
    // Left is also the answer when there is no outline to compare with.
    if (!container || missing(container->polyManager(), "pSBEPolyManager为空"))
        return AlignSideLeft;
    const hxr::CRefPtr path(container->polyManager()->parseToWQNLines(formulas));
    return ZuSBELineFormulaRule::getAlignSegByLinesFormula(path.get(),
                                                           container->polyManager()->getSectionPoly(),
                                                           kindOf(container->elementType()).revertsAlignSide);
}

hxr::CRefPtr<hxr::CCurve2d> getPointBarCurve(const ZuSBEPointBar* bar, const ZuSBEBaseBarContainer* container)
{
    if (!bar || !container || missing(container->polyManager(), "m_pPolyManager为空"))
        return nullptr;
    const hxr::CRefPtr lines(container->polyManager()->parseToWQNLines({bar->getMultiFormula()}));
    return hxr::CRefPtr(lines->GetCurve(0));
}

bool getSecondBarNeedReserveFlag(const ZuSBEPointBar* firstBar, const ZuSBEPointBar* secondBar,
                                 const ZuSBEBaseBarContainer* container)
{
    return runAgainstEachOther(getPointBarCurve(firstBar, container).get(),
                               getPointBarCurve(secondBar, container).get());
}

void sortPointBars(QList<ZuSBEPointBar*>& bars, const hxr::CRefPtr<hxr::CCurve2d>& curve)
{
    // Nulls go first, as each bar that stays is asked for its point.
    bars.removeAll(nullptr);
    std::vector<hxr::CVec2<double>> places;
    for (const ZuSBEPointBar* bar : std::as_const(bars))
        places.push_back(bar->getPoint(0));
    tqv::sortPoint(curve.get(), places);

    // Only bare points were sorted, so the bars are found again by place. The points are copies of
    // the bars' own, hence the very small tolerance.
    QList<ZuSBEPointBar*> sorted;
    for (const hxr::CVec2<double>& place : places) {
        std::ranges::copy_if(std::as_const(bars), std::back_inserter(sorted), [&](const ZuSBEPointBar* bar) {
            return bar->getPoint(0).IsEqualTo(place, std::numeric_limits<double>::epsilon());
        });
    }
    bars = sorted;
}
