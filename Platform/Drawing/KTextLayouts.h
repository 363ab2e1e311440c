// Texts that have been laid out once, by font, height and text: a repaint then only places glyphs.
// Every device context has its own.

#pragma once

#include <QGlyphRun>
#include <QList>

#include <string>
#include <string_view>
#include <unordered_map>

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
    struct KeyView
    {
        std::wstring_view font;
        std::wstring_view text;
        int height;
        bool operator==(const KeyView&) const = default;
    };
    struct Key
    {
        std::wstring font;
        std::wstring text;
        int height;
        operator KeyView() const { return {font, text, height}; }
    };
    struct Hash
    {
        using is_transparent = void;
        std::size_t operator()(const KeyView& key) const;
    };
    struct Equal
    {
        using is_transparent = void;
        bool operator()(const KeyView& a, const KeyView& b) const { return a == b; }
    };

    std::unordered_map<Key, KTextLayout, Hash, Equal> m_layouts;
};
