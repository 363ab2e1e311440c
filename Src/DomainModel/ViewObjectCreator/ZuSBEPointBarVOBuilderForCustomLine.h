// Point bars of members along a line: these have business types of their own.

#pragma once

#include "DomainModel/ViewObjectCreator/ZuSBEPointBarVOBuilder.h"

class ZuSBEPointBarVOBuilderForCustomLine : public ZuSBEPointBarVOBuilder
{
public:
    int getPointBarColor(int bizType) const override;
};
