/*
 * Gives canvas objects their fixed drawing sequence and neutral answers for picking, which
 * subclasses override where they can be hit. Rendering also stores the transform from which the
 * pick tolerance is worked out.
 */
#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"

#include "DomainModel/ZuSBECommon/Tolerance.h"

namespace {

constexpr double kPickRadius = 5; // in pixels

} // namespace

void ZuSBEBaseVO::render(HDC dc, const KCoordTrans* trans)
{
    // Kept before the visibility test, so a hidden object has a current tolerance too. The pointer
    // is borrowed and must stay valid until the next render replaces it.
    m_pCoordTrans = trans;
    if (!m_bVisible)
        return;
    if (trans)
        measure(dc, *trans);
    // Runs after measure, so it can use fresh extents. A null transform skips only the measuring;
    // overrides of draw must cope with it.
    draw(dc, trans);
}

double ZuSBEBaseVO::hitTolerance() const
{
    const double zoom = m_pCoordTrans ? m_pCoordTrans->zoomFactor() : 0;
    // At a zoom of 2 the five pixels are 2.5 world units, at 0.5 they are 10. A zoom near zero
    // gives 0 instead of a huge reach.
    return std::abs(zoom) > kFinestTolerance ? kPickRadius / zoom : 0;
}

ZuSBESelectableObj* ZuSBEBaseVO::hit(const std::set<int>&, const hxr::CVec2<double>&, bool, double&, double)
{
    return nullptr;
}

ZuSBESelectableObj* ZuSBEBaseVO::hitVertPoint(const QString&, const hxr::CVec2<double>&, const QStringList&,
                                              double)
{
    return nullptr;
}

ZuSBESelectableObj* ZuSBEBaseVO::hitIntPoint(const QString&, const hxr::CVec2<double>&, const QStringList&,
                                             double)
{
    return nullptr;
}

QList<ZuSBESelectableObj*> ZuSBEBaseVO::select(const std::set<int>&, const hxr::CBox2<double>&, double)
{
    return {};
}

QList<ZuSBESelectableObj*> ZuSBEBaseVO::getSelectedSelectableObjs()
{
    return selected() ? QList<ZuSBESelectableObj*>{this} : QList<ZuSBESelectableObj*>();
}

void ZuSBEBaseVO::clearSnapState()
{
    setSnapped(false);
    setSyncSnapped(false);
}

bool ZuSBEBaseVO::setDescription(const QString& text)
{
    m_strDescription = text;
    return true;
}
