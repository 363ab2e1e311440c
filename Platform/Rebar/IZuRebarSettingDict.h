// Which diameters, grades and hoop limb patterns a plane rule knows.
// Held for the whole process by the manager, which starts with the dictionary of the standard rule.

#pragma once

#include "Rebar/ZuRebarTypes.h"

#include <map>
#include <memory>
#include <string>

namespace zu {

struct ZuDiameterGradeItem
{
    int diameterId = 0;
    int grade = 0; // 1 to 18
};

struct ZuDiameterItem
{
    int id = 0; // 0 to 255: bar descriptions keep it in one byte
    double diameter = 0;
    std::wstring name;
};

struct ZuLimbPatternItem
{
    int limbCode = 0;     // limb count of one direction
    int sideBarCount = 0; // 0 = describes no hoop
    bool isOuterHoop = false;
    bool isTie = false;
    std::wstring pattern; // "n" or "c:n", separated by commas: bar position n, only for c side bars
    int span = -1;        // negative = no segment
};

struct IZuRebarSettingDict
{
    ZuRecords<ZuDiameterGradeItem> diameterGrades;
    ZuRecords<ZuDiameterItem> diameters;
    ZuRecords<ZuLimbPatternItem> limbPatterns;
};

class ZuRebarSettingDictDocManager
{
public:
    static ZuRebarSettingDictDocManager* Get();
    const IZuRebarSettingDict* GetRebarSettingDict(EnZuPlaneRule rule) const; // null: none
    void SetRebarSettingDict(EnZuPlaneRule rule, std::shared_ptr<const IZuRebarSettingDict> dict);

private:
    ZuRebarSettingDictDocManager();
    std::map<EnZuPlaneRule, std::shared_ptr<const IZuRebarSettingDict>> m_dicts;
};

} // namespace zu
