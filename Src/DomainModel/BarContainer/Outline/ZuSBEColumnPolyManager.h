// The outline manager of a column's container: its guide lines run from corner to corner, and the corners are
// numbered first.

#pragma once

#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"

class ZuSBEColumnPolyManager : public ZuSBEPolyManager
{
public:
    using ZuSBEPolyManager::ZuSBEPolyManager;

    void calcGuildObjects() override;
    void setGeometryLinesForGuildLines() override;

    // The names of the points that stood on a guide line before the last calculation, then the line's own.
    QList<QString> getGuildSegStringByOldGuideLineIndex(int index) const;
    void setMaxDiameterOffsetForSeg(double value); // every cover; the formulas stay

private:
    OwningList<ZuGuildPoint> m_oldGuildPoints;
};
