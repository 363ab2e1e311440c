// The actions and radios: how they are made, and when they are enabled.

#include "SectionBarEdit/ZuSBEFram.h"

#include "SectionBarEdit/SvgIcons.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/WindowTexts.h"

#include <QButtonGroup>
#include <QMenu>
#include <QWidgetAction>

namespace {

using F = ZuSBEFram;

constexpr QMargins kKindRadioMargins(0, 0, 6, 0);

} // namespace

// A member and its object name, by which hosts and style sheets find it.
#define NAMED(member) member, #member

void ZuSBEFram::createAction()
{
    createPlainActions();
    createMenus();
    createRadios();
    onThemeChanged();

    m_comboBoxInOutHoopState = new QComboBox(m_pMainToolBar);
    m_comboBoxInOutHoopState->setObjectName("m_comboBoxInOutHoopState");
    m_comboBoxInOutHoopState->addItems({"外箍", "内箍"});
    m_pInOutHoopComboAc = holderOf(m_comboBoxInOutHoopState);
    connect(m_comboBoxInOutHoopState, qOverload<int>(&QComboBox::currentIndexChanged), this,
            [this](int index) {
                if (settleTypedText())
                    onHoopTypeChanged(index);
            });
}

void ZuSBEFram::createPlainActions()
{
    const struct
    {
        QAction*& action;
        const char* name;
        QString caption;
        Slot slot;
    } rows[] = {
        {NAMED(m_acSelectSection), kCaptionChooseSection, &F::acSelectSection},
        {NAMED(m_acSaveTemplate), kCaptionSaveTemplate, &F::acSaveTemplate},
        {NAMED(m_acSelect), kCaptionSelect, &F::acSelect},
        {NAMED(m_acSetGuildLineAT), kCaptionAutoGuideLines, &F::acSetGuildLineATExecute},
        {NAMED(m_acSetElevation), kCaptionSetElevation, &F::acSetElevation},
        {NAMED(m_acMark), kCaptionShowLabels, &F::acMarkExecute},
        {NAMED(m_acDelete), kCaptionDelete, &F::acDeleteExecute},
        {NAMED(m_acClear), kCaptionClearBars, &F::acClearExecute},
        {NAMED(m_acSetPolyLine), kCaptionDashedSides, &F::acSetPolyLineExecute},
        {NAMED(m_acSetAlignPolyLine), kCaptionAlignmentSides, &F::acSetAlignPolyLineExecute},
        {NAMED(m_acAddVirtualPolyLine), kCaptionAddSide, &F::acAddVirtualPolyLineExecute},
        {NAMED(m_acArrangeTieBar), kCaptionTieBars, &F::acArrangeTieBarExecute},
        {NAMED(m_acDeFineGrid), kCaptionDefineGrid, &F::acEditGridExecute},
        {NAMED(m_acShowGrid), "隐藏网格", &F::acShowGridExecute},
        {NAMED(m_acCancSel), kCaptionCancelSelection, &F::acCancleSelect},
        {NAMED(m_acPointDrawPoint), kCaptionPoint, &F::acPointBarPointExecute},
        {NAMED(m_acPointDrawLine), kCaptionLine, &F::acPointBarlineExecute},
        {NAMED(m_acPointDraw3PtArc), kCaptionArc, &F::acPointBar3dArcExecute},
        {NAMED(m_acPointDraw3PtCir), kCaptionCircle, &F::acPointBar3PtCirExecute},
        {NAMED(m_acPointSetMultiCorner), kCaptionCornerBars, &F::acSetMultiCornerExecute},
        {NAMED(m_acSetSideBar), kCaptionSideBars, &F::acSetSideBarExecute},
        {NAMED(m_acPointAlignBar), kCaptionAlignBars, &F::acAlignBarExecute},
        {NAMED(m_acSwitchPointBarPileState), kCaptionSwitchPile, &F::acSwitchPointBarPileStateExecute},
        {NAMED(m_acSwitchCornerBarType), kCaptionSwitchCorner, &F::acSwitchCornerBarTypeExecute},
        {NAMED(m_acSwitchInOutHoopState), kCaptionSwitchHoop, &F::acSwitchInOutHoopStateExecute},
        {NAMED(m_pResetInOutHoopStateAc), "重算内外箍", &F::acResetInOutHoopStateExecute},
        {NAMED(m_acLineDrawLine), kCaptionLine, &F::acLineBarlineExecute},
        {NAMED(m_acLineDrawRect), kCaptionRectangle, &F::acLineBarRectExecute},
        {NAMED(m_acLineDraw3PtArc), kCaptionArc, &F::acLineBar3dArcExecute},
        {NAMED(m_acLineDraw3PtCir), kCaptionCircle, &F::acLineBar3dCirExecute},
        {NAMED(m_acEditHook), kCaptionEditHook, &F::acLineBarEditHookExecute},
        {NAMED(m_acEndScale), kCaptionEditLineEnd, &F::addLineBarEndScaleExecute},
    };
    for (const auto& row : rows) {
        row.action = new QAction(row.caption, m_pMainToolBar);
        row.action->setObjectName(row.name);
        connect(row.action, &QAction::triggered, this,
                [this, action = row.action, slot = row.slot] { useTool(action, slot); });
    }
    m_acSelectSection->setParent(m_pToolBar1);
    m_acSaveTemplate->setParent(m_pToolBar1);
    m_acDelete->setShortcut(QKeySequence::Delete);
    m_acCancSel->setEnabled(false);
}

// A tool bar shows the action of a menu as one button with a drop-down.
void ZuSBEFram::createMenus()
{
    m_pGuildLineMenu = new QMenu(m_pMainToolBar);
    m_pGuildLineMenu->addAction(m_acSetGuildLineAT);
    m_muPointSetDrawMethod = new QMenu(this);
    m_muPointSetDrawMethod->addActions(
        {m_acPointDrawPoint, m_acPointDrawLine, m_acPointDraw3PtArc, m_acPointDraw3PtCir});
    m_muLineSetDrawMethod = new QMenu(this);
    m_muLineSetDrawMethod->addActions(
        {m_acLineDrawLine, m_acLineDrawRect, m_acLineDraw3PtArc, m_acLineDraw3PtCir});

    const auto takeButton = [this](QMenu* menu, QAction*& button, const char* name, const QString& caption,
                                   Slot slot) {
        button = menu->menuAction();
        button->setObjectName(name);
        button->setText(caption);
        connect(button, &QAction::triggered, this, [=, this] { useTool(button, slot); });
    };
    takeButton(m_pGuildLineMenu, NAMED(m_acSetGuildLineMT), kCaptionManualGuideLines,
               &F::acSetGuildLineMTExecute);
    takeButton(m_muPointSetDrawMethod, NAMED(m_acPointDrawText), kCaptionLine, &F::acPointBarDrawTextExecute);
    takeButton(m_muLineSetDrawMethod, NAMED(m_acLineDrawText), kCaptionRectangle,
               &F::acLineBarDrawTextExecute);
}

void ZuSBEFram::createRadios()
{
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
        connect(row.radio, &QAbstractButton::clicked, this,
                [this, radio = row.radio, slot = row.slot] { useTool(radio, slot); });
    }
    m_acPointBar->setContentsMargins(kKindRadioMargins);
    m_acLineBar->setContentsMargins(kKindRadioMargins);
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
    const std::pair<QAction*, const char*> icons[] = {
        {m_acPointDrawPoint, ":/images/platform/Plinor_DrawPoint(16).svg"},
        {m_acPointDrawLine, ":/images/platform/Plinor_DrawLine(16).svg"},
        {m_acPointDraw3PtArc, ":/images/platform/Plinor_Draw3PtArc(16).svg"},
        {m_acPointDraw3PtCir, ":/images/platform/Plinor_DrawCircle(16).svg"},
        {m_acLineDrawLine, ":/images/platform/Plinor_DrawLine(16).svg"},
        {m_acLineDrawRect, ":/images/platform/Plinor_DrawRect(16).svg"},
        {m_acLineDraw3PtArc, ":/images/platform/Plinor_Draw3PtArc(16).svg"},
        {m_acLineDraw3PtCir, ":/images/platform/Plinor_DrawCircle(16).svg"},
    };
    for (const auto& [action, path] : icons)
        action->setIcon(createSvgIcon(path, kIconSize));
}

void ZuSBEFram::setAllMenuEnable(bool enabled)
{
    const QList<QAction*> actions = {
        m_acSelect,     m_acSetGuildLineMT, m_acSetGuildLineAT,   m_acMark,
        m_acDelete,     m_acClear,          m_acSetAlignPolyLine, m_acDeFineGrid,
        m_acShowGrid,   m_acCancSel,        m_acPointDrawText,    m_acPointSetMultiCorner,
        m_acSetSideBar, m_acPointAlignBar,  m_acLineDrawText,     m_acArrangeTieBar,
        m_acEditHook,   m_acEndScale,       m_acSetElevation};
    for (QAction* action : actions + m_muPointSetDrawMethod->actions() + m_muLineSetDrawMethod->actions())
        action->setEnabled(enabled);
    m_acPointBar->setEnabled(enabled);
    m_acLineBar->setEnabled(enabled);
    enableBizTypeRadios(enabled);
    enableKindCombos(enabled);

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
    m_acDelete->setShortcut(on ? QKeySequence(QKeySequence::Delete) : QKeySequence());
    m_acDelete->setEnabled(on);
    if (on)
        m_pBarViewer->setFocus(Qt::OtherFocusReason);
}

void ZuSBEFram::setElevAcChecked(bool checked)
{
    m_acSetElevation->setChecked(checked);
}
