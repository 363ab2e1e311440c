// Builds a section after a record of the host's parametric sections. Bars and hoops are laid out on the record's
// outline; their formulas then carry them over to the member's own. Without a readable record there are no bars.

#pragma once

#include "DomainModel/BusinessRules/SectionBuilder/ZuSBESectionBuilder.h"

class ZuSBEColumHoopSection;

class ZuSBEParamsSectionBuilder : public ZuSBESectionBuilder
{
public:
    using ZuSBESectionBuilder::ZuSBESectionBuilder;

private:
    void buildBars(const ZuSBEAllPointBarInputModel& model, ZuSBESectionBarEO& section) override;
    void buildDefBars(ZuSBESectionBarEO& section) const;
    void buildHoops(const ZuSBEColumHoopSection& pattern, ZuSBESectionBarEO& section) const;
};
