// The folder of the editor's own small files: that of the running program when it can be written, else the
// user's data folder. Needs the QCoreApplication.

#pragma once

#include <QString>

QString exePath();                      // ends with "/"
void setExePath(const QString& folder); // "" = automatic again
