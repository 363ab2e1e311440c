// Eaves, parapets, copings and all other line members: bars by count or by spacing, "4C25+2C20" or "A8@200".

#pragma once

#include "DomainModel/BusinessRules/BarBuilder/IZuSBEBarBuilder.h"

class ZuSBECustomLineBarBuilder : public IZuSBEBarBuilder
{
public:
    using IZuSBEBarBuilder::IZuSBEBarBuilder;

    bool needCreateDefaultHoopBars() const override { return false; }
    bool needRevertAlignSide() const override { return true; }
    std::unique_ptr<TBaseBarInfo> getBarInfoClass(int kind) const override;
    TRUVBarLevel getBarLevel(const TBaseBarInfo* info, int kind, int index) const override;
    double getDiameter(const TBaseBarInfo* info, int kind, int index) const override;
    int getCount(const TBaseBarInfo* info, int kind) const override;
    int getSpace(const TBaseBarInfo* info, int kind, int which) const override;
};
