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
    // Borrowed from the container, which must keep the bar while the laid paths are in use.
    const ZuSBELineBar* bar;
    Path path;
};

// Bars that keep the same distance from the bars beside them see a formula alike.
using LaidBarsByDistance = std::map<double, std::vector<LaidBar>>;

// Parses the formulas as if they belonged to the bar given as placed, so the caller decides from
// whose position they are read. The poly manager is used without a check; the public checks below
// make sure of it before they get here.
Path pathOf(const ZuSBEBaseBarContainer& container, const QStringList& formulas, const ZuSBELineBar& placed)
{
    return Path(container.polyManager()->parseToWQNLines(formulas, container.placedNow(placed)));
}

// Computes each bar's own path once and files it under its align distance. The key is compared
// exactly: two distances that differ by a trifle only make two groups, which costs meetsAny one
// more parse.
LaidBarsByDistance layBars(const ZuSBEBaseBarContainer& container, const std::vector<ZuSBELineBar*>& bars)
{
    LaidBarsByDistance laid;
    for (const ZuSBELineBar* bar : bars)
        laid[bar->alignOffset().distance].push_back(
            {bar, pathOf(container, formulasOf(bar->getGeoObjs()), *bar)});
    return laid;
}

// Whether the formulas and one of the line bars meet. Both are evaluated as that bar: else the same formulas would give
// another path than its own.
template <class Meet>
bool meetsAny(const ZuSBEBaseBarContainer& container, const LaidBarsByDistance& laid,
              const QStringList& formulas, int excludeId, const Meet& meet)
{
    // The formulas are parsed once per distance instead of once per bar, with the first bar of the
    // group speaking for the rest. front() is valid because a group comes into being only when a
    // bar is pushed into it.
    return std::ranges::any_of(laid, [&](const auto& atDistance) {
        const std::vector<LaidBar>& others = atDistance.second;
        const Path path = pathOf(container, formulas, *others.front().bar);
        return std::ranges::any_of(others, [&](const LaidBar& other) {
            // The id keeps a bar from meeting itself, since a bar that is being checked is also
            // among the laid ones. Every bar with that id is passed over.
            return other.bar->getSBEID() != excludeId && meet(*path, other);
        });
    });
}

// A single segment lies on a tie as soon as the two share a segment, however many segments the tie
// has. A path of 1 segment can thus meet a tie of 3, while a path of 4 segments fails at the
// count.
bool isOneSegmentOfTie(const hxr::CCoedgeList& path, const LaidBar& other)
{
    return path.CoedgeCount() == 1 && other.bar->getClassType() == TieBarClass &&
           haveCommonSegment(path, *other.path);
}

bool liesOn(const hxr::CCoedgeList& path, const LaidBar& other)
{
    return isOneSegmentOfTie(path, other) || isSameRoute(path, *other.path);
}

// Compares each circle only with those added before it, so every pair is seen once and no circle
// meets itself. With three points, the second is tested against the first, and the third against
// both.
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

// True means that an overlap was found and that message names its kind. On false, message keeps
// what it held. The first hit in the order of the list ends the search.
bool ZuSBEBaseBarContainer::checkBarPos(QString& message) const
{
    const PassGuard pass(*this);
    // Without a poly manager the map stays empty, so meetsAny has no group to look at and never
    // reaches pathOf, which needs the manager.
    const LaidBarsByDistance laid = m_pPolyManager ? layBars(*this, lineBars()) : LaidBarsByDistance();
    for (ZuSBEBar* bar : m_listBars) {
        const auto* pointBar = dynamic_cast<const ZuSBEPointBar*>(bar);
        if (pointBar && !pointBar->isDeleted() && checkMultiBar(bar, CheckWithoutMessage, false)) {
            message = kPointBarsOverlap;
            return true;
        }
        // The bar's own path is in laid as well, so its id is passed as the one to leave out.
        if (auto* lineBar = dynamic_cast<ZuSBELineBar*>(bar);
            lineBar && meetsAny(*this, laid, formulasOf(bar->getGeoObjs()), bar->getSBEID(), liesOn)) {
            message = kHoopsOverlap;
            return true;
        }
    }
    return false;
}

// Tests the bar against itself first, then hands each of its places to checkBarPoint. Where
// circles within the bar overlap, the answer is that of reportOverlap, so type and showMessage
// have their say in it.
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
    // The order of the conditions counts: the point is dereferenced only after it was found
    // present, and reportOverlap runs only when the place is really taken.
    return pointBar && !missing(point, "pPoint为空") && isInTheWay(*pointBar, *point, diameter, skipIndex) &&
           reportOverlap(type, showMessage);
}

// With this answer, checkMultiBar can report only circles of one bar that overlap each other.
bool ZuSBEBaseBarContainer::checkBarPoint(const hxr::CVec2<double>*, bool, double, ZuSBEChekcType,
                                          const ZuSBEBar*) const
{
    return false;
}

bool ZuSBEBaseBarContainer::checkIsLineBarOverlap(const QStringList& formulas, bool ordered,
                                                  int excludeId) const
{
    if (missing(m_pPolyManager, "m_pPolyManager为空"))
        return false;
    const PassGuard pass(*this);
    // Equal segment counts call for the same segments throughout, in the same order if ordered is
    // set. With unequal counts only a single segment on a tie is a hit: 1 against a tie of 3 may
    // meet, 4 against 3 may not.
    const auto meet = [ordered](const auto& path, const LaidBar& bar) {
        return path.CoedgeCount() == bar.path->CoedgeCount() ? haveSameSegments(path, *bar.path, ordered)
                                                             : isOneSegmentOfTie(path, bar);
    };
    return meetsAny(*this, layBars(*this, lineBars()), formulas, excludeId, meet);
}

bool ZuSBEBaseBarContainer::checkIsTieBarOverlap(const QStringList& formulas, bool, int excludeId) const
{
    if (missing(m_pPolyManager, "m_pPolyManager为空"))
        return false;
    std::vector<ZuSBELineBar*> ties = lineBars();
    // Bars of the plain line class stay only if they have exactly one line, as they then run like
    // a tie. Bars of other classes stay whatever their line count.
    std::erase_if(ties, [](const ZuSBELineBar* bar) {
        return bar->getClassType() == LineBarClass && bar->getLineCount() != 1;
    });
    const PassGuard pass(*this);
    return meetsAny(*this, layBars(*this, ties), formulas, excludeId,
                    [](const auto& path, const LaidBar& tie) { return haveCommonSegment(path, *tie.path); });
}
