// The mouse, and the preview of a single bar.

#include "SectionBarEdit/Commands/ZuSBEDrawPointBarBaseCmdState.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjectCreator/ZuSBEPointBarVOBuilder.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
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
    if (section())
        section()->isDrawPointBar(false);
}

void ZuSBEDrawPointBarBaseCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                                const Point& point)
{
    takePress(button, modifiers, point);
}

bool ZuSBEDrawPointBarBaseCmdState::takePress(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                              const Point& point, FreeSpace freeSpace)
{
    const auto alive = lifetime();
    ZuSBEDrawBarCmdState::doMouseDown(button, modifiers, point);
    if (alive.expired() || button != Qt::LeftButton || !section())
        return false;

    section()->isDrawPointBar(true);
    findAlignBars(point); // a typed point is not where the mouse is
    const bool isOffset = m_curPoint != point;
    const bool takesFreeSpace =
        freeSpace == FreeSpace::TakesClicksToo || (m_pOwner->isDynDraw() && m_pOwner->autoAlignBar());
    if (takesFreeSpace && !isOffset)
        pickFreePoint(isTypedAt(point));
    m_pOwner->setDynDraw(false);
    return true;
}

void ZuSBEDrawPointBarBaseCmdState::pickFreePoint(bool isTyped)
{
    m_curPoint = fixPointByAlignBars(m_curPoint);
    m_pSelectableObj = pointOfPress(isTyped, getWorldPointFormula(m_curPoint));
}

void ZuSBEDrawPointBarBaseCmdState::doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers,
                                                const Point& point)
{
    m_preview->setColour(getPointBarElasticColor());
    ZuSBEDrawBarCmdState::doMouseMove(buttons, modifiers, point);
    findAlignBars(point);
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

hxr::CVec2<double> ZuSBEDrawPointBarBaseCmdState::hoveredPlace(const Point& mouse)
{
    return m_pSelectableObj ? getSelectPoint(m_pSelectableObj, mouse) : fixPointByAlignBars(mouse);
}

QString ZuSBEDrawPointBarBaseCmdState::pressedFormula(const Point& point)
{
    if (m_pSelectableObj)
        return getSelectFormula(m_pSelectableObj, point);
    const QString formula = getAlignBarPointFormula(point);
    if (!formula.isEmpty())
        section()->setCurDrawPointBar(point); // the formula finds its line bar there
    return formula;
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
