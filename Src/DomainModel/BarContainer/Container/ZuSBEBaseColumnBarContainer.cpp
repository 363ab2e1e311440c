/*
 * Adapts the recalculation of bars to columns, where a guide line can lose its curve when the
 * outline changes. Before the bars are recalculated, those whose formulas name objects of such a
 * guide line are deleted, and the offsets and guide objects are made again from the bars that
 * remain. The search for bars by side reads the same guide lines from the poly manager, so its
 * answer holds until they are next rebuilt.
 */
#include "DomainModel/BarContainer/Container/ZuSBEBaseColumnBarContainer.h"

#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/BarContainer/Outline/ZuSBEColumnPolyManager.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/SBEVersion.h"
#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"
#include "DomainModel/ZuSBEGeoCommon/BarPlaces.h"

#include <QRegularExpression>

namespace {

constexpr double kDefaultGuideOffset = 20;

// As whole names: "P1" is not in "P12".
bool refersToAny(const ZuSBEBar& bar, const QList<QString>& names)
{
    // The digits are matched greedily, which yields whole names. Formulas are joined with a space
    // so that the end of one and the start of the next cannot run together into another name.
    static const QRegularExpression guideObjectName(R"([PG]\d+)");
    for (auto found = guideObjectName.globalMatch(formulasOf(bar.getGeoObjs()).join(' ')); found.hasNext();) {
        if (names.contains(found.next().captured()))
            return true;
    }
    return false;
}

} // namespace

// The base is virtual, so these arguments reach it just when this class is the most derived one. A
// class derived further has to initialise ZuSBEBaseBarContainer itself.
ZuSBEBaseColumnBarContainer::ZuSBEBaseColumnBarContainer(EnElmentType elementType, pelk::IElement* element,
                                                         IZuRebarSettingData* settings)
    : ZuSBEBaseBarContainer(elementType, element, settings, kCurrentSBEVersion)
{
}

void ZuSBEBaseColumnBarContainer::setPolyDefBhc()
{
    if (!missing(polyManager(), "m_pPolyManager为空"))
        polyManager()->syncSectionDefBhc(kDefaultGuideOffset);
}

void ZuSBEBaseColumnBarContainer::recalcAllBar()
{
    // The order matters: the offsets depend on the bars, so deletions come first, and the guide
    // objects follow the offsets. The base class also comes through here in each round of its
    // settling, so bars can disappear during a trial.
    if (handleBarsByGuildLineNull()) {
        deleteIllegalBars();
        calcGuildLineOffset();
        rebuildGuideObjects();
    }
    ZuSBEBaseBarContainer::recalcAllBar();
}

const hxr::CCurve2d* ZuSBEBaseColumnBarContainer::guideCurveOf(int side) const
{
    if (missing(polyManager(), "m_pPolyManager为空"))
        return nullptr;
    const ZuGuildLine* guideLine = polyManager()->getGuildLineByIndex(side);
    return missing(guideLine, "pGuildLine为空") ? nullptr : guideLine->line().get();
}

QList<ZuSBEBar*> ZuSBEBaseColumnBarContainer::getPointBarsBySide(int side) const
{
    const hxr::CCurve2d* guide = guideCurveOf(side);
    QList<ZuSBEBar*> bars;
    for (ZuSBEPointBar* bar : pointBars()) {
        // A bar with several points belongs to the side only if none of them is off the curve.
        if (guide && areAllPointsOn(*bar, guide))
            bars.append(bar);
    }
    return bars;
}

QList<ZuSBEBar*> ZuSBEBaseColumnBarContainer::getLineBarsBySide(int side) const
{
    return guideCurveOf(side) ? getLineBars() : QList<ZuSBEBar*>();
}

bool ZuSBEBaseColumnBarContainer::handleBarsByGuildLineNull()
{
    if (missing(polyManager(), "m_pPolyManager为空"))
        return false;
    bool isAnyLost = false;
    for (int side = 0; side < polyManager()->getGuildLineCount(); ++side) {
        if (polyManager()->getGuildLineByIndex(side)->curveForFormulas())
            continue;
        deletePointsAndLinesbyNullGuideLine(side);
        // Set even when no bar named the lost guide line, so the caller rebuilds in that case too.
        isAnyLost = true;
    }
    return isAnyLost;
}

void ZuSBEBaseColumnBarContainer::deletePointsAndLinesbyNullGuideLine(int oldGuideLineIndex)
{
    // With another kind of poly manager there are no names to look for, and the bars stay.
    const auto* manager = dynamic_cast<const ZuSBEColumnPolyManager*>(polyManager());
    if (missing(polyManager(), "m_pPolyManager为空") || !manager)
        return;
    const QList<QString> names = manager->getGuildSegStringByOldGuideLineIndex(oldGuideLineIndex);
    // Runs from the end because a deletion moves the later bars down: after deleting index 3,
    // indexes 2 to 0 still mean the same bars.
    for (int index = getBarCount() - 1; index >= 0; --index) {
        if (refersToAny(*getBarByIndex(index), names))
            deleteBarByIndex(index);
    }
}
