// Anchorage and hooks of one host element. Borrows the element and the settings; either may be null.

#pragma once

#include "DomainModel/ZuSBECommonData/IZuComplexData.h"

class IZuRebarSettingData;

class ZuEdoParamComplexData : public IZuComplexData
{
public:
    ZuEdoParamComplexData(const pelk::IElement* element, const IZuRebarSettingData* settings)
        : m_pSettings(settings), m_pElement(element)
    {
    }

    int getBaseAnchor(TRUVBarLevel level, int diameter, int seismicGrade) const override;
    std::unique_ptr<ZuSBECurHookInfo> createCurHookInfo() const override;
    zu::EnSBEHookType getRealAngleType(zu::EnSBEHookType type) const override;
    QString getAnchorValueText(TRUVBarLevel) const override { return {}; } // the shortest anchorage holds

private:
    const IZuRebarSettingData* m_pSettings;
    const pelk::IElement* m_pElement;
};
