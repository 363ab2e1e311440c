// A sample member that gets other outlines, in both ways in which it can get them, and where its bars stand then.

#pragma once

#include "DomainModel/Services/SectionEdits.h"
#include "DomainModel/ViewObjects/ZuSBEGuildLineVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBEGeoCommon/InsideOfOutline.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/Position.h"
#include "StoredSection.h"

using Corners = std::vector<outlines::Corner>;

inline Corners cutRectangle(double width, double height, double cut, double bulge) // 0: chamfers
{
    return {{cut, 0},
            {width - cut, 0, bulge},
            {width, cut},
            {width, height - cut, bulge},
            {width - cut, height},
            {cut, height, bulge},
            {0, height - cut},
            {0, cut, bulge}};
}

inline const double kQuarterCircle = std::tan(hxr::CArc2d::FullTurn / 16); // the bulge of a rounded corner

class ReshapedMember : public EditedSection
{
public:
    using Point = hxr::CVec2<double>;
    using EditedSection::EditedSection;

    bool isClockwise = isRFElementType(section().getElementType()); // how its outlines run

    // While the editor is open
    void reshape(const Corners& corners)
    {
        const hxr::CRefPtr polygon(outlines::make(corners));
        if (isClockwise)
            polygon->Reverse();
        facade().calcAndSaveSectionDataForPolygonChanged(polygon.get());
        facade().getViewModel()->clear();
    }

    // By the host, which stores the bars as they were and opens the member again. As many edges as before.
    void reopen(const Corners& corners) { reopen(corners, section()); }
    void reopen(const Corners& corners, ZuSBESectionBarEO& stored)
    {
        const pelk::ElementId id = element()->GetElementId();
        const auto model = toStoredModel(stored, zu::IZuSectionBarModel::Get(samples().document(), id));
        samples().members().setOutline(id, *hxr::CRefPtr(outlines::make(corners)));
        facade().closeSection();
        zu::IZuSectionBarModel::Set(samples().document(), id, model);
        facade().syncSectionBarData(element());
        facade().getViewModel()->clear();
    }

    void layFromLabel(const QString& text)
    {
        section().deleteAllBars();
        recalculate();
        EXPECT_TRUE(facade().editBarsByEditLabel(text, EditLabelAllVertBars, {})) << text.toStdString();
        recalculate();
    }

    // The point that a click there finds; null when there is none
    enum class MiddlesOfLines { AreFound, AreIgnored };
    const ZuAssistPoint* click(const Point& place, MiddlesOfLines middles = MiddlesOfLines::AreFound)
    {
        ZuSBEGuildLineVO guideLines(&outline());
        KCoordTrans trans;
        guideLines.render(nullptr, &trans);
        double distance = 0;
        return dynamic_cast<ZuAssistPoint*>(
            guideLines.hit({SelectableAssistPoint}, place, middles == MiddlesOfLines::AreFound, distance, 0));
    }

    int sideCount() { return outline().getPolygon()->CoedgeCount(); }
    const hxr::CCurve2d* side(int index) { return outline().getPolygon()->GetCurve(index); }
    bool hasArcs()
    {
        return std::ranges::any_of(outline().getPolygon()->GetCurves(),
                                   [](const hxr::CCurve2d* edge) { return hxr::AsArc(*edge); });
    }
    double depthInGuideLine(const Point& place, int index) // negative in the cover
    {
        return inwardSign(*outline().getPolygon()) * tqv::signedDistanceToCurve(place, side(index)) -
               outline().getOffsetForSeg(index);
    }
    bool isOnGuideLine(const Point& place, int index)
    {
        return std::abs(depthInGuideLine(place, index)) < 0.01;
    }
    // Those of the guide lines. At the end of its own line a place can be nearer, as that runs out to the next one.
    bool isInsideCovers(const Point& place, const QList<int>& ownLines = {})
    {
        for (int i = 0; i < sideCount(); ++i) {
            if (!ownLines.contains(i) && tqv::distanceToCurve(place, side(i), hxr::Extent::Bounded) <
                                             outline().getOffsetForSeg(i) - 0.01)
                return false;
        }
        return tqv::pointPolyPosition(place, outline().getPolygon()) == hxr::ValueInside;
    }

    // The sides along which, or at the end of which, each bar stands
    using Sides = std::map<int, std::vector<int>>;
    Sides sidesOfBars()
    {
        Sides sides;
        for (const ZuSBEPointBarEO* bar : section().getPointBars()) {
            for (int i = 0; i < sideCount() && bar->getPointCount() > 0; ++i) {
                const double distance = tqv::distanceToCurve(bar->getPoint(0), side(i), hxr::Extent::Bounded);
                if (isOnGuideLine(bar->getPoint(0), i) && distance < 1.5 * outline().getOffsetForSeg(i))
                    sides[bar->getSBEID()].push_back(i);
            }
        }
        return sides;
    }
};
