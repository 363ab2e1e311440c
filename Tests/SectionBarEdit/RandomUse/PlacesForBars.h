// Where an engineer sees room for a bar in the section that is open.

#pragma once

#include "Support/BuiltSection.h"
#include "Support/CanvasDriver.h"

class PlacesForBars
{
public:
    using Point = CanvasDriver::Point;
    using Points = std::vector<Point>;

    static constexpr double kRoom = 70;         // between two bars, however thick they become
    static constexpr double kOnSameLine = 0.5;  // from a bar to the line that it stands on
    static constexpr double kPickDistance = 20; // a click so near to two lines can pick either

    explicit PlacesForBars(const CanvasDriver& editor) : m_editor(editor) {}

    std::vector<const hxr::CCurve2d*> guideLines() const; // without those that have been lost
    int guideLinesAt(const Point& place, double reach) const;
    Points corners() const; // of the guide lines, in order around the section; of those close together one
    std::optional<Point> emptyCorner() const;
    // One for each corner, which all have. Empty, too, where two stand so close that a path around one cuts the other.
    Points cornerBars() const;

    // From one bar to another along the guide line on which both stand; null without such a line, and in a circle
    hxr::CRefPtr<hxr::CCurve2d> guideLineBetween(const Point& from, const Point& to) const;
    // Straight, in the concrete and through no other bar
    bool canRunStraight(const Point& from, const Point& to) const;

    bool hasRoomAt(const Point& place) const;
    bool isCrossedNear(const Point& place) const; // its guide line, by a line bar
    bool hasOtherLineBarNear(const Point& place, const ZuSBELineBarEO& lineBar) const;
    // And not so flat against a side that bars to come would be in its way
    bool hasClearWay(const Point& from, const Point& to) const;
    // Bars that are laid anew along the sides would meet it.
    bool hasTieAtSides() const;
    bool hasLegAcrossShortArch() const; // where a corner bar can come into the middle

private:
    bool isWithinGuideLines(const built::Chords& way) const;
    bool isInHook(const Point& place) const;
    bool isOnArchAcrossLeg(const Point& place) const;
    bool runsFlat(const Point& from, const Point& to) const;

    const CanvasDriver& m_editor;
};
