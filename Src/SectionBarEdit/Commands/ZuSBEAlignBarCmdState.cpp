/*
 * Aligns one point bar with another along a guide line, in three steps: reference bar, bar to
 * align, line. Mouse moves find the object under the cursor and preview the result; clicks take
 * that object. The last click creates a bar whose place is a formula of all three picks, then
 * deletes the aligned bar if it counts as moved rather than copied. setStep() is the one way
 * between steps, since filter, preview and selection must change with the step.
 */
#include "SectionBarEdit/Commands/ZuSBEAlignBarCmdState.h"

#include "Common/VSRNumber.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/BarText.h"
#include "DomainModel/ZuSBECommon/Curves.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"
#include "DomainModel/ZuSBEGeoCommon/ZuGuildLine.h"
#include "SectionBarEdit/Commands/CommandSteps.h"
#include "StaticTexts/FormulaKeywords.h"

namespace {

using Point = hxr::CVec2<double>;

// Else it is copied.
bool isMovedAway(const ZuSBEPointBarEO& bar, EnElmentType member)
{
    if (bar.getPointCount() > 1) // the other bars of its row would go with it
        return false;
    // On a member with custom lines, only a bar given by number is moved. On an RF member, a bar
    // with a multi formula is copied; other single bars are moved.
    if (isCustomLineElementType(member))
        return bar.getIsByNum();
    return !isRFElementType(member) || bar.getMultiFormula().isEmpty();
}

QString textOfCopy(const ZuSBEPointBarEO& bar)
{
    if (!bar.getSBEBarInfo())
        return {};
    if (bar.getIsByNum())
        return bar.getSBEBarInfo()->getAsString();
    // A bar not given by number gets a text for one bar, from its first level and diameter: level
    // letter A and diameter 20 give "1A20".
    return "1" + ZuSBECommon::levelToChar(bar.getBarLevel(0)) + floatToStr(bar.getDiameter(0));
}

} // namespace

Point ZuSBEAlignBarCmdState::PickedBar::place() const
{
    return bar->getPoint(index);
}

ZuSBEAlignBarCmdState::ZuSBEAlignBarCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info)
    : ZuSBESelectCmdState(owner, param, info), m_preview(owner)
{
    setStep(StepReferenceBar);
}

void ZuSBEAlignBarCmdState::setStep(int step)
{
    m_nStep = step;
    setSelectFilter();
    m_preview->clear();
    if (step == StepReferenceBar)
        viewModel().clearSelectedState();
    // The reference must be stored before this step is entered, as its view object is marked here.
    if (step == StepAlignedBar && !missing(m_reference.vo, "m_pBarRefVO为空。"))
        m_reference.vo->setSelected(true);
}

void ZuSBEAlignBarCmdState::setSelectFilter()
{
    const bool picksLine = m_nStep == StepGuideLine;
    m_selectTypes = {picksLine ? SelectableGuideLine : SelectablePointBar};
    m_hitVOTypes = {picksLine ? VOGuideLine : VOPointBar};
}

void ZuSBEAlignBarCmdState::doFinish(bool& ok)
{
    // Read before setStep() changes the step: a finish ends the command only at the first step,
    // and later just goes back to it.
    ok = m_nStep == StepReferenceBar;
    setStep(StepReferenceBar);
}

void ZuSBEAlignBarCmdState::doCancel(bool& ok)
{
    ok = true;
    setStep(StepReferenceBar);
}

void ZuSBEAlignBarCmdState::beforeCreateModel()
{
    ZuSBESelectCmdState::beforeCreateModel();
    m_reference = m_aligned = {};
    setStep(StepReferenceBar);
}

void ZuSBEAlignBarCmdState::doMouseMove(Qt::MouseButtons, Qt::KeyboardModifiers, const Point& point)
{
    m_pSelectableObj = hitTest(point);
    updateCursor();
    // Cleared on each move, so that the preview goes when the cursor leaves the line.
    m_preview->clear();
    if (m_nStep == StepGuideLine && m_pSelectableObj && m_reference.bar && m_aligned.bar)
        m_preview->setAlignPoints(
            {m_reference.place(), getCurAlignPoint(m_pSelectableObj), m_aligned.place()});
}

void ZuSBEAlignBarCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                        const Point& point)
{
    if (button != Qt::LeftButton)
        ZuSBESelectCmdState::doMouseDown(button, modifiers, point);
    else if (m_nStep != StepGuideLine)
        pickBar(point);
    else if (dynamic_cast<ZuGuildLine*>(m_pSelectableObj) && m_aligned.bar)
        alignAlongPickedLine();
}

void ZuSBEAlignBarCmdState::pickBar(const Point& click)
{
    auto* vo = dynamic_cast<ZuSBEBaseVO*>(m_pSelectableObj);
    auto* bar = vo ? dynamic_cast<ZuSBEPointBarEO*>(vo->getEntity()) : nullptr;
    // At the second step a click on the reference bar is ignored, as a bar cannot be aligned with
    // itself.
    if (!bar || (m_nStep == StepAlignedBar && bar == m_reference.bar))
        return;
    (m_nStep == StepReferenceBar ? m_reference : m_aligned) = {vo, bar};
    // Follows the assignment, because it looks up the index in the stored bar, and precedes
    // setStep(), which changes the step that tells the two picks apart.
    setSelected(Step(m_nStep), click);
    setStep(m_nStep + 1);
}

void ZuSBEAlignBarCmdState::setSelected(Step whichBar, const Point& click)
{
    PickedBar& picked = whichBar == StepReferenceBar ? m_reference : m_aligned;
    if (missing(picked.bar, "pPtBar为空。"))
        return;
    // In a row, the point nearest to the click is the one picked; place() and the formulas use its
    // index.
    picked.index = picked.bar->getGeoObjs().indexOf(picked.bar->getNearPoint(click));
    // A row is not marked here, though setStep() marks the reference object whether it is a row or
    // not.
    if (picked.bar->getPointCount() == 1)
        picked.vo->setSelected(true);
}

Point ZuSBEAlignBarCmdState::getInsertPt(const ZuSBEPointBarEO* bar, const Point& click)
{
    const ZuAssistPoint* nearest = missing(bar, "pPtar为空。") ? nullptr : bar->getNearPoint(click);
    return nearest ? nearest->point() : Point();
}

void ZuSBEAlignBarCmdState::alignAlongPickedLine()
{
    // Decided once, because the overlap check and the deletion must agree on it.
    const bool isMoved = isMovedAway(*m_aligned.bar, section().getElementType());
    m_pSelectableObj->setSnapped(false);
    // The old bar is deleted only after the new one exists: the copy reads its formula, text and
    // type, and a refused copy must leave it in place.
    if (copyAlignedBartoDesBar(m_pSelectableObj, isMoved)) {
        if (isMoved)
            deleteAlignedBar();
        recalculateWithPileStates(*m_pOwner);
    } else if (!hasEnded()) {
        // After a refusal the picking starts again, unless the command has ended meanwhile.
        setStep(StepReferenceBar);
    }
}

Point ZuSBEAlignBarCmdState::getCurAlignPoint(const ZuSBESelectableObj* guideLine) const
{
    const auto* line = dynamic_cast<const ZuGuildLine*>(guideLine);
    if (!m_reference.bar || !m_aligned.bar || !line || !line->line())
        return {};
    return ZuSBECommon::calcAlignBarCmdPoint(m_reference.place(), m_aligned.place(), line->line());
}

bool ZuSBEAlignBarCmdState::copyAlignedBartoDesBar(const ZuSBESelectableObj* guideLine, bool isMoved)
{
    const auto* line = dynamic_cast<const ZuGuildLine*>(guideLine);
    if (missing(m_reference.bar, "m_pBarRef为空。") || missing(m_aligned.bar, "m_pBarAlign为空。") || !line)
        return false;
    const ZuSBEPointBarEO& bar = *m_aligned.bar;
    // The aligned bar is passed along only if it is moved, since it then gives up its present
    // place; a copy leaves it standing.
    if (ZuSBESelectedBarEditRule::checkBarOverLapped({getCurAlignPoint(line)}, {bar.getDiameter(0)},
                                                     &section(), isMoved ? &bar : nullptr)) {
        tellBarAlreadyThere();
        return false;
    }

    // Order matters: reference, aligned bar, line, as in calcAlignBarCmdPoint(). Each part is put
    // in braces, the separator stands between them, and the keyword closes the formula.
    const QString formula = addBraces(m_reference.bar->getFormula(m_reference.index)) + FORMULA_POINT_SEP +
                            addBraces(bar.getFormula(m_aligned.index)) + FORMULA_POINT_SEP +
                            addBraces(line->formula()) + KW_ALIGN_BAR_CMD_POINT;
    const QString text = textOfCopy(bar);
    ZuSBECreateBarContext context = m_pOwner->createBarContext(formula, {formula}, {text});
    context.barText = text;
    context.setBarType(PointBar, bar.getPointBarBizType());
    return ZuSBEViewerService::createPointBar(&section(), context);
}

void ZuSBEAlignBarCmdState::deleteAlignedBar()
{
    if (missing(m_aligned.bar, "m_pBarAlign为空。"))
        return;
    // Copied first, because beforeCreateModel() empties m_aligned, so that the state keeps no
    // pointer to a deleted bar.
    const PickedBar deleted = m_aligned;
    beforeCreateModel();
    // The view object goes before the bar, which it would otherwise outlive while still referring
    // to it.
    viewModel().removeVO(deleted.vo);
    section().deleteBars({deleted.bar});
}
