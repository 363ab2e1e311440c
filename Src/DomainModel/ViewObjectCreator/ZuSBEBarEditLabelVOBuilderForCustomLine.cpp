/*
 * Registers the builder that makes no edit labels for the member types listed in
 * kCustomLineElementTypes, during static initialisation.
 */
#include "DomainModel/ViewObjectCreator/ZuSBEBarEditLabelVOBuilderForCustomLine.h"

#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ZuSBECommon/ElementType.h"

namespace {

const bool kIsRegistered =
    registeViewObjCreators<ZuSBEBarEditLabelVOBuilderForCustomLine>(kCustomLineElementTypes, VOBarEditLabel);

} // namespace
