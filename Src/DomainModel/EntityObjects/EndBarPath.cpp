/*
 * Builds and edits the curves of end bars and joins them to the path of a line bar. The segments
 * hold their curves running outwards, so work at the start of a path reverses them or inserts them
 * in front. Most functions work on clones taken from the segments; cutSegments is the one that
 * writes curves back. cutLegs remembers the legs before a cut between calls, and compares them
 * with the present ones to see whether that memory still applies.
 */
#include "DomainModel/EntityObjects/EndBarPath.h"

#include "DomainModel/ZuSBECommon/BarPath.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "Geometry/CLine2d.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/XOMAlgorithm.h"

#include <algorithm>

using Point = hxr::CVec2<double>;

namespace {

constexpr double kSameLeg = 0.01; // their formulas round the coordinates
constexpr double kSamePlace = 3;  // of a cut

// Wherever they stand: all legs as they were, the last one as long as the cut left it.
bool areCutFrom(const hxr::CCoedgeList& legs, const UncutLegs& uncut)
{
    const auto wayOf = [](const hxr::CCurve2d* leg) { return leg->EndPoint() - leg->StartPoint(); };
    // A cut can only drop legs or change the last one, so more legs than before, or a total other
    // than the last cut length, mean that the segments were changed by something else.
    if (!uncut.path || legs.CoedgeCount() > uncut.path->CoedgeCount() ||
        !isDoubleEqual(legs.Perimeter(), uncut.cutAt, kSameLeg))
        return false;
    for (int i = 0; i < legs.CoedgeCount(); ++i) {
        const Point way = wayOf(legs.GetCurve(i));
        const Point former = wayOf(uncut.path->GetCurve(i));
        // Legs of 200 and 100 cut at 250 leave 200 and 50. The first must match as a vector, the
        // last only in direction, so the former one is scaled to 50.
        const bool isLast = i == legs.CoedgeCount() - 1;
        if (!way.IsEqualTo(isLast ? former.Normalized() * way.Length() : former, kSameLeg))
            return false;
    }
    return true;
}

bool isNearLength(const Point& point, const hxr::CCurve2d& curve, double length)
{
    Point place;
    return pointAtLength(place, &curve, length) && place.IsEqualTo(point, kSamePlace);
}

// An arc keeps its centre.
void moveEnd(hxr::CCurve2d& leg, bool isStart, const Point& place, int clockSign)
{
    const Point start = isStart ? place : leg.StartPoint();
    const Point end = isStart ? leg.EndPoint() : place;
    if (hxr::AsArc(leg)) {
        auto& arc = static_cast<hxr::CArc2d&>(leg);
        arc.Set(arc.CenterPt(), start, end, clockSign);
    } else {
        static_cast<hxr::CLine2d&>(leg).Set(start, end);
    }
}

// Compares the tangents where the two meet. A positive product means that the line goes on within
// a right angle of the leg; a square turn or a way back does not count.
bool runsOn(const hxr::CCurve2d& line, const hxr::CCurve2d& leg, bool isStart)
{
    const Point direction = line.FirstDerivative(isStart ? line.EndT() : line.StartT());
    return direction.Dot(leg.FirstDerivative(isStart ? leg.StartT() : leg.EndT())) > hxr::g_ParallelEpsilon;
}

void lengthen(hxr::CCurve2d& leg, const hxr::CCurve2d& line, bool isStart)
{
    // An arc grows along its own circle by the length of the line. A straight leg simply gets the
    // far end of the line as its new end.
    if (hxr::AsArc(leg))
        XOMAlgorithm::lineExtend(&leg, line.Length(), isStart ? XOMExtendStart : XOMExtendEnd);
    else
        moveEnd(leg, isStart, isStart ? line.StartPoint() : line.EndPoint(), 0);
}

// False when the line does not run back over the leg, and perhaps on beyond its other end.
bool shorten(hxr::CCurve2d& leg, const hxr::CCurve2d& line, bool isStart)
{
    const Point freeEnd = isStart ? line.StartPoint() : line.EndPoint();
    const double lineLength = line.Length();
    const double legLength = leg.Length();
    // The line may be longer than the leg it runs back over. Then the other end of the leg must
    // lie on the line, else the free end of the line must lie on the leg.
    const bool isBeyond = lineLength - legLength > kLengthTolerance;
    // At the end of the path, a line of 120 over a leg of 500 must end at 380 on the leg. A line
    // of 500 over a leg of 300 must pass the start of the leg after 300.
    const bool isOverLeg = isBeyond
                               ? isNearLength(isStart ? leg.EndPoint() : leg.StartPoint(), line,
                                              isStart ? lineLength - legLength : legLength)
                               : isNearLength(freeEnd, leg, isStart ? lineLength : legLength - lineLength);
    if (!isOverLeg)
        return false;

    const hxr::CArc2d* arc =
        hxr::AsArc(isBeyond && hxr::AsArc(line) ? line : leg); // what is left turns like it
    // In the longer case the free end lies past the leg's fixed end, so the leg now points the
    // other way.
    moveEnd(leg, isStart, freeEnd, arc ? arc->ClockSign() : 0);
    return true;
}

} // namespace

int countLaidSegments(const BarObjects& segments)
{
    const auto isLaid = [](const ZuSBESelectableObj* object) {
        const auto* segment = dynamic_cast<const ZuAssistLine*>(object);
        return segment && segment->line();
    };
    return int(std::ranges::find_if_not(segments, isLaid) - segments.begin());
}

hxr::CRefPtr<hxr::CCoedgeList> legsOf(const BarObjects& segments)
{
    hxr::CRefPtr<hxr::CCoedgeList> legs(new hxr::CCoedgeList);
    for (const ZuSBESelectableObj* object : segments) {
        const auto* segment = dynamic_cast<const ZuAssistLine*>(object);
        if (!segment || !segment->line())
            break;
        // Clones, so that cutting or reversing the legs leaves the segments alone. A segment
        // without length is skipped but does not end the legs.
        if (segment->line()->Length() > kLengthTolerance)
            legs->AddCurve(segment->line()->Clone());
    }
    return legs;
}

hxr::CRefPtr<hxr::CCoedgeList> legsAtLength(const BarObjects& segments, double length, bool isStart)
{
    hxr::CRefPtr<hxr::CCoedgeList> legs = legsOf(segments);
    // Cut before reversing, while the legs still run outwards, so that the far end gives way and
    // not the joint with the line bar.
    ZuSBECommon::fixLinesToGivenLength(legs, std::abs(length));
    if (isStart)
        legs->Reverse();
    return legs;
}

hxr::CRefPtr<hxr::CCoedgeList> cutLegs(const BarObjects& segments, UncutLegs& uncut, double length)
{
    // Present legs that do not stem from the last cut become the new reference. Without this check
    // an old path would bring back a segment that was deleted.
    if (const auto present = legsOf(segments); !areCutFrom(*present, uncut))
        uncut = {present, present->Perimeter()};
    hxr::CRefPtr<hxr::CCoedgeList> legs = uncut.path;
    ZuSBECommon::fixLinesToGivenLength(legs, length);
    // The next call compares the perimeter of the segments with this length.
    if (legs->CoedgeCount() > 0) // without any, the segments stay as they are
        uncut.cutAt = length;
    return legs;
}

void continuePath(hxr::CCoedgeList& path, const BarObjects& segments, bool isStart,
                  const hxr::CCoedgeList* lines)
{
    // Declared out here because lines points into it until the function returns.
    hxr::CRefPtr<hxr::CCoedgeList> own;
    if (!lines) {
        own = legsOf(segments);
        if (isStart)
            own->Reverse();
        lines = own.get();
    }
    if (!isStart) {
        path.AddCoedgeList(lines);
        return;
    }
    // The rising index keeps the order: A and B in front of P give A, B, P.
    for (int i = 0; i < lines->CoedgeCount(); ++i)
        path.InsertCurve(i, lines->GetCurve(i));
}

bool mergeIntoPath(hxr::CCoedgeList& path, const BarObjects& segments, bool isStart)
{
    const hxr::CRefPtr<hxr::CCoedgeList> legs = legsOf(segments);
    bool isCut = false;
    for (int i = 0; i < legs->CoedgeCount(); ++i) {
        hxr::CCurve2d* line = legs->GetCurve(i);
        if (isStart)
            line->Reverse();
        // Fetched anew for every leg, because the previous one may have been inserted and is then
        // the outermost.
        hxr::CCurve2d* leg = path.GetCurve(isStart ? 0 : path.CoedgeCount() - 1);
        // Running on is tested first; a leg that neither runs on nor runs back is added as a leg
        // of its own.
        if (leg && runsOn(*line, *leg, isStart))
            lengthen(*leg, *line, isStart);
        else if (leg && shorten(*leg, *line, isStart))
            isCut = true;
        else
            path.InsertCurve(isStart ? 0 : path.CoedgeCount(), line);
    }
    return isCut;
}

std::vector<Point> pointsBeyond(const hxr::CCurve2d& segment, bool isStart, double length)
{
    const double joint = isStart ? segment.StartT() : segment.EndT();
    const double outwards = isStart ? -length : length;

    std::vector<Point> points{segment.GetPoint(joint)};
    // Two points cannot describe an arc, so one halfway is added. A length of 100 from a start
    // parameter of 0 gives points at 0, -50 and -100.
    if (segment.Type() == hxr::CCurve2d::CircularArc && std::abs(length) > kLengthTolerance)
        points.push_back(segment.GetPoint(joint + outwards / 2));
    points.push_back(segment.GetPoint(joint + outwards));
    return points;
}

std::vector<Point> cornersFrom(const Point& start, const hxr::CCoedgeList& legs)
{
    std::vector<Point> points{start};
    for (int i = 0; i < legs.CoedgeCount(); ++i) {
        const hxr::CCurve2d* leg = legs.GetCurve(i);
        // Only the vectors of the legs count, so they may stand anywhere; the corners chain up
        // from the given start. An arc contributes just its end.
        points.push_back(points.back() + leg->EndPoint() - leg->StartPoint());
    }
    return points;
}

void cutSegments(const BarObjects& segments, hxr::CRefPtr<hxr::CCoedgeList> path, double length)
{
    // Without this check every segment would lose its curve.
    if (path->CoedgeCount() == 0)
        return;
    ZuSBECommon::fixLinesToGivenLength(path, length);
    for (int i = 0; i < segments.size(); ++i) {
        if (auto* segment = dynamic_cast<ZuAssistLine*>(segments[i]))
            segment->setLine(hxr::CRefPtr(path->GetCurve(i)));
    }
}
