// Makes the one view object that shows the poly lines of a civil air-defence section.

#pragma once

#include "DomainModel/ViewObjectCreator/IZuSBEViewObjBuilder.h"

class ZuSBEPolyLineVOBuilder : public IZuSBEViewObjBuilder
{
public:
    using IZuSBEViewObjBuilder::createViewObject;
    bool createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel) override;
};
