// A project's rebar settings: plane rule, setting tables, seismic grade, and the element parameters they use.
// They hang on the document, start with default data and die with it.

#pragma once

#include "Modeling/UniIdentity.h"
#include "Rebar/ZuRebarTypes.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

namespace pelk {
class IDocument;
}

namespace zu {

// Callers take a table with dynamic_cast; one of another class counts as missing.
struct IZuSettingTable
{
    virtual ~IZuSettingTable() = default;
};

struct IZuCalcRuleSettingTable : IZuSettingTable
{
    static pelk::UniIdentity GetTableId();

    std::map<int, std::wstring> values;         // item 140 is the hook type: "1" is 135°, "2" 90° …
    const std::wstring* GetValue(int id) const; // null: no such item
};

// Hook lengths as multiples of the bar diameter.
struct ZuHookSetting
{
    double withSeismicDesign = 0;
    double withoutSeismicDesign = 0;
};

struct IZuHookSettingTable : IZuSettingTable
{
    static pelk::UniIdentity GetTableId();

    std::vector<ZuHookSetting> rows;            // 0 180° hoop, 1 180° open bar, 2 90°, 3 135°
    bool hoopUsesElementGrade = false;          // hoop hooks take the element's own seismic grade
    const ZuHookSetting* GetRow(int row) const; // null outside the list
    int GetCount() const;
};

class ZuRebarProjectSetting
{
public:
    static ZuRebarProjectSetting* Get(const pelk::IDocument* document); // null only for null

    EnZuPlaneRule GetPlaneRule() const { return m_planeRule; }
    void SetPlaneRule(EnZuPlaneRule rule) { m_planeRule = rule; }

    const IZuSettingTable* GetSettingTable(const pelk::UniIdentity& tableId) const; // null: none
    void SetSettingTable(const pelk::UniIdentity& tableId, std::shared_ptr<const IZuSettingTable> table);

    ZuRebarProjectSetting(); // the default data; Get makes the one of a document

private:
    EnZuPlaneRule m_planeRule = PlaneRuleStandard;
    std::map<pelk::UniIdentity, std::shared_ptr<const IZuSettingTable>> m_tables;
};

class ZuRebarSettingManager
{
public:
    static ZuRebarSettingManager* Get();
    void Init(pelk::IDocument* document); // makes the settings that the document has not got yet
};

class ZuProjectInformation
{
public:
    static ZuProjectInformation* Get(const pelk::IDocument* document); // null only for null

    int GetKZGrade() const { return m_kzGrade; } // 0 = no seismic design
    void SetKZGrade(int grade) { m_kzGrade = grade; }

private:
    int m_kzGrade = 2;
};

} // namespace zu

// Identities of element parameters. Callable while the module loads.
// Text "id=value|id=value|…"; what it lacks is as in the project's table. Without this parameter, even an empty one,
// the hooks that follow the settings are left out.
pelk::UniIdentity GetParamDef_ZuCalculationSettingParameter();
pelk::UniIdentity GetParamDef_BuildingStoreyBuiltInParameter(); // element id of the floor
pelk::UniIdentity GetParamDef_KZGradeBuiltInParameter();        // int, seismic grade of the element
pelk::UniIdentity
GetParamDef_TypeConcreteStrengthGradeBuiltInParameter(); // int, on the element's type; 30 = C30
