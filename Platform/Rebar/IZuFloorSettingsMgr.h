// What a floor prescribes for its members: seismic grade and protective coat, and the anchorage lengths.
// Floors hang on the document; an element names its floor in its storey parameter.

#pragma once

#include <cstdint>
#include <string>

namespace pelk {
class IDocument;
class IElement;
} // namespace pelk

namespace zu {

struct ZuFloorSetting
{
    int kzGrade = 2;
    int protectiveCoat = 25; // mm
};

class IZuFloorSettingsMgr
{
public:
    static IZuFloorSettingsMgr* Get();
    std::int64_t GetFloor(const pelk::IElement* element) const; // -1: none, null, or no document
    void SetFloor(pelk::IDocument* document, std::int64_t floor, const ZuFloorSetting& setting);
};

// An unknown floor has the project's seismic grade and a coat of 25; without a document both are 0.
class ZuAnchorJointSettingUtils
{
public:
    static int GetFirstFloorKZGrade(std::int64_t floor, const pelk::IDocument* document);
    static int GetFirstFloorProtectiveCoat(std::int64_t floor, const pelk::IDocument* document);

    // A whole number: up to 200 a multiple of the bar diameter, above it millimetres.
    // The column, 0 to 5, stands for the steel grade. Empty for any other, and without a concrete grade.
    static std::wstring GetBaseAnchor(int column, int concreteGrade, int kzGrade, std::int64_t floor,
                                      const pelk::IDocument* document);
};

} // namespace zu
