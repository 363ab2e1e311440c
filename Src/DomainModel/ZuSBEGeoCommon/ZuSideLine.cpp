/*
 * Moves a side to and from the stream as three texts and a curve, in the same order both ways.
 * Loading fills locals first, so a damaged record leaves the side unchanged.
 */
#include "DomainModel/ZuSBEGeoCommon/ZuSideLine.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/ObjectStream.h"

void ZuSideLine::saveToStream(KMemoryStream* stream) const
{
    if (missing(stream, "pStream为空"))
        return;
    writeText(*stream, m_start);
    writeText(*stream, m_end);
    writeText(*stream, m_formula);
    // Only reports the missing curve; the result is ignored and the record is still written to its
    // end.
    missing(m_pLine, "m_pLine为空");
    writeCurve(*stream, m_pLine.get(), "pLineGeo为空");
}

bool ZuSideLine::loadFromStream(KMemoryStream* stream)
{
    if (missing(stream, "pStream为空"))
        return false;

    QString start, end, formula;
    hxr::CRefPtr<hxr::CCurve2d> line;
    RecordReader record(*stream);
    record.readText(start);
    record.readText(end);
    record.readText(formula);
    record.readCurve(line);
    if (record.isDamaged())
        return false;

    m_start = start;
    m_end = end;
    m_formula = formula;
    m_pLine = line;
    return true;
}
