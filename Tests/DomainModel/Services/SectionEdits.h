// Edits of a sample member as the commands make them, each followed by a recalculation, and where its bars stand.

#pragma once

#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBETieBarFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/Outlines.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/EntityObjects/ZuSBETieBarEO.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

#include <map>

// Changes a sample section the way commands do and compares where its bars stood before with where
// they stand now. A test keeps a snapshot from places(), makes its edits and hands the snapshot to
// standsAt(), which takes a fresh one and compares the two point by point. Hoops and ties both end
// in addLineBar(), and stretch() ends in setOutline(), so these two hold the steps whose order
// matters. Edits that succeed leave the section recalculated, so a snapshot can follow directly.
class EditedSection : public SectionFixture
{
public:
    using Places = std::map<int, std::vector<hxr::CVec2<double>>>; // by bar

    using SectionFixture::SectionFixture;

    // Collects points under the id of their bar: those of a point bar as they are, and three for
    // each curve of a line bar. Later snapshots can be compared by index only while a bar keeps
    // its number of points and curves.
    Places places()
    {
        Places places;
        for (const ZuSBEPointBarEO* bar : section().getPointBars()) {
            for (int i = 0; i < bar->getPointCount(); ++i)
                places[bar->getSBEID()].push_back(bar->getPoint(i));
        }
        for (const ZuSBELineBarEO* bar : section().getLineBars()) {
            const auto path = bar->getLines();
            // The end bar is joined to the path before the sampling, so an edit that moves only
            // this end piece shows up too.
            if (const ZuSBELineEndBarEO* endBar = bar->getZuSBEEndEndBar())
                endBar->extendPath(*path);
            for (int i = 0; i < path->CoedgeCount(); ++i) {
                // Start, middle and end of the curve: on a length of 200 these are the points at
                // 0, 100 and 200. The middle one reveals an arc that changes its bend while its
                // ends stay.
                for (const double share : {0.0, 0.5, 1.0})
                    places[bar->getSBEID()].push_back(
                        path->GetCurve(i)->GetPoint(share * path->GetCurve(i)->Length()));
            }
        }
        return places;
    }

    // Bars that have been deleted since do not count.
    testing::AssertionResult standsAt(const Places& former, double tolerance = 0.001)
    {
        for (const auto& [id, now] : places()) {
            // at() throws for a bar that the former snapshot lacks, so take the snapshot after the
            // bars have been added.
            const auto& before = former.at(id);
            // Must come before the loop below, which uses one index for both lists.
            if (now.size() != before.size())
                return testing::AssertionFailure() << "bar " << id << " has another number of parts";
            for (std::size_t i = 0; i < now.size(); ++i) {
                // Written as a negated "within tolerance" so that a distance that is not a number
                // fails as well; a plain "greater than" would let it pass.
                if (!(now[i].DistanceTo(before[i]) <= tolerance))
                    return testing::AssertionFailure()
                           << "bar " << id << " went from " << before[i].x << ", " << before[i].y << " to "
                           << now[i].x << ", " << now[i].y;
            }
        }
        return testing::AssertionSuccess();
    }

    // Recalculates before it returns, so the caller can read the bar's place from the reference at
    // once.
    ZuSBEPointBarEO& add(const QString& text, const QString& formula)
    {
        ZuSBEPointBarEO& bar = addPointBar(text, formula);
        recalculate();
        return bar;
    }

    // Beside a segment of a line bar, at a length along it
    static QString alignedTo(const ZuSBELineBarEO& bar, int segment, double length, const char* side)
    {
        // All places are filled in one call, so a percent sign within the bar's own formula is not
        // taken for a place to fill. With formula F, length 100, bar 7 and side L the result is
        // (((F)|S)|(F)|100|OF)|((F)|7|0|L)|AO. QString::number keeps six significant digits, so
        // 1234.567 becomes 1234.57.
        return QString("(((%1)|S)|(%1)|%2|OF)|((%1)|%3|0|%4)|AO")
            .arg(bar.getFormula(segment), QString::number(length), QString::number(bar.getSBEID()), side);
    }

    ZuSBELineBarEO* addHoop(const QString& text, int corner, int oppositeCorner)
    {
        return addLineBar(text, {corner, oppositeCorner},
                          ZuSBELineFormulaRule::getRectLinesFormulaByAlignBarsTwoPoints(
                              {corner, -1, oppositeCorner, -1}, &section(), builder().needRevertAlignSide()));
    }

    // The order of the two bars counts: it goes into the formulas and then, through the list, into
    // the constructor of the tie. The info made here serves only the formula rule; addLineBar()
    // makes another from the same text.
    ZuSBELineBarEO* addTie(const QString& text, int first, int second)
    {
        const auto info = ZuSBEBarInfoEO::createSBEBarInfo(&builder(), text, LineBar);
        return addLineBar(text, {first, second},
                          ZuSBETieBarFormulaRule::getTieBarLinesFormula(info.get(), &section(),
                                                                        &pointBar(first), &pointBar(second)),
                          TieBarClass);
    }

    // Null when the formulas give no path.
    ZuSBELineBarEO* addLineBar(const QString& text, const QList<int>& pointBars, const QStringList& formulas,
                               EnLineBarClassType type = LineBarClass)
    {
        // The current text and bars are set before the formulas are resolved, and they stay set
        // when null is returned.
        section().setCurSBEBarInfo(text, LineBar);
        section().setCurBarArr(pointBars);
        QList<ZuSBESelectableObj*> lines;
        for (const QString& formula : formulas)
            lines.append(outline().getGeoLineByFormula(formula, true));
        // One formula without a line is enough to give up; nothing has been added or recalculated
        // by then.
        if (lines.isEmpty() || lines.contains(nullptr))
            return nullptr;

        auto info = ZuSBEBarInfoEO::createSBEBarInfo(&builder(), text, LineBar);
        const int id = section().getBarID();
        // A tie reads the first two entries of pointBars, so its list needs at least two. Only the
        // chosen branch runs, so the info is moved once.
        ZuSBELineBarEO* bar = section().addLineBar(
            type == TieBarClass
                ? std::make_unique<ZuSBETieBarEO>(&context(), id, std::move(info), lines, OpenLineBar, 0,
                                                  &section(), pointBars[0], pointBars[1])
                : std::make_unique<ZuSBELineBarEO>(&context(), id, std::move(info), lines, HoopLineBar, 0,
                                                   &section()));
        section().nameAssistLines(bar->getGeoObjs());
        bar->barArr(pointBars);
        recalculate();
        return bar;
    }

    void describe(ZuSBEBarEO& bar, const QString& text)
    {
        bar.setBarInfo(
            ZuSBEBarInfoEO::createSBEBarInfo(&builder(), text, bar.isPoint() ? PointBar : LineBar));
        recalculate();
    }

    void remove(const std::vector<ZuSBEBarEO*>& bars)
    {
        section().deleteBars(bars);
        recalculate();
    }

    void setCover(double cover)
    {
        section().setProtectThickness(cover);
        recalculate();
    }

    // Expects one cover formula for each cover that the new outline needs. The polygon comes
    // first, then as many thicknesses as formulas, all starting from the section's own, then the
    // formulas; only after that is the outline calculated and the bars follow.
    void setOutline(const hxr::CPolygon& polygon, const std::vector<QString>& coverFormulas)
    {
        outline().syncSectionPoly(&polygon, {});
        outline().reSetBhcs(std::vector<double>(coverFormulas.size(), section().getProtectThickness()));
        outline().reSetBhcFormulars(coverFormulas);
        outline().calcSectionPoly();
        recalculate();
    }

    void stretch(double x, double y) // arcs keep their angles
    {
        std::vector<outlines::Corner> corners;
        for (const hxr::CCurve2d* edge : outline().getPolygon()->GetCurves()) {
            const hxr::CArc2d* arc = hxr::AsArc(*edge);
            // The bulge is the tangent of a quarter of the arc's angle, signed by its direction. A
            // quarter circle of radius 100 is about 157.08 long: 157.08 / 100 / 4 = 0.393, whose
            // tangent is 0.414. A straight edge has 0. As the value holds no length, it can be
            // used unchanged between the stretched corners.
            const double bulge = arc ? arc->ClockSign() * std::tan(arc->Length() / arc->Radius() / 4) : 0;
            corners.push_back({edge->StartPoint().x * x, edge->StartPoint().y * y, bulge});
        }
        // There are as many corners as before, so the former cover formulas are handed on as they
        // are.
        setOutline(*hxr::CRefPtr(outlines::make(corners)), outline().getAllBHCFormular());
    }
};
