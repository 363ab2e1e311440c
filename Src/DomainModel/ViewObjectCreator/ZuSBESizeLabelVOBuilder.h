// Makes the size labels: what is measured depends on the type of the section.

#pragma once

#include "DomainModel/InputObject/ZuSBESectionInfo.h"
#include "DomainModel/ViewObjectCreator/IZuSBEViewObjBuilder.h"

#include <memory>
#include <vector>

class ZuSBEBaseVO;

class ZuSBESizeLabelVOBuilder : public IZuSBEViewObjBuilder
{
public:
    using IZuSBEViewObjBuilder::createViewObject;
    bool createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel) override;

    using SizeLabels = std::vector<std::unique_ptr<ZuSBEBaseVO>>;
    // The length of each edge but the last ones.
    static SizeLabels createAbnormitySectionSizeLabels(const hxr::CPolygon* outline, int leftOut = 0);
    static SizeLabels createCircleSectionSizeLabels(const hxr::CPolygon* outline);

protected:
    virtual SizeLabels createSectionSizeLabels(const hxr::CPolygon* outline,
                                               const ZuSBESectionInfo& info) const;
    // Of a rectangle: none.
    virtual SizeLabels createParamSectionSizeLabels(const ZuSBESectionInfo& info) const;
};

// Makes room for the edit labels beside a rectangle: the size labels from `first` to before `last` stand
// farther out when `wide`, else at their usual distance. Only when there are four of them.
void offsetSizeLabels(const std::vector<ZuSBEBaseVO*>& labels, int first, int last, bool wide);
