/*
 * Checks how createDisabledPixmap() greys and fades a picture, and that createSvgIcon() gives a
 * null icon for a missing file.
 */
#include "SectionBarEdit/SvgIcons.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

TEST(SvgIcons, DisabledPicturesAreGreyAndPartlyTransparent)
{
    const QTemporaryDir folder;
    const QString file = folder.filePath("pixel.png");
    // Only green is compared. Red has none of it, yet 148 is expected, so the grey must come from
    // the other channels too.
    for (const auto& [colour, grey] : {std::pair(Qt::white, 254), {Qt::black, 93}, {Qt::red, 148}}) {
        QImage picture(1, 1, QImage::Format_ARGB32);
        picture.fill(colour);
        picture.save(file);
        const QImage disabled = createDisabledPixmap(file, kIconSize).toImage();
        EXPECT_EQ(disabled.size(), kIconSize);
        EXPECT_EQ(disabled.pixelColor(8, 8).alpha(), 153);
        EXPECT_NEAR(disabled.pixelColor(8, 8).green(), grey, 1); // a pixmap is premultiplied
    }
}

TEST(SvgIcons, AMissingFileGivesAnEmptyIcon)
{
    EXPECT_FALSE(createDisabledPixmap(":/images/platform/MidPt.svg", kIconSize).isNull());
    EXPECT_TRUE(createSvgIcon(":/images/platform/None.svg", kIconSize).isNull());
}
