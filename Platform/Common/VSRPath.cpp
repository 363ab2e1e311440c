/*
 * Supplies a folder to write to, always ending in a slash: the one given to setExePath, else the
 * program's own if writable, else the user's data folder, created when needed.
 */
#include "Common/VSRPath.h"

#include <QCoreApplication>
#include <QDir>
#include <QFileInfo>
#include <QStandardPaths>

namespace {

QString& chosenFolder()
{
    static auto* folder = new QString; // outlives every module that asks
    return *folder;
}

QString writableFolder()
{
    const QString program = QCoreApplication::applicationDirPath();
    if (QFileInfo(program).isWritable())
        return program;
    const QString ownData = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
    QDir().mkpath(ownData);
    return ownData;
}

} // namespace

// Worked out on each call, so setExePath works at once and an empty folder undoes it.
QString exePath()
{
    const QString folder = chosenFolder().isEmpty() ? writableFolder() : chosenFolder();
    return folder.endsWith('/') ? folder : folder + '/';
}

void setExePath(const QString& folder)
{
    chosenFolder() = folder;
}
