/*
 * Binds a context to its element in steps and stops at the first thing that is absent, which
 * leaves the defaults for the rest. Section type and seismic grade come from the host, and the
 * hook table is made by the complex data.
 */
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"

#include "DomainModel/ZuSBECommonData/IZuRebarSettingData.h"
#include "DomainModel/ZuSBECommonData/ZuEdoParamComplexData.h"
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"
#include "Modeling/IElement.h"
#include "Rebar/IZuFloorSettingsMgr.h"
#include "Rebar/IZuSectionBarModel.h"

ZuSBEContext::ZuSBEContext(std::int64_t id, EnElmentType type, const pelk::IElement* hostElement,
                           std::unique_ptr<IZuRebarSettingData> projectSettings)
    : elementID(id), elementType(type), settings(std::move(projectSettings))
{
    // The parameter has been moved from by now, so the member is tested.
    if (!hostElement || !settings)
        return;
    element = hostElement;

    const pelk::IDocument* document = element->GetDocument();
    const auto* stored = zu::IZuSectionBarModel::Get(document, element->GetElementId());
    if (!stored)
        return;
    sectionType = stored->sectionType;
    seismicGrade = zu::ZuAnchorJointSettingUtils::GetFirstFloorKZGrade(
        zu::IZuFloorSettingsMgr::Get()->GetFloor(element), document);
    // Borrows the settings, which are declared earlier and so outlive it.
    complexData = std::make_unique<ZuEdoParamComplexData>(element, settings.get());
    hookInfo = complexData->createCurHookInfo();
}

ZuSBEContext::~ZuSBEContext() = default;
