// Lists the hoops and ties of a column beside its section, the outer hoops first. When the mouse touches a
// label, its bar lights up.

#pragma once

#include "DomainModel/ViewObjectCreator/IZuSBEViewObjBuilder.h"

class ZuSBEHoopBarInfoLabelVOBuilder : public IZuSBEViewObjBuilder
{
public:
    using IZuSBEViewObjBuilder::createViewObject;
    bool createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel) override; // a new list
};
