#include "DomainModel/ViewObjects/ZuSBEAxisVO.h"

#include "Common/VSRNumber.h"
#include "DomainModel/ZuSBECommon/SpacingText.h"
#include "Drawing/KDrawFunc2d.h"
#include "StaticTexts/DrawingFont.h"

#include <QStringList>

#include <numeric>

namespace {

using Point = hxr::CVec2<double>;

const QString kDefaultGrid = QStringLiteral("100*10;100*10");
constexpr QChar kDirectionSeparator = ';';
constexpr double kReach = 15; // pixels from a crossing

constexpr int kGridColour = 0x443930;
constexpr double kHairline = 0;
constexpr int kTextHeight = -10; // pixels

// Distances from the grid
constexpr double kTextOffset = 70;
constexpr double kDimensionOffset = 130;
constexpr double kExtension = 150;
constexpr double kHalfTick = 10;

// Draws the parallel lines of one direction with all that stands before them, at the left or below the grid.
class GridPainter
{
public:
    // The lines start at `from`, a coordinate in their own direction: (1, 0) or (0, 1).
    GridPainter(HDC dc, const KCoordTrans* trans, const Point& direction, double from, double length)
        : m_dc(dc), m_trans(trans), m_direction(direction), m_from(from), m_length(length)
    {
    }

    void draw(const std::vector<double>& lines, const std::vector<std::wstring>& dimensions) const
    {
        for (std::size_t i = 0; i < lines.size(); ++i) {
            drawLine(startOf(lines[i]));
            if (i > 0)
                drawDimension(startOf(lines[i - 1]), startOf(lines[i]), dimensions[i - 1]);
        }
    }

private:
    Point startOf(double line) const
    {
        return Point(m_direction.y, m_direction.x) * line + m_direction * m_from;
    }

    void drawLine(const Point& start) const
    {
        const Point tick = start - m_direction * kDimensionOffset;
        const Point slant = (m_direction + m_direction.TurnedRight()) * kHalfTick;
        stroke(start, start - m_direction * kExtension);
        stroke(tick - slant, tick + slant);
        stroke(start, start + m_direction * m_length);
    }

    void drawDimension(const Point& former, const Point& start, const std::wstring& text) const
    {
        const bool isBelow = m_direction.x == 0;
        const Point middle = (former + start) / 2;
        KDrawFunc2d::drawFixedText(m_dc, m_trans, text, middle - m_direction * kTextOffset, 0,
                                   isBelow ? HorzCentre : HorzRight, isBelow ? VertTop : VertCentre,
                                   kDrawingFont, kTextHeight, kGridColour);
        const Point offset = m_direction * kDimensionOffset;
        stroke(former - offset, start - offset);
    }

    void stroke(const Point& from, const Point& to) const
    {
        KDrawFunc2d::drawLine(m_dc, m_trans, from, to, kHairline, PenDashDotDot, kGridColour);
    }

    HDC m_dc;
    const KCoordTrans* m_trans;
    Point m_direction;
    double m_from;
    double m_length;
};

} // namespace

ZuSBEAxisVO::ZuSBEAxisVO(AxisGridPlace place, const QString& axisData) : ZuSBEBaseVO(VOAxis), m_place(place)
{
    const QStringList texts = (axisData.isEmpty() ? kDefaultGrid : axisData).split(kDirectionSeparator);
    if (texts.size() == 2)
        setSpace(texts[0], texts[1]);
}

void ZuSBEAxisVO::setSpace(const QString& horzSpace, const QString& vertSpace)
{
    m_horz = makeAxis(horzSpace);
    m_vert = makeAxis(vertSpace);
    setBoundBox({m_horz.lines.front(), m_vert.lines.front(), m_horz.lines.back(), m_vert.lines.back()});
}

ZuSBEAxisVO::Axis ZuSBEAxisVO::makeAxis(const QString& text) const
{
    const QList<double> spacings = parseSpaceText(text);
    const double size = std::accumulate(spacings.begin(), spacings.end(), 0.0);

    Axis axis{text, {m_place == AxisGridAroundOrigin ? -size / 2 : 0}, {}};
    for (const double spacing : spacings) {
        axis.lines.push_back(axis.lines.back() + spacing);
        axis.dimensions.push_back(floatToStr(spacing).toStdWString());
    }
    return axis;
}

QString ZuSBEAxisVO::getAxisData() const
{
    return m_horz.text + kDirectionSeparator + m_vert.text;
}

void ZuSBEAxisVO::draw(HDC dc, const KCoordTrans* trans)
{
    const hxr::CBox2<double>& grid = getBoundBox();
    GridPainter(dc, trans, {1, 0}, grid.minPt.x, grid.Width()).draw(m_vert.lines, m_vert.dimensions);
    GridPainter(dc, trans, {0, 1}, grid.minPt.y, grid.Height()).draw(m_horz.lines, m_horz.dimensions);
}

ZuSBESelectableObj* ZuSBEAxisVO::hit(const std::set<int>& kinds, const Point& point, bool, double& distance,
                                     double)
{
    if (!visible() || !coordTrans() || !kinds.count(SelectableAxisPoint))
        return nullptr;

    const double reach = coordTrans()->DCTOWC(kReach);
    for (const double x : m_horz.lines) {
        if (std::abs(x - point.x) > reach)
            continue;
        for (const double y : m_vert.lines) {
            const Point crossing(x, y);
            const double away = point.DistanceTo(crossing);
            if (away > reach)
                continue;
            distance = away;
            return &m_axisPoints.try_emplace({x, y}, crossing).first->second;
        }
    }
    return nullptr;
}
