// The icons of the working window, made from SVG files. A file that can't be read gives null pictures.

#pragma once

#include <QIcon>
#include <QImage>
#include <QPixmap>

inline constexpr QSize kIconSize(16, 16);

QIcon createSvgIcon(const QString& path, const QSize& size); // with a greyed picture for the disabled state
QPixmap loadSvgPixmap(const QString& path, const QSize& size);
QPixmap createDisabledPixmap(const QString& path, const QSize& size);
// ARGB, not premultiplied. Other picture files are read too; an invalid size means the file's own.
QImage renderSvgImage(const QString& path, const QSize& size);
