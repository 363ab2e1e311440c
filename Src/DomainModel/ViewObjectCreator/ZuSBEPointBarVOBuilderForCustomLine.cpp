/*
 * Stores a point bar builder for the custom line element types, which gives business type 0 the
 * corner colour and every other value the side colour.
 */
#include "DomainModel/ViewObjectCreator/ZuSBEPointBarVOBuilderForCustomLine.h"

#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ZuSBECommon/ElementType.h"

namespace {

const bool kIsRegistered =
    registeViewObjCreators<ZuSBEPointBarVOBuilderForCustomLine>(kCustomLineElementTypes, VOPointBar);

} // namespace

int ZuSBEPointBarVOBuilderForCustomLine::getPointBarColor(int bizType) const
{
    return bizType == 0 ? kCornerBarColour : kSideBarColour;
}
