/*
 * Derives the type of a line bar's polygon from its shape. A single segment is judged by its curve
 * and, when that is not straight, by its formula; several are judged by the loop that their legs
 * form.
 */
#include "DomainModel/EntityObjects/SegPolyType.h"

#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "Geometry/CCoedgeList.h"
#include "StaticTexts/FormulaKeywords.h"

namespace {

bool isCircle(const QString& text)
{
    const LineFormula formula(text);
    // The keyword can be that of the formula itself or stand at the end of its first part.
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

} // namespace

zu::TSegPolyType segPolyTypeOf(const QList<ZuSBESelectableObj*>& segments, const AlignOffset& offset)
{
    if (segments.size() == 1)
        return typeOfSingle(dynamic_cast<const ZuAssistLine*>(segments.first()));

    hxr::CLoop loop;
    for (const BarLeg& leg : barLegs(segments, offset))
        loop.AddCurve(leg.throughBars->Clone());
    // The rectangle is asked for first, as the test for a closed loop would accept it too.
    if (segments.size() == 4 && loop.IsRectangle())
        return zu::SegPolyRectangle;
    return loop.IsClosed() ? zu::SegPolyClosed : zu::SegPolyOpen;
}
