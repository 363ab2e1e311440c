// Civil air-defence members: as line members, but a line bar may have two spacings, "A8@200*200".

#pragma once

#include "DomainModel/BusinessRules/BarBuilder/ZuSBECustomLineBarBuilder.h"

class ZuSBERFBarBuilder : public ZuSBECustomLineBarBuilder
{
public:
    using ZuSBECustomLineBarBuilder::ZuSBECustomLineBarBuilder;

    std::unique_ptr<TBaseBarInfo> getBarInfoClass(int kind) const override;
    int getSpace(const TBaseBarInfo* info, int kind, int which) const override;
};
