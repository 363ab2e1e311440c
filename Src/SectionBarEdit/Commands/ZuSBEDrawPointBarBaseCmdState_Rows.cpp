// Rows of point bars along a path: their preview and their creation.

#include "SectionBarEdit/Commands/ZuSBEDrawPointBarBaseCmdState.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarFormulaRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ZuSBECommon/BarPath.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "SectionBarEdit/Commands/CommandSteps.h"

bool ZuSBEDrawPointBarBaseCmdState::getPointBarInfo(ZuSBEPolygonManager* outline, const QString& lineFormula,
                                                    int startEnd, std::vector<Point>& points,
                                                    std::vector<double>& diameters) const
{
    const ZuSBEBarInfoEO* bars = description();
    if (!section() || !bars)
        return false;
    const auto path = ZuSBESelectedBarEditRule::getLineByFormula(outline, lineFormula);
    if (!path)
        return false;

    int places = ZuSBESelectedBarEditRule::getMultiPointBarCount(outline, bars, lineFormula);
    int first = 0;
    int last = places - 1;
    const bool isBySpacing = ZuSBEPointBarParseRule::hasSpaceInfo(bars, section()->getElementType());
    if (isBySpacing)
        ZuSBEPointBarFormulaRule::parseStartEndIndexByDis(startEnd, places, first, last);
    else
        ZuSBEPointBarFormulaRule::parseStartEndIndexByNum(startEnd, places, first, last);

    const double gap = places > 1 ? path->Length() / (places - 1) : 0;
    for (int i = first; i <= last; ++i) {
        points.push_back(tqv::pointAtLength(path.get(), gap * i));
        diameters.push_back(bars->getDiameter(isBySpacing ? 0 : i - first));
    }
    return true;
}

hxr::CRefPtr<hxr::CCoedgeList>
ZuSBEDrawPointBarBaseCmdState::getPointBarLines(const QStringList& lineFormulas) const
{
    const ZuSBEBarInfoEO* bars = description();
    if (!polygonManager() || !bars)
        return nullptr;
    const hxr::CRefPtr<hxr::CCoedgeList> lines(polygonManager()->parseToWQNLines(lineFormulas));
    return hxr::CRefPtr<hxr::CCoedgeList>(ZuSBECommon::fixLineBarLines(lines.get(), bars->getMaxDiameter()));
}

int ZuSBEDrawPointBarBaseCmdState::parsePointBarCount(const QString& lineFormula) const
{
    return ZuSBESelectedBarEditRule::getMultiPointBarCount(polygonManager(), description(), lineFormula);
}

bool ZuSBEDrawPointBarBaseCmdState::isPreviewBarsOverlapped() const
{
    return m_pOwner && (m_preview->isBarsOverlapped() ||
                        ZuSBESelectedBarEditRule::checkBarOverLapped(
                            m_preview->points(), m_preview->diameters(), section(), nullptr));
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
    getPointBarInfo(polygonManager(), lineFormula, m_pOwner->startEndFlag(), points, diameters);
    m_preview->updatePointBars(points, diameters);
}

bool ZuSBEDrawPointBarBaseCmdState::createPointBars(const QString& lineFormula)
{
    if (missing(section(), "pSBEEntityObj为空"))
        return false;
    showRow(lineFormula); // after a typed or offset point the preview still ends at the mouse
    if (isPreviewBarsOverlapped()) {
        tellBarAlreadyThere();
        return false;
    }

    QStringList formulas;
    QStringList texts;
    ZuSBESelectedBarEditRule::getPointBarInfo(section(), description(), lineFormula, m_pOwner->startEndFlag(),
                                              formulas, texts);
    if (!ZuSBEViewerService::createMultiPointBars(section(),
                                                  m_pOwner->createBarContext(lineFormula, formulas, texts)))
        return false;
    recalculateWithPileStates(*m_pOwner);
    return true;
}
