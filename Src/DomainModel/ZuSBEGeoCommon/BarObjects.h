// The geometry objects of a bar, in either bar model: assist points of a point bar, assist lines of any other.
// An object that is null, of another kind or without a curve gives the neutral value.

#pragma once

#include "Geometry/CCoedgeList.h"

#include <QList>
#include <QStringList>

class ZuAssistPoint;
class ZuSBESelectableObj;

using BarObjects = QList<ZuSBESelectableObj*>;

QString formulaOf(const ZuSBESelectableObj* object);
void setFormulaOf(ZuSBESelectableObj* object, const QString& formula);
QStringList formulasOf(const BarObjects& objects);

// Of those equally near the first one.
ZuAssistPoint* nearestAssistPoint(const BarObjects& points, const hxr::CVec2<double>& place);

void removeNoise(hxr::CCurve2d& curve); // coordinates that only rounding keeps from 0 become 0

// Lent, and without such noise.
hxr::CCurve2d* curveOfSegment(ZuSBESelectableObj* segment);
hxr::CRefPtr<hxr::CCoedgeList> copiesOfCurves(const BarObjects& segments);
