// Main windows of the editor. Closing one hides it and keeps the object.

#pragma once

#include <QMainWindow>

class TQVCustomWidget : public QMainWindow
{
    Q_OBJECT

public:
    explicit TQVCustomWidget(QWidget* parent = nullptr);

    // A frameless window gets a title bar of its own: without one it could neither be moved nor closed.
    void setWindowFlags(Qt::WindowFlags flags);
};

class VestraMainWindow : public TQVCustomWidget
{
    Q_OBJECT

public:
    explicit VestraMainWindow(QWidget* parent = nullptr, const QString& name = {}); // name = object name
};
