// Civil air-defence members: one label tells about all longitudinal bars, and nothing is typed into it.

#pragma once

#include "DomainModel/ViewObjectCreator/ZuSBEBarEditLabelVOBuilder.h"

class ZuSBEBarEditLabelVOBuilderForRF : public ZuSBEBarEditLabelVOBuilder
{
protected:
    void updateEditLabels(const ZuSBESectionBarEO& section, const EditLabels& labels) const override;
};
