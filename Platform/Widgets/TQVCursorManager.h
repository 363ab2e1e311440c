// The canvas's cursors by id. It makes each one when asked and keeps none.

#pragma once

#include <QCursor>

class TQVCursorManager
{
public:
    QCursor cursor(int id) const; // an unknown id: the arrow
};
