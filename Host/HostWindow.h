// The host program's main window: the members at the left, the outline of the chosen one beside them.
// It opens the editor on that one.

#pragma once

#include "Modeling/ElementId.h"

#include <QMainWindow>

#include <memory>
#include <vector>

namespace hxr {
template <typename T>
struct CVec2;
}
class EditorSession;
class GraphicsCanvas;
class QListWidget;
class SampleMembers;

class HostWindow : public QMainWindow
{
    Q_OBJECT

public:
    explicit HostWindow(SampleMembers& members); // which must live longer
    ~HostWindow() override;

    void choose(const pelk::ElementId& member);
    bool editChosenMember(); // show this window first: the editor is placed by it
    EditorSession& session() { return *m_session; }

private:
    pelk::ElementId chosenMember() const; // invalid: none
    void showChosenMember();
    void storeOutline(const std::vector<hxr::CVec2<double>>& corners);

    SampleMembers& m_members;
    QListWidget* m_list = nullptr; // these three are owned by the window
    GraphicsCanvas* m_canvas = nullptr;
    QAction* m_editAction = nullptr;
    std::unique_ptr<EditorSession> m_session; // goes before the window's children, the editor among them
};
