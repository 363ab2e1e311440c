// Size labels of members along a line: of a rectangle only the first sides are measured.

#pragma once

#include "DomainModel/ViewObjectCreator/ZuSBESizeLabelVOBuilder.h"

class ZuSBESizeLabelVOBuilderCustomLine : public ZuSBESizeLabelVOBuilder
{
public:
    static void dealWithParamLabel(const hxr::CPolygon* outline, SizeLabels& labels); // appends

protected:
    SizeLabels createParamSectionSizeLabels(const ZuSBESectionInfo& info) const override;
};
