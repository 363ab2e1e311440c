/*
 * Collects two point bars by click and creates a tie from the line formula worked out for the
 * pair. A mouse move finds the object under the cursor, and the click then takes it: as the first
 * bar at step 0, as the second at step 1, where the tie is laid at once. After each attempt the
 * state returns to step 0 and is ready for another pair.
 */
#include "SectionBarEdit/Commands/ZuArrangeTieBarCmdState.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBETieBarFormulaRule.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "SectionBarEdit/Commands/CommandSteps.h"
#include "SectionBarEdit/ZuSBEViewer.h"

ZuArrangeTieBarCmdState::ZuArrangeTieBarCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info)
    : ZuSBEMultiSelectCmdState(owner, param, info)
{
    m_selectTypes = m_boxSelectTypes = {SelectablePointBar};
    m_hitVOTypes = m_boxVOTypes = {VOPointBar};
    m_selectModes = {SelectByClick};
}

void ZuArrangeTieBarCmdState::doFinish(bool& ok)
{
    showCursor(CursorInitial);
    hideRubberBand();
    doCancel(ok);
}

void ZuArrangeTieBarCmdState::doCancel(bool& ok)
{
    ok = true;
    if (m_nStep != 0) // or the first bar would stay selected, and take the next description that is typed
        initialToStepZero();
}

bool ZuArrangeTieBarCmdState::cancelOnOtherMember()
{
    // Both mouse handlers ask this first and must return on true, because the command has then
    // been cancelled.
    if (kindOf(section().getElementType()).laysTiesInRows)
        return false;
    m_pOwner->execute(CmdCancel, 0);
    return true;
}

void ZuArrangeTieBarCmdState::doMouseMove(Qt::MouseButtons, Qt::KeyboardModifiers, const Point& point)
{
    if (cancelOnOtherMember())
        return;
    m_pSelectableObj = hitTest(point);
    updateCursor();
}

void ZuArrangeTieBarCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers, const Point&)
{
    if (button == Qt::RightButton) {
        finishExecute();
        return;
    }
    if (cancelOnOtherMember())
        return;
    auto* vo = dynamic_cast<ZuSBEBaseVO*>(m_pSelectableObj);
    auto* bar = vo ? dynamic_cast<ZuSBEPointBarEO*>(vo->getEntity()) : nullptr;
    // Anything but a point bar is ignored, and the step stays as it is.
    if (!bar)
        return;

    if (m_nStep == 0) {
        m_pFirstBar = bar;
        vo->setSelected(true);
        m_nStep = 1;
    } else {
        // The step is not raised here, since layTie() sets it back to 0 itself.
        m_pSecondBar = bar;
        layTie();
    }
}

void ZuArrangeTieBarCmdState::layTie()
{
    // The formula and both ids are read before initialToStepZero(), which sets the two bar
    // pointers to null.
    const QStringList lines = getLinesFormula();
    const int firstID = m_pFirstBar->getSBEID();
    const int secondID = m_pSecondBar->getSBEID();
    initialToStepZero();
    // The reset is already done, so each return from here on leaves the command ready for the next
    // first bar.
    if (lines.isEmpty())
        return;
    // The new lines are checked against line bars and against ties, and an overlap with either
    // refuses the tie.
    if (section().checkIsLineBarOverlap(lines, ZuSBEBarEO::kNoID) ||
        section().checkIsTieBarOverlap(lines, ZuSBEBarEO::kNoID)) {
        tellHoopAlreadyThere();
        return;
    }

    ZuSBECreateBarContext context = m_pOwner->createBarContext({}, lines, {appService().getBarInfo()});
    context.setBarType(LineBar, HoopLineBar);
    // Calculates and saves only when a tie was really created.
    if (ZuSBEViewerService::createTieBar(&section(), context, firstID, secondID))
        m_pOwner->calcAndSaveSectionEditData();
}

QStringList ZuArrangeTieBarCmdState::getLinesFormula() const
{
    return ZuSBETieBarFormulaRule::getTieBarLinesFormula(appService().getBarInfoEO(), &section(), m_pFirstBar,
                                                         m_pSecondBar);
}

void ZuArrangeTieBarCmdState::initialToStepZero()
{
    beforeCreateModel();
    viewModel().clearSelectedState();
    viewModel().clearSnapState();
    repaint();
}

void ZuArrangeTieBarCmdState::beforeCreateModel()
{
    ZuSBEMultiSelectCmdState::beforeCreateModel();
    // Pointers and step are reset together, so that step 1 does not remain without its first bar.
    m_pFirstBar = m_pSecondBar = nullptr;
    m_nStep = 0;
}
