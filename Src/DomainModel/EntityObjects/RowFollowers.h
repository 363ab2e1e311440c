// Line bars hold on to the bars of a row. Where their formulas name such a bar by its place on the row's line,
// that is no longer the place of a bar once the row has another number of them.

#pragma once

#include <QStringList>

class ZuSBELineBarEO;
class ZuSBEPointBarEO;
class ZuSBESectionBarEO;

class RowFollowers
{
public:
    explicit RowFollowers(const ZuSBEPointBarEO& row); // notes the places, before the row is laid out anew

    // Afterwards: the line bars go on with their bars. Where one has gone, those with a single leg stay, and hold it
    // again when it comes back; longer ones go to the nearest bar that they do not hold yet. One that finds too few bars
    // stays as it is: a hoop with two corners on one bar would run through it. So do all when only one bar is left, as a
    // hoop does around deleted bars.
    void follow(const ZuSBESectionBarEO& section, const ZuSBEPointBarEO& row) const;

private:
    void follow(const ZuSBESectionBarEO& section, ZuSBELineBarEO& lineBar, const ZuSBEPointBarEO& row) const;

    QStringList m_formerPlaces; // as formulas
};
