/*
 * Reads rebar settings from the tables that the host keeps for a document. Most getters go from
 * the borrowed element to its document, then to the project setting, the table and its row or
 * value. Where the table, row or value is absent, they return an empty text, 0 or false, so a
 * caller cannot tell a missing table from a stored 0. The base anchorage takes another way and
 * asks the host's utility.
 */
#include "DomainModel/ZuSBECommonData/ZuRebarSettingData.h"

#include "DomainModel/ZuSBECommon/AnchorageLength.h"
#include "Modeling/IElement.h"
#include "Rebar/IZuFloorSettingsMgr.h"
#include "Rebar/ZuRebarProjectSetting.h"

namespace {

// The id and the cast both come from Table, so a caller names the table once. A table of another
// class ends as null through the dynamic_cast, just like a missing one.
template <class Table>
const Table* settingTable(const pelk::IDocument* document)
{
    const zu::ZuRebarProjectSetting* setting = zu::ZuRebarProjectSetting::Get(document);
    return setting ? dynamic_cast<const Table*>(setting->GetSettingTable(Table::GetTableId())) : nullptr;
}

const zu::ZuHookSetting* hookSetting(const pelk::IDocument* document, int row)
{
    const auto* table = settingTable<zu::IZuHookSettingTable>(document);
    return table ? table->GetRow(row) : nullptr;
}

} // namespace

QString ZuRebarSettingData::getCalcParamSettingsValueByID(int settingID) const
{
    const auto* table = settingTable<zu::IZuCalcRuleSettingTable>(GetCurDocument());
    const std::wstring* value = table ? table->GetValue(settingID) : nullptr;
    return value ? QString::fromStdWString(*value) : QString();
}

QString ZuRebarSettingData::getBaseAnchor(TRUVBarLevel level, int concreteGrade, int seismicGrade,
                                          std::int64_t floor) const
{
    // This query does not pass through settingTable, so it answers a missing document itself.
    if (!GetCurDocument())
        return {};
    return QString::fromStdWString(zu::ZuAnchorJointSettingUtils::GetBaseAnchor(
        anchorColumnOfLevel(level), concreteGrade, seismicGrade, floor, GetCurDocument()));
}

double ZuRebarSettingData::getHookAseismic(int row, TRUVBarLevel) const
{
    // Aseismic here means designed for earthquakes; getHookSeismic reads the value without that
    // design.
    const zu::ZuHookSetting* setting = hookSetting(GetCurDocument(), row);
    return setting ? setting->withSeismicDesign : 0;
}

double ZuRebarSettingData::getHookSeismic(int row, TRUVBarLevel) const
{
    const zu::ZuHookSetting* setting = hookSetting(GetCurDocument(), row);
    return setting ? setting->withoutSeismicDesign : 0;
}

int ZuRebarSettingData::getHookSettingsCount() const
{
    const auto* table = settingTable<zu::IZuHookSettingTable>(GetCurDocument());
    return table ? table->GetCount() : 0;
}

int ZuRebarSettingData::getKZGrade() const
{
    const zu::ZuProjectInformation* project = zu::ZuProjectInformation::Get(GetCurDocument());
    return project ? project->GetKZGrade() : 0;
}

bool ZuRebarSettingData::getCalcHoopUseEnt() const
{
    const auto* table = settingTable<zu::IZuHookSettingTable>(GetCurDocument());
    return table && table->hoopUsesElementGrade;
}

const pelk::IDocument* ZuRebarSettingData::GetCurDocument() const
{
    return m_pElement ? m_pElement->GetDocument() : nullptr;
}

IZuRebarSettingData* createProjectData()
{
    return nullptr;
}

IZuRebarSettingData* createProjectData(pelk::IElement*)
{
    return nullptr;
}
