// The rebar settings of a project, as the editor asks for them. A host may implement its own.
// No query fails: what is not set gives an empty text, 0 or false.

#pragma once

#include "StaticTexts/BarLevels.h"

#include <QString>

#include <cstdint>

class IZuRebarSettingData
{
public:
    virtual ~IZuRebarSettingData() = default;

    virtual QString getCalcParamSettingsValueByID(int settingID) const = 0; // a calculation rule

    // A whole number: up to 200 a multiple of the bar diameter, above it millimetres.
    virtual QString getBaseAnchor(TRUVBarLevel level, int concreteGrade, int seismicGrade,
                                  std::int64_t floor) const = 0;

    // Hook lengths as multiples of the bar diameter, from the project's table of hooks.
    virtual double getHookAseismic(int row, TRUVBarLevel level) const = 0; // WITH seismic design
    virtual double getHookSeismic(int row, TRUVBarLevel level) const = 0;  // without seismic design
    virtual int getHookSettingsCount() const = 0;

    virtual int getKZGrade() const = 0;         // seismic grade of the project; 0 = no seismic design
    virtual bool getCalcHoopUseEnt() const = 0; // hoop hooks take the element's own seismic grade

    virtual bool setFloorBarSettingOwner(std::int64_t floor) = 0;
    virtual bool getDefaultCombLimb(QString text, std::int64_t& first, std::int64_t& second) const = 0;
};
