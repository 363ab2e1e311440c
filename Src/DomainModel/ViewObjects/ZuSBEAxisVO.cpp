/*
 * Turns a text with two lists of spacings into a grid of lines, draws it with its dimensions and
 * finds the crossing near a point. initAxis splits the text, and setSpace parses the spacings and
 * rebuilds everything through createAxisLines: the lines, the bounding box and the coordinates of
 * columns and rows. draw works from the lines, hit from the coordinates alone, so the two must be
 * rebuilt together. Lines are stored with all rows before the columns, and both createAxisPoints
 * and draw count on that order.
 */
#include "DomainModel/ViewObjects/ZuSBEAxisVO.h"

#include "Common/VSRNumber.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/SpacingText.h"
#include "Drawing/KDrawFunc2d.h"
#include "Geometry/CLine2d.h"
#include "StaticTexts/DrawingFont.h"

#include <QStringList>

#include <algorithm>
#include <numeric>
#include <tuple>

namespace {

using Point = hxr::CVec2<double>;

const QString kDefaultGrid = QStringLiteral("100*10;100*10");
constexpr QChar kDirectionSeparator = ';';
constexpr double kReach = 15; // pixels from a crossing
constexpr double kVerticalTolerance = 0.3;
constexpr double kShownSteps = 10000; // for each millimetre of a spacing

constexpr int kGridColour = 0x443930;
constexpr double kHairline = 0;
constexpr int kTextHeight = -10; // pixels

// Distances from the grid
constexpr double kTextOffset = 70;
constexpr double kDimensionOffset = 130;
constexpr double kExtension = 150;
constexpr double kHalfTick = 10;

Point directionOfLines(bool isVertical)
{
    return isVertical ? Point(0, 1) : Point(1, 0);
}

void stroke(HDC dc, const KCoordTrans* trans, const Point& from, const Point& to)
{
    KDrawFunc2d::drawLine(dc, trans, from, to, kHairline, PenDashDotDot, kGridColour);
}

std::vector<double> placesOfLines(double first, const QList<double>& spacings)
{
    // There is always one place more than spacings: from -150, spacings of 100 and 200 give -150,
    // -50 and 150. An empty list still gives one line.
    std::vector<double> places{first};
    for (const double spacing : spacings)
        places.push_back(places.back() + spacing);
    return places;
}

double nearestOf(const std::vector<double>& places, double place)
{
    // The list must not be empty. Of two places equally near the first wins: with 0, 100 and 200,
    // a place of 150 gives 100.
    return std::ranges::min(places, {}, [place](double other) { return std::abs(other - place); });
}

} // namespace

ZuSBEAxisVO::ZuSBEAxisVO(AxisGridPlace place, const QString& axisData)
    : ZuSBEBaseVO(VOAxis), m_centerMode(place)
{
    initAxis(axisData, place);
}

void ZuSBEAxisVO::initAxis(const QString& axisData, AxisGridPlace place)
{
    const QStringList texts = (axisData.isEmpty() ? kDefaultGrid : axisData).split(kDirectionSeparator);
    // A text without exactly one separator leaves the grid as it was; in the constructor that
    // means a grid without lines, which hit must allow for.
    if (texts.size() != 2)
        return;
    m_centerMode = place;
    setSpace(texts[0], texts[1]);
}

void ZuSBEAxisVO::setSpace(const QString& horzSpace, const QString& vertSpace)
{
    std::tie(m_horzSpace, m_vertSpace) = std::pair(horzSpace, vertSpace); // they may be these two, swapped
    // The spacings must be parsed before the lines are made, as size and places are taken from
    // them.
    splitSpaces();
    if (m_centerMode == AxisGridAroundOrigin)
        createCenterAxisLines();
    else
        createOriginAxisLines();
}

QString ZuSBEAxisVO::getAxisData() const
{
    return m_horzSpace + kDirectionSeparator + m_vertSpace;
}

void ZuSBEAxisVO::getAxisSize(double& width, double& height) const
{
    // The start value 0.0 makes the sum a double; with 0 each step would be cut to a whole number.
    width = std::accumulate(m_horzSpaces.begin(), m_horzSpaces.end(), 0.0);
    height = std::accumulate(m_vertSpaces.begin(), m_vertSpaces.end(), 0.0);
}

void ZuSBEAxisVO::parseSpaceText(const QString& text, QList<double>& spacings)
{
    // Appends to what the list already holds. The :: is needed, as the plain name would mean this
    // member.
    spacings += ::parseSpaceText(text);
}

void ZuSBEAxisVO::splitSpaceItem(const QString& item, QString& spacing, QString& count)
{
    std::tie(spacing, count) = ::splitSpaceItem(item);
}

void ZuSBEAxisVO::splitSpaces()
{
    m_horzSpaces = ::parseSpaceText(m_horzSpace);
    m_vertSpaces = ::parseSpaceText(m_vertSpace);
}

void ZuSBEAxisVO::createCenterAxisLines()
{
    Point size;
    getAxisSize(size.x, size.y);
    // A grid of 1000 by 600 starts at (-500, -300), which puts its middle on the origin.
    createAxisLines(size / -2);
}

void ZuSBEAxisVO::createOriginAxisLines()
{
    createAxisLines({0, 0});
}

void ZuSBEAxisVO::createAxisLines(const Point& corner)
{
    const std::vector<double> xs = placesOfLines(corner.x, m_horzSpaces);
    const std::vector<double> ys = placesOfLines(corner.y, m_vertSpaces);
    m_axisLines.clear();
    // Rows go first, since createAxisPoints tells rows from columns only by their position in this
    // list.
    for (const double y : ys)
        m_axisLines.emplace_back(new hxr::CLine2d({xs.front(), y}, {xs.back(), y}));
    for (const double x : xs)
        m_axisLines.emplace_back(new hxr::CLine2d({x, ys.front()}, {x, ys.back()}));
    setBoundBox({xs.front(), ys.front(), xs.back(), ys.back()});
    createAxisPoints();
}

// Points that were hit before stay: a command may still hold one.
void ZuSBEAxisVO::createAxisPoints()
{
    m_columns.clear();
    m_rows.clear();
    for (const auto& line : m_axisLines) {
        // Two vertical spacings make three rows: lines are taken as rows while the count is 0, 1
        // or 2, and the rest are columns.
        if (m_rows.size() <= std::size_t(m_vertSpaces.size()))
            m_rows.push_back(line->StartPoint().y);
        else
            m_columns.push_back(line->StartPoint().x);
    }
}

bool ZuSBEAxisVO::isVerticalLine(const hxr::CCurve2d* line)
{
    return line && std::abs(line->EndPoint().x - line->StartPoint().x) <= kVerticalTolerance;
}

// The rows of a grid without width have no direction to go by.
bool ZuSBEAxisVO::isColumn(const hxr::CCurve2d* line) const
{
    // A row in a grid of zero width also looks vertical, but has neither length nor grid width and
    // is turned down. A column in a grid of zero height has no length either, yet the grid's width
    // lets it pass.
    return isVerticalLine(line) &&
           std::max(line->Length(), std::abs(getBoundBox().Width())) > kVerticalTolerance;
}

void ZuSBEAxisVO::draw(HDC dc, const KCoordTrans* trans) const
{
    const hxr::CCurve2d* former = nullptr;
    for (const auto& line : m_axisLines) {
        drawAxisGridLine(dc, trans, line.get());
        // The last row and the first column are neighbours in the list but have no spacing between
        // them, so that pair is skipped.
        if (former && isColumn(former) == isColumn(line.get()))
            drawAxisGridIn2Lines(dc, trans, former, line.get());
        former = line.get();
    }
}

void ZuSBEAxisVO::drawAxisGridLine(HDC dc, const KCoordTrans* trans, const hxr::CCurve2d* line) const
{
    if (missing(line, "pLine为空"))
        return;
    const Point direction = directionOfLines(isColumn(line));
    const Point start = line->StartPoint();
    // The tick lies 130 before the start of the line, where the dimension line runs; the extension
    // goes on to 150 and so passes it by 20.
    const Point tick = start - direction * kDimensionOffset;
    // For a column this is (10, 10), a diagonal stroke through the tick point.
    const Point slant = (direction + direction.TurnedRight()) * kHalfTick;
    stroke(dc, trans, start, start - direction * kExtension);
    stroke(dc, trans, tick - slant, tick + slant);
    stroke(dc, trans, start, line->EndPoint());
}

void ZuSBEAxisVO::drawAxisGridIn2Lines(HDC dc, const KCoordTrans* trans, const hxr::CCurve2d* former,
                                       const hxr::CCurve2d* line) const
{
    if (missing(former, "pLine为空") || missing(line, "pLine为空"))
        return;
    drawAxisSpaceText(dc, trans, line->StartPoint(), former->StartPoint(), isColumn(line));
    const Point offset = directionOfLines(isColumn(line)) * kDimensionOffset;
    stroke(dc, trans, former->StartPoint() - offset, line->StartPoint() - offset);
}

void ZuSBEAxisVO::drawAxisSpaceText(HDC dc, const KCoordTrans* trans, const Point& start,
                                    const Point& formerStart, bool isVertical)
{
    const double spacing = isVertical ? start.x - formerStart.x : start.y - formerStart.y;
    // Differences of summed places carry small binary errors: 0.1 + 0.2 - 0.1 is slightly more
    // than 0.2. Rounding to 2000 steps and dividing again gives 0.2.
    const QString text = floatToStr(double(iround(spacing * kShownSteps)) / kShownSteps); // as it was typed
    // Halfway between the two lines and 70 before the grid, which is between the grid and the
    // dimension line at 130.
    const Point place = (formerStart + start) / 2 - directionOfLines(isVertical) * kTextOffset;
    KDrawFunc2d::drawFixedText(dc, trans, text.toStdWString(), place, 0, isVertical ? HorzCentre : HorzRight,
                               isVertical ? VertTop : VertCentre, kDrawingFont, kTextHeight, kGridColour);
}

ZuSBESelectableObj* ZuSBEAxisVO::hit(const std::set<int>& kinds, const Point& point, bool, double& distance,
                                     double)
{
    if (!visible() || !coordTrans() || !kinds.count(SelectableAxisPoint) || m_columns.empty() ||
        m_rows.empty())
        return nullptr;

    // Column and row can be chosen separately, because every column crosses every row.
    const Point crossing(nearestOf(m_columns, point.x), nearestOf(m_rows, point.y));
    const double away = point.DistanceTo(crossing);
    // The reach is converted from pixels, so it looks the same at every zoom. A distance of
    // exactly the reach still counts, and `distance` stays untouched on a miss.
    if (away > coordTrans()->DCTOWC(kReach))
        return nullptr;
    distance = away;
    // try_emplace leaves an existing entry alone, so hitting the same crossing again gives the
    // same object with its state.
    return &m_axisPoints.try_emplace({crossing.x, crossing.y}, crossing).first->second;
}
