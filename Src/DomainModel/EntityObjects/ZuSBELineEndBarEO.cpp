/*
 * Lays out the leg beyond one end of a line bar and keeps it in step with its length and with the
 * owner's path. The owner works out the length from the text and passes it to setEndLength, which
 * chooses one of three layouts by the element type. Two of them turn corner points into new
 * segments through replaceSegments; the third evaluates the formulas of the present segments again
 * and cuts those. All three start from the owner, so its path must be up to date first. Trial
 * lengths go through getRealLen and getLines instead, which leave the stored segments alone.
 */
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"

#include "Common/KMemoryStream.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineEndBarBizRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/BarSegments.h"
#include "DomainModel/EntityObjects/EndBarLength.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/BarPath.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/JsonText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "Rebar/IZuSectionBarModel.h"

#include <QJsonArray>

#include <cmath>

namespace {

const QLatin1String kFormulaKey("Formula");
const QLatin1String kLaeOrLaKey("LaeOrLa");
const QLatin1String kAssistObjectsKey("AssistObjects");

} // namespace

ZuSBELineEndBarEO::ZuSBELineEndBarEO(ZuSBEContext* context, ZuSBELineBarEO* owner,
                                     const QList<ZuSBESelectableObj*>& segments, bool isStart)
    : ZuSBEBarEO(segments), m_pContext(context), m_FOwner(owner), m_bIsStart(isStart)
{
}

// Gives null when the record or the owner is absent. Formula and anchorage length are taken over
// as stored; nothing is laid out or calculated here.
std::unique_ptr<ZuSBELineEndBarEO> ZuSBELineEndBarEO::LoadFromStream(ZuSBEContext* context,
                                                                     ZuSBELineBarEO* owner,
                                                                     const zu::IZuSectionLineEndBar* record,
                                                                     bool isStart)
{
    if (missing(record, "pLineBar为空") || missing(owner, "pAOwner为空"))
        return nullptr;
    auto bar = std::make_unique<ZuSBELineEndBarEO>(context, owner, QList<ZuSBESelectableObj*>(), isStart);
    addStoredSegments(record->lines, *bar);
    bar->m_strFormula = QString::fromStdWString(record->lengthFormula);
    bar->m_dLaeOrLa = record->anchorageLength;
    return bar;
}

// The limit for getLine and for the loop in toJsonString, which both count from the first segment.
// getGeoObjCount also includes the segments without a curve.
int ZuSBELineEndBarEO::getLineCount() const
{
    return countLaidSegments(getGeoObjs());
}

hxr::CCurve2d* ZuSBELineEndBarEO::getLine(int index) const
{
    const auto* segment = dynamic_cast<const ZuAssistLine*>(getGeoObj(index));
    return segment ? segment->line().get() : nullptr;
}

double ZuSBELineEndBarEO::getLength() const
{
    return ZuSBECommon::getPathLength(*segments());
}

// Since these are copies, calcEndLines can move them without disturbing the stored segments.
hxr::CRefPtr<hxr::CCoedgeList> ZuSBELineEndBarEO::segments() const
{
    return legsOf(getGeoObjs());
}

void ZuSBELineEndBarEO::extendPath(hxr::CCoedgeList& path, const hxr::CCoedgeList* lines) const
{
    continuePath(path, getGeoObjs(), m_bIsStart, lines);
}

// The diameter is that of the owner: "35*d" with 20 gives 700. Expanded, "ha-2*bhc" with 600 and
// 25 gives 550.
double ZuSBELineEndBarEO::getRealLen(double ha, double bhc, bool expand) const
{
    if (missing(m_pContext, "m_pContext为空") || missing(m_FOwner, "m_FOwner为空"))
        return 0;

    return realEndBarLength(m_strFormula, m_pContext->elementType,
                            {m_FOwner->getDiameter(0), m_dLaeOrLa, ha, bhc}, expand);
}

hxr::CRefPtr<hxr::CCoedgeList> ZuSBELineEndBarEO::getLines(double ha, double bhc, bool expand) const
{
    if (missing(m_pContext, "m_pContext为空"))
        return nullptr;
    const double length = getRealLen(ha, bhc, expand);
    // By value, zero and negative lengths are valid, since the leg may run back over the owner's
    // segment. For the other methods they mean that there is no leg to show.
    if (length <= 0 && endBarMethodOf(m_pContext->elementType) != EndBarByValue)
        return nullptr;
    return legsAtLength(getGeoObjs(), length, m_bIsStart);
}

// The public layout methods ask this first, because the private ones use the owner and its section
// without a test of their own.
bool ZuSBELineEndBarEO::isOwnerOrBarContnrNullptr() const
{
    return !m_FOwner || m_FOwner->isBarContnrNullptr();
}

// The first segment for a start bar, the last for an end bar: index 3 of 4. The result can be
// null, which the callers test.
const hxr::CCurve2d* ZuSBELineEndBarEO::ownerSegment() const
{
    return m_FOwner->getLine(m_bIsStart ? 0 : m_FOwner->getLineCount() - 1);
}

void ZuSBELineEndBarEO::setEndLength(double length)
{
    if (isOwnerOrBarContnrNullptr() || missing(m_pContext, "m_pContext为空"))
        return;
    switch (ZuSBELineBarEO::getCalcEndBarMethod(m_pContext->elementType)) {
    case EndBarByValue:
        setEndLengthByValue(length);
        break;
    case EndBarByWorldPoint:
        // The sign is dropped, so -300 is laid out as 300.
        setEndLengthByWordPoint(std::abs(length));
        break;
    case EndBarByAlignBars:
        // Returns at once, past calcHookLines below, so in this case the hooks keep their curves
        // until the owner next calculates them.
        return setEndLengthByAlignBars(length);
    }
    m_FOwner->calcHookLines();
}

// Keeps the shape of the legs and changes only where they begin. Without a leg that has a length
// nothing happens. The owner's hooks are not recalculated here.
void ZuSBELineEndBarEO::calcEndLines(const hxr::CVec2<double>* start)
{
    if (missing(start, "pPoint为空") || isOwnerOrBarContnrNullptr() || missing(m_pContext, "m_pContext为空"))
        return;
    const hxr::CRefPtr<hxr::CCoedgeList> legs = segments();
    hxr::CCurve2d* first = legs->GetCurve(0);
    if (!first)
        return;
    std::vector<hxr::CVec2<double>> points = cornersFrom(*start, *legs);
    // Two corners would turn an arc into a straight line, so on columns it is described by three
    // points. An arc from (0,0) to (100,0) with the new start (50,20) is moved by (50,20) and ends
    // at (150,20).
    if (isColumnElementType(m_pContext->elementType) && hxr::AsArc(*first)) {
        first->Move(*start - first->StartPoint());
        points = {*start, middlePoint(first), first->EndPoint()};
    }
    replaceSegments(points, *first);
}

void ZuSBELineEndBarEO::setEndLengthByValue(double length)
{
    if (const hxr::CCurve2d* segment = ownerSegment())
        replaceSegments(pointsBeyond(*segment, m_bIsStart, length), *segment);
}

// Cuts the legs to the length first and then lays the corners out from the owner's start or end
// point, so the leg also follows an owner that has moved.
void ZuSBELineEndBarEO::setEndLengthByWordPoint(double length)
{
    const hxr::CCurve2d* segment = ownerSegment();
    if (!segment)
        return;
    const hxr::CRefPtr<hxr::CCoedgeList> path = cutLegs(getGeoObjs(), m_uncutLegs, length);
    replaceSegments(cornersFrom(m_bIsStart ? segment->StartPoint() : segment->EndPoint(), *path), *segment);
}

// The section's polygon manager takes part in making the new segments, so the owner needs its
// section here. The curve in continued is the one that the points carry on from.
void ZuSBELineEndBarEO::replaceSegments(const std::vector<hxr::CVec2<double>>& points,
                                        const hxr::CCurve2d& continued)
{
    const QList<ZuSBESelectableObj*> lines = ZuSBELineEndBarBizRule::calcEndLinesFormula(
        m_pContext->elementType, m_FOwner->getSBEEntity()->getSBEPolygonMgr(), points, &continued);
    // No new segments means that the old ones stay, rather than leaving an end bar without any.
    if (lines.isEmpty())
        return;
    replaceGeoObjs(lines);
    for (ZuSBESelectableObj* segment : getGeoObjs())
        static_cast<ZuAssistLine*>(segment)->setID(0); // the outline manager's number changes with every edit
}

// Evaluates each segment's formula for the owner's present place, collects the resulting legs as
// one path and cuts the segments along it to the length.
void ZuSBELineEndBarEO::setEndLengthByAlignBars(double length)
{
    ZuSBESectionBarEO* section = m_FOwner->getSBEEntity();
    const PlacedNow now = placedNow(*m_FOwner);
    const hxr::CRefPtr path(new hxr::CCoedgeList);
    for (const ZuSBESelectableObj* object : getGeoObjs()) {
        QString formula = formulaOf(object);
        hxr::CRefPtr<hxr::CCurve2d> leg = static_cast<const ZuAssistLine*>(object)->line();
        // parseLine comes first so that a formula that works replaces the old curve in leg. A
        // segment with neither a working formula nor a curve is left out. The clone keeps the path
        // independent of the segments that are cut below.
        if (section->getSBEPolygonMgr()->parseLine(formula, leg, now) || leg) // one whose formula fails stays
            path->AddCurve(leg->Clone());
    }
    cutSegments(getGeoObjs(), path, length);
}

// Writes only segments that have a curve, and leaves out one whose own text cannot be read back as
// JSON.
QString ZuSBELineEndBarEO::toJsonString() const
{
    QJsonArray segments;
    for (int i = 0; i < getLineCount(); ++i) {
        if (const auto segment = fromJsonText(getGeoObj(i)->toJsonString(), {}))
            segments.append(*segment);
    }
    return toJsonText(
        {{kFormulaKey, m_strFormula}, {kLaeOrLaKey, m_dLaeOrLa}, {kAssistObjectsKey, segments}});
}

// The order is fixed for a reader: number of segments, segments, size of the formula, its Latin-1
// bytes, anchorage length. Unlike the JSON text, this includes segments without a curve.
void ZuSBELineEndBarEO::saveToStream(KMemoryStream* stream) const
{
    if (!stream)
        return;
    writeValue(*stream, getGeoObjCount());
    for (const ZuSBESelectableObj* segment : getGeoObjs())
        segment->saveToStream(stream);
    const QByteArray formula = m_strFormula.toLatin1();
    writeValue(*stream, formula.size());
    stream->write(formula);
    writeValue(*stream, m_dLaeOrLa);
}

// Compares the text as stored, not in the lower case of getFormula, so "35*D" and "35*d" differ.
// The anchorage lengths must match exactly, without a tolerance.
bool operator==(const ZuSBELineEndBarEO& a, const ZuSBELineEndBarEO& b)
{
    return a.m_strFormula == b.m_strFormula && a.m_dLaeOrLa == b.m_dLaeOrLa && haveEqualSegments(a, b);
}
