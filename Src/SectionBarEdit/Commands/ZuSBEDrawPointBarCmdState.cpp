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

// What is picked, if no line bar is in the way there, else clear of the line bars beside the mouse.
auto ZuSBEDrawPointBarCmdState::findPlace(const Point& mouse) -> Place
{
    findAlignBars(mouse);
    Place place = ZuSBEDrawBarCmdState::findPlace(mouse);
    if (m_pOwner->autoAlignBar() && !(place.object && lineBarsAt(place.point).isEmpty())) {
        place = placeClearOfLineBars(mouse);
        m_pSelectableObj = place.object;
        updateCursor();
    }
    place = onGuideLine(place);
    return {whereItWillStand(place), place.shownFormula(), place.object};
}

void ZuSBEDrawPointBarCmdState::showPreview(const Point& mouse)
{
    showFirstBar(findPlace(mouse).point);
}
