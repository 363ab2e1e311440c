/*
 * Checks the way of a section outline from a family's profile to a polygon, its repair, and the
 * questions asked of it: move to the origin, nearest edges, edges without length. The repair takes
 * a raw pointer by reference and may put another polygon in its place. The tests therefore pass a
 * bare pointer and hand the result to a counted one only after the call. Broken input is expected
 * to give a default outline, a null result or a warning, depending on the function.
 */
#include "DomainModel/ZuSBECommon/SectionOutline.h"

#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Modeling/DebugMessageMgr.h"
#include "Modeling/IDocument.h"
#include "Modeling/IElement.h"
#include "PlaneAlgorithms/PolygonTools.h"

#include <gtest/gtest.h>

#include <numbers>

using Outline = hxr::CRefPtr<hxr::CPolygon>;
using Point = hxr::CVec2<double>;

namespace {

std::vector<Point> rectangle(double left, double bottom, double right, double top)
{
    return {{left, bottom}, {right, bottom}, {right, top}, {left, top}};
}

// A 400 by 300 rectangle with a square hole of 100. The caller gets a bare pointer and has to take
// ownership.
hxr::CPolygon* withHole()
{
    auto* outline = new hxr::CPolygon(rectangle(0, 0, 400, 300));
    const Outline hole(new hxr::CPolygon(rectangle(100, 100, 200, 200)));
    outline->AddLoop(hole->GetLoop(0));
    return outline;
}

} // namespace

TEST(SectionOutline, TakesTheProfileLoopByLoop)
{
    pelk::Curve foreign;
    foreign.kind = pelk::Curve::Other;
    pelk::Curve circle;
    circle.kind = pelk::Curve::Arc;
    circle.fullCircle = true;
    circle.centre = {50, 60};
    circle.radius = 20;
    pelk::Curve line;
    line.start = {1, 2};
    line.end = {3, 4};

    pelk::Document document;
    auto family = std::make_unique<pelk::Family>(&document, pelk::ElementId(1));
    // The number beside each curve names its loop. Loops come out in the order in which they first
    // appear, 7 before 1, and the foreign curve is left out, so loop 0 keeps just the line.
    family->SetProfile({{line, 7}, {circle, 1}, {foreign, 7}});
    pelk::FamilyInstance member(&document, pelk::ElementId(2), Elment_Column);
    // The pointer must be taken before the family is moved into the document, since the moved
    // unique_ptr is null afterwards.
    member.SetFamily(family.get());
    document.AddElement(std::move(family));

    const Outline outline(creatPolyFromProp(&member));
    ASSERT_TRUE(outline);
    ASSERT_EQ(outline->LoopCount(), 2);
    ASSERT_EQ(outline->CoedgeCount(0), 1);
    EXPECT_EQ(outline->GetCurve(0)->EndPoint(), Point(3, 4));
    ASSERT_EQ(outline->CoedgeCount(1), 1);
    // Curve 0 of loop 1: the full circle stays one closed curve.
    EXPECT_TRUE(outline->GetCurve(0, 1)->IsClosed());
}

TEST(SectionOutline, SaysWhyAnElementHasNone)
{
    pelk::Document document;
    pelk::Family empty(&document, pelk::ElementId(1));
    pelk::FamilyInstance member(&document, pelk::ElementId(2), Elment_Column);
    pelk::FamilyInstance emptyMember(&document, pelk::ElementId(3), Elment_Column);
    emptyMember.SetFamily(&empty);
    pelk::Element plain(&document, pelk::ElementId(4));
    pelk::FamilyInstance homeless(nullptr, pelk::ElementId(5), Elment_Column);
    // Each case breaks the way from element to outline one step later: no element, no document,
    // not an instance, no family, no profile.
    const struct
    {
        const pelk::IElement* element;
        const char* warning;
    } cases[] = {{nullptr, "pDoc为空!"},
                 {&homeless, "pDoc为空!"},
                 {&plain, "pInstanceType为空!"},
                 {&member, "pFamily为空!"},
                 {&emptyMember, "opPolygon为空!"}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.warning);
        pelk::DebugWarningRecorder warnings;
        EXPECT_FALSE(creatPolyFromProp(c.element));
        EXPECT_TRUE(warnings.contains("creatPolyFromProp", c.warning));
        // The first missing link ends the search, so no second warning follows from it.
        EXPECT_EQ(warnings.count(), 1);
    }
}

TEST(SectionOutline, RepairLeavesOneLegalLoop)
{
    const struct
    {
        const char* name;
        hxr::CPolygon* outline;
        // Width and height after the repair. A null, self-crossing or edgeless outline is replaced
        // by one of 200 by 200, a hole is dropped while the outer 400 by 300 stays, and a legal
        // outline keeps its size.
        Point size;
    } cases[] = {
        {"nothing", nullptr, {200, 200}},
        {"a hole", withHole(), {400, 300}},
        {"bow-tie", new hxr::CPolygon({{0, 0}, {50, 50}, {50, 0}, {0, 50}}), {200, 200}},
        {"without edges", new hxr::CPolygon, {200, 200}},
        {"legal", new hxr::CPolygon(rectangle(5, 5, 15, 25)), {10, 20}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        // A bare pointer, because the call can exchange the polygon; a counted pointer taken
        // earlier would still hold the old one.
        hxr::CPolygon* repaired = c.outline;
        processingOfIllegalPoly(repaired);
        const Outline outline(repaired);
        EXPECT_TRUE(checkHasSingleLoop(outline.get()));
        EXPECT_EQ(Point(outline->Box().Width(), outline->Box().Height()), c.size);
    }
}

TEST(SectionOutline, CircleInOneArc)
{
    auto* halves = new hxr::CPolygon;
    halves->AddLoop();
    halves->InsertCurve(0, new hxr::CArc2d({30, 40}, 100, 0, 2 * std::numbers::pi));
    // The full circle becomes two arcs first, which is the form the reassembly then joins again.
    DividingACircle(halves);
    ASSERT_EQ(halves->CoedgeCount(), 2);
    reassemblePolyToCircle(halves);
    const Outline circle(halves);
    ASSERT_EQ(circle->CoedgeCount(), 1);
    const hxr::CArc2d* arc = hxr::AsArc(*circle->GetCurve(0));
    ASSERT_TRUE(arc && arc->IsClosed());
    EXPECT_EQ(arc->CenterPt(), Point(30, 40));
    EXPECT_EQ(arc->Radius(), 100);
    // The arc began at 0, but the joined one starts at -pi: centre and radius survive the round
    // trip, the starting angle does not.
    EXPECT_DOUBLE_EQ(arc->StartAngle(), -std::numbers::pi);

    // Null, an empty polygon and the default outline are no divided circles, so the pointer must
    // come back unchanged. The cast gives the list one common type.
    for (hxr::CPolygon* other : {(hxr::CPolygon*)nullptr, new hxr::CPolygon, creatSBEDefPoly()}) {
        hxr::CPolygon* outline = other;
        reassemblePolyToCircle(outline);
        EXPECT_EQ(outline, other);
        const Outline owner(outline);
    }
}

TEST(SectionOutline, FindsEdgesWithoutLength)
{
    EXPECT_TRUE(isEdgeLengthValid(Outline(new hxr::CPolygon).get()));
    EXPECT_TRUE(isEdgeLengthValid(Outline(creatSBEDefPoly()).get()));
    // The side from (9, 0) to (9, 0.001) is too short to count as an edge, while a polygon without
    // edges passes.
    EXPECT_FALSE(isEdgeLengthValid(Outline(new hxr::CPolygon({{0, 0}, {9, 0}, {9, 0.001}, {0, 9}})).get()));
}

TEST(SectionOutline, MovesToTheOrigin)
{
    const Outline outline(new hxr::CPolygon(rectangle(100, 50, 300, 250)));
    const Outline empty(new hxr::CPolygon);
    const struct
    {
        const char* name;
        const hxr::CPolygon* outline;
        TQVSectionType sectionType;
        EnElmentType elementType;
        // The centre of the box is (200, 150), so the move to the origin is (-200, -150).
        // Irregular columns of both kinds stay where they are, as does an outline that is null or
        // has no edges.
        Point move;
    } cases[] = {
        {"irregular column", outline.get(), SectionIrregular, Elment_Column, {0, 0}},
        {"irregular column, other kind", outline.get(), SectionIrregular, Elment_Column2, {0, 0}},
        {"rectangular column", outline.get(), SectionRectangle, Elment_Column, {-200, -150}},
        {"eave", outline.get(), SectionIrregular, Elment_Eave, {-200, -150}},
        {"nothing", nullptr, SectionIrregular, Elment_Eave, {0, 0}},
        {"without edges", empty.get(), SectionIrregular, Elment_Eave, {0, 0}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(getPolyMovedDir(c.outline, c.sectionType, c.elementType), c.move);
    }
}

TEST(SectionOutline, NearestEdges)
{
    const Outline outline(withHole());
    const struct
    {
        const char* name;
        Point point;
        double distance;
        // Edges of the outer loop in drawing order: 0 bottom, 1 right, 2 top, 3 left. Ties list
        // both, as (370, 30) is 30 from the bottom and from the right. The hole counts for the
        // distance but not for the list, hence 5 and no edge at (150, 95).
        QList<int> edges;
    } cases[] = {
        {"between two sides", {370, 30}, 30, {0, 1}},
        {"outside", {200, 350}, 50, {2}},
        {"on a corner", {0, 0}, 0, {0, 3}},
        {"nearest to the hole", {150, 95}, 5, {}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        QList<int> edges;
        EXPECT_DOUBLE_EQ(minDistanceToPoly(c.point, outline.get(), edges), c.distance);
        EXPECT_EQ(edges, c.edges);
    }
    pelk::DebugWarningRecorder warnings;
    QList<int> edges;
    // Without a polygon the distance is huge, so it cannot pass for a near one.
    EXPECT_GT(minDistanceToPoly({}, nullptr, edges), 1e300);
    EXPECT_TRUE(warnings.contains("minDistanceToPoly", "pPolygon为空"));
}
