// A container without an element, and its outline manager with guide objects at one cover all round.

#pragma once

#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"
#include "DomainModel/BusinessRules/PolygonManager/Outlines.h"
#include "Support/ContainerOfSection.h"

#include <gtest/gtest.h>

using Point = hxr::CVec2<double>;
using Corners = std::vector<outlines::Corner>;

inline const Corners kRectangle = {{0, 0}, {400, 0}, {400, 300}, {0, 300}};
// Two corners whose third value is 1 are joined by half circles, which makes a circle with a
// radius of 200.
inline const Corners kCircle = {{-200, 0, 1}, {200, 0, 1}};

template <class Manager = ZuSBEPolyManager>
class TestContainer
{
public:
    // Builds the container and has its guide objects ready when the constructor returns.
    explicit TestContainer(EnElmentType type, const Corners& corners = kRectangle, double cover = 40)
        : container(makeContainer(type))
    {
        setOutline(corners, cover);
    }

    void setOutline(const Corners& corners, double cover)
    {
        const hxr::CRefPtr<hxr::CPolygon> outline(outlines::make(corners));
        // The order is needed: the covers are set for the sides of the outline, the guide lines
        // are then created and calculated from both, and the side lines come last because they run
        // between guide points.
        manager.syncSectionPoly(outline.get(), {});
        manager.syncSectionDefBhc(cover, QString::number(cover));
        manager.createGuildLines();
        manager.calcGuildObjects();
        manager.createSideLines();
    }

    std::unique_ptr<ZuSBEBaseBarContainer> container;
    // Declared after the container, from which it is initialised. The cast throws if this type of
    // member has another manager.
    Manager& manager = dynamic_cast<Manager&>(*container->polyManager());
};

inline testing::AssertionResult isAt(const Point& point, const Point& expected)
{
    if (point.DistanceTo(expected) <= hxr::g_DistEpsilon)
        return testing::AssertionSuccess();
    return testing::AssertionFailure() << "it is at " << point.x << ", " << point.y;
}
