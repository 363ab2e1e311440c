/*
 * Keeps two process-wide guarded pointers to widgets that it doesn't own, so a getter gives null
 * once its widget is destroyed.
 */
#include "Rebar/QorlUiUtils.h"

#include <QPointer>
#include <QWidget>

namespace zu {

namespace {

QPointer<QWidget>& mainWindow()
{
    // Made on first use and never deleted, so no destructor runs at exit.
    static auto* window = new QPointer<QWidget>;
    return *window;
}

QPointer<QWidget>& graphicsCanvas()
{
    static auto* canvas = new QPointer<QWidget>;
    return *canvas;
}

} // namespace

QWidget* QorlUiUtils::GetQorlMainWindow()
{
    return mainWindow();
}

QWidget* QorlUiUtils::GetQorlGraphicsCanvas()
{
    return graphicsCanvas();
}

void QorlUiUtils::SetQorlMainWindow(QWidget* window)
{
    mainWindow() = window;
}

void QorlUiUtils::SetQorlGraphicsCanvas(QWidget* canvas)
{
    graphicsCanvas() = canvas;
}

} // namespace zu
