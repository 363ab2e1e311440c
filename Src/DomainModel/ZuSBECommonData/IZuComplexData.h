// Setting values that depend on the project and on the opened element: anchorage lengths and hooks.

#pragma once

#include "Rebar/ZuRebarTypes.h"
#include "StaticTexts/BarLevels.h"

#include <QString>

#include <memory>

class ZuSBECurHookInfo;

class IZuComplexData
{
public:
    virtual ~IZuComplexData() = default;

    virtual int getBaseAnchor(TRUVBarLevel level, int diameter, int seismicGrade) const = 0; // mm
    virtual std::unique_ptr<ZuSBECurHookInfo> createCurHookInfo() const = 0; // null without settings
    // Puts the hook that the settings prescribe in place of HookFromSettings.
    virtual zu::EnSBEHookType getRealAngleType(zu::EnSBEHookType type) const = 0;
    // One whole number, or two with "/" between them for thin and thick bars.
    virtual QString getAnchorValueText(TRUVBarLevel level) const = 0;
};
