// Line bars of columns: their end bars become part of the path.

#pragma once

#include "DomainModel/ViewObjectCreator/ZuSBELineBarVOBuilder.h"

class ZuSBELineBarVOBuilderForColumn : public ZuSBELineBarVOBuilder
{
protected:
    std::unique_ptr<ZuSBELineBarVO> newLineBarVO(ZuSBELineBarEO* bar) const override;
};
