/*
 * Opens the stream on construction, and hands out a counted run of bytes only as a whole.
 */
#include "Common/KMemoryStream.h"

KMemoryStream::KMemoryStream(OpenMode mode)
{
    KMemoryStream::open(mode);
}

bool KMemoryStream::open(OpenMode mode)
{
    return isOpen() || QBuffer::open(mode);
}

bool readBytes(QIODevice& device, qint64 count, QByteArray& bytes)
{
    // Tested before reading, so a damaged count allocates nothing.
    if (count < 0 || count > device.bytesAvailable())
        return false;
    const QByteArray read = device.read(count);
    if (read.size() != count)
        return false;
    bytes = read;
    return true;
}
