// Makes the labels of bar groups and arranges them around the section, anew at every recalculation: a label that
// the user dragged away comes back.

#pragma once

#include "DomainModel/ViewObjectCreator/IZuSBEViewObjBuilder.h"

#include <QString>

#include <memory>
#include <vector>

class ZuSBEBarGroupLabelVO;
class ZuSBEPolygonManager;

class ZuSBEBarGroupLabelVOBuilder : public IZuSBEViewObjBuilder
{
public:
    using IZuSBEViewObjBuilder::createViewObject;
    bool createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel) override;

    // The labels of the view model for the section root: {"GroupLabels":[{"pos":"…","text":"…"}]}
    static QString generateBarGroupLabelsJsonString(const ZuSBEViewModel* viewModel);

protected:
    using Labels = std::vector<std::unique_ptr<ZuSBEBarGroupLabelVO>>;
    // For columns. The manager has an outline.
    virtual void arrangeBarGroupLabes(const Labels& labels, const ZuSBEPolygonManager& manager) const;
};
