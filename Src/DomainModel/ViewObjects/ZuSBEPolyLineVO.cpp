#include "DomainModel/ViewObjects/ZuSBEPolyLineVO.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/ViewObjects/ReferenceLines.h"
#include "DomainModel/ZuSBECommon/Curves.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Drawing/KDrawFunc2d.h"

#include <cmath>

namespace {

constexpr double kWidth = 3; // pixels

constexpr double kLevel = 0;
constexpr double kUpright = M_PI / 2;

// Forwards or backwards. Virtual walls and arcs have no direction.
bool isLineHoriOrVert(const ZuPolyLine& line, double direction)
{
    return line.line()->Type() == hxr::CCurve2d::StraightLine && line.lineStyle() != LineStyleDashed &&
           std::abs(std::remainder(ZuSBECommon::angle(line.line().get()) - direction, M_PI)) <=
               kLengthTolerance;
}

} // namespace

ZuSBEPolyLineVO::ZuSBEPolyLineVO(ZuSBEPolygonManager* outline)
    : ZuSBEBaseVO(VOPolyLine), m_pPolyongManager(outline)
{
    if (!missing(outline, "pPolygonManager为空"))
        setSelectableType(SelectablePolyLine);
}

QList<ZuPolyLine*> ZuSBEPolyLineVO::polyLines() const
{
    return m_pPolyongManager ? m_pPolyongManager->getPolyLines() : QList<ZuPolyLine*>();
}

void ZuSBEPolyLineVO::draw(HDC dc, const KCoordTrans* trans)
{
    if (missing(m_pPolyongManager, "m_pPolyongManager为空") || missing(trans, "pCoordTrans为空"))
        return;
    const double width = trans->DCTOWC(kWidth);
    const QList<int> alignmentIDs = m_pPolyongManager->getAlignPolyIDs();
    for (const ZuPolyLine* line : polyLines()) {
        const int colour = alignmentIDs.contains(line->ID()) ? kAlignmentColour : kPlainColour;
        if (line->line())
            KDrawFunc2d::drawXLine(dc, trans, *line->line(), width, EnPenStyle(line->lineStyle()),
                                   referenceLineColour(*line, colour));
    }
}

ZuSBESelectableObj* ZuSBEPolyLineVO::hit(const std::set<int>& kinds, const hxr::CVec2<double>& point, bool,
                                         double& distance, double tolerance)
{
    if (!m_pPolyongManager || !kinds.count(SelectablePolyLine))
        return nullptr;

    const QList<int> alignmentIDs = m_pPolyongManager->getAlignPolyIDs();
    QList<ZuPolyLine*> candidates;
    for (ZuPolyLine* line : polyLines()) {
        if (missing(line->line(), "pLine为空") ||
            (kinds.count(FilterHorizontalPolyLines) && !isLineHoriOrVert(*line, kLevel)) ||
            (kinds.count(FilterVerticalPolyLines) && !isLineHoriOrVert(*line, kUpright)) ||
            (kinds.count(FilterNoAlignmentLines) && alignmentIDs.contains(line->ID())))
            continue;
        candidates.append(line);
    }
    return firstLineWithin(hitTolerance() - tolerance, point, candidates, &ZuPolyLine::line, distance);
}

QList<ZuSBESelectableObj*> ZuSBEPolyLineVO::getSelectedSelectableObjs()
{
    return selectedOf(polyLines());
}

void ZuSBEPolyLineVO::clearSnapState()
{
    for (ZuPolyLine* line : polyLines())
        line->setSnapped(false);
}
