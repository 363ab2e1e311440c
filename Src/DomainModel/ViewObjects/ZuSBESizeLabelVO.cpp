/*
 * Shows a label as a text and, for edge lengths and radii, the strokes that go with it. Setting a
 * text fixes the shown wording and its half width; measure or calcBoundBox then turns these into
 * the bound box, for which a device context is needed. The rest relies on that box: draw centres
 * the text in it and does nothing while it is empty, and hit tests against it. After a change of
 * text, offset or place, measure again, for nothing else here updates the box.
 */
#include "DomainModel/ViewObjects/ZuSBESizeLabelVO.h"

#include "DomainModel/ViewObjects/LabelMarks.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommon/ValueText.h"
#include "Drawing/KDrawFunc2d.h"
#include "PlaneAlgorithms/Offset.h"
#include "PlaneAlgorithms/Position.h"
#include "StaticTexts/DrawingFont.h"
#include "StaticTexts/Markers.h"

#include <cmath>

namespace {

using Point = hxr::CVec2<double>;

constexpr int kLineColour = 0x00FF00;
constexpr double kLineWidth = 1;
constexpr double kHalfTick = 30;
constexpr double kArrowPart = 0.1; // of the radius
// Each barb leaves the radius at 30 degrees, so the arrow head opens to 60.
constexpr double kArrowAngle = M_PI / 6;

constexpr int kTextColour = 0xFFFFFF;
constexpr double kTextHeight = 32;
constexpr double kTextFromDimension = 40;
constexpr double kTextFromRadius = 50;

// The extent of a text, at least
constexpr int kBoxPointSize = 15;
constexpr double kLeastBoxHeight = 20;
// Half of the least width: even a single digit gets a box 50 wide.
constexpr double kLeastBoxHalfWidth = 25;

void stroke(HDC dc, const KCoordTrans& trans, const Point& from, const Point& to)
{
    KDrawFunc2d::drawLine(dc, &trans, from, to, kLineWidth, PenSolid, kLineColour);
}

} // namespace

ZuSBESizeLabelVO::ZuSBESizeLabelVO(std::unique_ptr<ZuSBEPolyLabel> label)
    : ZuSBEBaseVO(VOSizeLabel), m_pPolyLabel(std::move(label))
{
    // Without a label the object gets no selectable type, order key or text, and canBeShown keeps
    // it off the canvas.
    if (missing(m_pPolyLabel, "pSizeLabel为空"))
        return;
    setSelectableType(SelectablePolyLabel);
    setOrderKey(m_pPolyLabel->getLabelIndex());
    // Only the base class's copy needs the text here; the override would also write it back into
    // the label it came from.
    ZuSBEBaseVO::setDescription(m_pPolyLabel->getText());
    layOutText();
}

bool ZuSBESizeLabelVO::setDescription(const QString& text)
{
    // The base class takes the text even without a label; false then says that no label was
    // changed.
    ZuSBEBaseVO::setDescription(text);
    if (missing(m_pPolyLabel, "m_pPolyLabel为空"))
        return false;
    m_pPolyLabel->setText(text);
    layOutText();
    return true;
}

void ZuSBESizeLabelVO::layOutText()
{
    const QString& text = m_pPolyLabel->getText();
    // Compared in upper case, so that a mark typed in small letters counts too. It is shown as
    // typed, while other texts are trimmed for showing only: the label keeps the full one.
    const bool isHeightMark = text.toUpper() == POLY_LABEL_H_MARK;
    const QString shown = isHeightMark ? text : trimPolyLabTextValue(text);
    m_shownText = shown.toStdWString();
    // A text 80 wide gives 40; one 30 wide would give 15 and is raised to 25.
    m_textHalfWidth = std::max(labelTextWidth(shown) / 2.0, kLeastBoxHalfWidth);
}

void ZuSBESizeLabelVO::setOffsetDist(double distance)
{
    if (!missing(m_pPolyLabel, "m_pPolyLabel为空"))
        m_pPolyLabel->setOffsetDist(distance);
}

bool ZuSBESizeLabelVO::canBeShown(const KCoordTrans* trans) const
{
    // The order of these tests matters, as the later ones read through the label. The range relies
    // on the order of the label types: a type between the two ends is shown as well, but as a text
    // alone.
    return !missing(m_pPolyLabel, "m_pPolyLabel为空") && !missing(trans, "pCoordTrans为空") &&
           !missing(m_pPolyLabel->getLabelLine(), "pLabelLine为空") &&
           m_pPolyLabel->getLabelType() >= PolyLabelEdgeLength &&
           m_pPolyLabel->getLabelType() <= PolyLabelRadius;
}

void ZuSBESizeLabelVO::measure(HDC dc, const KCoordTrans& trans)
{
    // An edge length gets a box only if its dimension line can be made. Otherwise the box stays as
    // it was, which for a new label means empty and so not drawn.
    if (canBeShown(&trans) && (m_pPolyLabel->getLabelType() != PolyLabelEdgeLength || edgeDimension()))
        calcBoundBox(dc, &trans);
}

void ZuSBESizeLabelVO::draw(HDC dc, const KCoordTrans* trans) const
{
    if (getBoundBox().IsEmpty() || !canBeShown(trans))
        return;
    if (m_pPolyLabel->getLabelType() == PolyLabelEdgeLength)
        drawEdgeDimension(dc, *trans);
    if (m_pPolyLabel->getLabelType() == PolyLabelRadius)
        drawRadius(dc, *trans);
    drawLabelText(dc, *trans, m_shownText, getBoundBox().Center(), 0, HorzCentre, kTextHeight, kTextColour);
}

void ZuSBESizeLabelVO::calcBoundBox(HDC dc, const KCoordTrans* trans)
{
    if (!canBeShown(trans))
        return;
    const double height = labelBoxHeight(dc, *trans, kBoxPointSize, kLeastBoxHeight);
    const Point corner(m_textHalfWidth, height / 2);
    const Point place = textPlace();
    // With a half width of 40 and a height of 20, a text at (100, 50) gets the box from (60, 40)
    // to (140, 60).
    setBoundBox({place - corner, place + corner});
}

hxr::CRefPtr<hxr::CCurve2d> ZuSBESizeLabelVO::edgeDimension() const
{
    const hxr::CCurve2d* edge = m_pPolyLabel->getLabelLine();
    // An edge that is too short has no direction to be offset along. A copy of it is returned
    // instead of null, so that measure still gives the text a box; drawEdgeDimension leaves out
    // the strokes.
    return hxr::CRefPtr<hxr::CCurve2d>(edge->Length() <= kFinestTolerance
                                           ? edge->Clone()
                                           : tqv::offSetCurve(edge, -m_pPolyLabel->getOffsetDist()));
}

void ZuSBESizeLabelVO::drawEdgeDimension(HDC dc, const KCoordTrans& trans) const
{
    const hxr::CCurve2d& edge = *m_pPolyLabel->getLabelLine();
    const hxr::CRefPtr<hxr::CCurve2d> dimension = edgeDimension();
    if (!dimension || edge.Length() <= kFinestTolerance)
        return;

    KDrawFunc2d::drawXLine(dc, &trans, *dimension, kLineWidth, PenSolid, kLineColour);
    // A closed edge, such as a full circle, has no ends to mark.
    if (!edge.IsClosed()) {
        for (const Point& end : {dimension->StartPoint(), dimension->EndPoint()})
            drawSizeTick(dc, trans, *dimension, end, m_pPolyLabel->getAngle());
    }
}

void ZuSBESizeLabelVO::drawSizeTick(HDC dc, const KCoordTrans& trans, const hxr::CCurve2d& dimension,
                                    const Point& end, double angle)
{
    // On an arc the direction differs between the ends, so the tick takes the tangent at the end
    // nearer to the given point. At equal distances the start counts.
    const bool isAtStart = end.DistanceTo(dimension.StartPoint()) <= end.DistanceTo(dimension.EndPoint());
    if (dimension.Length() > kFinestTolerance)
        angle = getPolarAngle(dimension.FirstDerivative(isAtStart ? dimension.StartT() : dimension.EndT()));
    drawDimensionTick(dc, trans, end, Point(1, 0).Rotated(angle), kHalfTick, kLineWidth, kLineColour);
}

double ZuSBESizeLabelVO::getPolarAngle(const Point& direction)
{
    const double angle = std::atan2(direction.y, direction.x);
    // atan2 answers from minus to plus half a turn. Straight down, (0, -1), gives -90 degrees,
    // which becomes 270.
    return angle < 0 ? angle + 2 * M_PI : angle;
}

QString ZuSBESizeLabelVO::sizeLabelFontName()
{
    return QString::fromStdWString(kDrawingFont);
}

void ZuSBESizeLabelVO::drawRadius(HDC dc, const KCoordTrans& trans) const
{
    const hxr::CCurve2d& radius = *m_pPolyLabel->getLabelLine();
    const Point end = radius.EndPoint();
    // Points from the tip back along the radius. From (0, 0) to (500, 0) it is (-50, 0); turned by
    // 30 degrees to either side it gives the two barbs that meet at (500, 0).
    const Point arrow = (radius.StartPoint() - end) * kArrowPart;
    stroke(dc, trans, radius.StartPoint(), end);
    for (const double angle : {kArrowAngle, -kArrowAngle})
        stroke(dc, trans, end + arrow.Rotated(angle), end);
}

// On the right of the curve, which is outside of the outline.
hxr::CVec2<double> ZuSBESizeLabelVO::textPlace() const
{
    const hxr::CCurve2d& line = *m_pPolyLabel->getLabelLine();
    const double middle = line.Length() / 2;
    switch (m_pPolyLabel->getLabelType()) {
    case PolyLabelEdgeLength: {
        // An edge without length has no tangent, so the label's own angle stands in.
        const Point direction = line.Length() > kFinestTolerance
                                    ? line.FirstDerivative(middle)
                                    : Point(1, 0).Rotated(m_pPolyLabel->getAngle());
        // With an offset of 60 and a direction of length 1, the text's centre lies 100 from the
        // edge, which is 40 beyond the dimension line.
        const double distance = m_pPolyLabel->getOffsetDist() + kTextFromDimension;
        return line.GetPoint(middle) + direction.TurnedRight() * distance;
    }
    case PolyLabelRadius:
        return line.GetPoint(middle) + line.EndPoint().Normalized().TurnedRight() * kTextFromRadius;
    default:
        return line.StartPoint();
    }
}

void ZuSBESizeLabelVO::move(const Point& offset)
{
    if (!missing(m_pPolyLabel, "m_pPolyLabel为空") &&
        !missing(m_pPolyLabel->getLabelLine(), "pLabelLine为空"))
        m_pPolyLabel->getLabelLine()->Move(offset);
}

ZuSBESelectableObj* ZuSBESizeLabelVO::hit(const std::set<int>& kinds, const Point& point, bool, double&,
                                          double)
{
    // The box counts as it is: the tolerance is not used, and the caller's distance stays
    // unchanged.
    return kinds.count(SelectablePolyLabel) && tqv::isPointInBox(point, getBoundBox()) ? this : nullptr;
}
