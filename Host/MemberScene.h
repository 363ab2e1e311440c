// A member as the editor shows it: its section loaded, up to date and built into view objects. It is a picture
// of that moment; make another after a change to the member, which must live longer.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "UI/ZuSBEViewObjectScene.h"

#include <memory>

namespace pelk {
class IElement;
}
class IZuSBEBarBuilder;
class ZuSBEContext;
class ZuSBESectionBarEO;

class MemberScene
{
public:
    explicit MemberScene(const pelk::IElement& member);
    ~MemberScene();

    ZuSBEViewObjectScene& scene() { return m_scene; }

private:
    std::unique_ptr<ZuSBEContext> m_context; // each of these refers to those before it
    std::unique_ptr<IZuSBEBarBuilder> m_barBuilder;
    std::unique_ptr<ZuSBESectionBarEO> m_section;
    ZuSBEViewModel m_viewModel;
    ZuSBEViewObjectScene m_scene{&m_viewModel};
};
