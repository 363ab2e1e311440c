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
auto ZuSBEDrawPointBarCmdState::findPlace(const Point& mouse) -> Place
{
    Place place = ZuSBEDrawBarCmdState::findPlace(mouse);
    findAlignBars(mouse);
    const Point aligned = fixPointByAlignBars(mouse);
    if (aligned != mouse) {
        m_pSelectableObj = hitTest(aligned);
        updateCursor();
        place = placeOf(m_pSelectableObj, aligned);
    }
    if (!place.object)
        place = placeOnLine(aligned, {});
    if (place.formula.isEmpty())
        place = placeByFormula(getAlignBarPointFormula(mouse), aligned);
    place.formula = place.shownFormula();
    return place;
}

void ZuSBEDrawPointBarCmdState::showPreview(const Point& mouse)
{
    showFirstBar(findPlace(mouse).point);
}
