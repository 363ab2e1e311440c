// A panel that floats over the canvas: the bar descriptions, the start and end boxes, the hook editor.
// No click on it reaches the canvas below.

#pragma once

#include <QFrame>

class ZuSBEStartEndFrame : public QFrame
{
    Q_OBJECT

public:
    explicit ZuSBEStartEndFrame(QWidget* parent = nullptr);

    bool event(QEvent* event) override;
};
