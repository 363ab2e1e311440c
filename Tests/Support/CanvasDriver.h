// The editor as an engineer uses it: a member opened through the host's session, with actions pressed by their
// object names and real Qt events at world coordinates. After each operation all events are processed and the
// canvas is painted. No box or menu ever blocks. One driver at a time, as there is one editor.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "EditorSession.h"
#include "SectionBarEdit/ZuSBEForm.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "Support/SampleSections.h"
#include "Widgets/DialogResponder.h"
#include "Widgets/VestraMessageBox.h"

#include <QTemporaryDir>

#include <deque>

class CanvasDriver
{
public:
    using Point = hxr::CVec2<double>;
    using Modifiers = Qt::KeyboardModifiers;
    // Gives the button for a message box. For a dialog it may fill in dialog.dialog first, and gives its result.
    using Answer = std::function<int(const tqv::ShownDialog&)>;

    explicit CanvasDriver(int sampleID); // the canvas is about 1000 x 700
    CanvasDriver(std::unique_ptr<SampleSections> samples, int elementID);
    ~CanvasDriver();

    // The window
    bool open(int elementID);
    void close();
    void reopen();  // closes it, and opens the same member again
    void restart(); // as reopen, in a new editor: only members and history files are left
    void resize(const QSize& formSize);
    void resizeCanvas(const QSize& size);
    void settle(); // for a test that calls the editor itself
    QImage picture() { return form().grab().toImage(); }

    // What to look at. Section and outline die at every opening, view objects at every edit.
    SampleSections& samples() { return *m_samples; }
    EditorSession& session() { return *m_session; }
    ZuSBEForm& form() const { return *ZuSBEForm::getInstance(); }
    ZuSBEFram& frame() const { return *form().getSBEFram(); }
    ZuSBEViewer& canvas() const { return *frame().getBarViewer(); }
    ZuSBESectionBarEO& section() const { return *canvas().getSectionBarEO(); }
    ZuSBEPolygonManager& outline() const { return *canvas().getPolyongManger(); }
    ZuSBEViewModel& viewModel() const { return *canvas().getViewModel(); }
    int command() const { return canvas().runningCmdId(); } // CmdRoot: none
    int step() const;                                       // of the deepest state
    std::vector<Point> pointBarPlaces() const;              // of every single bar, in the section's order
    std::vector<int> selectedBarIDs() const;                // sorted

    // Actions, radios, check boxes and toggles, by object name ("m_acPointDrawPoint") or else by caption.
    // False, with nothing done, for one that is disabled or hidden; an unknown name stops the program.
    bool press(const QString& name);
    bool isEnabled(const QString& name) const;
    bool isChecked(const QString& name) const;
    template <class Widget = QWidget>
    Widget* find(const QString& objectName) const
    {
        return form().findChild<Widget*>(objectName);
    }

    // Keys go where the focus is, past the shortcuts.
    void key(int key, Modifiers modifiers = {});
    void type(const QString& text);
    // Gives a line edit or editable combo the focus, types over its text and ends with the key, unless that is 0.
    void typeInto(QWidget* editor, const QString& text, int lastKey = Qt::Key_Return);
    void typeBarInfo(const QString& text); // into the description combo that is shown, with Enter
    QLineEdit* focusedEdit() const;        // null: the focus is elsewhere

    // The mouse stands on whole pixels: it gets to reached(point), less than a pixel away. Each of these moves it
    // there first.
    Point reached(const Point& point) const;
    void move(const Point& point, Modifiers modifiers = {});
    void mouseDown(const Point& point, Qt::MouseButton button = Qt::LeftButton, Modifiers modifiers = {});
    void mouseUp(const Point& point, Qt::MouseButton button = Qt::LeftButton, Modifiers modifiers = {});
    void click(const Point& point, Modifiers modifiers = {});
    void doubleClick(const Point& point, Qt::MouseButton button = Qt::LeftButton);
    void drag(const Point& from, const Point& to, Qt::MouseButton button = Qt::LeftButton);
    void wheel(const Point& point, int notches); // positive: zooms in
    void move(double x, double y, Modifiers modifiers = {}) { move(Point(x, y), modifiers); }
    void click(double x, double y, Modifiers modifiers = {}) { click(Point(x, y), modifiers); }
    void leftClick(); // where the mouse is, without a move
    // Where the mouse is. If that opens the pop-up menu, the entry with this name or caption is chosen, if any;
    // the answer is the captions of the menu.
    QStringList rightClick(const QString& entry = {});

    // Message boxes and dialogs take the queued answers in turn, then the standing one; at first that closes them.
    void answerNext(int button);
    void answerNext(Answer answer) { m_answers.push_back(std::move(answer)); }
    void answerAlways(Answer answer) { m_standingAnswer = std::move(answer); }
    QStringList takeMessages(); // their texts or titles, since the last call

private:
    void startSession();
    void endSession();
    int answer(const tqv::ShownDialog& dialog);
    QObject& control(const QString& name) const;
    QPoint pixelAt(const Point& point) const;
    void moveTo(const QPoint& pixel, Modifiers modifiers);
    void sendMouse(QEvent::Type type, Qt::MouseButton button, Modifiers modifiers);
    void sendKey(int key, Modifiers modifiers, const QString& text);

    std::unique_ptr<SampleSections> m_samples;
    QTemporaryDir m_historyFolder;
    std::unique_ptr<QWidget> m_mainWindow;
    std::unique_ptr<EditorSession> m_session;
    int m_elementID = 0;

    QPoint m_mouse{-1, -1};
    Qt::MouseButtons m_buttons;

    std::deque<Answer> m_answers;
    Answer m_standingAnswer;
    QStringList m_messages;
    tqv::DialogResponder m_formerResponder;
    bool m_wereBoxesOn;
};
