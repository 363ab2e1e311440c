// The picture of a point bar: for every bar of its row a ring with the diameter, and a cross while it is hovered or
// without a diameter.
// It draws and selects by a copy of the positions, which a command may move; it is hit where the bar really is.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"

#include <string>
#include <vector>

class ZuSBEPointBarEO;

class ZuSBEPointBarVO : public ZuSBEBaseVO
{
public:
    explicit ZuSBEPointBarVO(ZuSBEPointBarEO* bar);

    void setColour(int colour) { m_colour = colour; } // while it is not highlighted

    void draw(HDC dc, const KCoordTrans* trans) const override;
    void move(const hxr::CVec2<double>& offset) override;
    ZuSBESelectableObj* hit(const std::set<int>& kinds, const hxr::CVec2<double>& point, bool midPointSnap,
                            double& distance, double tolerance) override;
    QList<ZuSBESelectableObj*> select(const std::set<int>& kinds, const hxr::CBox2<double>& rect,
                                      double tolerance) override;
    bool needDelete(const ZuSBEBarEO* bar) const override;
    ZuSBEBarEO* getEntity() const override;

    void initPoints(); // from the bar anew
    void drawSnapSymbol(HDC dc, const hxr::CVec2<double>& point) const;

private:
    struct Ring
    {
        hxr::CVec2<double> position;
        double diameter;
        std::wstring text;
    };

    ZuSBEPointBarEO* m_pPointBar;
    std::vector<Ring> m_rings;
    int m_colour = 0xFF00FF;
};
