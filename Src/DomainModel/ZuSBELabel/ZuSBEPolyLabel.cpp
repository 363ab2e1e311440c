/*
 * Builds a polygon label round its own clone of a curve and writes it to a stream as one record
 * with a fixed field order.
 */
#include "DomainModel/ZuSBELabel/ZuSBEPolyLabel.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/ObjectStream.h"

ZuSBEPolyLabel::ZuSBEPolyLabel(int labelIndex, const QString& text, const hxr::CCurve2d* line,
                               TSBELabelType type)
    : ZuSBEPolyLabel(nullptr, labelIndex, text, line, type)
{
}

ZuSBEPolyLabel::ZuSBEPolyLabel(QList<ZuSBESelectableObj*>* owner, int labelIndex, const QString& text,
                               const hxr::CCurve2d* line, TSBELabelType type)
{
    // Without a curve the label keeps its member defaults: index 0, empty text, no owner and an
    // offset of 40.
    if (missing(line, "pLine为空"))
        return;
    m_labelIndex = labelIndex;
    m_text = text;
    m_pLabelLine.reset(line->Clone());
    m_labelType = type;
    m_pOwner = owner;
}

void ZuSBEPolyLabel::saveToStream(KMemoryStream* stream) const
{
    if (missing(stream, "pStream为空"))
        return;
    writeValue(*stream, m_labelIndex);
    writeText(*stream, m_text);
    writeValue(*stream, m_offsetDist);
    writeValue(*stream, m_angle);
    writeValue(*stream, m_enable);
    writeValue(*stream, int(m_labelType));
    writeBox(*stream, m_box);
    // A null curve is reported but doesn't end the record: writeCurve is still called, and the
    // fields before it are already written.
    missing(m_pLabelLine, "m_pLabelLine为空");
    writeCurve(*stream, m_pLabelLine.get(), "pLineGeo为空");
}
