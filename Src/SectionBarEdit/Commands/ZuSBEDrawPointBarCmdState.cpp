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

// Clear of the line bars, the first of these that is near: a point, a line, a crossing of the grid. Else beside the
// line bars, or in free space.
auto ZuSBEDrawPointBarCmdState::findPlace(const Point& mouse) -> Place
{
    Place place = ZuSBEDrawBarCmdState::findPlace(mouse);
    findAlignBars(mouse);
    const Point from = onSideWithCover(mouse);
    const Point clear = fixPointByAlignBars(from);
    if (clear != mouse)
        place = placeOf(hitTest({VOGuideLine}, {SelectableAssistPoint}, clear), clear);

    if (!place.object || place.object->selectableType() == SelectableAxisPoint) {
        std::optional<Place> onLine = placeOnLineWithRoom(clear);
        if (!onLine && place.object) // the grid catches the mouse from farther away than any line
            onLine = placeOnLineWithRoom(place.point);
        place = onLine.value_or(place);
    }
    place = clearOfCrossingLeg(place).value_or(place);
    if (place.formula.isEmpty())
        place = placeByFormula(getAlignBarPointFormula(from), clear);

    m_pSelectableObj = place.object;
    updateCursor();
    return {whereItWillStand(place), place.shownFormula(), place.object};
}

void ZuSBEDrawPointBarCmdState::showPreview(const Point& mouse)
{
    showFirstBar(findPlace(mouse).point);
}
