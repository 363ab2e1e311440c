/*
 * Keeps the cover of each outline edge as a number and as a formula, in two lists that share the
 * edge index. Some kinds of member have further entries at the end for their virtual guide lines.
 * The lists are filled from a section default, changed per edge, and saved to or loaded from a
 * stream or section data. Both ways of loading finish by completing the formulas against the
 * covers.
 */
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"

#include "Common/KMemoryStream.h"
#include "Common/VSRText.h"
#include "DomainModel/BusinessRules/PolygonManager/Covers.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/ShortText.h"
#include "Rebar/IZuSectionBarModel.h"
#include "StaticTexts/FormulaKeywords.h"

#include <algorithm>

namespace {

constexpr double kDefaultGuideOffset = 25.0; // until the first calculation

} // namespace

void ZuSBEPolygonManager::syncSectionDefBhc(double value, const QString& formula)
{
    if (!m_pPoly)
        return;
    // Both lists must be empty first, because addMissingCovers leaves existing entries as they
    // are.
    m_bhcs.clear();
    m_bhcsFormula.clear();
    addMissingCovers(value, formula);
}

void ZuSBEPolygonManager::addMissingCovers(double value, const QString& formula)
{
    std::size_t count = getPolyLineCount();
    if (!missing(m_pSBEEntity, "m_pSBEEntity为空") && kindOf(m_pSBEEntity->getElementType()).hasVirtualLines)
        count += kVirtualGuideLines;
    // The larger of the two sizes counts, so a list is extended but not cut: with 4 edges, 3
    // covers grow to 4 and 6 covers stay 6.
    m_bhcs.resize(std::max(count, m_bhcs.size()), value);
    m_bhcsFormula.resize(std::max(count, m_bhcsFormula.size()), formula);
}

void ZuSBEPolygonManager::setOffsetForSeg(double value, const QString& formula, int index)
{
    setCover(m_bhcs, m_bhcsFormula, index, value, formula);
}

void ZuSBEPolygonManager::setOffsetForSeg(double value, int index)
{
    // Changes the number alone; the formula of the edge stays as it was.
    setOfEdge(m_bhcs, index, value);
}

void ZuSBEPolygonManager::setOffsetForSeg(const QString& formula, int index)
{
    setOfEdge(m_bhcsFormula, index, formula);
}

void ZuSBEPolygonManager::setMaxDiameterOffsetForSeg(double value)
{
    std::ranges::fill(m_bhcs, value);
}

double ZuSBEPolygonManager::getOffsetForSeg(int index) const
{
    return coverOf(m_bhcs, index);
}

QString ZuSBEPolygonManager::getBHCFormular(const QList<ZuSBESelectableObj*>& selected) const
{
    QString common;
    for (ZuSBESelectableObj* object : selected) {
        // An object that is not among the guide lines gives -1, so hasEdge is asked before the
        // index is used.
        const int index = m_guildLines.items().indexOf(dynamic_cast<ZuGuildLine*>(object));
        if (!hasEdge(m_bhcsFormula, index))
            continue;
        // Case and outer spaces do not count as a difference, and the common formula is returned
        // in this reduced form.
        const QString formula = lowerCase(trim(m_bhcsFormula[index]));
        if (common.isEmpty())
            common = formula;
        else if (formula != common)
            return {};
    }
    return common;
}

void ZuSBEPolygonManager::saveBHCFormulaToStream(KMemoryStream* stream) const
{
    if (missing(stream, "pStream为空"))
        return;
    // The loader reads in this same order: count, covers, count, formulas. Change both together.
    writeValue(*stream, int(m_bhcs.size()));
    for (double cover : m_bhcs)
        writeValue(*stream, cover);
    writeValue(*stream, int(m_bhcsFormula.size()));
    for (const QString& formula : m_bhcsFormula)
        saveStringToStream(stream, formula);
}

bool ZuSBEPolygonManager::loadBHCFormulaFromStream(KMemoryStream* stream)
{
    if (missing(stream, "pStream为空"))
        return false;
    m_bhcs.clear();
    m_bhcsFormula.clear();

    int count = 0;
    double cover = 0;
    readValue(*stream, count);
    // Ends at the first failed read, so a count larger than the stream's content adds no invented
    // covers.
    while (int(m_bhcs.size()) < count && readValue(*stream, cover))
        m_bhcs.push_back(cover);

    int formulaCount = 0;
    readValue(*stream, formulaCount);
    // With 4 covers read and a formula count of 3, no formula is read, since the two could not be
    // matched by index.
    if (formulaCount == int(m_bhcs.size())) {
        while (int(m_bhcsFormula.size()) < formulaCount && !stream->atEnd())
            m_bhcsFormula.push_back(getStringFromStream(stream));
    }
    completeFormulas(m_bhcs, m_bhcsFormula);
    return formulaCount > 0;
}

bool ZuSBEPolygonManager::loadBHCFormulaFromStream(const zu::IZuSectionBarData* data)
{
    if (missing(data, "pSectionData为空"))
        return false;
    m_bhcs = data->covers;
    if (m_bhcs.empty())
        m_bhcs.assign(getPolyLineCount(), kDefaultGuideOffset);
    m_bhcsFormula.clear();
    std::ranges::transform(data->coverFormulas, std::back_inserter(m_bhcsFormula), QString::fromStdWString);
    // Must precede addMissingCovers, which would give the default formula to a loaded cover that
    // lacks one.
    completeFormulas(m_bhcs, m_bhcsFormula);
    addMissingCovers(kDefaultGuideOffset, DEFAULT_GUIDE_OFFSET_FORMULA); // of edges that are new since then
    return !m_bhcsFormula.empty();
}
