// Size labels of members along a line: of a rectangle only the first sides are measured.

#pragma once

#include "DomainModel/ViewObjectCreator/ZuSBESizeLabelVOBuilder.h"

class ZuSBESizeLabelVOBuilderCustomLine : public ZuSBESizeLabelVOBuilder
{
protected:
    SizeLabels createParamSectionSizeLabels(const ZuSBESectionInfo& info) const override;
};
