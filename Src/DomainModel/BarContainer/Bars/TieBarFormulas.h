// Writes the path of a container's tie as geometry formulas, one segment for each pair of bars that it holds
// together. Either of its two point bars can be a row of bars. Without state.

#pragma once

#include "DomainModel/BusinessRules/FormulaRule/AlignSide.h"
#include "DomainModel/BusinessRules/FormulaRule/TieRows.h"

class ZuSBEBarInfo;
class ZuSBEBaseBarContainer;
class ZuSBEPointBar;

// With two spacings the second one tells how far apart the segments are along spaced rows; else each bar of a row
// has one. Empty when there is nothing to pair.
QStringList getTieBarLinesFormula(const ZuSBEBarInfo* info, const ZuSBEBaseBarContainer* container,
                                  const ZuSBEPointBar* firstBar, const ZuSBEPointBar* secondBar);

ZuSBEBarInfoSpaceType getBarInfoSpaceType(const ZuSBEBarInfo* info);
EnAlignByPointSide getAlignSegByLinesFormula(const QStringList& formulas,
                                             const ZuSBEBaseBarContainer* container);

// The line of a row; null for a single bar.
hxr::CRefPtr<hxr::CCurve2d> getPointBarCurve(const ZuSBEPointBar* bar,
                                             const ZuSBEBaseBarContainer* container);
// The lines of two rows run against each other.
bool getSecondBarNeedReserveFlag(const ZuSBEPointBar* firstBar, const ZuSBEPointBar* secondBar,
                                 const ZuSBEBaseBarContainer* container);

// By their first points. Bars that share a place are listed once for each bar there.
void sortPointBars(QList<ZuSBEPointBar*>& bars, const hxr::CRefPtr<hxr::CCurve2d>& curve);
