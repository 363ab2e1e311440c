/*
 * Reads a file whole, tests that it is well-formed XML with an svg root, and paints it; each step
 * that fails returns a null pixmap.
 */
#include "Widgets/VSRSvgImage.h"

#include <QFile>
#include <QGuiApplication>
#include <QPainter>
#include <QSvgRenderer>
#include <QXmlStreamReader>

namespace {

// QSvgRenderer prints a warning for anything else.
bool isSvg(const QByteArray& data)
{
    QXmlStreamReader reader(data);
    if (!reader.readNextStartElement() || reader.name() != QLatin1String("svg"))
        return false;
    // Reading on to the end finds errors behind the root tag, such as a file cut off halfway.
    while (!reader.atEnd())
        reader.readNext();
    return !reader.hasError();
}

} // namespace

QPixmap VSRSvgImage::load(const QString& path, const QSize& size)
{
    if (path.isEmpty() || !qobject_cast<QGuiApplication*>(QCoreApplication::instance()))
        return {};
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly))
        return {};
    const QByteArray data = file.readAll();
    if (!isSvg(data))
        return {};

    QSvgRenderer renderer(data);
    // A size of 0 by 0 counts as valid, so isEmpty below still has to stop it.
    const QSize pixels = size.isValid() ? size : renderer.defaultSize();
    if (!renderer.isValid() || pixels.isEmpty())
        return {};
    QPixmap pixmap(pixels);
    pixmap.fill(Qt::transparent);
    QPainter painter(&pixmap);
    renderer.render(&painter);
    return pixmap;
}
