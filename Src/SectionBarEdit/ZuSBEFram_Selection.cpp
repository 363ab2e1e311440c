// How the window shows what is selected, and the actions that work on the selection or on all bars.

#include "SectionBarEdit/ZuSBEFram.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/BarText.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/ZuSBEConfirmDlg.h"
#include "SectionBarEdit/BarInfoEditor.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/Markers.h"
#include "StaticTexts/Messages.h"

#include <QAction>
#include <QApplication>

#include <algorithm>

// Brings buttons, tool rows and the description fields in line with the selected bars, and
// changes, deletes or recalculates bars on request. Each method sorts the current selection into
// point bars and line bars with a short-lived SelectedBars, which borrows the pointers.
// doAfterSelectBars is the entry after a change of selection: it branches by kind of member, and
// the branches share showSelection and differ in the bar types they set. Actions that alter bars
// first write to all of them and then call recalculate once, after which the sorted pointers are
// no longer used.
struct ZuSBEFram::SelectedBars
{
    explicit SelectedBars(const std::vector<ZuSBEBarEO*>& bars)
    {
        // What is neither a point bar nor a line bar is dropped, so a selection of only such
        // objects counts as empty.
        for (ZuSBEBarEO* bar : bars) {
            if (auto* point = dynamic_cast<ZuSBEPointBarEO*>(bar))
                points.push_back(point);
            else if (auto* line = dynamic_cast<ZuSBELineBarEO*>(bar))
                lines.push_back(line);
        }
    }

    bool isEmpty() const { return points.empty() && lines.empty(); }
    bool isMixed() const { return !points.empty() && !lines.empty(); }
    bool has(ZuSBEPointBarType type) const
    {
        // False for an empty list, so callers can ask for a type without first testing which kind
        // is selected.
        return std::ranges::count(points, int(type), &ZuSBEPointBarEO::getPointBarBizType) > 0;
    }
    bool has(LineBarBizType type) const
    {
        return std::ranges::count(lines, int(type), &ZuSBELineBarEO::getLineBarBizType) > 0;
    }

    std::vector<ZuSBEPointBarEO*> points;
    std::vector<ZuSBELineBarEO*> lines;
};

namespace {

bool isBySpacing(const ZuSBEPointBarEO* bar)
{
    // A bar without description data counts as not laid by spacing.
    return !missing(bar->getSBEBarInfo(), "pSBEBarInfo为空!") && bar->getSBEBarInfo()->getSpace(1) > 0;
}

bool isRow(const ZuSBEPointBarEO* bar)
{
    return !bar->getMultiFormula().isEmpty();
}

bool haveOneDescription(const std::vector<ZuSBELineBarEO*>& bars)
{
    // Needs at least one bar, which showSelection ensures. A single bar is compared with nothing
    // and gives true. With two or more, one bar without data is enough for false.
    const ZuSBEBarInfoEO* first = bars.front()->getSBEBarInfo();
    return std::all_of(bars.begin() + 1, bars.end(), [first](const ZuSBELineBarEO* bar) {
        return !missing(first, "pSBEBarInfo为空!") && !missing(bar->getSBEBarInfo(), "pSBEBarInfo为空!") &&
               first->isSameTo(bar->getSBEBarInfo()->getAsRecord());
    });
}

} // namespace

std::vector<ZuSBEBarEO*> ZuSBEFram::selectedBars() const
{
    return m_pBarViewer->getViewModel()->getSelectedEO();
}

void ZuSBEFram::clearSelection()
{
    m_pBarViewer->getViewModel()->clearSelectedState();
}

// The selection dies with the view objects.
void ZuSBEFram::recalculate()
{
    // Calculates and saves in one go, so changes to bars have to be complete before this call.
    m_pBarViewer->calcAndSaveSectionEditData();
    m_pBarViewer->update();
}

void ZuSBEFram::doAfterSelectBars()
{
    if (missing(m_pBarViewer, "m_pBarViewer为空!"))
        return;

    // The result is held in a variable, so it lives until the method ends and covers the texts and
    // states set by the branches below.
    const auto disarmed = m_pBarInfoFrame->disarm();
    // First: a combo that is hidden or disabled would pass the focus on. A label being retyped keeps it.
    if (!selectedBars().empty() && focusWidget() != m_pEditLable && focusWidget() != m_pEndEdit)
        m_pBarViewer->setFocus(Qt::OtherFocusReason);

    if (isCustomLineElementType(m_nElementType))
        doAfterSelectBarsForCustomer();
    else if (isRFElementType(m_nElementType))
        doAfterSelectBarsForRF();
    else
        doAfterSelectBarsForNormal();
}

void ZuSBEFram::doAfterSelectBarsForNormal()
{
    // The predicate names bars that can't share the field with others: here those laid by spacing,
    // for RF members those with a multiple formula.
    showSelectionWithFixedTypes(isBySpacing);
}

void ZuSBEFram::doAfterSelectBarsForRF()
{
    showSelectionWithFixedTypes(isRow);
}

void ZuSBEFram::showSelectionWithFixedTypes(StandsAlone standsAlone)
{
    const SelectedBars selected(selectedBars());
    showSelection(selected, standsAlone);
    // With nothing or with both kinds selected, the types for new bars stay as they were.
    // Otherwise they are fixed by kind: horizontal for points, hoop for lines.
    if (selected.isEmpty() || selected.isMixed())
        return;

    if (selected.lines.empty())
        setBizTypeOfNewBars(PointBar, HorizontalPointBar);
    else
        setBizTypeOfNewBars(LineBar, HoopLineBar);
}

void ZuSBEFram::doAfterSelectBarsForCustomer()
{
    const SelectedBars selected(selectedBars());
    showSelection(selected, isBySpacing);
    // Runs for an empty selection too, so the radios a mixed one has disabled come back as soon as
    // it is cleared.
    enableBizTypeRadios(!selected.isMixed());
    if (selected.isMixed())
        return;

    // The order decides for bars of several types: two horizontal bars and one vertical show as
    // vertical, a hoop and an open bar as hoop. An empty selection matches nothing and leaves the
    // radios alone.
    if (selected.has(VerticalPointBar))
        showPointBarType(VerticalPointBar);
    else if (selected.has(HorizontalPointBar))
        showPointBarType(HorizontalPointBar);
    else if (selected.has(HoopLineBar))
        showLineBarType(HoopLineBar);
    else if (selected.has(OpenLineBar))
        showLineBarType(OpenLineBar);
}

void ZuSBEFram::showSelection(const SelectedBars& selected, StandsAlone standsAlone)
{
    // Comes before the branches, because showSelectedPointBars may afterwards disable the point
    // field again.
    m_pBarInfoFrame->enableKinds(!selected.isMixed());
    m_acDelete->setEnabled(!selected.isEmpty());
    m_acCancSel->setEnabled(!selected.isEmpty());
    if (selected.isEmpty())
        return;

    m_acDelete->setShortcut(QKeySequence::Delete);
    // A mixed selection takes neither branch, as both lists hold bars. It leaves the shown tools
    // and texts as they are.
    if (selected.lines.empty())
        showSelectedPointBars(selected, standsAlone);
    else if (selected.points.empty())
        showSelectedLineBars(selected);
}

void ZuSBEFram::showSelectedPointBars(const SelectedBars& selected, StandsAlone standsAlone)
{
    m_acPointBar->setChecked(true);
    showToolsOf(PointBar);
    // A bar that stands alone can be described only by itself. Selected alone it shows its text.
    // Together with a second bar the field is disabled and gets no new text.
    if (selected.points.size() > 1 && std::ranges::any_of(selected.points, standsAlone)) {
        m_pBarInfoFrame->enableKind(PointBar, false);
        return;
    }
    const QString joined = getBarsInfoString({selected.points.begin(), selected.points.end()});
    m_pBarInfoFrame->showTextOfSelection(PointBar,
                                         ZuSBEPointBarParseRule::transBarInfoText(m_nElementType, joined));
}

void ZuSBEFram::showSelectedLineBars(const SelectedBars& selected)
{
    m_acLineBar->setChecked(true);
    showToolsOf(LineBar);
    // The first bar's text can speak for all, since they were found equal. Otherwise the field
    // shows the mark for mixed values.
    m_pBarInfoFrame->showTextOfSelection(
        LineBar, haveOneDescription(selected.lines)
                     ? ZuSBECommon::deleteLimb(getBarsInfoString({selected.lines.front()}))
                     : MIXED_VALUES_MARK);
}

void ZuSBEFram::doAfterSelectedPointBars()
{
    // Columns leave here before either direction button is touched.
    if (isColumnElementType(m_nElementType))
        return;

    const SelectedBars selected(selectedBars());
    m_acHorizontal->setEnabled(!selected.isMixed());
    m_acVertical->setEnabled(!selected.isMixed());
    if (selected.isMixed())
        return;

    (selected.has(VerticalPointBar) ? m_acVertical : m_acHorizontal)->setChecked(true);
    // Aligning is enabled unless both directions are among the selected bars. An empty selection
    // also gets here, with the horizontal button checked.
    if (!selected.has(VerticalPointBar) || !selected.has(HorizontalPointBar))
        m_acPointAlignBar->setEnabled(true);
}

void ZuSBEFram::doAfterSelectedLineBars()
{
    const SelectedBars selected(selectedBars());
    m_acHoopBarSelect->setEnabled(!selected.isMixed());
    m_acStraightSelect->setEnabled(!selected.isMixed());
    if (selected.isMixed())
        return;

    // These first two cases only check a button. The last one also sets the type that new line
    // bars get.
    if (selected.isEmpty())
        m_acHoopBarSelect->setChecked(true);
    else if (selected.has(OpenLineBar) && selected.has(HoopLineBar))
        m_acStraightSelect->setChecked(true);
    else
        showLineBarType(selected.has(OpenLineBar) ? OpenLineBar : HoopLineBar);
}

void ZuSBEFram::showPointBarType(ZuSBEPointBarType type)
{
    (type == VerticalPointBar ? m_acVertical : m_acHorizontal)->setChecked(true);
    // The direction is remembered for resetToolStates, which gives it to new bars again when the
    // tools are rebuilt.
    m_nPointBarType = type;
    setBizTypeOfNewBars(PointBar, type);
}

void ZuSBEFram::showLineBarType(int bizType)
{
    (bizType == HoopLineBar ? m_acHoopBarSelect : m_acStraightSelect)->setChecked(true);
    setBizTypeOfNewBars(LineBar, bizType);
}

void ZuSBEFram::choosePointBarType(ZuSBEPointBarType type)
{
    showPointBarType(type);
    const SelectedBars selected(selectedBars());
    for (ZuSBEPointBarEO* bar : selected.points)
        bar->setPointBarBizType(type);
    // Selected line bars alone cause no recalculation, since none of them was changed.
    if (!selected.points.empty())
        recalculate();
}

void ZuSBEFram::acHoopBarSelect()
{
    showLineBarType(HoopLineBar);
    hoopStraightBarChange(true);
}

void ZuSBEFram::acStraightSelect()
{
    showLineBarType(OpenLineBar);
    hoopStraightBarChange(false);
}

void ZuSBEFram::hoopStraightBarChange(bool hoop)
{
    const SelectedBars selected(selectedBars());
    bool changed = false;
    for (ZuSBELineBarEO* bar : selected.lines) {
        // A bar that already has the wanted form is skipped and so keeps its hooks; only converted
        // ones get the default hooks. Of three bars with one already a hoop, two are converted,
        // followed by a single recalculation.
        if (bar->getIsHoopBar() == hoop)
            continue;
        bar->setIsHoopBar(hoop);
        bar->setDafaultHook(true, true);
        changed = true;
    }
    if (changed)
        recalculate();
}

void ZuSBEFram::updateHoopBar()
{
    const ZuSBESectionBarEO* section = m_pBarViewer->getSectionBarEO();
    if (missing(section, "pSectionBarEO为空!") || section->getWriteLimbFlag())
        return;

    // The set counts distinct descriptions of the line bars: two equal ones give 1 and lead to a
    // recalculation, two different ones give 2, and no line bars give 0. In the last two cases
    // nothing happens.
    std::set<QString> descriptions;
    for (const ZuSBEBarEO* bar : section->getAllBars()) {
        if (!bar->isPoint() && bar->getSBEBarInfo())
            descriptions.insert(bar->getSBEBarInfo()->getAsString());
    }
    if (descriptions.size() == 1)
        recalculate();
}

void ZuSBEFram::acResetInOutHoopStateExecute()
{
    ZuSBESectionBarEO* section = m_pBarViewer->getSectionBarEO();
    if (missing(section, "pSectionBarEO为空!"))
        return;
    // The states are determined first, so that the recalculation already works with them and saves
    // them.
    section->recalcInnerOuterHoopBarState();
    recalculate();
}

void ZuSBEFram::acDeleteExecute()
{
    if (m_pBarEdit->isVisible()) // the key is meant for its text
        return;

    const ZuSBEMsgBoxActivator messages;
    m_pBarViewer->deleteSelected();
    // The deletion has changed the selection, so buttons and fields are set again from what is
    // left of it.
    doAfterSelectBars();
    updateBarinfoEditText();
}

void ZuSBEFram::doClearAllBars()
{
    const ZuSBEMsgBoxActivator messages;
    // The current object may change while the question is open. The pointer is only compared
    // afterwards, and on a difference nothing is deleted.
    const pelk::IElement* asked = m_pBarViewer->getAppService()->getCurObject();
    const int answer = ZuSBEConfirmDlg::confirmDlg(
        kAskClearAllBars, QApplication::activeWindow(), VestraMessageBox::Question,
        VSRStandardButton::Yes | VSRStandardButton::No, VSRStandardButton::Yes);
    // Fetched after the answer and not before, since a pointer from before the dialog could be out
    // of date.
    const ZuSBESectionBarEO* section = m_pBarViewer->getSectionBarEO();
    if (answer == VSRStandardButton::No || asked != m_pBarViewer->getAppService()->getCurObject() ||
        missing(section, "pSectionBarEO为空!") || section->getAllBars().empty())
        return;

    m_pBarViewer->getAppService()->deleteAllBars();
    m_pBarViewer->update();
    updateBarinfoEditText();
}
