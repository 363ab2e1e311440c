// Filling the section from the element's outline, the host's stored bars and the input model.

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManagerRule.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/InputObject/ZuSBEInputModelFactory.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/SectionOutline.h"
#include "DomainModel/ZuSBECommon/ValueText.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "Modeling/IElement.h"
#include "PlaneAlgorithms/PolygonTools.h"
#include "Rebar/IZuSectionBarModel.h"
#include "StaticTexts/ElevationCodes.h"

#include <algorithm>
#include <cmath>

namespace {

// Goes both to the new polygon manager and to m_nSBECurVersion, so that the two agree after a
// load.
constexpr int kVersionOfLoaded = 0;
constexpr int kHighestBarID = 1'000'000'000; // a higher one is damaged: counting on from it could overflow

constexpr double kMillimetresPerMetre = 1000;

// Toward zero, but a whole number with rounding noise stays the same whole number.
double cutToWhole(double value)
{
    // A value a hair below 300 gives 300, where cutting alone would give 299. Clear fractions are
    // cut: 300.5 gives 300 and -300.5 gives -300.
    const double whole = std::round(value);
    return std::abs(value - whole) <= hxr::g_DistEpsilon ? whole : std::trunc(value);
}

// Stored positions count from the middle of the outline's box, cut to whole numbers.
hxr::CVec2<double> storedOrigin(const hxr::CPolygon& outline)
{
    const hxr::CVec2<double> centre = outline.Box().Center();
    return {cutToWhole(centre.x), cutToWhole(centre.y)};
}

} // namespace

// The earlier bars are dropped and the polygon manager is replaced before the first test, so a
// failed load does not bring the old bars back. True means that the outline is usable, not that
// bars were found.
bool ZuSBESectionBarEO::loadFromStream(const pelk::IElement* element)
{
    forgetBars();
    m_pPolygonMgr = std::make_unique<ZuSBEPolygonManager>(this, kVersionOfLoaded);
    if (missing(element, "pElement为空"))
        return false;

    const hxr::CRefPtr<hxr::CPolygon> elementOutline(creatPolyFromProp(element));
    if (!elementOutline)
        return false;
    // The section works on its own copy: its loops may be reduced to one below, while storedOrigin
    // still needs the element's outline as it came.
    m_pSectionPoly.reset(elementOutline->Clone());
    // Without a context the outline is checked as an ordinary one.
    const bool isRF = m_pContext && isRFElementType(m_pContext->elementType);
    if (!CheckPolyIsLegal(m_pSectionPoly.get(), isRF ? PolygonIsRFOutline : PolygonIsOutline))
        return false;
    if (m_pSectionPoly->LoopCount() > 1)
        resetPolyToSingleLoop(m_pSectionPoly.get());

    const auto* model = zu::IZuSectionBarModel::Get(element->GetDocument(), element->GetElementId());
    // An element without stored bars is not a failure; it loads with its outline alone. The minus
    // sign turns the origin into a move: a box centred on (1200.4, 800) has the origin (1200,
    // 800), and the move (-1200, -800) brings its middle to (0.4, 0).
    if (model && model->barData)
        loadBars(*model->barData, -storedOrigin(*elementOutline));
    return true;
}

// The order carries the load: the outline and the formulas come first, then the stored guide
// objects, then the bars whose formulas may refer to them, and last the full calculation of the
// guide objects.
void ZuSBESectionBarEO::loadBars(const zu::IZuSectionBarData& data, const hxr::CVec2<double>& moveDir)
{
    m_pPolygonMgr->syncSectionPoly(m_pSectionPoly.get(), moveDir);
    m_pPolygonMgr->loadBHCFormulaFromStream(&data);
    m_pPolygonMgr->calcSectionPoly();

    m_nMaxBarID = data.nextBarId;
    // Naming goes on from the stored numbers, so that new assist points and lines do not take a
    // name already given.
    m_nMaxAssistPointBarID = data.nextAssistPointNumber;
    m_nMaxAssistLineBarID = data.nextAssistLineNumber;
    m_bPlaceAsSection = data.placeAsSection;
    m_nSBECurVersion = kVersionOfLoaded;

    ZuSBEPolygonManagerRule::calcStoredGuildObjects(*m_pPolygonMgr, getElementType()); // bars may name them
    for (const auto& record : data.pointBars)
        addPointBar(ZuSBEPointBarEO::loadFromStream(m_pBarBuilder, record.get()));
    for (const auto& record : data.lineBars) {
        if (!missing(record, "bar为空"))
            addLineBar(ZuSBELineBarEO::loadFromStream(*this, record.get()));
    }
    // With a stored next id of 7 and a bar that has id 9, the next id becomes 10. A damaged id of
    // 2,000,000,000 is capped first and gives 1,000,000,001, so the addition cannot overflow.
    for (const ZuSBEBarEO* bar : getAllBars()) // the stored next id can be in use
        m_nMaxBarID = std::max(m_nMaxBarID, std::min(bar->getSBEID(), kHighestBarID) + 1);
    m_pPolygonMgr->calcGuildObjects();
}

// A null model leaves the section as it was.
void ZuSBESectionBarEO::setInputModel(const ZuSBEBaseInputModel* model)
{
    if (missing(model, "pInput为空"))
        return;
    setSectionInfo(model->getSectionInfo());
    m_dProtectThickness = model->getProtectThickness();
    updateElevationInfoByProp(model->getElevationInfo());
    // Only this kind of model carries one text for all vertical bars; after any other kind,
    // m_strVertBar keeps its earlier value.
    if (const auto* allBars = dynamic_cast<const ZuSBEAllPointBarInputModel*>(model))
        m_strVertBar = allBars->m_strAllVertBarInfo;
}

void ZuSBESectionBarEO::updateElevationInfoByProp(const ZuSBEElevationInfo& info)
{
    // Stored before the tests, so the elevations are up to date even when there is no label to
    // rebuild.
    m_elevationInfo.setTopAndBotmElev(info.top, info.bottom);
    if (missing(m_pPolygonMgr, "m_pPolygonMgr为空") || m_elevationInfo.label.isEmpty())
        return;

    const hxr::CVec2<double> place(m_elevationInfo.first, m_elevationInfo.second);
    // A parapet is measured down to its bottom, any other element up to its top.
    const double depth = m_nElementType == Elment_Parapet ? m_pPolygonMgr->getLengthToBottom(place)
                                                          : m_pPolygonMgr->getLengthToTop(place);
    QString top = info.top;
    QString bottom = info.bottom;
    ZuSBEInputModelFactory::replaceElevString(top, bottom);
    bool isTopRead = false;
    bool isBottomRead = false;
    // The depth is in millimetres and the elevations are in metres: a depth of 150 lowers both
    // values by 0.15.
    top = addValueToString(top, -depth / kMillimetresPerMetre, isTopRead);
    bottom = addValueToString(bottom, -depth / kMillimetresPerMetre, isBottomRead);
    // If either text has no value that can be read, the old label stays whole; a label with one
    // shifted and one unshifted value would mislead.
    if (!isTopRead || !isBottomRead)
        return;

    // Equal elevations are shown once, different ones as top/bottom.
    QString label = top == bottom ? top : top + '/' + bottom;
    for (const ElevationCode& code : {ELEV_CODE_STOREY_TOP, ELEV_CODE_STOREY_BOTTOM})
        label.replace(code.lower, code.upper);
    m_elevationInfo.setElevationLabelText(label);
}

void ZuSBESectionBarEO::deleteBracesForFormulaUpgrade()
{
    // The formulas would come to name other bars, which a member of this kind never looks up.
    if (!isRFElementType(m_nElementType))
        recalcAllBarAssistObject({});
}
