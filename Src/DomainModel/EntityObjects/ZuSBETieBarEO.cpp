/*
 * Lays out a bar between two point bars, which it looks up by id in the section at each use
 * instead of holding pointers to them. A stored path is kept as long as its ends still lie on the
 * two bars. Once they don't, resetAssistObjs asks the formula rule for segments, has the polygon
 * manager make lines of them and puts these in place of the old ones. The ids come from the
 * constructor or from a stored record, and they are all that saveToStream writes.
 */
#include "DomainModel/EntityObjects/ZuSBETieBarEO.h"

#include "Common/KMemoryStream.h"
#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBETieBarFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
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

// The builder is not used; everything goes on to the constructor above.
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

// Called on a prototype, which stays unchanged and lends the new bar its context and section. The
// flag set at the end lets the stored path survive the first reset.
std::unique_ptr<ZuSBELineBarEO> ZuSBETieBarEO::loadFromStream(IZuSBEBarBuilder* builder,
                                                              const zu::IZuSectionLineBar* record) const
{
    if (missing(record, "pLineBar为空"))
        return nullptr;
    auto bar = std::make_unique<ZuSBETieBarEO>(m_pContext, builder, m_pSBEEntity);
    bar->m_nFirstPointBarId = record->firstPointBarId;
    bar->m_nSecondPointBarId = record->secondPointBarId;
    bar->takeStored(builder, *record);
    bar->m_isAsStored = true;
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
    // Once false, the flag stays false, because standsAsStored tests it first. From then on each
    // reset lays out the path anew.
    m_isAsStored = standsAsStored();
    if (m_isAsStored)
        return;
    const QList<ZuSBESelectableObj*> segments = getAssistObjs(ZuSBETieBarFormulaRule::getTieBarLinesFormula(
        getSBEBarInfo(), m_pSBEEntity, getRefPointBar(true), getRefPointBar(false)));
    if (!segments.isEmpty())
        replaceGeoObjs(segments);
}

bool ZuSBETieBarEO::standsAsStored() const
{
    if (!m_isAsStored || getLineCount() != 1)
        return false;
    const auto isAt = [this](QString place, const ZuSBEPointBarEO* bar) {
        // A bar is found only through the section, so a bar that isn't null also means that
        // m_pSBEEntity is set.
        ZuSBEPolygonManager* outline = bar ? m_pSBEEntity->getSBEPolygonMgr() : nullptr;
        hxr::CVec2<double> point;
        if (!outline || !outline->parsePoint(place, point))
            return false;
        // Any point of a row will do: the nearest one is taken, and it must match within
        // kLengthTolerance.
        const ZuAssistPoint* nearest = bar->getNearPoint(point);
        return nearest && nearest->point().IsEqualTo(point, kLengthTolerance);
    };
    // Split twice: the first part of the whole formula, freed of its braces, is itself a pair and
    // holds the two ends.
    const LineFormula ends(deleteBraces(LineFormula(getFormula(0)).first));
    // The order matters: a path that runs from the second bar to the first doesn't count as
    // standing, and is laid out again.
    return isAt(ends.first, getRefPointBar(true)) && isAt(ends.second, getRefPointBar(false));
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
    // A reader has to take the ids in this order, as nothing in the stream tells them apart.
    writeValue(*stream, m_nFirstPointBarId);
    writeValue(*stream, m_nSecondPointBarId);
}
