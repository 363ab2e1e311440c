// The editor's one window, around the frame. It is a child of the host's main window and serves every member in
// turn: closing only hides it. It stores nothing; each opening and each new outline loads the section anew.
// Only hosts call releaseInstance, locateZuSBEEditLabel, needSBEToolVisible, refreshAfterRedoUndo,
// doSectionPolyChange, elementDefineEnable, barWidget and tabWidget.

#pragma once

#include "DomainModel/ZuSBELabel/ZuSBELabelTypes.h"
#include "SectionBarEdit/IZuSBEUIUpdater.h"
#include "Widgets/VestraMainWindow.h"

#include <QEvent>

#include <string>

class VestraTabWidget;
class ZuSBEFram;
class ZuSBEViewer;
namespace hxr {
class CPolygon;
}

// Asks the form to open the editor of a label, once the event loop runs again.
class ZuSBEEvent : public QEvent
{
public:
    ZuSBEEvent(QEvent::Type type, ZuSBEEditLabelType label) : QEvent(type), m_editLabelType(label) {}
    ZuSBEEditLabelType getEditLabelType() const { return m_editLabelType; }

private:
    ZuSBEEditLabelType m_editLabelType;
};

class ZuSBEForm : public VestraMainWindow, public IZuSBEUIUpdater
{
    Q_OBJECT

public:
    explicit ZuSBEForm(QWidget* parent = nullptr);
    ~ZuSBEForm() override;

    static ZuSBEForm* createInstance(QWidget* parent); // the existing one, if any; null without a parent
    static ZuSBEForm* getInstance() { return s_pInstance; }
    static void releaseInstance();

    bool needConcernedSelNotify() override { return !m_bDefineDoElementChanged; }
    void visibilityChanged(bool visible) override;
    void objectChanged(pelk::IElement* element, bool selectTab, bool resetToolBar, bool force,
                       int subEntIndex) override;
    void storeState() override { m_pStoredObject = m_pShowingObject; }
    void restoreState() override;
    pelk::IElement* curObject() override { return m_pStoredObject ? m_pStoredObject : m_pShowingObject; }
    void setStoredObject(pelk::IElement* element) override { m_pStoredObject = element; }
    void setShowingObject(pelk::IElement* element) override { m_pShowingObject = element; }
    void setOuterBeginEditState(bool editing) override { m_bOuterBeginEditState = editing; }
    bool getOuterBeginEditState() override { return m_bOuterBeginEditState; }

    // Showing
    void showSBEForm();
    void hideSBEForm(); // only tells the host; the window stays
    void resizeForm() { resize(m_nWidth, m_nHeight); }
    void doZoomAll();
    void locateZuSBEEditLabel(const ZuSBEEditLabelType& type);
    void setSBEActionChecked(bool checked) { emit signalSBEActionChecked(checked); }
    bool needSBEToolVisible() const;

    // Loading
    void refreshPropertyData(pelk::IElement* element, bool resetToolBar);
    void switchCentralWidget(pelk::IElement*);
    void resetFrame();
    void refreshAfterRedoUndo(); // loads nothing
    void doSectionPolyChange();  // takes the outline from the element

    // While the outline is cleared, the user is kept in the window.
    bool getBlockOther() const { return m_bBlockOther; }
    bool tabBarClicked(); // true: refused, with a message

    // The host's switches
    void elementDefineEnable(bool enabled);
    bool getElementDefineEnable() const { return m_bElementDefineEnable; }
    void beginEdit(const std::string&) { m_bIgnoreNotify = true; }
    void endEdit(const std::string&, bool) { m_bIgnoreNotify = false; }
    void ignoreNotify(bool ignore) { m_bIgnoreNotify = ignore; }
    bool ignoreFlag() const { return m_bIgnoreNotify; }
    bool ignoreSelsetClear() const { return m_bIgnoreSelsetClear; }
    int getSubEntIndex() const { return m_nSubEntIndex; }

    ZuSBEFram* getSBEFram() const { return m_pBarWidget; }
    QWidget* barWidget() const;
    QWidget* tabWidget() const;

    bool eventFilter(QObject* target, QEvent* event) override;

signals:
    void signalSBEActionChecked(bool checked); // false: the window closes
    void signalToolBarVisible(bool visible);
    void signalElementShow(bool show); // these two in place of the one above, while the host defines elements
    void signalElementHide();

public slots:
    void procPolygonClear() { m_bBlockOther = true; }
    void procPolygonEndDraw(hxr::CPolygon* pNewPolygon); // stays the caller's; only its largest loop is left
    void show();
    void slotAfterShow();
    void slotForceUpdateElementChange() { hideSBEForm(); }
    void slotIgnoreSelsetClear(bool bIgnore) { m_bIgnoreSelsetClear = bIgnore; }

protected:
    void customEvent(QEvent* event) override;
    void keyPressEvent(QKeyEvent* event) override;
    void resizeEvent(QResizeEvent* event) override;
    void closeEvent(QCloseEvent* event) override;
    void showEvent(QShowEvent* event) override;

private slots:
    void slotIgnoreRemoveNotify(bool ignore) { m_bIgnoreRemoveNotify = ignore; }
    void slotDefineDoElementChanged(bool defining) { m_bDefineDoElementChanged = defining; }

private:
    ZuSBEViewer* viewer() const;
    void showNoMember();
    void cancelCommand();
    void placeBeside(const QWidget& hostCanvas);
    bool isLeftByUser(const QObject* target, const QEvent& event) const;
    void tellOutlineInvalid();

    static constexpr int kFirstWidth = 700;
    static constexpr int kFirstHeight = 500;
    static ZuSBEForm* s_pInstance;

    pelk::IElement* m_pShowingObject = nullptr;
    pelk::IElement* m_pStoredObject = nullptr;
    int m_nSubEntIndex = -1;
    VestraTabWidget* m_pTabWidget = nullptr; // both are children
    ZuSBEFram* m_pBarWidget = nullptr;

    bool m_bBlockOther = false;    // the outline was cleared, and no legal one has come since
    bool m_bBlockBoxShown = false; // the message box that says so is open
    bool m_bFirstShow = true;
    int m_nWidth = kFirstWidth;
    int m_nHeight = kFirstHeight;

    bool m_bElementDefineEnable = false;
    bool m_bIgnoreNotify = false;
    bool m_bIgnoreSelsetClear = false;
    bool m_bOuterBeginEditState = false;
    bool m_bIgnoreRemoveNotify = false;
    bool m_bDefineDoElementChanged = false;
};
