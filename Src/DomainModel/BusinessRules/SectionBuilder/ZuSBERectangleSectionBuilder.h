// Builds a rectangular section. Its hoops come only with a detail model, and have the limbs of that or else of their
// text; a section of just two bars has them face each other, joined by one tie.

#pragma once

#include "DomainModel/BusinessRules/SectionBuilder/ZuSBESectionBuilder.h"

class ZuSBERectangleSectionBuilder : public ZuSBESectionBuilder
{
public:
    using ZuSBESectionBuilder::ZuSBESectionBuilder;

    // Kind 2 lays corner bars, 6 to 9 side bars; false for any other.
    virtual bool buildPointBarsByKind(const QString& text, int kind, ZuSBESectionBarEO* section);

private:
    void buildBars(const ZuSBEAllPointBarInputModel& model, ZuSBESectionBarEO& section) override;
};
