/*
 * Fills a column container with point bars and line bars and compares the groups that groupBars()
 * forms with the expected kinds, order, texts and anchor points. The helpers move a new bar into
 * the container and give back a raw pointer, so a test can flag the bar or look for it in a group
 * later. Regrouping happens inside groups(), so bars are added first and then one string is
 * compared.
 */
#include "DomainModel/BarContainer/Bars/ZuSBEBarGroup.h"

#include "DomainModel/BarContainer/Bars/ZuSBELineBar.h"
#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/BarContainer/Outline/TestContainer.h"
#include "Modeling/DebugMessageMgr.h"
#include "Support/SampleSections.h"

namespace {

// 400 by 300, with guide lines 40 inside.
class BarGroups : public testing::Test
{
protected:
    ZuSBEPointBar* addPointBar(const QString& text, const std::vector<Point>& places)
    {
        auto bar =
            std::make_unique<ZuSBEPointBar>(container.getBarCount(), makeBarInfo(Elment_Column, text, true),
                                            QList<ZuSBESelectableObj*>(), QString());
        for (const Point& place : places) {
            auto point = std::make_unique<ZuAssistPoint>(Elment_Column);
            point->setPoint(place);
            bar->addGeoObj(std::move(point));
        }
        return static_cast<ZuSBEPointBar*>(container.addBar(std::move(bar)));
    }

    ZuSBEBar* addLineBar(const QString& text, const Point& from, const Point& to)
    {
        // Lives until the method returns, so the pointer in the list below is good only while the
        // bar is being built.
        ZuAssistLine line;
        line.setLine(hxr::CRefPtr<hxr::CCurve2d>(new hxr::CLine2d(from, to)));
        return container.addBar(
            std::make_unique<ZuSBELineBar>(container.getBarCount(), makeBarInfo(Elment_Column, text, false),
                                           QList<ZuSBESelectableObj*>{&line}, true, 20, &container));
    }

    QString groups() // kind and text of each
    {
        container.groupBars();
        QStringList texts;
        for (const ZuSBEBarGroup* group : container.barGroups())
            texts.append(QString("%1:%2").arg(group->barGroupType()).arg(group->barGroupInfo()));
        return texts.join(' ');
    }

    SampleSections host; // for its diameters
    TestContainer<> column{Elment_Column};
    // Refers into column, so it must be declared after it: members are built in this order.
    ZuSBEBaseBarContainer& container = *column.container;
};

} // namespace

// 1C12 lies inside the outline and is kind 3, 1C14 at x = 500 lies outside and is kind 4. C10@100
// also runs out to x = 500 and gets kind 5, ahead of kind 2, so groups do not come by rising kind
// number.
TEST_F(BarGroups, ComeInTheOrderOfTheirKinds)
{
    EXPECT_EQ(groups(), "");
    addPointBar("1C12", {{200, 150}});
    addPointBar("1C14", {{500, 150}});
    addLineBar("C8@100", {100, 100}, {300, 100});
    addLineBar("C10@100", {100, 200}, {500, 200});
    addPointBar("1C16", {{200, 260}});
    addPointBar("1C18", {{360, 150}});
    addPointBar("1C25", {{40, 40}});
    addPointBar("1C22", {{360, 40}});
    // Lies on the guide line y = 40, but the flag keeps it out of the groups.
    addPointBar("1C28", {{200, 40}})->setDeleteFlag(true);
    EXPECT_EQ(groups(), "0:1C25 0:1C22 1:1C18 1:1C16 5:C10@100 2:C8@100 4:1C14 3:1C12");
}

TEST_F(BarGroups, CornerBarsAndHoopsThatAreAllAlikeNeedNone)
{
    addPointBar("1C25", {{40, 40}});
    addPointBar("1C25", {{360, 40}});
    addLineBar("C8@100(4*4)", {100, 100}, {300, 100});
    addLineBar("C8@100", {100, 200}, {500, 200});
    EXPECT_EQ(groups(), "");
}

TEST_F(BarGroups, SideBarsAreSortedAlongTheirSide)
{
    // Added out of order, with second and third 0.0005 apart: a sort that took these two for equal
    // and kept the order of adding would fail. The anchor is the place of the bar at index 4 / 2 =
    // 2.
    ZuSBEBar* third = addPointBar("1C20", {{150, 260}});
    ZuSBEBar* first = addPointBar("1C25", {{300, 260}});
    ZuSBEBar* fourth = addPointBar("1C20", {{100, 260}});
    ZuSBEBar* second = addPointBar("1C20", {{150.0005, 260}});
    ASSERT_EQ(groups(), "1:1C25+3C20");
    ZuSBEBarGroup& group = *container.barGroups()[0];
    EXPECT_EQ(group.bars(), (std::vector{first, second, third, fourth}));
    EXPECT_EQ(group.refSideLine(), column.manager.getSideLines()[2]);
    EXPECT_EQ(group.getBarPos(), Point(150, 260));
}

TEST_F(BarGroups, ACircleHasNoCornerBars)
{
    column.setOutline(kCircle, 40);
    addPointBar("1C25", {{160, 0}}); // where the two guide lines meet
    addPointBar("1C20", {{-160, 0}});
    EXPECT_EQ(groups(), "1:1C20+1C25");
}

TEST_F(BarGroups, TheAnchorDependsOnTheKind)
{
    ZuSBEBar* row = addPointBar("4C20", {{1, 1}, {2, 2}, {3, 3}, {4, 4}});
    ZuSBEBar* hoop = addLineBar("C8@100", {100, 100}, {300, 100});
    hxr::CCurve2d* segment = nullptr;
    EXPECT_EQ(ZuSBEBarGroup({hoop}, GroupHoop).getBarPos(),
              static_cast<ZuSBELineBar*>(hoop)->getHoopBarPos(segment));
    // Four points give index 4 / 2 = 2, which is (3, 3). The inner and free kinds, the value 9 and
    // an empty list give the default point.
    EXPECT_EQ(ZuSBEBarGroup({row}, GroupOtherBar).getBarPos(), Point(3, 3));
    EXPECT_EQ(ZuSBEBarGroup({row}, GroupInnerBar).getBarPos(), Point());
    EXPECT_EQ(ZuSBEBarGroup({hoop}, GroupFreeHoop).getBarPos(), Point());
    EXPECT_EQ(ZuSBEBarGroup({row}, SBEbarGroupType(9)).getBarPos(), Point());
    EXPECT_EQ(ZuSBEBarGroup({}, GroupSideBars).getBarPos(), Point());

    // One null entry, and no group is made even for the hoop beside it.
    container.createBarGroups({hoop, nullptr}, GroupSideBars);
    EXPECT_TRUE(container.barGroups().empty());
    EXPECT_FALSE(container.isNeedHoopBarGroups({nullptr}, {hoop}));
}

TEST_F(BarGroups, WithoutAManagerTheFormerOnesStay)
{
    const auto unknown = makeContainer(Elment_None);
    // Put in by hand to show that groupBars() gives up before it clears the former groups.
    unknown->barGroups().push_back(new ZuSBEBarGroup({}, GroupHoop));
    pelk::DebugWarningRecorder warnings;
    unknown->groupBars();
    EXPECT_TRUE(warnings.contains("ZuSBEBaseBarContainer::groupBars", "m_pPolyManager为空"));
    EXPECT_EQ(unknown->barGroups().size(), 1u);
}
