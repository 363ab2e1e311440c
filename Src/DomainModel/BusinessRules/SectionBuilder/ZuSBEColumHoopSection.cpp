/*
 * Reads a parametric section from its binary record and turns the stored points into polygons.
 * loadHoopSectionStream sets the order, which is that of the stream: header fields, outline, two
 * lists of bars, hoop lines. A field that is not needed must still be read, or those behind it
 * would shift. Hoop lines share one builder, buildPoly, which works on the line appended last. The
 * diameter and text queries at the end use the lists that loading filled.
 */
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBEColumHoopSection.h"

#include "BarInfoModel/BarInfo/Column/TColumnHoopBarInfo2009.h"
#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfoEx.h"
#include "Common/KMemoryStream.h"
#include "DomainModel/ZuSBECommon/BarText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "PlaneAlgorithms/PolygonTools.h"
#include "Rebar/ZuParamDiagramDatabaseManager.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace {

// The versions of a record from which on it has a field.
constexpr int kWithSecondPointValue = 2;
constexpr int kWithAux = 3;
constexpr int kWithLineText = 4;
constexpr int kWithLineValue = 5;

// Vertices of a polygon that carry more than their place.
constexpr std::uint8_t kVertexWithOneNumber = 1;
constexpr std::uint8_t kVertexWithTwoNumbers = 2;

using Point = hxr::CVec2<double>;

template <class... Fields>
bool readFields(QIODevice& stream, Fields&... fields)
{
    // The fold stops at the first field that fails; the fields after it keep the values they had.
    return (readValue(stream, fields) && ...);
}

// Coordinates and sizes. One that is not finite ends the record.
template <class... Numbers>
bool readMeasures(QIODevice& stream, Numbers&... numbers)
{
    if (readFields(stream, numbers...) && (std::isfinite(numbers) && ...))
        return true;
    // With the stream at its end the reads that follow fail too, so nothing behind a broken number
    // is taken for data.
    stream.seek(stream.size());
    return false;
}

int readCount(QIODevice& stream)
{
    // A count that cannot be read stays 0, and the loops of the callers do not run for 0 or less.
    int count = 0;
    readValue(stream, count);
    return count;
}

bool readVertex(QIODevice& stream, Point& place)
{
    std::uint8_t kind = 0;
    if (!readFields(stream, kind) || !readMeasures(stream, place.x, place.y))
        return false;
    // The flag and the numbers are read only to bring the stream to the next vertex. Kind 2 has
    // two numbers, and both land in the same variable.
    std::uint8_t flag = 0;
    double number = 0;
    if (kind == kVertexWithOneNumber)
        return readFields(stream, flag, number);
    return kind != kVertexWithTwoNumbers || readFields(stream, flag, number, number);
}

bool readPoint(QIODevice& stream, int version, structPoint& point)
{
    if (!readFields(stream, point.nType))
        return false;
    // Points of other kinds consist of their type alone in the stream.
    if (point.nType != zu::ParamPolyBar && point.nType != zu::ParamPolyVertex)
        return true;

    // Records below version 2 lack this field; it is then -1 instead of the default 0.
    point.nValue2 = -1;
    if (!readMeasures(stream, point.pt.x, point.pt.y, point.dDiameter) ||
        !readFields(stream, point.nValue1) ||
        (version >= kWithSecondPointValue && !readFields(stream, point.nValue2)) ||
        (version >= kWithAux && !readFields(stream, point.vecAux.x, point.vecAux.y)))
        return false;
    if (point.nType == zu::ParamPolyVertex)
        return readMeasures(stream, point.dArcValue) && readFields(stream, point.nArcType);
    return readFields(stream, point.nBarValue1, point.nBarValue2, point.bBarFlag1, point.bBarFlag2,
                      point.nBarValue3);
}

void readEndOfLine(QIODevice& stream, int version, structLine& line)
{
    readFields(stream, line.nValue1, line.nValue2);
    // The length counts bytes of UTF-8, not characters. It is capped at what the stream still has,
    // so a length of 1000 with 40 bytes left reads 40.
    if (version >= kWithLineText && readFields(stream, line.nTextLength) && line.nTextLength > 0)
        line.strHoopBarInfo =
            QString::fromUtf8(stream.read(std::min<qint64>(line.nTextLength, stream.bytesAvailable())));
    if (version >= kWithLineValue)
        readFields(stream, line.nValue3);
}

bool isSamePlace(const structPoint& a, const structPoint& b)
{
    return a.pt.DistanceTo(b.pt) <= std::numeric_limits<double>::epsilon();
}

hxr::CCurve2d* newSegment(const structPoint& start, const Point& end) // null where the path has a gap
{
    // The straight case is tested first, so a start with arc type 0 gives a line even if its value
    // is the mark for a gap.
    if (start.nArcType == 0 || start.dArcValue == 0)
        return new hxr::CLine2d(start.pt, end);
    if (start.dArcValue == zu::kParamPolyNoSegment)
        return nullptr;
    return new hxr::CArc2d(start.pt, end, start.dArcValue, hxr::CArc2d::ArcType(start.nArcType));
}

} // namespace

void ZuSBEColumHoopSection::loadHoopSectionStream(KMemoryStream* stream)
{
    if (!stream)
        return;
    stream->reset();
    int storedShape = 0;
    readFields(*stream, nVersion, storedShape, rawValue1, rawValue2, nCover, nValue1, nValue2);
    m_pPoly.reset(loadPolyFromStream(stream));
    tqv::normalizePolygon(m_pPoly.get());
    lstVertBars1 = loadVertBarFromStream(stream, nVersion);
    lstVertBars2 = loadVertBarFromStream(stream, nVersion);
    buildHoopPoly(false); // before the record's hoops are known: it leaves no room for them
    loadHoopBarPolyFromStream(stream, nVersion);
}

hxr::CPolygon* ZuSBEColumHoopSection::loadPolyFromStream(KMemoryStream* stream)
{
    if (missing(stream, "pStream为空"))
        return nullptr;
    std::vector<Point> corners;
    for (int left = readCount(*stream); left > 0; --left) {
        if (!readVertex(*stream, corners.emplace_back()))
            return new hxr::CPolygon; // some of the corners would make another shape
    }
    return new hxr::CPolygon(corners);
}

QList<structPoint> ZuSBEColumHoopSection::loadVertBarFromStream(KMemoryStream* stream, int version)
{
    if (missing(stream, "pStream为空"))
        return {};
    lstVertBarsWork.clear();
    const int count = readCount(*stream);
    for (int i = 0; i < count; ++i) {
        structPoint point;
        if (!readPoint(*stream, version, point))
            break;
        // The index counts points of other kinds as well: a bar behind two vertices gets 2.
        if (point.nType == zu::ParamPolyBar)
            point.nIndex = i;
        lstVertBarsWork.append(point);
    }
    return lstVertBarsWork;
}

void ZuSBEColumHoopSection::loadHoopBarPolyFromStream(KMemoryStream* stream, int version)
{
    if (missing(stream, "pStream为空"))
        return;
    lstHoopLines.clear();
    int kind = 0;
    for (int left = readCount(*stream); left > 0 && readFields(*stream, kind); --left) {
        structLine line;
        if (kind == zu::ParamPolyOutline) {
            line.pPoly.reset(loadPolyFromStream(stream));
        } else if (kind == zu::ParamPolyPath) {
            line.lstPoints = loadVertBarFromStream(stream, version);
            readFields(*stream, line.rawValue1, line.rawValue2, line.bFlag1, line.bFlag2);
        } else {
            // For another kind nothing more is read: the next integer is taken as the kind of the
            // next line.
            continue;
        }
        readEndOfLine(*stream, version, line);
        lstHoopLines.append(line);
        // The line must be in the list by now, as buildPoly takes the last one. An outline has no
        // points and keeps the polygon it was read with.
        buildPoly();
    }
}

void ZuSBEColumHoopSection::buildPoly()
{
    if (lstHoopLines.isEmpty() || lstHoopLines.last().lstPoints.size() <= 1)
        return;
    structLine& line = lstHoopLines.last();
    // This has to be known before the next step, which drops the repeated end point and with it
    // the sign of a closed path. Points A, B, C, A become A, B, C.
    const bool isClosed = isSamePlace(line.lstPoints.first(), line.lstPoints.last());
    removeSameVertBarPts(line.lstPoints);
    line.pPoly.reset(buildPolyFromVertBarPoints());
    if (line.pPoly->GetLoop(0)->ClockSign() >= 0)
        return;
    if (isClosed)
        line.bClosedClockwise = 1;
    else
        line.pPoly->Reverse();
}

hxr::CPolygon* ZuSBEColumHoopSection::buildPolyFromVertBarPoints() const
{
    if (lstHoopLines.isEmpty())
        return nullptr;
    const QList<structPoint>& points = lstHoopLines.last().lstPoints;
    auto* loop = new hxr::CLoop;
    // The remainder leads the last point back to the first: with 4 points, segment 3 ends at point
    // 0.
    for (int i = 0; i < points.size(); ++i)
        loop->AddCurve(newSegment(points[i], points[(i + 1) % points.size()].pt));
    loop->MakeClosed();
    auto* polygon = new hxr::CPolygon;
    polygon->AddLoop(loop);
    return polygon;
}

void ZuSBEColumHoopSection::removeSameVertBarPts(QList<structPoint>& points)
{
    QList<structPoint> kept;
    for (const structPoint& point : std::as_const(points)) {
        if (std::ranges::none_of(kept, [&](const structPoint& other) { return isSamePlace(point, other); }))
            kept.append(point);
    }
    points = kept;
}

double ZuSBEColumHoopSection::getMaxVertBarDiameter() const
{
    double largest = 0;
    for (const structPoint& bar : lstVertBars1 + lstVertBars2)
        largest = std::max(largest, bar.dDiameter);
    return largest;
}

double ZuSBEColumHoopSection::getMaxHoopBarDiameter() const
{
    if (lstHoopLines.isEmpty())
        return 0;
    TColumnHoopBarInfo2009 hoop;
    hoop.setAsString(lstHoopLines.first().strHoopBarInfo);
    return hoop.getDiameter();
}

QString ZuSBEColumHoopSection::getVertBarInfo(const QString& text) const
{
    if (text.isEmpty())
        return text;
    TColumnVertBarInfoEx bars;
    bars.setAsString(text);
    const int places = lstVertBars1.size() + lstVertBars2.size();
    // With 12 places, text for 8 bars of diameter 20 becomes 12, the level's character and 20.
    // Text for 12 bars or more comes back unchanged.
    if (bars.getCount() >= places)
        return text;
    return QString::number(places) + ZuSBECommon::levelToChar(TRUVBarLevel(bars.getLevel())) +
           QString::number(bars.getDiameter());
}
