// Members along a line have no edit labels.

#pragma once

#include "DomainModel/ViewObjectCreator/ZuSBEBarEditLabelVOBuilder.h"

class ZuSBEBarEditLabelVOBuilderForCustomLine : public ZuSBEBarEditLabelVOBuilder
{
protected:
    EditLabels createEditLabels(ZuSBEViewModel&) const override { return {}; }
};
