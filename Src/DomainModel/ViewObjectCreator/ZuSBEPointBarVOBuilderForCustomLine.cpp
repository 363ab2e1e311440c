#include "DomainModel/ViewObjectCreator/ZuSBEPointBarVOBuilderForCustomLine.h"

#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"

namespace {

const bool kIsRegistered = registeViewObjCreators<ZuSBEPointBarVOBuilderForCustomLine>(
    {Elment_Coping, Elment_CustomLine, Elment_Eave, Elment_Parapet}, VOPointBar);

} // namespace

int ZuSBEPointBarVOBuilderForCustomLine::getPointBarColor(int bizType) const
{
    return bizType == 0 ? kCornerBarColour : kSideBarColour;
}
