// What kind of path the segments of a line bar form.

#pragma once

#include "Rebar/ZuRebarTypes.h"

#include <QList>
#include <QString>

class ZuSBESelectableObj;

// How segments along point bars ("\AP") were moved off the line through them. Corners meet only on that line.
struct AlignOffset
{
    double distance = 0;
    double arcCoefficient = 1; // times the distance, for arcs
    QString rightSide; // the side keyword that moved a segment to its right; the other one moved it left
};

zu::TSegPolyType segPolyTypeOf(const QList<ZuSBESelectableObj*>& segments, const AlignOffset& offset);
