/*
 * Works out how far a bar stands from the line it is aligned to, for bars already placed and for
 * the one being drawn, whose description the section holds. Kinds of member with
 * largestDiametersCount take the largest diameters of the whole section, so that their line bars
 * share one offset; the others take the bar itself and the point bars it wraps. A point bar is set
 * touching the line bar found next to it. Where a method answers false, the offset keeps the value
 * the caller gave it.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBEAlignBarPointOffsetRule.h"

#include "DomainModel/EntityObjects/LineBarPath.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Touching.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "StaticTexts/FormulaKeywords.h"

#include <algorithm>

namespace {

// From the line through its point bars, for all legs
double offsetOfLineBar(const ZuSBESectionBarEO& section, const PlacedNow& bar)
{
    // The bar itself counts beside those of the section, as it can be thicker than all of them:
    // with 10 as the largest there and 12 for this bar, 12 is used. In the other case neither the
    // section's line bars nor its point bars matter, just what the bar wraps.
    return kindOf(section.getElementType()).largestDiametersCount
               ? aroundBars(std::max(section.getMaxLineBarDiameter(), bar.diameter),
                            section.getMaxPointBarDiameter())
               : aroundBars(bar.diameter, bar.wrapped);
}

double offsetOfPointBar(const ZuSBESectionBarEO& section, double diameter, const ZuSBELineBarEO* lineBar)
{
    // Without a line bar to touch, the largest point bar diameter of the section serves as the
    // offset.
    return lineBar ? touching(lineBar->getMaxDiameter(), diameter) : section.getMaxPointBarDiameter();
}

} // namespace

double ZuSBEAlignBarPointOffsetRule::getOffsetFromLine(const ZuSBESectionBarEO& section, const PlacedNow& bar,
                                                       const hxr::CCurve2d& line)
{
    // The line matters to point bars alone, where it leads to the line bar they touch.
    return bar.type == LineBar
               ? offsetOfLineBar(section, bar)
               : offsetOfPointBar(section, bar.diameter, getAlignedLineBar(section, bar.id, line));
}

const ZuSBELineBarEO* ZuSBEAlignBarPointOffsetRule::getAlignedLineBar(const ZuSBESectionBarEO& section,
                                                                      int pointBarID,
                                                                      const hxr::CCurve2d& line)
{
    // The section is searched around the middle of the line, within the largest point bar
    // diameter, and barAlong then chooses among the hits by the line and the id.
    return barAlong(line, section.hitAlignBar(middlePoint(&line), section.getMaxPointBarDiameter()),
                    pointBarID);
}

bool ZuSBEAlignBarPointOffsetRule::getAlignBarPointOffset(const ZuSBESectionBarEO* section,
                                                          const ZuSBELineBarEO* bar, double& offset)
{
    if (missing(section, "pSBEEntityObj为空") || missing(bar, "pLineBar为空"))
        return false;
    PlacedNow placed = placedNow(*bar);
    // Changes the copy, not the bar. If the bar was placed around 20 and one of its point bars now
    // has 25, the offset is worked out with 25.
    placed.wrapped = std::max(placed.wrapped, section->getMaxPointBarDiameter(bar->getbarArr()));
    offset = offsetOfLineBar(*section, placed);
    return true;
}

bool ZuSBEAlignBarPointOffsetRule::getAlignBarPointOffset(const ZuSBESectionBarEO* section,
                                                          const ZuSBEPointBarEO* bar, double& offset)
{
    if (missing(section, "pSBEEntityObj为空") || missing(bar, "pPointBar为空"))
        return false;
    // The first point stands for the whole bar. A bar without points finds no line bar, so
    // value(0) is null and the section's largest diameter decides.
    const QList<ZuSBELineBarEO*> lineBars =
        bar->getPointCount() > 0 ? section->hitAlignBar(bar->getPoint(0), section->getMaxPointBarDiameter())
                                 : QList<ZuSBELineBarEO*>();
    offset = offsetOfPointBar(*section, bar->getMaxDiameter(), lineBars.value(0));
    return true;
}

bool ZuSBEAlignBarPointOffsetRule::getAlignBarPointOffsetForDrawLineBar(const ZuSBESectionBarEO* section,
                                                                        double& offset)
{
    if (missing(section, "pSBEEntityObj为空"))
        return false;
    // The same choice as in offsetOfLineBar, made here for a bar that is not yet in the section.
    return kindOf(section->getElementType()).largestDiametersCount
               ? getDrawLineBarOffsetByAllPointBar(section, offset)
               : getDrawLineBarOffsetByRefPointBar(section, offset);
}

bool ZuSBEAlignBarPointOffsetRule::getDrawLineBarOffsetByAllPointBar(const ZuSBESectionBarEO* section,
                                                                     double& offset)
{
    if (missing(section, "pSBEEntityObj为空") || !section->getCurSBEBarInfo())
        return false;
    const double drawn = section->getCurSBEBarInfo()->getMaxDiameter();
    // The drawn bar is compared with those of the section, so a thicker one sets the offset before
    // it is added.
    offset = aroundBars(std::max(section->getMaxLineBarDiameter(), drawn), section->getMaxPointBarDiameter());
    return true;
}

bool ZuSBEAlignBarPointOffsetRule::getDrawLineBarOffsetByRefPointBar(const ZuSBESectionBarEO* section,
                                                                     double& offset)
{
    if (missing(section, "pSBEEntityObj为空"))
        return false;
    const double pointBar = section->getMaxPointBarDiameter(section->getCurBarArr());
    const ZuSBEBarInfoEO* drawn = section->getCurSBEBarInfo();
    // Unlike the variant for all point bars, this one also answers without a description, with the
    // diameter of the chosen point bars alone.
    offset = drawn ? aroundBars(drawn->getMaxDiameter(), pointBar) : pointBar;
    return true;
}

bool ZuSBEAlignBarPointOffsetRule::getAlignBarPointOffsetForDrawPointPar(const ZuSBESectionBarEO* section,
                                                                         double& offset)
{
    if (missing(section, "pSBEEntityObj为空") || !section->getCurSBEBarInfo())
        return false;
    const double drawn = section->getCurSBEBarInfo()->getMaxDiameter();
    const QList<ZuSBELineBarEO*> lineBars = section->hitAlignBar(section->getCurDrawPointBar(), drawn);
    // With no line bar near, the answer is still true but the offset stays as it was, so the
    // caller must set it beforehand.
    if (!lineBars.isEmpty())
        offset = touching(lineBars.first()->getMaxDiameter(), drawn);
    return true;
}

QString ZuSBEAlignBarPointOffsetRule::getAlignOffsetSeg(const ZuSBESectionBarEO* section)
{
    if (missing(section, "pSBEEntityObj为空"))
        return {};
    // Callers get one of the two side keywords, or an empty string without a section.
    return kindOf(section->getElementType()).revertsAlignSide ? KW_LINE_SIDE_RIGHT : KW_LINE_SIDE_LEFT;
}

double ZuSBEAlignBarPointOffsetRule::getLineBarHookMaxDiameter(const ZuSBESectionBarEO* section,
                                                               const ZuSBELineBarEO* bar)
{
    if (missing(section, "pSBEEntityObj为空") || missing(bar, "pLineBar为空"))
        return 0;
    // The offset reaches from the line through the point bars to one side, so a diameter takes it
    // twice: 18 gives 36.
    return 2 * offsetOfLineBar(*section, placedNow(*bar));
}
