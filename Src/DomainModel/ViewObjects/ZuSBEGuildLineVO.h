// Shows all guide lines of the section, and answers what of its reference geometry the cursor snaps to: guide
// points, assist points, guide lines and side lines.
// All of these belong to the outline manager and carry their own flags. None is kept: a new outline ends them.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"

class ZuAssistPoint;
class ZuGuildLine;
class ZuSBEPolygonManager;

class ZuSBEGuildLineVO : public ZuSBEBaseVO
{
public:
    explicit ZuSBEGuildLineVO(ZuSBEPolygonManager* outline);

    void draw(HDC dc, const KCoordTrans* trans) const override;
    void move(const hxr::CVec2<double>& offset) override; // the manager's own curves

    // Points come before guide lines, these before side lines. Only among the points the nearest is meant.
    ZuSBESelectableObj* hit(const std::set<int>& kinds, const hxr::CVec2<double>& point, bool midPointSnap,
                            double& distance, double tolerance) override;
    ZuSBESelectableObj* hitVertPoint(const QString& baseFormula, const hxr::CVec2<double>& point,
                                     const QStringList& lineFormulas, double tolerance) override;
    ZuSBESelectableObj* hitIntPoint(const QString& baseFormula, const hxr::CVec2<double>& point,
                                    const QStringList& lineFormulas, double tolerance) override;
    QList<ZuSBESelectableObj*> select(const std::set<int>& kinds, const hxr::CBox2<double>& rect,
                                      double tolerance) override;

    QList<ZuSBESelectableObj*> getSelectedSelectableObjs() override;
    void clearSnapState() override;
    bool cancelSnapGuildLineMidPt(const ZuAssistPoint& point) const;

private:
    QList<ZuGuildLine*> guideLines() const;
    ZuAssistPoint* hitPoint(const hxr::CVec2<double>& point, bool midPointSnap, double& distance,
                            double tolerance) const;

    ZuSBEPolygonManager* m_pPolyongManager;
};
