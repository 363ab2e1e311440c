// How the spacings of an axis grid are typed: "100*10,200" is ten spacings of 100 and one of 200.

#pragma once

#include <QList>
#include <QString>

#include <utility>

// More lines than a canvas can show; a typed count must not fill the memory.
inline constexpr int kMostAxisLines = 1000; // in one direction

// To four decimals. An empty item is a spacing of 0, one without a usable count adds nothing.
QList<double> parseSpaceText(QString text);

// The texts of the spacing and of its count. Both are empty when there is more than one count.
std::pair<QString, QString> splitSpaceItem(const QString& item);
