#include "PlaneAlgorithms/OffsetPath.h"

#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Geometry/CurveCrossing.h"
#include "PlaneAlgorithms/Offset.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <optional>

namespace tqv {

namespace {

using Point = hxr::CVec2<double>;

// An offset edge and the corner between it and the next one that is left.
struct Side
{
    PathCurve offset;
    double length;
    // The way to the next side where the two do not meet. It is straight across a gap. Where offset edges
    // run over one another it goes back to the old corner: so it winds the wrong way round what has vanished.
    std::vector<Point> way;
    bool hasGap = false; // the offset edges fall short of one another
    bool hasTip = false; // a corner between two vanished arcs juts out: the way must lead round it
};

// How the path goes on from one side to the next.
struct Joint
{
    double endOfFirst; // lengths along the two offset edges
    double startOfNext;
    std::vector<Point> between;
};

// Positive to the left.
double turnAt(const hxr::CCurve2d& edge, const hxr::CCurve2d& next)
{
    const Point in = edge.EndVt();
    const Point out = next.FirstDerivative(0.0);
    const double sine = in.Cross(out);
    if (std::abs(sine) > hxr::g_ParallelEpsilon)
        return sine;
    if (in.Dot(out) > 0.0)
        return 0.0;
    // A cusp: the tangents are opposite, so places beside the corner decide.
    const double step = 0.01 * std::min(edge.Length(), next.Length());
    const Point corner = edge.EndPoint();
    return (corner - edge.GetPoint(edge.Length() - step)).Cross(next.GetPoint(step) - corner);
}

std::vector<Side> offsetSides(const CurvePath& loop, double distance)
{
    std::vector<hxr::CRefPtr<hxr::CCurve2d>> offsets;
    for (const PathCurve& edge : loop)
        offsets.emplace_back(offSetCurve(edge.curve.get(), distance));
    const auto firstLeft = std::ranges::find_if(offsets, [](const auto& curve) { return bool(curve); });

    std::vector<Side> sides;
    for (std::size_t step = 0; firstLeft != offsets.end() && step < loop.size(); ++step) {
        const std::size_t index = (firstLeft - offsets.begin() + step) % loop.size();
        const std::size_t nextIndex = (index + 1) % loop.size();
        const hxr::CCurve2d& edge = *loop[index].curve;
        const hxr::CCurve2d& next = *loop[nextIndex].curve;
        if (offsets[index])
            sides.push_back({{offsets[index], loop[index].edge}, offsets[index]->Length(), {}});
        std::vector<Point>& way = sides.back().way;
        if (!offsets[index])
            way.push_back(hxr::AsArc(edge)->CenterPt()); // an arc vanishes in its centre

        if (turnAt(edge, next) * distance >= 0.0) {
            way.insert(way.end(), {edge.EndPoint(), next.StartPoint()});
            continue;
        }
        sides.back().hasGap = true;
        sides.back().hasTip |= !offsets[index] && !offsets[nextIndex];
        if (!offsets[index])
            way.push_back(edge.EndPoint() + edge.EndVt().TurnedLeft() * distance);
        if (!offsets[nextIndex])
            way.push_back(next.StartPoint() + next.FirstDerivative(0.0).TurnedLeft() * distance);
    }
    return sides;
}

// Neighbours that ran on smoothly still do: their ends are at most a rounding error apart.
std::optional<Joint> smoothJoint(const Side& side, const Side& next)
{
    const hxr::CCurve2d& first = *side.offset.curve;
    const hxr::CCurve2d& second = *next.offset.curve;
    const Point place = 0.5 * first.EndPoint() + 0.5 * second.StartPoint();
    for (const hxr::CCurve2d* curve : {&first, &second}) {
        if (!place.IsEqualTo(hxr::NearestPoint(*curve, place, hxr::Extent::Carrier), hxr::g_DistEpsilon))
            return {};
    }
    return Joint{hxr::FootParameter(first, place), hxr::FootParameter(second, place), {}};
}

// Whether an edge may grow by a length to meet its neighbour: across a gap it grows, else it shrinks.
// A circle comes back, and would close the gap from behind.
bool mayGrow(const hxr::CCurve2d& curve, double length, bool hasGap)
{
    if (!hasGap)
        return length <= hxr::g_DistEpsilon && length > -curve.Length();
    const hxr::CArc2d* arc = hxr::AsArc(curve);
    return length >= 0.0 && (!arc || length <= 0.25 * hxr::CArc2d::FullTurn * arc->Radius());
}

// At the crossing of the carriers that is nearest to the corner.
std::optional<Joint> crossingJoint(const Side& side, const Side& next)
{
    const hxr::CCurve2d& first = *side.offset.curve;
    const hxr::CCurve2d& second = *next.offset.curve;
    const hxr::CurveMeeting meeting =
        hxr::MeetCurves(first, hxr::Extent::Carrier, second, hxr::Extent::Carrier);

    std::optional<Joint> joint;
    double shortestWay = std::numeric_limits<double>::infinity();
    for (int index = 0; index < meeting.PointCount(); ++index) {
        const double end = hxr::FootParameter(first, meeting.points[index]);
        const double start = hxr::FootParameter(second, meeting.points[index]);
        const double growth = end - side.length;
        const double way = std::abs(growth) + std::abs(start);
        if (mayGrow(first, growth, side.hasGap) && mayGrow(second, -start, side.hasGap) &&
            way < shortestWay) {
            shortestWay = way;
            joint = Joint{end, start, {}};
        }
    }
    return joint;
}

Joint looseJoint(const Side& side)
{
    return {side.length, 0.0, side.way};
}

std::vector<Joint> jointsOf(const std::vector<Side>& sides)
{
    std::vector<Joint> joints;
    for (std::size_t index = 0; index < sides.size(); ++index) {
        const Side& side = sides[index];
        const Side& next = sides[(index + 1) % sides.size()];
        std::optional<Joint> joint;
        if (!side.hasTip) {
            joint = smoothJoint(side, next);
            if (!joint)
                joint = crossingJoint(side, next);
        }
        joints.push_back(joint ? *joint : looseJoint(side));
    }

    // A side that its joints would turn round has vanished. It must not run backwards, or a wholly vanished
    // loop would look sound again.
    for (std::size_t index = 0; index < sides.size(); ++index) {
        const std::size_t before = (index + sides.size() - 1) % sides.size();
        if (joints[index].endOfFirst - joints[before].startOfNext > hxr::g_DistEpsilon)
            continue;
        for (const std::size_t joint : {before, index}) {
            const bool isCut =
                joints[joint].endOfFirst < sides[joint].length || joints[joint].startOfNext > 0.0;
            if (isCut)
                joints[joint] = looseJoint(sides[joint]);
        }
    }
    return joints;
}

// Lengthened before it is cut: the cut may take all of the old edge, and a point has no direction to grow in.
hxr::CRefPtr<hxr::CCurve2d> partOf(const hxr::CCurve2d& edge, double from, double to)
{
    hxr::CRefPtr<hxr::CCurve2d> part(edge.Clone());
    if (from < 0.0 && to < edge.Length()) {
        part->SetStartT(from);
        part->Extend(to - edge.Length(), true);
    } else {
        part->SetEndT(to);
        part->SetStartT(from);
    }
    return part;
}

void addLine(CurvePath& path, const Point& from, const Point& to)
{
    if (!from.IsEqualTo(to, hxr::g_DistEpsilon))
        path.push_back({hxr::CRefPtr<hxr::CCurve2d>(new hxr::CLine2d(from, to)), {}});
}

} // namespace

CurvePath offsetPath(const CurvePath& loop, double distance)
{
    const std::vector<Side> sides = offsetSides(loop, distance);
    if (sides.size() == 1 && sides.front().offset.curve->IsClosed())
        return {sides.front().offset};

    const std::vector<Joint> joints = jointsOf(sides);
    CurvePath path;
    for (std::size_t index = 0; index < sides.size(); ++index) {
        const Joint& before = joints[(index + sides.size() - 1) % sides.size()];
        const Joint& after = joints[index];
        const PathCurve& offset = sides[index].offset;
        const auto curve = partOf(*offset.curve, before.startOfNext, after.endOfFirst);
        path.push_back({curve, offset.edge});

        Point place = curve->EndPoint();
        for (const Point& corner : after.between) {
            addLine(path, place, corner);
            place = corner;
        }
        addLine(path, place, sides[(index + 1) % sides.size()].offset.curve->GetPoint(after.startOfNext));
    }
    return path;
}

} // namespace tqv
