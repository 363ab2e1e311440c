#include "DomainModel/ZuSBELabel/BarGroupText.h"

#include "DomainModel/ZuSBECommon/BarText.h"

#include <algorithm>
#include <vector>

namespace {

// All bars of one grade, diameter and spacing.
struct Entry
{
    QString kind;
    qint64 count; // 0: a lone bar without one
};

QString markOf(const QString& description)
{
    return description.startsWith('*') || description.startsWith('#') ? description.left(1) : QString();
}

void addBars(std::vector<Entry>& entries, const QString& description)
{
    const QString kind = ZuSBECommon::getBarLevelDiameterSpace(description);
    const int count = ZuSBECommon::getBarCount(description);
    const auto known = std::ranges::find(entries, kind, &Entry::kind);
    if (known == entries.end())
        entries.push_back({kind, count});
    else
        known->count = std::max<qint64>(known->count, 1) + std::max(count, 1);
}

} // namespace

QString barGroupText(const QStringList& descriptions)
{
    QString mark;
    std::vector<Entry> entries;
    for (const QString& description : descriptions) {
        mark = markOf(description);
        addBars(entries, description.mid(mark.size()));
    }

    QStringList summands;
    for (const Entry& entry : entries)
        summands.append(entry.count == 0 ? entry.kind : QString::number(entry.count) + entry.kind);
    return mark + summands.join('+');
}
