/*
 * Merges bar descriptions into one text. Each description loses its leading mark and is split at
 * "+", and each summand is then added to the entry with the same mark and kind, or starts a new
 * one. Entries keep the order in which they first appear.
 */
#include "DomainModel/ZuSBELabel/BarGroupText.h"

#include "DomainModel/ZuSBECommon/BarText.h"

#include <algorithm>
#include <vector>

namespace {

// All bars of one grade, diameter and spacing.
struct Entry
{
    QString mark;
    QString kind;
    qint64 count; // 0: a lone bar without one
};

// Takes the "*" or "#" off the front of the text.
QString takeMark(QString& text)
{
    const int length = text.startsWith('*') || text.startsWith('#') ? 1 : 0;
    const QString mark = text.left(length);
    text.remove(0, length);
    return mark;
}

void addBars(std::vector<Entry>& entries, QString text)
{
    const QString mark = takeMark(text);
    const QString kind = ZuSBECommon::getBarLevelDiameterSpace(text);
    const int count = ZuSBECommon::getBarCount(text);
    const auto known = std::ranges::find_if(
        entries, [&](const Entry& entry) { return entry.mark == mark && entry.kind == kind; });
    // A bar without a count is stored as 0 but adds up as one: "C25" twice gives max(0, 1) +
    // max(0, 1) = 2, so "2C25".
    if (known == entries.end())
        entries.push_back({mark, kind, count});
    else
        known->count = std::max<qint64>(known->count, 1) + std::max(count, 1);
}

} // namespace

QString barGroupText(const QStringList& descriptions)
{
    QString mark;
    std::vector<Entry> entries;
    for (QString description : descriptions) {
        // Overwritten on each pass, and emptied by a description without a mark.
        mark = takeMark(description);
        for (const QString& bars : description.split('+'))
            addBars(entries, bars);
    }

    QStringList summands;
    for (const Entry& entry : entries)
        summands.append(entry.mark + (entry.count == 0 ? QString() : QString::number(entry.count)) +
                        entry.kind);
    return mark + summands.join('+');
}
