#include "DomainModel/BusinessRules/EditRule/ZuSBEAlignBarPointOffsetRule.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "StaticTexts/FormulaKeywords.h"

namespace {

bool doLargestDiametersCount(const ZuSBESectionBarEO& section)
{
    return isColumnOrRFElementType(section.getElementType());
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
    const double maxPointBarDiameter = section->getMaxPointBarDiameter();
    const QList<ZuSBELineBarEO*> lineBars = bar->getPointCount() > 0
                                                ? section->hitAlignBar(bar->getPoint(0), maxPointBarDiameter)
                                                : QList<ZuSBELineBarEO*>();
    offset = lineBars.isEmpty() ? maxPointBarDiameter
                                : (lineBars.first()->getMaxDiameter() + bar->getMaxDiameter()) / 2;
    return true;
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
