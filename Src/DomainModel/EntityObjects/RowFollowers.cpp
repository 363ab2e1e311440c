#include "DomainModel/EntityObjects/RowFollowers.h"

#include "DomainModel/EntityObjects/HoopWrap.h"
#include "DomainModel/EntityObjects/RowPoints.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "StaticTexts/FormulaKeywords.h"

#include <algorithm>
#include <set>
#include <vector>

namespace {

// Stands for a place while texts are exchanged: the new text can be that of another former place.
QString markOf(int place)
{
    return QString("{%1}").arg(place);
}

QStringList placesOf(const ZuSBEPointBarEO& row)
{
    QStringList places;
    for (const QString& formula : formulasOf(row.getGeoObjs()))
        places.append(deleteBraces(formula));
    return places;
}

// Where bars are not known by name, a line bar repeats the formulas of all its bars, and these can hold places of the
// row. The other bars stay where they are, and so does the line bar around them.
QStringList placesOfOtherBars(const ZuSBELineBarEO& lineBar, const ZuSBEPointBarEO& row,
                              const ZuSBESectionBarEO& section)
{
    QStringList places;
    for (const int id : lineBar.getbarArr()) {
        const ZuSBEPointBarEO* bar = section.getPointBarByID(id);
        if (bar && bar != &row)
            places += placesOf(*bar);
    }
    return places;
}

// The place that is nearest to the bar that has gone, of those that are not taken; -1 for none.
int nearestFree(int former, int formerCount, int count, const std::set<int>& taken)
{
    const double share = (former + 0.5) / formerCount;
    const auto distance = [&](int index) { return std::abs((index + 0.5) / count - share); };
    int nearest = -1;
    for (int i = 0; i < count; ++i) {
        if (!taken.contains(i) && (nearest < 0 || distance(i) < distance(nearest)))
            nearest = i;
    }
    return nearest;
}

// Where lines are not known by name, a bar beside a leg repeats the formula of that leg, before the line bar's id.
void takeBarsAlong(const ZuSBESectionBarEO& section, const ZuSBELineBarEO& lineBar, const QStringList& path)
{
    const QStringList former = formulasOf(lineBar.getGeoObjs());
    const QString touchingIt = QString(")|%1|").arg(lineBar.getSBEID());
    for (const ZuSBEBarEO* bar : section.getAllBars()) {
        for (ZuSBESelectableObj* object : bar->getGeoObjs()) {
            QString formula = formulaOf(object);
            const auto isBeside = [&](const QString& leg) { return formula.contains(leg + touchingIt); };
            const auto leg = std::ranges::find_if(former, isBeside);
            if (leg != former.end())
                setFormulaOf(object, formula.replace(*leg, path[leg - former.begin()]));
        }
    }
}

} // namespace

RowFollowers::RowFollowers(const ZuSBEPointBarEO& row) : m_formerPlaces(placesOf(row)) {}

void RowFollowers::follow(const ZuSBESectionBarEO& section, const ZuSBEPointBarEO& row) const
{
    if (row.getPointCount() < 2 || placesOf(row) == m_formerPlaces)
        return;
    for (ZuSBELineBarEO* lineBar : section.getLineBars())
        follow(section, *lineBar, row);
}

void RowFollowers::follow(const ZuSBESectionBarEO& section, ZuSBELineBarEO& lineBar,
                          const ZuSBEPointBarEO& row) const
{
    const QStringList otherBars = placesOfOtherBars(lineBar, row, section);
    QStringList path = formulasOf(lineBar.getGeoObjs());
    const int formerCount = m_formerPlaces.size();
    for (int i = 0; i < otherBars.size(); ++i)
        path.replaceInStrings(addBraces(otherBars[i]), markOf(formerCount + i));
    std::vector<int> held; // former places
    for (int i = 0; i < formerCount; ++i) {
        const bool isNameOfAnotherBar = !m_formerPlaces[i].contains(FORMULA_POINT_SEP);
        if (isNameOfAnotherBar || path.filter(m_formerPlaces[i]).isEmpty())
            continue;
        path.replaceInStrings(m_formerPlaces[i], markOf(i));
        held.push_back(i);
    }
    // One that found too few bars stands on the row's line until the row has all of its own again.
    const bool waitsForBars = !path.filter(addBraces(row.getMultiFormula()) + FORMULA_POINT_SEP).isEmpty();
    if (held.empty() || waitsForBars)
        return;

    const QStringList places = placesOf(row);
    std::set<int> taken;
    for (int i = 0; i < places.size(); ++i) {
        const QString name = row.getAssistPoint(i)->getName();
        if (std::ranges::any_of(path, [&](const QString& leg) { return runsThrough(leg, name); }))
            taken.insert(i);
    }
    const auto goesOnAt = [&](int former) {
        return formerPointAt(former, places.size(), formerCount, row.getHaveStartEnd());
    };
    std::ranges::stable_partition(held, [&](int former) { return goesOnAt(former) >= 0; });
    for (const int former : held) {
        int index = goesOnAt(former);
        if (index < 0 && path.size() == 1) { // it waits for its bar
            path.replaceInStrings(markOf(former), m_formerPlaces[former]);
            continue;
        }
        if (index < 0)
            index = nearestFree(former, formerCount, places.size(), taken);
        if (index < 0)
            return;
        taken.insert(index);
        path.replaceInStrings(markOf(former), places[index]);
    }
    for (int i = 0; i < otherBars.size(); ++i)
        path.replaceInStrings(markOf(formerCount + i), addBraces(otherBars[i]));
    if (lineBar.getClassType() != TieBarClass) // which is laid anew
        takeBarsAlong(section, lineBar, path);
    for (int i = 0; i < path.size(); ++i)
        lineBar.getAssistLine(i)->setFormula(path[i]);
}
