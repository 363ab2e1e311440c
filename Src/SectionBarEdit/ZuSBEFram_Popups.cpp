// The pop-up menus, and what they switch: the axis grid and the labels of bar groups.

#include "SectionBarEdit/ZuSBEFram.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjects/ZuSBEAxisVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/WindowTexts.h"
#include "UI/ZuSBEViewObjectScene.h"
#include "Widgets/TQVPolygonGridFrm.h"

#include <QMenu>
#include <QScopedValueRollback>

namespace {

// Builds the context menu for the kind of bar whose tool is checked, and carries out the entries
// for the axis grid and the group labels. The menus reuse the window's own actions, so their
// checked and enabled states are those of the tool bars. Captions name what the next click will
// do, and they are brought in line with the scene when something is switched or a menu opens. The
// grid is looked up as the first axis object of the view model on each use, and is null if there
// is none.
ZuSBEAxisVO* gridOf(const ZuSBEViewer& canvas)
{
    const std::vector<ZuSBEBaseVO*> grids = canvas.getViewModel()->getViewObjByType(VOAxis);
    return grids.empty() ? nullptr : dynamic_cast<ZuSBEAxisVO*>(grids.front());
}

} // namespace

void ZuSBEFram::showPopupMenu(const QPoint& position)
{
    // With neither bar tool checked no menu appears.
    if (m_acPointBar->isChecked())
        showPointPopup(position);
    else if (m_acLineBar->isChecked())
        showLinePopup(position);
}

void ZuSBEFram::showPointPopup(const QPoint& position)
{
    QList<QAction*> tools = {toolOf(CmdPointBarRow), toolOf(CmdPointBar), toolOf(CmdPointBarArc),
                             toolOf(CmdPointBarCircle)};
    if (isColumnElementType(m_nElementType))
        tools +=
            {m_acPointSetMultiCorner, m_acSetSideBar, m_acSwitchPointBarPileState, m_acSwitchCornerBarType};
    tools += m_acPointAlignBar;
    showPopup(position, tools);
}

void ZuSBEFram::showLinePopup(const QPoint& position)
{
    QList<QAction*> tools = m_muLineSetDrawMethod->actions();
    if (kindOf(m_nElementType).laysTiesInRows)
        tools += m_acArrangeTieBar;
    tools += {m_acEditHook, m_acEndScale, m_acSwitchInOutHoopState};
    showPopup(position, tools);
}

void ZuSBEFram::showPopup(const QPoint& position, const QList<QAction*>& ownActions)
{
    // exec() below blocks until the menu closes, and the flag stays true for just that time. The
    // rollback restores its former value on every way out.
    const QScopedValueRollback showing(m_bPopupShowing, true);
    initShowGridBeforePopup();

    // The menu lives on the stack and does not own the actions added to it, so they outlive it.
    // Only the separators are its own.
    QMenu menu(this);
    menu.addAction(m_acSelect);
    menu.addSeparator();
    menu.addActions({m_acDeFineGrid, m_acShowGrid, m_acMark, m_acCancSel, m_acDelete, m_acClear});
    if (kindOf(m_nElementType).hasVirtualLines)
        menu.addActions({m_acSetPolyLine, m_acSetAlignPolyLine});
    menu.addSeparator();
    menu.addActions(ownActions);
    // QMenu::exec takes global screen coordinates, so callers must pass the position in those.
    menu.exec(position);
}

void ZuSBEFram::initShowGridBeforePopup()
{
    const ZuSBEAxisVO* grid = gridOf(*m_pBarViewer);
    // The caption follows the grid object itself and not m_bAxisVisible. Without a grid it reads
    // as if one were shown.
    m_acShowGrid->setText(grid && !grid->visible() ? kCaptionShowGrid : kCaptionHideGrid);
}

void ZuSBEFram::acShowGridExecute()
{
    m_bAxisVisible = !m_bAxisVisible;
    m_acShowGrid->setText(m_bAxisVisible ? kCaptionHideGrid : kCaptionShowGrid);
    m_pBarViewer->getViewObjScene()->setVisible(VOAxis, m_bAxisVisible);
    m_pBarViewer->update();
}

void ZuSBEFram::acEditGridExecute()
{
    ZuSBEAxisVO* grid = gridOf(*m_pBarViewer);
    if (!grid)
        return;

    // Kept only to be compared after the dialog, never dereferenced: the current object may be
    // another one by then, and the spacing must not go to it.
    const pelk::IElement* asked = m_pBarViewer->getAppService()->getCurObject();
    TQVPolygonGridFrm dialog(this);
    dialog.setHorzSpace(grid->getHorzSpace());
    dialog.setVertSpace(grid->getVertSpace());
    if (dialog.exec() != QDialog::Accepted || asked != m_pBarViewer->getAppService()->getCurObject())
        return;

    grid = gridOf(*m_pBarViewer); // the view model may have been rebuilt meanwhile
    ZuSBESectionBarEO* section = m_pBarViewer->getSectionBarEO();
    if (missing(section, "pSectionBarEO为空!") || !grid)
        return;
    grid->setSpace(dialog.getHorzSpace(), dialog.getVertSpace());
    // The section must get the new axis data before the save that follows.
    section->setAxisData(grid->getAxisData());
    m_pBarViewer->getAppService()->saveSectionEditData();
    m_pBarViewer->update();
}

void ZuSBEFram::resetMark()
{
    // Labels start out shown for RF members and hidden for the others.
    showGroupLabels(isRFElementType(m_nElementType));
}

void ZuSBEFram::acMarkExecute()
{
    showGroupLabels(m_acMark->text() == kCaptionShowLabels); // the form sets the caption without the flag
}

void ZuSBEFram::showGroupLabels(bool visible)
{
    // Flag, caption, scene and canvas change together here. acMarkExecute decides by the caption,
    // so a caption that went its own way would turn the next click round.
    m_bGroupLableVisible = visible;
    setBarLabelActionText(visible);
    m_pBarViewer->getViewObjScene()->setVisible(VOBarGroupLabel, visible);
    m_pBarViewer->update();
}

void ZuSBEFram::setBarLabelActionText(bool labelsVisible)
{
    m_acMark->setText(labelsVisible ? kCaptionHideLabels : kCaptionShowLabels);
}
