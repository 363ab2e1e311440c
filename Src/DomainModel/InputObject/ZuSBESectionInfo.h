// Outline and sizes of a member's section, as the element gives them.

#pragma once

#include "Geometry/CPolygon.h"
#include "PlaneAlgorithms/TQVSectionType.h"

#include <QString>

struct ZuSBESectionInfo
{
    ZuSBESectionInfo() = default;
    ZuSBESectionInfo(const hxr::CRefPtr<hxr::CPolygon>& outline, TQVSectionType sectionType, int sectionWidth,
                     int sectionHeight, const QString& text);
    ZuSBESectionInfo(const hxr::CRefPtr<hxr::CPolygon>& outline, TQVSectionType sectionType, int size,
                     const QString& text);
    ZuSBESectionInfo(const hxr::CRefPtr<hxr::CPolygon>& outline, TQVSectionType sectionType, int sectionID,
                     const QString& firstText, const QString& secondText, const QString& thirdText);

    hxr::CRefPtr<hxr::CPolygon> polygon;
    TQVSectionType type = SectionNone;
    int width = 0;
    int height = 0;
    int singleSize = 0;
    int id = -1;
    QString textA;
    QString textB;
    QString textC; // axis grid of an irregular section
    int tag = 0;

    // Outline and tag do not count.
    friend bool operator==(const ZuSBESectionInfo& a, const ZuSBESectionInfo& b);
};
