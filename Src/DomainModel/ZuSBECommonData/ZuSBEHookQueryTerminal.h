// Answers how long the hooks of an element are. Made on the stack for a few questions; owns nothing.
// Only hosts call getCalcSettingHookCoeff.

#pragma once

#include "Rebar/ZuRebarTypes.h"
#include "StaticTexts/BarLevels.h"

class IZuRebarSettingData;

class ZuSBEHookQueryTerminal
{
public:
    ZuSBEHookQueryTerminal(const IZuRebarSettingData* settings, const pelk::IElement* element)
        : m_pProject(settings), m_pElement(element)
    {
    }

    bool isAseismic() const; // the element is designed for earthquakes

    // Multiples of the bar diameter.
    double getHookCoeff(bool aseismic, zu::EnSBEHookType type, TRUVBarLevel level) const;
    double getCalcSettingHookCoeff(TRUVBarLevel level) const; // of the hook that the settings prescribe

    zu::EnSBEHookType getCalcSettingHookType() const; // only columns and civil air defence have a choice

private:
    const IZuRebarSettingData* m_pProject;
    const pelk::IElement* m_pElement;
};

// The hook type that the element's calculation settings name, else those of the project.
zu::EnSBEHookType getCalcSettingAngleType(const pelk::IElement* element, const IZuRebarSettingData* settings);
