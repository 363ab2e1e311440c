// How new bars join a section. Point bars are planned first and then made all together, so that an edit which
// can't be made whole changes nothing and takes no id.

#pragma once

#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"

#include <optional>
#include <vector>

class ZuSBELineBarEO;
class ZuSBEPolygonManager;

struct PlannedPointBar
{
    QString formula;
    QString text; // of one bar
    int bizType = ColumnCornerBar;
    PointBarLocationEnum location = PointBarAtCorner;
    QString multiFormula = {};
    bool isByNum = true;
};
using PointBarPlan = std::vector<PlannedPointBar>;

// The new bars, in place of the replaced ones. Nothing when a text or a formula of the plan is refused.
std::optional<QList<ZuSBEPointBarEO*>> layPointBars(ZuSBESectionBarEO& section, const PointBarPlan& plan,
                                                    const std::vector<ZuSBEBarEO*>& replaced = {});
ZuSBEPointBarEO* layPointBar(ZuSBESectionBarEO& section, const PlannedPointBar& bar); // null when refused

// Names the bar's segments, bends its hooks and hands it to the section.
ZuSBELineBarEO* layLineBar(ZuSBESectionBarEO& section, std::unique_ptr<ZuSBELineBarEO> bar,
                           const QList<int>& pointBarIDs);

// Null for a blank text too, which the grammars take for "no description".
std::unique_ptr<ZuSBEBarInfoEO> describeBar(const ZuSBESectionBarEO& section, const QString& text,
                                            ZuSBEBarType type);

// Of those formulas of the new bar that give a line. The outline manager owns the lines.
QList<ZuSBESelectableObj*> assistLinesOf(ZuSBEPolygonManager& outline, const QStringList& formulas,
                                         const PlacedNow& bar);

// Reports a missing section or outline manager.
bool canLayBars(const ZuSBESectionBarEO* section);
