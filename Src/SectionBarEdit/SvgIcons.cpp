/*
 * Renders picture files into pixmaps and icons, with a paler grey version for disabled buttons.
 * Normal pictures come from VSRSvgImage, disabled ones from renderSvgImage, whose pixels greyed
 * then changes in place.
 */
#include "SectionBarEdit/SvgIcons.h"

#include "Widgets/VSRSvgImage.h"

#include <QFile>
#include <QPainter>
#include <QSvgRenderer>

#include <algorithm>

namespace {

constexpr int kBaseTone = 240; // of a button's face
constexpr int kDarkestStep = 130 - kBaseTone / 3;
constexpr int kBaseStep = 128;
constexpr double kDisabledOpacity = 0.6;

// A ramp of 256 steps leads from black over the base tone to white; the pixel's brightness picks one.
QRgb greyed(QRgb pixel)
{
    // The division narrows the brightness to steps 50 to 135. Black gets step 50 and tone 240 * 50
    // / 128 = 93, white step 135 and tone 240 + 2 * 7 = 254.
    const int step = qGray(pixel) / 3 + kDarkestStep;
    const int tone =
        step < kBaseStep ? kBaseTone * step / kBaseStep : std::min(kBaseTone + 2 * (step - kBaseStep), 255);
    return qRgba(tone, tone, tone, int(qAlpha(pixel) * kDisabledOpacity));
}

} // namespace

QIcon createSvgIcon(const QString& path, const QSize& size)
{
    QIcon icon;
    for (const int pixelRatio : {1, 2}) { // sharp on high-resolution screens too
        icon.addPixmap(loadSvgPixmap(path, size * pixelRatio), QIcon::Normal, QIcon::Off);
        icon.addPixmap(createDisabledPixmap(path, size * pixelRatio), QIcon::Disabled, QIcon::Off);
    }
    return icon;
}

QPixmap loadSvgPixmap(const QString& path, const QSize& size)
{
    return VSRSvgImage::load(path, size);
}

QPixmap createDisabledPixmap(const QString& path, const QSize& size)
{
    QImage image = renderSvgImage(path, size);
    for (int y = 0; y < image.height(); ++y) {
        // The cast relies on the 32-bit format that renderSvgImage gives. A null image has no rows
        // and stays null.
        auto* row = reinterpret_cast<QRgb*>(image.scanLine(y));
        std::transform(row, row + image.width(), row, greyed);
    }
    return QPixmap::fromImage(image);
}

QImage renderSvgImage(const QString& path, const QSize& size)
{
    if (!QFile::exists(path)) // the renderer would print a warning
        return {};

    QSvgRenderer renderer(path);
    if (!renderer.isValid()) {
        // Converted so that the pixels have the same layout as a rendered SVG.
        const QImage picture = QImage(path).convertToFormat(QImage::Format_ARGB32);
        return size.isValid() && !picture.isNull() ? picture.scaled(size) : picture;
    }

    QImage image(size.isValid() ? size : renderer.defaultSize(), QImage::Format_ARGB32);
    // A new QImage holds uninitialised memory, which would show wherever the SVG paints nothing.
    image.fill(Qt::transparent);
    QPainter painter(&image);
    renderer.render(&painter);
    return image;
}
