// What the host says about one member: kind, cover, outline and elevations.
// The factory makes one when a section is opened; the section root takes what it needs out of it.

#pragma once

#include "DomainModel/InputObject/ZuSBEElevationInfo.h"
#include "DomainModel/InputObject/ZuSBESectionInfo.h"
#include "Rebar/ZuRebarTypes.h"

class ZuSBEBaseInputModel
{
public:
    virtual ~ZuSBEBaseInputModel() = default;

    EnElmentType getElementType() const { return m_nElementType; }
    void setElementType(EnElmentType type) { m_nElementType = type; }
    double getProtectThickness() const { return m_dProtectThickness; }
    void setProtectThickness(double thickness) { m_dProtectThickness = thickness; }
    ZuSBESectionInfo& getSectionInfo() { return m_sectionInfo; }
    const ZuSBESectionInfo& getSectionInfo() const { return m_sectionInfo; }
    void setSectionInfo(const ZuSBESectionInfo& info) { m_sectionInfo = info; }
    ZuSBEElevationInfo& getElevationInfo() { return m_elevationInfo; }
    const ZuSBEElevationInfo& getElevationInfo() const { return m_elevationInfo; }
    void setElevationInfo(const ZuSBEElevationInfo& info) { m_elevationInfo = info; }

private:
    EnElmentType m_nElementType = Elment_None;
    double m_dProtectThickness = 0;
    ZuSBESectionInfo m_sectionInfo;
    ZuSBEElevationInfo m_elevationInfo;
};
