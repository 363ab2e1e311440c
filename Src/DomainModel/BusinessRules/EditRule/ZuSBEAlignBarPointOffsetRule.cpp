#include "DomainModel/BusinessRules/EditRule/ZuSBEAlignBarPointOffsetRule.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "StaticTexts/FormulaKeywords.h"

#include <algorithm>
#include <limits>

namespace {

bool doLargestDiametersCount(const ZuSBESectionBarEO& section)
{
    return isColumnOrRFElementType(section.getElementType());
}

double offsetBeside(const ZuSBESectionBarEO& section, double diameter, const ZuSBELineBarEO* lineBar)
{
    return lineBar ? (lineBar->getMaxDiameter() + diameter) / 2 : section.getMaxPointBarDiameter();
}

// How far the line strays from the segment of the bar that follows it best
double misfit(const ZuSBELineBarEO& bar, const hxr::CCurve2d& line)
{
    double least = std::numeric_limits<double>::max();
    for (int i = 0; i < bar.getLineCount(); ++i) {
        const auto distance = [segment = bar.getLine(i)](const hxr::CVec2<double>& point) {
            return tqv::distanceToCurve(point, segment, hxr::Extent::Bounded);
        };
        least = std::min(least, std::max({distance(line.StartPoint()), distance(middlePoint(&line)),
                                          distance(line.EndPoint())}));
    }
    return least;
}

// Newer bars are placed after the point bar: they still are where they were. Of two on one line the thicker counts.
const ZuSBELineBarEO* lineBarAlong(const ZuSBESectionBarEO& section, int pointBarID,
                                   const hxr::CCurve2d& line)
{
    QList<ZuSBELineBarEO*> lineBars =
        section.hitAlignBar(middlePoint(&line), section.getMaxPointBarDiameter());
    std::sort(lineBars.begin(), lineBars.end(),
              [](const auto* a, const auto* b) { return a->getSBEID() < b->getSBEID(); });

    const ZuSBELineBarEO* best = nullptr;
    double bestMisfit = 0;
    for (const ZuSBELineBarEO* lineBar : lineBars) {
        if (lineBar->getSBEID() > pointBarID)
            break;
        const double ownMisfit = misfit(*lineBar, line);
        const int order = best ? compareWithTolerance(ownMisfit, bestMisfit, kLengthTolerance) : -1;
        if (order < 0 || (order == 0 && lineBar->getMaxDiameter() > best->getMaxDiameter())) {
            best = lineBar;
            bestMisfit = ownMisfit;
        }
    }
    return best;
}

} // namespace

bool ZuSBEAlignBarPointOffsetRule::getAlignBarPointOffset(const ZuSBESectionBarEO* section,
                                                          const ZuSBELineBarEO* bar, double& offset)
{
    if (missing(section, "pSBEEntityObj为空") || missing(bar, "pLineBar为空"))
        return false;
    const double diameters = doLargestDiametersCount(*section)
                                 ? section->getMaxLineBarDiameter() + section->getMaxPointBarDiameter()
                                 : bar->getDiameter(0) + section->getMaxPointBarDiameter(bar->getbarArr());
    offset = diameters / 2;
    return true;
}

bool ZuSBEAlignBarPointOffsetRule::getAlignBarPointOffset(const ZuSBESectionBarEO* section,
                                                          const ZuSBEPointBarEO* bar, double& offset)
{
    if (missing(section, "pSBEEntityObj为空") || missing(bar, "pPointBar为空"))
        return false;
    const QList<ZuSBELineBarEO*> lineBars =
        bar->getPointCount() > 0 ? section->hitAlignBar(bar->getPoint(0), section->getMaxPointBarDiameter())
                                 : QList<ZuSBELineBarEO*>();
    offset = offsetBeside(*section, bar->getMaxDiameter(), lineBars.value(0));
    return true;
}

double ZuSBEAlignBarPointOffsetRule::getOffsetFromLine(const ZuSBESectionBarEO& section,
                                                       const ZuSBEPointBarEO& bar, const hxr::CCurve2d& line)
{
    return offsetBeside(section, bar.getMaxDiameter(), getAlignedLineBar(section, bar, line));
}

double ZuSBEAlignBarPointOffsetRule::getOffsetOfNewBarFromLine(const ZuSBESectionBarEO& section,
                                                               double diameter, const hxr::CCurve2d& line)
{
    return offsetBeside(section, diameter, lineBarAlong(section, section.getNextBarID(), line));
}

const ZuSBELineBarEO* ZuSBEAlignBarPointOffsetRule::getAlignedLineBar(const ZuSBESectionBarEO& section,
                                                                      const ZuSBEPointBarEO& bar,
                                                                      const hxr::CCurve2d& line)
{
    return lineBarAlong(section, bar.getSBEID(), line);
}

bool ZuSBEAlignBarPointOffsetRule::getAlignBarPointOffsetForDrawLineBar(const ZuSBESectionBarEO* section,
                                                                        double& offset)
{
    if (missing(section, "pSBEEntityObj为空"))
        return false;
    return doLargestDiametersCount(*section) ? getDrawLineBarOffsetByAllPointBar(section, offset)
                                             : getDrawLineBarOffsetByRefPointBar(section, offset);
}

bool ZuSBEAlignBarPointOffsetRule::getDrawLineBarOffsetByAllPointBar(const ZuSBESectionBarEO* section,
                                                                     double& offset)
{
    if (missing(section, "pSBEEntityObj为空") || !section->getCurSBEBarInfo())
        return false;
    const double drawn = section->getCurSBEBarInfo()->getMaxDiameter();
    const double largest = section->getMaxLineBarDiameter();
    const bool isDrawnLarger = compareWithTolerance(largest, drawn, hxr::g_DistEpsilon) < 0;
    offset = ((isDrawnLarger ? drawn : largest) + section->getMaxPointBarDiameter()) / 2;
    return true;
}

bool ZuSBEAlignBarPointOffsetRule::getDrawLineBarOffsetByRefPointBar(const ZuSBESectionBarEO* section,
                                                                     double& offset)
{
    if (missing(section, "pSBEEntityObj为空"))
        return false;
    const double pointBar = section->getMaxPointBarDiameter(section->getCurBarArr());
    const ZuSBEBarInfoEO* drawn = section->getCurSBEBarInfo();
    offset = drawn ? (drawn->getMaxDiameter() + pointBar) / 2 : pointBar;
    return true;
}

bool ZuSBEAlignBarPointOffsetRule::getAlignBarPointOffsetForDrawPointPar(const ZuSBESectionBarEO* section,
                                                                         double& offset)
{
    if (missing(section, "pSBEEntityObj为空") || !section->getCurSBEBarInfo())
        return false;
    const double drawn = section->getCurSBEBarInfo()->getMaxDiameter();
    const QList<ZuSBELineBarEO*> lineBars = section->hitAlignBar(section->getCurDrawPointBar(), drawn);
    if (!lineBars.isEmpty()) {
        const double wrapped = section->getMaxPointBarDiameter(lineBars.first()->getbarArr());
        offset = (lineBars.first()->getMaxDiameter() + drawn / 2 + wrapped / 2) / 2;
    }
    return true;
}

QString ZuSBEAlignBarPointOffsetRule::getAlignOffsetSeg(const ZuSBESectionBarEO* section)
{
    if (missing(section, "pSBEEntityObj为空"))
        return {};
    return isColumnElementType(section->getElementType()) ? KW_LINE_SIDE_LEFT : KW_LINE_SIDE_RIGHT;
}

double ZuSBEAlignBarPointOffsetRule::getLineBarHookMaxDiameter(const ZuSBESectionBarEO* section,
                                                               const ZuSBELineBarEO* bar)
{
    if (missing(section, "pSBEEntityObj为空") || missing(bar, "pLineBar为空"))
        return 0;
    return doLargestDiametersCount(*section)
               ? section->getMaxPointBarDiameter() + section->getMaxLineBarDiameter()
               : bar->getMaxPointBarDiameter() + bar->getMaxDiameter();
}
