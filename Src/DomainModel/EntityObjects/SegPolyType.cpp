#include "DomainModel/EntityObjects/SegPolyType.h"

#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "Geometry/CCoedgeList.h"
#include "PlaneAlgorithms/Offset.h"
#include "StaticTexts/FormulaKeywords.h"

namespace {

bool isCircle(const QString& text)
{
    const LineFormula formula(text);
    return formula.keyword == KW_CIRCLE || deleteBraces(formula.first).endsWith(KW_CIRCLE);
}

zu::TSegPolyType typeOfSingle(const ZuAssistLine* segment)
{
    if (!segment || missing(segment->line(), "pLine为空"))
        return zu::SegPolyOpen;
    if (segment->line()->Type() == hxr::CCurve2d::StraightLine)
        return zu::SegPolySingle;
    return isCircle(segment->formula()) ? zu::SegPolyCircle : zu::SegPolyOpen;
}

// Along the curve's direction, to the left; 0 for a bar that the segment runs through.
int signOfReturn(const QString& bar, const AlignOffset& offset)
{
    const QString side = deleteBraces(bar).right(KW_LINE_SIDE_LEFT.size());
    if (side != KW_LINE_SIDE_LEFT && side != KW_LINE_SIDE_RIGHT)
        return 0;
    return side == offset.rightSide ? 1 : -1;
}

hxr::CCurve2d* throughPointBars(const ZuAssistLine& segment, const AlignOffset& offset)
{
    const hxr::CCurve2d* curve = segment.line().get();
    const LineFormula formula(segment.formula());
    if (formula.keyword != KW_ALIGN_POINT_BAR_LINE)
        return curve->Clone();

    int sign = signOfReturn(formula.third, offset); // of two equal distances the second counted
    if (sign == 0)
        sign = signOfReturn(formula.second, offset);
    const bool isArc = curve->Type() == hxr::CCurve2d::CircularArc;
    const double distance = isArc ? offset.distance * offset.arcCoefficient : offset.distance;
    hxr::CCurve2d* moved = tqv::offSetCurve(curve, sign * distance);
    return moved ? moved : curve->Clone();
}

} // namespace

zu::TSegPolyType segPolyTypeOf(const QList<ZuSBESelectableObj*>& segments, const AlignOffset& offset)
{
    if (segments.size() == 1)
        return typeOfSingle(dynamic_cast<const ZuAssistLine*>(segments.first()));

    hxr::CLoop loop;
    for (const ZuSBESelectableObj* object : segments) {
        const auto* segment = dynamic_cast<const ZuAssistLine*>(object);
        if (segment && !missing(segment->line(), "pLine为空"))
            loop.AddCurve(throughPointBars(*segment, offset));
    }
    if (segments.size() == 4 && loop.IsRectangle())
        return zu::SegPolyRectangle;
    return loop.IsClosed() ? zu::SegPolyClosed : zu::SegPolyOpen;
}
