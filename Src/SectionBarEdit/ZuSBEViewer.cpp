// The canvas's life, the objects that it owns, and what new bars are made from.

#include "SectionBarEdit/ZuSBEViewer.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/BusinessRules/EditRule/ZuBarBaseCheckRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/ZuSBEConfirmDlg.h"
#include "SectionBarEdit/Commands/ZuSBECommandFactory.h"
#include "SectionBarEdit/Commands/ZuSBERootCmdStatetate.h"
#include "SectionBarEdit/ZuSBEDynamicInput.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "UI/ZuSBEHitServer.h"
#include "UI/ZuSBEViewObjectScene.h"

#include <algorithm>

ZuSBEViewer::ZuSBEViewer(ZuSBEFram* parent) : QWidget(parent), m_pParent(parent)
{
    // Leaving here keeps every owned pointer null, which the getters below allow for.
    if (missing(parent, "pParent为空"))
        return;

    // The facade comes first: getViewModel(), from which the hit server and the scene are made,
    // reads it.
    m_pAppService = std::make_unique<ZuSBEAppService>();
    m_pAppService->setViewModelHooks([this] { tellChain(&ZuSBEBaseCmdState::beforeCreateModel); },
                                     [this] {
                                         // With no section left, the running command has nothing
                                         // to work on. It is dropped before the chain hears of the
                                         // new model, so that only the remaining states are told.
                                         if (runningCommand() && !getSectionBarEO())
                                             m_pRootCmdState->setNextCmdState(nullptr);
                                         tellChain(&ZuSBEBaseCmdState::afterCreateModel);
                                         tellOverlapsLater();
                                     });
    m_pHitServer = std::make_unique<ZuSBEHitServer>(getViewModel());
    m_pViewObjScene = std::make_unique<ZuSBEViewObjectScene>(getViewModel());
    creatDynamicInput();
    m_pRootCmdState =
        std::make_unique<ZuSBERootCmdStatetate>(this, 0, ZuSBECommandFactory::GetFactory(CmdRoot)->cmdInfo());

    setMouseTracking(true);
    connect(this, &ZuSBEViewer::doShowMousePos, parent, &ZuSBEFram::showMousePos);
    connect(this, &ZuSBEViewer::doPointSelectBarInfoEnable, parent,
            &ZuSBEFram::setcomBoxPointSelectBarKindEnable);
}

// The members would go in this same order by themselves, but only after this body. Reset by hand,
// they are gone before the child widgets are deleted, while the viewer can still answer
// isForbiddenEdit(), which tests m_pAppService for null. ~QWidget would delete the children too
// late for that call.
ZuSBEViewer::~ZuSBEViewer()
{
    m_pRootCmdState.reset(); // the states still use all the others
    m_pDynamicInput.reset();
    m_pHitServer.reset();
    m_pAppService.reset();
    m_pViewObjScene.reset();
    // The editors that float over it ask whether it is locked, as long as they live.
    qDeleteAll(findChildren<QWidget*>(QString(), Qt::FindDirectChildrenOnly));
}

void ZuSBEViewer::creatDynamicInput()
{
    // On a second call the old input is destroyed, and its connections go with it.
    m_pDynamicInput = std::make_unique<ZuSBEDynamicInput>();
    m_pDynamicInput->setEditable(true);
    m_pDynamicInput->setEnabled(true);
    m_bDynDraw = false;
    connect(m_pDynamicInput.get(), &ZuSBEDynamicInput::onKeyDown, this, &ZuSBEViewer::onKeyDown);
    connect(m_pDynamicInput.get(), &ZuSBEDynamicInput::onAcceptCustomValue, this,
            &ZuSBEViewer::setDynInputPoint);
}

bool ZuSBEViewer::syncAllData(pelk::IElement* element)
{
    if (missing(m_pAppService, "pAppService为空"))
        return false;
    // A tellOverlaps() queued during the load runs after the next line has stored the message,
    // finds the same text and stays silent.
    m_pAppService->syncSectionBarData(element, true);
    m_toldOverlap = overlapOfBars(); // what has been stored is not told again
    m_pViewObjScene->clearVisible();
    m_pViewObjScene->setViewModel(getViewModel());
    doZoomAll();
    return true;
}

void ZuSBEViewer::calcAndSaveSectionEditData()
{
    if (m_pAppService)
        m_pAppService->calcAndSaveSectionEditData(false, false);
}

bool ZuSBEViewer::isForbiddenEdit() const
{
    // Without a facade only the switch counts, and that starts as locked.
    return m_bForbiddenEdit || (m_pAppService && m_pAppService->isCurObjectRemoved());
}

// Any edit can bring bars together, as thicker steel moves the guide lines, and so can the host with another outline.
// A message now could end the command whose edit this is.
void ZuSBEViewer::tellOverlapsLater()
{
    // Several edits queue several calls; the later ones find their message already stored and say
    // nothing. Qt drops the calls if the viewer is destroyed first.
    QMetaObject::invokeMethod(this, &ZuSBEViewer::tellOverlaps, Qt::QueuedConnection);
}

QString ZuSBEViewer::overlapOfBars() const
{
    QString overlap;
    if (getSectionBarEO())
        ZuBarBaseCheckRule().checkBarPos(getSectionBarEO(), overlap);
    return overlap;
}

void ZuSBEViewer::tellOverlaps()
{
    const QString overlap = overlapOfBars();
    // The exchange runs first, so the new message is stored even when none is shown. For the
    // messages "A", "A", "", "A" the first is told, the second is a repeat, the empty one clears
    // the memory, and the last is told again.
    if (std::exchange(m_toldOverlap, overlap) == overlap || overlap.isEmpty() || !isVisible())
        return;
    const ZuSBEMsgBoxActivator boxesOn;
    tellRefusal(overlap);
}

ZuSBEViewModel* ZuSBEViewer::getViewModel() const
{
    return m_pAppService ? m_pAppService->getViewModel() : nullptr;
}

ZuSBESectionBarEO* ZuSBEViewer::getSectionBarEO() const
{
    return m_pAppService ? m_pAppService->getSectionBarEO() : nullptr;
}

ZuSBEPolygonManager* ZuSBEViewer::getPolyongManger() const
{
    return m_pAppService ? m_pAppService->getPolyongManger() : nullptr;
}

IZuSBEBarBuilder* ZuSBEViewer::getBarBuilder() const
{
    return m_pAppService ? m_pAppService->getBarBuilder() : nullptr;
}

ZuSBEContext* ZuSBEViewer::getSBEContext() const
{
    return missing(getSectionBarEO(), "pSectionBarEO为空!") ? nullptr : getSectionBarEO()->getSBEContext();
}

ZuSBECreateBarContext ZuSBEViewer::createBarContext(const QString& formula, const QStringList& formulas,
                                                    const QStringList& barTexts) const
{
    // Starts from the defaults, so without a description the caller still gets its three
    // arguments, over the default text and state.
    ZuSBECreateBarContext context = m_defaultCreateBarContext;
    context.formula = formula;
    context.formulas = formulas;
    context.barTexts = barTexts;

    const ZuSBEBarInfoEO* description = m_pAppService ? m_pAppService->getBarInfoEO() : nullptr;
    if (missing(description, "pBarInfoEO为空"))
        return context;
    context.barText = description->getAsString();
    if (barTexts.isEmpty()) {
        // context.barTexts is empty here, so it ends with one entry for each bar: a count of 3
        // gives the first bar's text three times.
        const QString firstBar = ZuSBEPointBarParseRule::getBarInfoTextOfBar(description, 0);
        std::fill_n(std::back_inserter(context.barTexts), description->getCount(), firstBar);
    }
    context.state = getBarState();
    return context;
}

ZuSBECreateBarState ZuSBEViewer::getBarState() const
{
    ZuSBECreateBarState state = m_defaultCreateBarContext.state;
    state.startEnd = m_nStartEndFlag;
    return state;
}

double ZuSBEViewer::getCurrenDiameter() const
{
    const ZuSBEBarInfoEO* description = m_pAppService ? m_pAppService->getBarInfoEO() : nullptr;
    // Index 0 is the first bar, whatever the others measure; a result of 0 means that there is no
    // description.
    return missing(description, "pBarInfoEO为空") ? 0 : description->getDiameter(0);
}

QHash<QString, QString> ZuSBEViewer::getAttributes(const QString& key)
{
    // AddAttribute() stores one map per pair, so the result holds a single pair, and of two values
    // added under one key the earlier is found until ClearAllAttributes().
    const auto found = std::ranges::find_if(m_attributes, [&](const auto& map) { return map.contains(key); });
    return found == m_attributes.end() ? QHash<QString, QString>() : *found;
}
