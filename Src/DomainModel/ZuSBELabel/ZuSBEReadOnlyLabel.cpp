/*
 * Keeps the box of a read-only label and moves the label to and from a stream. Saving and loading
 * must name the same fields in the same order, and the related bar is not among them.
 */
#include "DomainModel/ZuSBELabel/ZuSBEReadOnlyLabel.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/ObjectStream.h"

void ZuSBEReadOnlyLabel::setBox(hxr::CBox2<double>* box)
{
    // Resetting to the pointer already held would delete the box and keep its address. Null
    // becomes a new box because saving and loading dereference m_pBox unchecked.
    if (box != m_pBox.get())
        m_pBox.reset(box ? box : new hxr::CBox2<double>);
}

void ZuSBEReadOnlyLabel::saveToStream(KMemoryStream* stream) const
{
    if (missing(stream, "pStream为空"))
        return;
    writeText(*stream, m_value);
    writeValue(*stream, m_rightTop.x);
    writeValue(*stream, m_rightTop.y);
    writeBox(*stream, *m_pBox);
    writeValue(*stream, m_index);
    writeValue(*stream, m_space);
    writeValue(*stream, m_color);
}

bool ZuSBEReadOnlyLabel::loadFromStream(KMemoryStream* stream)
{
    if (missing(stream, "pStream为空"))
        return false;

    // Read into locals first, so that a damaged record leaves the label unchanged.
    QString value;
    hxr::CVec2<double> rightTop;
    hxr::CBox2<double> box;
    int index = -1;
    int space = 0;
    int color = 0;
    RecordReader record(*stream);
    record.readText(value);
    record.readPoint(rightTop);
    record.readBox(box);
    record.read(index);
    record.read(space);
    record.read(color);
    if (record.isDamaged())
        return false;

    m_value = value;
    m_rightTop = rightTop;
    *m_pBox = box;
    m_index = index;
    m_space = space;
    m_color = color;
    return true;
}
