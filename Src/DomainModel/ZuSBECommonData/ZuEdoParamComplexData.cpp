/*
 * Answers questions about anchorage and hooks from two sources: the element tells which case
 * applies, the project settings hold the values for it. Both are asked anew on each call, and when
 * either is absent the answer is 0, null or HookNone.
 */
#include "DomainModel/ZuSBECommonData/ZuEdoParamComplexData.h"

#include "Common/VSRNumber.h"
#include "DomainModel/ZuSBECommon/AnchorageLength.h"
#include "DomainModel/ZuSBECommon/ElementParameter.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommonData/IZuRebarSettingData.h"
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"
#include "DomainModel/ZuSBECommonData/ZuSBEHookQueryTerminal.h"
#include "Modeling/IElement.h"
#include "Rebar/ZuRebarProjectSetting.h"

int ZuEdoParamComplexData::getBaseAnchor(TRUVBarLevel level, int diameter, int seismicGrade) const
{
    if (missing(m_pElement, "m_pElement为空!") || !m_pSettings)
        return 0;

    // The concrete grade is a parameter of the element's type, the storey one of the element
    // itself. Both are needed to find the value in the settings.
    const pelk::IParameter* concrete =
        findParameter(m_pElement->GetType(), GetParamDef_TypeConcreteStrengthGradeBuiltInParameter());
    const pelk::IParameter* storey = findParameter(m_pElement, GetParamDef_BuildingStoreyBuiltInParameter());
    if (!concrete || !concrete->IsValidParameter() || !storey || !storey->IsValidParameter())
        return 0;

    const QString value =
        m_pSettings->getBaseAnchor(level, concrete->AsInt(), seismicGrade, storey->AsElementId().AsInt64());
    // The value can be a multiple of the diameter, so it means nothing without it: 35 for a bar of
    // 20 stands for 700 mm. A fraction is cut off, not rounded.
    return itrunc(anchorageLength(strToInt(value), diameter));
}

std::unique_ptr<ZuSBECurHookInfo> ZuEdoParamComplexData::createCurHookInfo() const
{
    if (!m_pSettings || !m_pElement)
        return nullptr;

    const ZuSBEHookQueryTerminal query(m_pSettings, m_pElement);
    // Neither answer depends on the bar level, so both are asked once for all rows.
    const bool aseismic = query.isAseismic();
    const zu::EnSBEHookType prescribed = query.getCalcSettingHookType();

    auto table = std::make_unique<ZuSBECurHookInfo>();
    for (const TRUVBarLevel level : ZuSBECurHookInfo::kRowLevels) {
        // The order of the coefficients fixes the columns of the table. The last one belongs to
        // the prescribed hook and repeats an earlier column when that hook is one of the four
        // before it.
        table->addRow({query.getHookCoeff(aseismic, zu::Hook180, level),
                       query.getHookCoeff(aseismic, zu::Hook90, level),
                       query.getHookCoeff(aseismic, zu::Hook135, level),
                       query.getHookCoeff(aseismic, zu::Hook180OpenBar, level),
                       query.getHookCoeff(aseismic, prescribed, level)});
    }
    return table;
}

zu::EnSBEHookType ZuEdoParamComplexData::getRealAngleType(zu::EnSBEHookType type) const
{
    // This comes before the look at the type, so without settings or element even a fixed type
    // such as Hook90 gives HookNone.
    if (!m_pSettings || !m_pElement)
        return zu::HookNone;
    return type == zu::HookFromSettings ? getCalcSettingAngleType(m_pElement, m_pSettings) : type;
}
