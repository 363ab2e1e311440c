/*
 * Writes texts, curves and boxes as bytes behind a count and reads them back in the same order.
 * The reader keeps one damage flag: once it is set, later reads take nothing more from the stream,
 * so a caller can read a whole record and ask isDamaged at the end.
 */
#include "DomainModel/ZuSBECommon/ObjectStream.h"

#include "DomainModel/ZuSBECommon/GeometryText.h"
#include "Modeling/DebugMessageMgr.h"

#include <charconv>
#include <cmath>
#include <cstdlib>
#include <memory>
#include <string_view>

namespace {

void writeCountedBytes(QIODevice& stream, const char* bytes, int count)
{
    writeValue(stream, count);
    stream.write(bytes, count);
}

// Takes the expected characters off the front of the text; false when they are not there.
bool skip(std::string_view& text, std::string_view expected)
{
    if (!text.starts_with(expected))
        return false;
    text.remove_prefix(expected.size());
    return true;
}

// Takes a number off the front of the text. "inf" is one: the empty box is written with it.
bool takeNumber(std::string_view& text, double& value)
{
    // The value is set only on success, and "nan" is refused although it parses. from_chars skips
    // no leading blanks, so separators have to be taken off first.
    double number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || std::isnan(number))
        return false;
    text.remove_prefix(end - text.data());
    value = number;
    return true;
}

} // namespace

void writeText(QIODevice& stream, const QString& text)
{
    const QByteArray bytes = text.toUtf8();
    writeCountedBytes(stream, bytes.constData(), bytes.size());
}

void writeCurve(QIODevice& stream, const hxr::CCurve2d* curve, const char* warning,
                std::source_location where)
{
    const std::string text = curve ? curve->AsString() : std::string();
    if (curve && text.empty())
        pelk::debugWarn(warning, nullptr, where);
    writeCountedBytes(stream, text.data(), int(text.size()));
}

void writeBox(QIODevice& stream, const hxr::CBox2<double>& box, std::source_location where)
{
    // Twenty decimals in scientific form exceed the 17 significant digits that a double needs, so
    // finite coordinates come back unchanged. The punctuation must match what readBox expects,
    // character for character.
    const std::unique_ptr<char, decltype(&std::free)> text(
        formatCString("Box2d=[(%.20le %.20le),(%.20le %.20le)]", box.minPt.x, box.minPt.y, box.maxPt.x,
                      box.maxPt.y),
        &std::free);
    if (!text)
        pelk::debugWarn("pBoxGeo为空", nullptr, where);
    writeCountedBytes(stream, text.get(), int(qstrlen(text.get())));
}

QByteArray RecordReader::readCountedBytes()
{
    int count = 0;
    read(count);
    QByteArray bytes;
    // The count is still 0 when the record was already damaged or the stream had ended; the result
    // is then empty.
    if (!m_damaged && count != 0)
        m_damaged = !readBytes(m_stream, count, bytes);
    return bytes;
}

void RecordReader::readText(QString& text)
{
    const QByteArray bytes = readCountedBytes();
    text = QString::fromUtf8(bytes.constData()); // up to the first zero byte
}

void RecordReader::readCurve(hxr::CRefPtr<hxr::CCurve2d>& curve)
{
    curve = curveFromText(readCountedBytes().constData());
}

void RecordReader::readPoint(hxr::CVec2<double>& point)
{
    read(point.x);
    read(point.y);
    if (!std::isfinite(point.x) || !std::isfinite(point.y))
        m_damaged = true;
}

void RecordReader::readBox(hxr::CBox2<double>& box)
{
    const QByteArray bytes = readCountedBytes();
    std::string_view text(bytes.constData(), bytes.size());
    // Each piece is taken only if the one before it fitted. From "Box2d=[(1 2),(x" minPt becomes
    // (1, 2), while maxPt keeps its values and the record does not count as damaged.
    skip(text, "Box2d=[(") && takeNumber(text, box.minPt.x) && skip(text, " ") &&
        takeNumber(text, box.minPt.y) && skip(text, "),(") && takeNumber(text, box.maxPt.x) &&
        skip(text, " ") && takeNumber(text, box.maxPt.y);
}
