/*
 * Supplies the rebar settings of a document, each object fetched through documentData under its
 * own fixed key. A new ZuRebarProjectSetting fills in its calculation rules and hook table itself,
 * so lookups find data before anyone has set a table. Tables are stored by identity as shared
 * pointers to const, and a change is made by putting a whole new table in place.
 */
#include "Rebar/ZuRebarProjectSetting.h"

#include "Rebar/DocumentData.h"

#include <utility>

namespace zu {

pelk::UniIdentity IZuCalcRuleSettingTable::GetTableId()
{
    return pelk::UniIdentity("Rebar.CalculationRules");
}

const std::wstring* IZuCalcRuleSettingTable::GetValue(int id) const
{
    const auto found = values.find(id);
    return found == values.end() ? nullptr : &found->second;
}

pelk::UniIdentity IZuHookSettingTable::GetTableId()
{
    return pelk::UniIdentity("Rebar.HookSettings");
}

const ZuHookSetting* IZuHookSettingTable::GetRow(int row) const
{
    // The lower bound is tested first, so a negative row never becomes an index. The pointer leads
    // into the vector and is invalid once rows reallocates.
    return row >= 0 && row < GetCount() ? &rows[row] : nullptr;
}

int IZuHookSettingTable::GetCount() const
{
    return static_cast<int>(rows.size());
}

ZuRebarProjectSetting* ZuRebarProjectSetting::Get(const pelk::IDocument* document)
{
    return documentData<ZuRebarProjectSetting>(document, "Rebar.ProjectSetting");
}

ZuRebarProjectSetting::ZuRebarProjectSetting()
{
    auto rules = std::make_shared<IZuCalcRuleSettingTable>();
    // Only item 140 has a default; GetValue gives null for other ids of this table.
    rules->values = {{140, L"1"}};
    SetSettingTable(IZuCalcRuleSettingTable::GetTableId(), std::move(rules));

    auto hooks = std::make_shared<IZuHookSettingTable>();
    // The position in this list is the row number that GetRow takes, so the order must stay. With
    // seismic design, row 3 gives a 20 mm bar 11.9 x 20 = 238 mm.
    hooks->rows = {{13.25, 8.25}, {6.25, 6.25}, {10.5, 5.5}, {11.9, 6.9}};
    SetSettingTable(IZuHookSettingTable::GetTableId(), std::move(hooks));
}

const IZuSettingTable* ZuRebarProjectSetting::GetSettingTable(const pelk::UniIdentity& tableId) const
{
    const auto found = m_tables.find(tableId);
    return found == m_tables.end() ? nullptr : found->second.get();
}

void ZuRebarProjectSetting::SetSettingTable(const pelk::UniIdentity& tableId,
                                            std::shared_ptr<const IZuSettingTable> table)
{
    // A null table may be stored, and GetSettingTable then reports it like a missing one.
    // Replacing a table ends pointers to the old one unless somebody else shares it.
    m_tables[tableId] = std::move(table);
}

ZuRebarSettingManager* ZuRebarSettingManager::Get()
{
    static auto* manager = new ZuRebarSettingManager;
    return manager;
}

void ZuRebarSettingManager::Init(pelk::IDocument* document)
{
    // Called only for their effect: Get makes the object if the document has none.
    ZuRebarProjectSetting::Get(document);
    ZuProjectInformation::Get(document);
}

ZuProjectInformation* ZuProjectInformation::Get(const pelk::IDocument* document)
{
    return documentData<ZuProjectInformation>(document, "Rebar.ProjectInformation");
}

} // namespace zu

pelk::UniIdentity GetParamDef_ZuCalculationSettingParameter()
{
    // Built on each call instead of kept in a global, so it doesn't depend on the order in which
    // globals are initialised.
    return pelk::UniIdentity("Rebar.CalculationSetting");
}

pelk::UniIdentity GetParamDef_BuildingStoreyBuiltInParameter()
{
    return pelk::UniIdentity("Building.Storey");
}

pelk::UniIdentity GetParamDef_KZGradeBuiltInParameter()
{
    return pelk::UniIdentity("Building.SeismicGrade");
}

pelk::UniIdentity GetParamDef_TypeConcreteStrengthGradeBuiltInParameter()
{
    return pelk::UniIdentity("Type.ConcreteStrengthGrade");
}
