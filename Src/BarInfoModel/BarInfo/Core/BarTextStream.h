// Texts in object streams: the byte count in 1, 2 or 4 bytes, low byte first, then the text in UTF-8.

#pragma once

#include <QString>

class QIODevice;

enum class OnDamage { Raise, GiveEmptyText };

void writeString(QIODevice* device, const QString& text, int prefixWidth);
QString readString(QIODevice* device, int prefixWidth, OnDamage onDamage);
