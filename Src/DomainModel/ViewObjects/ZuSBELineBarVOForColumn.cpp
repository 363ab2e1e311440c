#include "DomainModel/ViewObjects/ZuSBELineBarVOForColumn.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Geometry/CLine2d.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/XOMAlgorithm.h"

namespace {

using Point = hxr::CVec2<double>;

constexpr double kSamePlace = 3; // mm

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

bool runsOn(const hxr::CCurve2d& line, const hxr::CCurve2d& leg, bool isStart)
{
    const Point direction = line.FirstDerivative(isStart ? line.EndT() : line.StartT());
    return direction.Dot(leg.FirstDerivative(isStart ? leg.StartT() : leg.EndT())) > hxr::g_ParallelEpsilon;
}

void lengthen(hxr::CCurve2d& leg, const hxr::CCurve2d& line, bool isStart)
{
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
    const bool isBeyond = lineLength - legLength > kLengthTolerance;
    const bool isOverLeg = isBeyond
                               ? isNearLength(isStart ? leg.EndPoint() : leg.StartPoint(), line,
                                              isStart ? lineLength - legLength : legLength)
                               : isNearLength(freeEnd, leg, isStart ? lineLength : legLength - lineLength);
    if (!isOverLeg)
        return false;

    const hxr::CArc2d* arc =
        hxr::AsArc(isBeyond && hxr::AsArc(line) ? line : leg); // what is left turns like it
    moveEnd(leg, isStart, freeEnd, arc ? arc->ClockSign() : 0);
    return true;
}

} // namespace

ZuSBELineBarVO::Path ZuSBELineBarVOForColumn::buildLines()
{
    Path path = smoothLineBarLines(lineBar()->getLines());
    const bool isStartCut = joinEndBar(*path, RUVEditingStart);
    const bool isEndCut = joinEndBar(*path, RUVEditingEnd);
    if (isStartCut || isEndCut)
        lineBar()->calcHookLines(path.get());
    return path;
}

bool ZuSBELineBarVOForColumn::joinEndBar(hxr::CCoedgeList& path, RUVEditingEndPart end) const
{
    const ZuSBELineEndBarEO* endBar = attachedEndBar(*lineBar(), end);
    const bool isStart = end == RUVEditingStart;
    bool isCut = false;
    for (int i = 0; endBar && i < endBar->getLineCount(); ++i) {
        const hxr::CRefPtr<hxr::CCurve2d> line(endBar->getLine(i)->Clone());
        if (isStart)
            line->Reverse();
        hxr::CCurve2d* leg = path.GetCurve(isStart ? 0 : path.CoedgeCount() - 1);
        if (leg && runsOn(*line, *leg, isStart))
            lengthen(*leg, *line, isStart);
        else if (leg && shorten(*leg, *line, isStart))
            isCut = true;
        else
            path.InsertCurve(isStart ? 0 : path.CoedgeCount(), line.get());
    }
    return isCut;
}

void ZuSBELineBarVOForColumn::doDrawLineBar(HDC dc, const KCoordTrans* trans, const hxr::CCoedgeList& lines,
                                            int colour) const
{
    drawLines(dc, trans, lines, colour);
}
