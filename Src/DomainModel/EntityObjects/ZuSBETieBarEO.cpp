#include "DomainModel/EntityObjects/ZuSBETieBarEO.h"

#include "Common/KMemoryStream.h"
#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBETieBarFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "Rebar/IZuSectionBarModel.h"

ZuSBETieBarEO::ZuSBETieBarEO(ZuSBEContext* context, int id, std::unique_ptr<ZuSBEBarInfoEO> info,
                             const QList<ZuSBESelectableObj*>& segments, int bizType,
                             double maxPointBarDiameter, ZuSBESectionBarEO* section, int firstPointBarID,
                             int secondPointBarID)
    : ZuSBELineBarEO(context, id, std::move(info), segments, bizType, maxPointBarDiameter, section),
      m_nFirstPointBarId(firstPointBarID), m_nSecondPointBarId(secondPointBarID)
{
    m_enClassType = TieBarClass;
}

ZuSBETieBarEO::ZuSBETieBarEO(ZuSBEContext* context, IZuSBEBarBuilder*, int id,
                             std::unique_ptr<ZuSBEBarInfoEO> info, const QList<ZuSBESelectableObj*>& segments,
                             int bizType, double maxPointBarDiameter, ZuSBESectionBarEO* section,
                             int firstPointBarID, int secondPointBarID)
    : ZuSBETieBarEO(context, id, std::move(info), segments, bizType, maxPointBarDiameter, section,
                    firstPointBarID, secondPointBarID)
{
}

ZuSBETieBarEO::ZuSBETieBarEO(ZuSBEContext* context, IZuSBEBarBuilder* builder, ZuSBESectionBarEO* section)
    : ZuSBELineBarEO(context, builder, section)
{
    m_enClassType = TieBarClass;
}

std::unique_ptr<ZuSBELineBarEO> ZuSBETieBarEO::loadFromStream(IZuSBEBarBuilder* builder,
                                                              const zu::IZuSectionLineBar* record) const
{
    if (missing(record, "pLineBar为空"))
        return nullptr;
    auto bar = std::make_unique<ZuSBETieBarEO>(m_pContext, builder, m_pSBEEntity);
    bar->m_nFirstPointBarId = record->firstPointBarId;
    bar->m_nSecondPointBarId = record->secondPointBarId;
    bar->takeStored(builder, *record);
    return bar;
}

ZuSBEPointBarEO* ZuSBETieBarEO::getRefPointBar(bool first) const
{
    if (missing(m_pSBEEntity, "m_pSBEEntity为空"))
        return nullptr;
    return m_pSBEEntity->getPointBarByID(first ? m_nFirstPointBarId : m_nSecondPointBarId);
}

void ZuSBETieBarEO::resetAssistObjs(ZuSBESectionBarEO*)
{
    const QList<ZuSBESelectableObj*> segments = getAssistObjs(ZuSBETieBarFormulaRule::getTieBarLinesFormula(
        getSBEBarInfo(), m_pSBEEntity, getRefPointBar(true), getRefPointBar(false)));
    if (!segments.isEmpty())
        replaceGeoObjs(segments);
}

void ZuSBETieBarEO::keepOpposite(const ZuSBEPointBarEO& row)
{
    const bool isFirst = getRefPointBar(true) == &row;
    const bool isSecond = getRefPointBar(false) == &row;
    const bool tiesSingleBar = getLineCount() < 2; // which can stand anywhere
    if (isFirst == isSecond || getRefPointBar(isSecond) || tiesSingleBar)
        return;

    const auto endsOf = [this](int leg) {
        const LineFormula ends(deleteBraces(LineFormula(getFormula(leg)).first));
        return std::pair(ends.first, ends.second);
    };
    const auto [first, second] = endsOf(0);
    QString lostLine, place, none, keyword;
    splitPointFormula(deleteBraces(isFirst ? second : first), lostLine, place, none, keyword);
    hxr::CRefPtr<hxr::CCurve2d> curve;
    QString canonical = lostLine;
    if (keyword != KW_SCALE_POINT || !m_pSBEEntity->getSBEPolygonMgr()->parseLine(canonical, curve))
        return;
    const bool isReversed =
        runAgainstEachOther(ZuSBETieBarFormulaRule::getPointBarCurve(&row, m_pSBEEntity).get(), curve.get());

    for (int i = 0; i < getLineCount(); ++i) {
        auto [end, lostEnd] = endsOf(i);
        if (isSecond)
            std::swap(end, lostEnd);
        const double share =
            strToFloat(end.left(end.lastIndexOf(KW_SCALE_POINT)).section(FORMULA_POINT_SEP, -1));
        const QString opposite = getScalePointFormula(deleteBraces(lostLine), isReversed ? 1 - share : share);
        getAssistLine(i)->setFormula(getFormula(i).replace(lostEnd, addBraces(opposite)));
    }
}

QList<ZuSBESelectableObj*> ZuSBETieBarEO::getAssistObjs(const QStringList& formulas) const
{
    QList<ZuSBESelectableObj*> lines;
    if (missing(m_pSBEEntity, "m_pSBEEntity为空") ||
        missing(m_pSBEEntity->getSBEPolygonMgr(), "pSBEPolygonMgr为空"))
        return lines;
    for (const QString& formula : formulas) {
        ZuAssistLine* line = m_pSBEEntity->getSBEPolygonMgr()->createGeoLine(formula, placedNow(*this));
        if (!line)
            break;
        lines.append(line);
    }
    return lines;
}

void ZuSBETieBarEO::saveToStream(KMemoryStream* stream) const
{
    if (missing(stream, "aStream为空"))
        return;
    writeValue(*stream, m_nFirstPointBarId);
    writeValue(*stream, m_nSecondPointBarId);
}
