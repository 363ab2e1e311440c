// Civil air-defence members: one label tells about all longitudinal bars, and nothing is typed into it.

#pragma once

#include "DomainModel/ViewObjectCreator/ZuSBEBarEditLabelVOBuilder.h"

class ZuSBEBarEditLabelVOBuilderForRF : public ZuSBEBarEditLabelVOBuilder
{
public:
    static void updateEditLabelsForRF(const ZuSBESectionBarEO& section, const Point& anchor,
                                      const EditLabels& labels);

protected:
    void updateEditLabels(const ZuSBESectionBarEO& section, TQVSectionType, const Point& anchor,
                          const EditLabels& labels) const override
    {
        updateEditLabelsForRF(section, anchor, labels);
    }
};
