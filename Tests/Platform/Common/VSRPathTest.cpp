/*
 * Checks that the program's folder ends with exactly one slash, whether or not the given path has
 * one.
 */
#include "Common/VSRPath.h"

#include <QFileInfo>
#include <QTemporaryDir>
#include <gtest/gtest.h>

namespace {

TEST(VSRPath, IsAWritableFolderWithASlash)
{
    const QString automatic = exePath();
    EXPECT_TRUE(automatic.endsWith('/'));
    EXPECT_TRUE(QFileInfo(automatic).isWritable());

    const QTemporaryDir folder;
    setExePath(folder.path());
    EXPECT_EQ(exePath(), folder.path() + '/');
    setExePath(folder.path() + '/');
    EXPECT_EQ(exePath(), folder.path() + '/');
    // An empty path brings back the automatic folder, also for later tests.
    setExePath("");
    EXPECT_EQ(exePath(), automatic);
}

} // namespace
