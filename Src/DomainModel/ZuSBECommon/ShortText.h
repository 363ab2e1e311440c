// The short text field of object streams: one byte with the number of UTF-8 bytes, then these bytes.
// Formula texts are stored so; ObjectStream.h has the other text field, with a 4-byte count.

#pragma once

#include <QString>

#include <source_location>

class KMemoryStream;

void saveStringToStream(KMemoryStream* stream, const QString& text); // a text of more than 255 bytes is cut

// Without white space at both ends. Empty when the stream ends before the text does.
QString getStringFromStream(KMemoryStream* stream);

// The text in UTF-8. Characters that do not fit are left out and reported.
QByteArray utf8UpTo(int mostBytes, const QString& text,
                    std::source_location where = std::source_location::current());
