// Guide points get other numbers with the next virtual line, and in the editor. Bars of a container hold on to the
// guide lines, also those that came with such numbers.

#include "DomainModel/BarContainer/BuiltContainer.h"
#include "DomainModel/BarContainer/Outline/ZuSBERFPolyManager.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "Rebar/IZuSectionBarModel.h"
#include "Support/ContainerFixture.h"
#include "Support/ContainerOfSection.h"
#include "Support/SectionFixture.h"

namespace {

// Gives the present number of the guide point with this formula. The number holds only until the
// points are numbered again. If no point matches, the test is marked as failed and an empty name
// comes back, so the caller runs on.
QString numberOf(const ZuSBEPolyManager& outline, const QString& corner)
{
    for (int i = 0; i < outline.getGuildPointCount(); ++i) {
        const auto* point = static_cast<const ZuGuildPoint*>(outline.getGuildPointByIndex(i));
        if (point->formula() == corner)
            return point->name();
    }
    ADD_FAILURE() << corner.toStdString();
    return {};
}

} // namespace

TEST(LastingPlaces, AVirtualLineMovesNoBar)
{
    ContainerFixture container(Elment_RF);
    auto& outline = dynamic_cast<ZuSBERFPolyManager&>(container.outline());
    const QString diagonal =
        ContainerFixture::line(numberOf(outline, "G0|G3|I0"), numberOf(outline, "G1|G2|I0"));
    // The diagonal is handed over in three ways: as the direction of a row, as a line written with
    // point numbers, and as the formula the manager gives for that line. Each must keep its place
    // when the numbers change.
    const ZuSBEPointBar& row = container.addPointBar("1C20", {numberOf(outline, "G1|G2|I0")}, diagonal);
    const ZuSBELineBar& asGiven = container.addLineBar("C10@100", {diagonal});
    const ZuSBELineBar& fromManager =
        container.addLineBar("C10@100", {outline.getGeoLineByFormula(diagonal, true)->formula()});

    for (const int side : {0, 2})
        outline.addSelectedVirtualPolyLine(outline.getPolyLines()[side]);
    outline.addVirtualPolyLine();
    container->calcSectionEditData();
    // Without the additional line the numbers would not change and the checks below would prove
    // nothing.
    ASSERT_EQ(outline.getGuildLineCount(), 6);

    EXPECT_TRUE(isAt(row.getPoint(0), 180, 130));
    // The formula that the row now holds is parsed against the new numbers. Had it kept the old
    // ones, it would give another curve than the diagonal.
    const hxr::CRefPtr lineOfRow(outline.parseToWQNLines({row.getMultiFormula()}));
    for (const hxr::CCurve2d* curve : {asGiven.getLine(0), fromManager.getLine(0), lineOfRow->GetCurve(0)})
        EXPECT_TRUE(runs(curve, -180, -130, 180, 130));
}

// While an arm is too thin for them, some guide lines do not meet.
TEST(LastingPlaces, ThinArmsAndTheFormerOnesLeaveABarWhereItWas)
{
    const auto setArms = [](ContainerFixture& container, double thickness) {
        // An L with both arms 600 long and t thick. At 30 the arms are too thin for the bars, at
        // 200 they are as before.
        const double t = thickness;
        container.setOutline(hxr::CPolygon({{0, 0}, {600, 0}, {600, t}, {t, t}, {t, 600}, {0, 600}}));
    };
    for (const EnElmentType type : {Elment_Column, Elment_CustomLine, Elment_RF}) {
        SCOPED_TRACE(type);
        ContainerFixture container(type);
        setArms(container, 200);
        const ZuSBELineBar& hoop = container.addCage();
        // Copied as a value, since the curve it comes from may be replaced when the outline
        // changes.
        const hxr::CVec2<double> innerCorner = hoop.getLine(3)->StartPoint();
        const built::Section before = builtSection(container);
        // The thin outline is calculated on the way, so whatever a bar loses there would still be
        // missing once the arms are 200 thick again.
        setArms(container, 30);
        setArms(container, 200);
        const built::Section after = builtSection(container);
        // Asserted before the loop, which uses the same index in both lists.
        ASSERT_EQ(after.bars.size(), before.bars.size());
        for (std::size_t i = 0; i < before.bars.size(); ++i)
            EXPECT_TRUE(isAt(after.bars[i].centre, before.bars[i].centre.x, before.bars[i].centre.y));
        EXPECT_TRUE(isAt(hoop.getLine(3)->StartPoint(), innerCorner.x, innerCorner.y));
    }
}

TEST(LastingPlaces, TheEditorOpensAStoredBarWhereItLay)
{
    constexpr int kBar = 100;
    SectionFixture opened(sample::kLShapedColumn);
    // This container only serves to get the formula as a container writes it, which is then stored
    // in the document as the line of a bar.
    const auto container = makeContainer(opened.section().getElementType(), opened.element());
    container->calcBarsWithNewSectionPoly(opened.outline().getPolygon());
    const QString path = R"((G2|G5|I0)\(G0|G3|I0)\L)";
    const ZuAssistLine* line = container->polyManager()->getGeoLineByFormula(path, true);
    ASSERT_NE(line, nullptr);

    // The stored model and its bar data are both copied, changed and set again, so the document
    // keeps its former state until Set.
    auto model = std::make_shared<zu::IZuSectionBarModel>(
        *zu::IZuSectionBarModel::Get(opened.samples().document(), opened.element()->GetElementId()));
    auto data = std::make_shared<zu::IZuSectionBarData>(*model->barData);
    zu::IZuSectionLineBar bar;
    bar.id = kBar;
    bar.description = L"C8@200";
    bar.lines.push_back(std::make_shared<zu::IZuSectionAssistLine>(
        zu::IZuSectionAssistLine{L"X100", line->formula().toStdWString(), {}}));
    data->lineBars.push_back(std::make_shared<zu::IZuSectionLineBar>(bar));
    model->barData = data;
    zu::IZuSectionBarModel::Set(opened.samples().document(), opened.element()->GetElementId(), model);
    // The section takes the stored bar from the document here; before this call it does not know
    // the new id.
    opened.facade().syncSectionBarData(opened.element());

    // The expected line comes from the outline of the editor itself and from the path in guide
    // lines, so it does not depend on the stored spelling.
    const hxr::CRefPtr expected(opened.outline().parseToWQNLines({path}));
    ASSERT_EQ(expected->CoedgeCount(), 1);
    EXPECT_TRUE(
        tqv::isEqualCurve(opened.lineBar(kBar).getLine(0), expected->GetCurve(0), false, hxr::g_DistEpsilon));
}
