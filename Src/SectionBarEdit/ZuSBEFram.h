// The working window: tool bars, status bar, the canvas and the small editors that float over it.
// The form owns it; it owns all its widgets. It starts commands and shows what is selected, and leaves the
// work on the section to the canvas and the services. One source for each topic: ZuSBEFram_Xxx.cpp.
// Only hosts call syncSectionPoly, updataFramOnViewer, initActionCheckable, saveSnapState, readBarHistory,
// readDefaultHistory, doAfterSelectedPointBars, doAfterSelectedLineBars, updateHoopBar, setElevEditVisible and
// hookLengthChange.

#pragma once

#include "DomainModel/ZuSBECommonData/ZuSBEBarType.h"
#include "DomainModel/ZuSBELabel/ZuSBELabelTypes.h"
#include "Geometry/CBox2.h"
#include "Geometry/CVec2.h"
#include "Rebar/ZuRebarTypes.h"
#include "SectionBarEdit/EditLableLineEdit.h"
#include "SectionBarEdit/ZuSBEStartEndFrame.h"
#include "Widgets/VestraControls.h"

#include <QMainWindow>

#include <cstdint>
#include <set>
#include <string>
#include <vector>

class BarInfoEditor;
class HookEditor;
class QButtonGroup;
class QLabel;
class QWidgetAction;
class ZuSBEBarEO;
class ZuSBEForm;
class ZuSBEPointBarEO;
class ZuSBEViewer;
class ZuStatusOptionButton;
struct ZuBarKindHistory;

class ZuSBEFram : public QMainWindow
{
    Q_OBJECT

public:
    explicit ZuSBEFram(QWidget* parent = nullptr);
    ~ZuSBEFram() override;

    // The member. The form calls resetProp, resetToolBarByElementType, cancelCmdExecute and syncAllData.
    void resetProp(pelk::IElement* element, EnElmentType elementType);
    void syncAllData(pelk::IElement* element);
    void syncSectionPoly();
    void cacheSectionEditForm(ZuSBEForm* form) { m_pSectionEditForm = form; }
    void setSubEntIndex(int index) { m_nSubEntIndex = index; }
    void setForbiddenEdit(bool forbidden); // on until the host clears it
    EnElmentType getElementType() const { return m_nElementType; }
    ZuSBEPointBarType getPointBarType() const; // horizontal unless the member is line-like
    std::int64_t nCurrentRealSubType() const { return -1; }
    void beforeSelectSection() {}
    void innerSaveTemplate(QString&, int&) {}

    // Widgets
    ZuSBEViewer* getBarViewer() const { return m_pBarViewer; }
    VestraToolBar* getMainToolBar() const { return m_pMainToolBar; }
    QAction* getMarkAction() const { return m_acMark; }
    ZuSBEStartEndFrame* getStartEndFrame() const { return m_pStartEndFrame; }
    ZuSBEStartEndFrame* getBarInfoFrame() const;
    ZuSBEStartEndFrame* getEditHookFrame() const;
    QFrame* getEditHook() const { return getEditHookFrame(); }
    VestraLineEdit* getEndEdit() const { return m_pEndEdit; }
    VestraLineEdit* getElevEdit() const { return m_pElevEdit; }
    QLineEdit* getBarEdit() const { return m_pBarEdit; }
    QLineEdit* getEditLabel() const { return m_pEditLable; }
    void updataFramOnViewer();
    bool eventFilter(QObject* watched, QEvent* event) override;

    // Actions
    void initActionCheckable(); // until the host calls it, no action can show that its command runs
    void clearActionCheckedState();
    void setAllMenuEnable(bool enabled); // enabling also refreshes from the selection: not in loops
    void upgradeActionEnabled();
    void updateEnabled() {}
    void setDeleteShortCut(bool on);
    void setElevAcChecked(bool checked);

    // Tool bars. All rows end up hidden: the host shows the main one, the choice of a bar kind the others.
    void resetToolBarByElementType(EnElmentType elementType);
    void resetColumnToolBar();
    void resetCustomLineToolBar();
    void resetRFToolBar();
    void setSpaceWidgetsNull(); // for the window's end: it forgets its spacers

    // Commands
    void execute(int id, int param);
    void cancelCmdExecute();
    void selectExecute(); // back to selecting, with nothing selected

    // Status bar: the snap toggles are kept for each document
    void loadSnapState();
    void saveSnapState();
    bool getDynamicFlag() const { return m_bDynamicFlag; }
    void setDynamicInputEnabled(bool enabled);
    void setDynamicInputForEnd(bool forEnd); // forced on while an end bar is drawn, then as stored

    // Pop-up menus, grid and labels. The menus are modal; positions are those on the screen.
    void showPointPopup(const QPoint& position);
    void showLinePopup(const QPoint& position);
    void initShowGridBeforePopup();
    void resetMark();
    void setBarLabelActionText(bool labelsVisible); // the caption alone
    bool getAxisVisible() const { return m_bAxisVisible; }
    bool getGroupLableVisible() const { return m_bGroupLableVisible; }

    // Applies what is being typed, over a label or into the description box, or refuses it with a message. Nothing
    // else may happen before. False: refused.
    bool settleTypedText();

    // Bar descriptions
    void readBarHistory(pelk::IElement* element);
    void readDefaultHistory(ZuBarKindHistory& pointBars, ZuBarKindHistory& lineBars,
                            EnElmentType elementType);
    // Makes the combo's text that of new bars, and of the selected ones if it was typed or chosen for them.
    // False, after a message, when it can't be read.
    bool tryActiveBarInfo();
    bool updateCurrentBarInfoRecord(); // for new bars only, and without a message
    void updateActiveBar() {}
    void updateBarinfoEditText();                          // a "?" gives way to the last description
    bool finishEditeStateBarInfoFrame(QMouseEvent* event); // a press elsewhere; false: the text was refused
    static QString getBarsInfoString(const std::vector<ZuSBEBarEO*>& bars); // "2C20+2C20+1C22"
    int getContainStartEndPoint() const;                                    // 0 none, 1 end, 2 start, 3 both

    // Selection
    void doAfterSelectBars(); // shows the kind and the description of the selected bars
    void doAfterSelectBarsForNormal();
    void doAfterSelectBarsForCustomer();
    void doAfterSelectBarsForRF();
    void doAfterSelectedPointBars();
    void doAfterSelectedLineBars();
    void doClearAllBars(); // asks first
    void hoopStraightBarChange(bool hoop);
    void updateHoopBar();

    // In-place editors. Boxes are in world coordinates.
    void setBarAreaPosition(const QString& text, const hxr::CBox2<double>& box, bool show);
    void setEditAreaPosition(const QString& text, const hxr::CBox2<double>& box, bool show);
    void setEditAreaPositionVert(const QString& text, const hxr::CBox2<double>& box,
                                 ZuSBETextDirection direction, bool show);
    // While one of these is shown, the canvas hands its keys to the running command.
    void setEndEditVisible(bool show);
    void setElevEditVisible(bool show);
    void setEditHookVisible(bool show);

    // Hook editor
    void setHookEditPosition(bool show, const hxr::CVec2<double>& point, const QString& angle,
                             const QString& length, bool ofHoop, bool ofOpenBar);
    bool getModifyHookInfo(QString& angle, QString& length) const;
    bool checkHookLengthValid(const QString&, bool showMessage); // always of the text in the editor
    bool checkCurHookLength();
    void setHookLengthState();
    bool hookLengthChange(); // answers whether the editor is shown

signals:
    void dock(); // never emitted

public slots:
    // The host connects the canvas's doCommandChanged and sigResetActionState to these two.
    void responseCommandChanged(int commandID);
    void slotResetActionState();
    void showMousePos(const std::wstring& mousePos);
    void showPopupMenu(const QPoint& position);
    void setcomBoxPointSelectBarKindEnable();
    // The tools of one bar kind. Call both, one with true and one with false.
    void setPointBarVisible(bool visible);
    void setLineBarVisiable(bool visible);

protected:
    void mousePressEvent(QMouseEvent* event) override;
    void paintEvent(QPaintEvent* event) override;

private slots:
    // Actions that do more than start their command
    void acSwitchInOutHoopStateExecute();
    void acSetGuildLineMTExecute();
    void acSetElevation();

    // The other actions and the radios
    void acSelectSection() {}
    void acSaveTemplate() {}
    void acDeleteExecute();
    void acMarkExecute();
    void acEditGridExecute();
    void acShowGridExecute();
    void acResetInOutHoopStateExecute();
    void acPointBarExecute();
    void acLineBarExecute();
    void acHoopBarSelect();
    void acStraightSelect();
    void acHorizonExecute() { choosePointBarType(HorizontalPointBar); }
    void acVerticalExecute() { choosePointBarType(VerticalPointBar); }
    void onHoopTypeChanged(int);
    void onThemeChanged();

    // Snap toggles
    void acMidSnapExecute();
    void acOrthoSnapExecute();
    void acVertPerSnapExecute();
    void acDynInputSnapExecute();

    // Floating editors
    void hideStarEndVisible() { m_pStartEndFrame->hide(); }
    void doStarEndClick();

private:
    struct SelectedBars;
    using StandsAlone = bool (*)(const ZuSBEPointBarEO*); // its text can't be joined to those of other bars
    using Slot = void (ZuSBEFram::*)();

    // Construction
    void setupUi();
    void createToolBar();
    void createAction();
    void createPlainActions();
    void createMenus();
    void makeTool(QAction* action, const char* name, int command, Slot slot);
    void createRadios();
    void creatSpaceWidgets();
    void creatSpaceWidget(QWidgetAction*& action, QWidget*& widget);
    void createStatusBar();
    void createSBEViewFrame();
    void createZuSBEStartEndFrame();
    QWidgetAction* holderOf(QWidget* widget);

    // Tool bars
    void fillToolBar(QToolBar* row, std::initializer_list<QAction*> actions); // null is a separator
    void fillMainToolBar(std::initializer_list<QAction*> ownActions);         // after those of all members
    void nameDrawMethodButtons();
    void resetToolStates();
    void showToolsOf(ZuSBEBarType kind);
    void arrangeRows(ZuSBEBarType shownKind);
    void enableBizTypeRadios(bool enabled);

    // Commands
    void useTool(QObject* tool,
                 Slot slot); // all actions and radios come this way; no slot: it starts its command
    void showChosenTools();
    bool laysPointBars(const QObject* tool) const;
    QAction* toolOf(int commandID) const;         // null: none
    QAction* methodButtonOf(QAction* tool) const; // null unless it is a draw method
    void startCommand(int id, int param = 0);     // with its tool's preparations
    void checkActionsOf(int commandID);
    void prepareDynamicInput(const QAction* action);
    void setBizTypeOfNewBars(ZuSBEBarType kind, int bizType);

    // Status bar and pop-up menus
    void showPrompt();
    void applyDynamicInputToggle();
    void showPopup(const QPoint& position, const QList<QAction*>& ownActions);
    void showGroupLabels(bool visible);

    // Selection
    std::vector<ZuSBEBarEO*> selectedBars() const;
    void clearSelection();
    void recalculate();
    void showSelection(const SelectedBars& selected, StandsAlone standsAlone);
    void showSelectionWithFixedTypes(StandsAlone standsAlone);
    void showSelectedPointBars(const SelectedBars& selected, StandsAlone standsAlone);
    void showSelectedLineBars(const SelectedBars& selected);
    void showPointBarType(ZuSBEPointBarType type); // in the radios, and for new bars
    void showLineBarType(int bizType);
    void choosePointBarType(ZuSBEPointBarType type); // for the selected bars too

    // Floating editors
    void showStarEnd();
    void placeStartEndFrame();
    void placeLabelEditor(EditLableLineEdit* editor, const QString& text, const hxr::CBox2<double>& box,
                          const QPoint& shift, bool show);
    void setCommandEditorVisible(QWidget* editor, bool show);
    void hideEditor(QWidget* editor);

    pelk::IElement* m_pElement = nullptr;
    ZuSBEForm* m_pSectionEditForm = nullptr;
    EnElmentType m_nElementType = Elment_None;
    int m_nSubEntIndex = 0;
    ZuSBEPointBarType m_nPointBarType = HorizontalPointBar;
    bool m_bEdgeToolsEnabled = true;
    bool m_bDynamicFlag = false;
    bool m_bGroupLableVisible = false;
    bool m_bAxisVisible = true;
    bool m_bPopupShowing = false;

    // Tool-bar rows, from the top. All widgets and actions below are children of the window or of its children.
    VestraToolBar* m_pToolBar1 = nullptr; // civil air defence
    VestraToolBar* m_pMainToolBar = nullptr;
    VestraToolBar* m_pToolBar3 = nullptr; // point bars of line-like members
    VestraToolBar* m_pToolBar4 = nullptr; // their line bars
    std::set<QAction*> m_setSeparators;
    std::vector<QAction*> m_commandTools; // the data of each is the id of its command
    QWidgetAction *m_pSpaceAction1{}, *m_pSpaceAction2{}, *m_pSpaceAction3{};
    QWidget *m_pSpaceWidget1{}, *m_pSpaceWidget2{}, *m_pSpaceWidget3{};

    // Actions for both kinds of bars
    QAction *m_acSelectSection{}, *m_acSaveTemplate{}, *m_acSelect{}, *m_acCancSel{};
    QAction *m_acMark{}, *m_acDelete{}, *m_acClear{}, *m_acDeFineGrid{}, *m_acShowGrid{}, *m_acSetElevation{};
    QAction *m_acSetPolyLine{}, *m_acSetAlignPolyLine{}, *m_acAddVirtualPolyLine{};
    QMenu* m_pGuildLineMenu = nullptr;
    QAction *m_acSetGuildLineMT{}, *m_acSetGuildLineAT{};

    // Actions for point bars. The menu's own action is the button that names the last draw method.
    QMenu* m_muPointSetDrawMethod = nullptr;
    QAction* m_acPointDrawText = nullptr;
    QAction *m_acPointSetMultiCorner{}, *m_acSetSideBar{}, *m_acPointAlignBar{};
    QAction *m_acSwitchPointBarPileState{}, *m_acSwitchCornerBarType{};

    // Actions for line bars
    QMenu* m_muLineSetDrawMethod = nullptr;
    QAction* m_acLineDrawText = nullptr;
    QAction *m_acArrangeTieBar{}, *m_acEditHook{}, *m_acEndScale{};
    QAction *m_acSwitchInOutHoopState{}, *m_pResetInOutHoopStateAc{};
    QComboBox* m_comboBoxInOutHoopState = nullptr;
    QWidgetAction* m_pInOutHoopComboAc = nullptr;

    // Pairs of radios, and the actions that carry them into a tool bar
    QButtonGroup *m_pBarKindGroup{}, *m_pHoopStraightGroup{}, *m_pDirectionGroup{};
    TQVRadioButton *m_acPointBar{}, *m_acLineBar{};
    TQVRadioButton *m_acHoopBarSelect{}, *m_acStraightSelect{};
    TQVRadioButton *m_acHorizontal{}, *m_acVertical{};
    QWidgetAction *m_pPointBarRadioAc{}, *m_pLineBarRadioAc{};
    QWidgetAction *m_pHoopBarRadioAc{}, *m_pStraightRadioAc{};
    QWidgetAction *m_pHorizontalRadioAc{}, *m_pVerticalRadioAc{};

    // Status bar
    TQVStatusBar* m_pStatusBar = nullptr;
    ZuStatusOptionButton *m_pOrthoBtn{}, *m_pMidBtn{}, *m_pVertPerBtn{}, *m_acDynInputSnap{};
    QLabel *m_pCoordLabel{}, *m_pInfoLabel{};
    int m_nLongestMousePos = 0; // in letters

    // The canvas and the editors over it
    ZuSBEViewer* m_pBarViewer = nullptr; // null only while the window is built or destroyed
    VestraLineEdit *m_pEndEdit{}, *m_pElevEdit{};
    EditLableLineEdit *m_pBarEdit{}, *m_pEditLable{};
    ZuSBEStartEndFrame* m_pStartEndFrame = nullptr;
    VestraCheckBox *m_pCheckStart{}, *m_pCheckEnd{};
    HookEditor* m_pHookEditor = nullptr;
    BarInfoEditor* m_pBarInfoFrame = nullptr;
};
