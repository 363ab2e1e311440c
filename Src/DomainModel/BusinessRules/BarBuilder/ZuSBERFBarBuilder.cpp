/*
 * Gives line bars a description that can hold a second spacing and reads that spacing back,
 * leaving the rest to the line-member builder.
 */
#include "DomainModel/BusinessRules/BarBuilder/ZuSBERFBarBuilder.h"

#include "BarInfoModel/BarInfo/General/TMutexNSpace2LineBarInfo.h"

std::unique_ptr<TBaseBarInfo> ZuSBERFBarBuilder::getBarInfoClass(int kind) const
{
    if (kind == PointBar)
        return ZuSBECustomLineBarBuilder::getBarInfoClass(kind);
    return std::make_unique<TMutexNSpace2LineBarInfo>();
}

int ZuSBERFBarBuilder::getSpace(const TBaseBarInfo* info, int kind, int which) const
{
    if (kind == PointBar || which == 1)
        return ZuSBECustomLineBarBuilder::getSpace(info, kind, which);
    // A description of another type has no second spacing, hence 0.
    const auto* bars = dynamic_cast<const TNSpace2BarInfo*>(info);
    return bars ? bars->getSpace2() : 0;
}
