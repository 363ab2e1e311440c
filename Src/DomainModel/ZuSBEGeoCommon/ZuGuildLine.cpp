/*
 * Copies guide lines and moves them to and from the stream. The edge that a line is offset from is
 * cloned on every copy, so no two guide lines share it. Saving and loading go through the same
 * five values in the same order, and a change to one must be made in the other.
 */
#include "DomainModel/ZuSBEGeoCommon/ZuGuildLine.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/ObjectStream.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "StaticTexts/FormulaKeywords.h"

ZuGuildLine::ZuGuildLine(const ZuGuildLine& other) : ZuAssistLine(other), m_linkedSeg(other.m_linkedSeg)
{
    setOffsetBaseLine(other.getOffsetBaseLine());
}

ZuGuildLine& ZuGuildLine::operator=(const ZuGuildLine& other)
{
    ZuAssistLine::operator=(other);
    m_linkedSeg = other.m_linkedSeg;
    setOffsetBaseLine(other.getOffsetBaseLine());
    return *this;
}

void ZuGuildLine::setOffsetBaseLine(const hxr::CCurve2d* line)
{
    // The clone is made before the old curve is let go, so passing the line's own curve works too.
    m_pOffsetBaseLine.reset(line ? line->Clone() : nullptr);
}

double ZuGuildLine::distanceToSide(const hxr::CVec2<double>& place) const
{
    // Measured to the edge itself and not to its extension, which tells apart sides that lie on
    // one level.
    return tqv::distanceToCurve(place, getOffsetBaseLine(), hxr::Extent::Bounded);
}

void ZuGuildLine::saveToStream(KMemoryStream* stream) const
{
    if (missing(stream, "pStream为空"))
        return;
    writeValue(*stream, m_linkedSeg);
    writeValue(*stream, m_id);
    writeText(*stream, formula());
    writeCurve(*stream, line().get(), "pLineGeo为空");
    writeCurve(*stream, getOffsetBaseLine(), "pOffsetLine为空");
}

bool ZuGuildLine::loadFromStream(KMemoryStream* stream)
{
    if (missing(stream, "pStream为空"))
        return false;

    // Read into locals first: a damaged record leaves the guide line as it was.
    int linkedSeg = 0;
    int id = -1;
    QString formula;
    hxr::CRefPtr<hxr::CCurve2d> line, offsetBaseLine;
    RecordReader record(*stream);
    record.read(linkedSeg);
    record.read(id);
    record.readText(formula);
    record.readCurve(line);
    record.readCurve(offsetBaseLine);
    if (record.isDamaged())
        return false;

    m_linkedSeg = linkedSeg;
    m_id = id;
    setFormula(formula);
    setLine(line);
    m_pOffsetBaseLine = offsetBaseLine;
    return true;
}

QString ZuGuildLine::getSignal() const
{
    return GUIDE_LINE_LETTER;
}
