/*
 * Tests the outline managers, which turn the outline of a member and the cover of each side into
 * guide lines, numbered guide points and side lines. Most cases start from a TestContainer that
 * has gone through these steps with a cover of 40, then change one input and look at what follows
 * and what stays. Guide objects do not follow by themselves: a new outline or cover takes effect
 * on them when they are created or calculated again.
 */
#include "DomainModel/BarContainer/Outline/TestContainer.h"
#include "DomainModel/BarContainer/Outline/ZuSBEColumnPolyManager.h"
#include "DomainModel/BarContainer/Outline/ZuSBERFPolyManager.h"
#include "Modeling/DebugMessageMgr.h"

#include <numbers>

namespace {

// Turns a point number into its formula. A number that stands for no point gives none, so that
// gaps in the numbering can be tested like any other value.
QString formulaOf(const ZuSBEPolyManager& manager, const QString& name)
{
    const ZuAssistPoint* point = manager.getGeoPointByName(name);
    return point ? point->formula() : "none";
}

} // namespace

TEST(ZuSBEPolyManager, EachKindOfMemberHasItsManager)
{
    const std::pair<std::vector<int>, const std::type_info*> kinds[] = {
        {{25, 26}, &typeid(ZuSBEColumnPolyManager)},
        {{64, 69, 70, 72}, &typeid(ZuSBECustomLinePolyManager)},
        {{124}, &typeid(ZuSBERFPolyManager)},
        {{0, 71}, nullptr}};
    for (const auto& [types, expected] : kinds) {
        for (const int type : types) {
            const std::unique_ptr<ZuSBEPolyManager> made(ZuSBEPolyManager::createByEntType(type, nullptr));
            const ZuSBEPolyManager* manager = made.get();
            // The type is compared exactly, so a class derived from the expected one would not do.
            // Without an expected type the result must be null.
            EXPECT_TRUE(expected ? manager && typeid(*manager) == *expected : !manager) << type;
        }
    }
}

TEST(ZuSBEPolyManager, KeepsAMovedCopyOfTheOutlineAndRebuildsNothing)
{
    TestContainer<> column(Elment_Column);
    ZuSBEPolyManager& manager = column.manager;
    // The outline handed in is the manager's own, so it must be copied before the old one is let
    // go. The move takes the box from 0..400 and 0..300 to 10..410 and -100..200.
    manager.syncSectionPoly(manager.getSectionPoly(), {10, -100});
    // Without an outline the call changes nothing, not even the move.
    manager.syncSectionPoly(nullptr, {7, 7});
    EXPECT_EQ(manager.getMoveDir(), Point(10, -100));
    EXPECT_EQ(manager.getDrawRange(), hxr::CBox2<double>(10, -100, 410, 200));
    // From y = 50 it is 200 - 50 = 150 up to the top and -100 - 50 = -150 down to the bottom.
    EXPECT_EQ(manager.getLengthToTop({0, 50}), 150);
    EXPECT_EQ(manager.getlengthToBottom({0, 50}), -150);
    // Still at the cover of 40 from the old corner, because the guide lines were not calculated
    // again after the move.
    EXPECT_TRUE(isAt(manager.getGuildLineByIndex(0)->line()->StartPoint(), {40, 40}));
    EXPECT_TRUE(manager.getHorizontalPolyLines().isEmpty());
    manager.creatHorizontalPolyLines();
    EXPECT_EQ(manager.getHorizontalPolyLines().size(), 2);
}

TEST(ZuSBEPolyManager, WithoutOutlineOrContainerEverythingIsNeutral)
{
    for (const int type : {Elment_Column, Elment_Eave, Elment_RF}) {
        SCOPED_TRACE(type);
        const std::unique_ptr<ZuSBEPolyManager> manager(ZuSBEPolyManager::createByEntType(type, nullptr));
        // Catches the warnings, so that the missing outline can be checked by its message.
        pelk::DebugWarningRecorder warnings;
        manager->syncSectionDefBhc(20);
        manager->createGuildLines();
        manager->calcGuildObjects();
        manager->createSideLines();
        EXPECT_TRUE(warnings.contains("ZuSBEPolyManager::createGuildLines", "m_pPoly为空"));
        // Covers belong to sides, so without an outline there are none to set.
        EXPECT_TRUE(manager->bhcs().empty());
        EXPECT_EQ(manager->getDrawRange(), hxr::CBox2<double>(0, 0, 0, 0));
        EXPECT_EQ(manager->getLengthToTop({1, 1}), 0);
        EXPECT_EQ(manager->getPolyLineByIndex(0), nullptr);
        EXPECT_FALSE(manager->tryRecalc(nullptr));
        EXPECT_EQ(manager->getGuildLineBySeg(0), nullptr);

        // Now there is an outline but still no container. The guide lines get their curves, yet no
        // points are made and the data do not count as whole.
        const hxr::CRefPtr<hxr::CPolygon> outline(outlines::make(kRectangle));
        manager->syncSectionPoly(outline.get(), {});
        manager->syncSectionDefBhc(20);
        manager->createGuildLines();
        manager->calcGuildObjects();
        EXPECT_NE(manager->getGuildLineByIndex(3)->line(), nullptr);
        EXPECT_EQ(manager->getGuildPointCount(), 0);
        EXPECT_FALSE(manager->checkSBEDataIntegrity());
    }
}

TEST(ZuSBEPolyManager, CoversAreSetWithinTheirLists)
{
    TestContainer<ZuSBEColumnPolyManager> column(Elment_Column);
    ZuSBEColumnPolyManager& manager = column.manager;
    manager.syncSectionDefBhc(20);
    // The sides -1 and 4 lie outside the four covers and are ignored; just side 1 takes the 30 and
    // the text dl.
    for (const int side : {-1, 1, 4}) {
        manager.setOffsetForSeg(30, side);
        manager.setOffsetForSeg("dl", side);
    }
    manager.setOffsetForSeg(35, "dp", 3);
    EXPECT_EQ(manager.bhcs(), (std::vector<double>{20, 30, 20, 35}));
    EXPECT_EQ(manager.getOffsetForSeg(4), 0);
    manager.setMaxDiameterOffsetForSeg(25);
    // The call replaces the values of the four sides, even the larger 35, but leaves the texts
    // alone. The texts 40 date from the fixture, as setting 20 without a text did not touch them.
    EXPECT_EQ(manager.bhcs(), std::vector<double>(4, 25));
    EXPECT_EQ(manager.bhcsFormula(), (std::vector<QString>{"40", "dl", "40", "dp"}));
}

TEST(ZuSBEPolyManager, IsWholeWithALegalOutlineAndItsCovers)
{
    const Corners crossed = {{0, 0}, {400, 300}, {400, 0}, {0, 300}};
    const hxr::CRefPtr<hxr::CPolygon> triangle(outlines::make({{0, 0}, {400, 0}, {0, 300}}));
    for (const int type : {Elment_Column, Elment_RF}) {
        TestContainer<> member(type);
        // This type has six covers even for an outline with four sides.
        EXPECT_EQ(member.manager.bhcs().size(), type == Elment_RF ? 6u : 4u);
        EXPECT_TRUE(member.manager.checkSBEDataIntegrity());
        member.manager.syncSectionPoly(triangle.get(), {});
        // The covers still date from the rectangle and do not fit three sides. Setting them again
        // makes the data whole.
        EXPECT_FALSE(member.manager.checkSBEDataIntegrity());
        member.manager.syncSectionDefBhc(20);
        EXPECT_TRUE(member.manager.checkSBEDataIntegrity());
        // The sides of this outline cross each other, so it is refused although its covers fit.
        member.setOutline(crossed, 20);
        EXPECT_FALSE(member.manager.checkSBEDataIntegrity());
    }
}

TEST(ZuSBEPolyManager, ColumnsNumberTheirCornersFirst)
{
    TestContainer<ZuSBEColumnPolyManager> column(Elment_Column);
    EXPECT_EQ(formulaOf(column.manager, "P0"), "G3|G0|I0");
    EXPECT_EQ(formulaOf(column.manager, "P4"), "none"); // two ids are spent on opposite sides
    // The four corners take P0 to P3 and two numbers stay unused, so the points on the lines begin
    // at P6.
    EXPECT_EQ(formulaOf(column.manager, "P6"), "G0|S");
    EXPECT_EQ(column.manager.getGuildLineByIndex(0)->formula(), "P6\\P7\\L");
    EXPECT_TRUE(isAt(column.manager.getGeoPointByName("P7")->point(), {360, 40}));
    EXPECT_EQ(column.manager.getGuildSegStringByOldGuideLineIndex(2), QList<QString>{"G2"});

    // With this version the unused numbers are gone and the points on the lines begin at P4. The
    // points are numbered when they are calculated, hence the call below. An old line index then
    // also gives the point numbers of its side and not just G2.
    column.container->setSBECurVersion(0x100);
    column.manager.calcGuildObjects();
    EXPECT_EQ(formulaOf(column.manager, "P4"), "G0|S");
    EXPECT_EQ(column.manager.getGuildSegStringByOldGuideLineIndex(2),
              (QList<QString>{"P2", "P3", "P12", "P13", "P14", "G2"}));
}

TEST(ZuSBEPolyManager, OtherMembersNumberTheirLinePointsFirst)
{
    TestContainer<> eave(Elment_Eave);
    EXPECT_EQ(eave.manager.getGuildLineByIndex(0)->formula(), "P0\\P1\\L");
    // Here the guide line runs on to the edge of the outline at 400, while that of a column ends
    // at 360.
    EXPECT_TRUE(isAt(eave.manager.getGeoPointByName("P1")->point(), {400, 40}));
    // The points on the four lines take P0 to P11, and the crossings follow. G0 and G2 are
    // parallel, so there are numbers without a point among them.
    EXPECT_EQ(formulaOf(eave.manager, "P12"), "G0|G1|I0");
    EXPECT_EQ(formulaOf(eave.manager, "P13"), "none");
    EXPECT_EQ(formulaOf(eave.manager, "P16"), "G0|G3|I0");
    EXPECT_EQ(eave.manager.getGeoLineByFormula("", false), nullptr);
}

TEST(ZuSBEPolyManager, AGuideLineWithoutCoverKeepsItsCurve)
{
    TestContainer<> eave(Elment_Eave, {{0, 0}, {400, 0}, {0, 300}});
    const hxr::CRefPtr<hxr::CPolygon> rectangle(outlines::make(kRectangle));
    eave.manager.syncSectionPoly(rectangle.get(), {});
    eave.manager.createGuildLines();
    eave.manager.calcGuildObjects();
    EXPECT_NE(eave.manager.getGuildLineByIndex(2)->line(), nullptr);
    EXPECT_EQ(eave.manager.getGuildLineByIndex(3)->line(), nullptr);
}

TEST(ZuSBEPolyManager, TellsRealCornersFromPseudoCorners)
{
    // The guide lines of the inner corner run on across the arms.
    TestContainer<> column(Elment_Column, {{0, 0}, {600, 0}, {600, 200}, {200, 200}, {200, 600}, {0, 600}});
    const ZuSBEPolyManager& manager = column.manager;
    // The L has six corners of its own. The lines of its two inner sides add two more crossings on
    // the outer sides, 6 + 2 = 8, and the joint list gives the real ones first.
    EXPECT_EQ(manager.getCornerGuildPointReal().size(), 6);
    EXPECT_EQ(manager.getCornerGuildPointPseudo().size(), 2);
    EXPECT_EQ(manager.getCornerGuildPoints(),
              manager.getCornerGuildPointReal() + manager.getCornerGuildPointPseudo());
    EXPECT_EQ(manager.getCornerCountNonOverlap(), 8);
}

TEST(ZuSBEPolyManager, FindsTheGuideLineUnderACurve)
{
    TestContainer<> column(Elment_Column);
    const auto under = [&](Point from, Point to) {
        const hxr::CLine2d line(from, to);
        const ZuGuildLine* found = column.manager.getGuildLineByLine(&line);
        return found ? found->name() : "none";
    };
    // The curve lies 0.5 beside G1 at x = 360 and is still found, but not when it runs the other
    // way. The piece of G2 is found although it covers just a part of the line.
    EXPECT_EQ(under({360.5, 40}, {360.5, 260}), "G1");
    EXPECT_EQ(under({360.5, 260}, {360.5, 40}), "none");
    EXPECT_EQ(under({100, 260}, {200, 260}), "G2");
    EXPECT_EQ(column.manager.getGuildLineByLine(nullptr), nullptr);
}

TEST(ZuSBEPolyManager, SideLinesRunFromCornerToCorner)
{
    for (const int type : {Elment_Column, Elment_Eave}) {
        TestContainer<> member(type);
        const QList<ZuSideLine*> sides = member.manager.getSideLines();
        ASSERT_EQ(sides.size(), 4);
        // Both kinds of member write the side with the crossings at its ends, although their guide
        // lines differ in length.
        EXPECT_EQ(sides[1]->getFormula(), "(G0|G1|I0)\\(G1|G2|I0)\\L");
        EXPECT_TRUE(std::ranges::all_of(sides, &ZuSideLine::getIsOuter));
    }

    TestContainer<> circle(Elment_Column, kCircle);
    ASSERT_EQ(circle.manager.getSideLines().size(), 1);
    const ZuSideLine* side = circle.manager.getSideLines()[0];
    EXPECT_EQ(side->getFormula(), "(G0|S)\\(G0|M)\\(G0|E)\\C");
    // One closed side with a radius of 200 - 40 = 160, which gives a length of 2 * 160 * pi.
    EXPECT_TRUE(isAt(side->getLine()->StartPoint(), {-160, 0}));
    EXPECT_NEAR(side->getLine()->Length(), 320 * std::numbers::pi, 1e-6);
}

TEST(ZuSBEPolyManager, ClearsTheSelection)
{
    TestContainer<> column(Elment_Column);
    ZuSBEPolyManager& manager = column.manager;
    // One object of each sort: a guide line, a guide point, and a point and a line found by
    // formula. The check after clearing the guide lines relies on the guide point being second.
    const QList<ZuSBESelectableObj*> objects = {
        manager.getGuildLineByIndex(1), manager.getGuildPointByIndex(0),
        manager.getGeoPointByFormula("1|2|W", true), manager.getGeoLineByFormula("P0\\P2\\L", true)};
    for (ZuSBESelectableObj* object : objects) {
        object->setSelected(true);
        object->setSnapped(true);
    }
    EXPECT_EQ(manager.selectedGuildLineCount(), 1);
    manager.clearSelectedGuildLine();
    EXPECT_EQ(manager.selectedGuildLineCount(), 0);
    EXPECT_TRUE(objects[1]->selected());
    // Unlike the call above, this one reaches the four sorts of objects and takes back the snapped
    // state as well.
    manager.clearSelected();
    for (const ZuSBESelectableObj* object : objects)
        EXPECT_FALSE(object->selected() || object->isSnapped());
}
