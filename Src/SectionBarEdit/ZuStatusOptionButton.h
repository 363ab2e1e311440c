// A toggle of the status bar that shows an icon only.

#pragma once

#include <QStringList>
#include <QToolButton>

class ZuStatusOptionButton : public QToolButton
{
    Q_OBJECT

public:
    explicit ZuStatusOptionButton(QWidget* parent = nullptr);

    void setIconPaths(const QStringList& paths); // three SVG files: normal, active, disabled

public slots:
    void onThemeChanged(); // loads them again; any other icon stays

private:
    QStringList m_iconPaths;
};
