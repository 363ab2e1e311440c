/*
 * Replaces only the creation step of the base builder, so both column types follow the same paths
 * but get ZuSBELineBarVOForColumn objects.
 */
#include "DomainModel/ViewObjectCreator/ZuSBELineBarVOBuilderForColumn.h"

#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBELineBarVOForColumn.h"

namespace {

const bool kIsRegistered =
    registeViewObjCreators<ZuSBELineBarVOBuilderForColumn>({Elment_Column, Elment_Column2}, VOLineBar);

} // namespace

std::unique_ptr<ZuSBELineBarVO> ZuSBELineBarVOBuilderForColumn::newLineBarVO(ZuSBELineBarEO* bar) const
{
    return std::make_unique<ZuSBELineBarVOForColumn>(bar);
}
