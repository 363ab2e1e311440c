// The picture of a line bar: its path with bent corners and end bars, and its hooks.
// The drawn curves are copies, which a command may move; the bar is found where it really is.

#pragma once

#include "DomainModel/ViewObjects/LineBarShape.h"
#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"
#include "Geometry/CCoedgeList.h"

#include <memory>

class ZuSBELineEndBarEO;

class ZuSBELineBarVO : public ZuSBEBaseVO
{
public:
    using Path = hxr::CRefPtr<hxr::CCoedgeList>;
    // A side is a RUVEditingEndPart or this; any other number is no side.
    static constexpr int kBothEnds = RUVEditingStart | RUVEditingEnd;

    explicit ZuSBELineBarVO(ZuSBELineBarEO* bar);

    void updateLines(); // makes all curves anew; whoever creates an object calls it next
    std::shared_ptr<const LineBarShape> shape() const { return m_pShape; }

    void draw(HDC dc, const KCoordTrans* trans) const override;
    void move(const hxr::CVec2<double>& offset) override;
    // Line bars are found by their path and by their ends, ties as a kind of their own.
    ZuSBESelectableObj* hit(const std::set<int>& kinds, const hxr::CVec2<double>& point, bool midPointSnap,
                            double& distance, double tolerance) override;
    // Whether a point bar at the point can be aligned to this bar. The tolerance is half its diameter.
    bool hitAlignBar(const hxr::CVec2<double>& point, double tolerance, double& distance) const;
    QList<ZuSBESelectableObj*> select(const std::set<int>& kinds, const hxr::CBox2<double>& rect,
                                      double tolerance) override;
    ZuSBEBarEO* getEntity() const override;

    // Editing an end
    // The end to which the point belongs; near the path its half decides. The distance is always that to a
    // hook or an end bar: the largest number when none is near.
    RUVEditingEndPart resolveHitPart(const hxr::CVec2<double>& point, double& distance) const;
    void setHitPart(int part); // a side: its end bar stands out until the next build
    ZuSBELineEndBarEO* getSelectedEndBar() const;
    void initHookLines(int editedSide); // shows the hooks of the other sides only

    // Parts of the above. The lists get copies.
    void addHookLine(hxr::CCoedgeList& lines, int side) const;
    Path createHookLines(int side) const;
    void addLineEndBarLine(hxr::CCoedgeList& path, int side) const;
    Path smoothLineBarLines(const Path& path) const; // with bends at the corners; a tie has none
    bool hitLines(const hxr::CVec2<double>& point, double& distance, double tolerance) const;

protected:
    virtual Path buildLines() const;
    virtual void doDrawLineBar(HDC dc, const KCoordTrans* trans, const hxr::CCoedgeList& lines,
                               int colour) const;

    const ZuSBELineBarEO& lineBar() const { return *m_pLineBar; } // not for objects without a bar
    void drawLines(HDC dc, const KCoordTrans* trans, const hxr::CCoedgeList& lines, int colour) const;

private:
    double reach() const { return m_dLineWidth / 2 + hitTolerance(); }

    ZuSBELineBarEO* m_pLineBar;
    Path m_ipAllpLines;
    Path m_ipHookLines;
    std::shared_ptr<LineBarShape> m_pShape; // null until the curves are made
    double m_dLineWidth = 0;                // the diameter
    bool m_isTie = false;
    int m_nHitPart = RUVEditingNone;
};
