// What the stream records of all container bars share.

#pragma once

#include "DomainModel/ZuSBECommon/ObjectStream.h"

#include <cmath>

// Reads the fields of a bar's record, and takes for damage what no bar can have written.
class BarRecordReader : public RecordReader
{
public:
    explicit BarRecordReader(KMemoryStream& stream) : RecordReader(stream), m_isDamaged(stream.atEnd()) {}

    template <class Number>
    Number take(Number whenAbsent = {})
    {
        read(whenAbsent);
        m_isDamaged |= !std::isfinite(double(whenAbsent));
        return whenAbsent;
    }

    QString takeText()
    {
        QString text;
        readText(text);
        return text;
    }

    // Of points or lines. Their own records are empty, so the bytes that are left set no limit.
    int takeObjectCount()
    {
        const int count = take<int>();
        m_isDamaged |= count > kMostObjects;
        return isDamaged() ? 0 : count;
    }

    bool isDamaged() const { return m_isDamaged || RecordReader::isDamaged(); }

private:
    static constexpr int kMostObjects = 100000;

    bool m_isDamaged;
};
