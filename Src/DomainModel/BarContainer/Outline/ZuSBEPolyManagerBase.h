// What the outline managers of all members but columns share: every crossing of two guide lines is a corner, and
// "|I0" is the farther one of two.

#pragma once

#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"

class ZuSBEPolyManagerBase : public ZuSBEPolyManager
{
public:
    using ZuSBEPolyManager::ZuSBEPolyManager;

    void createGuildLineIntersectPoints() override;
    QString getAlignOffsetSeg() const override;
    double getArcLineBarOffsetCoefficient() const override;

protected:
    CrossingOrder crossingOrder() const override { return CrossingOrder::FartherFirst; }
};

// Of eaves, parapets, copings and custom line members.
class ZuSBECustomLinePolyManager : public ZuSBEPolyManagerBase
{
public:
    using ZuSBEPolyManagerBase::ZuSBEPolyManagerBase;
};
