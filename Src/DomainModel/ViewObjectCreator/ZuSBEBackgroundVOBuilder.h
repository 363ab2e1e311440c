// Makes what lies under the bars: axis grid, outline, guide lines and the area line, in this order. They are
// the first objects of the view model.

#pragma once

#include "DomainModel/ViewObjectCreator/IZuSBEViewObjBuilder.h"

#include <QString>

class ZuSBEBackgroundVOBuilder : public IZuSBEViewObjBuilder
{
public:
    using IZuSBEViewObjBuilder::createViewObject;
    bool createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel) override;

    // The spacings of the view model's grid, as the section stores them. Empty when there is not exactly one.
    static QString getAxisData(const ZuSBEViewModel* viewModel);
};
