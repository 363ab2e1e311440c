/*
 * Answers questions about a bar's parsed text by handing them to a builder for the element kind.
 * TypedBarInfo passes on the parsed info together with builderKind(), and the derived classes
 * choose the builder. Column bars also derive that kind from their type number, and their hoops
 * take some answers from ZuSBEBarInfo instead. Builders are shared constants, so what differs from
 * bar to bar has to come in as an argument.
 */
#include "DomainModel/BarContainer/Descriptions/BarInfoKinds.h"

#include "BarInfoModel/BarInfo/Column/TColumnHoopBarInfo2009.h"
#include "Common/KMemoryStream.h"
#include "DomainModel/BusinessRules/BarBuilder/ZuSBEColumnBarBuilder.h"
#include "DomainModel/BusinessRules/BarBuilder/ZuSBERFBarBuilder.h"
#include "DomainModel/ZuSBECommon/Missing.h"

#include <algorithm>

namespace {

constexpr int kLongitudinalTypes[] = {0, 1, 3}; // of columns

// Built on first use and shared by all column bar infos. It returns the concrete type, which the
// star and well queries below need, as builder() gives just the interface.
const ZuSBEColumnBarBuilder& columnBuilder()
{
    static const ZuSBEColumnBarBuilder builder(Elment_Column);
    return builder;
}

} // namespace

// Needs no parsed info, unlike the queries below, and the caller owns the result.
std::unique_ptr<TBaseBarInfo> TypedBarInfo::getBarInfoClass() const
{
    return builder().getBarInfoClass(builderKind());
}

TRUVBarLevel TypedBarInfo::getBarLevel(int index) const
{
    return builder().getBarLevel(barInfo(), builderKind(), index);
}

double TypedBarInfo::getDiameter(int index) const
{
    return builder().getDiameter(barInfo(), builderKind(), index);
}

int TypedBarInfo::getCount() const
{
    return builder().getCount(barInfo(), builderKind());
}

int TypedBarInfo::getSpace(int which) const
{
    return builder().getSpace(barInfo(), builderKind(), which);
}

void TypedBarInfo::saveToStream(KMemoryStream* stream) const
{
    if (missing(stream, "pStream为空"))
        return;
    // The type follows what the base class writes, and loadFromStream relies on that order.
    ZuSBEBarInfo::saveToStream(stream);
    writeValue(*stream, m_nType);
}

bool TypedBarInfo::loadFromStream(KMemoryStream* stream)
{
    if (missing(stream, "pStream为空") || !barInfo())
        return false;
    // The result is kept so that the type is read even after the base class has failed. Testing
    // isTextRead first in the return would skip it and leave the type in the stream. A false
    // result can therefore come with a changed type.
    const bool isTextRead = ZuSBEBarInfo::loadFromStream(stream);
    return readValue(*stream, m_nType) && isTextRead;
}

const IZuSBEBarBuilder& ZuSBEColumnBarInfo::builder() const
{
    return columnBuilder();
}

int ZuSBEColumnBarInfo::builderKind() const
{
    // Types 0, 1 and 3 are handled as point bars. Any other number, such as 2, counts as a hoop.
    return std::ranges::count(kLongitudinalTypes, getTypeAsInteger()) > 0 ? int(PointBar) : kHoopType;
}

const TColumnHoopBarInfo2009* ZuSBEColumnBarInfo::hoop() const
{
    // Null for a longitudinal bar, but also for a hoop whose info is missing or of another class.
    // Those fall back to the builder in the methods below.
    return builderKind() == kHoopType ? dynamic_cast<const TColumnHoopBarInfo2009*>(barInfo()) : nullptr;
}

TRUVBarLevel ZuSBEColumnBarInfo::getBarLevel(int index) const
{
    // The qualified call goes past TypedBarInfo on purpose: for a hoop the level comes from the
    // base class, without the builder.
    return hoop() ? ZuSBEBarInfo::getBarLevel(index) : TypedBarInfo::getBarLevel(index);
}

double ZuSBEColumnBarInfo::getDiameter(int index) const
{
    return hoop() ? ZuSBEBarInfo::getDiameter(index) : TypedBarInfo::getDiameter(index);
}

// A hoop's second spacing is that of another zone of the column, not one along the section.
int ZuSBEColumnBarInfo::getSpace(int which) const
{
    // Just index 1 is diverted. A hoop's other spacings still come from the builder.
    return hoop() && which == 1 ? hoop()->getSpace() : TypedBarInfo::getSpace(which);
}

bool ZuSBEColumnBarInfo::GetHasStar(int index) const
{
    // The check comes first because the builder is handed the info as it is; without info the
    // answer is false.
    return !missing(barInfo(), "pHoopInfo为空") &&
           columnBuilder().GetHasStar(barInfo(), builderKind(), index);
}

bool ZuSBEColumnBarInfo::GetHasWell(int index) const
{
    return !missing(barInfo(), "pHoopInfo为空") &&
           columnBuilder().GetHasWell(barInfo(), builderKind(), index);
}

const IZuSBEBarBuilder& ZuSBECustomLineBarInfo::builder() const
{
    static const ZuSBECustomLineBarBuilder builder(Elment_CustomLine);
    return builder;
}

const IZuSBEBarBuilder& ZuSBERFBarInfo::builder() const
{
    static const ZuSBERFBarBuilder builder(Elment_RF);
    return builder;
}
