// Writes the path of a tie as geometry formulas, one segment for each pair of bars that it holds together.
// Either of its two point bars can be a row of bars. Without state.
// Only hosts call getSecondBarNeedReserveFlag.

#pragma once

#include "DomainModel/BusinessRules/FormulaRule/AlignSide.h"
#include "DomainModel/BusinessRules/FormulaRule/TieRows.h"

#include <QStringList>

class ZuSBEBarInfoEO;
class ZuSBEPointBarEO;
class ZuSBESectionBarEO;

class ZuSBETieBarFormulaRule
{
public:
    // With two spacings the first one tells how far apart the segments are along rows; else each bar of a row
    // has one. Empty when there is nothing to pair.
    static QStringList getTieBarLinesFormula(const ZuSBEBarInfoEO* info, const ZuSBESectionBarEO* section,
                                             const ZuSBEPointBarEO* firstBar,
                                             const ZuSBEPointBarEO* secondBar);

    static EnAlignByPointSide getAlignSegByLinesFormula(const QStringList& lines,
                                                        const ZuSBESectionBarEO* section);
    static ZuSBEBarInfoSpaceType getBarInfoSpaceType(const ZuSBEBarInfoEO* info);
    static int getTieBarInfoSpace(const ZuSBEBarInfoEO* info); // the first one
    static int getTieBarInfoSpace(const ZuSBEBarInfoEO* info, const ZuSBESectionBarEO*)
    {
        return getTieBarInfoSpace(info);
    }

    // The line of a row; null for a single bar.
    static hxr::CRefPtr<hxr::CCurve2d> getPointBarCurve(const ZuSBEPointBarEO* bar,
                                                        const ZuSBESectionBarEO* section);
    // The lines of two rows run against each other.
    static bool getSecondBarNeedReserveFlag(const ZuSBEPointBarEO* firstBar, const ZuSBEPointBarEO* secondBar,
                                            const ZuSBESectionBarEO* section);
};
