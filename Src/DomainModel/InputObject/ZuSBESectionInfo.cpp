/*
 * Fills a section description from one of three sets of sizes and compares two descriptions by
 * value. Each constructor sets only its own fields, and the others keep the defaults of the
 * header.
 */
#include "DomainModel/InputObject/ZuSBESectionInfo.h"

#include <tuple>

ZuSBESectionInfo::ZuSBESectionInfo(const hxr::CRefPtr<hxr::CPolygon>& outline, TQVSectionType sectionType,
                                   int sectionWidth, int sectionHeight, const QString& text)
    : polygon(outline), type(sectionType), width(sectionWidth), height(sectionHeight), textB(text),
      textC(text)
{
}

// A size alone goes to singleSize, so width and height stay 0 and textA stays empty.
ZuSBESectionInfo::ZuSBESectionInfo(const hxr::CRefPtr<hxr::CPolygon>& outline, TQVSectionType sectionType,
                                   int size, const QString& text)
    : polygon(outline), type(sectionType), singleSize(size), textB(text), textC(text)
{
}

ZuSBESectionInfo::ZuSBESectionInfo(const hxr::CRefPtr<hxr::CPolygon>& outline, TQVSectionType sectionType,
                                   int sectionID, const QString& firstText, const QString& secondText,
                                   const QString& thirdText)
    : polygon(outline), type(sectionType), id(sectionID), textA(firstText), textB(secondText),
      textC(thirdText)
{
}

bool operator==(const ZuSBESectionInfo& a, const ZuSBESectionInfo& b)
{
    const auto values = [](const ZuSBESectionInfo& info) {
        // std::tie holds references, so nothing is copied. A new field takes part in the
        // comparison only once it is listed here.
        return std::tie(info.type, info.width, info.height, info.singleSize, info.id, info.textA, info.textB,
                        info.textC);
    };
    return values(a) == values(b);
}
