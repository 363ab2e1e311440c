/*
 * Opens a member's section through ZuSBEViewerService, after making the context and the bar
 * builder for its element type, which the service needs.
 */
#include "MemberScene.h"

#include "DomainModel/BusinessRules/BarBuilder/IZuSBEBarBuilder.h"
#include "DomainModel/BusinessRules/BarBuilder/ZuSBEBarBuilderFactory.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ZuSBECommonData/ZuRebarSettingData.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "Modeling/IElement.h"

MemberScene::MemberScene(const pelk::IElement& member)
{
    const EnElmentType type = zu::RebarUtil::GetElementType(&member);
    m_context = std::make_unique<ZuSBEContext_Edo>(member.GetElementId().AsInt64(), type, &member,
                                                   std::make_unique<ZuRebarSettingData>(&member));
    m_barBuilder = ZuSBEBarBuilderFactory().createBarBuilder(type);
    m_section = ZuSBEViewerService::openSection(&member, m_context.get(), m_barBuilder.get(), &m_viewModel);
}

// Defined here because the header only declares the classes behind the unique_ptr members, and
// deleting them needs the full types.
MemberScene::~MemberScene() = default;
