/*
 * Reads hoop zones as rows and checks that they form an allowed combination. The parse picks the
 * separator, lets the base list split and read the rows, completes bare spacings from the first
 * row and then runs one of two checks. The checks rely on that order, as they ask each row for its
 * grade and diameter.
 */
#include "BarInfoModel/BarInfo/Beam/TBeamHoopBarInfoList2009.h"

#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "StaticTexts/BarNotationTexts.h"

#include <algorithm>

namespace {

using Zone = TBeamHoopBarInfo2009;
using Zones = std::vector<Zone*>;

bool isSpacedWithoutLength(const Zone* zone)
{
    return zone->getRowSpace() != 0 && zone->getRowLength() == 0;
}

bool areOneOrTwoZones(const Zones& zones)
{
    if (zones.empty() || !zones[0]->hasLevelPart())
        return false;
    // A single zone may do without a spacing if it has a count, but it must not have a length.
    if (zones.size() == 1)
        return zones[0]->getRowLength() == 0 &&
               (zones[0]->getFirstCount() != 0 || zones[0]->getRowSpace() != 0);
    // Of two zones, both need a spacing and the second must not have a count.
    return zones.size() == 2 && std::ranges::all_of(zones, isSpacedWithoutLength) &&
           zones[1]->getFirstCount() == 0;
}

// Every zone but the last says how many hoops it has. All zones give limbs, or none, or the last.
bool areCountedZones(const Zones& zones)
{
    const auto isValid = [&](const Zone* zone) {
        // The two comparisons must agree: a zone without a count has to be the last, and the last
        // has to be without one.
        return (zone->getFirstCount() == 0) == (zone == zones.back()) && zone->hasLevelPart() &&
               isSpacedWithoutLength(zone);
    };
    // Counts the zones whose limb number is not 0. Of three zones, 0 or 3 may have one, or just
    // the last.
    const auto withLimbs = std::ranges::count_if(zones, &Zone::getRowLimbCount);
    return std::ranges::all_of(zones, isValid) && (withLimbs == 0 || withLimbs == std::ssize(zones) ||
                                                   (withLimbs == 1 && zones.back()->getRowLimbCount() != 0));
}

bool isZoneWithLength(const Zone* zone)
{
    return zone->getFirstCount() == 0 && zone->hasLevelPart() && zone->getRowSpace() != 0 &&
           zone->getRowLimbCount() != 0 && zone->getRowLength() != 0;
}

} // namespace

void TBeamHoopBarInfoList2009::parseStringWithVersion(QStringView text, int version)
{
    // Set before the base parse, which gets the separator through getSeparator. One ";" anywhere
    // makes it the separator for the whole text.
    m_separator = text.contains(u';') ? ';' : '/';
    // Unlike other lists, this one reads the old grade symbols in a stream too.
    TBarInfosList::parseStringWithVersion(replaceLegacyLevelCodes(text.toString()), version);
    for (const Zone* zone : rows()) {
        if (zone->hasLevelPart())
            continue;
        zone->getBarInfo(0)->setLevel(getFirstLevel());
        zone->getBarInfo(0)->setDiameterId(getFirstDiameterId());
    }
    if (m_multiRowForm)
        CheckMultiRowHoopLines();
    else
        CheckHoopLines();
}

void TBeamHoopBarInfoList2009::makeEmpty()
{
    TBarInfosList::makeEmpty();
    m_separator = '/';
}

void TBeamHoopBarInfoList2009::CheckHoopLines() const
{
    if (IsSemicolonSeparated())
        raiseError(kErrorHoopParts);
    if (!areOneOrTwoZones(rows()))
        raiseError(kErrorBeamHoop);
}

void TBeamHoopBarInfoList2009::CheckMultiRowHoopLines() const
{
    if (IsSemicolonSeparated()) {
        if (!std::ranges::all_of(rows(), isZoneWithLength))
            raiseError(kErrorHoopParts);
    } else if (getCount() == 1 || getCount() == 2) {
        CheckHoopLines();
    } else if (!areCountedZones(rows())) {
        raiseError(kErrorBeamHoop);
    }
}

void TBeamHoopBarInfoList2009::setFirstLimbCount(std::int16_t count)
{
    // Without a first item there is nothing to set, and the call has no effect.
    if (auto* item = firstItem<TNSpace1Limb1BarInfo>())
        item->setLimbCount(count);
}

void TBeamHoopBarInfoList2009Ex::parseStringWithVersion(QStringView text, int version)
{
    // "-" counts as a spacing mark like "@". So "A8@100/200" has one and passes, while
    // "A8@100/A8@200" has two and is refused.
    const auto spacingMarks = std::ranges::count(text, QChar(u'@')) + std::ranges::count(text, QChar(u'-'));
    if ((text.contains(u'[') && text.contains(u']')) || spacingMarks > 1)
        raiseError(kErrorFormat);
    TBeamHoopBarInfoList2009::parseStringWithVersion(text, version);
}
