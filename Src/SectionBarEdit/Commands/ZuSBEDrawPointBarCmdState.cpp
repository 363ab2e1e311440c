#include "SectionBarEdit/Commands/ZuSBEDrawPointBarCmdState.h"

#include "DomainModel/EntityObjects/ZuSBEBarInfoEO.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "SectionBarEdit/Commands/CommandSteps.h"

void ZuSBEDrawPointBarCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                            const Point& point)
{
    auto place = takePress(button, modifiers, point);
    if (!place || !description())
        return;
    if (place->formula.isEmpty()) // the offset was cancelled
        place = findPlace(point);
    if (checkOverlapBar(place->point, description()->getDiameter(0), nullptr))
        return;

    ZuSBEViewerService::createPointBar(&section(),
                                       m_pOwner->createBarContext(place->formula, {place->formula}, {}));
    recalculateWithPileStates(*m_pOwner);
}

// First clear of the line bars, then onto a point or a guide line that is there. Beside a line bar it stays there.
// The grid catches the mouse from farther away than any line: it counts where none is nearer.
auto ZuSBEDrawPointBarCmdState::findPlace(const Point& mouse) -> Place
{
    Place place = ZuSBEDrawBarCmdState::findPlace(mouse);
    findAlignBars(mouse);
    const Point from = onSideWithCover(mouse);
    const Point aligned = fixPointByAlignBars(from);
    Place onLine = placeOnLine(aligned, {});
    const bool isThick = onLine.formula.isEmpty(); // for the room that the guide line makes now
    if (isThick)
        onLine = placeOnLine(mouse, {});
    const bool isLineNearer =
        !onLine.formula.isEmpty() && onLine.point.DistanceTo(mouse) < place.point.DistanceTo(mouse);
    if (aligned != mouse || isLineNearer) {
        m_pSelectableObj = hitTest({VOGuideLine}, {SelectableAssistPoint}, aligned);
        updateCursor();
        place = placeOf(m_pSelectableObj, aligned);
    }
    if (!place.object)
        place = onLine;
    if (const auto clear = clearOfCrossingLeg(place)) {
        m_pSelectableObj = nullptr;
        updateCursor();
        place = *clear;
    } else if (isThick && !place.object) {
        place.point += aligned - mouse; // where the line will be
    }
    if (place.formula.isEmpty())
        place = placeByFormula(getAlignBarPointFormula(from), aligned);
    place.formula = place.shownFormula();
    return place;
}

void ZuSBEDrawPointBarCmdState::showPreview(const Point& mouse)
{
    showFirstBar(findPlace(mouse).point);
}
