// The type of ZuSBEEvent, by which the form asks itself to open a label's editor once the event loop runs again.

#pragma once

#include <QEvent>

inline const int g_nSBEEventType = QEvent::registerEventType();
