// Makes the view objects of the line bars: for each one the bar itself, its start hook and its end hook.

#pragma once

#include "DomainModel/ViewObjectCreator/IZuSBEViewObjBuilder.h"

#include <memory>
#include <vector>

class ZuSBEBaseVO;
class ZuSBELineBarEO;
class ZuSBELineBarVO;

class ZuSBELineBarVOBuilder : public IZuSBEViewObjBuilder
{
public:
    bool createViewObject(ZuSBEBarEO* bar, ZuSBEViewModel* viewModel) override; // without the hooks
    bool createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel) override;
    bool createLineBarVO(const ZuSBESectionBarEO* section,
                         std::vector<std::unique_ptr<ZuSBEBaseVO>>& vos) const; // appends

protected:
    virtual std::unique_ptr<ZuSBELineBarVO> newLineBarVO(ZuSBELineBarEO* bar) const;
};
