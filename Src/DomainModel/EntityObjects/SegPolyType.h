// What kind of path the segments of a line bar form.

#pragma once

#include "DomainModel/ZuSBEGeoCommon/WrappedBars.h"
#include "Rebar/ZuRebarTypes.h"

// Corners meet only on the lines through the point bars.
zu::TSegPolyType segPolyTypeOf(const QList<ZuSBESelectableObj*>& segments, const AlignOffset& offset);
