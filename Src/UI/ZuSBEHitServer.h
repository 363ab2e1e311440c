// Answers what lies under the cursor and what a dragged rectangle selects, and marks what is hovered as snapped.
// The canvas owns it; the view model is borrowed.
// Only hosts call syncGroupLabelSnap.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEVOType.h"
#include "Geometry/CBox2.h"
#include "Geometry/CVec2.h"

#include <QList>
#include <QStringList>
#include <QVector>

#include <cstdint>
#include <set>
#include <vector>

class ZuSBEBaseVO;
class ZuSBELineBarVO;
class ZuSBESelectableObj;
class ZuSBEViewModel;

class ZuSBEHitServer
{
    using Point = hxr::CVec2<double>;

public:
    explicit ZuSBEHitServer(ZuSBEViewModel* viewModel);

    // `voTypes` tells which view objects are asked, the first ones first; `kinds` the ZuSBESelectableType values
    // that the command accepts. What is found, if anything, is snapped afterwards, and nothing else.
    ZuSBESelectableObj* hitTest(const QVector<int>& voTypes, const std::set<int>& kinds, const Point& point,
                                bool midPointSnap, double tolerance);
    // The line bars that the point can be aligned to; the nearest comes first.
    QList<ZuSBELineBarVO*> hitTestAlignBars(const Point& point, double tolerance) const;
    // An intersection near the point, and the foot of a perpendicular from the base point.
    ZuSBESelectableObj* hitTestIntPoint(ZuSBEVOType type, const QString& baseFormula, const Point& point,
                                        const QStringList& lineFormulas, double tolerance) const;
    ZuSBESelectableObj* hitTestVertPoint(ZuSBEVOType type, const QString& baseFormula, const Point& point,
                                         const QStringList& lineFormulas, double tolerance) const;
    // The rectangle holds its corners as dragged, the first one as minPt.
    QList<ZuSBESelectableObj*> selectByRect(const QVector<int>& voTypes, const std::set<int>& kinds,
                                            const hxr::CBox2<double>& rect, double tolerance) const;

    // What is snapped; null as soon as the view model has removed anything.
    ZuSBESelectableObj* getSnapAssistPoint() const;
    void setSnapAssistPoint(ZuSBESelectableObj* object);
    void syncGroupLabelSnap(ZuSBESelectableObj* label); // the bars of a group label are hovered with it

private:
    std::vector<ZuSBEBaseVO*> objects(int voType) const; // in drawing order; none without a view model
    ZuSBESelectableObj* hitType(int voType, const std::set<int>& kinds, const Point& point, bool midPointSnap,
                                double tolerance) const;

    ZuSBEViewModel* m_viewObjManager;
    ZuSBESelectableObj* m_pSnapObj = nullptr; // dead when the view model has removed objects since
    std::uint64_t m_removalsAtSnap = 0;
};
