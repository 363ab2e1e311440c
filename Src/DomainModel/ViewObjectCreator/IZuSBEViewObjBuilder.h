// Makes the view objects of one kind. A builder registers itself in its source file:
//     const bool registered = registeViewObjCreator(VOPointBar, std::make_unique<ZuSBEPointBarVOBuilder>());
// One that overrides a single form of createViewObject takes over the other with a using-declaration.

#pragma once

class ZuSBEBarEO;
class ZuSBESectionBarEO;
class ZuSBEViewModel;

class IZuSBEViewObjBuilder
{
public:
    virtual ~IZuSBEViewObjBuilder() = default;

    // Both append to the view model, which owns the objects then. False: nothing was appended.
    virtual bool createViewObject(ZuSBEBarEO*, ZuSBEViewModel*) { return true; } // of one bar
    virtual bool createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel) = 0;
};
