// The guide objects of an outline without a section, a manager or the formula language around them.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/ColumnGuideLines.h"
#include "DomainModel/BusinessRules/PolygonManager/GuideLines.h"
#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"
#include "DomainModel/BusinessRules/PolygonManager/LineCrossing.h"
#include "DomainModel/BusinessRules/PolygonManager/SideLines.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/SBEVersion.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/PolygonTools.h"

#include <QSet>

class PlainGuides final : public GuideObjectKeeper
{
public:
    PlainGuides(int elementType, hxr::CPolygon* outline, const std::vector<double>& covers = {})
        : outline(outline), covers(covers), elementType(elementType)
    {
        DividingACircle(outline);
    }

    GuideObjects objects()
    {
        return {outline.get(), covers,  coverFormulas, lines,        points,
                elementType,   version, *this,         depthsForCuts};
    }

    void build()
    {
        GuideObjects guides = objects();
        createGuideLines(guides);
        if (isColumnElementType(elementType)) {
            placeColumnGuideLines(guides);
            mergeCoincidingGuideLines(guides);
            createColumnCorners(guides);
            createLinePoints(guides, VirtualLineFormula::Written);
        } else {
            placeGuideLines(guides, WithoutCover::MeansZero);
            createLinePoints(guides, VirtualLineFormula::Written);
            createCorners(guides);
        }
        placeGuidePoints(guides);
        createSideLines(guides, {CornersAtOnePlace::Nearest, 0.0}, sideLines);
    }

    void registerLine(ZuGuildLine* line) override { named.insert(line->name()); }
    void unregisterLine(ZuGuildLine* line) override { named.remove(line->name()); }
    void registerPoint(ZuGuildPoint* point) override { named.insert(point->name()); }
    void unregisterPoint(ZuGuildPoint* point) override { named.remove(point->name()); }
    int getGuildPointID() override { return nextID++; }
    hxr::CVec2<double> evaluatePoint(QString formula) override
    {
        const QStringList parts = formula.split('|');
        const hxr::CCurve2d* line = lines[parts[0].mid(1).toInt()]->curveForFormulas().get();
        if (parts.size() == 2 && line)
            return parts[1] == "S"   ? line->StartPoint()
                   : parts[1] == "E" ? line->EndPoint()
                                     : middlePoint(line);
        hxr::CVec2<double> point;
        if (parts.size() == 3)
            findLineCrossing(line, lines[parts[1].mid(1).toInt()]->line().get(),
                             parts[2] == "I0" ? Crossing::First : Crossing::Second,
                             isColumnElementType(elementType) ? CrossingOrder::NearerFirst
                                                              : CrossingOrder::FartherFirst,
                             outline.get(), point);
        return point;
    }

    hxr::CRefPtr<hxr::CPolygon> outline;
    std::vector<double> covers;
    std::vector<QString> coverFormulas;
    std::vector<double> depthsForCuts;
    OwningList<ZuGuildLine> lines;
    OwningList<ZuGuildPoint> points;
    OwningList<ZuSideLine> sideLines;
    int elementType;
    int version = kCurrentSBEVersion;
    int nextID = 0;
    QSet<QString> named;
};
