/*
 * Checks that the registered main window and canvas read as null once the widgets are destroyed,
 * without anyone clearing them.
 */
#include "Rebar/QorlUiUtils.h"

#include <QWidget>
#include <gtest/gtest.h>
#include <memory>

using zu::QorlUiUtils;

TEST(QorlUiUtils, forgetsDestroyedWindows)
{
    auto window = std::make_unique<QWidget>();
    // The window owns the canvas as its child, so resetting the window destroys both.
    auto* canvas = new QWidget(window.get());
    QorlUiUtils::SetQorlMainWindow(window.get());
    QorlUiUtils::SetQorlGraphicsCanvas(canvas);
    EXPECT_EQ(QorlUiUtils::GetQorlMainWindow(), window.get());
    EXPECT_EQ(QorlUiUtils::GetQorlGraphicsCanvas(), canvas);
    window.reset();
    EXPECT_FALSE(QorlUiUtils::GetQorlMainWindow());
    EXPECT_FALSE(QorlUiUtils::GetQorlGraphicsCanvas());
}
