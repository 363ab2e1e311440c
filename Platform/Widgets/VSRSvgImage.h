// Draws SVG files as pixmaps. The library's own icons are resources below ":/images/platform/".

#pragma once

#include <QPixmap>
#include <QSize>
#include <QString>

class VSRSvgImage
{
public:
    // On a transparent pixmap of that size; an invalid size means the file's own.
    // Null, without a message, for a file that cannot be drawn and without a GUI application.
    static QPixmap load(const QString& path, const QSize& size);
};
