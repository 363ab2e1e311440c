// Opens the editor on the members of any document, and does for it what only a host does: unlocks and connects it,
// shows its tools, and stores a section that was edited, as the editor itself stores nothing. No window of its own.
// Destroy it before the main window and the documents.

#pragma once

#include "Geometry/CVec2.h"

#include <QImage>
#include <QObject>
#include <QPointer>

#include <memory>
#include <vector>

class ZuSBEForm;
namespace hxr {
class CPolygon;
}
namespace pelk {
class IElement;
}
namespace zu {
struct IZuSectionBarModel;
}

class EditorSession : public QObject
{
    Q_OBJECT

public:
    // The editor is a child of the main window, and is first placed over the graphics canvas.
    EditorSession(QWidget* mainWindow, QWidget* graphicsCanvas);
    ~EditorSession() override; // keeps the edits, and releases the editor; without a signal

    // Or switches to it, from a member of another session, too; its document becomes the current one. A member without
    // a stored section gets an empty one, as the editor shows nothing without. False for null.
    bool open(pelk::IElement* member);
    // Reshapes the member's family; the bars follow. While the member is shown, its document becomes the current one.
    // False, with nothing changed, for null and for corners that make no legal outline.
    bool setOutline(pelk::IElement* member, const std::vector<hxr::CVec2<double>>& corners);
    QImage picture(const QSize& size); // of the editor's window, at this size; null before it was opened

signals:
    void editorShown(bool shown);
    void memberChanged(pelk::IElement* member); // its stored section or its outline

private:
    void adopt(ZuSBEForm* form);
    void makeReady(pelk::IElement* member);
    void showTools(bool shown);
    std::shared_ptr<const zu::IZuSectionBarModel> shownModel() const; // null: there is no section to store
    std::shared_ptr<const zu::IZuSectionBarModel> loadedModel(pelk::IElement& member) const; // null likewise
    void keepEdits();
    // With the bars of the loaded model, if there is one
    void fitStoredModel(const pelk::IElement& member, const zu::IZuSectionBarModel* loaded,
                        const hxr::CPolygon& outline, int formerEdgeCount);
    void storeModel(const pelk::IElement& member, std::shared_ptr<const zu::IZuSectionBarModel> model);

    QPointer<ZuSBEForm> m_form;                               // the main window's
    std::shared_ptr<const zu::IZuSectionBarModel> m_unedited; // the shown section before any edit
};
