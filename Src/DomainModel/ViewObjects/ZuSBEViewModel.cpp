/*
 * Keeps the view objects in one owning list and answers questions about them by walking it, so
 * results come in drawing order unless a method sorts them. Three templates do most of the walking
 * and pass over null entries; many methods only supply the condition. The pointers handed out are
 * borrowed and end with the removal of their object. Both ways of removing, removeWhere and clear,
 * add to m_removals, so whoever keeps a pointer can compare the count with an earlier one.
 */
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"

#include "DomainModel/EntityObjects/ZuSBEBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "PlaneAlgorithms/Position.h"

#include <algorithm>
#include <functional>
#include <iterator>

namespace {

constexpr double kMarginOfExtent = 0.1; // on every side, as a part of the extent

// Answers whether an object has one of some ids, however many there are.
class HasEntityID
{
public:
    // Sorted once, so that each object costs only a binary search. Duplicate ids do no harm, and
    // without ids no object matches.
    explicit HasEntityID(std::vector<int> ids) : m_ids(std::move(ids)) { std::ranges::sort(m_ids); }
    bool operator()(const ZuSBEBaseVO& vo) const
    {
        return std::ranges::binary_search(m_ids, vo.getEntityID());
    }

private:
    std::vector<int> m_ids;
};

auto isOfType(ZuSBEVOType type)
{
    return [type](const ZuSBEBaseVO& vo) { return vo.getVOType() == type; };
}

} // namespace

// These templates are private and used only by the methods below, so they can be defined here
// instead of in the header.
template <class Condition>
std::vector<ZuSBEBaseVO*> ZuSBEViewModel::objectsWhere(Condition condition) const
{
    std::vector<ZuSBEBaseVO*> objects;
    for (const auto& vo : m_vecViewObjects) {
        if (!missing(vo, "pVO为空") && condition(*vo))
            objects.push_back(vo.get());
    }
    return objects;
}

template <class Condition>
ZuSBEBaseVO* ZuSBEViewModel::firstWhere(Condition condition) const
{
    for (const auto& vo : m_vecViewObjects) {
        if (!missing(vo, "pVO为空") && condition(*vo))
            return vo.get();
    }
    return nullptr;
}

template <class Condition>
void ZuSBEViewModel::removeWhere(Condition condition)
{
    // erase_if returns how many it erased, so the count grows by the objects really deleted and
    // stays put when none matches.
    m_removals += std::erase_if(m_vecViewObjects,
                                [&](const auto& vo) { return !missing(vo, "pVO为空") && condition(*vo); });
}

void ZuSBEViewModel::addViewObjects(std::vector<std::unique_ptr<ZuSBEBaseVO>> vos)
{
    // Appended in their given order, so they are drawn after the objects already there.
    std::ranges::move(vos, std::back_inserter(m_vecViewObjects));
}

void ZuSBEViewModel::clear()
{
    // Counted before clearing, while the size is still known.
    m_removals += m_vecViewObjects.size();
    m_vecViewObjects.clear();
}

void ZuSBEViewModel::removeVO(const ZuSBEBaseVO* vo)
{
    // Only addresses are compared and vo is not read, so a pointer that is not in the list removes
    // nothing.
    if (vo)
        removeWhere([vo](const ZuSBEBaseVO& other) { return &other == vo; });
}

void ZuSBEViewModel::removeVO(const ZuSBEBarEO* bar)
{
    // Deletes one object at most. If none wants to go with the bar, null reaches the overload
    // above, which ignores it.
    removeVO(firstWhere([bar](const ZuSBEBaseVO& vo) { return vo.needDelete(bar); }));
}

void ZuSBEViewModel::removeVO(const QList<ZuSBEBarEO*>& bars)
{
    // Each entry removes one object at most, so a bar shown by two objects loses both only if it
    // is listed twice.
    for (const ZuSBEBarEO* bar : bars)
        removeVO(bar);
}

void ZuSBEViewModel::removeViewObjsByType(ZuSBEVOType type)
{
    removeWhere(isOfType(type));
}

void ZuSBEViewModel::removeSelectedVO()
{
    removeWhere([](const ZuSBEBaseVO& vo) { return vo.selected(); });
}

std::vector<ZuSBEBaseVO*> ZuSBEViewModel::getViewObjByType(ZuSBEVOType type) const
{
    return objectsWhere(isOfType(type));
}

ZuSBEBaseVO* ZuSBEViewModel::getViewObj(ZuSBEVOType type, int orderKey) const
{
    return firstWhere([type, orderKey](const ZuSBEBaseVO& vo) {
        return vo.getVOType() == type && vo.getOrderKey() == orderKey;
    });
}

ZuSBEBaseVO* ZuSBEViewModel::getViewObjByEntity(const ZuSBEBarEO* bar) const
{
    // A null bar finds the first object that has no bar.
    return firstWhere([bar](const ZuSBEBaseVO& vo) { return vo.getEntity() == bar; });
}

std::vector<ZuSBEBaseVO*> ZuSBEViewModel::getViewObjByEntityID(const std::vector<int>& ids) const
{
    std::vector<ZuSBEBaseVO*> candidates = objectsWhere(HasEntityID(ids));
    // Sorting by id lets equal_range find each group, and a stable sort keeps the drawing order
    // within it. The groups then follow the order of ids: for 7, 3, 7 come the objects of 7, those
    // of 3, and those of 7 again.
    std::ranges::stable_sort(candidates, {}, &ZuSBEBaseVO::getEntityID);
    std::vector<ZuSBEBaseVO*> objects;
    for (const int id : ids)
        std::ranges::copy(std::ranges::equal_range(candidates, id, {}, &ZuSBEBaseVO::getEntityID),
                          std::back_inserter(objects));
    return objects;
}

ZuSBEBaseVO* ZuSBEViewModel::getViewObjAtPoint(const hxr::CVec2<double>& point) const
{
    // Where boxes overlap, the object earliest in the drawing order wins.
    return firstWhere([&point](const ZuSBEBaseVO& vo) {
        return tqv::isPointInBox(point, vo.getBoundBox(), hxr::g_MinVectorLength);
    });
}

ZuSBEBaseVO* ZuSBEViewModel::getNextVO(const ZuSBEBaseVO* vo) const
{
    if (!vo)
        return nullptr;
    // The object asked about need not be visible itself, as only its type and order key are used.
    std::vector<ZuSBEBaseVO*> candidates = objectsWhere(
        [vo](const ZuSBEBaseVO& other) { return other.getVOType() == vo->getVOType() && other.visible(); });
    if (candidates.empty())
        return nullptr;
    std::ranges::stable_sort(candidates, compare);
    // Finds the first key above that of vo. Among the keys 1, 3 and 5, 3 leads to 5, and 5 leads
    // back to 1; an object that is alone leads to itself.
    const auto next = std::ranges::upper_bound(candidates, vo, compare);
    return next == candidates.end() ? candidates.front() : *next;
}

bool ZuSBEViewModel::compare(const ZuSBEBaseVO* left, const ZuSBEBaseVO* right)
{
    // A null counts as equal to everything, which is no valid order for sorting. The candidates in
    // getNextVO hold no null.
    if (missing(left, "pVO为空") || missing(right, "pVO为空"))
        return false;
    return left->getOrderKey() < right->getOrderKey();
}

hxr::CBox2<double> ZuSBEViewModel::getBoundBox() const
{
    hxr::CBox2<double> box;
    // Axes are left out, so they don't widen the extent.
    for (const ZuSBEBaseVO* vo : objectsWhere(std::not_fn(isOfType(VOAxis))))
        box.Unite(vo->getBoundBox());
    // An extent of 1000 by 400 gets 100 at the left and right and 40 above and below, which makes
    // 1200 by 480.
    const hxr::CVec2<double> margin(box.Width() * kMarginOfExtent, box.Height() * kMarginOfExtent);
    return {box.minPt - margin, box.maxPt + margin};
}

std::vector<ZuSBEBaseVO*> ZuSBEViewModel::getSelectedVO() const
{
    return objectsWhere([](const ZuSBEBaseVO& vo) { return vo.selected(); });
}

std::vector<ZuSBEBarEO*> ZuSBEViewModel::getSelectedEO() const
{
    std::vector<ZuSBEBarEO*> bars;
    for (const ZuSBEBaseVO* vo : getSelectedVO()) {
        // Selected objects without a bar drop out, so this list, and that of the ids, can be
        // shorter than getSelectedVO.
        if (ZuSBEBarEO* bar = vo->getEntity())
            bars.push_back(bar);
    }
    return bars;
}

std::vector<int> ZuSBEViewModel::getSelectedIDs() const
{
    std::vector<int> ids;
    for (const ZuSBEBarEO* bar : getSelectedEO())
        ids.push_back(bar->getSBEID());
    return ids;
}

QList<ZuSBESelectableObj*> ZuSBEViewModel::getSelectedSelectableObjs() const
{
    QList<ZuSBESelectableObj*> objects;
    for (const auto& vo : m_vecViewObjects) {
        // Every object is asked, selected or not, since a part of it can be selected on its own.
        if (!missing(vo, "pVO为空"))
            objects += vo->getSelectedSelectableObjs();
    }
    return objects;
}

QList<ZuSBESelectableObj*> ZuSBEViewModel::getSelectedSelectableObjs(ZuSBEVOType type) const
{
    QList<ZuSBESelectableObj*> objects;
    for (ZuSBEBaseVO* vo : getViewObjByType(type))
        objects += vo->getSelectedSelectableObjs();
    return objects;
}

void ZuSBEViewModel::clearSelectedState()
{
    // The list is complete before the first flag changes, so the loop doesn't disturb what it
    // walks over.
    for (ZuSBESelectableObj* object : getSelectedSelectableObjs())
        object->setSelected(false);
}

void ZuSBEViewModel::selectVOByEntityIDs(const std::vector<int>& ids, bool selected)
{
    // Objects with other ids keep their state; for exactly these ids, call clearSelectedState
    // first.
    for (ZuSBEBaseVO* vo : objectsWhere(HasEntityID(ids)))
        vo->setSelected(selected);
}

void ZuSBEViewModel::clearSnapState()
{
    for (const auto& vo : m_vecViewObjects) {
        if (!missing(vo, "pVO为空"))
            vo->clearSnapState();
    }
}

void ZuSBEViewModel::snapVOByEntityIDs(const std::vector<int>& ids, bool snapped)
{
    for (ZuSBEBaseVO* vo : objectsWhere(HasEntityID(ids)))
        vo->setSyncSnapped(snapped);
}

void ZuSBEViewModel::setVisibility(ZuSBEVOType type, bool visible)
{
    // Hidden objects are found by type as well, so the same call can show them again.
    for (ZuSBEBaseVO* vo : getViewObjByType(type))
        vo->setVisible(visible);
}
