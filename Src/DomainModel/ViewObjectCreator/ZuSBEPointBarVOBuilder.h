// Makes the view objects of the point bars and tells in which colour a bar of a business type is drawn.

#pragma once

#include "DomainModel/ViewObjectCreator/IZuSBEViewObjBuilder.h"

class ZuSBEPointBarVOBuilder : public IZuSBEViewObjBuilder
{
public:
    bool createViewObject(ZuSBEBarEO* bar, ZuSBEViewModel* viewModel) override;
    bool createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel) override;
    virtual int getPointBarColor(int bizType) const;

protected:
    static constexpr int kCornerBarColour = 0x2CE1FF;
    static constexpr int kSideBarColour = 0xFF00FF;
    static constexpr int kOtherBarColour = 0xFDFD3E;
};
