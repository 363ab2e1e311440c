#include "DomainModel/EntityObjects/RowFollowers.h"

#include "DomainModel/EntityObjects/HoopWrap.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/EntityObjects/ZuSBETieBarEO.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"

#include <QRegularExpression>

#include <algorithm>
#include <set>
#include <vector>

namespace {

// A line bar whose own bar has gone stands at the end of a way to another one. The way begins at "bar 2 of 0 to 6" of
// the row's line: that only tells which bar it was. No other formula has a stroke.
const QString kDetour = R"(((%1|%2/%3|SC)\(%4)\L)|E)";
const QRegularExpression kAnyDetour(
    R"(\(\((?:\w+|(\((?:[^()]++|(?1))*+\)))\|(?<index>\d+)/(?<last>\d+)\|SC\)\\(?<end>\w+|(?1))\\L\)\|E)");

// Stand for the place of a bar while texts are exchanged: the new text can be that of another former place.
QString markOf(const RowBar& bar)
{
    return QString("{%1/%2}").arg(bar.index).arg(bar.count);
}
QString markOf(int other) // bar or leg
{
    return QString("{%1}").arg(other);
}

struct MovedLeg // its formulas
{
    QString former;
    QString now;
};

QStringList placesOf(const ZuSBEPointBarEO& row)
{
    QStringList places;
    for (const QString& formula : formulasOf(row.getGeoObjs()))
        places.append(deleteBraces(formula));
    return places;
}

QStringList namesOf(const ZuSBEPointBarEO& row)
{
    QStringList names;
    for (int i = 0; i < row.getPointCount(); ++i)
        names.append(row.getAssistPoint(i)->getName());
    return names;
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

// All at once: a leg can stand now where another one stood. Legs themselves have moved already.
void replaceLegsIn(QString& formula, const std::vector<MovedLeg>& legs)
{
    std::vector<int> held;
    for (int i = 0; i < int(legs.size()); ++i) {
        if (formula.size() <= legs[i].former.size() || !formula.contains(legs[i].former))
            continue;
        formula.replace(legs[i].former, markOf(i));
        held.push_back(i);
    }
    for (const int i : held)
        formula.replace(markOf(i), legs[i].now);
}

// There a bar beside a leg repeats the formula of that leg, too.
void takeAlong(const ZuSBESectionBarEO& section, const std::vector<MovedLeg>& legs)
{
    if (legs.empty())
        return;
    for (const ZuSBEBarEO* bar : section.getAllBars()) {
        for (ZuSBESelectableObj* object : bar->getGeoObjs()) {
            QString formula = formulaOf(object);
            replaceLegsIn(formula, legs);
            setFormulaOf(object, formula);
        }
    }
}

QString lineOf(const QString& place)
{
    QString line, share, none, keyword;
    splitPointFormula(place, line, share, none, keyword);
    return line;
}

// The place that is nearest to the bar that has gone, of those that are not taken; -1 for none.
int nearestFree(const RowBar& gone, int count, const std::set<int>& taken)
{
    const double share = (gone.index + 0.5) / gone.count;
    const auto distance = [&](int index) { return std::abs((index + 0.5) / count - share); };
    int nearest = -1;
    for (int i = 0; i < count; ++i) {
        if (!taken.contains(i) && (nearest < 0 || distance(i) < distance(nearest)))
            nearest = i;
    }
    return nearest;
}

} // namespace

RowFollowers::RowFollowers(const ZuSBEPointBarEO& row)
    : m_formerPlaces(placesOf(row)), m_formerNames(namesOf(row)), m_startEnd(row.getHaveStartEnd())
{
}

bool RowFollowers::follow(ZuSBESectionBarEO& section, const ZuSBEPointBarEO& row) const
{
    if (row.getPointCount() == 0 || placesOf(row) == m_formerPlaces)
        return false;
    bool hasOlderFollower = false;
    std::vector<MovedLeg> movedLegs;
    for (ZuSBELineBarEO* lineBar : section.getLineBars()) {
        const QStringList formerLegs = formulasOf(lineBar->getGeoObjs());
        if (!follow(*lineBar, row, placesOfOtherBars(*lineBar, row, section)))
            continue;
        hasOlderFollower |= lineBar->getSBEID() < row.getSBEID();
        if (lineBar->getClassType() == TieBarClass) // which is laid anew
            continue;
        for (int i = 0; i < formerLegs.size(); ++i) {
            if (const QString leg = lineBar->getFormula(i); leg != formerLegs[i])
                movedLegs.push_back({formerLegs[i], leg});
        }
    }
    takeAlong(section, movedLegs);
    return hasOlderFollower;
}

bool RowFollowers::follow(ZuSBELineBarEO& lineBar, const ZuSBEPointBarEO& row,
                          const QStringList& otherBars) const
{
    QStringList path = formulasOf(lineBar.getGeoObjs());
    for (int i = 0; i < otherBars.size(); ++i)
        path.replaceInStrings(addBraces(otherBars[i]), markOf(i));
    const std::map<RowBar, QString> marked = markBars(path);
    if (marked.empty())
        return false;

    const QStringList places = placesOf(row);
    const QStringList names = namesOf(row);
    std::set<int> taken;
    for (int i = 0; i < names.size(); ++i) {
        if (std::ranges::any_of(path, [&](const QString& leg) { return runsThrough(leg, names[i]); }))
            taken.insert(i);
    }
    const auto goesOnAt = [&](const RowBar& bar) {
        return formerPointAt(bar.index, places.size(), bar.count, row.getHaveStartEnd());
    };
    const auto stand = [&](const RowBar& bar, const QString& formula, int index) {
        taken.insert(index);
        path.replaceInStrings(markOf(bar), formula);
    };
    for (const auto& [bar, formerPlace] : marked) {
        if (const int index = goesOnAt(bar); index >= 0)
            stand(bar, places[index], index);
    }
    auto* tie = dynamic_cast<ZuSBETieBarEO*>(&lineBar);
    const bool isTypedDownToOneBar = row.getIsByNum() && places.size() == 1; // as if the others were deleted
    for (const auto& [bar, formerPlace] : marked) {
        if (goesOnAt(bar) >= 0)
            continue;
        int next = isTypedDownToOneBar ? -1 : nearestFree(bar, places.size(), taken);
        if (next < 0 && tie) // its segments can lie on one another
            next = nearestFree(bar, places.size(), {});
        stand(bar,
              kDetour.arg(addBraces(row.getMultiFormula()), QString::number(bar.index),
                          QString::number(bar.count - 1), next < 0 ? formerPlace : places[next]),
              next);
    }
    for (int i = 0; i < otherBars.size(); ++i)
        path.replaceInStrings(markOf(i), addBraces(otherBars[i]));
    for (int i = 0; i < path.size(); ++i)
        lineBar.getAssistLine(i)->setFormula(path[i]);
    if (tie)
        tie->keepOpposite(row);
    return true;
}

std::map<RowBar, QString> RowFollowers::markBars(QStringList& path) const
{
    std::map<RowBar, QString> marked;
    for (QString& leg : path) {
        QRegularExpressionMatch detour;
        for (int from = 0; leg.contains('/') && (detour = kAnyDetour.match(leg, from)).hasMatch();) {
            from = detour.capturedStart();
            QString end = deleteBraces(detour.captured("end"));
            if (const int named = m_formerNames.indexOf(end); named >= 0)
                end = m_formerPlaces[named];
            if (lineOf(end) != lineOf(m_formerPlaces.value(0))) {
                ++from; // of another row, whose line can hang on this one
                continue;
            }
            const RowBar bar{detour.captured("index").toInt(), detour.captured("last").toInt() + 1};
            leg.replace(from, detour.capturedLength(), markOf(bar));
            marked[bar] = end;
        }
    }
    for (int i = 0; i < m_formerPlaces.size(); ++i) {
        const QString& place = m_formerPlaces[i];
        const bool isNameOfAnotherBar = !place.contains('|');
        if (isNameOfAnotherBar || path.filter(place).isEmpty())
            continue;
        const RowBar bar = inShortestRow({i, m_formerPlaces.size()}, m_startEnd);
        path.replaceInStrings(place, markOf(bar));
        marked[bar] = place;
    }
    return marked;
}
