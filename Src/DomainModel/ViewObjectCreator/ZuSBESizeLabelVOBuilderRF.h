// Civil air-defence members show no sizes.

#pragma once

#include "DomainModel/ViewObjectCreator/ZuSBESizeLabelVOBuilder.h"

class ZuSBESizeLabelVOBuilderRF : public ZuSBESizeLabelVOBuilder
{
protected:
    // Replacing this step, rather than createViewObject, keeps the inherited null checks and what
    // they answer.
    SizeLabels createSectionSizeLabels(const hxr::CPolygon* outline,
                                       const ZuSBESectionInfo& info) const override;
};
