#include "Drawing/KTextLayouts.h"

#include <QFont>
#include <QFontMetricsF>
#include <QTextLayout>

#include <algorithm>
#include <climits>
#include <cmath>

namespace {

// The font that every caller asks for is seldom installed. Registered at load, the substitutes also
// serve label code that measures with a QFont of its own.
const bool g_substitutesRegistered = [] {
    QFont::insertSubstitutions(QStringLiteral("宋体"),
                               {QStringLiteral("Noto Sans CJK SC"), QStringLiteral("Droid Sans Fallback")});
    return true;
}();

// Larger texts are laid out in this size and scaled: some grow with the zoom, up to millions of pixels.
constexpr int kLargestFontPixels = 128;

constexpr std::size_t kLayoutsKept = 4000;

QString toQString(std::wstring_view text)
{
    return QString::fromWCharArray(text.data(), int(text.size()));
}

// The em of a font whose ascent and descent together are this high.
double emOfCellHeight(QFont font, double cellHeight)
{
    font.setPixelSize(kLargestFontPixels);
    const QFontMetricsF metrics(font);
    return cellHeight * kLargestFontPixels / (metrics.ascent() + metrics.descent());
}

KTextLayout layOut(std::wstring_view fontName, int height, std::wstring_view text)
{
    QFont font(toQString(fontName));
    const double em = height < 0 ? -double(height) : emOfCellHeight(font, height);
    const int pixels = std::clamp(int(std::lround(em)), 1, kLargestFontPixels);
    font.setPixelSize(pixels);

    const QFontMetricsF metrics(font);
    const QString characters = toQString(text);
    QTextLayout paragraph(characters, font);
    paragraph.beginLayout();
    QTextLine line = paragraph.createLine();
    line.setNumColumns(INT_MAX);
    line.setPosition(QPointF(0, -line.ascent())); // the baseline at 0
    paragraph.endLayout();

    KTextLayout result;
    result.scale = em > kLargestFontPixels ? em / kLargestFontPixels : 1.0;
    result.glyphs = paragraph.glyphRuns();
    result.width = metrics.horizontalAdvance(characters) * result.scale;
    result.ascent = metrics.ascent() * result.scale;
    result.descent = metrics.descent() * result.scale;
    return result;
}

} // namespace

const KTextLayout& KTextLayouts::layout(std::wstring_view font, int height, std::wstring_view text)
{
    auto found = m_layouts.find(std::tuple(height, text, font));
    if (found == m_layouts.end())
        found = m_layouts.emplace(Key(height, text, font), layOut(font, height, text)).first;
    found->second.used = true;
    return found->second;
}

void KTextLayouts::forgetUnused()
{
    if (m_layouts.size() <= kLayoutsKept)
        return;
    std::erase_if(m_layouts, [](const auto& entry) { return !entry.second.used; });
    for (auto& entry : m_layouts)
        entry.second.used = false;
}
