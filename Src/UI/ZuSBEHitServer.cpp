/*
 * Finds the view objects under a point or inside a rectangle and remembers the one that is
 * snapped. Callers pass the view object types in order of preference; the objects of each type
 * come from the view model and do the geometric test themselves. Here it is decided which hit
 * wins: the nearest for bars, hooks and guide lines, otherwise the first. hitTest also moves the
 * snapped mark to its result, while the other searches leave it alone. The remembered pointer is
 * not owned, so it is handed out only as long as the view model has removed nothing since.
 */
#include "UI/ZuSBEHitServer.h"

#include "DomainModel/ViewObjects/ZuSBELineBarVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"

#include <limits>

namespace {

constexpr double kFarthest = std::numeric_limits<double>::max();

// Among these the nearest object is meant, among all others the first one that is hit.
constexpr bool isPickedByDistance(int voType)
{
    return voType == VOPointBar || voType == VOLineBar || voType == VOLineHook || voType == VOGuideLine;
}

} // namespace

ZuSBEHitServer::ZuSBEHitServer(ZuSBEViewModel* viewModel) : m_viewObjManager(viewModel)
{
    missing(viewModel, "pViewModel为空");
}

// Without a view model the list is empty, so the searches built on it find nothing.
std::vector<ZuSBEBaseVO*> ZuSBEHitServer::objects(int voType) const
{
    return m_viewObjManager ? m_viewObjManager->getViewObjByType(ZuSBEVOType(voType))
                            : std::vector<ZuSBEBaseVO*>();
}

// The order of voTypes is a priority: the first type with a hit ends the search, even if an object
// of a later type is nearer.
ZuSBESelectableObj* ZuSBEHitServer::hitTest(const QVector<int>& voTypes, const std::set<int>& kinds,
                                            const Point& point, bool midPointSnap, double tolerance)
{
    ZuSBESelectableObj* found = nullptr;
    for (int i = 0; i < voTypes.size() && !found; ++i)
        found = hitType(voTypes[i], kinds, point, midPointSnap, tolerance);
    // Also done when nothing was hit, so that moving off an object ends its snap.
    setSnapAssistPoint(found);
    return found;
}

ZuSBESelectableObj* ZuSBEHitServer::hitType(int voType, const std::set<int>& kinds, const Point& point,
                                            bool midPointSnap, double tolerance) const
{
    ZuSBESelectableObj* nearest = nullptr;
    double shortest = kFarthest;
    for (ZuSBEBaseVO* vo : objects(voType)) {
        // Starts anew for each object. A hit that left it at this value would never count as
        // nearer, since the difference to shortest would be 0.
        double distance = kFarthest;
        ZuSBESelectableObj* object = vo->hit(kinds, point, midPointSnap, distance, tolerance);
        if (object && !isPickedByDistance(voType))
            return object;
        // An object must be nearer by more than the tolerance to replace the earlier one, so among
        // practically equal distances the first in the list stays.
        if (object && shortest - distance > kLengthTolerance) {
            nearest = object;
            shortest = distance;
        }
    }
    return nearest;
}

// Puts the nearest bar first; the rest are not sorted. Distances 5, 3, 4 give the order 3, 5, 4:
// the 3 is put in front, the 4 is appended.
QList<ZuSBELineBarVO*> ZuSBEHitServer::hitTestAlignBars(const Point& point, double tolerance) const
{
    QList<ZuSBELineBarVO*> bars;
    double shortest = kFarthest;
    for (ZuSBEBaseVO* vo : objects(VOLineBar)) {
        auto* bar = dynamic_cast<ZuSBELineBarVO*>(vo);
        double distance = 0;
        if (!bar || !bar->hitAlignBar(point, tolerance, distance))
            continue;
        if (distance < shortest) {
            bars.prepend(bar);
            shortest = distance;
        } else {
            bars.append(bar);
        }
    }
    return bars;
}

// Returns the first object that reports an intersection point; distances are not compared.
ZuSBESelectableObj* ZuSBEHitServer::hitTestIntPoint(ZuSBEVOType type, const QString& baseFormula,
                                                    const Point& point, const QStringList& lineFormulas,
                                                    double tolerance) const
{
    for (ZuSBEBaseVO* vo : objects(type)) {
        if (ZuSBESelectableObj* found = vo->hitIntPoint(baseFormula, point, lineFormulas, tolerance))
            return found;
    }
    return nullptr;
}

ZuSBESelectableObj* ZuSBEHitServer::hitTestVertPoint(ZuSBEVOType type, const QString& baseFormula,
                                                     const Point& point, const QStringList& lineFormulas,
                                                     double tolerance) const
{
    for (ZuSBEBaseVO* vo : objects(type)) {
        if (ZuSBESelectableObj* found = vo->hitVertPoint(baseFormula, point, lineFormulas, tolerance))
            return found;
    }
    return nullptr;
}

// Results follow the order of voTypes and are not checked for duplicates, so a type listed twice
// yields its objects twice.
QList<ZuSBESelectableObj*> ZuSBEHitServer::selectByRect(const QVector<int>& voTypes,
                                                        const std::set<int>& kinds,
                                                        const hxr::CBox2<double>& rect,
                                                        double tolerance) const
{
    QList<ZuSBESelectableObj*> selected;
    for (const int voType : voTypes) {
        for (ZuSBEBaseVO* vo : objects(voType))
            selected += vo->select(kinds, rect, tolerance);
    }
    return selected;
}

ZuSBESelectableObj* ZuSBEHitServer::getSnapAssistPoint() const
{
    // Any removal since the snap counts, even of another object, because the pointer itself cannot
    // tell whether its object still exists.
    const bool mayBeDead = m_viewObjManager && m_viewObjManager->removals() != m_removalsAtSnap;
    return mayBeDead ? nullptr : m_pSnapObj;
}

void ZuSBEHitServer::setSnapAssistPoint(ZuSBESelectableObj* object)
{
    m_pSnapObj = object;
    if (!m_viewObjManager)
        return;
    // Ties the pointer to the present count of removals. The old marks are cleared before the new
    // one is set, otherwise the new object would lose its mark again.
    m_removalsAtSnap = m_viewObjManager->removals();
    m_viewObjManager->clearSnapState();
    if (object)
        object->setSnapped(true);
}

// Passes the label's snapped state, on or off, to the view objects that share its entity ids. Null
// and objects other than read-only labels are ignored.
void ZuSBEHitServer::syncGroupLabelSnap(ZuSBESelectableObj* label)
{
    const auto* labelVO = dynamic_cast<ZuSBEBaseVO*>(label);
    if (!labelVO || !m_viewObjManager || labelVO->selectableType() != SelectableReadOnlyLabel)
        return;
    for (ZuSBEBaseVO* vo : m_viewObjManager->getViewObjByEntityID(labelVO->getEntityIDs()))
        vo->setSnapped(labelVO->isSnapped());
}
