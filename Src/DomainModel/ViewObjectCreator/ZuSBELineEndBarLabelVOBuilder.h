// Makes the label of one end bar. The labels are made one by one: a whole section gets none.

#pragma once

#include "DomainModel/ViewObjectCreator/IZuSBEViewObjBuilder.h"

class ZuSBELineEndBarLabelVOBuilder : public IZuSBEViewObjBuilder
{
public:
    bool createViewObject(ZuSBEBarEO* bar, ZuSBEViewModel* viewModel) override; // true for other bars too
    bool createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel) override;
};
