// What the path of a line bar looks like and where it lies: for guide lines, labels and the bars that it wraps.

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEAlignBarPointOffsetRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManagerRule.h"
#include "DomainModel/EntityObjects/LineBarPath.h"
#include "DomainModel/EntityObjects/SegPolyType.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"

using Point = hxr::CVec2<double>;

// Put together anew on each call from the present segments and the real hooks, so answers about
// hooks are only as recent as the last calcHookLines. m_enSegPolyType is a stored value and has to
// be brought up to date by setSegPolyType.
LineBarPath ZuSBELineBarEO::path() const
{
    return {getGeoObjs(), m_enSegPolyType, getDiameter(0), m_hooks.start, m_hooks.end};
}

// Without a section the offset keeps its default values. The distance is half of the largest hook
// diameter: 10 gives 5.
AlignOffset ZuSBELineBarEO::alignOffset() const
{
    AlignOffset offset;
    if (m_pSBEEntity) {
        offset.rightSide = ZuSBEAlignBarPointOffsetRule::getAlignOffsetSeg(m_pSBEEntity);
        offset.distance = ZuSBEAlignBarPointOffsetRule::getLineBarHookMaxDiameter(m_pSBEEntity, this) / 2;
        offset.arcCoefficient =
            ZuSBEPolygonManagerRule::getArcLineBarOffsetCoefficient(m_pSBEEntity->getElementType());
    }
    return offset;
}

// Has to run again after the segments change, because path() passes the stored type on without
// checking it against them.
void ZuSBELineBarEO::setSegPolyType()
{
    m_enSegPolyType = segPolyTypeOf(getGeoObjs(), alignOffset());
}

// Adds the end bars to the bar's own segments: 3000 with two end bars of 350 gives 3700. Hooks are
// not included, and a segment without a curve counts as 0.
double ZuSBELineBarEO::caleLineBarLength() const
{
    double length = 0;
    for (int i = 0; i < getLineCount(); ++i)
        length += getLine(i) ? getLine(i)->Length() : 0;
    for (const ZuSBELineEndBarEO* endBar : endBars())
        length += endBar->getLength();
    return length;
}

// Returns the place for the label and sets segment through the reference as a second result.
Point ZuSBELineBarEO::getHoopBarPos(hxr::CCurve2d*& segment) const
{
    return path().labelPlace(segment);
}

hxr::CCurve2d* ZuSBELineBarEO::getRelativeSeg(const hxr::CPolygon* outline, const hxr::CCurve2d* guideLine,
                                              int edge, double extraOffset) const
{
    return path().segmentAlong(outline, guideLine, edge, extraOffset);
}

hxr::CCurve2d* ZuSBELineBarEO::getRelativeRectBarSeg(const hxr::CCurve2d* guideLine) const
{
    return path().nearerParallelSide(guideLine);
}

// Judges by the curves in m_hooks, so after clearHookLines there are no hooks left to find;
// preview hooks play no part.
bool ZuSBELineBarEO::hasExpectedHookArcSegs(const hxr::CCurve2d* curve) const
{
    return path().hooksBendAround(curve);
}

bool ZuSBELineBarEO::hasExpectedHookLineSegs(const hxr::CCurve2d* curve, const hxr::CPolygon* outline,
                                             int edge) const
{
    return path().hookTailsReach(curve, outline, edge);
}

// For a test of many point bars, fetch the centres once and pass them to the overload of
// canHookPointBar that takes them. The other overload works them out on every call.
std::vector<Point> ZuSBELineBarEO::getBendCentres() const
{
    return path().bendCentres();
}

bool ZuSBELineBarEO::canHookPointBar(const ZuSBEPointBarEO* bar) const
{
    return canHookPointBar(bar, getBendCentres());
}

// Uses nothing of the line bar but the centres passed in. Only the first point of the point bar is
// tested; null or a bar without points gives false.
bool ZuSBELineBarEO::canHookPointBar(const ZuSBEPointBarEO* bar, const std::vector<Point>& bendCentres)
{
    return bar && bar->getPointCount() > 0 && standsInBend(bar->getPoint(0), bendCentres);
}

// A looser question than canHookPointBar: it asks whether the path could enclose the bar's first
// point together with the given one, without looking for a bend there.
bool ZuSBELineBarEO::canPossiblyHookPointBar(const ZuSBEPointBarEO* bar, const Point& point) const
{
    return bar && bar->getPointCount() > 0 && path().canEnclose(bar->getPoint(0), point);
}

bool ZuSBELineBarEO::isFreeHoopBar(const hxr::CPolygon* outline) const
{
    return path().leaves(outline);
}
