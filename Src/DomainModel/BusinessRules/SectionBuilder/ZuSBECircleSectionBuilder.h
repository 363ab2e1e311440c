// Builds a circular section: bars all around, and one round hoop.

#pragma once

#include "DomainModel/BusinessRules/SectionBuilder/ZuSBESectionBuilder.h"

class ZuSBECircleSectionBuilder : public ZuSBESectionBuilder
{
public:
    using ZuSBESectionBuilder::ZuSBESectionBuilder;

    bool buildHoopBars(const QString& text, ZuSBESectionBarEO* section) override; // true for any text

private:
    void buildBars(const ZuSBEAllPointBarInputModel& model, ZuSBESectionBarEO& section) override;
};
