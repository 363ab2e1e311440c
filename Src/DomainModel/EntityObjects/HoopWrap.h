// Which point bars a hoop wraps, as one guide line sees it. Both bar models ask here. Made for one hoop, to be
// asked about many bars.

#pragma once

#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"
#include "Geometry/CCurve2d.h"

#include <QList>

#include <vector>

class ZuGuildLine;

struct HoopWrap
{
    bool wraps(const ZuAssistPoint& bar, double barDiameter) const;

    std::vector<hxr::CVec2<double>> bendCentres;
    QString firstSegment; // its formula
    double diameter;
    bool isCircleInCircle; // hoop and outline
    const hxr::CCurve2d& guideCurve;
    const QList<ZuGuildLine*>& guideLines;
};

// Whether the path runs through the point of this name or formula: "Z1" is not in "Z12".
bool runsThrough(const QString& path, const QString& point);
bool followsGuideLines(const ZuAssistPoint* bar); // only such a bar is wrapped: it has no world coordinates
bool liesOnGuideLine(const hxr::CVec2<double>& point, const QList<ZuGuildLine*>& guideLines);

// The hoop hooks those of the bars that it wraps, and no others.
template <class Hoop, class PointBars>
void hookWrappedBars(Hoop& hoop, const HoopWrap& wrap, const PointBars& bars)
{
    hoop.clearHookedPointBars();
    for (auto* bar : bars) {
        if (wrap.wraps(*bar->getAssistPoint(0), bar->getDiameter(0)))
            hoop.addHookedPointBar(bar);
    }
}

// The hooked bars become those that the hoop encloses; a single one is hooked at both ends. False without any.
template <class Hoop>
bool encloseHookedBars(Hoop& hoop)
{
    if (hoop.getHookedPointBarCount() == 0)
        return false;
    QList<int> ids;
    for (const auto* bar : hoop.getHookedBars())
        ids.append(bar->getSBEID());
    hoop.barArr(ids);
    if (hoop.getHookedPointBarCount() == 1)
        hoop.adjustHookedPointBars();
    return true;
}
