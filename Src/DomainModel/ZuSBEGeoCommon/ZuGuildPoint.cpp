/*
 * Copies guide points and moves them to and from the stream. The base class stores nothing in its
 * stream record, so the id, formula, name and coordinates are written here together with the type.
 * Reading must keep to the order of writing.
 */
#include "DomainModel/ZuSBEGeoCommon/ZuGuildPoint.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/ObjectStream.h"
#include "StaticTexts/FormulaKeywords.h"

ZuGuildPoint* ZuGuildPoint::Clone() const
{
    auto* copy = new ZuGuildPoint(m_elementType, m_id, formula(), m_type);
    copy->setName(getName());
    copy->setPoint(point());
    copy->setPileState(pileState());
    return copy;
}

void ZuGuildPoint::saveToStream(KMemoryStream* stream) const
{
    if (missing(stream, "pStream为空"))
        return;
    writeValue(*stream, m_id);
    writeText(*stream, formula());
    writeText(*stream, getName());
    writeValue(*stream, point().x);
    writeValue(*stream, point().y);
    // Stored as a number, so the values of GuildPointType must not change.
    writeValue(*stream, int(m_type));
}

bool ZuGuildPoint::loadFromStream(KMemoryStream* stream)
{
    if (missing(stream, "pStream为空"))
        return false;

    // Members are set only after the whole record has been read, so a damaged one changes nothing.
    int id = -1;
    QString formula, name;
    hxr::CVec2<double> point;
    int type = GuildPointStart;
    RecordReader record(*stream);
    record.read(id);
    record.readText(formula);
    record.readText(name);
    record.readPoint(point);
    record.read(type);
    if (record.isDamaged())
        return false;

    m_id = id;
    setFormula(formula);
    setName(name);
    setPoint(point);
    m_type = GuildPointType(type);
    return true;
}

QString ZuGuildPoint::getSignal() const
{
    return GUIDE_POINT_LETTER;
}
