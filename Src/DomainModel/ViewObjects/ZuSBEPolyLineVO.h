// Shows the poly lines of the section, the alignment lines in a colour of their own, and lets the user pick
// them. They belong to the outline manager and carry their own flags.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"

class ZuPolyLine;
class ZuSBEPolygonManager;
namespace hxr {
class CCurve2d;
}

class ZuSBEPolyLineVO : public ZuSBEBaseVO
{
public:
    explicit ZuSBEPolyLineVO(ZuSBEPolygonManager* outline);

    void draw(HDC dc, const KCoordTrans* trans) const override;
    // The first line within reach, not the nearest one. The kinds may also hold filters for level, upright
    // and non-alignment lines.
    ZuSBESelectableObj* hit(const std::set<int>& kinds, const hxr::CVec2<double>& point, bool midPointSnap,
                            double& distance, double tolerance) override;

    QList<ZuSBESelectableObj*> getSelectedSelectableObjs() override;
    void clearSnapState() override;

    int getColor(const ZuPolyLine* line) const;
    // Forwards or backwards, within an angle. Of an arc, its chord counts.
    static bool isLineHoriOrVert(const hxr::CCurve2d* line, bool horizontal, double tolerance);

private:
    QList<ZuPolyLine*> polyLines() const; // never kept: a new outline ends them

    ZuSBEPolygonManager* m_pPolyongManager;
};
