/*
 * Connects the manager with the evaluation of formulas. The parse methods pass their text on with
 * this manager as the scope and, unless a bar is given, with the drawn bar. The queries further
 * down answer for that scope: which point or line a text stands for, which crossing comes first,
 * how far a bar is set off from a line. Lookups depend on m_bUseBarAssistNames and
 * m_nameToFormulaList, which recalcBarAssist sets for the length of one recalculation.
 */
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEAlignBarPointOffsetRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManagerRule.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "StaticTexts/FormulaKeywords.h"

namespace {

// A name that is about to vanish gives way to its formula, which can be such a name again.
template <class Object>
Object* findByName(const QHash<QString, Object*>& objects, const QStringList& vanishing, QString& formula)
{
    // The text changes along with the object found. If A and B vanish, A stands for B and B for X,
    // then A becomes B and then X, and X is looked up last.
    Object* named = objects.value(formula);
    for (int replaced = 0; named && vanishing.contains(formula); ++replaced) {
        // A chain without repetition replaces each vanishing name at most once. With A and B
        // standing for one another, the third round finds two replacements done and gives up
        // instead of looping forever.
        if (replaced == vanishing.size()) // they stand for one another
            return nullptr;
        formula = deleteBraces(named->formula());
        named = objects.value(formula);
    }
    return named;
}

} // namespace

PlacedNow ZuSBEPolygonManager::drawnBar() const
{
    // Without a section, a default place stands in for the bar.
    return m_pSBEEntity ? m_pSBEEntity->drawnBar() : PlacedNow();
}

bool ZuSBEPolygonManager::parsePoint(QString& formula, hxr::CVec2<double>& point)
{
    return parsePoint(formula, point, drawnBar());
}

bool ZuSBEPolygonManager::parsePoint(QString& formula, hxr::CVec2<double>& point, const PlacedNow& bar)
{
    return parsePointFormula(*this, formula, point, bar);
}

bool ZuSBEPolygonManager::parseLine(QString& formula, hxr::CRefPtr<hxr::CCurve2d>& curve)
{
    return parseLine(formula, curve, drawnBar());
}

bool ZuSBEPolygonManager::parseLine(QString& formula, hxr::CRefPtr<hxr::CCurve2d>& curve,
                                    const PlacedNow& bar)
{
    return parseLineFormula(*this, formula, curve, bar);
}

bool ZuSBEPolygonManager::parseToWQNPoint(QString& formula, hxr::CVec2<double>& point)
{
    return tryPointFormula(*this, formula, point, drawnBar());
}

hxr::CCoedgeList* ZuSBEPolygonManager::parseToWQNLines(const QStringList& formulas)
{
    return parseToWQNLines(formulas, drawnBar());
}

hxr::CCoedgeList* ZuSBEPolygonManager::parseToWQNLines(const QStringList& formulas, const PlacedNow& bar)
{
    return parseLineFormulas(*this, formulas, bar);
}

bool ZuSBEPolygonManager::isMidPt(const ZuAssistPoint* point) const
{
    return !missing(point, "pAssistPoint为空") && point->pType() == KW_MID_POINT;
}

const ZuAssistPoint* ZuSBEPolygonManager::findPoint(QString& formula) const
{
    const ZuAssistPoint* named = findByName(m_pointByName, m_nameToFormulaList, formula);
    // While names are vanishing, the search ends here even without a result: a formula that has
    // just replaced a name must not be turned into a name again below.
    if (named || !m_nameToFormulaList.isEmpty())
        return named;
    const ZuAssistPoint* known = m_pointByFormula.value(formula);
    // With bar names in use, the text becomes the name of the known point, provided that it
    // contains the prefix. Otherwise just guide points are written by name, and other known points
    // keep their formula.
    if (m_bUseBarAssistNames) {
        if (known && known->getName().contains(POINT_NAME_PREFIX))
            formula = known->getName();
    } else if (const auto* guidePoint = dynamic_cast<const ZuGuildPoint*>(known)) {
        formula = guidePoint->name();
    }
    return known;
}

const ZuAssistLine* ZuSBEPolygonManager::findLine(QString& formula) const
{
    const ZuAssistLine* named = findByName(m_lineByName, m_nameToFormulaList, formula);
    if (named || !m_nameToFormulaList.isEmpty())
        return named;
    const ZuAssistLine* known = m_lineByFormula.value(formula);
    // Lines have no second case as points do: without bar names, the text stays a formula even for
    // a known line.
    if (known && m_bUseBarAssistNames && known->getName().contains(LINE_NAME_PREFIX))
        formula = known->getName();
    return known;
}

bool ZuSBEPolygonManager::canEvaluatePoints() const
{
    return !missing(m_pSBEEntity, "m_pSBEEntity为空");
}

FormulaWriting ZuSBEPolygonManager::formulaWriting() const
{
    return {.namesKnownOperands = true, .bracketsPoints = false, .rewritesCorners = true};
}

CrossingOrder ZuSBEPolygonManager::crossingOrder() const
{
    // A manager without a section still gets an order, the one that the rule gives for
    // Elment_None.
    return ZuSBEPolygonManagerRule::getCrossingOrder(m_pSBEEntity ? m_pSBEEntity->getElementType()
                                                                  : Elment_None);
}

bool ZuSBEPolygonManager::getAlignDistance(const PlacedNow& bar, const hxr::CCurve2d& line, const QString&,
                                           const QString&, double& distance) const
{
    if (missing(m_pSBEEntity, "m_pSBEEntity为空"))
        return false;
    // The distance comes from the section, the bar's place and the line alone; the two texts are
    // not used. Without a section, distance is left as it was.
    distance = ZuSBEAlignBarPointOffsetRule::getOffsetFromLine(*m_pSBEEntity, bar, line);
    return true;
}

QString ZuSBEPolygonManager::getAlignSide() const
{
    return ZuSBEAlignBarPointOffsetRule::getAlignOffsetSeg(m_pSBEEntity);
}

double ZuSBEPolygonManager::getArcFactor() const
{
    return ZuSBEPolygonManagerRule::getArcLineBarOffsetCoefficient(m_pSBEEntity->getElementType());
}
