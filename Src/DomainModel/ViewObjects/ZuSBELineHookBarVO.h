// Lets the user pick one hook of a line bar. It shows only while it is selected: the hook on top of the bar,
// or where there is none, the piece of the bar on which it would sit.
// Only hosts call setHookInfo and getHookLines.

#pragma once

#include "DomainModel/ViewObjects/LineBarShape.h"
#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"

#include <memory>

class ZuSBELineHookBarEO;

class ZuSBELineHookBarVO : public ZuSBEBaseVO
{
public:
    // The shape is that of the bar's own view object.
    ZuSBELineHookBarVO(ZuSBELineBarEO* bar, RUVEditingEndPart end, std::shared_ptr<const LineBarShape> shape);
    ZuSBELineHookBarVO(ZuSBELineBarEO* bar, const ZuSBELineHookBarEO* hook); // with a shape of its own

    ZuSBELineBarEO* lineBar() const { return m_pLineBar; }
    ZuSBELineHookBarEO* hookBar() const;

    void draw(HDC dc, const KCoordTrans* trans) const override { doDrawHookLines(dc, trans); }
    void doDrawHookLines(HDC dc, const KCoordTrans* trans) const;
    // Of the two hooks of a bar the one at whose end the point lies.
    ZuSBESelectableObj* hit(const std::set<int>& kinds, const hxr::CVec2<double>& point, bool midPointSnap,
                            double& distance, double tolerance) override;

    // Bends the hooks of the bar anew; they are drawn so after the next build.
    void setHookInfo(const QString& lengthFormula, zu::EnSBEHookType type);
    void getHookLines(std::vector<hxr::CCurve2d*>& curves) const; // lent: those that the bar has now

    RUVEditingEndPart resolveHitPart(const hxr::CVec2<double>& point) const;
    hxr::CRefPtr<hxr::CCurve2d> calcHighLightHit() const;

private:
    ZuSBELineBarEO* m_pLineBar;
    RUVEditingEndPart m_end;
    std::shared_ptr<const LineBarShape> m_pShape;
    double m_dLineWidth; // the diameter
};
