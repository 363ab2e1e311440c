/*
 * Runs the editing of one section. A load sets up element, document, context and bar builder,
 * reads the section with their help and calculates the view objects from it. Operations that empty
 * or recalculate the view model open a Rebuild, so that nested ones call the hooks just once
 * around the whole. The calculations themselves are left to rules and services; what is kept here
 * is the order of the steps and the lifetime of the objects.
 */
#include "Application/ZuSBEAppService.h"

#include "Application/ZuSBESizeLabelEditRule.h"
#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "BarInfoModel/ProjectDataSetting/ZuDiamDicts.h"
#include "DomainModel/BusinessRules/BarBuilder/IZuSBEBarBuilder.h"
#include "DomainModel/BusinessRules/BarBuilder/ZuSBEBarBuilderFactory.h"
#include "DomainModel/BusinessRules/EditRule/ZuBarBaseCheckRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEBarInfoValidatorRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/InputObject/ZuSBEInputModelFactory.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ViewObjects/ZuSBELineBarVO.h"
#include "DomainModel/ViewObjects/ZuSBELineEndBarLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/SBEVersion.h"
#include "DomainModel/ZuSBECommon/SectionOutline.h"
#include "DomainModel/ZuSBECommon/ZuSBEConfirmDlg.h"
#include "DomainModel/ZuSBECommonData/ZuPolygonLabelSaveContext.h"
#include "DomainModel/ZuSBECommonData/ZuRebarSettingData.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "DomainModel/ZuSBECommonData/ZuSBEPolyLabelEditContext.h"
#include "Modeling/IDocument.h"
#include "Modeling/IElement.h"
#include "Rebar/IZuSectionBarModel.h"
#include "StaticTexts/FormulaKeywords.h"
#include "StaticTexts/Messages.h"

#include <QApplication>

namespace {

constexpr int kNoElementID = -1; // the section is not written back

const QString kAskKeepOverlappingBars = "部分钢筋位置重叠，是否保留当前截面的钢筋布置？"; // never translated

// Returns straight after the removal, since the list being walked may have changed by it.
void removeLabelOf(const ZuSBELineEndBarEO& endBar, ZuSBEViewModel& viewModel)
{
    for (const ZuSBEBaseVO* vo : viewModel.getViewObjByType(VOLineEndBarLabel)) {
        const auto* label = dynamic_cast<const ZuSBELineEndBarLabelVO*>(vo);
        if (!missing(label, "pVo为空") && label->getLineEndBar() == &endBar)
            return viewModel.removeVO(label);
    }
}

// The document holds the shared_ptr as an attachment, made on first use and found again by later
// loads. The caller gets only a weak_ptr, which expires when the document and its attachments go.
// The bool inside carries no meaning.
std::weak_ptr<void> lifeOf(const pelk::IDocument* document)
{
    if (!document)
        return {};
    std::shared_ptr<void>& life = document->Attachment(pelk::UniIdentity("SectionBarEditor.DocumentLife"));
    if (!life)
        life = std::make_shared<bool>();
    return life;
}

} // namespace

// Calls the hooks around its life. One inside another is part of that.
class ZuSBEAppService::Rebuild
{
public:
    // exchange returns the former flag: the first Rebuild gets false and is the outermost, one
    // made inside it gets true and calls no hook.
    explicit Rebuild(ZuSBEAppService& service)
        : m_service(service), m_isOutermost(!std::exchange(service.m_isRebuilding, true))
    {
        if (m_isOutermost && service.m_beforeRebuild)
            service.m_beforeRebuild();
    }
    // Runs at each return and also when an exception unwinds, so that the flag can't stay set.
    ~Rebuild()
    {
        if (!m_isOutermost)
            return;
        // Cleared before the hook is called, so that an operation started by the hook counts as
        // outermost again and calls the hooks itself.
        m_service.m_isRebuilding = false;
        if (m_service.m_afterRebuild)
            m_service.m_afterRebuild();
    }
    Rebuild(const Rebuild&) = delete;
    Rebuild& operator=(const Rebuild&) = delete;

private:
    ZuSBEAppService& m_service;
    bool m_isOutermost;
};

// Made once and later only emptied, so that pointers to the view model stay good across loads.
ZuSBEAppService::ZuSBEAppService() : m_pViewModel(std::make_unique<ZuSBEViewModel>()) {}

// Defined here because the unique_ptr members need the complete types, which the header only
// declares.
ZuSBEAppService::~ZuSBEAppService() = default;

void ZuSBEAppService::setViewModelHooks(std::function<void()> before, std::function<void()> after)
{
    m_beforeRebuild = std::move(before);
    m_afterRebuild = std::move(after);
}

void ZuSBEAppService::syncSectionBarData(pelk::IElement* element, bool)
{
    if (!element)
        return;
    // Spans all the steps, so that the hooks run once although calcSectionEditData opens a Rebuild
    // too.
    const Rebuild rebuild(*this);
    init(*element, std::make_unique<ZuRebarSettingData>(element));
    // Needs the context and the bar builder that init has just made.
    m_pSectionBarEO = loadSection(*element);
    calcSectionEditData();
    if (m_pSectionBarEO)
        m_pSectionBarEO->initVertBarPileState(); // the host stores none
}

ZuSBESectionBarEO* ZuSBEAppService::loadSBEModel(pelk::IElement* element,
                                                 std::unique_ptr<IZuRebarSettingData> settings)
{
    if (element) {
        const Rebuild rebuild(*this);
        init(*element, std::move(settings));
    }
    return nullptr;
}

void ZuSBEAppService::closeSection()
{
    const Rebuild rebuild(*this);
    // m_pDocument keeps its old value; without a context isCurObjectRemoved answers false before
    // it touches it.
    m_pCurObject = nullptr;
    clear();
}

void ZuSBEAppService::init(pelk::IElement& element, std::unique_ptr<IZuRebarSettingData> settings)
{
    m_pCurObject = &element;
    m_pDocument = element.GetDocument();
    m_pDocumentLife = lifeOf(m_pDocument);
    // Compares addresses, not only ids: a copy that shares its id with the element in the document
    // gives false, and is then not taken for a removed element later.
    m_bIsInDocument = m_pDocument && m_pDocument->GetElement(element.GetElementId()) == &element;
    // The former section must be gone before the context and bar builder it refers to are
    // replaced.
    clear();
    ZuDiamDicts::useProjectOf(&element);
    const EnElmentType type = zu::RebarUtil::GetElementType(&element);
    m_pContext = std::make_unique<ZuSBEContext_Edo>(element.GetElementId().AsInt64(), type, &element,
                                                    std::move(settings));
    m_pBarBuilder = ZuSBEBarBuilderFactory().createBarBuilder(type);
}

bool ZuSBEAppService::isCurObjectRemoved() const
{
    if (!m_pContext || !m_pDocument)
        return false;
    // The order matters. Once the life has expired m_pDocument points nowhere, and the || stops
    // before it is used. After that the element is looked up by the id stored in the context,
    // because m_pCurObject may be dead itself: it is compared here, never read.
    return m_pDocumentLife.expired() ||
           (m_bIsInDocument &&
            m_pDocument->GetElement(pelk::ElementId(m_pContext->elementID)) != m_pCurObject);
}

// Goes from the dependent objects to those they refer to: view objects, description and section
// first, bar builder and context last. The chosen record is not touched.
void ZuSBEAppService::clear()
{
    m_pViewModel->clear();
    m_pBarInfoEO.reset();
    m_pSectionBarEO.reset();
    m_pBarBuilder.reset();
    m_pContext.reset();
}

std::unique_ptr<ZuSBESectionBarEO> ZuSBEAppService::loadSection(const pelk::IElement& element) const
{
    const auto* model = zu::IZuSectionBarModel::Get(element.GetDocument(), element.GetElementId());
    if (!model)
        return nullptr;

    // Context and bar builder are only lent to the section, so both have to outlive it.
    auto section = std::make_unique<ZuSBESectionBarEO>(getSBEContext(), getBarBuilder(), kCurrentSBEVersion);
    section->setElementID(kNoElementID);
    section->setSectionType(SectionIrregular); // rectangles and circles too
    section->loadFromStream(&element);         // what can't be read is missing, the rest is there
    section->setAxisData(QString::fromStdWString(model->axisData));
    section->setbarLabelsData(model);
    section->setInputModel(ZuSBEInputModelFactory::createInputModel(&element).get());
    return section;
}

// Without a section it returns before the Rebuild, so no hook runs and the view model stays as it
// is; after init that is empty.
void ZuSBEAppService::calcSectionEditData()
{
    if (!m_pSectionBarEO)
        return;
    const Rebuild rebuild(*this);
    if (isCurObjectRemoved())
        m_pViewModel->clear(); // the section would ask the element
    else
        ZuSBEViewerService::calcSectionEditData(getSectionBarEO(), getViewModel());
}

void ZuSBEAppService::deleteAllBars()
{
    if (!m_pSectionBarEO)
        return;
    // Covers the emptying and the recalculation together, so that no hook runs in between, while
    // the view model is empty.
    const Rebuild rebuild(*this);
    m_pViewModel->clear(); // first: its objects refer to the bars
    m_pSectionBarEO->deleteAllBars();
    calcSectionEditData();
}

void ZuSBEAppService::calcAndSaveSectionDataForPolygonChanged(const hxr::CPolygon* polygon)
{
    if (!polygon || !m_pSectionBarEO)
        return;
    ZuSBEPolygonManager* outline = getPolyongManger();
    if (missing(outline, "pPolyManager为空") || missing(outline->getPolygon(), "pOldSectionPoly为空"))
        return;

    const Rebuild rebuild(*this);
    // Has to be read before syncSectionPoly, which takes over the new outline.
    const int formerEdgeCount = outline->getPolygon()->CoedgeCount();
    outline->syncSectionPoly(polygon,
                             getPolyMovedDir(polygon, m_pContext->sectionType, m_pContext->elementType));
    // Moving a corner of an outline with 4 edges leaves 4, and the covers stay. Going from 4 to 5
    // edges leaves no match edge by edge, so the covers are set anew.
    if (outline->getPolygon()->CoedgeCount() != formerEdgeCount)
        outline->syncSectionDefBhc(m_pSectionBarEO->getProtectThickness(), DEFAULT_GUIDE_OFFSET_FORMULA);
    outline->calcSectionPoly();
    ZuSBEBHCEditRule::recalcAllBar(getSectionBarEO()); // the offsets depend on the bars beside the new edges
    calcSectionEditData();
}

// Works on the section alone and calls no hook; the view objects follow at the next
// calcSectionEditData.
void ZuSBEAppService::recalCurHookInfo()
{
    if (m_pSectionBarEO)
        m_pSectionBarEO->recalCurHookInfo();
}

void ZuSBEAppService::recalcLineEndBar()
{
    if (m_pSectionBarEO)
        m_pSectionBarEO->reCalcAllLineBarHookAndEnd();
}

std::unique_ptr<ZuSBEBarInfoEO> ZuSBEAppService::createBarInfoEO(const ZuSBEBarInfoRecord& record) const
{
    return ZuSBEBarInfoEO::createSBEBarInfo(getBarBuilder(), record.text, record.type);
}

// Made on the first request from the current record and kept until clear, so that after a load a
// new one is made with the new bar builder. When the text is refused the member stays null and the
// next call tries again.
ZuSBEBarInfoEO* ZuSBEAppService::getBarInfoEO()
{
    if (!m_pBarInfoEO)
        m_pBarInfoEO = createBarInfoEO(m_curBarInfoRecord);
    return m_pBarInfoEO.get();
}

bool ZuSBEAppService::setCurrentBarInfoRecord(const ZuSBEBarInfoRecord& record)
{
    // createBarInfoEO serves as a trial: the object is thrown away, and only whether it could be
    // made counts. All tests come before the first assignment, so a refusal leaves the former
    // choice whole.
    if (namesNoBars(record.text) || !m_pSectionBarEO || !createBarInfoEO(record))
        return false;

    m_curBarInfoRecord = record;
    if (m_pBarInfoEO) { // in place: a running command holds a pointer to it
        ZuSBEBarInfoRecord taken = record;
        QString error;
        m_pBarInfoEO->setAsRecord(&taken, error, true);
    }
    // The section is told even if no m_pBarInfoEO exists yet; getBarInfoEO makes that one later
    // from the new record.
    m_pSectionBarEO->setCurSBEBarInfo(record.text, record.type);
    return true;
}

bool ZuSBEAppService::deleteEndBar(ZuSBELineBarVO* lineBarVO)
{
    if (!lineBarVO)
        return false;
    const ZuSBELineEndBarEO* endBar = lineBarVO->getSelectedEndBar();
    auto* lineBar = dynamic_cast<ZuSBELineBarEO*>(lineBarVO->getEntity());
    if (!endBar || !lineBar)
        return true;

    // Comes before removeEndBar, because the label is found by the address of an end bar that may
    // be gone afterwards.
    removeLabelOf(*endBar, *m_pViewModel);
    // What was picked no longer exists, so the hit part is reset; if the removal fails it stays.
    if (lineBar->removeEndBar(endBar))
        lineBarVO->setHitPart(RUVEditingNone);
    return true;
}

bool ZuSBEAppService::editBarsByEditLabel(const QString& text, ZuSBEEditLabelType label,
                                          const ZuSBECreateBarState& state)
{
    if (!m_pSectionBarEO)
        return false;
    // The kind of label decides which bars the text applies to.
    std::vector<ZuSBEBarEO*> bars = m_pSectionBarEO->getBarsByLabelType(label);
    return ZuSBEViewerService::editBarsByEditLabel(getSectionBarEO(), bars, text, label, state);
}

bool ZuSBEAppService::modifyPolygonLabel(ZuSBEPolyLabelEditContext& context, QString& message)
{
    ZuSBESizeLabelEditRule rule;
    // Tested in this order: without a section the rule is not asked, and the polygon is looked at
    // only after the rule has accepted the edit. All three failures give the same message.
    if (!m_pSectionBarEO || !rule.modifyPolygonLabel(context) ||
        missing(context.m_pSectionPolyon, "oEditContext.m_pSectionPolyon为空")) {
        message = kSectionSizeFixed;
        return false;
    }

    auto saved = std::make_unique<ZuPolygonLabelSaveContext>();
    // A clone, so that the saved outline does not depend on the polygon in the caller's context.
    // The two texts below come from the rule, which has to have run before.
    saved->polygon.reset(context.m_pSectionPolyon->Clone());
    saved->firstText = rule.getFirstText();
    saved->secondText = rule.getSecondText();
    saved->labelTexts = context.labelTexts;
    m_pSectionBarEO->setPolygonLabelContext(std::move(saved));
    return true;
}

bool ZuSBEAppService::checkCanPlaceBars(const QString& text, TQVSectionType sectionType,
                                        ZuSBEEditLabelType label) const
{
    // A text the parser rejects arrives as an exception and becomes a plain no; exceptions of
    // other types pass through to the caller.
    try {
        return m_pSectionBarEO &&
               ZuSBEBarInfoValidatorRule::checkCanPlaceBars(getSectionBarEO(), text, sectionType, label);
    } catch (const ZuBarInfoParseError&) {
        return false;
    }
}

bool ZuSBEAppService::confirmSaveBars(ZuSBESectionBarEO* section)
{
    QString overlap;
    // Without an overlap the user is not asked.
    if (!ZuBarBaseCheckRule().checkBarPos(section, overlap))
        return true;
    // Compared with No, not with Yes: any other answer keeps the bars.
    return ZuSBEConfirmDlg::confirmDlg(kAskKeepOverlappingBars, QApplication::activeWindow(),
                                       VestraMessageBox::Question,
                                       VSRStandardButton::Yes | VSRStandardButton::No,
                                       VSRStandardButton::Yes) != VSRStandardButton::No;
}

ZuSBEPolygonManager* ZuSBEAppService::getPolyongManger() const
{
    return m_pSectionBarEO ? m_pSectionBarEO->getSBEPolygonMgr() : nullptr;
}
