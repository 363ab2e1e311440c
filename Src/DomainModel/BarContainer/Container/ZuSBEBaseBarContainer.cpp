// The life of a container, its settings and its list of bars.

#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"

#include "BarInfoModel/ProjectDataSetting/ZuDiamDicts.h"
#include "DomainModel/BarContainer/Bars/ZuSBEBarGroup.h"
#include "DomainModel/BarContainer/Bars/ZuSBELineEndBar.h"
#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/BarContainer/Container/ContainerPass.h"
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"
#include "DomainModel/ZuSBECommon/AnchorageLength.h"
#include "DomainModel/ZuSBECommon/ElementParameter.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommonData/IZuRebarSettingData.h"
#include "DomainModel/ZuSBECommonData/ZuEdoParamComplexData.h"
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"
#include "Modeling/IElement.h"
#include "Rebar/ZuRebarProjectSetting.h"

#include <algorithm>

namespace {

// isPoint is only a first sieve: a ZuSBELineEndBar answers true as well, so the cast has the last
// word. Asking for line bars also finds ties, which derive from them.
template <class Kind>
std::vector<Kind*> barsOfKind(const QList<ZuSBEBar*>& bars)
{
    constexpr bool isPointKind = std::is_same_v<Kind, ZuSBEPointBar>;
    std::vector<Kind*> found;
    for (ZuSBEBar* bar : bars) {
        if (bar->isPoint() != isPointKind) // a cast that fails takes longer
            continue;
        if (auto* ofKind = dynamic_cast<Kind*>(bar))
            found.push_back(ofKind);
    }
    return found;
}

bool isIllegal(const ZuSBEBar& bar)
{
    const ZuSBEBarInfo* info = bar.getSBEBarInfo();
    return !info || info->getDiameter(0) <= 0 || info->getAsString().isEmpty();
}

} // namespace

// Settings and element type must be set before the call in the body, which builds the complex data
// on the settings and hands this container to the outline manager.
ZuSBEBaseBarContainer::ZuSBEBaseBarContainer(EnElmentType elementType, pelk::IElement* element,
                                             IZuRebarSettingData* settings, int version)
    : m_nSBECurVersion(version), m_pProject(settings), m_nElementType(elementType)
{
    initBaseBarContainer(elementType, element);
}

ZuSBEBaseBarContainer::~ZuSBEBaseBarContainer()
{
    qDeleteAll(m_listBars);
    m_pPolyManager.reset();
    m_pComplexData.reset(); // before the settings that it borrows
    qDeleteAll(m_vecBarGroups);
    if (m_bOwnProject)
        delete m_pProject;
}

void ZuSBEBaseBarContainer::initBaseBarContainer(EnElmentType elementType, pelk::IElement* element)
{
    m_pElement = element;
    ZuDiamDicts::useProjectOf(element);
    m_pComplexData = std::make_unique<ZuEdoParamComplexData>(nullptr, m_pProject);
    m_pPolyManager.reset(ZuSBEPolyManager::createByEntType(elementType, this));
    m_pCurHookInfo = m_pComplexData->createCurHookInfo();
}

void ZuSBEBaseBarContainer::setComplexData(IZuComplexData* data)
{
    // Resetting a unique_ptr to the pointer that it already holds would delete the object and keep
    // its address. The settings also stay borrowed in this case.
    if (data && data == m_pComplexData.get())
        return;
    // The hook info was created by the old data, so it goes first.
    m_pCurHookInfo.reset();
    m_pComplexData.reset(data);
    if (missing(data, "m_pComplexData为空"))
        return;
    m_pCurHookInfo = data->createCurHookInfo();
    // Reached only with new data: after a null the container has neither data nor hook info, and
    // the destructor leaves the settings alone.
    m_bOwnProject = true;
}

zu::EnSBEHookType ZuSBEBaseBarContainer::getRealAngleType(zu::EnSBEHookType type) const
{
    return missing(m_pComplexData, "m_pComplexData为空") ? zu::HookFromSettings
                                                         : m_pComplexData->getRealAngleType(type);
}

double ZuSBEBaseBarContainer::getLaeValue(TRUVBarLevel level, double diameter,
                                          const ZuSBELineEndBar* endBar) const
{
    if (missing(endBar, "pLineEndBar为空") || missing(m_pComplexData, "m_pComplexData为空") ||
        missing(m_pElement, "m_pElement为空") || !m_pElement->GetParameters())
        return 0;

    const pelk::IParameter* seismicGrade = findParameter(m_pElement, GetParamDef_KZGradeBuiltInParameter());
    // The first lookup uses the seismic grade, the second grade 0; without the parameter both ask
    // the same. The cast cuts the diameter for the lookups only, 12.7 to 12, while the calculation
    // below gets it whole.
    const int labe =
        m_pComplexData->getBaseAnchor(level, int(diameter), seismicGrade ? seismicGrade->AsInt() : 0);
    const int lab = m_pComplexData->getBaseAnchor(level, int(diameter), 0);
    return calculateLaeValue(endBar->getFormula(), m_pComplexData->getAnchorValueText(level), diameter, labe,
                             lab, m_nElementType);
}

// The outline comes first and the bars last, so a derived container can use outline, covers and
// guide objects while it reads its bars.
void ZuSBEBaseBarContainer::loadFromStream()
{
    loadSBEPoly();
    loadBHCsFromStream();
    loadGuildLinesFromStream();
    loadGuildPointsFromsStream();
    loadSideLinesFromStream();
    loadAssistLinesFromStream();
    loadAssistPointsFromsStream();
    loadBarsFromStream();
}

bool ZuSBEBaseBarContainer::checkSBEDataIntegrity() const
{
    return !missing(m_pPolyManager, "m_pPolyManager为空") && m_pPolyManager->checkSBEDataIntegrity();
}

ZuSBEBar* ZuSBEBaseBarContainer::addBar(std::unique_ptr<ZuSBEBar> bar)
{
    // Null is refused here because the loops over the list use its entries unchecked.
    if (missing(bar, "pBar为空"))
        return nullptr;
    // A new bar makes the values found so far stale. Only the contents are emptied: the pass
    // itself belongs to the guard that began it and must last until that guard ends.
    if (m_pPass)
        *m_pPass = {};
    m_listBars.append(bar.release());
    return m_listBars.last();
}

ZuSBEBar* ZuSBEBaseBarContainer::getBarByID(int id) const
{
    // With duplicate ids the first bar in the list wins.
    const auto found = std::ranges::find(m_listBars, id, &ZuSBEBar::getSBEID);
    return found == m_listBars.end() ? nullptr : *found;
}

QList<ZuSBEBar*> ZuSBEBaseBarContainer::getPointBars() const
{
    QList<ZuSBEBar*> bars;
    std::ranges::copy_if(m_listBars, std::back_inserter(bars), &ZuSBEBar::isPoint);
    return bars;
}

QList<ZuSBEBar*> ZuSBEBaseBarContainer::getLineBars() const
{
    QList<ZuSBEBar*> bars;
    std::ranges::remove_copy_if(m_listBars, std::back_inserter(bars), &ZuSBEBar::isPoint);
    return bars;
}

std::vector<ZuSBEPointBar*> ZuSBEBaseBarContainer::pointBars() const
{
    return barsOfKind<ZuSBEPointBar>(m_listBars);
}

std::vector<ZuSBELineBar*> ZuSBEBaseBarContainer::lineBars() const
{
    return barsOfKind<ZuSBELineBar>(m_listBars);
}

QList<ZuSBEBar*> ZuSBEBaseBarContainer::getPointBarsBySide(int) const
{
    return m_listBars;
}

QList<ZuSBEBar*> ZuSBEBaseBarContainer::getLineBarsBySide(int) const
{
    return m_listBars;
}

void ZuSBEBaseBarContainer::deleteBarByIndex(int index)
{
    if (!getBarByIndex(index))
        return;
    // Out of the list, but alive until the function returns, because the hoops get a reference to
    // it and groups and corner bars are searched for its address. Any new place that keeps bar
    // pointers must be cleared here too. Only a point bar can be hooked, so for a line bar no hoop
    // is asked.
    const std::unique_ptr<ZuSBEBar> bar(m_listBars.takeAt(index));
    for (ZuSBELineBar* hoop : bar->isPoint() ? lineBars() : std::vector<ZuSBELineBar*>())
        hoop->forgetPointBar(*bar);
    for (ZuSBEBarGroup* group : m_vecBarGroups)
        std::erase(group->bars(), bar.get());
    std::erase(m_vecPointBars, bar.get());
    if (m_pPass)
        *m_pPass = {};
}

void ZuSBEBaseBarContainer::deleteIllegalBars()
{
    // Backwards, because a deletion moves the later bars down by one. If bars 1 and 2 of four are
    // illegal, going forwards would delete 1, move 2 into its place and go on with index 2,
    // missing it.
    for (int index = getBarCount() - 1; index >= 0; --index) {
        if (isIllegal(*getBarByIndex(index)))
            deleteBarByIndex(index);
    }
}
