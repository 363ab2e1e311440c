// The container of a column: all guide lines keep one distance from the outline, and bars go with a guide line
// that the outline no longer has room for, unless they have a place in the corner of its neighbours.

#pragma once

#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"

class ZuSBEBaseColumnBarContainer : public virtual ZuSBEBaseBarContainer
{
public:
    ZuSBEBaseColumnBarContainer(EnElmentType elementType, pelk::IElement* element,
                                IZuRebarSettingData* settings);

    void setPolyDefBhc() override;
    void recalcAllBar() override;
    enLineBarOffsetType getLineBarOffsetType() const override { return OffsetByAllPointBar; }

    // Empty for a side without a guide line.
    QList<ZuSBEBar*> getPointBarsBySide(int side) const override; // those that stand on it
    QList<ZuSBEBar*> getLineBarsBySide(int side) const override;  // all

    bool handleBarsByGuildLineNull(); // true when a guide line leaves its bars no place; they are deleted
    void deletePointsAndLinesbyNullGuideLine(int oldGuideLineIndex);

private:
    const hxr::CCurve2d* guideCurveOf(int side) const;
};
