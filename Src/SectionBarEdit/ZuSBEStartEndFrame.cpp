/*
 * Fills its own background, keeps unhandled mouse events from its parent and sets the arrow cursor
 * whenever the mouse enters.
 */
#include "SectionBarEdit/ZuSBEStartEndFrame.h"

#include <QEvent>

ZuSBEStartEndFrame::ZuSBEStartEndFrame(QWidget* parent) : QFrame(parent)
{
    setAutoFillBackground(true);
    setAttribute(Qt::WA_NoMousePropagation);
}

bool ZuSBEStartEndFrame::event(QEvent* event)
{
    if (event->type() == QEvent::Enter)
        setCursor(Qt::ArrowCursor); // not that of the running command
    return QFrame::event(event);
}
