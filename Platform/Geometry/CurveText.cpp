// The text form of curves, which everything stored uses. The system locale has no part in it, and the
// digits suffice to give back every bit.
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"

#include <charconv>
#include <memory>
#include <string_view>

namespace hxr {

namespace {

constexpr std::string_view kLineMark = "Line2d=[";
constexpr std::string_view kArcMark = "Arc2d=[";

// Puts one digit before the point and 20 after it, so 0.5 becomes 5.00000000000000000000e-01. The
// longest finite result, with a minus sign and a three-digit exponent, takes 28 characters and
// fits the buffer.
std::string TextOf(double number)
{
    constexpr int digitsAfterPoint = 20;
    char buffer[40];
    const auto result = std::to_chars(std::begin(buffer), std::end(buffer), number,
                                      std::chars_format::scientific, digitsAfterPoint);
    // to_chars writes no terminating zero, so the length has to come from result.ptr.
    return std::string(buffer, result.ptr);
}

std::string TextOf(const CVec2<double>& point)
{
    return "(" + TextOf(point.x) + " " + TextOf(point.y) + ")";
}

// Reads piece by piece; after the first piece that does not fit nothing fits any more.
class TextReader
{
public:
    explicit TextReader(std::string_view text) : m_rest(text) {}

    TextReader& Mark(std::string_view expected)
    {
        m_fits = m_fits && m_rest.starts_with(expected);
        if (m_fits)
            m_rest.remove_prefix(expected.size());
        return *this;
    }
    TextReader& Number(double& number)
    {
        const char* end = m_rest.data() + m_rest.size();
        // from_chars skips no leading blanks and takes no plus sign, so Mark must have consumed
        // the separator exactly. It does accept inf and nan, which is why isfinite is tested as
        // well.
        const auto result = std::from_chars(m_rest.data(), end, number);
        m_fits = m_fits && result.ec == std::errc() && std::isfinite(number);
        m_rest = std::string_view(result.ptr, end - result.ptr);
        return *this;
    }
    TextReader& Point(CVec2<double>& point)
    {
        return Mark("(").Number(point.x).Mark(" ").Number(point.y).Mark(")");
    }
    // Text left over behind the last piece counts as a misfit too.
    bool FitsToTheEnd() const { return m_fits && m_rest.empty(); }

private:
    std::string_view m_rest;
    bool m_fits = true;
};

CGeometry* ReadLine(std::string_view text)
{
    CVec2<double> start, end;
    const bool fits =
        TextReader(text).Mark(kLineMark).Point(start).Mark(",").Point(end).Mark("]").FitsToTheEnd();
    return fits ? new CLine2d(start, end) : nullptr;
}

} // namespace

std::string CLine2d::AsString() const
{
    return std::string(kLineMark) + TextOf(m_start) + "," + TextOf(m_end) + "]";
}

std::string CArc2d::AsString() const
{
    if (m_radius == 0.0 && m_centre == CVec2<double>())
        return {};
    // Order and separators must match the chain in ReadText piece by piece, or stored arcs no
    // longer load. The end points are written besides the angles because ReadText compares the two
    // and then keeps the points.
    return std::string(kArcMark) + TextOf(m_centre) + "," + TextOf(m_radius) + "," + TextOf(m_startAngle) +
           "," + TextOf(m_endAngle) + "," + std::to_string(m_clockSign) + "," + TextOf(m_start) + "," +
           TextOf(m_end) + "]";
}

CArc2d* CArc2d::ReadText(std::string_view text)
{
    CVec2<double> centre, start, end;
    double radius = 0.0, startAngle = 0.0, endAngle = 0.0, clockSign = 0.0;
    const bool fits = TextReader(text)
                          .Mark(kArcMark)
                          .Point(centre)
                          .Mark(",")
                          .Number(radius)
                          .Mark(",")
                          .Number(startAngle)
                          .Mark(",")
                          .Number(endAngle)
                          .Mark(",")
                          .Number(clockSign)
                          .Mark(",")
                          .Point(start)
                          .Mark(",")
                          .Point(end)
                          .Mark("]")
                          .FitsToTheEnd();
    // The sign was read as a double; after this test only 1 and -1 reach the cast to int.
    if (!fits || radius < 0.0 || std::abs(clockSign) != 1.0)
        return nullptr;

    // Held by a unique_ptr so that the early return below frees the arc.
    auto arc = std::make_unique<CArc2d>(centre, radius, startAngle, endAngle, int(clockSign));
    constexpr double roundingNoise = 1e-9; // of the coordinates, which may be large
    // With radius 500000 and centre (300000, -200000) the sum is 1000000, which adds 0.001 to
    // g_DistEpsilon and gives 0.002.
    const double tolerance =
        g_DistEpsilon + roundingNoise * (radius + std::abs(centre.x) + std::abs(centre.y));
    if (!arc->m_start.IsEqualTo(start, tolerance) || !arc->m_end.IsEqualTo(end, tolerance))
        return nullptr;
    arc->m_start = start; // more exact than the angles tell
    arc->m_end = end;
    return arc.release();
}

// Returns null for null or for text that neither reader accepts in full; otherwise the caller owns
// the new object. The two marks differ in their first letter, so no text fits both readers.
CGeometry* CGeometry::LoadFromStr(const char* text)
{
    if (!text)
        return nullptr;
    CGeometry* line = ReadLine(text);
    return line ? line : CArc2d::ReadText(text);
}

} // namespace hxr
