// Opens the editor and does for it what only a host does: unlocks it, connects it, and keeps its edits in the
// members, as the editor itself stores nothing. No window of its own. Destroy it before the main window.

#pragma once

#include "Geometry/CVec2.h"
#include "Modeling/ElementId.h"

#include <QImage>
#include <QObject>
#include <QPointer>

#include <memory>
#include <vector>

class SampleMembers;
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
    EditorSession(SampleMembers& members, QWidget* mainWindow, QWidget* graphicsCanvas);
    ~EditorSession() override; // releases the editor

    bool open(const pelk::ElementId& member); // or switches to it; unlocked and ready
    // False, with nothing changed, for an unknown member and for corners that make no legal outline.
    bool setOutline(const pelk::ElementId& member, const std::vector<hxr::CVec2<double>>& corners);
    QImage picture(const QSize& size); // of the editor's window, at this size; null before it was opened

signals:
    void editorShown(bool shown);
    void memberChanged(const pelk::ElementId& member); // its bars or its outline

private:
    void adopt(ZuSBEForm* form);
    void makeReady(pelk::IElement* member);
    void showTools(bool shown);
    void keepEdits();
    void fitStoredModel(const pelk::IElement& member, const hxr::CPolygon& outline, int formerEdgeCount);
    void storeModel(const pelk::IElement& member, std::shared_ptr<const zu::IZuSectionBarModel> model);

    SampleMembers& m_members;
    QPointer<ZuSBEForm> m_form; // the main window's
};
