// One of the host's parametric column sections, read from its record: the outline, the places of the longitudinal
// bars and the hoops through them. Polygons that an operation makes are new and belong to the caller.
// Fields named Value, Flag or Aux are carried along and mean nothing here.

#pragma once

#include "Geometry/CPolygon.h"

#include <QList>
#include <QString>

#include <cstdint>
#include <vector>

class KMemoryStream;

struct structPoint // a longitudinal bar, or a vertex of a hoop
{
    int nIndex = -1; // of a bar in its list
    int nType = -1;  // zu::ZuParamPolyPointKind
    hxr::CVec2<double> pt;
    hxr::CVec2<double> vecAux;
    double dDiameter = 0;
    int nValue1 = 0;
    int nValue2 = 0;
    int nBarValue1 = 0;
    int nBarValue2 = 0;
    std::uint8_t bBarFlag1 = 0;
    std::uint8_t bBarFlag2 = 0;
    int nBarValue3 = 0;
    double dArcValue =
        0;            // radius of the segment that starts here, 0 for a straight one; see kParamPolyNoSegment
    int nArcType = 1; // 0 straight, else hxr::CArc2d::ArcType
};

struct structLine // a hoop or tie
{
    QList<structPoint> lstPoints;
    int nValue1 = 0;
    int nValue2 = 0;
    int nTextLength = 0; // bytes, as stored
    QString strHoopBarInfo;
    int nValue3 = 0;
    std::int64_t rawValue1 = 0;
    std::int64_t rawValue2 = 0;
    std::uint8_t bFlag1 = 0;
    std::uint8_t bFlag2 = 0; // laid as a closed path when it is no upright rectangle
    hxr::CRefPtr<hxr::CPolygon> pPoly;
    std::uint8_t bClosedClockwise = 0; // else the polygon of a path runs counter-clockwise
};

class ZuSBEColumHoopSection
{
public:
    enum Shape : int { ShapeCircle = 1, ShapeL = 2, ShapeT = 3, ShapeNone = 6 };

    // Reading ends at the first field that is cut off or is no number. Points that were not read whole are left out;
    // a polygon that was not has no edges.
    void loadHoopSectionStream(KMemoryStream* stream); // from its start
    static hxr::CPolygon* loadPolyFromStream(KMemoryStream* stream);
    QList<structPoint> loadVertBarFromStream(KMemoryStream* stream, int version);
    void loadHoopBarPolyFromStream(KMemoryStream* stream, int version);

    // The polygon of the last hoop line, from its points
    void buildPoly();
    void buildInnerData() { buildPoly(); }
    hxr::CPolygon* buildPolyFromVertBarPoints() const;
    static void removeSameVertBarPts(QList<structPoint>& points); // the first at each place stays

    hxr::CPolygon* getSelfPoly() const { return m_pPoly.get(); } // lent
    QList<structLine> getHoopBarPolys() const { return lstHoopLines; }
    double getMaxVertBarDiameter() const;
    // These two throw ZuBarInfoParseError.
    double getMaxHoopBarDiameter() const;              // that of the first hoop line
    QString getVertBarInfo(const QString& text) const; // with at least as many bars as there are places

    // The hoop polygon runs through the middles of the longitudinal bars. Split: the edges of an L or a T are cut
    // where those at its inner corners would meet them.
    void buildHoopPoly(bool split);
    void doBuildHoopPoly(double vertBarDiameter, double hoopDiameter, bool split);
    void buildHoopPolyExtLines(const hxr::CCoedgeList* unused = nullptr);
    hxr::CPolygon* getNormalizePoly(const hxr::CPolygon* polygon, bool split) const;
    // Arcs become chords. Frees the polygon, unless somebody holds it.
    static hxr::CPolygon* delSamePoint(hxr::CPolygon* polygon, double tolerance);
    static hxr::CPolygon* splitLTParamPoly(const hxr::CPolygon* polygon);
    static void removeEqualItems(std::vector<hxr::CVec2<double>>& points, double tolerance); // in any order

    int nVersion = 0;
    int nShapeType = ShapeNone; // not read from the record
    std::int64_t rawValue1 = 0;
    std::int64_t rawValue2 = 0;
    int nCover = 0;
    int nValue1 = 0;
    int nValue2 = 0;
    hxr::CRefPtr<hxr::CPolygon> m_pPoly;
    hxr::CRefPtr<hxr::CPolygon> m_pHoopPoly;
    hxr::CRefPtr<hxr::CCoedgeList> m_pHoopPolyExtLines{new hxr::CCoedgeList}; // copies of its edges
    QList<structPoint> lstVertBars1;
    QList<structPoint> lstVertBars2;
    QList<structLine> lstHoopLines;
    int nNoHoopPoly = 0;                // not 0: there is to be no hoop polygon
    QList<structPoint> lstVertBarsWork; // the list that was read last
};
