// Makes the edit labels, with which the user changes all bars of a kind at once. A rectangle has labels for its
// corner bars, for each side and for the rest, any other section one for all longitudinal bars; both have one
// for the hoops. Those that the section does not need stay hidden: so every label keeps its order key.

#pragma once

#include "DomainModel/ViewObjectCreator/IZuSBEViewObjBuilder.h"
#include "DomainModel/ZuSBELabel/ZuSBELabelTypes.h"

#include <map>

class ZuSBEBarEditLabelVO;

class ZuSBEBarEditLabelVOBuilder : public IZuSBEViewObjBuilder
{
public:
    using IZuSBEViewObjBuilder::createViewObject;
    bool createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel) override;

    using EditLabels = std::map<ZuSBEEditLabelType, ZuSBEBarEditLabelVO*>; // one of each

protected:
    virtual EditLabels createEditLabels(ZuSBEViewModel& viewModel) const; // hidden; the view model owns them
    // Fills and shows those that this section needs.
    virtual void updateEditLabels(const ZuSBESectionBarEO& section, const EditLabels& labels) const;
    static void updateAllVertBarEditLabel(const ZuSBESectionBarEO& section, const EditLabels& labels);
};
