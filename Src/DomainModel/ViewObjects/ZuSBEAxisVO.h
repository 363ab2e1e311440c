// The axis grid behind the section: lines at the typed spacings, each spacing dimensioned below and to the
// left, and a point to snap to at every crossing. Those points live as long as this object does.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"
#include "DomainModel/ZuSBELabel/ZuSBEAxisPoint.h"

#include <map>
#include <string>
#include <utility>
#include <vector>

enum AxisGridPlace : int { AxisGridFromOrigin = 0, AxisGridAroundOrigin = 1 };

class ZuSBEAxisVO : public ZuSBEBaseVO
{
public:
    // The text is "horizontal;vertical" spacings. An empty one gives a default grid, any other form no lines.
    ZuSBEAxisVO(AxisGridPlace place, const QString& axisData);

    // Spacings along x and along y, as typed: see parseSpaceText.
    const QString& getHorzSpace() const { return m_horz.text; }
    const QString& getVertSpace() const { return m_vert.text; }
    void setSpace(const QString& horzSpace, const QString& vertSpace);
    QString getAxisData() const; // as the section stores it

    void draw(HDC dc, const KCoordTrans* trans) override;
    // The point of the first crossing, not of the nearest one, column by column. A hidden grid has none.
    ZuSBESelectableObj* hit(const std::set<int>& kinds, const hxr::CVec2<double>& point, bool midPointSnap,
                            double& distance, double tolerance) override;

private:
    struct Axis
    {
        QString text;
        std::vector<double> lines;            // where they cross the axis
        std::vector<std::wstring> dimensions; // of line i to line i + 1
    };

    Axis makeAxis(const QString& text) const;

    AxisGridPlace m_place;
    Axis m_horz; // its lines are vertical
    Axis m_vert;
    std::map<std::pair<double, double>, ZuSBEAxisPoint> m_axisPoints; // those that were hit
};
