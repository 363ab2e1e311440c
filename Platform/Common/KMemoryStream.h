// A byte stream in memory and the fields of its records: raw, little-endian, without padding.
// Stored counts may be damaged: never allocate by one, and end a loop over one at the first field that fails.

#pragma once

#include <QBuffer>

#include <bit>
#include <type_traits>

// One position for reading and writing. Open from the start, because record writers never open it and a closed
// device silently drops what is written.
class KMemoryStream : public QBuffer
{
public:
    explicit KMemoryStream(OpenMode mode = ReadWrite);
    bool open(OpenMode mode) override; // already open: true, nothing changes
};

// False, with the value as it was, when the stream can't deliver the whole field.
template <class T>
bool readValue(QIODevice& device, T& value)
{
    static_assert(std::is_arithmetic_v<T> && std::endian::native == std::endian::little);
    if constexpr (std::is_same_v<T, bool>) { // a damaged byte is neither 0 nor 1
        char byte = 0;
        if (!readValue(device, byte))
            return false;
        value = byte != 0;
    } else {
        T field;
        if (device.read(reinterpret_cast<char*>(&field), sizeof field) != qint64(sizeof field))
            return false;
        value = field;
    }
    return true;
}

template <class T>
void writeValue(QIODevice& device, const T& value)
{
    static_assert(std::is_arithmetic_v<T> && std::endian::native == std::endian::little);
    device.write(reinterpret_cast<const char*>(&value), sizeof value);
}

// False, with the bytes as they were, when the count is negative or larger than what the stream still holds.
bool readBytes(QIODevice& device, qint64 count, QByteArray& bytes);
