// The mouse, and the preview of a single bar.

#include "SectionBarEdit/Commands/ZuSBEDrawPointBarBaseCmdState.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjectCreator/ZuSBEPointBarVOBuilder.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/Commands/CommandSteps.h"
#include "SectionBarEdit/ZuSBEDynamicInput.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "StaticTexts/FormulaKeywords.h"

namespace {

constexpr int kPreviewColour = 0x2CE1FF;

} // namespace

ZuSBEDrawPointBarBaseCmdState::ZuSBEDrawPointBarBaseCmdState(ZuSBEViewer* owner, int param,
                                                             const ZuSBECmdInfo& info)
    : ZuSBEDrawBarCmdState(owner, param, info), m_preview(owner, kPreviewColour, owner->getDynamicInput())
{
    // Must be set before the colour is asked for below: getPointBarElasticColor falls back to
    // kPreviewColour while the builder is null, as it also is when the creator has another type.
    m_pPointBarVOBuilder =
        dynamic_cast<ZuSBEPointBarVOBuilder*>(getViewObjCreator(section().getElementType(), VOPointBar));
    m_preview->setColour(getPointBarElasticColor());
}

ZuSBEDrawPointBarBaseCmdState::~ZuSBEDrawPointBarBaseCmdState()
{
    if (m_pOwner->getSectionBarEO()) // it can end with the section
        section().isDrawPointBar(false);
}

void ZuSBEDrawPointBarBaseCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                                const Point& point)
{
    if (const auto place = takePress(button, modifiers, point)) {
        m_curPoint = place->point;
        m_pSelectableObj = keep(*place);
    }
}

void ZuSBEDrawPointBarBaseCmdState::doMouseMove(Qt::MouseButtons, Qt::KeyboardModifiers, const Point& point)
{
    // Asked again on every move, since the bar type in the canvas state can change while the
    // command runs.
    m_preview->setColour(getPointBarElasticColor());
    showPreview(point);
}

auto ZuSBEDrawPointBarBaseCmdState::findPlace(const Point& mouse) -> Place
{
    // Comes first because keepsToGrid and givesWay read the list of line bars that it fills.
    findAlignBars(mouse);
    ZuSBEDrawBarCmdState::findPlace(mouse);
    // A foot is only looked for when nothing else was picked, so a real point wins over a
    // perpendicular.
    if (!m_pSelectableObj) {
        m_pSelectableObj = pickFoot(mouse);
        updateCursor();
    }
    if (m_pSelectableObj) {
        const Place picked = placeOf(m_pSelectableObj, mouse);
        if (isInLineBar(picked))
            return besidePicked(picked, mouse);
        // Only the first point trades a crossing for the guide line through it; later ones follow
        // ortho from the previous point instead.
        const bool isCrossing = picked.object->selectableType() == SelectableAxisPoint;
        return m_nStep == 0 && isCrossing ? onGuideLine(picked) : withOrtho(picked);
    }

    if (const Place aligned = placeByFormula(getAlignBarPointFormula(onSideWithCover(mouse)), mouse);
        !aligned.formula.isEmpty()) {
        // Ortho can push the aligned place back into a line bar. Then the aligned place is kept,
        // although it is not level.
        const Place level = withOrtho(aligned);
        return lineBarsAt(level.point).isEmpty() ? level : aligned;
    }
    return m_nStep == 0 ? Place{mouse, {}} : withOrtho(placeOnLine(mouse, {}));
}

bool ZuSBEDrawPointBarBaseCmdState::keepsToGrid() const
{
    if (m_nStep > 0)
        return ZuSBEDrawBarCmdState::keepsToGrid();
    const Place crossing = placeOf(m_pSelectableObj, {});
    return isInLineBar(crossing) || (m_alignBarVOs.isEmpty() && !onGuideLine(crossing).guideLine().isEmpty());
}

bool ZuSBEDrawPointBarBaseCmdState::givesWay(const ZuSBEAxisPoint& crossing, const Point& mouse) const
{
    return !m_alignBarVOs.isEmpty() || ZuSBEDrawBarCmdState::givesWay(crossing, mouse);
}

auto ZuSBEDrawPointBarBaseCmdState::typedPlace(const Point& point) -> Place
{
    // Fills the list that fixPointByAlignBars works on; with a stale list the typed point would be
    // aligned to the line bars of an earlier place.
    findAlignBars(point);
    Place place = ZuSBEDrawBarCmdState::typedPlace(fixPointByAlignBars(point));
    // Beside a line bar each diameter starts at a place of its own: the typed one must not shift with it.
    if (!place.object && lastPlacedFormula().endsWith(KW_ALIGN_ONE_BAR_POINT) && hasSeveralDiameters())
        place.formula = getWorldPointFormula(place.point);
    return place;
}

bool ZuSBEDrawPointBarBaseCmdState::hasSeveralDiameters() const
{
    const ZuSBEBarInfoEO* bars = description();
    // Starts at 1 and compares with the first diameter, so a missing, empty or single entry counts
    // as one diameter.
    for (int i = 1; bars && i < bars->getCount(); ++i) {
        if (bars->getDiameter(i) != bars->getDiameter(0))
            return true;
    }
    return false;
}

void ZuSBEDrawPointBarBaseCmdState::beforeCreateModel()
{
    ZuSBEDrawBarCmdState::beforeCreateModel();
    // These are plain pointers to view objects, so the list is emptied before the model is created
    // anew.
    m_alignBarVOs.clear();
    m_preview->clear();
    m_nStep = 0;
}

void ZuSBEDrawPointBarBaseCmdState::setHitVOTypes(const QVector<int>& types)
{
    ZuSBEDrawBarCmdState::setHitVOTypes(types);
    // Takes away only the snapped marks; the list itself stays until findAlignBars runs again.
    unsnapAlignBars();
}

int ZuSBEDrawPointBarBaseCmdState::getPointBarElasticColor() const
{
    // The builder's colour for the current bar type is used on Elment_CustomLine members alone.
    if (frame().getElementType() != Elment_CustomLine || !m_pPointBarVOBuilder)
        return kPreviewColour;
    return m_pPointBarVOBuilder->getPointBarColor(m_pOwner->getBarState().getBarBizType(PointBar));
}

bool ZuSBEDrawPointBarBaseCmdState::checkOverlapBar(const Point& position, double diameter,
                                                    const ZuSBEBarEO* ignored) const
{
    if (!section().checkOverlappedBar(position, diameter, ignored))
        return false;
    tellBarAlreadyThere();
    return true;
}

bool ZuSBEDrawPointBarBaseCmdState::isEndTaken(StartEndBit end, const Point& place) const
{
    // The flags are bits: 3 means a bar at both ends, while 1 leaves the start without one. The
    // bit is tested first, so an end that gets no bar is neither checked nor reported.
    return (m_pOwner->startEndFlag() & end) && checkOverlapBar(place, 0, nullptr);
}

void ZuSBEDrawPointBarBaseCmdState::showFirstBar(const Point& place)
{
    m_preview->setDynamicInputIndex(true, place);
    // Without a description the input fields still follow the mouse, but no bar is drawn.
    if (const ZuSBEBarInfoEO* bars = description())
        m_preview->setSingleBar(place, bars->getDiameter(0));
}

const ZuSBEBarInfoEO* ZuSBEDrawPointBarBaseCmdState::description() const
{
    const ZuSBEBarInfoEO* bars = appService().getBarInfoEO();
    return missing(bars, "pBarInfoEO为空") ? nullptr : bars;
}
