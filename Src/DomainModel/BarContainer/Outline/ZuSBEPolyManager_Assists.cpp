/*
 * Creates, finds, recalculates and deletes the assist points and lines of a container. The work is
 * done by functions that receive an AssistObjects bundle, which assistObjects puts together anew
 * for each call. The lists own the objects while the formula tables only borrow them, so an object
 * has to leave its table before its list lets go of it.
 */
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"

#include "DomainModel/BusinessRules/PolygonManager/AssistObjects.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "StaticTexts/FormulaKeywords.h"

#include <QSet>

#include <algorithm>

namespace {

constexpr double kBeyondAnySection = 100000;

// By object, in one pass: a point whose formula failed has another one than it is known by.
template <class Object>
void deleteAssists(OwningList<Object>& assists, QHash<QString, Object*>& byFormula)
{
    // Guide objects stand in the same table, so it cannot simply be emptied: only entries that
    // point to an object of this list go.
    const QSet<const Object*> doomed(assists.begin(), assists.end());
    for (auto entry = byFormula.begin(); entry != byFormula.end();)
        entry = doomed.contains(*entry) ? byFormula.erase(entry) : std::next(entry);
    assists.clear();
}

} // namespace

ZuAssistPoint* ZuSBEPolyManager::getGeoPointByFormula(const QString& formula, bool create)
{
    // A mere lookup: nothing is evaluated, and an unknown formula gives null.
    if (!create)
        return m_formulaToPoint.value(deleteBraces(formula));
    AssistObjects assists = assistObjects();
    ZuAssistPoint* point = provideAssistPoint(assists, formula);
    // A formula that just fails returns null quietly; the second check is reached only when the
    // container is absent too.
    if (!point && missing(m_pBarContainer, "m_pBarContainer为空"))
        missing(point, "pResult为空");
    return point;
}

ZuAssistLine* ZuSBEPolyManager::getGeoLineByFormula(const QString& formula, bool create, const PlacedNow& bar)
{
    AssistObjects assists = assistObjects(bar);
    return create ? provideAssistLine(assists, formula) : m_formulaToLine.value(deleteBraces(formula));
}

ZuAssistPoint* ZuSBEPolyManager::createAssistPointByFormula(hxr::CVec2<double> point, const QString& formula)
{
    // A point already known by this formula is reused, so it moves to the given place as well.
    ZuAssistPoint* kept = getGeoPointByFormula(formula, true);
    if (kept)
        kept->setPoint(point); // wins over the place that the formula gives
    return kept;
}

QList<hxr::CVec2<double>> ZuSBEPolyManager::getIntersectPtsByLine(hxr::CCurve2d* srcLine,
                                                                  const QStringList& formulas)
{
    if (missing(srcLine, "pSrcLine为空"))
        return {};
    // Both ends are lengthened, so that lines beyond the original curve are crossed too.
    for (const bool atEnd : {false, true})
        srcLine->Extend(kBeyondAnySection, atEnd);

    QList<hxr::CVec2<double>> points;
    CrossingFinder finder(*srcLine);
    finder.appendCrossings(m_guildLines, points);
    finder.appendCrossings(m_assistLines, points);
    // Of three formulas the first two are used; with one or none, std::max keeps the length at 0
    // and the loop does not run. Each formula is a copy, since parsing may rewrite it.
    for (QString formula : formulas.mid(0, std::max(formulas.size() - 1, 0))) {
        hxr::CRefPtr<hxr::CCurve2d> curve;
        if (parseLine(formula, curve))
            finder.appendCrossings(curve.get(), points);
    }
    return points;
}

void ZuSBEPolyManager::recalc(ZuSBESelectableObj* object, const PlacedNow& bar)
{
    if (tryRecalc(object, bar) || !object)
        return;
    AssistObjects assists = assistObjects(bar);
    recalcAssistObject(assists, object);
}

bool ZuSBEPolyManager::tryRecalc(ZuSBESelectableObj* object, const PlacedNow& bar)
{
    if (missing(object, "pObj为空"))
        return false;
    forgetAlignedLine(*object);
    AssistObjects assists = assistObjects(bar);
    // The boxes are lent to the bundle and taken back afterwards, so they last from one call to
    // the next without being copied. Leaving the function between the two swaps would lose them.
    assists.lineBoxes.swap(m_lineBoxes);
    const bool isPlaced = tryRecalcAssistObject(assists, object);
    assists.lineBoxes.swap(m_lineBoxes);
    return isPlaced;
}

// Line bars of different thickness have the same formula beside the same bars: each is laid out for itself.
void ZuSBEPolyManager::forgetAlignedLine(const ZuSBESelectableObj& object)
{
    const auto* line = dynamic_cast<const ZuAssistLine*>(&object);
    if (!line || !line->formula().endsWith(KW_ALIGN_POINT_BAR_LINE))
        return;
    // The entry goes even if it is this very line. Another line under the same formula is removed
    // as well, so pointers to it must not be used after this.
    ZuAssistLine* former = m_formulaToLine.take(line->formula());
    if (former && former != line) {
        m_assistLines.remove(former);
        // The boxes belong to the first lines by position, and a removal shifts the lines behind
        // it.
        m_lineBoxes.clear();
    }
}

void ZuSBEPolyManager::clearAllAssists()
{
    deleteAssistPoints();
    deleteAssistLines();
    // Numbering can restart at 0 only because both lists are empty by now.
    m_assistPointID = m_assistLineID = 0;
}

void ZuSBEPolyManager::deleteAssistPoints()
{
    deleteAssists(m_assistPoints, m_formulaToPoint);
}

void ZuSBEPolyManager::deleteAssistLines()
{
    deleteAssists(m_assistLines, m_formulaToLine);
    m_lineBoxes.clear();
}

AssistObjects ZuSBEPolyManager::assistObjects(const PlacedNow& bar)
{
    return {.points = m_assistPoints,
            .lines = m_assistLines,
            .nextPointID = m_assistPointID,
            .nextLineID = m_assistLineID,
            .pointByName = m_nameToPoint,
            .lineByName = m_nameToLine,
            .pointByFormula = m_formulaToPoint,
            .lineByFormula = m_formulaToLine,
            .elementType = elementType(),
            .scope = *this,
            .bar = bar,
            .makesPoints = m_pBarContainer != nullptr};
}
