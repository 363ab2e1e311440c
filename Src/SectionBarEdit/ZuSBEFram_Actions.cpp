// The actions and radios: how they are made, and when they are enabled.

#include "SectionBarEdit/ZuSBEFram.h"

#include "SectionBarEdit/BarInfoEditor.h"
#include "SectionBarEdit/Commands/ZuSBECmdId.h"
#include "SectionBarEdit/SvgIcons.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/WindowTexts.h"

#include <QButtonGroup>
#include <QMenu>
#include <QWidgetAction>

namespace {

using F = ZuSBEFram;

constexpr QMargins kKindRadioMargins(0, 0, 6, 0);
// makeTool gives an action with this value no data and keeps it out of m_commandTools.
constexpr int kNoCommand = -1;

// One entry of a draw-method menu. The caption is a reference, so the text it names must live as
// long as the table.
struct DrawMethod
{
    ZuSBECmdId command;
    const char* name;
    const QString& caption;
    const char* icon;
};
// The order here is the order in the menu. The command is also the key by which onThemeChanged
// finds the action to give it its icon.
const DrawMethod kPointMethods[] = {
    {CmdPointBar, "m_acPointDrawPoint", kCaptionPoint, ":/images/platform/Plinor_DrawPoint(16).svg"},
    {CmdPointBarRow, "m_acPointDrawLine", kCaptionLine, ":/images/platform/Plinor_DrawLine(16).svg"},
    {CmdPointBarArc, "m_acPointDraw3PtArc", kCaptionArc, ":/images/platform/Plinor_Draw3PtArc(16).svg"},
    {CmdPointBarCircle, "m_acPointDraw3PtCir", kCaptionCircle, ":/images/platform/Plinor_DrawCircle(16).svg"},
};
const DrawMethod kLineMethods[] = {
    {CmdLineBar, "m_acLineDrawLine", kCaptionLine, ":/images/platform/Plinor_DrawLine(16).svg"},
    {CmdLineBarRectangle, "m_acLineDrawRect", kCaptionRectangle, ":/images/platform/Plinor_DrawRect(16).svg"},
    {CmdLineBarArc, "m_acLineDraw3PtArc", kCaptionArc, ":/images/platform/Plinor_Draw3PtArc(16).svg"},
    {CmdLineBarCircle, "m_acLineDraw3PtCir", kCaptionCircle, ":/images/platform/Plinor_DrawCircle(16).svg"},
};

} // namespace

// A member and its object name, by which hosts and style sheets find it.
#define NAMED(member) member, #member

void ZuSBEFram::createAction()
{
    // The order matters: createMenus puts m_acSetGuildLineAT, a plain action, into its menu, and
    // onThemeChanged looks up the draw methods, which must have been registered by then.
    createPlainActions();
    createMenus();
    createRadios();
    onThemeChanged();

    m_comboBoxInOutHoopState = new QComboBox(m_pMainToolBar);
    m_comboBoxInOutHoopState->setObjectName("m_comboBoxInOutHoopState");
    m_comboBoxInOutHoopState->addItems({"外箍", "内箍"});
    m_pInOutHoopComboAc = holderOf(m_comboBoxInOutHoopState);
    // Connected after the items are added, because the first item moves the index from -1 to 0 and
    // would already call the handler. It gets 0 for 外箍 and 1 for 内箍, so the order of the items
    // counts.
    connect(m_comboBoxInOutHoopState, qOverload<int>(&QComboBox::currentIndexChanged), this,
            [this](int index) {
                // Text still being typed is settled first; if it is refused, the new choice isn't
                // applied.
                if (settleTypedText())
                    onHoopTypeChanged(index);
            });
}

void ZuSBEFram::createPlainActions()
{
    // The action is a reference to the member pointer, so the loop below fills the member itself.
    // NAMED supplies the first two fields of a row: NAMED(m_acMark) gives m_acMark and "m_acMark".
    const struct
    {
        QAction*& action;
        const char* name;
        QString caption;
        int command;
        Slot slot = nullptr; // none: it only starts the command
    } rows[] = {
        {NAMED(m_acSelectSection), kCaptionChooseSection, kNoCommand, &F::acSelectSection},
        {NAMED(m_acSaveTemplate), kCaptionSaveTemplate, kNoCommand, &F::acSaveTemplate},
        {NAMED(m_acSelect), kCaptionSelect, CmdRoot, &F::selectExecute},
        {NAMED(m_acSetGuildLineAT), kCaptionAutoGuideLines, CmdGuideLineAutoOffset},
        {NAMED(m_acSetElevation), kCaptionSetElevation, CmdSetElevation, &F::acSetElevation},
        {NAMED(m_acMark), kCaptionShowLabels, kNoCommand, &F::acMarkExecute},
        {NAMED(m_acDelete), kCaptionDelete, kNoCommand, &F::acDeleteExecute},
        {NAMED(m_acClear), kCaptionClearBars, CmdClearBars},
        {NAMED(m_acSetPolyLine), kCaptionDashedSides, CmdSetPolyLine},
        {NAMED(m_acSetAlignPolyLine), kCaptionAlignmentSides, CmdSetAlignPolyLine},
        {NAMED(m_acAddVirtualPolyLine), kCaptionAddSide, CmdAddVirtualPolyLine},
        {NAMED(m_acArrangeTieBar), kCaptionTieBars, CmdTieBars},
        {NAMED(m_acDeFineGrid), kCaptionDefineGrid, kNoCommand, &F::acEditGridExecute},
        {NAMED(m_acShowGrid), "隐藏网格", kNoCommand, &F::acShowGridExecute},
        {NAMED(m_acCancSel), kCaptionCancelSelection, kNoCommand, &F::selectExecute},
        {NAMED(m_acPointSetMultiCorner), kCaptionCornerBars, CmdCornerBars},
        {NAMED(m_acSetSideBar), kCaptionSideBars, CmdSideBars},
        {NAMED(m_acPointAlignBar), kCaptionAlignBars, CmdAlignBar},
        {NAMED(m_acSwitchPointBarPileState), kCaptionSwitchPile, CmdSwitchPileState},
        {NAMED(m_acSwitchCornerBarType), kCaptionSwitchCorner, CmdSwitchCornerBarType},
        {NAMED(m_acSwitchInOutHoopState), kCaptionSwitchHoop, CmdSwitchInOutHoop,
         &F::acSwitchInOutHoopStateExecute},
        {NAMED(m_pResetInOutHoopStateAc), "重算内外箍", kNoCommand, &F::acResetInOutHoopStateExecute},
        {NAMED(m_acEditHook), kCaptionEditHook, CmdEditHook},
        {NAMED(m_acEndScale), kCaptionEditLineEnd, CmdLineEndBar},
    };
    for (const auto& row : rows) {
        row.action = new QAction(row.caption, m_pMainToolBar);
        makeTool(row.action, row.name, row.command, row.slot);
    }
    // These two belong to the first row, so they leave the main tool bar that the loop gave them
    // as parent.
    m_acSelectSection->setParent(m_pToolBar1);
    m_acSaveTemplate->setParent(m_pToolBar1);
    m_acDelete->setShortcut(QKeySequence::Delete);
    m_acCancSel->setEnabled(false);
}

void ZuSBEFram::makeTool(QAction* action, const char* name, int command, Slot slot)
{
    action->setObjectName(name);
    // Connected whether or not there is a command; only actions with one go on to be listed in
    // m_commandTools, with its id as their data. A null slot makes useTool start that command.
    connect(action, &QAction::triggered, this, [=, this] { useTool(action, slot); });
    if (command == kNoCommand)
        return;
    action->setData(command);
    m_commandTools.push_back(action);
}

// A tool bar shows the action of a menu as one button with a drop-down. That of a draw method starts the last one.
void ZuSBEFram::createMenus()
{
    m_pGuildLineMenu = new QMenu(m_pMainToolBar);
    m_pGuildLineMenu->addAction(m_acSetGuildLineAT);
    const auto makeMethods = [this](const auto& methods) {
        auto* menu = new QMenu(this);
        for (const DrawMethod& method : methods) {
            auto* tool = new QAction(method.caption, m_pMainToolBar);
            makeTool(tool, method.name, method.command, nullptr);
            menu->addAction(tool);
        }
        return menu;
    };
    m_muPointSetDrawMethod = makeMethods(kPointMethods);
    m_muLineSetDrawMethod = makeMethods(kLineMethods);

    // Turns the menu's own action, which belongs to the menu, into a tool like the others. It is
    // registered after the entries of its menu, so for CmdPointBarRow and CmdLineBarRectangle,
    // which m_commandTools holds twice, the entry stands ahead of the button.
    const auto takeButton = [this](QMenu* menu, QAction*& button, const char* name, const QString& caption,
                                   int command, Slot slot = nullptr) {
        button = menu->menuAction();
        button->setText(caption);
        makeTool(button, name, command, slot);
    };
    takeButton(m_pGuildLineMenu, NAMED(m_acSetGuildLineMT), kCaptionManualGuideLines, CmdGuideLineOffset,
               &F::acSetGuildLineMTExecute);
    // The buttons start as the second entry of their tables: line for point bars, rectangle for
    // line bars.
    takeButton(m_muPointSetDrawMethod, NAMED(m_acPointDrawText), kCaptionLine, CmdPointBarRow);
    takeButton(m_muLineSetDrawMethod, NAMED(m_acLineDrawText), kCaptionRectangle, CmdLineBarRectangle);
}

void ZuSBEFram::createRadios()
{
    // A button group is exclusive by default: checking one radio of a pair unchecks the other,
    // whatever parents the two have in the tool bars.
    m_pBarKindGroup = new QButtonGroup(this);
    m_pHoopStraightGroup = new QButtonGroup(m_pMainToolBar);
    m_pDirectionGroup = new QButtonGroup(this);

    const struct
    {
        TQVRadioButton*& radio;
        const char* name;
        QString caption;
        Slot slot;
        QButtonGroup* group;
        QWidgetAction*& holder;
    } rows[] = {
        {NAMED(m_acPointBar), kCaptionPointBars, &F::acPointBarExecute, m_pBarKindGroup, m_pPointBarRadioAc},
        {NAMED(m_acLineBar), {}, &F::acLineBarExecute, m_pBarKindGroup, m_pLineBarRadioAc},
        {NAMED(m_acHoopBarSelect), kCaptionHoops, &F::acHoopBarSelect, m_pHoopStraightGroup,
         m_pHoopBarRadioAc},
        {NAMED(m_acStraightSelect), kCaptionStraightBars, &F::acStraightSelect, m_pHoopStraightGroup,
         m_pStraightRadioAc},
        {NAMED(m_acHorizontal), kCaptionHorizontal, &F::acHorizonExecute, m_pDirectionGroup,
         m_pHorizontalRadioAc},
        {NAMED(m_acVertical), kCaptionVertical, &F::acVerticalExecute, m_pDirectionGroup, m_pVerticalRadioAc},
    };
    for (const auto& row : rows) {
        row.radio = new TQVRadioButton(row.caption, this);
        row.radio->setObjectName(row.name);
        row.group->addButton(row.radio);
        row.holder = holderOf(row.radio);
        row.radio->setFocusPolicy(Qt::TabFocus); // as the buttons beside it
        // Uses clicked rather than toggled, so a radio that is checked by code doesn't run its
        // slot. The radio and slot are copied, as the rows are gone when the function returns.
        connect(row.radio, &QAbstractButton::clicked, this,
                [this, radio = row.radio, slot = row.slot] { useTool(radio, slot); });
    }
    m_acPointBar->setContentsMargins(kKindRadioMargins);
    m_acLineBar->setContentsMargins(kKindRadioMargins);
    // Makes hoops the first choice of this pair; its slot doesn't run, as this isn't a click.
    m_acHoopBarSelect->setChecked(true);
}

#undef NAMED

// The holder owns the widget, which has no parent while no tool bar shows it.
QWidgetAction* ZuSBEFram::holderOf(QWidget* widget)
{
    auto* holder = new QWidgetAction(m_pMainToolBar);
    holder->setDefaultWidget(widget);
    return holder;
}

void ZuSBEFram::onThemeChanged()
{
    const auto showIcons = [this](const auto& methods) {
        for (const DrawMethod& method : methods)
            toolOf(method.command)->setIcon(createSvgIcon(method.icon, kIconSize));
    };
    showIcons(kPointMethods);
    showIcons(kLineMethods);
}

void ZuSBEFram::setAllMenuEnable(bool enabled)
{
    // The tools for dashed sides and for adding a side are left out because upgradeActionEnabled
    // rules them by m_bEdgeToolsEnabled, so disabling the menus doesn't turn them off. The
    // switches of pile, corner and hoop state aren't in the list either.
    const QList<QAction*> actions = {
        m_acSelect,     m_acSetGuildLineMT, m_acSetGuildLineAT,   m_acMark,
        m_acDelete,     m_acClear,          m_acSetAlignPolyLine, m_acDeFineGrid,
        m_acShowGrid,   m_acCancSel,        m_acPointDrawText,    m_acPointSetMultiCorner,
        m_acSetSideBar, m_acPointAlignBar,  m_acLineDrawText,     m_acArrangeTieBar,
        m_acEditHook,   m_acEndScale,       m_acSetElevation};
    // The methods are added from their menus; the two buttons that open these menus are in the
    // list above.
    for (QAction* action : actions + m_muPointSetDrawMethod->actions() + m_muLineSetDrawMethod->actions())
        action->setEnabled(enabled);
    m_acPointBar->setEnabled(enabled);
    m_acLineBar->setEnabled(enabled);
    enableBizTypeRadios(enabled);
    m_pBarInfoFrame->enableKinds(enabled);

    // Comes after the blanket enabling, so that the refresh from the selection has the last word
    // over it.
    if (enabled)
        doAfterSelectBars();
    upgradeActionEnabled();
}

void ZuSBEFram::enableBizTypeRadios(bool enabled)
{
    for (TQVRadioButton* radio : {m_acHoopBarSelect, m_acStraightSelect, m_acHorizontal, m_acVertical})
        radio->setEnabled(enabled);
}

void ZuSBEFram::upgradeActionEnabled()
{
    m_acSetPolyLine->setEnabled(m_bEdgeToolsEnabled);
    m_acAddVirtualPolyLine->setEnabled(m_bEdgeToolsEnabled);
}

void ZuSBEFram::setDeleteShortCut(bool on)
{
    // Switching off takes away both the key and the action, so Delete is left to the widget that
    // has the focus. An empty sequence means no shortcut.
    m_acDelete->setShortcut(on ? QKeySequence(QKeySequence::Delete) : QKeySequence());
    m_acDelete->setEnabled(on);
    // Only switching on moves the focus; switching off leaves it where it is.
    if (on)
        m_pBarViewer->setFocus(Qt::OtherFocusReason);
}

void ZuSBEFram::setElevAcChecked(bool checked)
{
    // setChecked doesn't emit triggered, the signal that makeTool listens to, so showing the state
    // doesn't start the command.
    m_acSetElevation->setChecked(checked);
}
