/*
 * Turns two point bars into the formulas of the tie segments between them. Each bar becomes a
 * TieRow, with a curve if it has a multi formula, and both rows go to tieSegmentFormulas with an
 * optional spacing and a test for the side of a segment. Curves and side test both rely on the
 * outline manager of the section; nothing is kept between calls.
 */
#include "DomainModel/BusinessRules/FormulaRule/ZuSBETieBarFormulaRule.h"

#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "Geometry/CCoedgeList.h"

using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

namespace {

// A bar with an empty multi formula counts as a single one: its curve is null and the outline
// isn't asked.
TieRow tieRowOf(const ZuSBEPointBarEO& bar, const ZuSBESectionBarEO* section)
{
    return tieRowOf(bar, bar.getMultiFormula().isEmpty()
                             ? nullptr
                             : ZuSBETieBarFormulaRule::getPointBarCurve(&bar, section));
}

} // namespace

QStringList ZuSBETieBarFormulaRule::getTieBarLinesFormula(const ZuSBEBarInfoEO* info,
                                                          const ZuSBESectionBarEO* section,
                                                          const ZuSBEPointBarEO* firstBar,
                                                          const ZuSBEPointBarEO* secondBar)
{
    // A bar isn't tied to itself: the same pointer given twice yields an empty list, as a null one
    // does.
    if (missing(section, "pSBEEntityObj为空") || !info || !firstBar || !secondBar || firstBar == secondBar)
        return {};

    const auto isLeft = [section](const QString& segment) {
        return getAlignSegByLinesFormula({segment}, section) == AlignSideLeft;
    };
    // Without two spacings nullopt is passed, which stays distinct from a spacing of 0.
    const bool isSpaced = getBarInfoSpaceType(info) == TwoSpaces;
    return tieSegmentFormulas(tieRowOf(*firstBar, section), tieRowOf(*secondBar, section),
                              isSpaced ? std::optional(getTieBarInfoSpace(info)) : std::nullopt, isLeft);
}

EnAlignByPointSide ZuSBETieBarFormulaRule::getAlignSegByLinesFormula(const QStringList& lines,
                                                                     const ZuSBESectionBarEO* section)
{
    // Without an outline the answer is left.
    if (missing(section, "pSBEEntityObj为空") || missing(section->getSBEPolygonMgr(), "pSBEPolygonMgr为空"))
        return AlignSideLeft;
    const ZuSBEContext* context = section->getSBEContext();
    // A missing context means no reversal; it must be tested first, since kindOf reads from it.
    const bool revertSide =
        !missing(context, "pSBEContext为空") && kindOf(context->elementType).revertsAlignSide;
    ZuSBEPolygonManager* outline = section->getSBEPolygonMgr();
    const hxr::CRefPtr<hxr::CCoedgeList> path(outline->parseToWQNLines(lines));
    return ZuSBELineFormulaRule::getAlignSegByLinesFormula(path.get(), outline->getPolygon(), revertSide);
}

ZuSBEBarInfoSpaceType ZuSBETieBarFormulaRule::getBarInfoSpaceType(const ZuSBEBarInfoEO* info)
{
    return spaceTypeOf(info);
}

int ZuSBETieBarFormulaRule::getTieBarInfoSpace(const ZuSBEBarInfoEO* info)
{
    return info ? info->getSpace(1) : 0;
}

CurvePtr ZuSBETieBarFormulaRule::getPointBarCurve(const ZuSBEPointBarEO* bar,
                                                  const ZuSBESectionBarEO* section)
{
    if (missing(bar, "pSBEEntityObj为空") || missing(section, "pSBEEntityObj为空") ||
        missing(section->getSBEPolygonMgr(), "pSBEPolygonMgr为空"))
        return nullptr;
    // The parse works on a copy, so the bar's own text can't change. Its result isn't looked at:
    // if it sets no curve, the null that line starts with is returned.
    QString formula = bar->getMultiFormula();
    CurvePtr line;
    section->getSBEPolygonMgr()->parseLine(formula, line, placedNow(*bar));
    return line;
}

bool ZuSBETieBarFormulaRule::getSecondBarNeedReserveFlag(const ZuSBEPointBarEO* firstBar,
                                                         const ZuSBEPointBarEO* secondBar,
                                                         const ZuSBESectionBarEO* section)
{
    // Either curve can be null, as for a null bar, and is passed on like that.
    const CurvePtr line1 = getPointBarCurve(firstBar, section);
    const CurvePtr line2 = getPointBarCurve(secondBar, section);
    return runAgainstEachOther(line1.get(), line2.get());
}
