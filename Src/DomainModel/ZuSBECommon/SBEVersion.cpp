/*
 * Splits a version word with one mask into data version and source, and reads the header that may
 * stand before the bars.
 */
#include "DomainModel/ZuSBECommon/SBEVersion.h"

#include "Common/KMemoryStream.h"

namespace {

constexpr int kVersionMarker = -1;
constexpr unsigned kDataVersionMask = 0xFFFF;

} // namespace

SBEVersionCompareResult compareSBEVersion(int first, int second)
{
    // Without the source bits, 0x40300 against 0x10100 is 0x300 against 0x100, so the first is
    // greater.
    const unsigned a = first & kDataVersionMask;
    const unsigned b = second & kDataVersionMask;
    if (a == b)
        return SBEVersionEqual;
    return a > b ? SBEVersionGreater : SBEVersionSmaller;
}

SBEDataSource getSBEDataSource(int version)
{
    return SBEDataSource(version & ~kDataVersionMask);
}

bool loadSBEBarsVersion(KMemoryStream* stream, int& version, int& secondValue)
{
    if (!stream)
        return false;

    version = kUnmarkedSBEVersion;
    secondValue = 0;
    readValue(*stream, secondValue);
    if (secondValue == kVersionMarker) {
        secondValue = 0;
        // The second value is read only if reading the version succeeded.
        readValue(*stream, version) && readValue(*stream, secondValue);
    }
    return true;
}
