/*
 * Keeps floor settings in a map attached to the document and answers from it with seismic grade,
 * protective coat and anchorage length. GetFloor takes the floor number from an element, SetFloor
 * files a setting under such a number, and the getters look it up again. The manager itself holds
 * no state.
 */
#include "Rebar/IZuFloorSettingsMgr.h"

#include "Modeling/IElement.h"
#include "Modeling/IParameter.h"
#include "Rebar/DocumentData.h"
#include "Rebar/ZuRebarProjectSetting.h"

#include <algorithm>
#include <iterator>
#include <map>

namespace zu {

namespace {

constexpr std::int64_t kNoFloor = -1;

using Floors = std::map<std::int64_t, ZuFloorSetting>;

Floors* floorsOf(const pelk::IDocument* document)
{
    return documentData<Floors>(document, "Rebar.Floors");
}

// What holds on a floor of the document, also on one that nobody has set.
ZuFloorSetting floorSetting(std::int64_t floor, const pelk::IDocument& document)
{
    const Floors& floors = *floorsOf(&document);
    if (const auto found = floors.find(floor); found != floors.end())
        return found->second;
    // This setting is not stored, so an unset floor follows later changes of the project's grade,
    // whereas a stored one keeps its own.
    ZuFloorSetting setting;
    setting.kzGrade = ZuProjectInformation::Get(&document)->GetKZGrade();
    return setting;
}

// Anchorage lengths as multiples of the bar diameter, for C20, C25 … C60.
constexpr int kFirstConcreteGrade = 20;
constexpr int kConcreteGradeStep = 5;
// The rows follow the column argument of GetBaseAnchor. Nine entries in steps of 5 reach from 20
// to 20 + 8 * 5 = 60.
constexpr int kAnchorage[][9] = {
    {39, 34, 30, 28, 25, 24, 23, 22, 21}, // Anchor1
    {38, 33, 29, 27, 25, 23, 22, 21, 21}, // Anchor2
    {46, 40, 35, 32, 29, 28, 27, 26, 25}, // Anchor3
    {55, 48, 43, 39, 36, 34, 32, 31, 30}, // Anchor4
    {46, 40, 35, 32, 29, 28, 27, 26, 25}, // Anchor5
    {46, 40, 35, 32, 29, 28, 27, 26, 25}, // Anchor6
};

// Factor in percent, so that the scaling stays in whole numbers; grades other than 1 to 3 leave
// the table value unchanged.
int seismicPercent(int kzGrade)
{
    switch (kzGrade) {
    case 1:
    case 2:
        return 115;
    case 3:
        return 105;
    default:
        return 100;
    }
}

} // namespace

IZuFloorSettingsMgr* IZuFloorSettingsMgr::Get()
{
    static auto* manager = new IZuFloorSettingsMgr;
    return manager;
}

std::int64_t IZuFloorSettingsMgr::GetFloor(const pelk::IElement* element) const
{
    if (!element || !element->GetDocument() || !element->GetParameters())
        return kNoFloor;
    const auto* definition = pelk::IParameterDefinitionLibrary::Get(element->GetDocument())
                                 ->GetDefinition(GetParamDef_BuildingStoreyBuiltInParameter());
    const pelk::IParameter* storey = element->GetParameters()->GetParameter(definition);
    return storey && storey->IsValidParameter() ? storey->AsElementId().AsInt64() : kNoFloor;
}

void IZuFloorSettingsMgr::SetFloor(pelk::IDocument* document, std::int64_t floor,
                                   const ZuFloorSetting& setting)
{
    // Negative floors are dropped, so the -1 from GetFloor can be passed on without creating an
    // entry.
    if (Floors* floors = floorsOf(document); floors && floor > kNoFloor)
        (*floors)[floor] = setting;
}

int ZuAnchorJointSettingUtils::GetFirstFloorKZGrade(std::int64_t floor, const pelk::IDocument* document)
{
    return document ? floorSetting(floor, *document).kzGrade : 0;
}

int ZuAnchorJointSettingUtils::GetFirstFloorProtectiveCoat(std::int64_t floor,
                                                           const pelk::IDocument* document)
{
    return document ? floorSetting(floor, *document).protectiveCoat : 0;
}

// One table serves every floor.
std::wstring ZuAnchorJointSettingUtils::GetBaseAnchor(int column, int concreteGrade, int kzGrade,
                                                      std::int64_t, const pelk::IDocument*)
{
    if (column < 0 || column >= static_cast<int>(std::size(kAnchorage)) || concreteGrade <= 0)
        return {};
    const int lastIndex = static_cast<int>(std::size(kAnchorage[0])) - 1;
    // Grade 30 gives index 2, and so does 33 because the division drops the rest. Grade 15 is
    // raised to index 0, grade 80 lowered from 12 to 8.
    const int index = std::clamp((concreteGrade - kFirstConcreteGrade) / kConcreteGradeStep, 0, lastIndex);
    // Adding 50 before the division by 100 rounds to the nearest number: column 0 with concrete
    // grade 30 and seismic grade 2 gives 30 * 115 = 3450, then 3500 / 100 = 35.
    const int hundredfold = kAnchorage[column][index] * seismicPercent(kzGrade);
    return std::to_wstring((hundredfold + 50) / 100);
}

} // namespace zu
