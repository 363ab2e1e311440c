// The stream records of a container's line bar. The basic one lacks the description's type, the hoop flag and the tag.

#include "DomainModel/BarContainer/Bars/ZuSBELineBar.h"

#include "DomainModel/BarContainer/Bars/BarRecord.h"
#include "DomainModel/BarContainer/Bars/ZuSBELineEndBar.h"
#include "DomainModel/BarContainer/Descriptions/BarInfoKinds.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"

namespace {

constexpr int kIDListTag = 1592; // announces the ids of the enclosed point bars

// Older records go on with the hook type in its place.
bool takeIDListTag(BarRecordReader& record, KMemoryStream& stream)
{
    const qint64 place = stream.pos();
    if (record.take<int>() == kIDListTag)
        return true;
    stream.seek(place);
    return false;
}

// False when the stream has not that many.
bool readIDs(BarRecordReader& record, const KMemoryStream& stream, QList<int>& ids)
{
    const int count = record.take<int>();
    // Tested before the loop, so that a damaged count can't fill the list with ids that aren't
    // there: with 10 bytes left, a count of 2 passes and 3 does not.
    if (count > stream.bytesAvailable() / qint64(sizeof(int)))
        return false;
    for (int i = 0; i < count; ++i)
        ids.append(record.take<int>());
    return true;
}

std::unique_ptr<ZuSBELineHookBarEO> readHook(BarRecordReader& record)
{
    // Taken in a statement of its own, because C++ does not fix the order in which arguments are
    // evaluated and the type precedes the text in the record.
    const int type = record.take<int>();
    return std::make_unique<ZuSBELineHookBarEO>(type, record.takeText());
}

} // namespace

void ZuSBELineBar::saveToStream(KMemoryStream* stream) const
{
    if (canBeWrittenTo(stream))
        write(*stream, Form::Full);
}

void ZuSBELineBar::saveToStreamBasic(KMemoryStream* stream) const
{
    if (canBeWrittenTo(stream))
        write(*stream, Form::Basic);
}

// Covers the pointers that write dereferences, because write checks none of them and would
// otherwise stop halfway through a record. The start hook speaks for both hooks.
bool ZuSBELineBar::canBeWrittenTo(const KMemoryStream* stream) const
{
    return !missing(stream, "aStream为空") && getSBEBarInfo() &&
           !missing(getSBEBarInfo()->barInfo(), "pBarInfo为空") &&
           !missing(m_pStartHook, "m_pStartHook为空") && !lacksEndBar();
}

// Nothing in the stream names the fields, so read has to take them in exactly this order and under
// the same conditions on the form.
void ZuSBELineBar::write(KMemoryStream& stream, Form form) const
{
    const bool isFull = form == Form::Full;
    writeValue(stream, getSBEID());
    writeText(stream, getSBEBarInfo()->getAsString());
    if (isFull)
        writeValue(stream, getSBEBarInfo()->getTypeAsInteger());
    writeValue(stream, getLineCount());
    if (isFull)
        writeValue(stream, m_bIsHoopBar);
    writeValue(stream, m_dMaxPointBarDiameter);
    if (isFull)
        writeValue(stream, kIDListTag);
    writeValue(stream, m_listBarArr.size());
    for (const int id : m_listBarArr)
        writeValue(stream, id);

    for (const ZuSBELineHookBarEO* hook : {getStartHook(), getEndHook()}) {
        writeValue(stream, int(hook->getHookType()));
        writeText(stream, hook->getLengthFormula());
    }
    for (const bool flag : {m_bShowStartHook, m_bShowEndHook, m_bHaveStartEnd, m_bHaveEndEnd})
        writeValue(stream, flag);
    writeValue(stream, int(m_eSegPolyType));
    writeValue(stream, m_bDrawType);
    // A set flag has its bar here, since lacksEndBar was asked before writing began.
    if (m_bHaveStartEnd)
        m_pStartEndBar->saveToStream(&stream);
    if (m_bHaveEndEnd)
        m_pEndEndBar->saveToStream(&stream);
    writeValue(stream, m_bIsOutsideBar);
}

std::unique_ptr<ZuSBELineBar> ZuSBELineBar::loadFromStream(KMemoryStream* stream,
                                                           EnElmentType elementType) const
{
    auto bar = std::make_unique<ZuSBELineBar>(m_pBarContnr);
    // When read fails, the half-filled bar is destroyed on return.
    return !missing(stream, "aStream为空") && bar->read(*stream, elementType, Form::Full) ? std::move(bar)
                                                                                          : nullptr;
}

std::unique_ptr<ZuSBELineBar> ZuSBELineBar::loadFromStreamBasic(KMemoryStream* stream,
                                                                EnElmentType elementType) const
{
    auto bar = std::make_unique<ZuSBELineBar>(m_pBarContnr);
    return !missing(stream, "aStream为空") && bar->read(*stream, elementType, Form::Basic) ? std::move(bar)
                                                                                           : nullptr;
}

bool ZuSBELineBar::read(KMemoryStream& stream, EnElmentType elementType, Form form)
{
    const bool isFull = form == Form::Full;
    // Stands in for the type that a basic record lacks.
    const int lineBarType = isColumnElementType(elementType) ? ZuSBEColumnBarInfo::kHoopType : int(LineBar);
    BarRecordReader record(stream);
    setSBEID(record.take<int>());
    const QString text = record.takeText();
    // Taking a type from a basic record would swallow the number of the segments, which comes next
    // there.
    auto info = storedBarInfo(elementType, text, isFull ? record.take<int>() : lineBarType);
    if (missing(info, "poBarInfo为空"))
        return false;
    // The base's setter is called by name, because this class's own one also deals with end bars
    // and default hooks, which the record has yet to bring.
    ZuSBEBar::setBarInfo(std::move(info));

    for (int left = record.takeObjectCount(); left > 0; --left)
        addGeoObj(std::make_unique<ZuAssistLine>());
    // A basic record always gives a hoop, and no value is taken for it.
    m_bIsHoopBar = !isFull || record.take<bool>();
    // setMaxPointBarDiameter later changes only the first of the two, so the stored value stays at
    // hand.
    m_dMaxPointBarDiameter = m_dStreamHookedBarDiameter = record.take<double>();
    // A basic record has the ids without a tag, a full one has them behind the tag, and an older
    // full one has neither, which leaves the list empty.
    if ((!isFull || takeIDListTag(record, stream)) && !readIDs(record, stream, m_listBarArr))
        return false;

    m_pStartHook = readHook(record);
    m_pEndHook = readHook(record);
    m_bShowStartHook = record.take<bool>();
    m_bShowEndHook = record.take<bool>();
    // Kept in locals, because attaching an end bar sets its flag. Were both members set now,
    // attaching the first bar would bend the hooks while the second is still null, and lacksEndBar
    // would report it.
    const bool hasStartEndBar = record.take<bool>();
    const bool hasEndEndBar = record.take<bool>();
    m_eSegPolyType = knownSegPolyType(record.take<int>(zu::SegPolyOpen));
    m_bDrawType = record.take<bool>();
    // Damage is looked for before the end bars are read, as they use readers of their own on the
    // same stream. Each attaches itself to this bar; the returned pointer only tells whether that
    // worked.
    if (record.isDamaged() || (hasStartEndBar && !ZuSBELineEndBar::loadFromStream(&stream, this, true)) ||
        (hasEndEndBar && !ZuSBELineEndBar::loadFromStream(&stream, this, false)))
        return false;
    m_bIsOutsideBar = record.take<bool>();
    return true;
}
