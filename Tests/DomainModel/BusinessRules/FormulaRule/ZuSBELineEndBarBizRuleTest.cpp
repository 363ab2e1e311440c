/*
 * Checks which anchorage length getLaeValue reads from a text, and which end lines
 * calcEndLinesFormula draws through a list of points. ChosenAnchorage stands in for real anchorage
 * data with a number that shows its three inputs digit by digit, so an expected length tells what
 * the rule passed on. The second test runs on the outline of a rectangular column and also checks
 * that the outline can find a drawn line by its text.
 */
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineEndBarBizRule.h"

#include "DomainModel/ZuSBECommonData/IZuComplexData.h"
#include "DomainModel/ZuSBECommonData/IZuRebarSettingData.h"
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

namespace {

// The basic anchorage is the steel grade, bar diameter and seismic grade as one number.
struct ChosenAnchorage : IZuComplexData
{
    int getBaseAnchor(TRUVBarLevel level, int diameter, int seismicGrade) const override
    {
        return level * 1000 + diameter * 10 + seismicGrade;
    }
    std::unique_ptr<ZuSBECurHookInfo> createCurHookInfo() const override { return nullptr; }
    zu::EnSBEHookType getRealAngleType(zu::EnSBEHookType type) const override { return type; }
    QString getAnchorValueText(TRUVBarLevel) const override { return text; }

    QString text;
};

} // namespace

TEST(ZuSBELineEndBarBizRule, AnchorageLength)
{
    struct Case
    {
        EnElmentType elementType;
        const char* lengthText;
        double diameter;
        const char* anchorage;
        double expected;
    };
    // For HRB400, diameter 20.6 and seismic grade 2, LabE gives 3 * 1000 + 20 * 10 + 2 = 3202: the
    // diameter loses its fraction, and blanks and case do not count. LAB without the E passes
    // grade 0, hence 3200. A pair such as 35/38 holds multiples of the diameter: 35 * 25 = 875 at
    // 25, but 38 * 28 = 1064 at 28. A single 600 is the length itself.
    const Case cases[] = {{Elment_Column, " LabE ", 20.6, "", 3202}, {Elment_Column2, "2*LAB", 20, "", 3200},
                          {Elment_Column, "la", 20, "(35/38)", 700}, {Elment_Eave, "lab", 20, "(35/38)", 700},
                          {Elment_Eave, "", 25, "35/38", 875},       {Elment_Eave, "", 28, "35/38", 1064},
                          {Elment_Eave, "", 28, "600", 600},         {Elment_RF, "laf", 20, "5", 200},
                          {Elment_Eave, "", 20, "35/38/40", 200},    {Elment_Eave, "lae", 20, "", 3202}};
    ZuSBEContext context(1, Elment_Column, nullptr, nullptr);
    context.seismicGrade = 2;
    for (const Case& c : cases) {
        // The context takes over the data, so each case hands in a new object, with its text set
        // before the move.
        auto data = std::make_unique<ChosenAnchorage>();
        data->text = c.anchorage;
        context.complexData = std::move(data);
        EXPECT_EQ(
            ZuSBELineEndBarBizRule(&context).getLaeValue(c.elementType, HRB400, c.diameter, c.lengthText),
            c.expected)
            << c.elementType << " \"" << c.lengthText << "\" " << c.diameter << " \"" << c.anchorage << '"';
    }
}

TEST(ZuSBELineEndBarBizRule, LinesThroughThePoints)
{
    SectionFixture member(sample::kRectangularColumn);
    const hxr::CArc2d arc({0, 0}, 100, 0, 1);
    const hxr::CLine2d line({0, 0}, {100, 0});
    const std::vector<hxr::CVec2<double>> onArc{{100, 0}, {80, 60}, {60, 80}, {0, 100}};
    struct Case
    {
        const char* name;
        EnElmentType elementType;
        const hxr::CCurve2d* continued;
        int pointCount;
        int lineCount;
        hxr::CCurve2d::CurveType type;
    };
    // Straight lines join neighbouring points, so three points give two. Arcs need more: four
    // points give two, which start at the first and the second point, and two points give none.
    // The column follows the arc, while the eave gets straight lines for it.
    const Case cases[] = {{"one point", Elment_Column, &line, 1, 0, {}},
                          {"column, line", Elment_Column, &line, 3, 2, hxr::CCurve2d::StraightLine},
                          {"column, arc", Elment_Column, &arc, 4, 2, hxr::CCurve2d::CircularArc},
                          {"column, arc, too few points", Elment_Column, &arc, 2, 0, {}},
                          {"column, unknown", Elment_Column, nullptr, 2, 1, hxr::CCurve2d::StraightLine},
                          {"eave, arc", Elment_Eave, &arc, 3, 2, hxr::CCurve2d::StraightLine}};
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        const QList<ZuSBESelectableObj*> lines = ZuSBELineEndBarBizRule::calcEndLinesFormula(
            c.elementType, &member.outline(), {onArc.begin(), onArc.begin() + c.pointCount}, c.continued);
        ASSERT_EQ(lines.size(), c.lineCount);
        for (int i = 0; i < lines.size(); ++i) {
            const auto& curve = static_cast<const ZuAssistLine*>(lines[i])->line();
            EXPECT_EQ(curve->Type(), c.type);
            EXPECT_TRUE(curve->StartPoint().IsEqualTo(onArc[i], hxr::g_DistEpsilon));
        }
    }
    EXPECT_TRUE(member.outline().getGeoLineByFormula("(100.000|0.000|W)\\(80.000|60.000|W)\\L", false));
}
