// Makes the view objects of the line bars: for each one the bar itself, its start hook and its end hook.

#pragma once

#include "DomainModel/ViewObjectCreator/IZuSBEViewObjBuilder.h"

#include <memory>

class ZuSBELineBarEO;
class ZuSBELineBarVO;

class ZuSBELineBarVOBuilder : public IZuSBEViewObjBuilder
{
public:
    bool createViewObject(ZuSBEBarEO* bar, ZuSBEViewModel* viewModel) override; // without the hooks
    bool createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel) override;

protected:
    virtual std::unique_ptr<ZuSBELineBarVO> newLineBarVO(ZuSBELineBarEO* bar) const;
};
