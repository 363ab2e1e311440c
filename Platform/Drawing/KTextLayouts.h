// Texts that have been laid out once, by font, height and text: a repaint then only places glyphs.
// Every device context has its own.

#pragma once

#include <QGlyphRun>
#include <QList>

#include <map>
#include <string>
#include <string_view>
#include <tuple>

struct KTextLayout
{
    QList<QGlyphRun> glyphs; // their origin is the left end of the baseline
    double scale = 1.0;      // of the glyphs; 1 but for large texts
    double width = 0.0;      // advance width, ascent and descent in pixels, scale included
    double ascent = 0.0;
    double descent = 0.0;
    bool used = true; // since the last forgetUnused
};

class KTextLayouts
{
public:
    // Negative height: the font's em; positive: ascent + descent.
    const KTextLayout& layout(std::wstring_view font, int height, std::wstring_view text);

    // Called at each picture: keeps the number of texts in bounds while the user zooms.
    void forgetUnused();

private:
    using Key = std::tuple<int, std::wstring, std::wstring>; // height, text, font
    std::map<Key, KTextLayout, std::less<>> m_layouts;       // found by views of the texts too
};
