// The hook at one end of a line bar: its type and its length. The line bar owns it and bends its curves.

#pragma once

#include "DomainModel/ZuSBECommon/IZuPersistent.h"
#include "Geometry/CCurve2d.h"
#include "Rebar/ZuRebarTypes.h"
#include "StaticTexts/BarLevels.h"

#include <vector>

class ZuSBECurHookInfo;

using HookCurves = std::vector<hxr::CRefPtr<hxr::CCurve2d>>;

class ZuSBELineHookBarEO : public IZuPersistent
{
public:
    ZuSBELineHookBarEO() = default;
    ZuSBELineHookBarEO(int type, const QString& lengthFormula, const HookCurves& curves = {});
    virtual ~ZuSBELineHookBarEO() = default;
    ZuSBELineHookBarEO(const ZuSBELineHookBarEO&) = default;
    ZuSBELineHookBarEO& operator=(const ZuSBELineHookBarEO&) = default;

    zu::EnSBEHookType getHookType() const { return m_enHookType; }
    void setHookType(int type); // any other number than those of the hook types means no hook
    int getAngleValue() const;  // degrees; 0 without a hook, -1 when the settings decide

    // A multiple of the bar diameter. Empty and "6.25" both stand for the length in the hook table.
    const QString& getLengthFormula() const { return m_strLengthFormula; }
    void setLengthFormula(const QString& formula) { m_strLengthFormula = formula; }
    double getHookLength(const ZuSBECurHookInfo& table, TRUVBarLevel level) const;
    double getHookActualLength(double diameter, const ZuSBECurHookInfo& table, TRUVBarLevel level) const;

    const HookCurves& getStartHookLines() const { return m_vecHookLines; } // those given at construction
    void setHookLines(const HookCurves&) {}                                // they never change

    QString toJsonString() const override;
    bool fromJsonString(QString& json) override;
    void saveToStream(KMemoryStream*) const override {}
    virtual bool loadFromStream(KMemoryStream*) { return false; }

    friend bool operator==(const ZuSBELineHookBarEO& a, const ZuSBELineHookBarEO& b) // curves do not count
    {
        return a.m_enHookType == b.m_enHookType && a.m_strLengthFormula == b.m_strLengthFormula;
    }

private:
    zu::EnSBEHookType m_enHookType = zu::Hook135;
    QString m_strLengthFormula;
    HookCurves m_vecHookLines;
};

int hookAngle(int hookType); // degrees; -1 when the settings decide
