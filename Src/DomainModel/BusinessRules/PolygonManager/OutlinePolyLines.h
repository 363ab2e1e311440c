// The edges of the outline as objects that the user picks, and what is picked with them: virtual walls, the two
// edges that a virtual line joins, and the alignment lines.
// An id is the place of an edge in the outline. The lists of ids outlive the poly lines of one outline.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/OwningList.h"
#include "DomainModel/ZuSBEGeoCommon/ZuRFPolyLine.h"

#include <set>

namespace hxr {
class CPolygon;
}

// Copies of the horizontal straight edges, without ids.
void createHorizontalPolyLines(const hxr::CPolygon* outline, OwningList<ZuPolyLine>& lines);

inline constexpr int kAlignmentColour = 0xEEAE00;
inline constexpr int kPlainColour = 0xEEEEEE; // of all other poly lines

enum class PickableEdges { Horizontal, HorizontalAndVertical }; // virtual walls are never pickable

template <class PolyLine> // ZuPolyLine or ZuRFPolyLine
class OutlinePolyLines
{
public:
    explicit OutlinePolyLines(PickableEdges pickable) : m_pickable(pickable) {}

    void rebuild(const hxr::CPolygon* outline); // virtual walls stay dashed
    const QList<PolyLine*>& lines() const { return m_lines.items(); }
    PolyLine* byID(int id) const; // null outside the outline
    QList<int> horizontalIDs() const;
    QList<int> verticalIDs() const;
    void clearSelected();

    // Virtual walls. False, and nothing changes, where one part could not form an outline.
    bool toggleSelectedWalls();
    bool canToggleSelectedWalls() const;
    bool formsOneRun(const std::set<int>& ids) const; // which may pass from the last edge to the first
    const QList<int>& rememberVirtualWalls();         // for the next outline, too
    const QList<int>& virtualWallIDs() const { return m_virtualWallIDs; }

    void togglePickForVirtualLine(PolyLine& line);
    void makeVirtualLine(); // from exactly two picked edges; the pick is consumed in any case
    const QList<int>& virtualLineIDs() const { return m_virtualLineIDs; }
    void setVirtualLineIDs(const QList<int>& ids) { m_virtualLineIDs = ids; }

    void pickForAlignment(PolyLine& line); // two at most, at different heights or places
    void makeAlignment();                  // from the selected edges; without any the old ones stay
    void dropAlignmentPick() { m_pickedAlignment.clear(); }
    const QList<int>& alignmentIDs() const { return m_alignmentIDs; }

private:
    std::set<int> wallsAfterToggling() const;
    void resetPickable();
    void unpick(typename QList<PolyLine*>::iterator picked);

    PickableEdges m_pickable;
    OwningList<PolyLine> m_lines;
    QList<int> m_virtualWallIDs;
    QList<int> m_pickedVirtualIDs;
    QList<int> m_virtualLineIDs;
    QList<PolyLine*> m_pickedAlignment; // oldest first
    QList<int> m_alignmentIDs;
};
