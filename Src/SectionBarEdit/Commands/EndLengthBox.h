// The frame's box for the length of an end bar, as the commands that draw and change end bars use it.

#pragma once

#include "Geometry/CVec2.h"

#include <QString>

class ZuSBEFram;

inline constexpr int kEndLengthBoxWidth = 80;

void openEndLengthBox(ZuSBEFram& frame, const QString& text); // where it stands, with all the text selected
void openEndLengthBoxBelow(ZuSBEFram& frame, const hxr::CVec2<double>& point, const QString& text);

QString shortestNumberText(const QString& text); // "250.500" gives "250.5"; what is no number stays
