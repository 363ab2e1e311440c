/*
 * Writes an edit label to the stream in a fixed order of fields. The editing state and the owner
 * list are left out, as they hold only for the running session.
 */
#include "DomainModel/ZuSBELabel/ZuSBEEditLabel.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/ObjectStream.h"

void ZuSBEEditLabel::SetEditRightTop(const hxr::CVec2<double>* point)
{
    if (point)
        m_rightTop = *point;
}

void ZuSBEEditLabel::saveToStream(KMemoryStream* stream) const
{
    if (missing(stream, "pStream为空"))
        return;
    writeText(*stream, m_name);
    writeText(*stream, m_value);
    writeValue(*stream, m_rightTop.x);
    writeValue(*stream, m_rightTop.y);
    writeBox(*stream, m_box);
    writeValue(*stream, m_enable);
    // Direction and type are stored as numbers, so their enum values must stay the same.
    writeValue(*stream, int(m_direction));
    writeValue(*stream, int(m_type));
    writeValue(*stream, m_index);
    writeValue(*stream, m_space);
    writeValue(*stream, m_color);
}
