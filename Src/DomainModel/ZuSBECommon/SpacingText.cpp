/*
 * Turns a typed list of spacings into numbers. The separators are unified first, then each item is
 * split into a spacing and a count, which says how often the spacing is appended.
 */
#include "DomainModel/ZuSBECommon/SpacingText.h"

#include "Common/VSRNumber.h"
#include "StaticTexts/AxisTexts.h"

#include <QStringList>

#include <algorithm>

namespace {

constexpr double kSpacingSteps = 10000; // for each millimetre

bool endsIdly(const QString& text)
{
    return !text.isEmpty() && (text.back().isSpace() || text.endsWith(kAxisListSeparator));
}

} // namespace

QList<double> parseSpaceText(QString text)
{
    text.replace(kAxisWideComma, kAxisListSeparator).replace(kAxisTimesSign, kAxisCountSeparator);
    // A separator left at the end would otherwise add an empty item, and with it a spacing of 0.
    while (endsIdly(text))
        text.chop(1);

    QList<double> spacings;
    for (const QString& item : text.split(kAxisListSeparator)) {
        const auto [value, count] = splitSpaceItem(item);
        const double spacing = double(iround(strToFloat(value) * kSpacingSteps)) / kSpacingSteps;
        // 1000 lines have 999 spacings between them: when 990 are there already, "100*50" adds
        // only 9.
        const int room = kMostAxisLines - 1 - spacings.size(); // the first line needs no spacing
        for (int left = std::min(strToInt(count), room); left > 0; --left)
            spacings.append(spacing);
    }
    return spacings;
}

std::pair<QString, QString> splitSpaceItem(const QString& item)
{
    const QStringList parts = item.split(kAxisCountSeparator);
    switch (parts.size()) {
    case 1:
        return {item, QStringLiteral("1")};
    case 2:
        return {parts[0], parts[1]};
    default:
        return {};
    }
}
