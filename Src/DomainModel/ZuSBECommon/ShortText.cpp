/*
 * Writes and reads a text behind a one-byte length. Both directions count UTF-8 bytes, not
 * characters, and the writer cuts the text first, so that its length fits the byte.
 */
#include "DomainModel/ZuSBECommon/ShortText.h"

#include "Common/KMemoryStream.h"
#include "Modeling/DebugMessageMgr.h"

#include <cstdint>
#include <limits>

QByteArray utf8UpTo(int mostBytes, const QString& text, std::source_location where)
{
    QByteArray bytes = text.toUtf8();
    if (bytes.size() <= mostBytes)
        return bytes;

    pelk::debugWarn("文本过长，已截断", nullptr, where);
    const auto isInsideCharacter = [&](int position) { return (bytes[position] & 0xC0) == 0x80; };
    // A byte of the form 10xxxxxx continues a character, so the cut moves back to a byte that
    // begins one. With 255 allowed and a character in bytes 254 to 256, end goes from 255 to 254.
    int end = mostBytes;
    while (end > 0 && isInsideCharacter(end))
        --end;
    return bytes.left(end);
}

void saveStringToStream(KMemoryStream* stream, const QString& text)
{
    if (!stream)
        return;
    const QByteArray bytes = utf8UpTo(std::numeric_limits<std::uint8_t>::max(), text);
    writeValue(*stream, std::uint8_t(bytes.size()));
    stream->write(bytes);
}

QString getStringFromStream(KMemoryStream* stream)
{
    std::uint8_t count = 0;
    if (!stream || !readValue(*stream, count))
        return {};
    const QByteArray bytes = stream->read(count);
    return bytes.size() == count ? QString::fromUtf8(bytes.constData()).trimmed() : QString();
}
