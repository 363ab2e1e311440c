/*
 * Serves a list of section records that starts with two built-in entries, one of them encoded here
 * from a generated column. Encoding is a single pass: WriteParamPolyData creates a writer for the
 * data's version, which appends header, outline, bars and lines to one stream, with a count ahead
 * of each list. The version also decides which trailing fields of points and lines are written.
 * The order and width of the writes are the format itself, so changing one shifts whatever follows
 * it.
 */
#include "Rebar/ZuParamDiagramDatabaseManager.h"

#include "Common/KMemoryStream.h"

#include <cstdint>
#include <utility>

namespace zu {

namespace {

// The versions of a record from which on a field is written.
constexpr int kSecondPointValue = 2;
constexpr int kPointAuxiliaries = 3;
constexpr int kLineText = 4;
constexpr int kLineValue = 5;

constexpr int kColumnPolyId = 170;
constexpr int kOtherPolyId = 534;

class RecordWriter
{
public:
    explicit RecordWriter(int version) : m_version(version) {}

    void writeSection(const ZuParamPolyData& data)
    {
        // Written from the same data that set m_version, so the number in the record agrees with
        // the fields that follow.
        writeInt(data.version);
        writeInt(data.shape);
        writeZeros(16);
        writeInt(data.cover);
        writeZeros(8);
        writeInt(count(data.outline));
        for (const pelk::Vector2d& point : data.outline)
            writeOutlinePoint(point.GetX(), point.GetY());
        writePoints(data.bars1);
        writePoints(data.bars2);
        writeInt(count(data.lines));
        for (const ZuParamPolyLine& line : data.lines)
            writeLine(line);
    }

    QByteArray bytes() const { return m_stream.data(); }

private:
    template <class List>
    static int count(const List& list)
    {
        return static_cast<int>(list.size());
    }

    void writeInt(std::int32_t value) { writeValue(m_stream, value); }
    void writeDouble(double value) { writeValue(m_stream, value); }
    void writeZeros(int bytes) { m_stream.write(QByteArray(bytes, '\0')); }

    void writeOutlinePoint(double x, double y)
    {
        // One byte goes ahead of each pair, so an outline point takes 1 + 8 + 8 = 17 bytes.
        writeZeros(1);
        writeDouble(x);
        writeDouble(y);
    }

    void writePoints(const std::vector<ZuParamPolyPoint>& points)
    {
        writeInt(count(points));
        for (const ZuParamPolyPoint& point : points)
            writePoint(point);
    }

    void writePoint(const ZuParamPolyPoint& point)
    {
        // At version 5 a bar takes 4 + 24 + 4 + 4 + 16 + 14 = 66 bytes. A vertex takes 64, because
        // a double and an integer (12 bytes) replace the last 14.
        writeInt(point.kind);
        if (point.kind != ParamPolyBar && point.kind != ParamPolyVertex)
            return; // a reader expects nothing more
        writeDouble(point.x);
        writeDouble(point.y);
        writeDouble(point.diameter);
        writeZeros(4);
        if (m_version >= kSecondPointValue)
            writeZeros(4);
        if (m_version >= kPointAuxiliaries)
            writeZeros(16);
        if (point.kind == ParamPolyBar) {
            writeZeros(14);
        } else {
            writeDouble(point.arcRadius);
            writeInt(point.arcType);
        }
    }

    void writeLine(const ZuParamPolyLine& line)
    {
        writeInt(line.kind);
        if (line.kind != ParamPolyOutline && line.kind != ParamPolyPath)
            return;
        // An outline keeps only the coordinates of its points; kind, diameter and arc are dropped.
        // A path writes them in full.
        if (line.kind == ParamPolyOutline) {
            writeInt(count(line.points));
            for (const ZuParamPolyPoint& point : line.points)
                writeOutlinePoint(point.x, point.y);
        } else {
            writePoints(line.points);
            writeZeros(17);
            writeValue(m_stream, line.closedPolyLine);
        }
        writeZeros(8);
        if (m_version >= kLineText) {
            const QByteArray text = line.text.toUtf8();
            // The length counts UTF-8 bytes, not characters: "135°" has 4 characters but is stored
            // as 5 bytes.
            writeInt(text.size());
            m_stream.write(text);
        }
        if (m_version >= kLineValue)
            writeZeros(4);
    }

    int m_version;
    KMemoryStream m_stream;
};

// 400 x 600 around the origin, with a 20 mm bar in each corner and one hoop through them.
ZuParamPolyData columnSection()
{
    constexpr double kHalfWidth = 200;
    constexpr double kHalfHeight = 300;
    // The bar centres lie 42.5 in from both faces: 200 - 157.5 and 300 - 257.5. The default cover
    // of 25 and the bar's radius of 10 leave 7.5 between them.
    constexpr double kBarX = 157.5;
    constexpr double kBarY = 257.5;
    constexpr double kBarDiameter = 20;

    ZuParamPolyData data;
    // Counter-clockwise from the lower left with y upwards, so opposite to the hoop below.
    data.outline = {{-kHalfWidth, -kHalfHeight},
                    {kHalfWidth, -kHalfHeight},
                    {kHalfWidth, kHalfHeight},
                    {-kHalfWidth, kHalfHeight}};
    ZuParamPolyLine hoop;
    hoop.closedPolyLine = true;
    // Clockwise: whoever lays the hoop takes the corners of each pair the other way round.
    for (const auto& [x, y] : {std::pair{kBarX, -kBarY}, {-kBarX, -kBarY}, {-kBarX, kBarY}, {kBarX, kBarY}}) {
        data.bars1.push_back({ParamPolyBar, x, y, kBarDiameter});
        // Each corner is stored twice, as a bar and as a vertex of the hoop. Arc radius and type
        // stay 0, which makes the hoop's sides straight.
        hoop.points.push_back({ParamPolyVertex, x, y, kBarDiameter});
    }
    data.lines = {hoop};
    return data;
}

} // namespace

ZuParamDiagramDatabaseManager* ZuParamDiagramDatabaseManager::Get()
{
    static auto* manager = new ZuParamDiagramDatabaseManager;
    return manager;
}

// The second record has an id but no bytes, so a reader of the list has to expect empty data.
ZuParamDiagramDatabaseManager::ZuParamDiagramDatabaseManager()
    : m_records{
          std::make_shared<IZuParamPolyRecord>(
              IZuParamPolyRecord{kColumnPolyId, L"", WriteParamPolyData(columnSection())}),
          std::make_shared<IZuParamPolyRecord>(IZuParamPolyRecord{kOtherPolyId, L"", {}}),
      }
{
}

void ZuParamDiagramDatabaseManager::SetRecords(ZuRecords<IZuParamPolyRecord> records)
{
    // Replaces the whole list, built-in records included. Iterators into the list from
    // GetAllParamPolyRecords don't survive this, but a record whose shared pointer was copied
    // does.
    m_records = std::move(records);
}

QByteArray WriteParamPolyData(const ZuParamPolyData& data)
{
    RecordWriter writer(data.version);
    writer.writeSection(data);
    return writer.bytes();
}

} // namespace zu
