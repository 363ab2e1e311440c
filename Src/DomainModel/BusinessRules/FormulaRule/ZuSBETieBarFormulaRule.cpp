#include "DomainModel/BusinessRules/FormulaRule/ZuSBETieBarFormulaRule.h"

#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"
#include "Geometry/CCoedgeList.h"
#include "StaticTexts/FormulaKeywords.h"

using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

namespace {

TieRow tieRowOf(const ZuSBEPointBarEO& bar, const ZuSBESectionBarEO* section)
{
    return tieRowOf(bar, bar.getMultiFormula().isEmpty()
                             ? nullptr
                             : ZuSBETieBarFormulaRule::getPointBarCurve(&bar, section));
}

QStringList formulasBetween(const TieRow& first, const TieRow& second, const ZuSBEBarInfoEO* info,
                            const ZuSBESectionBarEO* section)
{
    const auto isLeft = [section](const QString& segment) {
        return ZuSBETieBarFormulaRule::getAlignSegByLinesFormula({segment}, section) == AlignSideLeft;
    };
    const bool isSpaced = ZuSBETieBarFormulaRule::getBarInfoSpaceType(info) == TwoSpaces;
    return tieSegmentFormulas(
        first, second,
        isSpaced ? std::optional(ZuSBETieBarFormulaRule::getTieBarInfoSpace(info)) : std::nullopt, isLeft);
}

} // namespace

QStringList ZuSBETieBarFormulaRule::getTieBarLinesFormula(const ZuSBEBarInfoEO* info,
                                                          const ZuSBESectionBarEO* section,
                                                          const ZuSBEPointBarEO* firstBar,
                                                          const ZuSBEPointBarEO* secondBar)
{
    if (missing(section, "pSBEEntityObj为空") || !info || !firstBar || !secondBar || firstBar == secondBar)
        return {};

    return formulasBetween(tieRowOf(*firstBar, section), tieRowOf(*secondBar, section), info, section);
}

QStringList ZuSBETieBarFormulaRule::getLinesToFormerRow(const ZuSBEBarInfoEO* info,
                                                        const ZuSBESectionBarEO& section,
                                                        const ZuSBEPointBarEO& otherRow, GoneRow goneRow,
                                                        const QString& formerSegment)
{
    const LineFormula segment(deleteBraces(LineFormula(formerSegment).first));
    QString line, share, none, keyword;
    splitPointFormula(deleteBraces(goneRow == GoneRow::First ? segment.first : segment.second), line, share,
                      none, keyword);
    ZuSBEPolygonManager* outline = section.getSBEPolygonMgr();
    if (keyword != KW_SCALE_POINT || otherRow.getMultiFormula().isEmpty())
        return {};

    const TieRow other = tieRowOf(otherRow, &section);
    TieRow gone = other; // as many places
    gone.id = ZuSBEBarEO::kNoID;
    gone.lineFormula = deleteBraces(line);
    gone.line = nullptr;
    outline->parseLine(line, gone.line);
    gone.points.clear();
    for (QString place : formulasOf(other.points)) {
        if (ZuAssistPoint* point =
                outline->getGeoPointByFormula(place.replace(other.lineFormula, gone.lineFormula), true))
            gone.points.append(point);
    }
    return goneRow == GoneRow::First ? formulasBetween(gone, other, info, &section)
                                     : formulasBetween(other, gone, info, &section);
}

EnAlignByPointSide ZuSBETieBarFormulaRule::getAlignSegByLinesFormula(const QStringList& lines,
                                                                     const ZuSBESectionBarEO* section)
{
    if (missing(section, "pSBEEntityObj为空") || missing(section->getSBEPolygonMgr(), "pSBEPolygonMgr为空"))
        return AlignSideLeft;
    const ZuSBEContext* context = section->getSBEContext();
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
    QString formula = bar->getMultiFormula();
    CurvePtr line;
    section->getSBEPolygonMgr()->parseLine(formula, line, placedNow(*bar));
    return line;
}

bool ZuSBETieBarFormulaRule::getSecondBarNeedReserveFlag(const ZuSBEPointBarEO* firstBar,
                                                         const ZuSBEPointBarEO* secondBar,
                                                         const ZuSBESectionBarEO* section)
{
    const CurvePtr line1 = getPointBarCurve(firstBar, section);
    const CurvePtr line2 = getPointBarCurve(secondBar, section);
    return runAgainstEachOther(line1.get(), line2.get());
}
