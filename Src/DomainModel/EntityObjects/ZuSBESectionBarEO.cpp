/*
 * Owns the bars of a section and keeps its lists, lookup tables and outline manager in step with
 * them. The objects live in m_bars, while two lists hold the bars in use in their order; the
 * tables by id are filled at a lookup and emptied when a bar is added or deleted. Deleting first
 * detaches the formulas that stand on the bars, then takes point bars out of their list but keeps
 * the objects, whereas line bars are destroyed. A new outline goes to the outline manager through
 * updateSBEPolygonMgr, which needs the context and the cover to be set before.
 */
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"

#include "DomainModel/BusinessRules/PolygonManager/PointNumbers.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/DetachedFormulas.h"
#include "DomainModel/EntityObjects/RecalcPass.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/SectionOutline.h"
#include "DomainModel/ZuSBECommonData/ZuPolygonLabelSaveContext.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "StaticTexts/FormulaKeywords.h"

#include <algorithm>
#include <array>

namespace {

constexpr int kVersionOfCopies = 0;

hxr::CRefPtr<hxr::CPolygon> copyOf(const hxr::CRefPtr<hxr::CPolygon>& polygon)
{
    return hxr::CRefPtr<hxr::CPolygon>(polygon ? polygon->Clone() : nullptr);
}

// The table is filled from the list when it is found empty, so whoever adds or removes a bar must
// clear it, or a lookup could return a deleted bar. With bars of ids 3, 5 and 3, asking for 3
// gives the first of them; an unknown id gives null.
template <class Bar>
Bar* findByID(const std::list<Bar*>& bars, QHash<int, Bar*>& byID, int id)
{
    if (byID.isEmpty()) {
        for (Bar* bar : bars) {
            if (!byID.contains(bar->getSBEID())) // of equal ids the first one counts
                byID.insert(bar->getSBEID(), bar);
        }
    }
    return byID.value(id);
}

// The four-iterator form of std::equal also compares the lengths, and bars are paired by position:
// the same bars in another order are not equal.
template <class Bar>
bool haveEqualBars(const std::list<Bar*>& a, const std::list<Bar*>& b)
{
    return std::equal(a.begin(), a.end(), b.begin(), b.end(),
                      [](const Bar* bar1, const Bar* bar2) { return *bar1 == *bar2; });
}

// The end bar that a deletion takes in place of its line bar; null when the whole bar goes.
const ZuSBELineEndBarEO* editedEndBar(const ZuSBEBarEO& bar)
{
    const auto* lineBar = dynamic_cast<const ZuSBELineBarEO*>(&bar);
    return lineBar ? lineBar->endBar(lineBar->getEditingEndPart()) : nullptr;
}

} // namespace

// The outline manager receives this section while the members declared after it are not yet
// initialised, so its constructor must not read them.
ZuSBESectionBarEO::ZuSBESectionBarEO(ZuSBEContext* context, IZuSBEBarBuilder* builder, int version)
    : m_pContext(context), m_pPolygonMgr(std::make_unique<ZuSBEPolygonManager>(this, version)),
      m_pBarBuilder(builder), m_nElementType(context ? context->elementType : Elment_None),
      m_nSBECurVersion(version)
{
}

ZuSBESectionBarEO::ZuSBESectionBarEO(ZuSBEContext* context, IZuSBEBarBuilder* builder, std::int64_t elementID,
                                     double protectThickness, const ZuSBESectionInfo& info, int version)
    : m_pContext(context), m_pPolygonMgr(std::make_unique<ZuSBEPolygonManager>(this, version)),
      m_pBarBuilder(builder), m_sectionInfo(info), m_nElementID(elementID),
      m_pSectionPoly(copyOf(info.polygon)), m_nSectionType(info.type), m_dProtectThickness(protectThickness),
      m_nSBECurVersion(version)
{
    // Without a context the section keeps the values set above, but its element type stays
    // Elment_None and the outline manager gets no outline.
    if (missing(context, "pContext为空"))
        return;
    m_nElementType = context->elementType;
    if (info.type == SectionIrregular)
        m_strAxisData = info.textC;
    updateSBEPolygonMgr(m_pSectionPoly.get());
}

// The bar counter is copied though the bars are not, so ids given by the copy go on from there.
// ID, element ID and section record keep their defaults.
ZuSBESectionBarEO::ZuSBESectionBarEO(const ZuSBESectionBarEO& other)
    : IZuPersistent(other), m_pContext(other.m_pContext),
      m_pPolygonMgr(std::make_unique<ZuSBEPolygonManager>(this, kVersionOfCopies)),
      m_pBarBuilder(other.m_pBarBuilder), m_nInternalID(other.m_nInternalID),
      m_dProtectThickness(other.m_dProtectThickness), m_nMaxBarID(other.m_nMaxBarID)
{
    // The cover is already copied above, as updateSBEPolygonMgr reads it. Without an outline the
    // kind, shape and version below keep their defaults too.
    if (missing(other.m_pSectionPoly, "sectionBarEO.m_pSectionPoly为空"))
        return;
    m_pSectionPoly = copyOf(other.m_pSectionPoly);
    m_nElementType = other.m_nElementType;
    m_nShapeType = other.m_nShapeType;
    m_nSectionType = other.m_nSectionType;
    m_nSBECurVersion = other.m_nSBECurVersion;
    m_bPlaceAsSection = other.m_bPlaceAsSection;
    m_bSBELimbPlaceAsSection = other.m_bSBELimbPlaceAsSection;
    updateSBEPolygonMgr(m_pSectionPoly.get());
}

// Defined here, where the types held by the unique pointers are complete; the header only declares
// several of them.
ZuSBESectionBarEO::~ZuSBESectionBarEO() = default;

bool ZuSBESectionBarEO::updateSBEPolygonMgr(const hxr::CPolygon* outline)
{
    if (missing(outline, "pSectionPoly为空") || missing(m_pContext, "m_pContext为空") ||
        missing(m_pPolygonMgr, "m_pPolygonMgr为空"))
        return false;
    // The outline and the covers are handed over before calcSectionPoly, so that it calculates
    // from the new values. The cover is m_dProtectThickness as it is now: a later
    // setProtectThickness does not reach the manager by itself.
    const auto moveDir = getPolyMovedDir(outline, m_pContext->sectionType, m_pContext->elementType);
    m_pPolygonMgr->syncSectionPoly(outline, moveDir);
    m_pPolygonMgr->syncSectionDefBhc(m_dProtectThickness, DEFAULT_GUIDE_OFFSET_FORMULA);
    m_pPolygonMgr->calcSectionPoly();
    return true;
}

bool operator==(const ZuSBESectionBarEO& a, const ZuSBESectionBarEO& b)
{
    return a.m_nID == b.m_nID && a.m_nElementID == b.m_nElementID && a.m_nElementType == b.m_nElementType &&
           a.m_nSectionType == b.m_nSectionType && a.m_dProtectThickness == b.m_dProtectThickness &&
           a.m_sectionInfo == b.m_sectionInfo && haveEqualBars(a.m_lstPointBars, b.m_lstPointBars) &&
           haveEqualBars(a.m_lstLineBars, b.m_lstLineBars);
}

std::list<ZuSBEBarEO*> ZuSBESectionBarEO::getAllBars() const
{
    std::list<ZuSBEBarEO*> bars(m_lstPointBars.begin(), m_lstPointBars.end());
    bars.insert(bars.end(), m_lstLineBars.begin(), m_lstLineBars.end());
    return bars;
}

std::vector<ZuSBEBarEO*> ZuSBESectionBarEO::getAllBarsByIDOrder() const
{
    std::vector<ZuSBEBarEO*> bars(m_lstPointBars.begin(), m_lstPointBars.end());
    bars.insert(bars.end(), m_lstLineBars.begin(), m_lstLineBars.end());
    // A stable sort keeps the order of equal ids: a point bar comes before a line bar of the same
    // id, and bars of one kind stay in the order of their list.
    std::ranges::stable_sort(bars, {}, &ZuSBEBarEO::getSBEID);
    return bars;
}

ZuSBEPointBarEO* ZuSBESectionBarEO::addPointBar(std::unique_ptr<ZuSBEPointBarEO> bar)
{
    if (!bar)
        return nullptr;
    // The point numbers are written out before the bar enters the section's list.
    if (m_pPolygonMgr)
        writePointNumbersOut(std::array{bar.get()}, std::list<ZuSBELineBarEO*>(), *m_pPolygonMgr);
    // The list takes the raw pointer before the move below leaves the parameter null; the key and
    // the result are then read from the list.
    m_lstPointBars.push_back(bar.get());
    m_pointBarByID.clear();
    m_bars.emplace(m_lstPointBars.back(), std::move(bar));
    return m_lstPointBars.back();
}

ZuSBELineBarEO* ZuSBESectionBarEO::addLineBar(std::unique_ptr<ZuSBELineBarEO> bar)
{
    if (!bar)
        return nullptr;
    if (m_pPolygonMgr)
        writePointNumbersOut(std::list<ZuSBEPointBarEO*>(), std::array{bar.get()}, *m_pPolygonMgr);
    m_lstLineBars.push_back(bar.get());
    m_lineBarByID.clear();
    m_bars.emplace(m_lstLineBars.back(), std::move(bar));
    return m_lstLineBars.back();
}

ZuSBEPointBarEO* ZuSBESectionBarEO::getPointBarByID(int id) const
{
    return findByID(m_lstPointBars, m_pointBarByID, id);
}

ZuSBELineBarEO* ZuSBESectionBarEO::getLineBarByID(int id) const
{
    return findByID(m_lstLineBars, m_lineBarByID, id);
}

void ZuSBESectionBarEO::deleteBars(const std::vector<ZuSBEBarEO*>& bars)
{
    std::unordered_set<const ZuSBEBarEO*> vanishing;
    for (const ZuSBEBarEO* bar : bars) {
        // Membership is tested before the bar is touched, so null and pointers that the section
        // doesn't own are skipped. A line bar that loses just its end bar doesn't vanish, so
        // formulas that stand on it stay attached.
        if (m_bars.contains(bar) && !editedEndBar(*bar))
            vanishing.insert(bar);
    }
    // This has to come before any removal, while the vanishing bars can still be read.
    detachFormulas(*this, vanishing);

    // In one pass: a new layout deletes all of them.
    const bool losesPointBars =
        m_lstPointBars.remove_if([&vanishing](const ZuSBEBarEO* bar) { return vanishing.contains(bar); }) > 0;
    m_pointBarByID.clear();

    // Without this set, a line bar listed twice with an end bar being edited would lose the end
    // bar first and then, as the editing mark is reset, the whole bar.
    std::unordered_set<const ZuSBEBarEO*> done; // a bar may be listed twice
    for (ZuSBEBarEO* bar : bars) {
        // The test of m_bars again comes first: a line bar destroyed earlier in this loop must not
        // reach the cast.
        auto* lineBar = m_bars.contains(bar) ? dynamic_cast<ZuSBELineBarEO*>(bar) : nullptr;
        if (lineBar && done.insert(bar).second)
            deleteLineBar(lineBar);
    }
    // Pile states alternate around the section, so a missing point bar shifts them. They are set
    // once, after the last deletion.
    if (losesPointBars)
        initVertBarPileState();
}

void ZuSBESectionBarEO::deleteLineBar(ZuSBELineBarEO* bar)
{
    if (const ZuSBELineEndBarEO* endBar = editedEndBar(*bar)) {
        bar->setEditingEndPart(RUVEditingNone);
        bar->removeEndBar(endBar);
        return;
    }

    // Every other reference to the bar is dropped before m_bars destroys it in the last step; the
    // caller's pointer is invalid after that.
    if (m_pCurLineBar == bar)
        m_pCurLineBar = nullptr;
    std::erase(m_lstLineBars, bar);
    m_lineBarByID.clear();
    m_bars.erase(bar);
}

void ZuSBESectionBarEO::deleteAllBars()
{
    // The numbers for assist names start from 0 again, but m_nMaxBarID goes on, so that no bar id
    // is given twice.
    forgetBars();
    m_nMaxAssistPointBarID = 0;
    m_nMaxAssistLineBarID = 0;
}

void ZuSBESectionBarEO::forgetBars()
{
    m_pCurLineBar = nullptr;
    m_lstPointBars.clear();
    m_lstLineBars.clear();
    m_pointBarByID.clear();
    m_lineBarByID.clear();
    // Cleared last, when no list or table points to the bars any more. This also frees the point
    // bars that deleteBars had kept.
    m_bars.clear();
}

void ZuSBESectionBarEO::clearPointBars()
{
    // The braces make a copy of the list, so deleteBars can shorten the list while it goes through
    // the bars.
    deleteBars({m_lstPointBars.begin(), m_lstPointBars.end()});
}

void ZuSBESectionBarEO::clearLineBars()
{
    // A line bar whose end bar is being edited survives this and loses only that end bar.
    deleteBars({m_lstLineBars.begin(), m_lstLineBars.end()});
}

void ZuSBESectionBarEO::setSectionInfo(const ZuSBESectionInfo& info)
{
    // The outline in m_pSectionPoly and the outline manager are left as they are;
    // updateSBEPolygonMgr is the way to bring in a new outline.
    m_sectionInfo = info;
    m_nSectionType = info.type;
}

void ZuSBESectionBarEO::setCurSBEBarInfo(const QString& text, int barType)
{
    // The former info is destroyed, so a pointer got earlier from getCurSBEBarInfo must not be
    // used after this call.
    m_pCurSBEBarInfo = ZuSBEBarInfoEO::createSBEBarInfo(m_pBarBuilder, text, ZuSBEBarType(barType));
}

void ZuSBESectionBarEO::setPolygonLabelContext(std::unique_ptr<ZuPolygonLabelSaveContext> context)
{
    // The section owns the context from here on and destroys the one it held before.
    m_pPolygonLabelContext = std::move(context);
}

void ZuSBESectionBarEO::clearPolygonLabelContext()
{
    m_pPolygonLabelContext.reset();
}
