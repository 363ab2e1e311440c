// The mouse, and the preview of a single bar.

#include "SectionBarEdit/Commands/ZuSBEDrawPointBarBaseCmdState.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjectCreator/ZuSBEPointBarVOBuilder.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "SectionBarEdit/Commands/CommandSteps.h"
#include "SectionBarEdit/ZuSBEFram.h"

namespace {

constexpr int kPreviewColour = 0x2CE1FF;

} // namespace

ZuSBEDrawPointBarBaseCmdState::ZuSBEDrawPointBarBaseCmdState(ZuSBEViewer* owner, int param,
                                                             const ZuSBECmdInfo& info)
    : ZuSBEDrawBarCmdState(owner, param, info),
      m_preview(owner, kPreviewColour, owner ? owner->getDynamicInput() : nullptr)
{
    if (!section())
        return;
    m_pPointBarVOBuilder =
        dynamic_cast<ZuSBEPointBarVOBuilder*>(getViewObjCreator(section()->getElementType(), VOPointBar));
    m_preview->setColour(getPointBarElasticColor());
}

ZuSBEDrawPointBarBaseCmdState::~ZuSBEDrawPointBarBaseCmdState()
{
    if (!section())
        return;
    section()->isDrawPointBar(false);
    section()->setCurDrawDiameter(0);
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
    m_preview->setColour(getPointBarElasticColor());
    showPreview(point);
}

auto ZuSBEDrawPointBarBaseCmdState::findPlace(const Point& mouse) -> Place
{
    ZuSBEDrawBarCmdState::findPlace(mouse);
    if (!m_pSelectableObj) {
        m_pSelectableObj = pickFoot(mouse);
        updateCursor();
    }
    findAlignBars(mouse);
    if (m_pSelectableObj)
        return withOrtho(placeOf(m_pSelectableObj, mouse));

    // Ortho would take it off the line bar again.
    if (const Place aligned = placeByFormula(getAlignBarPointFormula(mouse), mouse);
        !aligned.formula.isEmpty())
        return aligned;
    return m_nStep == 0 ? Place{mouse, {}} : withOrtho(placeOnLine(mouse, {}));
}

auto ZuSBEDrawPointBarBaseCmdState::typedPlace(const Point& point) -> Place
{
    findAlignBars(point);
    return ZuSBEDrawBarCmdState::typedPlace(fixPointByAlignBars(point));
}

void ZuSBEDrawPointBarBaseCmdState::beforeCreateModel()
{
    ZuSBEDrawBarCmdState::beforeCreateModel();
    m_alignBarVOs.clear();
    m_preview->clear();
    m_nStep = 0;
}

void ZuSBEDrawPointBarBaseCmdState::setHitVOTypes(const QVector<int>& types)
{
    ZuSBEDrawBarCmdState::setHitVOTypes(types);
    unsnapAlignBars();
}

int ZuSBEDrawPointBarBaseCmdState::getPointBarElasticColor() const
{
    if (missing(m_pOwner, "m_pOwner为空") || !frame() || frame()->getElementType() != Elment_CustomLine ||
        !m_pPointBarVOBuilder)
        return kPreviewColour;
    return m_pPointBarVOBuilder->getPointBarColor(m_pOwner->getBarState().getBarBizType(PointBar));
}

bool ZuSBEDrawPointBarBaseCmdState::checkOverlapBar(const Point& position, double diameter,
                                                    const ZuSBEBarEO* ignored) const
{
    if (!section() || !section()->checkOverlappedBar(position, diameter, ignored))
        return false;
    tellBarAlreadyThere();
    return true;
}

bool ZuSBEDrawPointBarBaseCmdState::isEndTaken(StartEndBit end, const Point& place) const
{
    return (m_pOwner->startEndFlag() & end) && checkOverlapBar(place, 0, nullptr);
}

void ZuSBEDrawPointBarBaseCmdState::showFirstBar(const Point& place, const Point& mouse)
{
    m_preview->setDynamicInputIndex(true, mouse);
    if (const ZuSBEBarInfoEO* bars = description())
        m_preview->setSingleBar(place, bars->getDiameter(0));
}

const ZuSBEBarInfoEO* ZuSBEDrawPointBarBaseCmdState::description() const
{
    const ZuSBEBarInfoEO* bars = appService() ? appService()->getBarInfoEO() : nullptr;
    return missing(bars, "pBarInfoEO为空") ? nullptr : bars;
}
