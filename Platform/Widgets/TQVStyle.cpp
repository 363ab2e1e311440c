/*
 * Passes a change of the skin on as a signal of one shared object; the theme and bar style calls
 * do nothing.
 */
#include "Widgets/TQVStyle.h"

TQVStyleData* TQVStyleData::getInstance()
{
    static TQVStyleData* const instance = new TQVStyleData; // never deleted: windows outlive other statics
    return instance;
}

void TQVStyleData::setSkin(const QString& name)
{
    emit skinChanged(name);
}

void setCurrentTheme(const QString&, int) {}

TQVBarSettingStyle* TQVBarSettingStyle::Get()
{
    static TQVBarSettingStyle instance;
    return &instance;
}

void TQVBarSettingStyle::SetStyle(QWidget*) {}
