// Which member the open editor works on, and its settings. The facade owns one for each loaded element;
// everybody else borrows it. Element, complex data and hook table may be null.

#pragma once

#include "DomainModel/ZuSBECommonData/ZuSBEHoopBarDTO.h"
#include "DomainModel/ZuSBECommonData/ZuSBEHoopBarLimpDTO.h"
#include "DomainModel/ZuSBECommonData/ZuSBELineElevationDTO.h"
#include "PlaneAlgorithms/TQVSectionType.h"
#include "Rebar/ZuRebarTypes.h"

#include <cstdint>
#include <memory>

class IZuComplexData;
class IZuRebarSettingData;
class ZuSBECurHookInfo;

class ZuSBEContext
{
public:
    // Without an element or settings, or when the host keeps no section for the element yet, the defaults stay, and
    // hoops get no hooks.
    ZuSBEContext(std::int64_t id, EnElmentType type, const pelk::IElement* hostElement,
                 std::unique_ptr<IZuRebarSettingData> projectSettings);
    virtual ~ZuSBEContext();

    std::int64_t elementID;
    EnElmentType elementType;
    int seismicGrade = 0;                     // of the element's floor
    TQVSectionType sectionType = SectionNone; // of the stored section

    ZuSBEHoopBarDTO hoopBar;
    ZuSBEHoopBarLimpDTO hoopLimb;
    ZuSBELineElevationDTO lineElevation;

    std::unique_ptr<IZuRebarSettingData> settings;
    std::unique_ptr<IZuComplexData> complexData;
    std::unique_ptr<ZuSBECurHookInfo> hookInfo;
    const pelk::IElement* element = nullptr;
};

// The context of an editor that is bound to an element of the host.
class ZuSBEContext_Edo : public ZuSBEContext
{
public:
    using ZuSBEContext::ZuSBEContext;
};
