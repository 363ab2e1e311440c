// The fields of the section's object streams: plain little-endian numbers, and texts behind a 4-byte count of
// their UTF-8 bytes. Cover formulas have a 1-byte count instead and do not go through here.

#pragma once

#include "Common/KMemoryStream.h"
#include "Geometry/CBox2.h"
#include "Geometry/CCurve2d.h"

#include <source_location>

void writeText(QIODevice& stream, const QString& text);
// Without a curve, or when the curve has no text form, the count is 0. The latter is reported as the warning.
void writeCurve(QIODevice& stream, const hxr::CCurve2d* curve, const char* warning,
                std::source_location where = std::source_location::current());
void writeBox(QIODevice& stream, const hxr::CBox2<double>& box,
              std::source_location where = std::source_location::current());

// Reads the fields of one record in the writer's order. Where the stream ends before a field, a number keeps
// its value and a text or curve is empty. A field that is cut off, or longer than the stream, means a damaged
// record: nothing is read from there on.
class RecordReader
{
public:
    explicit RecordReader(QIODevice& stream) : m_stream(stream) {}

    template <class Number>
    void read(Number& value)
    {
        if (!m_damaged && !m_stream.atEnd())
            m_damaged = !readValue(m_stream, value);
    }
    void readText(QString& text);
    void readCurve(hxr::CRefPtr<hxr::CCurve2d>& curve); // null when the text holds no curve
    void readPoint(hxr::CVec2<double>& point);          // coordinates that are not finite count as damage
    void readBox(hxr::CBox2<double>& box);

    bool isDamaged() const { return m_damaged; }

private:
    QByteArray readCountedBytes();

    QIODevice& m_stream;
    bool m_damaged = false;
};
