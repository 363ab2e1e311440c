// A section root without an element or bars, and its outline manager.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/SBEVersion.h"
#include "DomainModel/ZuSBECommonData/IZuRebarSettingData.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"

class TestSection
{
public:
    explicit TestSection(int elementType, hxr::CPolygon* outline = nullptr, int version = kCurrentSBEVersion)
        : m_context(1, elementType, nullptr, nullptr), m_root(&m_context, nullptr, version)
    {
        if (outline)
            setOutline(hxr::CRefPtr<hxr::CPolygon>(outline), {0, 0}, 40);
    }

    void setOutline(const hxr::CRefPtr<hxr::CPolygon>& outline, const hxr::CVec2<double>& move, double cover)
    {
        manager.syncSectionPoly(outline.get(), move);
        manager.syncSectionDefBhc(cover, QString::number(cover));
        manager.calcSectionPoly();
    }

private:
    ZuSBEContext m_context;
    ZuSBESectionBarEO m_root;

public:
    ZuSBEPolygonManager& manager = *m_root.getSBEPolygonMgr();
};
