/*
 * Checks that records written to a stream come back unchanged and that damaged ones are noticed.
 * validRecord writes one field of each kind, and read takes them back in the same order through a
 * RecordReader. The damage tests cut or patch those bytes at computed positions, so the constants,
 * the writer and the reader must be changed together.
 */
#include "DomainModel/ZuSBECommon/ObjectStream.h"

#include "Geometry/CLine2d.h"

#include <cstring>
#include <limits>

#include <gtest/gtest.h>

namespace {

// A record with every kind of field.
struct Fields
{
    int number = -1;
    QString text;
    hxr::CRefPtr<hxr::CCurve2d> line;
    hxr::CVec2<double> point;
    hxr::CBox2<double> box;
};

constexpr int kTextCountAt = 4;
// Two characters of three bytes each in UTF-8.
constexpr int kTextSize = 6;
// 4 bytes of number, 4 of text count and 6 of text put the count of the curve text at 14.
constexpr int kLineCountAt = kTextCountAt + 4 + kTextSize;

QByteArray validRecord()
{
    KMemoryStream stream;
    // 1/3 has no finite decimal form, so the curve's text must carry enough digits to bring the
    // value back.
    const hxr::CRefPtr<hxr::CLine2d> line(new hxr::CLine2d({0.1, 0}, {100, 1.0 / 3}));
    writeValue(stream, 7);
    writeText(stream, "箍筋");
    writeCurve(stream, line.get(), "");
    writeValue(stream, 1.5);
    writeValue(stream, -2.5);
    writeBox(stream, {0.1, 2, 3, 4});
    return stream.data();
}

bool read(const QByteArray& bytes, Fields& fields)
{
    KMemoryStream stream;
    stream.write(bytes);
    // Writing leaves the position at the end, so it has to go back to the start before reading.
    stream.reset();
    RecordReader record(stream);
    record.read(fields.number);
    record.readText(fields.text);
    record.readCurve(fields.line);
    record.readPoint(fields.point);
    record.readBox(fields.box);
    // Asked once after all fields: damage found in an early field must still be known here, and
    // the later reads must cope with it.
    return !record.isDamaged();
}

template <class Value>
QByteArray patched(QByteArray bytes, int position, Value value)
{
    // memcpy, because a position such as 14 isn't aligned for an int. The array came by value, so
    // the caller's record stays whole for the next case.
    std::memcpy(bytes.data() + position, &value, sizeof value);
    return bytes;
}

} // namespace

TEST(ObjectStream, ReadsWhatWasWritten)
{
    Fields fields;
    ASSERT_TRUE(read(validRecord(), fields));
    EXPECT_EQ(fields.number, 7);
    EXPECT_EQ(fields.text, "箍筋");
    ASSERT_TRUE(fields.line);
    EXPECT_EQ(fields.line->StartPoint(), hxr::CVec2<double>(0.1, 0));
    EXPECT_EQ(fields.line->EndPoint(), hxr::CVec2<double>(100, 1.0 / 3));
    EXPECT_EQ(fields.point, hxr::CVec2<double>(1.5, -2.5));
    EXPECT_EQ(fields.box.minPt, hxr::CVec2<double>(0.1, 2));
    EXPECT_EQ(fields.box.maxPt, hxr::CVec2<double>(3, 4));
}

TEST(ObjectStream, RefusesDamagedRecords)
{
    const QByteArray record = validRecord();
    // Counted from the end, since the length of the curve text isn't fixed: behind the point come
    // only the box's 4-byte count and its text, and the point itself takes 16 bytes.
    const int pointAt = record.size() - 4 - record.mid(record.indexOf("Box2d")).size() - 16;
    const struct
    {
        const char* name;
        // The cuts fall inside a field: pointAt + 12 leaves 4 of the 8 bytes of the second
        // coordinate. Counts that are negative or greater than what is left must be refused before
        // they are used as a size.
        QByteArray bytes;
    } cases[] = {
        {"cut inside a number", record.left(2)},
        {"cut inside a count", record.left(kTextCountAt + 1)},
        {"cut inside a text", record.left(kTextCountAt + 4 + 2)},
        {"cut inside a coordinate", record.left(pointAt + 12)},
        {"negative text count", patched(record, kTextCountAt, -1)},
        {"text count beyond the end", patched(record, kTextCountAt, std::numeric_limits<int>::max())},
        {"negative curve count", patched(record, kLineCountAt, std::numeric_limits<int>::min())},
        {"curve count beyond the end", patched(record, kLineCountAt, record.size())},
        {"coordinate is no number", patched(record, pointAt, std::numeric_limits<double>::quiet_NaN())},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        Fields fields;
        EXPECT_FALSE(read(c.bytes, fields));
    }
}

TEST(ObjectStream, FieldsAfterTheEndKeepTheirValues)
{
    Fields fields;
    // The cut falls exactly between two fields. A record that simply ends there isn't damaged, and
    // the remaining fields keep what they were initialised with.
    EXPECT_TRUE(read(validRecord().left(kLineCountAt), fields));
    EXPECT_EQ(fields.text, "箍筋");
    EXPECT_FALSE(fields.line);
    EXPECT_EQ(fields.point, hxr::CVec2<double>());
    EXPECT_TRUE(fields.box.IsEmpty());
}

TEST(ObjectStream, AForeignCurveTextGivesNoCurve)
{
    QByteArray record = validRecord();
    // Both names have six letters, so the stored count still fits and the point behind the curve
    // is read from the right place.
    record.replace("Line2d", "Spline");
    Fields fields;
    EXPECT_TRUE(read(record, fields));
    EXPECT_FALSE(fields.line);
    EXPECT_EQ(fields.point, hxr::CVec2<double>(1.5, -2.5));
}

TEST(ObjectStream, BoxTextsAreReadUpToTheFirstBadNumber)
{
    constexpr double inf = std::numeric_limits<double>::infinity();
    const struct
    {
        const char* text;
        // The order is min x, min y, max x, max y, and reading stops at the first bad number. "(1
        // x)" therefore sets min x only, and the rest keeps the infinities of an empty box, even
        // where good numbers follow.
        hxr::CBox2<double> box;
    } cases[] = {
        {"Box2d=[(1 2),(3 4)]", {1, 2, 3, 4}},
        {"Box2d=[(1 x),(3 4)]", {1, inf, -inf, -inf}},
        {"Box2d=[(nan 2),(3 4)]", {inf, inf, -inf, -inf}},
        {"Box2d=[(inf inf),(-inf -inf)]", {inf, inf, -inf, -inf}},
        {"Box2d=[(1 2),(3", {1, 2, 3, -inf}},
        {"", {inf, inf, -inf, -inf}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        KMemoryStream stream;
        writeText(stream, c.text);
        stream.reset();
        RecordReader record(stream);
        hxr::CBox2<double> box;
        record.readBox(box);
        // A text that can't be read in full isn't damage as long as its count is right.
        EXPECT_FALSE(record.isDamaged());
        EXPECT_EQ(box.minPt, c.box.minPt);
        EXPECT_EQ(box.maxPt, c.box.maxPt);
    }
}
