/*
 * Draws an elevation mark and answers clicks on it. Its geometry follows from two stored points
 * and fixed offsets: the triangle and the shelf hang on the symbol point, and the leader's start
 * decides to which side the shelf runs. measure turns shelf and text into the bounding box, and
 * hit tests just that box, so measure has to come before hit.
 */
#include "DomainModel/ViewObjects/ZuSBEElevationLabelVO.h"

#include "DomainModel/ViewObjects/LabelMarks.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "Drawing/KDrawFunc2d.h"
#include "PlaneAlgorithms/Position.h"
#include "StaticTexts/DrawingFont.h"

namespace {

using Point = hxr::CVec2<double>;

constexpr int kLineColour = 0x808080;
constexpr double kLineWidth = 0.1;
constexpr double kSymbolHeight = 12;
constexpr double kSymbolHalfWidth = 9;
constexpr double kShelfLength = 50;

constexpr int kTextColour = 0x00FF00;
constexpr double kTextHeight = 20;
const Point kTextFromShelf(-15, 15); // from its middle to the left end of the text
constexpr double kBoxHeight = 30;    // on the shelf

} // namespace

ZuSBEElevationLabelVO::ZuSBEElevationLabelVO(int /*kind*/) : ZuSBEBaseVO(VOElevationLabel)
{
    setSelectableType(SelectableElevationLabel);
}

ZuSBEElevationLabelVO::ZuSBEElevationLabelVO(int kind, const Point& leaderStart, const Point& symbolPoint,
                                             const QString& text)
    : ZuSBEElevationLabelVO(kind)
{
    setElevationLabel(text, leaderStart, symbolPoint);
}

QString ZuSBEElevationLabelVO::elevationLabelFontName()
{
    return QString::fromStdWString(kDrawingFont);
}

void ZuSBEElevationLabelVO::setElevationLabel(const QString& text, const Point& leaderStart,
                                              const Point& symbolPoint)
{
    setDescription(text);
    m_leaderStart = leaderStart;
    m_symbolPoint = symbolPoint;
}

hxr::CVec2<double> ZuSBEElevationLabelVO::shelfStart() const
{
    return m_symbolPoint + Point(kSymbolHalfWidth, kSymbolHeight);
}

hxr::CVec2<double> ZuSBEElevationLabelVO::shelfEnd() const
{
    const bool comesFromLeft = m_leaderStart.x < m_symbolPoint.x;
    // With the symbol point at (100, 100) the shelf starts at (109, 112). A leader from the left
    // takes it to (159, 112); any other, a vertical one included, takes it back over the triangle
    // to (59, 112).
    return shelfStart() + Point(comesFromLeft ? kShelfLength : -kShelfLength, 0);
}

void ZuSBEElevationLabelVO::measure(HDC, const KCoordTrans&)
{
    // The shelf may run either way, so the corners need sorting. Without a text the old box stays.
    if (!getDescription().isEmpty())
        setBoundBox(hxr::CBox2<double>(shelfEnd() + Point(0, kBoxHeight), shelfStart()).Normalized());
}

void ZuSBEElevationLabelVO::draw(HDC dc, const KCoordTrans* trans) const
{
    const QString text = getDescription();
    if (text.isEmpty() || missing(trans, "pCoordTrans为空"))
        return;

    const Point left = m_symbolPoint + Point(-kSymbolHalfWidth, kSymbolHeight);
    const Point right = shelfStart();
    // One stroke: along the leader to the tip, then round the triangle and back to the tip.
    KDrawFunc2d::drawPolyline(dc, trans, {m_leaderStart, m_symbolPoint, right, left, m_symbolPoint},
                              kLineWidth, PenSolid, kLineColour);
    KDrawFunc2d::drawLine(dc, trans, right, shelfEnd(), kLineWidth, PenSolid, kLineColour);

    // For a shelf from (109, 112) to (159, 112) the middle is (134, 112), and the text starts at
    // (119, 127).
    drawLabelText(dc, *trans, text.toStdWString(), (right + shelfEnd()) / 2 + kTextFromShelf, 0, HorzLeft,
                  kTextHeight, kTextColour);
}

ZuSBESelectableObj* ZuSBEElevationLabelVO::hit(const std::set<int>& kinds, const Point& point, bool, double&,
                                               double tolerance)
{
    const bool isHit =
        kinds.count(SelectableElevationLabel) && tqv::isPointInBox(point, getBoundBox(), tolerance);
    return isHit ? this : nullptr;
}
