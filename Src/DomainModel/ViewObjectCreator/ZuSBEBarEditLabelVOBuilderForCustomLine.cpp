#include "DomainModel/ViewObjectCreator/ZuSBEBarEditLabelVOBuilderForCustomLine.h"

#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"

namespace {

const bool kIsRegistered = registeViewObjCreators<ZuSBEBarEditLabelVOBuilderForCustomLine>(
    {Elment_Coping, Elment_CustomLine, Elment_Eave, Elment_Parapet}, VOBarEditLabel);

} // namespace
