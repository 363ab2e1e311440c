#include "DomainModel/EntityObjects/RowFollowers.h"

#include "DomainModel/EntityObjects/HoopWrap.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/EntityObjects/ZuSBETieBarEO.h"
#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"

#include <algorithm>
#include <set>

namespace {

constexpr ushort kFirstMark = 0xE000; // for private use: in no formula

// Stands for a former place while its text is exchanged: the new text can be that of another former place.
QChar markOf(int formerIndex)
{
    return QChar(ushort(kFirstMark + formerIndex));
}

QStringList namesOf(const ZuSBEPointBarEO& row)
{
    QStringList names;
    for (int i = 0; i < row.getPointCount(); ++i)
        names.append(row.getAssistPoint(i)->getName());
    return names;
}

// The place that is nearest to the former one, of those that are not taken.
int nearestFree(int formerIndex, int formerCount, int count, const std::set<int>& taken)
{
    const double share = (formerIndex + 0.5) / formerCount;
    const auto distance = [&](int index) { return std::abs((index + 0.5) / count - share); };
    int nearest = -1;
    for (int i = 0; i < count; ++i) {
        const bool isFree = !taken.contains(i) || int(taken.size()) == count;
        if (isFree && (nearest < 0 || distance(i) < distance(nearest)))
            nearest = i;
    }
    return nearest;
}

} // namespace

RowFollowers::RowFollowers(const ZuSBEPointBarEO& row)
    : m_row(row), m_formerPlaces(formulasOf(row.getGeoObjs())), m_formerNames(namesOf(row))
{
}

void RowFollowers::follow(ZuSBESectionBarEO& section) const
{
    if (m_row.getPointCount() == 0 || formulasOf(m_row.getGeoObjs()) == m_formerPlaces)
        return;
    for (ZuSBELineBarEO* lineBar : section.getLineBars()) {
        auto* tie = dynamic_cast<ZuSBETieBarEO*>(lineBar);
        if (!tie || !tie->layBesideLastRow(m_row))
            follow(*lineBar);
    }
}

void RowFollowers::follow(ZuSBELineBarEO& lineBar) const
{
    QStringList path = formulasOf(lineBar.getGeoObjs());
    std::vector<int> held; // former places
    for (int i = 0; i < m_formerPlaces.size(); ++i) {
        if (path.filter(m_formerPlaces[i]).isEmpty())
            continue;
        held.push_back(i);
        path.replaceInStrings(m_formerPlaces[i], markOf(i));
    }
    if (held.empty())
        return;

    const QStringList names = namesOf(m_row);
    std::set<int> taken;
    for (int i = 0; i < names.size(); ++i) {
        if (std::ranges::any_of(path, [&](const QString& leg) { return runsThrough(leg, names[i]); }))
            taken.insert(i);
    }
    const auto goesOnAt = [&](int former) { // -1 also for a bar that was stored without a name
        const QString& name = m_formerNames[former];
        return name.isEmpty() ? -1 : names.indexOf(name);
    };
    std::ranges::stable_partition(held, [&](int former) { return goesOnAt(former) >= 0; });
    for (const int former : held) {
        int index = goesOnAt(former);
        if (index < 0)
            index = nearestFree(former, m_formerPlaces.size(), names.size(), taken);
        taken.insert(index);
        path.replaceInStrings(markOf(former), m_row.getFormula(index));
    }
    for (int i = 0; i < path.size(); ++i)
        lineBar.getAssistLine(i)->setFormula(path[i]);
}
