// The host program's main window: the members at the left, the section of the chosen one beside them.

#pragma once

#include "Modeling/ElementId.h"

#include <QMainWindow>

#include <vector>

namespace hxr {
template <typename T>
struct CVec2;
}
class GraphicsCanvas;
class QListWidget;
class SampleMembers;

class HostWindow : public QMainWindow
{
    Q_OBJECT

public:
    explicit HostWindow(SampleMembers& members); // which must live longer

    void choose(const pelk::ElementId& member);

private:
    pelk::ElementId chosenMember() const; // invalid: none
    void showChosenMember();
    void storeOutline(const std::vector<hxr::CVec2<double>>& corners);

    SampleMembers& m_members;
    QListWidget* m_list = nullptr; // both owned by the window
    GraphicsCanvas* m_canvas = nullptr;
};
