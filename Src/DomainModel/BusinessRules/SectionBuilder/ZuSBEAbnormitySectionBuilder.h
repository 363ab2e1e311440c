// Builds a section of any outline: bars at its corners and along its sides, no hoops. Line members get no bars.

#pragma once

#include "DomainModel/BusinessRules/SectionBuilder/ZuSBESectionBuilder.h"

class ZuSBEAbnormitySectionBuilder : public ZuSBESectionBuilder
{
public:
    using ZuSBESectionBuilder::ZuSBESectionBuilder;

private:
    void buildBars(const ZuSBEAllPointBarInputModel& model, ZuSBESectionBarEO& section) override;
};
