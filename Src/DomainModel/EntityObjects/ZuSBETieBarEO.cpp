#include "DomainModel/EntityObjects/ZuSBETieBarEO.h"

#include "Common/KMemoryStream.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBETieBarFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"

ZuSBETieBarEO::ZuSBETieBarEO(ZuSBEContext* context, int id, std::unique_ptr<ZuSBEBarInfoEO> info,
                             const QList<ZuSBESelectableObj*>& segments, int bizType,
                             double maxPointBarDiameter, ZuSBESectionBarEO* section, int firstPointBarID,
                             int secondPointBarID)
    : ZuSBELineBarEO(context, id, std::move(info), segments, bizType, maxPointBarDiameter, section),
      m_nFirstPointBarId(firstPointBarID), m_nSecondPointBarId(secondPointBarID)
{
    m_enClassType = TieBarClass;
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

QList<ZuSBESelectableObj*> ZuSBETieBarEO::getAssistObjs(const QStringList& formulas) const
{
    QList<ZuSBESelectableObj*> lines;
    if (missing(m_pSBEEntity, "m_pSBEEntity为空") ||
        missing(m_pSBEEntity->getSBEPolygonMgr(), "pSBEPolygonMgr为空"))
        return lines;
    for (const QString& formula : formulas) {
        ZuAssistLine* line = m_pSBEEntity->getSBEPolygonMgr()->getGeoLineByFormula(formula, true);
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
