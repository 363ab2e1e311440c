/*
 * Checks the top-level windows and the loader for SVG images. The window flags decide whether a
 * main window draws its own title bar, and a frame has to stay a window whatever flags it gets.
 * The loader must find the built-in icons and give a null image, without any output, for whatever
 * it can't draw.
 */
#include "Widgets/VSRSvgImage.h"
#include "Widgets/VestraFrame.h"
#include "Widgets/VestraMainWindow.h"

#include <QAbstractButton>
#include <QCoreApplication>
#include <QDir>
#include <QEvent>
#include <QLabel>
#include <QPointer>
#include <QTemporaryFile>
#include <gtest/gtest.h>

#include <algorithm>
#include <vector>

namespace {

TEST(VestraMainWindow, FramelessWindowHasATitleBarThatClosesIt)
{
    VestraMainWindow window(nullptr, "editor");
    EXPECT_EQ(window.objectName(), "editor");
    window.setWindowFlags(Qt::Window | Qt::FramelessWindowHint | Qt::WindowCloseButtonHint);
    window.setWindowTitle("<b>title</b>");
    window.resize(700, 500);
    window.show();

    auto* button = window.findChild<QAbstractButton*>();
    ASSERT_TRUE(button);
    // In a window 700 wide the button ends at 674 + 23 = 697, which leaves 3 pixels at the right.
    // In the bar of height 27 it has 2 pixels above and 2 below.
    EXPECT_EQ(QRect(button->mapTo(&window, QPoint(0, 0)), button->size()), QRect(674, 2, 23, 23));
    EXPECT_EQ(window.menuWidget()->height(), 27);
    EXPECT_EQ(window.menuWidget()->findChild<QLabel*>()->text(), "<b>title</b>");

    const QPointer<QWidget> kept(&window);
    button->click();
    // Deferred deletions wait for the event loop, so they are delivered by hand. The window lives
    // on the stack: closing it may hide it but must not schedule its deletion.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    EXPECT_TRUE(kept);
    EXPECT_FALSE(window.isVisible());

    window.setWindowFlags(Qt::Window);
    EXPECT_FALSE(window.menuWidget());
}

TEST(VestraFrame, StaysAWindowWhateverItsFlags)
{
    QWidget parent;
    VestraFrame dialog(&parent);
    // These flags replace the old ones, including the window type; a plain widget with a parent
    // would become embedded in it.
    dialog.setWindowFlags(Qt::WindowCloseButtonHint);
    EXPECT_TRUE(dialog.isWindow());
}

TEST(VSRSvgImage, LibraryCarriesItsIcons)
{
    const char* const names[] = {"Plinor_DrawPoint(16)",
                                 "Plinor_DrawLine(16)",
                                 "Plinor_Draw3PtArc(16)",
                                 "Plinor_DrawCircle(16)",
                                 "Plinor_DrawRect(16)",
                                 "OrthoNormal",
                                 "OrthoActive",
                                 "OrthoDisabled",
                                 "DynamicInputActive",
                                 "VerticalPt",
                                 "MidPt"};
    std::vector<QImage> icons;
    for (const char* name : names) {
        SCOPED_TRACE(name);
        const QString path = QStringLiteral(":/images/platform/%1.svg").arg(name);
        const QImage icon = VSRSvgImage::load(path, QSize(16, 16)).toImage();
        ASSERT_EQ(icon.size(), QSize(16, 16));
        EXPECT_EQ(icon.pixelColor(0, 0).alpha(), 0); // transparent around the drawing
        // No icon may look like an earlier one, which would mean that two names lead to the same
        // drawing.
        EXPECT_EQ(std::count(icons.begin(), icons.end(), icon), 0);
        icons.push_back(icon);
        VSRSvgImage::load(path, QSize(160, 160))
            .save(QStringLiteral(PICTURE_FOLDER "/icon %1.png").arg(name));
    }
    // An invalid size means the picture's own size, unlike the size 0 by 0, which gives a null
    // image in the test below.
    EXPECT_EQ(VSRSvgImage::load(":/images/platform/MidPt.svg", QSize()).size(), QSize(16, 16));
}

TEST(VSRSvgImage, WhatIsNoPictureGivesNullInSilence)
{
    QTemporaryFile damaged;
    ASSERT_TRUE(damaged.open());
    // The data stops in the middle of a path. It is flushed because the loader opens the file by
    // its name.
    damaged.write("<svg xmlns='http://www.w3.org/2000/svg'><path d='M0");
    damaged.flush();

    testing::internal::CaptureStderr();
    for (const QString& path :
         {QStringLiteral(":/images/platform/none.svg"), QString(), QDir::tempPath(), damaged.fileName()})
        EXPECT_TRUE(VSRSvgImage::load(path, QSize(16, 16)).isNull()) << qPrintable(path);
    EXPECT_TRUE(VSRSvgImage::load(":/images/platform/MidPt.svg", QSize(0, 0)).isNull());
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "");
}

} // namespace
