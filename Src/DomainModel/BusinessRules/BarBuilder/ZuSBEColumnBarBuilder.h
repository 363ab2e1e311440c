// Columns: longitudinal bars such as "*3C20+3C16" or "C12@150", hoops such as "C10@100/200".

#pragma once

#include "DomainModel/BusinessRules/BarBuilder/IZuSBEBarBuilder.h"

class ZuSBEColumnBarBuilder : public IZuSBEBarBuilder
{
public:
    using IZuSBEBarBuilder::IZuSBEBarBuilder;

    std::unique_ptr<TBaseBarInfo> getBarInfoClass(int kind) const override;
    TRUVBarLevel getBarLevel(const TBaseBarInfo* info, int kind, int index) const override;
    double getDiameter(const TBaseBarInfo* info, int kind, int index) const override;
    int getCount(const TBaseBarInfo* info, int kind) const override;
    int getSpace(const TBaseBarInfo* info, int kind, int which) const override;

    // The mark in front of a longitudinal bar's part of the text: "*" or "#".
    bool GetHasStar(const TBaseBarInfo* info, int kind, int index) const;
    bool GetHasWell(const TBaseBarInfo* info, int kind, int index) const;
};
