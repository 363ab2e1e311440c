/*
 * Brings an outline into one form and records what that did to the edge numbers. The steps build
 * on each other: one loop, divided circles, direction, first edge. They move the edge objects
 * instead of copying them, so adjustRFMirrorPoly can find each edge again by its pointer and write
 * its new place into a map. The other mirrorSBE functions read this map to restore the drawn order
 * or to translate edge numbers.
 */
#include "DomainModel/ZuSBECommonData/OutlineOrder.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "PlaneAlgorithms/PolygonTools.h"

#include <QStringList>

#include <algorithm>

namespace {

constexpr QChar kSeparator = ';';

// The loop is chosen first: a hole runs the other way round than the outline.
void simplify(hxr::CPolygon* outline)
{
    resetPolyToSingleLoop(outline);
    DividingACircle(outline);
}

void turnCounterClockwise(hxr::CPolygon* outline)
{
    const hxr::CLoop* loop = outline ? outline->GetLoop(0) : nullptr;
    if (loop && loop->ClockSign() < 0)
        outline->Reverse();
}

// There must be at least one edge; resetPolyStartCurve checks that.
int lowerLeftEdge(const std::vector<hxr::CCurve2d*>& edges)
{
    int found = 0;
    double lowest = edges[0]->StartPoint().y;
    for (int i = 1; i < int(edges.size()); ++i) {
        const hxr::CVec2<double> start = edges[i]->StartPoint();
        const int isHigher = compareWithTolerance(start.y, lowest, hxr::g_DistEpsilon);
        const bool isLeft =
            compareWithTolerance(start.x, edges[found]->StartPoint().x, hxr::g_DistEpsilon) < 0;
        if (isHigher > 0 || (isHigher == 0 && !isLeft))
            continue;
        // An edge taken only because it lies further left does not move lowest. Otherwise starts
        // that each lie within the tolerance of the one before could lead upward step by step: at
        // heights of 0, 0.8 and 1.6 tolerances the third is still compared with 0 and passed over.
        found = i;
        if (isHigher < 0)
            lowest = start.y;
    }
    return found;
}

} // namespace

void adjustPolyClockSignToSingleLoop(hxr::CPolygon* outline)
{
    simplify(outline);
    turnCounterClockwise(outline);
}

void adjustPolyClockSignAndCurve(hxr::CPolygon* outline)
{
    adjustPolyClockSignToSingleLoop(outline);
    resetPolyStartCurve(outline);
}

void adjustRFPolyClockSignAndCurve(hxr::CPolygon* outline)
{
    adjustPolyClockSignAndCurve(outline);
}

void resetPolyStartCurve(hxr::CPolygon* outline)
{
    if (outline && outline->CoedgeCount() > 0)
        startWithEdge(*outline, lowerLeftEdge(outline->GetCurves()));
}

void startWithEdge(hxr::CPolygon& outline, int first)
{
    std::vector<hxr::CCurve2d*> edges = outline.GetCurves();
    // With first = 2, the edges 0, 1, 2, 3 come to stand as 2, 3, 0, 1. The new loop takes them
    // over before Clear, while the outline still holds them.
    std::rotate(edges.begin(), edges.begin() + first, edges.end());
    auto* loop = new hxr::CLoop;
    for (hxr::CCurve2d* edge : edges)
        loop->AddCurve(edge);
    loop->MakeClosed();
    outline.Clear();
    outline.AddLoop(loop);
}

QString mirrorSBE::adjustRFMirrorPoly(hxr::CPolygon* outline, bool withMap)
{
    if (missing(outline, "APoly为空!"))
        return {};
    simplify(outline);
    // Noted only after simplify: the edges of dropped loops and undivided circles would have no
    // place in the adjusted outline.
    const std::vector<hxr::CCurve2d*> drawn = outline->GetCurves();
    adjustRFPolyClockSignAndCurve(outline);
    if (!withMap)
        return {};

    // The edges were turned and moved within the outline, but they are still the same objects.
    const std::vector<hxr::CCurve2d*> adjusted = outline->GetCurves();
    QStringList map;
    // Edges drawn as a, b, c, d that now stand as b, c, d, a give "3;0;1;2".
    for (const hxr::CCurve2d* edge : drawn)
        map.append(QString::number(std::ranges::find(adjusted, edge) - adjusted.begin()));
    return map.join(kSeparator);
}

hxr::CRefPtr<hxr::CPolygon> mirrorSBE::revertMirrorPoly(const hxr::CPolygon* outline, const QString& map,
                                                        bool reverse)
{
    if (missing(outline, "APoly为空!"))
        return nullptr;
    const QStringList entries = map.split(kSeparator);
    if (entries.size() != outline->CoedgeCount())
        return nullptr;

    auto* loop = new hxr::CLoop;
    hxr::CRefPtr<hxr::CPolygon> drawn(new hxr::CPolygon);
    drawn->AddLoop(loop);
    for (const QString& entry : entries) {
        bool isNumber = false;
        const hxr::CCurve2d* edge = outline->GetCurve(entry.toInt(&isNumber));
        // toInt gives 0 for a text that is no number, so without isNumber a damaged entry would
        // pass as edge 0.
        if (!isNumber || !edge)
            return hxr::CRefPtr<hxr::CPolygon>(outline->Clone());
        // Turning the edge itself would change the outline that was passed in.
        hxr::CCurve2d* copy = edge->Clone();
        if (reverse)
            copy->Reverse();
        loop->AddCurve(copy);
    }
    return drawn;
}

QString mirrorSBE::mapIndexText(const QString& map, const QString& indices)
{
    const QStringList entries = map.split(kSeparator);
    const QStringList drawn = indices.split(kSeparator);
    if (entries.size() <= drawn.size())
        return indices;

    // With the map "3;0;1;2" the indices "0;2" become "3;1". One index that does not fit returns
    // the whole text as it came, never a half translated one.
    QStringList mapped;
    for (const QString& index : drawn) {
        bool isNumber = false;
        const int place = index.toInt(&isNumber);
        if (!isNumber || place < 0 || place >= entries.size())
            return indices;
        mapped.append(entries[place]);
    }
    return mapped.join(kSeparator);
}

std::set<int> mirrorSBE::mapSegIndexSet(const QString& map, const std::set<int>& indices)
{
    QStringList drawn;
    for (int index : indices)
        drawn.append(QString::number(index));
    const QString adjusted = mapIndexText(map, drawn.join(kSeparator));
    // An empty set gives an empty text, which comes back unchanged. Splitting it would yield one
    // empty entry, and that would be read as edge 0.
    if (adjusted.isEmpty())
        return indices;

    std::set<int> mapped;
    for (const QString& index : adjusted.split(kSeparator))
        mapped.insert(index.toInt());
    return mapped;
}
