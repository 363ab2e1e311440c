#include "Widgets/TQVCursorManager.h"

QCursor TQVCursorManager::cursor(int id) const
{
    switch (id) {
    case 0: // a new command
    case 4: // nothing under the mouse
        return Qt::CrossCursor;
    case 1: // a bar or another object under the mouse
    case 5:
    case 7:
        return Qt::PointingHandCursor;
    default:
        return Qt::ArrowCursor;
    }
}
