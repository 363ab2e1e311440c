// Whether bars of a container lie on each other. Nothing changes here.

#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"

#include "DomainModel/BarContainer/Bars/ZuSBELineBar.h"
#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"
#include "DomainModel/BusinessRules/EditRule/ReportOverlap.h"
#include "DomainModel/ZuSBECommon/BarCircles.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/SamePath.h"
#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"

#include <algorithm>

namespace {

using Path = hxr::CRefPtr<hxr::CCoedgeList>;

// A line bar with the path that its formulas give now.
struct LaidBar
{
    const ZuSBELineBar* bar;
    Path path;
};

std::vector<LaidBar> laidBars(const std::vector<ZuSBELineBar*>& bars, ZuSBEPolyManager& manager)
{
    std::vector<LaidBar> laid;
    for (const ZuSBELineBar* bar : bars)
        laid.push_back({bar, Path(manager.parseToWQNLines(formulasOf(bar->getGeoObjs())))});
    return laid;
}

bool liesOnAny(const hxr::CCoedgeList& path, const std::vector<LaidBar>& others, bool ordered, int excludeId)
{
    return std::ranges::any_of(others, [&](const LaidBar& other) {
        if (other.bar->getSBEID() == excludeId)
            return false;
        if (other.path->CoedgeCount() == path.CoedgeCount())
            return ordered ? isSameRoute(path, *other.path) : isContainedIn(path, *other.path);
        return path.CoedgeCount() == 1 && other.bar->getClassType() == TieBarClass &&
               haveCommonSegment(path, *other.path);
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
    const std::vector<LaidBar> laid =
        m_pPolyManager ? laidBars(lineBars(), *m_pPolyManager) : std::vector<LaidBar>();
    auto nextLaid = laid.begin();
    for (const ZuSBEBar* bar : m_listBars) {
        const auto* pointBar = dynamic_cast<const ZuSBEPointBar*>(bar);
        if (pointBar && !pointBar->isDeleted() && checkMultiBar(bar, CheckWithoutMessage, false)) {
            message = kPointBarsOverlap;
            return true;
        }
        if (nextLaid != laid.end() && nextLaid->bar == bar &&
            liesOnAny(*(nextLaid++)->path, laid, true, bar->getSBEID())) {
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
    if (!pointBar || pointBar->isDeleted() || missing(point, "pPoint为空"))
        return false;
    for (int i = 0; i < pointBar->getPointCount(); ++i) {
        if (i != skipIndex &&
            BarCircles::overlap(*point, diameter, pointBar->getPoint(i), bar->getDiameter(i)))
            return reportOverlap(type, showMessage);
    }
    return false;
}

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
    const Path path(m_pPolyManager->parseToWQNLines(formulas));
    return liesOnAny(*path, laidBars(lineBars(), *m_pPolyManager), ordered, excludeId);
}

bool ZuSBEBaseBarContainer::checkIsTieBarOverlap(const QStringList& formulas, bool, int excludeId) const
{
    if (missing(m_pPolyManager, "m_pPolyManager为空"))
        return false;
    std::vector<ZuSBELineBar*> ties = lineBars();
    std::erase_if(ties, [excludeId](const ZuSBELineBar* bar) {
        return bar->getSBEID() == excludeId ||
               (bar->getClassType() == LineBarClass && bar->getLineCount() != 1);
    });
    const Path path(m_pPolyManager->parseToWQNLines(formulas));
    return std::ranges::any_of(laidBars(ties, *m_pPolyManager),
                               [&path](const LaidBar& tie) { return haveCommonSegment(*path, *tie.path); });
}
