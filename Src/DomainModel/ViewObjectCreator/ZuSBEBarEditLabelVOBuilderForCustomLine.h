// Members along a line have no edit labels.

#pragma once

#include "DomainModel/ViewObjectCreator/ZuSBEBarEditLabelVOBuilder.h"

// Hands back an empty list of labels, upon which the inherited createViewObject() hides the area
// line and returns true. It does not get as far as updateEditLabels(), whose override has no
// effect either.
class ZuSBEBarEditLabelVOBuilderForCustomLine : public ZuSBEBarEditLabelVOBuilder
{
public:
    static void updateEditLabelsForCustomLine(const ZuSBESectionBarEO&, const Point&, const EditLabels&) {}

protected:
    EditLabels createEditLabels(ZuSBEViewModel&) const override { return {}; }
    void updateEditLabels(const ZuSBESectionBarEO& section, TQVSectionType, const Point& anchor,
                          const EditLabels& labels) const override
    {
        updateEditLabelsForCustomLine(section, anchor, labels);
    }
};
