// All that the canvas shows of the section, in drawing order; only the previews of commands are not in here.
// The facade owns one for the open editor. It owns its objects: removing one deletes it, and every recalculation
// removes all.
// Only hosts call removeSelectedVO, getViewObjByEntity and getViewObjAtPoint.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"

#include <cstdint>
#include <memory>
#include <vector>

class ZuSBEViewModel
{
public:
    void addViewObject(std::unique_ptr<ZuSBEBaseVO> vo) { m_vecViewObjects.push_back(std::move(vo)); }
    void addViewObjects(std::vector<std::unique_ptr<ZuSBEBaseVO>> vos);
    void clear();
    void removeVO(const ZuSBEBaseVO* vo);
    void removeVO(const ZuSBEBarEO* bar); // the first object that shows the bar
    void removeVO(const QList<ZuSBEBarEO*>& bars);
    void removeViewObjsByType(ZuSBEVOType type);
    void removeSelectedVO();
    // How many objects were removed so far. Once it has grown, a pointer kept from before may be dead.
    std::uint64_t removals() const { return m_removals; }

    // Objects, in drawing order
    const std::vector<std::unique_ptr<ZuSBEBaseVO>>& getViewObjects() const { return m_vecViewObjects; }
    std::vector<ZuSBEBaseVO*> getViewObjByType(ZuSBEVOType type) const;
    ZuSBEBaseVO* getViewObj(ZuSBEVOType type, int orderKey) const;
    ZuSBEBaseVO* getViewObjByEntity(const ZuSBEBarEO* bar) const;
    std::vector<ZuSBEBaseVO*> getViewObjByEntityID(const std::vector<int>& ids) const; // grouped by id
    ZuSBEBaseVO* getViewObjAtPoint(const hxr::CVec2<double>& point) const;             // by the bound boxes
    // The next visible object of the same type by order key; after the last comes the first.
    ZuSBEBaseVO* getNextVO(const ZuSBEBaseVO* vo) const;
    static bool compare(const ZuSBEBaseVO* left, const ZuSBEBaseVO* right); // by order key
    hxr::CBox2<double> getBoundBox() const; // for zooming to the whole section, with a margin

    // Selection
    std::vector<ZuSBEBaseVO*> getSelectedVO() const;
    std::vector<ZuSBEBarEO*> getSelectedEO() const;
    std::vector<int> getSelectedIDs() const;                      // of these
    QList<ZuSBESelectableObj*> getSelectedSelectableObjs() const; // parts of objects too
    QList<ZuSBESelectableObj*> getSelectedSelectableObjs(ZuSBEVOType type) const;
    void clearSelectedState();
    void selectVOByEntityIDs(const std::vector<int>& ids, bool selected);

    // Hovering
    void clearSnapState();
    void snapVOByEntityIDs(const std::vector<int>& ids, bool snapped); // sets the sync-snapped flag

    void setVisibility(ZuSBEVOType type, bool visible); // until the next recalculation

private:
    template <class Condition>
    std::vector<ZuSBEBaseVO*> objectsWhere(Condition condition) const;
    template <class Condition>
    ZuSBEBaseVO* firstWhere(Condition condition) const;
    template <class Condition>
    void removeWhere(Condition condition);

    std::vector<std::unique_ptr<ZuSBEBaseVO>> m_vecViewObjects;
    std::uint64_t m_removals = 0;
};
