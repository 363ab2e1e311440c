// Rows of point bars along a path: their preview and their creation.

#include "SectionBarEdit/Commands/ZuSBEDrawPointBarBaseCmdState.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarFormulaRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ZuSBECommon/BarPath.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "SectionBarEdit/Commands/CommandSteps.h"

#include <map>

bool ZuSBEDrawPointBarBaseCmdState::getPointBarInfo(ZuSBEPolygonManager* outline, const QString& lineFormula,
                                                    int startEnd, std::vector<Point>& points,
                                                    std::vector<double>& diameters) const
{
    const ZuSBEBarInfoEO* bars = description();
    if (!bars || missing(outline, "pPolygonManager为空"))
        return false;
    QString canonical = lineFormula; // as the bars will store it: an arc without a bend has become a line
    hxr::CRefPtr<hxr::CCurve2d> path;
    if (!outline->parseLine(canonical, path))
        return false;

    int places = ZuSBESelectedBarEditRule::getMultiPointBarCount(outline, bars, lineFormula);
    int first = 0;
    int last = places - 1;
    const bool isBySpacing = ZuSBEPointBarParseRule::hasSpaceInfo(bars, section().getElementType());
    if (isBySpacing)
        ZuSBEPointBarFormulaRule::parseStartEndIndexByDis(startEnd, places, first, last);
    else
        ZuSBEPointBarFormulaRule::parseStartEndIndexByNum(startEnd, places, first, last);

    // Beside a line bar each diameter has a path of its own, so that every bar touches it. A row in civil air
    // defence stays one bar, and keeps the distance of its thickest.
    const bool isOneBar = isRFElementType(section().getElementType());
    const double thickest = bars->getMaxDiameter();
    std::map<double, hxr::CRefPtr<hxr::CCurve2d>> paths{{thickest, path}};
    for (int i = first; i <= last; ++i) {
        const double diameter = bars->getDiameter(isBySpacing ? 0 : i - first);
        auto& ownPath = paths[isOneBar ? thickest : diameter];
        if (!ownPath)
            outline->parseLine(canonical, ownPath, {PointBar, diameter});
        const hxr::CCurve2d* track = ownPath ? ownPath.get() : path.get();
        points.push_back(tqv::pointAtLength(track, places > 1 ? track->Length() * i / (places - 1) : 0));
        diameters.push_back(diameter);
    }
    return true;
}

hxr::CRefPtr<hxr::CCoedgeList>
ZuSBEDrawPointBarBaseCmdState::getPointBarLines(const QStringList& lineFormulas) const
{
    const ZuSBEBarInfoEO* bars = description();
    if (!bars)
        return nullptr;
    const hxr::CRefPtr<hxr::CCoedgeList> lines(polygonManager().parseToWQNLines(lineFormulas));
    return hxr::CRefPtr<hxr::CCoedgeList>(ZuSBECommon::fixLineBarLines(lines.get(), bars->getMaxDiameter()));
}

int ZuSBEDrawPointBarBaseCmdState::parsePointBarCount(const QString& lineFormula) const
{
    return ZuSBESelectedBarEditRule::getMultiPointBarCount(&polygonManager(), description(), lineFormula);
}

bool ZuSBEDrawPointBarBaseCmdState::isPreviewBarsOverlapped() const
{
    return m_preview->isBarsOverlapped() ||
           ZuSBESelectedBarEditRule::checkBarOverLapped(m_preview->points(), m_preview->diameters(),
                                                        &section(), nullptr);
}

void ZuSBEDrawPointBarBaseCmdState::updateExtendLineAndInterPoints(const QString& previousFormula,
                                                                   const Point& point,
                                                                   const QStringList& lineFormulas)
{
    QList<Point> crossings;
    m_preview->setRefLine(getExtendLineAndIntersectPoints(point, previousFormula, lineFormulas, crossings));
    m_preview->setIntPoints(crossings);
}

void ZuSBEDrawPointBarBaseCmdState::showRow(const QString& lineFormula)
{
    std::vector<Point> points;
    std::vector<double> diameters;
    getPointBarInfo(&polygonManager(), lineFormula, m_pOwner->startEndFlag(), points, diameters);
    m_preview->updatePointBars(points, diameters);
}

bool ZuSBEDrawPointBarBaseCmdState::createPointBars(const QString& lineFormula)
{
    showRow(lineFormula); // after a typed or offset point the preview still ends at the mouse
    if (isPreviewBarsOverlapped()) {
        tellBarAlreadyThere();
        return false;
    }

    if (!ZuSBEViewerService::createMultiPointBars(&section(),
                                                  m_pOwner->createBarContext(lineFormula, {lineFormula}, {})))
        return false;
    recalculateWithPileStates(*m_pOwner);
    return true;
}
