/*
 * Writes numbers and points as text and reads curves back. Formatting runs under a guard that
 * switches the locale of the current thread to "C" and restores the former one on every return, so
 * the host's other threads are not affected.
 */
#include "DomainModel/ZuSBECommon/GeometryText.h"

#include <clocale>
#include <cstdarg>
#include <cstdio>
#include <cstdlib>
#include <memory>

namespace {

constexpr size_t kFirstBufferSize = 256;

// printf takes the decimal point from the locale of the host application.
class PointAsDecimalSign
{
public:
    PointAsDecimalSign() : m_former(uselocale(plainLocale())) {}
    ~PointAsDecimalSign() { uselocale(m_former); }
    PointAsDecimalSign(const PointAsDecimalSign&) = delete;
    PointAsDecimalSign& operator=(const PointAsDecimalSign&) = delete;

private:
    static locale_t plainLocale()
    {
        // Made once and not released, as later calls use it again.
        static const locale_t plain = newlocale(LC_ALL_MASK, "C", locale_t());
        return plain;
    }

    locale_t m_former;
};

} // namespace

char* formatCString(const char* format, ...)
{
    const PointAsDecimalSign pointAsDecimalSign;
    // vsnprintf returns the length without the closing zero, so a text of 256 characters does not
    // fit into 256 bytes and is written again into 512. The arguments are used up by each attempt
    // and must be started anew.
    for (size_t size = kFirstBufferSize;; size *= 2) {
        char* text = static_cast<char*>(std::malloc(size));
        if (!text)
            return nullptr;

        va_list arguments;
        va_start(arguments, format);
        const int length = std::vsnprintf(text, size, format, arguments);
        va_end(arguments);
        if (length >= 0 && size_t(length) < size)
            return text;

        std::free(text);
        if (length < 0) // not a matter of space
            return nullptr;
    }
}

QString pointText(const hxr::CVec2<double>& point)
{
    const std::unique_ptr<char, decltype(&std::free)> text(
        formatCString("{X=%.20le Y=%.20le}", point.x, point.y), &std::free);
    // A null text gives an empty QString.
    return QString::fromLatin1(text.get());
}

hxr::CRefPtr<hxr::CCurve2d> curveFromText(const char* text)
{
    const hxr::CRefPtr<hxr::CGeometry> geometry(hxr::CGeometry::LoadFromStr(text));
    // Geometry that is not a curve becomes null in the cast.
    return hxr::CRefPtr<hxr::CCurve2d>(dynamic_cast<hxr::CCurve2d*>(geometry.get()));
}
