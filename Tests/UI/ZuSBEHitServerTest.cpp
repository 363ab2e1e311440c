#include "UI/ZuSBEHitServer.h"

#include "DomainModel/EntityObjects/LineBars.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBELineBarVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Support/SceneFixture.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

#include <functional>

namespace {

constexpr double kNotHit = -1;

// Is hit at a fixed distance wherever the point is.
class DistantVO : public ZuSBEBaseVO
{
public:
    DistantVO(ZuSBEVOType type, double distance) : ZuSBEBaseVO(type), m_distance(distance) {}

    ZuSBESelectableObj* hit(const std::set<int>&, const hxr::CVec2<double>&, bool, double& distance,
                            double) override
    {
        if (m_distance == kNotHit)
            return nullptr;
        // The distance is written only on a hit; a miss leaves the caller's value as it was.
        distance = m_distance;
        return this;
    }

private:
    double m_distance;
};

ZuSBEBaseVO* add(ZuSBEViewModel& viewModel, ZuSBEVOType type, double distance)
{
    viewModel.addViewObject(std::make_unique<DistantVO>(type, distance));
    // The view model owns the object; the pointer serves the tests for as long as the model keeps
    // it.
    return viewModel.getViewObjects().back().get();
}

TEST(HitServer, FindsTheNearestBarOfTheFirstTypeThatIsHit)
{
    struct Object
    {
        ZuSBEVOType type;
        double distance;
    };
    // The type asked for first wins over a nearer object of a later type, and a later type gets
    // its turn only when the earlier one is not hit. Within a type the nearest wins, but it must
    // be nearer by a margin: 0.0011 is enough, 0.00101 is not. Size labels go by order instead of
    // distance.
    const struct
    {
        const char* name;
        std::vector<Object> objects;
        QVector<int> voTypes;
        int found; // index; -1 none
    } cases[] = {
        {"nearest", {{VOPointBar, 3}, {VOPointBar, 2.9989}, {VOPointBar, 4}}, {VOPointBar}, 1},
        {"hardly nearer", {{VOPointBar, 3}, {VOPointBar, 2.99899}}, {VOPointBar}, 0},
        {"earlier type wins", {{VOGuideLine, 0.5}, {VOPointBar, 2}}, {VOPointBar, VOGuideLine}, 1},
        {"earlier type not hit", {{VOGuideLine, 0.5}, {VOPointBar, kNotHit}}, {VOPointBar, VOGuideLine}, 0},
        {"first label, not the nearest", {{VOSizeLabel, 3}, {VOSizeLabel, 1}}, {VOSizeLabel}, 0},
        {"type not asked for", {{VOPointBar, 1}}, {VOLineBar}, -1},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        ZuSBEViewModel viewModel;
        std::vector<ZuSBEBaseVO*> objects;
        for (const Object& object : c.objects)
            objects.push_back(add(viewModel, object.type, object.distance));
        // Set beforehand, so that the check below shows that a hit test clears it, even on the
        // object that is found.
        objects.front()->setSyncSnapped(true);

        ZuSBEHitServer server(&viewModel);
        ZuSBESelectableObj* expected = c.found < 0 ? nullptr : objects[c.found];
        EXPECT_EQ(server.hitTest(c.voTypes, {}, {}, false, kLengthTolerance), expected);
        EXPECT_EQ(server.getSnapAssistPoint(), expected);
        for (const ZuSBEBaseVO* vo : objects) {
            EXPECT_EQ(vo->isSnapped(), vo == expected);
            EXPECT_FALSE(vo->isSyncSnapped());
        }
    }
}

TEST(HitServer, PutsTheNearestBarToAlignToFirst)
{
    SectionFixture member(sample::kCustomLine);
    ZuSBEViewModel viewModel;
    // Level lines at these heights above the point asked for, so the height is the distance and
    // also tells the bars apart. 30 lies beyond the limit of 10. The nearest, 3, moves to the
    // front, and 5 and 4 keep their order, which a full sort would not.
    for (const double distance : {5, 3, 30, 4}) {
        ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{-100, distance}, {100, distance}});
        createViewObject(Elment_CustomLine, VOLineBar, &bar, &viewModel);
    }
    std::vector<double> distances;
    for (const ZuSBELineBarVO* bar : ZuSBEHitServer(&viewModel).hitTestAlignBars({0, 0}, 10))
        distances.push_back(bar->shape()->legs().front()->StartPoint().y);
    EXPECT_EQ(distances, (std::vector<double>{3, 5, 4}));
}

TEST(HitServer, HighlightsTheBarsOfAGroupLabel)
{
    ZuSBEViewModel viewModel;
    ZuSBEBaseVO* bar = add(viewModel, VOPointBar, 0);
    // Label and bar belong together by this shared ID.
    bar->setEntityID(4);
    ZuSBEBaseVO* label = add(viewModel, VOBarGroupLabel, 0);
    label->setEntityID(4);
    label->setSnapped(true);
    ZuSBEHitServer server(&viewModel);
    server.syncGroupLabelSnap(label);
    // The ID and the snapped label are not enough: the same call reaches the bar only once the
    // label has the read-only type.
    EXPECT_FALSE(bar->isSnapped()) << "not a group label yet";
    label->setSelectableType(SelectableReadOnlyLabel);
    server.syncGroupLabelSnap(label);
    EXPECT_TRUE(bar->isSnapped());
}

// All is selected and highlighted and one object hovered, then they die in one way or another. The address checker
// sees whoever still looks at them.
TEST(HitServer, NothingDeadIsTouchedAgain)
{
    std::set<int> kinds;
    for (int kind = SelectableGuideLine; kind <= SelectableLineHook; ++kind)
        kinds.insert(kind);
    QVector<int> voTypes;
    for (int type = VOPointBar; type <= VOHoopBarInfoLabel; ++type)
        voTypes.append(type);

    for (int id = sample::kRectangularColumn; id <= sample::kAirDefence; ++id) {
        SectionFixture member(id);
        ZuSBESectionBarEO& section = member.section();
        // Declared after the member, so the view objects go before the section they refer to.
        SceneFixture canvas(section);
        const auto recalculate = [&] {
            ZuSBEViewerService::calcSectionEditData(&section, &canvas.viewModel);
        };
        // The edits run one after another on the same section, so each finds what the former ones
        // left. Every round needs a point bar to hover over, which is why the edit that deletes
        // them all comes last.
        const struct
        {
            const char* name;
            std::function<void()> edit;
        } edits[] = {
            {"recalculation", recalculate},
            {"one kind is built anew",
             [&] {
                 canvas.viewModel.removeViewObjsByType(VOLineBar);
                 createViewObjects(&section, VOLineBar, &canvas.viewModel);
             }},
            {"a bar is deleted and nothing built",
             [&] {
                 ZuSBEPointBarEO* bar = section.getPointBars().front();
                 // The view object goes first, while the bar that removeVO is given still exists.
                 canvas.viewModel.removeVO(bar);
                 section.deleteBars({bar});
             }},
            {"a message box has the canvas painted between deletion and build",
             [&] {
                 // Set while the bars are alive, so that the paint and the hit test below meet
                 // view objects that still carry a hit part after their bars are gone.
                 for (ZuSBEBaseVO* vo : canvas.viewModel.getViewObjByType(VOLineBar))
                     static_cast<ZuSBELineBarVO*>(vo)->setHitPart(RUVEditingStart);
                 section.clearLineBars();
                 canvas.paint();
                 canvas.hitServer.hitTest({VOLineBar}, kinds, section.getPointBars().front()->getPoint(0),
                                          true, kLengthTolerance);
                 recalculate();
             }},
            {"the same between a new outline and the build",
             [&] {
                 // The section gets its own polygon back, so its shape stays the same while the
                 // old view objects wait for the build.
                 section.updateSBEPolygonMgr(member.outline().getPolygon());
                 canvas.paint();
                 canvas.viewModel.clearSnapState();
                 canvas.viewModel.clearSelectedState();
                 recalculate();
             }},
            {"the selected bars are deleted",
             [&] {
                 // Read before the clear, because the selection lives in the view objects.
                 const std::vector<ZuSBEBarEO*> bars = canvas.viewModel.getSelectedEO();
                 // Everything was selected, yet only point bars are left to count: an earlier edit
                 // cleared the line bars.
                 EXPECT_EQ(bars.size(), section.getPointBars().size());
                 canvas.viewModel.clear();
                 section.deleteBars(bars);
                 recalculate();
             }},
        };
        for (const auto& [name, edit] : edits) {
            SCOPED_TRACE(testing::Message() << "member " << id << ": " << name);
            // Copied before the edit, as the bar may be deleted by it and the place is still
            // needed afterwards.
            const hxr::CVec2<double> place = section.getPointBars().front()->getPoint(0);
            for (const auto& vo : canvas.viewModel.getViewObjects()) {
                vo->setSelected(true);
                vo->setSyncSnapped(true);
            }
            canvas.paint();
            ZuSBESelectableObj* hovered =
                canvas.hitServer.hitTest(voTypes, kinds, place, true, kLengthTolerance);
            ASSERT_TRUE(hovered);
            EXPECT_EQ(canvas.hitServer.getSnapAssistPoint(), hovered);

            edit();
            // Whatever the edit removed, be it only the view objects of one kind, the hovered
            // object must be forgotten by now.
            EXPECT_EQ(canvas.hitServer.getSnapAssistPoint(), nullptr);
            canvas.paint();
            // One type at a time: asked for together, the first type that is hit would win and
            // hide the others.
            for (const int type : voTypes)
                canvas.hitServer.hitTest({type}, kinds, place, true, kLengthTolerance);
            // A reach as large as the canvas is wide, to bring in more bars than those close by.
            canvas.hitServer.hitTestAlignBars(place, SceneFixture::kWidth);
            canvas.hitServer.selectByRect(voTypes, kinds, canvas.scene.getBoundBox(), kLengthTolerance);
            canvas.viewModel.clearSelectedState();
        }
    }
}

} // namespace
