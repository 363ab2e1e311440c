/*
 * Keeps the places of a longitudinal bar as assist points and turns the bar into records and back.
 * Access by index goes through getAssistPoint, which settles what a bad index gives. The full and
 * the basic record share write and read, and these two must handle the same fields in the same
 * order. A record restores only the number of points; pile states and position indexes go through
 * calls of their own, which need the points to be there already.
 */
#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"

#include "DomainModel/BarContainer/Bars/BarRecord.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"

namespace {

constexpr int kStartEndTag = 1610; // announces the start/end code
constexpr int kNoPosIndex = -1;

} // namespace

ZuSBEPointBar::ZuSBEPointBar(int id, std::unique_ptr<ZuSBEBarInfo> info,
                             const QList<ZuSBESelectableObj*>& points, const QString& multiFormula)
    : ZuSBEBar(points), m_strMultiFormula(multiFormula)
{
    setSBEID(id);
    setBarInfo(std::move(info));
}

ZuAssistPoint* ZuSBEPointBar::getAssistPoint(int index) const
{
    // QList::value gives null outside the list and the cast passes null on, so neither a bad index
    // nor an object of another kind needs a check here.
    return dynamic_cast<ZuAssistPoint*>(m_listGeoObjs.value(index));
}

hxr::CVec2<double> ZuSBEPointBar::getPoint(int index) const
{
    const ZuAssistPoint* point = getAssistPoint(index);
    return point ? point->point() : hxr::CVec2<double>();
}

ZuAssistPoint* ZuSBEPointBar::getNearPoint(const hxr::CVec2<double>& point) const
{
    return nearestAssistPoint(m_listGeoObjs, point);
}

int ZuSBEPointBar::pileState(int index) const
{
    return getAssistPoint(index) ? getAssistPoint(index)->pileState() : 0;
}

void ZuSBEPointBar::setPileState(int index, int state)
{
    if (ZuAssistPoint* point = getAssistPoint(index))
        point->setPileState(state);
}

void ZuSBEPointBar::setAntiPileState(int index)
{
    // 0 becomes 1 and any other state becomes 0, so two calls don't bring back a 2: it goes to 0,
    // then to 1.
    setPileState(index, pileState(index) == 0);
}

int ZuSBEPointBar::posIndex(int index) const
{
    return getAssistPoint(index) ? getAssistPoint(index)->posIndex() : kNoPosIndex;
}

void ZuSBEPointBar::setPosIndex(int index, int value)
{
    if (ZuAssistPoint* point = getAssistPoint(index))
        point->setPosIndex(value);
}

void ZuSBEPointBar::saveToStream(KMemoryStream* stream) const
{
    write(stream, Form::Full);
}

void ZuSBEPointBar::saveToStreamBasic(KMemoryStream* stream) const
{
    write(stream, Form::Basic);
}

void ZuSBEPointBar::write(KMemoryStream* stream, Form form) const
{
    const ZuSBEBarInfo* info = getSBEBarInfo();
    // All checks come before the first value is written, so a bar that can't be stored leaves no
    // partial record.
    if (missing(stream, "aStream为空") || !info || missing(info->barInfo(), "pBarInfo为空!"))
        return;

    writeValue(*stream, getSBEID());
    writeText(*stream, m_strMultiFormula);
    writeText(*stream, info->getAsString());
    if (form == Form::Full)
        writeValue(*stream, info->getTypeAsInteger());
    writeValue(*stream, getPointCount());
    writeValue(*stream, m_bIsByNum);
    if (form == Form::Full) {
        writeValue(*stream, m_bDeleted);
        writeValue(*stream, kStartEndTag);
    }
    writeValue(*stream, m_nHaveStartEnd);
    if (form == Form::Full)
        writeValue(*stream, int(m_eBarType));
}

std::unique_ptr<ZuSBEPointBar> ZuSBEPointBar::loadFromStream(KMemoryStream* stream, EnElmentType elementType)
{
    return read(stream, elementType, Form::Full);
}

std::unique_ptr<ZuSBEPointBar> ZuSBEPointBar::loadFromStreamBasic(KMemoryStream* stream,
                                                                  EnElmentType elementType)
{
    return read(stream, elementType, Form::Basic);
}

std::unique_ptr<ZuSBEPointBar> ZuSBEPointBar::read(KMemoryStream* stream, EnElmentType elementType, Form form)
{
    if (!stream)
        return nullptr;
    BarRecordReader record(*stream);
    const int id = record.take<int>();
    const QString multiFormula = record.takeText();
    const QString text = record.takeText();
    // The basic form stores no type, so PointBar is assumed; the full form takes it right after
    // the text, where write puts it.
    auto info = storedBarInfo(elementType, text, form == Form::Full ? record.take<int>() : int(PointBar));
    if (missing(info, "pSBEBaraInfo为空"))
        return nullptr;

    auto bar = std::make_unique<ZuSBEPointBar>(id, std::move(info), BarObjects(), multiFormula);
    for (int left = record.takeObjectCount(); left > 0; --left)
        bar->addGeoObj(std::make_unique<ZuAssistPoint>(elementType));
    record.read(bar->m_bIsByNum);
    if (form == Form::Full) {
        record.read(bar->m_bDeleted);
        // Tag and code are both taken before the tag is judged, so the bar type is still read from
        // its own place when the tag differs. The code then counts as 0.
        const bool isTagged = record.take<int>() == kStartEndTag;
        const int startEndCode = record.take<int>();
        bar->m_nHaveStartEnd = isTagged ? startEndCode : 0;
        bar->m_eBarType = ZuSBEPointBarType(record.take<int>());
    } else {
        record.read(bar->m_nHaveStartEnd);
    }
    // Damage is asked for once, after the last field, and the half-filled bar is dropped. The move
    // is written out because a conditional expression doesn't move a local by itself.
    return record.isDamaged() ? nullptr : std::move(bar);
}

void ZuSBEPointBar::savePileStateToStream(KMemoryStream* stream) const
{
    if (missing(stream, "aStream为空"))
        return;
    // No count precedes the pairs, so the bar that loads them must have as many points as this
    // one.
    for (int i = 0; i < getPointCount(); ++i) {
        writeValue(*stream, pileState(i));
        writeValue(*stream, posIndex(i));
    }
}

void ZuSBEPointBar::loadPileStatesFromStream(KMemoryStream* stream)
{
    if (missing(stream, "aStream为空"))
        return;
    // Hence declared outside the loop: with three points and a stream of just 1 and 4, all three
    // get state 1 and position 4.
    int state = 0; // where the stream ends, the last values hold
    int index = kNoPosIndex;
    for (int i = 0; i < getPointCount(); ++i) {
        readValue(*stream, state);
        readValue(*stream, index);
        setPileState(i, state);
        setPosIndex(i, index);
    }
}
