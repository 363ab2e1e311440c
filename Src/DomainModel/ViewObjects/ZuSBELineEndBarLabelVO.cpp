/*
 * Turns the formula of an end bar into a text beside its last leg, with a dimension line that
 * follows the legs. init copies formula and owner and then has calcLabelLines place the text and
 * the dimension points; drawing and moving use only these copies, so a changed end bar needs
 * another init. The text box is filled by measure alone, which has to run after the layout before
 * hit can find the label at its place. An empty list of dimension points means that there is
 * nothing to show.
 */
#include "DomainModel/ViewObjects/ZuSBELineEndBarLabelVO.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/ViewObjects/LabelMarks.h"
#include "DomainModel/ZuSBECommon/Curves.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "Drawing/KDrawFunc2d.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "PlaneAlgorithms/Intersection.h"
#include "PlaneAlgorithms/Offset.h"
#include "PlaneAlgorithms/Position.h"
#include "PlaneAlgorithms/Transform.h"
#include "StaticTexts/DrawingFont.h"

#include <algorithm>
#include <cmath>
#include <iterator>

namespace {

using Point = hxr::CVec2<double>;

constexpr int kLineColour = 0xF0FBFF;
constexpr double kLineWidth = 0.5;
constexpr double kHalfTick = 5;
constexpr double kGap = 1; // between the bar and the dimension line, beside two diameters
// Legs whose directions differ by less than this count as parallel, and no crossing is sought for
// them.
constexpr double kSameDirection = 0.01;

constexpr int kTextColour = 0x00FF00;
constexpr double kTextHeight = 14;
constexpr double kTextFromDimension = 10;

// The extent of the text, at least
constexpr int kBoxPointSize = 8;
constexpr double kLeastBoxHeight = 18;
constexpr int kLeastBoxHalfWidth = 20;

// An arc that is too small to be offset stays where it is.
hxr::CRefPtr<hxr::CCurve2d> offsetLine(const hxr::CCurve2d& line, double offset)
{
    // Callers use the result without a check, so a null from the offset is replaced by a clone of
    // the line.
    hxr::CCurve2d* moved = tqv::offSetCurve(&line, offset);
    return hxr::CRefPtr<hxr::CCurve2d>(moved ? moved : line.Clone());
}

Point cornerOf(const hxr::CCurve2d& first, const hxr::CCurve2d& second)
{
    // Once offset, two legs no longer meet at their ends, so the corner is where their extensions
    // cross. Parallel legs have no such point, and the start of the second one serves instead.
    std::vector<Point> crossings;
    if (!tqv::isParallel(&first, &second, kSameDirection, hxr::g_DistEpsilon))
        tqv::extIntersect(&first, &second, crossings, hxr::g_DistEpsilon);
    return crossings.empty() ? second.StartPoint() : crossings.front();
}

} // namespace

ZuSBELineEndBarLabelVO::ZuSBELineEndBarLabelVO(ZuSBELineEndBarEO* endBar)
    : ZuSBEBaseVO(VOLineEndBarLabel), m_pLineEndBar(endBar)
{
    setSelectableType(SelectableLineEndBarLabel);
    init();
}

void ZuSBELineEndBarLabelVO::init()
{
    // Without an end bar the dimension points stay empty, and measuring and drawing return at
    // once.
    if (missing(m_pLineEndBar, "m_pLineEndBar为空"))
        return;
    m_strLabelText = m_pLineEndBar->getFormula();
    m_shownText = m_strLabelText.toStdWString();
    // Integers are halved here: a text 61 wide gives 30, while one 30 wide gives 15 and is raised
    // to 20.
    m_textHalfWidth = std::max(labelTextWidth(m_strLabelText) / 2, kLeastBoxHalfWidth);

    m_pOwner = m_pLineEndBar->getOwner();
    calcLabelLines();
}

bool ZuSBELineEndBarLabelVO::isRightward(const hxr::CCurve2d& line)
{
    // The absolute value lets both upright directions pass, 90 and -90 degrees; the epsilon keeps
    // rounding from turning the text of an upright leg round. A leg at 135 degrees fails.
    return std::abs(ZuSBECommon::angle(&line)) <= M_PI / 2 + hxr::g_AngleEpsilon;
}

// Above the last leg of the end bar as the text reads, which is never upside down.
void ZuSBELineEndBarLabelVO::calcLabelLines()
{
    // Cleared before the checks, so that an early return leaves no points of an earlier layout
    // behind.
    m_dimension.clear();
    if (missing(m_pOwner, "pOwner为空") || m_pLineEndBar->getLineCount() == 0)
        return;

    // With a diameter of 20 the dimension line lies 2 * 20 + 1 = 41 from the leg, and the middle
    // of the text 41 + 10 = 51.
    const double offset = 2 * m_pOwner->getDiameter(0) + kGap;
    const int legs = m_pLineEndBar->getLineCount();
    const hxr::CCurve2d& lastLeg = *m_pLineEndBar->getLine(legs - 1);
    const double direction = ZuSBECommon::angle(&lastLeg);
    // A leg that runs to the left at 180 degrees gets a text at 360, which reads like 0. The text
    // is then placed a quarter turn further on, at 450 degrees, which is straight up.
    m_textAngle = isRightward(lastLeg) ? direction : direction + M_PI;
    m_textPlace = getPolarPoint(middlePoint(&lastLeg), m_textAngle + M_PI / 2, offset + kTextFromDimension);

    // The offset follows the direction of the leg, but the text follows the reading direction. For
    // a leg to the left these are opposite, so the sign is turned to keep line and text on the
    // same side.
    const double side = isRightward(lastLeg) ? offset : -offset;
    const hxr::CRefPtr<hxr::CCurve2d> last = offsetLine(lastLeg, side);
    if (legs > 1) {
        const hxr::CRefPtr<hxr::CCurve2d> first = offsetLine(*m_pLineEndBar->getLine(0), side);
        // A first leg of no length adds no start point. The corner and the end are still added, so
        // a filled list has at least two points, on which the ticks rely.
        if (first->Length() > hxr::g_DistEpsilon)
            m_dimension.push_back(first->StartPoint());
        m_dimension.push_back(cornerOf(*first, *last));
    } else {
        m_dimension.push_back(last->StartPoint());
    }
    m_dimension.push_back(last->EndPoint());
}

void ZuSBELineEndBarLabelVO::measure(HDC dc, const KCoordTrans& trans)
{
    if (m_dimension.empty())
        return;
    // The box stays level even when the text is turned, and it is centred on the text.
    const Point corner(m_textHalfWidth, labelBoxHeight(dc, trans, kBoxPointSize, kLeastBoxHeight) / 2);
    m_textBox = {m_textPlace - corner, m_textPlace + corner};
}

void ZuSBELineEndBarLabelVO::doDrawEndLabel(HDC dc, const KCoordTrans* trans) const
{
    if (missing(trans, "pCoordTrans为空") || m_dimension.empty())
        return;
    // The height is that of the whole line, not of a character: it isn't negative.
    KDrawFunc2d::drawFixedText(dc, trans, m_shownText, m_textPlace, m_textAngle, HorzCentre, VertCentre,
                               kDrawingFont, labelTextHeight(*trans, kTextHeight), kTextColour);

    KDrawFunc2d::drawPolyline(dc, trans, m_dimension, kLineWidth, PenSolid, kLineColour);
    // The angle is taken from an end towards its neighbour, so with two legs each tick follows the
    // leg on which it sits.
    const auto drawTick = [&](const Point& end, const Point& next) {
        drawEndTick(dc, *trans, end, std::atan2(next.y - end.y, next.x - end.x));
    };
    drawTick(m_dimension.front(), *std::next(m_dimension.begin()));
    drawTick(m_dimension.back(), *std::next(m_dimension.rbegin()));
}

void ZuSBELineEndBarLabelVO::drawEndTick(HDC dc, const KCoordTrans& trans, const Point& end, double angle)
{
    drawDimensionTick(dc, trans, end, Point(1, 0).Rotated(angle), kHalfTick, kLineWidth, kLineColour);
}

void ZuSBELineEndBarLabelVO::move(const Point& offset)
{
    m_textPlace += offset;
    for (Point& point : m_dimension)
        point += offset;
}

ZuSBESelectableObj* ZuSBELineEndBarLabelVO::hit(const std::set<int>& kinds, const Point& point, bool, double&,
                                                double tolerance)
{
    // The distance is left as the caller passed it; only the returned pointer tells whether the
    // label was hit.
    const bool isHit =
        kinds.count(SelectableLineEndBarLabel) && tqv::isPointInBox(point, m_textBox, tolerance);
    return isHit ? this : nullptr;
}

bool ZuSBELineEndBarLabelVO::needDelete(const ZuSBEBarEO* bar) const
{
    return !missing(m_pLineEndBar, "m_pLineEndBar为空") && bar == m_pOwner;
}
