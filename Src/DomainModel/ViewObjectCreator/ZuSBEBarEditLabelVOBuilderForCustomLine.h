// Members along a line have no edit labels.

#pragma once

#include "DomainModel/ViewObjectCreator/IZuSBEViewObjBuilder.h"

class ZuSBEBarEditLabelVOBuilderForCustomLine : public IZuSBEViewObjBuilder
{
public:
    using IZuSBEViewObjBuilder::createViewObject;
    bool createViewObject(ZuSBESectionBarEO*, ZuSBEViewModel*) override { return false; }
};
