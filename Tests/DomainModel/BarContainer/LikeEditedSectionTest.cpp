// A container gives the geometry of the edited section with cover 0: it knows no cover.

#include "DomainModel/BarContainer/Bars/ZuSBELineBar.h"
#include "DomainModel/BarContainer/Bars/ZuSBELineEndBar.h"
#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/BarContainer/Outline/TestContainer.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBELineBarEditRule.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/ViewObjects/Picture.h"
#include "Drawing/KDrawFunc2d.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "Support/SectionFixture.h"

namespace {

void expectSame(const hxr::CCurve2d* curve, const hxr::CCurve2d* expected, const std::string& what)
{
    ASSERT_TRUE(curve && expected) << what;
    EXPECT_TRUE(tqv::isEqualCurve(curve, expected, false, hxr::g_DistEpsilon)) << what << "\n"
                                                                               << curve->AsString() << "\n"
                                                                               << expected->AsString();
}

void expectSameGuides(const ZuSBEPolyManager& manager, const ZuSBEPolygonManager& live)
{
    ASSERT_EQ(manager.getGuildLineCount(), live.getGuildLineCount());
    for (int i = 0; i < live.getGuildLineCount(); ++i)
        expectSame(manager.getGuildLineByIndex(i)->line().get(), live.getGuildLineByIndex(i)->line().get(),
                   "guide line " + std::to_string(i));

    ASSERT_EQ(manager.getSideLines().size(), live.getSideLines().size());
    for (int i = 0; i < live.getSideLines().size(); ++i) {
        const ZuSideLine& side = *manager.getSideLines()[i];
        const ZuSideLine& expected = *live.getSideLines()[i];
        EXPECT_EQ(side.getFormula(), expected.getFormula());
        EXPECT_EQ(side.getIsOuter(), expected.getIsOuter());
        if (live.getPolygon()->IsCircle()) // a difference: the circle begins on the left, not at the bottom
            EXPECT_TRUE(tqv::isSubSeg(expected.getLine().get(), side.getLine().get(), hxr::g_DistEpsilon));
        else
            expectSame(side.getLine().get(), expected.getLine().get(), "side line " + std::to_string(i));
    }
}

template <class Bar, class LiveBar>
void expectSamePath(const Bar* bar, const LiveBar* live, const std::string& what)
{
    ASSERT_EQ(bar ? bar->getLineCount() : 0, live ? live->getLineCount() : 0) << what;
    for (int i = 0; live && i < live->getLineCount(); ++i)
        expectSame(bar->getLine(i), live->getLine(i), what + " " + std::to_string(i));
}

void expectSameHook(const HookCurves& hook, const HookCurves& live, const std::string& what)
{
    ASSERT_EQ(hook.size(), live.size()) << what;
    for (size_t i = 0; i < live.size(); ++i)
        expectSame(hook[i].get(), live[i].get(), what + " " + std::to_string(i));
}

void expectSameBars(const ZuSBEBaseBarContainer& container, const ZuSBESectionBarEO& section)
{
    ASSERT_EQ(container.getBarCount(), int(section.getAllBars().size()));
    for (const ZuSBEPointBarEO* live : section.getPointBars()) {
        const auto& bar = dynamic_cast<ZuSBEPointBar&>(*container.getBarByID(live->getSBEID()));
        ASSERT_EQ(bar.getPointCount(), live->getPointCount());
        for (int i = 0; i < live->getPointCount(); ++i)
            EXPECT_TRUE(isAt(bar.getPoint(i), live->getPoint(i))) << "bar " << live->getSBEID();
    }
    for (const ZuSBELineBarEO* live : section.getLineBars()) {
        SCOPED_TRACE("bar " + std::to_string(live->getSBEID()));
        const auto& bar = dynamic_cast<ZuSBELineBar&>(*container.getBarByID(live->getSBEID()));
        expectSamePath(&bar, live, "segment");
        expectSamePath(bar.getZuSBEStartEndBar(), live->getZuSBEStartEndBar(), "start end bar");
        expectSamePath(bar.getZuSBEEndEndBar(), live->getZuSBEEndEndBar(), "end end bar");
        expectSameHook(bar.getStartHookLines(), live->getStartHookLines(), "start hook");
        expectSameHook(bar.getEndHookLines(), live->getEndHookLines(), "end hook");
    }
}

struct ContainerDrawing
{
    const ZuSBEBaseBarContainer& container;

    void render(HDC dc, const KCoordTrans* trans)
    {
        const auto draw = [&](const hxr::CCurve2d* curve, double width, int colour) {
            KDrawFunc2d::drawXLine(dc, trans, *curve, width, PenSolid, colour);
        };
        for (const hxr::CCurve2d* edge : container.polyManager()->getSectionPoly()->GetCurves())
            draw(edge, 0, 0xFFFFFF);
        for (const ZuGuildLine* line : container.polyManager()->getGuildLineObjs())
            draw(line->line().get(), 0, 0x00C0C0);
        for (const ZuSBEBar* bar : container.getLineBars()) {
            const auto& lineBar = static_cast<const ZuSBELineBar&>(*bar);
            for (int i = 0; i < lineBar.getLineCount(); ++i)
                draw(lineBar.getLine(i), 3, 0x4040FF);
            for (const HookCurves* hook : {&lineBar.getStartHookLines(), &lineBar.getEndHookLines()}) {
                for (const auto& curve : *hook)
                    draw(curve.get(), 3, 0x40FF40);
            }
        }
        for (const ZuSBEBar* bar : container.getPointBars()) {
            const auto& pointBar = static_cast<const ZuSBEPointBar&>(*bar);
            for (int i = 0; i < pointBar.getPointCount(); ++i)
                KDrawFunc2d::drawCircle(dc, trans, pointBar.getPoint(i), bar->getDiameter(0) / 2, 2, PenSolid,
                                        0xFF80FF);
        }
    }
};

class LikeEditedSection : public testing::TestWithParam<int>
{
};

} // namespace

// The container starts from the sample as it is stored, with a cover of 25: every bar has to move.
TEST_P(LikeEditedSection, HasItsGuideLinesBarsAndHooks)
{
    SectionFixture opened(GetParam());
    const auto container = containerOfSection(opened);
    opened.section().setProtectThickness(0);
    opened.recalculate();
    for (const bool isOutlineNew : {false, true}) {
        SCOPED_TRACE(isOutlineNew ? "guide lines made anew" : "calculated");
        if (isOutlineNew)
            container->calcBarsWithNewSectionPoly(opened.outline().getPolygon());
        else
            container->calcSectionEditData();
        expectSameGuides(*container->polyManager(), opened.outline());
        expectSameBars(*container, opened.section());
    }

    Picture picture(container->polyManager()->getDrawRange());
    ContainerDrawing drawing{*container};
    picture.draw(drawing, &ContainerDrawing::render);
    picture.save(QString("container-%1").arg(GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Samples, LikeEditedSection,
                         testing::Range(sample::kRectangularColumn, sample::kAirDefence + 1),
                         testing::PrintToStringParamName());

// Concrete C30 at seismic grade 2: 35 diameters, 40 with the seismic grade
TEST(LikeEditedSectionsEndBars, HaveTheAnchorageOfTheirConcrete)
{
    const struct
    {
        int sample;
        const char* length;
        double anchorage;
    } cases[] = {{sample::kRectangularColumn, "la", 700},
                 {sample::kRectangularColumn, "2*lae", 800},
                 {sample::kRectangularColumn, "Lab", 700},
                 {sample::kLShapedColumn, "labe", 800},
                 {sample::kEave, "la", 700},
                 {sample::kCustomLine, "1.2*lae", 800},
                 {sample::kAirDefence, "laf", 700}};
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << c.sample << ", " << c.length);
        SectionFixture opened(c.sample);
        ZuSBELineBarEO& live = *opened.section().getLineBars().front();
        live.setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(&opened.builder(), "C20@200", LineBar));
        ZuSBELineEndBarEO liveEnd(&opened.context(), &live, {}, false);
        liveEnd.setFormula(c.length);
        EXPECT_EQ(live.getAnchorLen(&liveEnd), c.anchorage);

        const auto container = containerOfSection(opened);
        ZuSBELineEndBar end(nullptr, {}, false);
        end.setFormula(c.length);
        EXPECT_EQ(container->getLaeValue(HRB400, 20, &end), c.anchorage);
    }
}

TEST(LikeEditedSectionWithNewOutline, HasItsBarsThroughInnerCrossings)
{
    const auto column = [](double arm) {
        return std::vector<Point>{{0, 0}, {arm, 0}, {arm, 300}, {300, 300}, {300, arm}, {0, arm}};
    };
    const auto eave = [](double width, double height) {
        return std::vector<Point>{
            {0, 0}, {width, 0}, {width, height}, {width - 100, height}, {width - 100, 120}, {0, 120}};
    };
    const struct
    {
        int sample;
        const char* path;
        std::vector<Point> larger, smaller;
    } cases[] = {{sample::kLShapedColumn, R"((G2|G5|I0)\(G0|G3|I0)\L)", column(1100), column(500)},
                 {sample::kEave, R"((G1|G4|I0)\(G0|G3|I0)\L)", eave(1000, 600), eave(400, 250)}};
    for (const auto& [sample, path, larger, smaller] : cases) {
        SectionFixture opened(sample);
        opened.section().setProtectThickness(0);
        const ZuSBELineBarEO* live =
            ZuSBELineBarEditRule::createLineBar(&opened.section(), "C8@200", {path}, {});
        ASSERT_TRUE(live);
        opened.recalculate();
        const auto container = containerOfSection(opened);
        ZuSBEBar& bar = *container->getBarByID(live->getSBEID());
        bar.replaceGeoObjs({container->polyManager()->getGeoLineByFormula(path, true)});
        const QString formula = bar.getFormula(0);

        for (const std::vector<Point>& corners : {larger, smaller}) {
            SCOPED_TRACE(QString("%1, %2 wide").arg(sample).arg(corners[1].x).toStdString());
            const hxr::CPolygon outline(corners);
            opened.section().updateSBEPolygonMgr(&outline);
            opened.recalculate();
            container->calcBarsWithNewSectionPoly(&outline);
            EXPECT_EQ(bar.getFormula(0), formula);
            expectSameGuides(*container->polyManager(), opened.outline());
            expectSameBars(*container, opened.section());
        }
    }
}
