// Line bars hold on to the bars of a row. Where their formulas name such a bar by its place on the row's line,
// that is no longer the place of a bar once the row has another number of them.

#pragma once

#include "DomainModel/EntityObjects/RowPoints.h"

#include <QStringList>

#include <map>

class ZuSBELineBarEO;
class ZuSBEPointBarEO;
class ZuSBESectionBarEO;

class RowFollowers
{
public:
    explicit RowFollowers(const ZuSBEPointBarEO& row); // notes the places, before the row is laid out anew

    // Afterwards: the line bars go on with their bars, and from a bar that has gone to the nearest one that they
    // do not hold yet. Without one they stay there: a hoop with two corners on one bar would run through it.
    // They also stay when all bars but one are typed away, as a hoop does around deleted bars.
    // Their formulas tell which bar it was, and they return to it once the row has it again.
    // True when one of them is older than the row, as that can have been drawn anew.
    bool follow(ZuSBESectionBarEO& section, const ZuSBEPointBarEO& row) const;

private:
    bool follow(ZuSBELineBarEO& lineBar, const ZuSBEPointBarEO& row, const QStringList& otherBars) const;
    std::map<RowBar, QString> markBars(QStringList& path) const; // and their places

    QStringList m_formerPlaces; // as formulas
    QStringList m_formerNames;
    int m_startEnd;
};
