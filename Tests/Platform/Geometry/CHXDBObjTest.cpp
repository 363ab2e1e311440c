/*
 * Checks the reference count that curves and loops carry within themselves, through lists,
 * polygons and CRefPtr. An object goes when its last holder lets go, whichever that is, and
 * copying its contents must leave the counts alone.
 */
#include "Geometry/CHXDBObj.h"

#include "Geometry/CCoedgeList.h"
#include "Geometry/CLine2d.h"
#include "Geometry/CPolygon.h"

#include <gtest/gtest.h>

using hxr::CRefPtr;

namespace {

// Reports its own destruction to a counter outside, which can still be read when the object is
// gone. The counter has to outlive it.
class Witness : public hxr::CLine2d
{
public:
    explicit Witness(int& deaths) : m_deaths(deaths) {}
    ~Witness() override { ++m_deaths; }

private:
    int& m_deaths;
};

} // namespace

TEST(CHXDBObj, GoesWithItsLastHolderInAnyOrder)
{
    // Each of the three holders gets to be the first to let go; with first = 2 the order is 2, 0,
    // 1.
    for (int first = 0; first < 3; ++first) {
        SCOPED_TRACE(first);
        int deaths = 0;
        auto* curve = new Witness(deaths);
        hxr::CCoedgeList path, other;
        path.AddCurve(curve);
        // Shares the curve rather than copying it, or the count of deaths would not depend on this
        // list.
        other.AddCoedgeList(&path);
        CRefPtr<hxr::CCurve2d> held(curve);
        for (int i = 0; i < 3; ++i) {
            EXPECT_EQ(deaths, 0);
            const int holder = (first + i) % 3;
            if (holder == 0)
                path.Clear();
            else if (holder == 1)
                other.Clear();
            else
                held.reset();
        }
        EXPECT_EQ(deaths, 1);
    }
}

TEST(CHXDBObj, AssigningTheSameObjectAgainIsSafe)
{
    int deaths = 0;
    CRefPtr<Witness> held(new Witness(deaths));
    held = CRefPtr<Witness>(held.get());
    held.reset(held.get());
    const CRefPtr<Witness>& same = held;
    held = same;
    EXPECT_EQ(deaths, 0);
    EXPECT_EQ(held->RefCount(), 1);

    const CRefPtr<hxr::CCurve2d> base = held;
    EXPECT_TRUE(base == held && base == held.get() && base != nullptr);
    // Moving hands the hold over without adding one, so base and taken make 2.
    const CRefPtr<Witness> taken = std::move(held);
    EXPECT_TRUE(held == nullptr);
    EXPECT_EQ(taken->RefCount(), 2);
}

TEST(CHXDBObj, CopiesAreHeldByNobody)
{
    const CRefPtr<hxr::CLine2d> line(new hxr::CLine2d);
    const hxr::CLine2d copy(*line);
    EXPECT_EQ(copy.RefCount(), 0);
    *line = copy;
    EXPECT_EQ(line->RefCount(), 1);
}

TEST(CHXDBObj, CurvesOutliveThePolygonThatSharedThem)
{
    hxr::CPolygon polygon({{0, 0}, {10, 0}, {0, 10}});
    auto* loop = new hxr::CLoop;
    loop->AddCoedgeList(polygon.GetLoop(0));
    // Lets go of the old loop, while the new one keeps the three curves alive.
    polygon.Clear();
    polygon.AddLoop(loop);
    EXPECT_EQ(polygon.CoedgeCount(), 3);
    EXPECT_EQ(polygon.Area(), 50);
}
