// Group labels of members along a line and of civil air defence: they stand around the outline, each as near to its
// bars as there is room.

#pragma once

#include "DomainModel/ViewObjectCreator/ZuSBEBarGroupLabelVOBuilder.h"

class ZuSBEBarGroupLabelVOBuilderForCustomLine : public ZuSBEBarGroupLabelVOBuilder
{
public:
    void arrangeBarGroupLabes(const Labels& labels, const ZuSBEPolygonManager& manager) const override;
};
