// The host's two windows that the editor is placed by.
// Null until the host sets them, and again after they are destroyed.

#pragma once

class QWidget;

namespace zu {

class QorlUiUtils
{
public:
    static QWidget* GetQorlMainWindow();     // parent of the editor's window
    static QWidget* GetQorlGraphicsCanvas(); // its corner and height place the editor at first
    static void SetQorlMainWindow(QWidget* window);
    static void SetQorlGraphicsCanvas(QWidget* canvas);
};

} // namespace zu
