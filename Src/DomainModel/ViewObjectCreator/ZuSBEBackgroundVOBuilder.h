// Makes what lies under the bars: axis grid, outline, guide lines and the area line, in this order. They are
// the first objects of the view model.

#pragma once

#include "DomainModel/ViewObjectCreator/IZuSBEViewObjBuilder.h"

#include <QString>

#include <memory>

class ZuSBEAreaLineVO;
class ZuSBEAxisVO;
class ZuSBEGuildLineVO;
class ZuSBESectionPolyVO;

class ZuSBEBackgroundVOBuilder : public IZuSBEViewObjBuilder
{
public:
    using IZuSBEViewObjBuilder::createViewObject;
    bool createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel) override;

    // Null without a section; the area line also without an outline.
    static std::unique_ptr<ZuSBEAxisVO> createAxisViewObj(const ZuSBESectionBarEO* section);
    static std::unique_ptr<ZuSBESectionPolyVO> createPolygonViewObj(const ZuSBESectionBarEO* section);
    static std::unique_ptr<ZuSBEGuildLineVO> createGuidLineViewObj(const ZuSBESectionBarEO* section);
    static std::unique_ptr<ZuSBEAreaLineVO> createAreaLineViewObj(const ZuSBESectionBarEO* section);

    // The spacings of the view model's grid, as the section stores them. Empty when there is not exactly one.
    static QString getAxisData(const ZuSBEViewModel* viewModel);
};
