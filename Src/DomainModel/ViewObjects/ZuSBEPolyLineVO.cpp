/*
 * Draws the poly lines of an outline and finds the one under a point. The object keeps no lines
 * but asks the manager for them at each call, and the flags for selection and snapping are set on
 * the lines themselves. hit first sorts out the lines that the filters forbid and then searches
 * the rest.
 */
#include "DomainModel/ViewObjects/ZuSBEPolyLineVO.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/ViewObjects/ReferenceLines.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Drawing/KDrawFunc2d.h"

#include <cmath>

namespace {

constexpr double kWidth = 3; // pixels

// Neither a virtual wall nor an arc passes such a filter.
bool isSolidAlong(const ZuPolyLine& line, bool horizontal)
{
    return line.lineStyle() != LineStyleDashed && line.line()->Type() == hxr::CCurve2d::StraightLine &&
           ZuSBEPolyLineVO::isLineHoriOrVert(line.line().get(), horizontal, kLengthTolerance);
}

} // namespace

ZuSBEPolyLineVO::ZuSBEPolyLineVO(ZuSBEPolygonManager* outline)
    : ZuSBEBaseVO(VOPolyLine), m_pPolyongManager(outline)
{
    // Without an outline no selectable type is set, and hitting and drawing give up early.
    if (!missing(outline, "pPolygonManager为空"))
        setSelectableType(SelectablePolyLine);
}

QList<ZuPolyLine*> ZuSBEPolyLineVO::polyLines() const
{
    return m_pPolyongManager ? m_pPolyongManager->getPolyLines() : QList<ZuPolyLine*>();
}

void ZuSBEPolyLineVO::draw(HDC dc, const KCoordTrans* trans) const
{
    if (missing(m_pPolyongManager, "m_pPolyongManager为空") || missing(trans, "pCoordTrans为空"))
        return;
    // Converted from pixels once for all lines, so they look equally thick at every zoom.
    const double width = trans->DCTOWC(kWidth);
    for (const ZuPolyLine* line : polyLines()) {
        if (line->line())
            KDrawFunc2d::drawXLine(dc, trans, *line->line(), width, EnPenStyle(line->lineStyle()),
                                   getColor(line));
    }
}

int ZuSBEPolyLineVO::getColor(const ZuPolyLine* line) const
{
    if (missing(line, "pPolyLine为空"))
        return kPlainColour;
    // Being an alignment line only changes the base colour that is handed on; referenceLineColour
    // returns the final one.
    const bool isAlignment = m_pPolyongManager && m_pPolyongManager->getAlignPolyIDs().contains(line->ID());
    return referenceLineColour(*line, isAlignment ? kAlignmentColour : kPlainColour);
}

bool ZuSBEPolyLineVO::isLineHoriOrVert(const hxr::CCurve2d* line, bool horizontal, double tolerance)
{
    if (missing(line, "pLine为空"))
        return false;
    const hxr::CVec2<double> chord = line->EndPoint() - line->StartPoint();
    // The tolerance is in radians. The remainder by half a turn makes both directions equal: an
    // upright line drawn downwards has -90 - 90 = -180 degrees, which leaves 0. A chord of no
    // length has the angle 0 and so counts as level, not as upright.
    const double angle = std::atan2(chord.y, chord.x) - (horizontal ? 0 : M_PI / 2);
    return std::abs(std::remainder(angle, M_PI)) <= tolerance;
}

ZuSBESelectableObj* ZuSBEPolyLineVO::hit(const std::set<int>& kinds, const hxr::CVec2<double>& point, bool,
                                         double& distance, double tolerance)
{
    if (!m_pPolyongManager || !kinds.count(SelectablePolyLine))
        return nullptr;

    const QList<int> alignmentIDs = m_pPolyongManager->getAlignPolyIDs();
    QList<ZuPolyLine*> candidates;
    // Filtering comes before the search, so a forbidden line can't hide an allowed one behind it.
    // Each filter only takes lines away, and they work only together with SelectablePolyLine.
    for (ZuPolyLine* line : polyLines()) {
        if (missing(line->line(), "pLine为空") ||
            (kinds.count(FilterHorizontalPolyLines) && !isSolidAlong(*line, true)) ||
            (kinds.count(FilterVerticalPolyLines) && !isSolidAlong(*line, false)) ||
            (kinds.count(FilterNoAlignmentLines) && alignmentIDs.contains(line->ID())))
            continue;
        candidates.append(line);
    }
    // As for point bars, the caller's tolerance is taken off the hit tolerance and narrows the
    // reach.
    return firstLineWithin(hitTolerance() - tolerance, point, candidates, &ZuPolyLine::line, distance);
}

QList<ZuSBESelectableObj*> ZuSBEPolyLineVO::getSelectedSelectableObjs()
{
    return selectedOf(polyLines());
}

void ZuSBEPolyLineVO::clearSnapState()
{
    // The flag belongs to the line, not to this object, so each line has to be reset.
    for (ZuPolyLine* line : polyLines())
        line->setSnapped(false);
}
