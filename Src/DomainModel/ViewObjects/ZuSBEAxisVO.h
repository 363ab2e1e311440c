// The axis grid behind the section: lines at the typed spacings, each spacing dimensioned below and to the
// left, and a point to snap to at every crossing. Those points live as long as this object does.
// Only hosts call parseSpaceText and splitSpaceItem.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"
#include "DomainModel/ZuSBELabel/ZuSBEAxisPoint.h"
#include "Geometry/CCurve2d.h"

#include <map>
#include <utility>
#include <vector>

enum AxisGridPlace : int { AxisGridFromOrigin = 0, AxisGridAroundOrigin = 1 };

class ZuSBEAxisVO : public ZuSBEBaseVO
{
public:
    // The text is "horizontal;vertical" spacings. An empty one gives a default grid, any other form no lines.
    ZuSBEAxisVO(AxisGridPlace place, const QString& axisData);

    void initAxis(const QString& axisData, AxisGridPlace place); // a text of another form changes nothing

    // Spacings along x and along y, as typed: see SpacingText.h.
    const QString& getHorzSpace() const { return m_horzSpace; }
    const QString& getVertSpace() const { return m_vertSpace; }
    void setSpace(const QString& horzSpace, const QString& vertSpace);
    QString getAxisData() const; // as the section stores it
    void getAxisSize(double& width, double& height) const;
    static void parseSpaceText(const QString& text, QList<double>& spacings); // appends
    static void splitSpaceItem(const QString& item, QString& spacing, QString& count);

    // From the texts to spacings, to lines, to crossings
    void splitSpaces();
    void createCenterAxisLines();
    void createOriginAxisLines();
    void createAxisPoints(); // finds their places; a point is made when it is hit
    static bool isVerticalLine(const hxr::CCurve2d* line);

    void draw(HDC dc, const KCoordTrans* trans) const override;
    void drawAxisGridLine(HDC dc, const KCoordTrans* trans, const hxr::CCurve2d* line) const;
    // The dimension between two parallel lines, and its text between their starts.
    void drawAxisGridIn2Lines(HDC dc, const KCoordTrans* trans, const hxr::CCurve2d* former,
                              const hxr::CCurve2d* line) const;
    static void drawAxisSpaceText(HDC dc, const KCoordTrans* trans, const hxr::CVec2<double>& start,
                                  const hxr::CVec2<double>& formerStart, bool isVertical);

    // The point of the first crossing, not of the nearest one, column by column. A hidden grid has none.
    ZuSBESelectableObj* hit(const std::set<int>& kinds, const hxr::CVec2<double>& point, bool midPointSnap,
                            double& distance, double tolerance) override;

private:
    void createAxisLines(const hxr::CVec2<double>& corner); // the lower left one
    bool isColumn(const hxr::CCurve2d* line) const;

    AxisGridPlace m_centerMode;
    QString m_horzSpace;
    QString m_vertSpace;
    QList<double> m_horzSpaces;
    QList<double> m_vertSpaces;
    std::vector<hxr::CRefPtr<hxr::CCurve2d>> m_axisLines; // the rows, then the columns
    std::vector<double> m_columns;                        // x of the crossings
    std::vector<double> m_rows;
    std::map<std::pair<double, double>, ZuSBEAxisPoint> m_axisPoints; // those that were hit
};
