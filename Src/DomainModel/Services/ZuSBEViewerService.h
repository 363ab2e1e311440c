// The way from the commands to the section: opens one, brings it up to date after every change and creates bars.
// Made on the stack for a call; keeps nothing and never writes into the host.

#pragma once

#include <memory>

class IZuSBEBarBuilder;
class ZuSBEContext;
class ZuSBESectionBarEO;
class ZuSBEViewModel;
namespace pelk {
class IElement;
}

class ZuSBEViewerService
{
public:
    // The section of an element, loaded and up to date. Null when the host keeps none for it.
    static std::unique_ptr<ZuSBESectionBarEO> openSection(const pelk::IElement* element,
                                                          ZuSBEContext* context, IZuSBEBarBuilder* builder,
                                                          ZuSBEViewModel* viewModel);

    // After every change: all bars, then all view objects. The view model may be null, here and above.
    static void calcSectionEditData(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel);
    // The view objects alone.
    static bool createSBEViewModel(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel);
};
