// The looks of the windows: they keep the application's style. Only a change of the skin is announced,
// so that windows load their icons again.

#pragma once

#include <QObject>
#include <QString>

class QWidget;

class TQVStyleData : public QObject
{
    Q_OBJECT

public:
    static TQVStyleData* getInstance(); // lives until the process ends
    void setSkin(const QString& name);  // emits skinChanged

signals:
    void skinChanged(const QString& name);

private:
    TQVStyleData() = default;
};

void setCurrentTheme(const QString& name, int theme); // changes nothing

class TQVBarSettingStyle
{
public:
    static TQVBarSettingStyle* Get();
    void SetStyle(QWidget* widget); // changes nothing
};
