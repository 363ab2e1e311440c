#include "PlaneAlgorithms/WoundRegion.h"

#include "Geometry/CArc2d.h"
#include "Geometry/CurveCrossing.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numeric>
#include <optional>

namespace tqv {

namespace {

using Point = hxr::CVec2<double>;

// Places this near are one, so that edges which rounding has put beside one another count as one.
constexpr double kSamePlace = 2.0 * hxr::g_DistEpsilon;

// A part of a curve that no other curve crosses. It runs one way along each axis.
struct Piece
{
    const PathCurve* source;
    double from;
    double to;
    int startNode; // number of the place where it starts
    int endNode;
    int count = 1; // how many paths run here, less those that run back

    Point start() const { return source->curve->GetPoint(from); }
    Point middle() const { return source->curve->GetPoint(0.5 * from + 0.5 * to); }
    Point end() const { return source->curve->GetPoint(to); }
};

void cutAt(const Point& point, const hxr::CCurve2d& curve, std::vector<double>& cuts)
{
    const double place = hxr::FootParameter(curve, point);
    if (place > 0.0 && place < curve.Length())
        cuts.push_back(place);
}

// Where an arc turns back along an axis.
void cutAtQuarters(const hxr::CCurve2d& curve, std::vector<double>& cuts)
{
    const hxr::CArc2d* arc = hxr::AsArc(curve);
    if (!arc)
        return;
    for (const Point& side : {Point(1.0, 0.0), Point(0.0, 1.0), Point(-1.0, 0.0), Point(0.0, -1.0)})
        cutAt(arc->CenterPt() + side * arc->Radius(), curve, cuts);
}

// Cuts both curves where they meet.
void cutEachOther(const hxr::CCurve2d& first, std::vector<double>& firstCuts, const hxr::CCurve2d& second,
                  std::vector<double>& secondCuts)
{
    const hxr::CurveMeeting meeting =
        hxr::MeetCurves(first, hxr::Extent::Bounded, second, hxr::Extent::Bounded);
    for (int point = 0; point < meeting.PointCount(); ++point) {
        cutAt(meeting.points[point], first, firstCuts);
        cutAt(meeting.points[point], second, secondCuts);
    }
    if (meeting.kind != hxr::CurveMeeting::Overlap && meeting.kind != hxr::CurveMeeting::Same)
        return;
    for (const Point& end : {second.StartPoint(), second.EndPoint()})
        cutAt(end, first, firstCuts);
    for (const Point& end : {first.StartPoint(), first.EndPoint()})
        cutAt(end, second, secondCuts);
}

// The places between which no curve meets another, as lengths along each of them.
std::vector<std::vector<double>> cutsOf(const CurvePath& paths)
{
    const Point margin(hxr::g_DistEpsilon, hxr::g_DistEpsilon);
    std::vector<std::vector<double>> cuts;
    std::vector<hxr::CBox2<double>> boxes;
    for (const PathCurve& path : paths) {
        const hxr::CBox2<double> box = path.curve->Box();
        boxes.emplace_back(box.minPt - margin, box.maxPt + margin);
        cuts.push_back({0.0, path.curve->Length()});
        cutAtQuarters(*path.curve, cuts.back());
    }
    for (std::size_t first = 0; first < paths.size(); ++first) {
        for (std::size_t second = first + 1; second < paths.size(); ++second) {
            if (boxes[first].Overlaps(boxes[second]))
                cutEachOther(*paths[first].curve, cuts[first], *paths[second].curve, cuts[second]);
        }
    }
    for (std::vector<double>& places : cuts)
        std::ranges::sort(places);
    return cuts;
}

// A number for each point; points that lie at the same place, also by way of others, share it.
std::vector<int> numbersOf(const std::vector<Point>& points)
{
    std::vector<int> numbers(points.size());
    std::iota(numbers.begin(), numbers.end(), 0);
    const auto numberOf = [&](int index) {
        while (numbers[index] != index)
            index = numbers[index] = numbers[numbers[index]];
        return index;
    };
    std::vector<int> order = numbers;
    std::ranges::sort(order, {}, [&](int index) { return points[index].x; });
    for (std::size_t next = 1; next < order.size(); ++next) {
        const Point& point = points[order[next]];
        for (std::size_t other = next; other-- > 0 && point.x - points[order[other]].x <= kSamePlace;) {
            if (point.IsEqualTo(points[order[other]], kSamePlace))
                numbers[numberOf(order[next])] = numberOf(order[other]);
        }
    }
    for (std::size_t index = 0; index < points.size(); ++index)
        numbers[index] = numberOf(int(index));
    return numbers;
}

// The paths in pieces between numbered places.
struct Net
{
    std::vector<Point> points; // by number
    std::vector<Piece> pieces;
};

Net netOf(const CurvePath& paths)
{
    const std::vector<std::vector<double>> cuts = cutsOf(paths);
    Net net;
    for (std::size_t index = 0; index < paths.size(); ++index) {
        for (const double place : cuts[index])
            net.points.push_back(paths[index].curve->GetPoint(place));
    }
    const std::vector<int> numbers = numbersOf(net.points);
    std::size_t first = 0; // number of the curve's first cut
    for (std::size_t index = 0; index < paths.size(); ++index) {
        const std::vector<double>& places = cuts[index];
        std::size_t last = 0;
        for (std::size_t next = 1; next < places.size(); ++next) {
            const int startNode = numbers[first + last];
            const int endNode = numbers[first + next];
            if (startNode == endNode)
                continue;
            net.pieces.push_back({&paths[index], places[last], places[next], startNode, endNode});
            last = next;
        }
        first += places.size();
    }
    return net;
}

// Pieces that run over one another become one; those that cancel each other out go.
std::vector<Piece> bundled(const std::vector<Piece>& pieces)
{
    struct Bundle
    {
        Piece forth;
        std::optional<Piece> back;
        int count;
    };
    std::map<std::pair<int, int>, std::vector<Bundle>> bundles;
    for (const Piece& piece : pieces) {
        std::vector<Bundle>& known = bundles[std::minmax(piece.startNode, piece.endNode)];
        const Point middle = piece.middle();
        const auto same = std::ranges::find_if(known, [&](const Bundle& bundle) {
            return bundle.forth.middle().IsEqualTo(middle, 2.0 * kSamePlace);
        });
        if (same == known.end()) {
            known.push_back({piece, {}, 1});
        } else if (same->forth.startNode != piece.startNode) {
            same->back = piece;
            --same->count;
        } else {
            ++same->count;
            if (!same->forth.source->edge.isEdge())
                same->forth = piece;
        }
    }

    std::vector<Piece> result;
    for (const auto& [nodes, known] : bundles) {
        for (const Bundle& bundle : known) {
            if (bundle.count == 0)
                continue;
            result.push_back(bundle.count > 0 ? bundle.forth : *bundle.back);
            result.back().count = std::abs(bundle.count);
        }
    }
    return result;
}

// Whether a ray from the point in the direction of x crosses a piece whose ends lie on both sides of it.
// All points are given in the ray's picture.
bool isHit(const Point& point, const Point& start, const Point& end, const hxr::CArc2d* arc,
           const Point& centre)
{
    const auto [left, right] = std::minmax(start.x, end.x);
    if (point.x < left || point.x > right)
        return point.x < left;
    if (!arc)
        return point.x < start.x + (point.y - start.y) * (end.x - start.x) / (end.y - start.y);
    const double height = point.y - centre.y;
    const double width = std::sqrt(std::max(arc->Radius() * arc->Radius() - height * height, 0.0));
    return point.x < (start.x + end.x > 2.0 * centre.x ? centre.x + width : centre.x - width);
}

// How often the paths wind round the places just right of a piece.
int windingRightOf(const Piece& piece, const Net& net)
{
    const Point place = piece.middle();
    const Point direction = piece.source->curve->FirstDerivative(0.5 * piece.from + 0.5 * piece.to);
    // A ray leaves the piece along the axis that crosses it more squarely: in the picture always along x.
    const bool isTurned = std::abs(direction.x) > std::abs(direction.y);
    const auto seen = [isTurned](const Point& point) { return isTurned ? point.TurnedRight() : point; };

    const Point from = seen(place);
    int winding = 0;
    for (const Piece& other : net.pieces) {
        if (&other == &piece)
            continue;
        const Point start = seen(net.points[other.startNode]);
        const Point end = seen(net.points[other.endNode]);
        if ((start.y > from.y) == (end.y > from.y))
            continue;
        const hxr::CArc2d* arc = hxr::AsArc(*other.source->curve);
        if (isHit(from, start, end, arc, arc ? seen(arc->CenterPt()) : Point()))
            winding += end.y > start.y ? other.count : -other.count;
    }
    const bool leavesToTheRight = seen(direction).y > 0.0;
    return leavesToTheRight ? winding : winding - piece.count;
}

// The piece that goes on from another one with the area on its left: the one that turns left most.
std::size_t nextOf(const Piece& piece, const std::vector<Piece>& border, const std::vector<bool>& isUsed)
{
    const Point in = piece.source->curve->FirstDerivative(piece.to);
    std::size_t best = border.size();
    double sharpestTurn = -std::numeric_limits<double>::infinity();
    for (std::size_t index = 0; index < border.size(); ++index) {
        if (isUsed[index] || border[index].startNode != piece.endNode)
            continue;
        const Point out = border[index].source->curve->FirstDerivative(border[index].from);
        const double turn = std::atan2(in.Cross(out), in.Dot(out));
        if (turn > sharpestTurn) {
            sharpestTurn = turn;
            best = index;
        }
    }
    return best;
}

// The outline that starts with a piece; empty when it does not come back there.
Outline traced(std::size_t first, const std::vector<Piece>& border, std::vector<bool>& isUsed)
{
    Outline outline;
    for (std::size_t index = first; index < border.size(); index = nextOf(border[index], border, isUsed)) {
        const Piece& piece = border[index];
        isUsed[index] = true;
        outline.push_back({piece.source->curve.get(), piece.source->edge, piece.start(), piece.end()});
        if (piece.endNode == border[first].startNode)
            return outline;
    }
    return {};
}

} // namespace

std::vector<Outline> outlinesOfWoundRegion(const CurvePath& paths)
{
    Net net = netOf(paths);
    net.pieces = bundled(net.pieces);

    std::vector<Piece> border;
    for (const Piece& piece : net.pieces) {
        const int right = windingRightOf(piece, net);
        if (right <= 0 && right + piece.count > 0)
            border.push_back(piece);
    }

    std::vector<Outline> outlines;
    std::vector<bool> isUsed(border.size());
    for (std::size_t first = 0; first < border.size(); ++first) {
        Outline outline = isUsed[first] ? Outline() : traced(first, border, isUsed);
        if (!outline.empty())
            outlines.push_back(std::move(outline));
    }
    return outlines;
}

} // namespace tqv
