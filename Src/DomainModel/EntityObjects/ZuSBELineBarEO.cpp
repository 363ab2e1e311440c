#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"

#include "DomainModel/EntityObjects/BarSegments.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/EntityObjects/ZuSBETieBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "Rebar/IZuSectionBarModel.h"

#include <algorithm>
#include <tuple>

namespace {

std::unique_ptr<ZuSBELineBarEO> newBar(ZuSBESectionBarEO& section, const zu::IZuSectionLineBar& record)
{
    ZuSBEContext* context = section.getSBEContext();
    auto info = ZuSBEBarInfoEO::createSBEBarInfo(section.getBarBuilder(),
                                                 QString::fromStdWString(record.description), LineBar);
    const int bizType = record.isHoop ? HoopLineBar : OpenLineBar;
    const QList<ZuSBESelectableObj*> noSegments; // they follow
    if (record.kind == LineBarClass)
        return std::make_unique<ZuSBELineBarEO>(context, record.id, std::move(info), noSegments, bizType,
                                                record.maxPointBarDiameter, &section);
    return std::make_unique<ZuSBETieBarEO>(context, record.id, std::move(info), noSegments, bizType,
                                           record.maxPointBarDiameter, &section, record.firstPointBarId,
                                           record.secondPointBarId);
}

bool areBothEqual(const ZuSBELineEndBarEO* a, const ZuSBELineEndBarEO* b)
{
    return a && b && *a == *b;
}

} // namespace

ZuSBELineBarEO::ZuSBELineBarEO(ZuSBEContext* context, int id, std::unique_ptr<ZuSBEBarInfoEO> info,
                               const QList<ZuSBESelectableObj*>& segments, int bizType,
                               double maxPointBarDiameter, ZuSBESectionBarEO* section)
    : ZuSBEBarEO(segments), m_pContext(context), m_pSBEEntity(section), m_nLineBarBizType(bizType),
      m_dMaxPointBarDiameter(maxPointBarDiameter), m_dStreamHookedBarDiameter(maxPointBarDiameter)
{
    SetSBEID(id);
    ZuSBEBarEO::setBarInfo(std::move(info));
    initDefaultHook(true, true);
}

ZuSBELineBarEO::~ZuSBELineBarEO() = default;

std::unique_ptr<ZuSBELineBarEO> ZuSBELineBarEO::loadFromStream(ZuSBESectionBarEO& section,
                                                               const zu::IZuSectionLineBar* record)
{
    if (!record)
        return nullptr;

    auto bar = newBar(section, *record);
    addStoredSegments(record->lines, *bar);
    *bar->m_pStartHook = {record->startHookType, QString::fromStdWString(record->startHookLength)};
    *bar->m_pEndHook = {record->endHookType, QString::fromStdWString(record->endHookLength)};
    bar->m_bShowStartHook = record->showStartHook;
    bar->m_bShowEndHook = record->showEndHook;
    bar->m_enSegPolyType = knownSegPolyType(record->segPolyType);
    bar->m_bDrawType = record->drawType;
    bar->m_bIsOutsideBar = record->isOuterHoop;
    bar->m_barArr = {record->pointBarIds.begin(), record->pointBarIds.end()};

    bar->m_bHaveStartEnd = record->haveStartEnd;
    bar->m_bHaveEndEnd = record->haveEndEnd;
    if (record->haveStartEnd)
        bar->m_pStartEndBar =
            ZuSBELineEndBarEO::LoadFromStream(bar->m_pContext, bar.get(), record->startEndBar.get(), true);
    if (record->haveEndEnd)
        bar->m_pEndEndBar =
            ZuSBELineEndBarEO::LoadFromStream(bar->m_pContext, bar.get(), record->endEndBar.get(), false);
    return bar;
}

void ZuSBELineBarEO::setBarInfo(std::unique_ptr<ZuSBEBarInfoEO> info)
{
    if (missing(getSBEBarInfo(), "m_FBarInfo为空") || missing(info, "paValue为空"))
        return;

    const TRUVBarLevel formerLevel = getBarLevel(0);
    ZuSBEBarEO::setBarInfo(std::move(info));
    refreshEndBar();
    const TRUVBarLevel level = getBarLevel(0);
    if (level != formerLevel && (!getIsHoopBar() || level == HRBF335))
        initDefaultHook(true, true);
}

ZuAssistLine* ZuSBELineBarEO::getAssistLine(int index) const
{
    return dynamic_cast<ZuAssistLine*>(getGeoObj(index));
}

hxr::CCurve2d* ZuSBELineBarEO::getLine(int index) const
{
    return curveOfSegment(getGeoObj(index));
}

hxr::CRefPtr<hxr::CCoedgeList> ZuSBELineBarEO::getLines() const
{
    return copiesOfCurves(getGeoObjs());
}

void ZuSBELineBarEO::addHookedPointBar(ZuSBEPointBarEO* bar)
{
    if (std::ranges::find(m_vecHookedBars, bar) == m_vecHookedBars.end())
        m_vecHookedBars.push_back(bar);
}

void ZuSBELineBarEO::adjustHookedPointBars()
{
    if (!m_vecHookedBars.empty())
        m_vecHookedBars.push_back(m_vecHookedBars.front());
}

bool operator==(const ZuSBELineBarEO& a, const ZuSBELineBarEO& b)
{
    const auto values = [](const ZuSBELineBarEO& bar) {
        return std::tie(bar.m_nLineBarBizType, bar.m_bHaveStartEnd, bar.m_bHaveEndEnd, bar.m_bIsOutsideBar,
                        bar.m_bShowStartHook, bar.m_bShowEndHook, bar.m_enSegPolyType,
                        bar.m_dMaxDiameterOfHookedBars, bar.m_dMaxPointBarDiameter,
                        bar.m_dStreamHookedBarDiameter, bar.m_barArr, *bar.m_pStartHook, *bar.m_pEndHook);
    };
    return values(a) == values(b) && haveEqualSegments(a, b) &&
           (!a.m_bHaveStartEnd || areBothEqual(a.getZuSBEStartEndBar(), b.getZuSBEStartEndBar())) &&
           (!a.m_bHaveEndEnd || areBothEqual(a.getZuSBEEndEndBar(), b.getZuSBEEndEndBar()));
}
