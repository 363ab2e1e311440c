// The canvas: it shows the section, hands the mouse to the running command in world coordinates, and is the one
// door through which commands are started and ended. The frame owns it; it owns all objects of the open editor.
// It is locked at first: until setForbiddenEdit(false) only zoom and pan work.
// Only hosts call enterToSetConerBar and getBarBuilder.

#pragma once

#include "DomainModel/InputObject/ZuSBECreateBarContext.h"
#include "DomainModel/ZuSBELabel/ZuSBELabelTypes.h"
#include "Drawing/IK2DViewerProxy.h"
#include "Drawing/KCoordTrans.h"
#include "Drawing/KPaintBuffer.h"
#include "SectionBarEdit/Commands/ZuSBECmdId.h"
#include "Widgets/TQVCursorManager.h"

#include <QHash>
#include <QWidget>

#include <functional>
#include <memory>
#include <string>
#include <vector>

class IZuSBEBarBuilder;
class QLineEdit;
class ZuSBEAppService;
class ZuSBEBaseCmdState;
class ZuSBECommandFactory;
class ZuSBEContext;
class ZuSBEDynamicInput;
class ZuSBEFram;
class ZuSBEHitServer;
class ZuSBEPolygonManager;
class ZuSBERootCmdStatetate;
class ZuSBESectionBarEO;
class ZuSBESelectableObj;
class ZuSBEViewModel;
class ZuSBEViewObjectScene;
struct ZuSBECmdInfo;
enum CommandTrait : unsigned;
namespace pelk {
class IElement;
}

extern bool g_bIsNeedZommall; // the next paint zooms to the whole section

class ZuSBEViewer : public QWidget, public IK2DViewerProxy
{
    Q_OBJECT
    Q_INTERFACES(IK2DViewerProxy)

public:
    // Gets the typed text, and whether to apply it (Enter) or to go on (Tab). True: the section was changed.
    using AcceptParamEdit = std::function<bool(QString, bool)>;
    using AfterParamEdit = std::function<void()>;

    explicit ZuSBEViewer(ZuSBEFram* parent); // without a frame it has no facade, scene or commands
    ~ZuSBEViewer() override;

    // Commands. Each of these can end the running one, also if that calls it: its state lives until it returns.
    void execute(int id, int param); // ZuSBECmdId; the parameter goes to the new state
    void setCmdState(std::unique_ptr<ZuSBEBaseCmdState> state); // null cancels once
    void endRunningCommand(); // at whatever step it stands; the text of a label is dropped
    bool leaveEditor();       // of the running command, as ZuSBEBaseCmdState::leaveEditor
    void enterToSetConerBar();
    void deleteSelected();
    ZuSBEBaseCmdState* getRootCmdState() const;
    int runningCmdId() const; // of the root's sub-state; CmdRoot when there is none
    QString promptMsg() const;
    void setRepeatCmdInfo(ZuSBECommandFactory* factory, int param);
    void snapSelectableObj(ZuSBESelectableObj*); // the states forget what they have picked
    void setPointBarLayerState();
    void setLineBarLayerState();

    // Editing a label in place. The point is not used.
    void bindModifyBarLabelCommand(const hxr::CVec2<double>* point, ZuSBESelectableObj* label);
    void bindModifyEditLabelCommand(const hxr::CVec2<double>* point, ZuSBESelectableObj* label);
    void bindModifyEndLabelCommand(const hxr::CVec2<double>* point, ZuSBESelectableObj* label);
    void bindModifyPolyLabelCommand(const hxr::CVec2<double>* point, ZuSBESelectableObj* label);
    void setLocateEditLabelType(ZuSBEEditLabelType type); // opens the editor of the first such label
    void setOnAcceptParamEdit(AcceptParamEdit callback) { m_onAcceptParamEdit = std::move(callback); }
    void setAfterParamEdit(AfterParamEdit callback) { m_afterParamEdit = std::move(callback); }
    AcceptParamEdit getOnAcceptParamEdit() const { return m_onAcceptParamEdit; }
    AfterParamEdit getAfterParamEdit() const { return m_afterParamEdit; }
    void paramEditKeyDown(QLineEdit* edit, QKeyEvent* event);
    void setBarAreaPosition(const QString& text, const hxr::CBox2<double>& box, bool show);
    void setEditAreaPosition(const QString& text, const hxr::CBox2<double>& box, bool show);
    void setEditAreaPositionVert(const QString& text, const hxr::CBox2<double>& box,
                                 ZuSBETextDirection direction, bool show);

    // New bars, with the current description. Without bar texts each bar gets that of the description's first.
    ZuSBECreateBarContext createBarContext(const QString& formula, const QStringList& formulas,
                                           const QStringList& barTexts) const;
    ZuSBECreateBarState getBarState() const;
    ZuSBECreateBarContext& getDefaultCreateBarContext() { return m_defaultCreateBarContext; }
    double getCurrenDiameter() const;
    int startEndFlag() const
    {
        return m_nStartEndFlag;
    } // ends of a row with a bar: 0 none, 1 end, 2 start, 3 both
    void setStartEndFlag(int flag) { m_nStartEndFlag = flag; }

    // The section
    bool syncAllData(pelk::IElement* element); // loads it anew
    void calcAndSaveSectionEditData();         // recalculates it; every view object is made anew

    // The objects of the open editor
    ZuSBEFram* getZuSBEFram() const { return m_pParent; }
    ZuSBEAppService* getAppService() const { return m_pAppService.get(); }
    ZuSBEViewModel* getViewModel() const;
    ZuSBESectionBarEO* getSectionBarEO() const;
    ZuSBEPolygonManager* getPolyongManger() const;
    IZuSBEBarBuilder* getBarBuilder() const;
    ZuSBEContext* getSBEContext() const;
    ZuSBEViewObjectScene* getViewObjScene() const { return m_pViewObjScene.get(); }
    ZuSBEHitServer* getHitServer() const { return m_pHitServer.get(); }
    ZuSBEDynamicInput* getDynamicInput() const { return m_pDynamicInput.get(); }
    void creatDynamicInput();

    // Switches; the frame sets them, the drawing commands read them.
    bool ortho() const { return m_bOrtho; }
    void ortho(bool on) { m_bOrtho = on; }
    bool mitPtHit() const { return m_bMidPtHit; }
    void mitPtHit(bool on) { m_bMidPtHit = on; }
    bool vertPtHit() const { return m_bVertPtHit; }
    void vertPtHit(bool on) { m_bVertPtHit = on; }
    bool autoAlignBar() const { return m_bAutoAlignBar; }
    void autoAlignBar(bool on) { m_bAutoAlignBar = on; }
    bool isDynDraw() const { return m_bDynDraw; } // the last point was typed; the commands clear it
    void setDynDraw(bool typed) { m_bDynDraw = typed; }
    bool isForbiddenEdit() const; // also once the host has removed the member
    void setForbiddenEdit(bool forbidden) { m_bForbiddenEdit = forbidden; }

    // The picture
    KCoordTrans* coordTrans() { return &m_coordTrans; }
    const KCoordTrans* coordTrans() const { return &m_coordTrans; }
    HDC hdc() const { return m_paintBuffer.dc(); } // between two paints it still measures text
    WId handle() const { return winId(); }
    hxr::CVec2<double> CusMousePos() const { return m_ptMouseWorld; }
    bool isBarGroupLabelsVisible() const;
    void setCursor(const int& cursor); // ZuSBECursorId

    // For the host
    bool WorldPtToScreenPt(double x, double y, QPoint& screenPoint) override;
    QHash<QString, QString> getAttributes(const QString& key) override; // the first map with this key
    void AddAttribute(const QString& key, const QString& value) { m_attributes.push_back({{key, value}}); }
    void ClearAllAttributes() { m_attributes.clear(); }

    // Without effect
    void setGuildLineOffset(const QString&) {}
    void syncSectionPoly() {}
    void autoGuildLineOffset() {}
    void beforePaint() {}

    bool eventFilter(QObject* target,
                     QEvent* event) override; // of the frame's end, hook and elevation editors

public slots:
    void setDynInputPoint(hxr::CVec2<double>& point); // acts like a left click there
    void onKeyDown(int key, bool& used);              // from the dynamic input
    void cancelExecute();

signals:
    void doShowMousePos(const std::wstring& text);
    void doCommandChanged(int id);
    void doSetCheckStarOrEnd();       // never emitted
    void sigResetActionState();       // a cancel has left the editor idle
    void sigOnEditValueKeyDown();     // never emitted
    void updateTopLeft(QPoint point); // never emitted
    void doPopupMenu(const QPoint& screenPoint);
    void polyChanged();
    void doPointSelectBarInfoEnable();

protected:
    bool event(QEvent* event) override;
    void paintEvent(QPaintEvent* event) override;
    void resizeEvent(QResizeEvent* event) override;
    void wheelEvent(QWheelEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent* event) override;
    void keyPressEvent(QKeyEvent* event) override;
    void refreshDrawing() { update(); }
    void afterPaintEvent() {}

private:
    void tellOverlapsLater();
    void tellOverlaps();           // of bars, once until they are parted
    QString overlapOfBars() const; // as a message; empty: none

    // Commands
    ZuSBEBaseCmdState* runningCommand() const; // the root's sub-state
    bool isRunning(CommandTrait trait) const;  // a command with this trait
    void startCommand(int id, int param);
    bool switchLineBarMode(int id);
    void switchAlignSide();
    void announceCommand();
    void tellChain(void (ZuSBEBaseCmdState::*hook)());

    // Labels
    using MakeLabelState = std::function<std::unique_ptr<ZuSBEBaseCmdState>(const ZuSBECmdInfo&)>;
    void startLabelCommand(ZuSBECmdId id, const MakeLabelState& makeState);
    void endLabelEdit();
    void acceptParamEdit(QString text);

    // Input
    hxr::CVec2<double> worldAt(const QPoint& pixel) const;
    void pressOnSection(const QMouseEvent& event);
    void moveOverSection(const QMouseEvent& event);
    void adoptDynamicInput();

    // Picture
    void updateWithPreviews();
    void doZoomAll();
    void zoomToSection();
    void panTo(const QPoint& pixel);
    QList<QRect> getClipRect() const;
    QRect getMainToolBarRect() const;

    static constexpr int kBothEnds = 3;

    ZuSBEFram* m_pParent = nullptr;
    KCoordTrans m_coordTrans;
    KPaintBuffer m_paintBuffer;
    TQVCursorManager m_cursorManager;
    std::unique_ptr<ZuSBEViewObjectScene> m_pViewObjScene;
    std::unique_ptr<ZuSBEAppService> m_pAppService;
    std::unique_ptr<ZuSBEHitServer> m_pHitServer;
    std::unique_ptr<ZuSBEDynamicInput> m_pDynamicInput;
    std::unique_ptr<ZuSBERootCmdStatetate> m_pRootCmdState;

    int m_nCurCmdId = CmdRoot; // as last announced
    int m_nRepeatCmdId = CmdAnnounce;
    int m_nRepeatCmdParam = 0;
    QString m_strRepeatCmdName;
    QString m_strRepeatCmdCaption;

    AcceptParamEdit m_onAcceptParamEdit;
    AfterParamEdit m_afterParamEdit;
    ZuSBEEditLabelType m_nLocateEditLabelType = EditLabelNone;

    ZuSBECreateBarContext m_defaultCreateBarContext;
    int m_nStartEndFlag = kBothEnds;
    bool m_bForbiddenEdit = true;
    bool m_bAutoAlignBar = false;
    bool m_bDynDraw = false;
    bool m_bMidPtHit = false;
    bool m_bVertPtHit = false;
    bool m_bOrtho = false;
    QString m_toldOverlap;

    QPoint m_ptPanAnchor;
    hxr::CVec2<double> m_ptMouseWorld;
    QRect m_rcMainToolBar; // at the first paint after a show
    bool m_bToolBarRectPending = false;
    std::vector<QHash<QString, QString>> m_attributes;
};
