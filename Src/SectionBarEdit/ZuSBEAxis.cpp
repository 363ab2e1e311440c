/*
 * Parses typed spacings into numbers and turns axis lines into their crossing points. setAxisLines
 * rebuilds the points at once, so lines and points stay in step, and pointers lent by
 * getAxisPoints end with the next such call.
 */
#include "SectionBarEdit/ZuSBEAxis.h"

#include "DomainModel/ZuSBECommon/SpacingText.h"
#include "Geometry/CLine2d.h"

#include <cmath>
#include <tuple>

namespace {

// How far the x of both ends may differ in a line that still counts as vertical.
constexpr double kVerticalTolerance = 0.3;

bool isVert(const hxr::CCurve2d& line)
{
    return std::abs(line.StartPoint().x - line.EndPoint().x) <= kVerticalTolerance;
}

} // namespace

bool ZuSBEAxis::getSpace(QList<double>& horzSpace, QList<double>& vertSpace)
{
    // The texts are parsed anew at each call, and the members keep a copy of the result.
    horzSpace = m_lstHorzSpace = parseSpaceText(m_strHorzSpace);
    vertSpace = m_lstVertSpace = parseSpaceText(m_strVertSpace);
    return true;
}

void ZuSBEAxis::extractToArray(const QString& text, QList<double>& spacings)
{
    spacings += parseSpaceText(text);
}

void ZuSBEAxis::splitPart(const QString& part, QString& spacing, QString& count)
{
    std::tie(spacing, count) = splitSpaceItem(part);
}

QList<hxr::CCurve2d*> ZuSBEAxis::axisLines() const
{
    QList<hxr::CCurve2d*> lines;
    for (const auto& line : m_lstAxisLines)
        lines.append(line.get());
    return lines;
}

QList<ZuSBESelectableObj*> ZuSBEAxis::getAxisPoints() const
{
    QList<ZuSBESelectableObj*> points;
    for (const auto& point : m_lstAxisPoints)
        points.append(point.get());
    return points;
}

void ZuSBEAxis::setAxisLines(const QList<hxr::CCurve2d*>& lines)
{
    // The new list is made first: it may hold lines of the former one.
    m_lstAxisLines = std::vector<hxr::CRefPtr<hxr::CCurve2d>>(lines.begin(), lines.end());
    creatAxisPoints();
}

void ZuSBEAxis::creatAxisPoints()
{
    // A straight line that isn't vertical is taken as horizontal, by the y of its start alone. Two
    // vertical and three other lines give six points; without lines of both sorts there are none.
    std::vector<double> xs, ys;
    for (const auto& line : m_lstAxisLines) {
        // Other curves stay in the list but give no points.
        if (!dynamic_cast<const hxr::CLine2d*>(line.get()))
            continue;
        if (isVert(*line))
            xs.push_back(line->StartPoint().x);
        else
            ys.push_back(line->StartPoint().y);
    }

    m_lstAxisPoints.clear();
    for (const double x : xs) {
        for (const double y : ys)
            m_lstAxisPoints.push_back(std::make_unique<ZuSBEAxisPoint>(hxr::CVec2<double>(x, y)));
    }
}
