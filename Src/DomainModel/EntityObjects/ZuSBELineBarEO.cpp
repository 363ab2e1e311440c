/*
 * Makes line bars from a path or from a stored record, keeps end bars and hooks in step with the
 * description, and compares bars by value. Loading goes through a short-lived prototype: the
 * static loadFromStream picks the class by the record's kind, and the member function creates the
 * real bar and fills it with takeStored. After that, setBarInfo is the call that changes the
 * description, since it also refits the end bars and may bring back the default hooks.
 */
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

// Two missing end bars do not count as equal.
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
    // The base version only stores the description; the override would also refit end bars, which
    // a new bar does not have yet.
    ZuSBEBarEO::setBarInfo(std::move(info));
    initDefaultHook(true, true);
}

ZuSBELineBarEO::ZuSBELineBarEO(ZuSBEContext* context, IZuSBEBarBuilder*, int id,
                               std::unique_ptr<ZuSBEBarInfoEO> info,
                               const QList<ZuSBESelectableObj*>& segments, int bizType,
                               double maxPointBarDiameter, ZuSBESectionBarEO* section)
    : ZuSBELineBarEO(context, id, std::move(info), segments, bizType, maxPointBarDiameter, section)
{
}

// Leaves id, path, description and hooks at their defaults; takeStored sets them in the bars that
// are loaded.
ZuSBELineBarEO::ZuSBELineBarEO(ZuSBEContext* context, IZuSBEBarBuilder*, ZuSBESectionBarEO* section)
    : m_pContext(context), m_pSBEEntity(section), m_nLineBarBizType(OpenLineBar),
      m_enSegPolyType(zu::SegPolyRectangle), m_dMaxPointBarDiameter(0), m_dStreamHookedBarDiameter(0)
{
}

ZuSBELineBarEO::~ZuSBELineBarEO() = default;

std::unique_ptr<ZuSBELineBarEO> ZuSBELineBarEO::loadFromStream(ZuSBESectionBarEO& section,
                                                               const zu::IZuSectionLineBar* record)
{
    if (!record)
        return nullptr;

    IZuSBEBarBuilder* builder = section.getBarBuilder();
    // The temporary only lends its class, context and section to the new bar. Any kind other than
    // LineBarClass is loaded as a tie.
    if (record->kind == LineBarClass)
        return ZuSBELineBarEO(section.getSBEContext(), builder, &section).loadFromStream(builder, record);
    return ZuSBETieBarEO(section.getSBEContext(), builder, &section).loadFromStream(builder, record);
}

std::unique_ptr<ZuSBELineBarEO> ZuSBELineBarEO::loadFromStream(IZuSBEBarBuilder* builder,
                                                               const zu::IZuSectionLineBar* record) const
{
    if (!record)
        return nullptr;
    auto bar = std::make_unique<ZuSBELineBarEO>(m_pContext, builder, m_pSBEEntity);
    bar->takeStored(builder, *record);
    return bar;
}

void ZuSBELineBarEO::takeStored(IZuSBEBarBuilder* builder, const zu::IZuSectionLineBar& record)
{
    SetSBEID(record.id);
    // Goes past setBarInfo, so that loading neither refits the end bars nor brings back default
    // hooks.
    takeStoredText(builder, record.description, LineBar);
    setIsHoopBar(record.isHoop);
    // The record has one diameter for both fields; they can differ later through their own
    // setters.
    m_dMaxPointBarDiameter = m_dStreamHookedBarDiameter = record.maxPointBarDiameter;
    addStoredSegments(record.lines, *this);
    *m_pStartHook = {record.startHookType, QString::fromStdWString(record.startHookLength)};
    *m_pEndHook = {record.endHookType, QString::fromStdWString(record.endHookLength)};
    m_bShowStartHook = record.showStartHook;
    m_bShowEndHook = record.showEndHook;
    m_enSegPolyType = knownSegPolyType(record.segPolyType);
    m_bDrawType = record.drawType;
    m_bIsOutsideBar = record.isOuterHoop;
    m_barArr = {record.pointBarIds.begin(), record.pointBarIds.end()};

    End& start = m_ends[RUVEditingStart];
    End& end = m_ends[RUVEditingEnd];
    start.hasBar = record.haveStartEnd;
    end.hasBar = record.haveEndEnd;
    // An end bar in the record is loaded only where its flag is set. The flag stays set even if no
    // end bar results, so code that uses the end bar has to check the pointer as well.
    if (start.hasBar)
        start.bar = ZuSBELineEndBarEO::LoadFromStream(m_pContext, this, record.startEndBar.get(), true);
    if (end.hasBar)
        end.bar = ZuSBELineEndBarEO::LoadFromStream(m_pContext, this, record.endEndBar.get(), false);
}

void ZuSBELineBarEO::setBarInfo(std::unique_ptr<ZuSBEBarInfoEO> info)
{
    if (missing(info, "paValue为空"))
        return;

    // Has to be read before the description is replaced, for the comparison below.
    const TRUVBarLevel formerLevel = getBarLevel(0); // none of a stored text that can't be read
    ZuSBEBarEO::setBarInfo(std::move(info));
    // Comes after the new description is in place, because the end bars are fitted to it.
    refreshEndBar();
    const TRUVBarLevel level = getBarLevel(0);
    // Hooks are reset only when a known grade changes. An open bar gets the default hooks for any
    // new grade, a hoop only when the new one is HRBF335; a hoop going from HRBF335 to another
    // grade keeps its hooks. If there was no grade before, the hooks stay as they are.
    if (formerLevel != BarLevelNone && level != formerLevel && (!getIsHoopBar() || level == HRBF335))
        initDefaultHook(true, true);
}

ZuAssistLine* ZuSBELineBarEO::getAssistLine(int index) const
{
    // Null for an index out of range and for an object that is not an assist line.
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

void ZuSBELineBarEO::formatLinePointFloat(hxr::CCurve2d* curve)
{
    if (curve)
        removeNoise(*curve);
}

void ZuSBELineBarEO::addHookedPointBar(ZuSBEPointBarEO* bar)
{
    // Compares pointers, not ids, and keeps the order in which the bars were added.
    if (std::ranges::find(m_vecHookedBars, bar) == m_vecHookedBars.end())
        m_vecHookedBars.push_back(bar);
}

void ZuSBELineBarEO::adjustHookedPointBars()
{
    // Closes the round: A, B, C becomes A, B, C, A, and getHookedPointBarCount then gives 4. Each
    // further call appends the first bar once more, so call it once, after the last
    // addHookedPointBar.
    if (!m_vecHookedBars.empty())
        m_vecHookedBars.push_back(m_vecHookedBars.front());
}

bool operator==(const ZuSBELineBarEO& a, const ZuSBELineBarEO& b)
{
    const auto values = [](const ZuSBELineBarEO& bar) {
        // Ties references, so nothing is copied. The hooks are dereferenced to compare their
        // values instead of their addresses, which relies on both pointers never being null.
        return std::tie(bar.m_nLineBarBizType, bar.m_ends[RUVEditingStart].hasBar,
                        bar.m_ends[RUVEditingEnd].hasBar, bar.m_bIsOutsideBar, bar.m_bShowStartHook,
                        bar.m_bShowEndHook, bar.m_enSegPolyType, bar.m_dMaxDiameterOfHookedBars,
                        bar.m_dMaxPointBarDiameter, bar.m_dStreamHookedBarDiameter, bar.m_barArr,
                        *bar.m_pStartHook, *bar.m_pEndHook);
    };
    // The flags are already known to be equal here, so asking a alone is enough. An end bar whose
    // flag is not set is ignored, whereas a set flag requires an end bar on both sides.
    return values(a) == values(b) && haveEqualSegments(a, b) &&
           (!a.getHaveStartEnd() || areBothEqual(a.getZuSBEStartEndBar(), b.getZuSBEStartEndBar())) &&
           (!a.getHaveEndEnd() || areBothEqual(a.getZuSBEEndEndBar(), b.getZuSBEEndEndBar()));
}
