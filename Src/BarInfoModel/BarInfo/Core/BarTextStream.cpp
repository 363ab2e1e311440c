/*
 * Writes a text as its UTF-8 byte count followed by the bytes, and reads it back the same way. The
 * count is of bytes, not characters: "4C25" at width 1 becomes the byte 4 and then four more.
 * Reader and writer have to agree on the prefix width, since the stream doesn't record it.
 */
#include "BarInfoModel/BarInfo/Core/BarTextStream.h"

#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "Common/KMemoryStream.h"
#include "DomainModel/ZuSBECommon/ShortText.h"
#include "StaticTexts/BarNotationTexts.h"

#include <algorithm>
#include <bit>
#include <limits>
#include <optional>

namespace {

static_assert(std::endian::native == std::endian::little); // the low bytes of a count come first

bool isPrefixWidth(int width)
{
    return width == 1 || width == 2 || width == 4;
}

int mostBytes(int prefixWidth)
{
    // The shift needs 64 bits: at width 4 the count reaches 4294967295, which is then cut to the
    // largest int. Width 1 gives 255.
    const qint64 largestCount = (qint64(1) << (8 * prefixWidth)) - 1;
    return int(std::min<qint64>(largestCount, std::numeric_limits<int>::max()));
}

std::optional<QString> readPrefixed(QIODevice& device, int prefixWidth)
{
    // Starts at zero because a width of 1 or 2 fills just the low bytes.
    quint32 count = 0;
    QByteArray bytes;
    if (device.read(reinterpret_cast<char*>(&count), prefixWidth) != prefixWidth ||
        !readBytes(device, count, bytes))
        return std::nullopt;
    return QString::fromUtf8(bytes);
}

} // namespace

void writeString(QIODevice* device, const QString& text, int prefixWidth)
{
    if (!device || !isPrefixWidth(prefixWidth))
        return;
    const QByteArray bytes = utf8UpTo(mostBytes(prefixWidth), text);
    const quint32 count = quint32(bytes.size());
    device->write(reinterpret_cast<const char*>(&count), prefixWidth);
    device->write(bytes);
}

QString readString(QIODevice* device, int prefixWidth, OnDamage onDamage)
{
    if (!isPrefixWidth(prefixWidth))
        return {};
    if (device) {
        if (const auto text = readPrefixed(*device, prefixWidth))
            return *text;
    }
    // A null device comes here too. An unsupported width has already returned an empty text, even
    // under Raise.
    if (onDamage == OnDamage::Raise)
        raiseError(kErrorStream);
    return {};
}
