/*
 * Keeps a bar text in a grammar object and answers questions about the bars by asking that object.
 * Until a record has been taken over there is none, and then texts are refused, the greatest
 * diameter is 0, and the stream functions here neither write nor read. setAsRecord is the entry
 * that creates the object; setAsString and loadFromStream only refill the one that is there.
 */
#include "DomainModel/BarContainer/Descriptions/ZuSBEBarInfo.h"

#include "BarInfoModel/BarInfo/Core/TBaseBarInfo.h"
#include "Common/KMemoryStream.h"
#include "DomainModel/BusinessRules/BarBuilder/BarsOfText.h"
#include "DomainModel/EntityObjects/DescriptionText.h"
#include "DomainModel/ZuSBECommon/Missing.h"

#include <functional>

ZuSBEBarInfo::ZuSBEBarInfo() = default;

ZuSBEBarInfo::~ZuSBEBarInfo() = default;

TRUVBarLevel ZuSBEBarInfo::getBarLevel(int index) const
{
    return levelOfItem(barInfo(), index);
}

double ZuSBEBarInfo::getMaxDiameter() const
{
    return m_pBarInfo ? m_pBarInfo->getMaxDiameter() : 0;
}

double ZuSBEBarInfo::getDiameter(int index) const
{
    return diameterOfItem(barInfo(), index);
}

bool ZuSBEBarInfo::setAsString(QString& text, QString& error)
{
    return m_pBarInfo && readDescription(*m_pBarInfo, text, error);
}

bool ZuSBEBarInfo::setAsRecord(ZuSBEBarInfoRecord* record, QString& error, bool restoreOnFail)
{
    // The former record is taken as an argument, before readRecord replaces type and object; taken
    // later, it would already hold the new state.
    return !missing(record, "pRecord为空") && readOrRestore(*record, getAsRecord(), error, restoreOnFail,
                                                            std::bind_front(&ZuSBEBarInfo::readRecord, this));
}

bool ZuSBEBarInfo::readRecord(ZuSBEBarInfoRecord& record, QString& error)
{
    // The type has to be set first, because getBarInfoClass makes the object for the current type.
    setTypeAsInteger(record.type);
    m_pBarInfo = getBarInfoClass();
    return setAsString(record.text, error);
}

QString ZuSBEBarInfo::getAsString() const
{
    return m_pBarInfo ? m_pBarInfo->getAsString() : kTextBeforeAny;
}

ZuSBEBarInfoRecord ZuSBEBarInfo::getAsRecord() const
{
    return {getAsString(), ZuSBEBarType(getTypeAsInteger())};
}

bool ZuSBEBarInfo::isSameTo(const ZuSBEBarInfoRecord& record) const
{
    // Without a grammar object no record matches, not even one with the text that getAsString
    // gives then.
    return m_pBarInfo && getTypeAsInteger() == record.type && getAsString() == record.text;
}

void ZuSBEBarInfo::saveToStream(KMemoryStream* stream) const
{
    if (stream && m_pBarInfo)
        m_pBarInfo->saveToStream(stream);
}

bool ZuSBEBarInfo::loadFromStream(KMemoryStream* stream)
{
    return stream && m_pBarInfo && m_pBarInfo->loadFromStream(stream);
}
