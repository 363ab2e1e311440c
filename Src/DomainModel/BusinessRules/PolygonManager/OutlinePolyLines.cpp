/*
 * Makes a poly line for each edge of an outline and keeps what the user picks on them. rebuild
 * sets the lines up, with the place of the edge as id, and dashes those remembered as virtual
 * walls. Picks for walls, for the virtual line and for alignment share the selected flag of the
 * lines, while the results are kept as ids and so can be applied to the lines of the next outline.
 * Line styles decide what is pickable, so resetPickable runs after they are set.
 */
#include "DomainModel/BusinessRules/PolygonManager/OutlinePolyLines.h"

#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Geometry/CPolygon.h"

#include <algorithm>

namespace {

constexpr int kFewestEdges = 4;
constexpr int kFewestSolidEdges = 3;
constexpr int kPickedForAlignment = 2;

using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;
using Coordinate = double hxr::CVec2<double>::*;

// Whether a straight line has the same x, or the same y, at both ends.
bool isStraightAlong(const hxr::CCurve2d& curve, Coordinate coordinate)
{
    return curve.Type() == hxr::CCurve2d::StraightLine &&
           isDoubleEqual(curve.StartPoint().*coordinate, curve.EndPoint().*coordinate, kLengthTolerance);
}

bool haveSame(Coordinate coordinate, const hxr::CVec2<double>& point1, const hxr::CVec2<double>& point2)
{
    return compareWithTolerance(point1.*coordinate, point2.*coordinate, hxr::g_DistEpsilon) == 0;
}

// The coordinate is the one that stays equal along the line: y finds horizontal edges, x vertical
// ones. Arcs and dashed lines, which are virtual walls, are left out.
template <class PolyLine>
QList<int> solidIDsAlong(const OwningList<PolyLine>& lines, Coordinate coordinate)
{
    QList<int> ids;
    for (const PolyLine* line : lines) {
        if (line->lineStyle() == LineStyleSolid && isStraightAlong(*line->line(), coordinate))
            ids.append(line->ID());
    }
    return ids;
}

void unselect(ZuPolyLine& line)
{
    line.setSelected(false);
    line.setSnapped(false);
}

} // namespace

void createHorizontalPolyLines(const hxr::CPolygon* outline, OwningList<ZuPolyLine>& lines)
{
    lines.clear();
    if (!outline)
        return;
    for (const hxr::CCurve2d* edge : outline->GetCurves()) {
        if (isStraightAlong(*edge, &hxr::CVec2<double>::y))
            lines.add(std::make_unique<ZuPolyLine>())->setLine(CurvePtr(edge->Clone()));
    }
}

template <class PolyLine>
void OutlinePolyLines<PolyLine>::rebuild(const hxr::CPolygon* outline)
{
    // The picks point to objects in m_lines, so they are dropped together with them, also when
    // there is no outline.
    m_pickedAlignment.clear();
    m_lines.clear();
    if (!outline)
        return;
    for (const hxr::CCurve2d* edge : outline->GetCurves()) {
        const int id = m_lines.size();
        PolyLine* line = m_lines.add(std::make_unique<PolyLine>());
        line->setID(id);
        line->setLine(CurvePtr(edge->Clone()));
        line->setLineStyle(m_virtualWallIDs.contains(id) ? LineStyleDashed : LineStyleSolid);
    }
    resetPickable();
}

template <class PolyLine>
PolyLine* OutlinePolyLines<PolyLine>::byID(int id) const
{
    // value() gives null for an id out of range, where operator[] would not check it.
    return m_lines.items().value(id);
}

template <class PolyLine>
QList<int> OutlinePolyLines<PolyLine>::horizontalIDs() const
{
    return solidIDsAlong(m_lines, &hxr::CVec2<double>::y);
}

template <class PolyLine>
QList<int> OutlinePolyLines<PolyLine>::verticalIDs() const
{
    return solidIDsAlong(m_lines, &hxr::CVec2<double>::x);
}

template <class PolyLine>
void OutlinePolyLines<PolyLine>::clearSelected()
{
    for (PolyLine* line : m_lines)
        unselect(*line);
}

template <class PolyLine>
void OutlinePolyLines<PolyLine>::resetPickable()
{
    // All are switched off first, so that an edge that has just become a virtual wall can no
    // longer be hit.
    for (PolyLine* line : m_lines)
        line->setHitEnable(false);
    QList<int> ids = horizontalIDs();
    if (m_pickable == PickableEdges::HorizontalAndVertical)
        ids += verticalIDs();
    for (int id : ids)
        m_lines[id]->setHitEnable(true);
}

template <class PolyLine>
bool OutlinePolyLines<PolyLine>::toggleSelectedWalls()
{
    if (!canToggleSelectedWalls())
        return false;

    // Worked out before any style changes, since it is read from the styles. The selection stays,
    // so a second call asks for the previous walls again.
    const std::set<int> walls = wallsAfterToggling();
    for (PolyLine* line : m_lines)
        line->setLineStyle(walls.count(line->ID()) ? LineStyleDashed : LineStyleSolid);
    resetPickable();
    rememberVirtualWalls();
    return true;
}

// Judges the state after the toggle, not the selection alone. No walls at all is accepted, so that
// the last ones can be turned back. Of 4 edges, two walls would leave 2 solid ones; two
// neighbouring walls need at least 5 edges.
template <class PolyLine>
bool OutlinePolyLines<PolyLine>::canToggleSelectedWalls() const
{
    const std::set<int> walls = wallsAfterToggling();
    const int solidEdges = m_lines.size() - int(walls.size());
    return m_lines.size() >= kFewestEdges && walls.size() != 1 && solidEdges >= kFewestSolidEdges &&
           formsOneRun(walls);
}

template <class PolyLine>
std::set<int> OutlinePolyLines<PolyLine>::wallsAfterToggling() const
{
    std::set<int> walls;
    for (const PolyLine* line : m_lines) {
        // Exclusive or: a selected solid edge becomes a wall, a selected dashed one turns solid,
        // an unselected one stays as it is.
        if (line->selected() != (line->lineStyle() == LineStyleDashed))
            walls.insert(line->ID());
    }
    return walls;
}

// One run of neighbouring edges leaves one gap, counted around the outline.
template <class PolyLine>
bool OutlinePolyLines<PolyLine>::formsOneRun(const std::set<int>& ids) const
{
    // Counts the ids whose next edge is not in the set; edge 0 follows the last. Of 6 edges, {5,
    // 0} ends only at 0 and is one run, while {1, 3} ends twice and is refused. An empty set
    // passes.
    const auto endsRun = [&](int id) { return !ids.count(id == m_lines.size() - 1 ? 0 : id + 1); };
    return std::ranges::count_if(ids, endsRun) <= 1;
}

template <class PolyLine>
const QList<int>& OutlinePolyLines<PolyLine>::rememberVirtualWalls()
{
    m_virtualWallIDs.clear();
    for (const PolyLine* line : m_lines) {
        if (line->lineStyle() == LineStyleDashed)
            m_virtualWallIDs.append(line->ID());
    }
    return m_virtualWallIDs;
}

template <class PolyLine>
void OutlinePolyLines<PolyLine>::togglePickForVirtualLine(PolyLine& line)
{
    line.setSelected(!line.selected());
    if (line.selected())
        m_pickedVirtualIDs.append(line.ID());
    else
        m_pickedVirtualIDs.removeAll(line.ID());
}

template <class PolyLine>
void OutlinePolyLines<PolyLine>::makeVirtualLine()
{
    // With one or three picks the former virtual line remains, and the list of picks is empty
    // again all the same.
    const QList<int> picked = std::exchange(m_pickedVirtualIDs, {});
    if (picked.size() == 2)
        m_virtualLineIDs = picked;
}

template <class PolyLine>
void OutlinePolyLines<PolyLine>::pickForAlignment(PolyLine& line)
{
    // The first pick of a round also clears the lines that makeAlignment left selected.
    if (m_pickedAlignment.isEmpty())
        clearSelected();

    const hxr::CVec2<double> start = line.line()->StartPoint();
    const bool isVertical = haveSame(&hxr::CVec2<double>::x, start, line.line()->EndPoint());
    const Coordinate position = isVertical ? &hxr::CVec2<double>::x : &hxr::CVec2<double>::y;

    const bool isFull = m_pickedAlignment.size() == kPickedForAlignment;

    auto found = std::ranges::find(m_pickedAlignment, line.ID(), &PolyLine::ID);
    if (found != m_pickedAlignment.end()) {
        // Picking an edge again takes it back only while two are picked; a single pick stays.
        if (isFull)
            unpick(found);
        return;
    }
    // An edge at the position of a picked one replaces it, else the oldest of two gives way. After
    // picks at y = 0 and then y = 500, another edge at 500 replaces the second, one at 900 the
    // first.
    found = std::ranges::find_if(m_pickedAlignment, [&](const PolyLine* other) {
        return haveSame(position, other->line()->StartPoint(), start);
    });
    if (found != m_pickedAlignment.end())
        unpick(found);
    else if (isFull)
        unpick(m_pickedAlignment.begin());
    m_pickedAlignment.append(&line);
    line.setSelected(true);
}

template <class PolyLine>
void OutlinePolyLines<PolyLine>::unpick(typename QList<PolyLine*>::iterator picked)
{
    unselect(**picked);
    m_pickedAlignment.erase(picked);
}

template <class PolyLine>
void OutlinePolyLines<PolyLine>::makeAlignment()
{
    // Only the list of picks is emptied. The ids come from the selected flags, which stay set.
    m_pickedAlignment.clear();
    QList<int> ids;
    for (const PolyLine* line : m_lines) {
        if (line->selected())
            ids.append(line->ID());
    }
    if (!ids.isEmpty())
        m_alignmentIDs = ids;
}

// The members are defined in this source file, so other sources can link only the instances made
// here.
template class OutlinePolyLines<ZuPolyLine>;
template class OutlinePolyLines<ZuRFPolyLine>;
