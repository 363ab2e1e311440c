/*
 * Works out the hook coefficient of an element from two answers: whether it is designed for
 * earthquakes, and which hook type applies. The type picks the row of the project's hook table,
 * the seismic answer picks one of the two values in it. For members with a choice, the type is
 * read from the element's own parameter text first and from the project's setting after that.
 */
#include "DomainModel/ZuSBECommonData/ZuSBEHookQueryTerminal.h"

#include "Common/VSRNumber.h"
#include "DomainModel/ZuSBECommon/ElementParameter.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommonData/IZuRebarSettingData.h"
#include "Modeling/IElement.h"
#include "Rebar/IZuFloorSettingsMgr.h"
#include "Rebar/ZuRebarProjectSetting.h"

#include <QStringList>

#include <optional>

namespace {

constexpr double kHookCoeffWithoutSettings = 11.9;

// The project's table of hooks has its rows in another order than the hook types.
constexpr int kRowOfHook[] = {3, 2, 0, 1};
constexpr int kRowOfOtherHooks = 0;

constexpr int kHookTypeSetting = 140;

// The settings count hook types from 1. Any other text counts as absent.
std::optional<zu::EnSBEHookType> readHookType(const QString& value)
{
    const int number = strToInt(value);
    if (number < 1 || number > zu::HookFromSettings)
        return std::nullopt;
    // The text "3" becomes type 2. The highest accepted number gives the type just below
    // HookFromSettings, so that one never comes out of a text.
    return zu::EnSBEHookType(number - 1);
}

// The last entry counts: "140=2|141=1|140=3" holds 3 for setting 140.
QString settingValue(const QString& settings, int id)
{
    // With the equals sign in the search text, 140 does not match an entry of 1400.
    const QString start = QString::number(id) + '=';
    const QStringList entries = settings.split('|');
    for (int i = entries.size() - 1; i >= 0; --i) {
        if (entries[i].startsWith(start))
            return entries[i].mid(start.size());
    }
    return {};
}

} // namespace

zu::EnSBEHookType getCalcSettingAngleType(const pelk::IElement* element, const IZuRebarSettingData* settings)
{
    const pelk::IParameter* own =
        settings ? findParameter(element, GetParamDef_ZuCalculationSettingParameter()) : nullptr;
    // The project's setting is asked only when the element has the parameter but it names no
    // usable type. Without the parameter the answer is no hook.
    if (!own)
        return zu::HookNone;

    if (const auto type =
            readHookType(settingValue(QString::fromStdWString(own->AsString()), kHookTypeSetting)))
        return *type;
    return readHookType(settings->getCalcParamSettingsValueByID(kHookTypeSetting)).value_or(zu::Hook135);
}

bool ZuSBEHookQueryTerminal::isAseismic() const
{
    if (missing(m_pProject, "m_pProject为空!"))
        return false;
    // The project's grade decides unless the hook table asks for the element's own, which is that
    // of its floor. Grade 0 means no seismic design.
    if (!m_pProject->getCalcHoopUseEnt())
        return m_pProject->getKZGrade() != 0;
    if (!m_pElement || missing(m_pElement->GetDocument(), "pDoc为空!"))
        return false;

    const std::int64_t floor = zu::IZuFloorSettingsMgr::Get()->GetFloor(m_pElement);
    return zu::ZuAnchorJointSettingUtils::GetFirstFloorKZGrade(floor, m_pElement->GetDocument()) != 0;
}

double ZuSBEHookQueryTerminal::getHookCoeff(bool aseismic, zu::EnSBEHookType type, TRUVBarLevel level) const
{
    if (missing(m_pProject, "m_pProject为空!"))
        return kHookCoeffWithoutSettings;

    // Keeps the index inside the array. Hook135 reads row 3, while a type beyond the range, such
    // as HookFromSettings, reads row 0.
    const bool hasRow = type >= zu::Hook135 && type <= zu::Hook180OpenBar;
    const int row = hasRow ? kRowOfHook[type] : kRowOfOtherHooks;
    return aseismic ? m_pProject->getHookAseismic(row, level) : m_pProject->getHookSeismic(row, level);
}

double ZuSBEHookQueryTerminal::getCalcSettingHookCoeff(TRUVBarLevel level) const
{
    return getHookCoeff(isAseismic(), getCalcSettingHookType(), level);
}

zu::EnSBEHookType ZuSBEHookQueryTerminal::getCalcSettingHookType() const
{
    if (!m_pElement || !m_pProject)
        return zu::HookNone;
    return kindOf(zu::RebarUtil::GetElementType(m_pElement)).hooksFollowSettings
               ? getCalcSettingAngleType(m_pElement, m_pProject)
               : zu::Hook135;
}
