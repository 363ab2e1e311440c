// Whether bars of a container lie on each other. Nothing changes here.

#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"

#include "DomainModel/BarContainer/Bars/ZuSBELineBar.h"
#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/BarContainer/Container/ContainerPass.h"
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"
#include "DomainModel/BusinessRules/EditRule/ReportOverlap.h"
#include "DomainModel/ZuSBECommon/BarCircles.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/SamePath.h"
#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"
#include "DomainModel/ZuSBEGeoCommon/BarPlaces.h"

#include <algorithm>
#include <map>

namespace {

using Path = hxr::CRefPtr<hxr::CCoedgeList>;

// A line bar with the path that its formulas give now.
struct LaidBar
{
    ZuSBELineBar* bar;
    Path path;
};

LaidBar laidBar(ZuSBELineBar& bar, ZuSBEPolyManager& manager, const PlacedNow& placed)
{
    return {&bar, Path(manager.parseToWQNLines(formulasOf(bar.getGeoObjs()), placed))};
}

bool liesOn(const hxr::CCoedgeList& path, const LaidBar& other)
{
    const bool isOneOfTie = path.CoedgeCount() == 1 && other.bar->getClassType() == TieBarClass;
    return isOneOfTie ? haveCommonSegment(path, *other.path) : isSameRoute(path, *other.path);
}

// Whether the formulas and one of the line bars meet. Aligned formulas take their distance from the bar that is
// placed, so both are evaluated as that bar: else the same formulas would give another path than its own.
template <class Meet>
bool meetsAny(const ZuSBEBaseBarContainer& container, const std::vector<ZuSBELineBar*>& bars,
              const QStringList& formulas, int excludeId, const Meet& meet)
{
    ZuSBEPolyManager& manager = *container.polyManager();
    return std::ranges::any_of(bars, [&](ZuSBELineBar* bar) {
        const PlacedNow placed = container.placedNow(*bar);
        return bar->getSBEID() != excludeId &&
               meet(*Path(manager.parseToWQNLines(formulas, placed)), laidBar(*bar, manager, placed));
    });
}

// For the same comparison of every bar with every other: bars that keep the same distance see a formula alike.
using LaidBarsByDistance = std::map<double, std::vector<LaidBar>>;

LaidBarsByDistance layBars(const ZuSBEBaseBarContainer& container, const std::vector<ZuSBELineBar*>& bars)
{
    LaidBarsByDistance laid;
    for (ZuSBELineBar* bar : bars)
        laid[bar->alignOffset().distance].push_back(
            laidBar(*bar, *container.polyManager(), container.placedNow(*bar)));
    return laid;
}

bool liesOnAnother(const ZuSBEBaseBarContainer& container, ZuSBELineBar& bar, const LaidBarsByDistance& laid)
{
    return std::ranges::any_of(laid, [&](const auto& atDistance) {
        const std::vector<LaidBar>& others = atDistance.second;
        const PlacedNow placed = container.placedNow(*others.front().bar);
        const Path path = laidBar(bar, *container.polyManager(), placed).path;
        return std::ranges::any_of(others, [&](const LaidBar& other) {
            return other.bar->getSBEID() != bar.getSBEID() && liesOn(*path, other);
        });
    });
}

bool overlapsItself(const ZuSBEPointBar& bar)
{
    if (bar.isDeleted() || bar.getMaxDiameter() <= 0)
        return false;
    BarCircles circles;
    for (int i = 0; i < bar.getPointCount(); ++i) {
        if (circles.overlaps(bar.getPoint(i), bar.getDiameter(i)))
            return true;
        circles.add(bar.getPoint(i), bar.getDiameter(i));
    }
    return false;
}

} // namespace

bool ZuSBEBaseBarContainer::checkBarPos(QString& message) const
{
    const PassGuard pass(*this);
    const LaidBarsByDistance laid = m_pPolyManager ? layBars(*this, lineBars()) : LaidBarsByDistance();
    for (ZuSBEBar* bar : m_listBars) {
        const auto* pointBar = dynamic_cast<const ZuSBEPointBar*>(bar);
        if (pointBar && !pointBar->isDeleted() && checkMultiBar(bar, CheckWithoutMessage, false)) {
            message = kPointBarsOverlap;
            return true;
        }
        if (auto* lineBar = dynamic_cast<ZuSBELineBar*>(bar);
            lineBar && liesOnAnother(*this, *lineBar, laid)) {
            message = kHoopsOverlap;
            return true;
        }
    }
    return false;
}

bool ZuSBEBaseBarContainer::checkMultiBar(const ZuSBEBar* bar, ZuSBEChekcType type, bool showMessage) const
{
    const auto* pointBar = dynamic_cast<const ZuSBEPointBar*>(bar);
    if (missing(bar, "pBar为空") || !pointBar)
        return false;
    if (overlapsItself(*pointBar))
        return reportOverlap(type, showMessage);
    for (int i = 0; i < pointBar->getPointCount(); ++i) {
        const hxr::CVec2<double> place = pointBar->getPoint(i);
        if (checkBarPoint(&place, showMessage, bar->getDiameter(i), type, bar))
            return true;
    }
    return false;
}

bool ZuSBEBaseBarContainer::checkBarInOneSBEBar(const ZuSBEBar* bar, const hxr::CVec2<double>* point,
                                                double diameter, int skipIndex, ZuSBEChekcType type,
                                                bool showMessage) const
{
    const auto* pointBar = dynamic_cast<const ZuSBEPointBar*>(bar);
    return pointBar && !missing(point, "pPoint为空") && isInTheWay(*pointBar, *point, diameter, skipIndex) &&
           reportOverlap(type, showMessage);
}

bool ZuSBEBaseBarContainer::checkBarPoint(const hxr::CVec2<double>*, bool, double, ZuSBEChekcType,
                                          const ZuSBEBar*) const
{
    return false;
}

bool ZuSBEBaseBarContainer::checkIsLineBarOverlap(const QStringList& formulas, bool, int excludeId) const
{
    if (missing(m_pPolyManager, "m_pPolyManager为空"))
        return false;
    const PassGuard pass(*this);
    return meetsAny(*this, lineBars(), formulas, excludeId, liesOn);
}

bool ZuSBEBaseBarContainer::checkIsTieBarOverlap(const QStringList& formulas, bool, int excludeId) const
{
    if (missing(m_pPolyManager, "m_pPolyManager为空"))
        return false;
    std::vector<ZuSBELineBar*> ties = lineBars();
    std::erase_if(ties, [](const ZuSBELineBar* bar) {
        return bar->getClassType() == LineBarClass && bar->getLineCount() != 1;
    });
    const PassGuard pass(*this);
    return meetsAny(*this, ties, formulas, excludeId,
                    [](const auto& path, const LaidBar& tie) { return haveCommonSegment(path, *tie.path); });
}
