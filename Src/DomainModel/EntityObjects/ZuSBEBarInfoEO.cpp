/*
 * Keeps a bar type with its parsed description and passes questions about grade, diameter, count
 * and spacing to the borrowed builder. Text and type go in together through setAsRecord, which has
 * readRecord make an empty description for the type and then parse the text into it. setAsString
 * alone needs a description that already exists.
 */
#include "DomainModel/EntityObjects/ZuSBEBarInfoEO.h"

#include "BarInfoModel/BarInfo/Core/TBaseBarInfo.h"
#include "DomainModel/BusinessRules/BarBuilder/IZuSBEBarBuilder.h"
#include "DomainModel/EntityObjects/DescriptionText.h"
#include "DomainModel/ZuSBECommon/Missing.h"

#include <functional>

ZuSBEBarInfoEO::ZuSBEBarInfoEO(IZuSBEBarBuilder* builder) : m_pBarBuilder(builder) {}

ZuSBEBarInfoEO::~ZuSBEBarInfoEO() = default;

std::unique_ptr<ZuSBEBarInfoEO> ZuSBEBarInfoEO::createSBEBarInfo(IZuSBEBarBuilder* builder,
                                                                 const QString& text, ZuSBEBarType type)
{
    if (!builder)
        return nullptr;
    auto info = std::make_unique<ZuSBEBarInfoEO>(builder);
    ZuSBEBarInfoRecord record{text, type};
    // The error text is dropped, and nothing is restored after a refusal because the new object is
    // discarded anyway.
    QString error;
    return info->setAsRecord(&record, error, false) ? std::move(info) : nullptr;
}

std::unique_ptr<TBaseBarInfo> ZuSBEBarInfoEO::getBarInfoClass() const
{
    // The builder chooses by m_eBarType, so the type has to be set before this call.
    return m_pBarBuilder ? m_pBarBuilder->getBarInfoClass(m_eBarType) : nullptr;
}

TRUVBarLevel ZuSBEBarInfoEO::getBarLevel(int index) const
{
    if (missing(m_pBarBuilder, "m_pBarBuilder为空"))
        return BarLevelNone;
    return m_pBarBuilder->getBarLevel(m_pBarInfo.get(), m_eBarType, index);
}

double ZuSBEBarInfoEO::getMaxDiameter() const
{
    return missing(m_pBarBuilder, "m_pBarBuilder为空") ? 0 : m_pBarBuilder->getMaxDiameter(m_pBarInfo.get());
}

double ZuSBEBarInfoEO::getDiameter(int index) const
{
    if (missing(m_pBarBuilder, "m_pBarBuilder为空"))
        return 0;
    return m_pBarBuilder->getDiameter(m_pBarInfo.get(), m_eBarType, index);
}

int ZuSBEBarInfoEO::getCount() const
{
    if (missing(m_pBarBuilder, "m_pBarBuilder为空"))
        return 0;
    return m_pBarBuilder->getCount(m_pBarInfo.get(), m_eBarType);
}

int ZuSBEBarInfoEO::getSpace(int which) const
{
    if (missing(m_pBarBuilder, "m_pBarBuilder为空"))
        return 0;
    return m_pBarBuilder->getSpace(m_pBarInfo.get(), m_eBarType, which);
}

bool ZuSBEBarInfoEO::setAsString(QString& text, QString& error)
{
    // Without a description this returns false and leaves text and error untouched.
    return !missing(m_pBarInfo, "m_pBarInfo为空") && readDescription(*m_pBarInfo, text, error);
}

bool ZuSBEBarInfoEO::setAsRecord(ZuSBEBarInfoRecord* record, QString& error, bool restore)
{
    // getAsRecord runs before anything is read, so it still holds the former state. With "3C20" as
    // PointBar in place, a refused LineBar text and restore set, the bar ends up as "3C20" and
    // PointBar again.
    return !missing(record, "pRecord为空") &&
           readOrRestore(*record, getAsRecord(), error, restore,
                         std::bind_front(&ZuSBEBarInfoEO::readRecord, this));
}

bool ZuSBEBarInfoEO::readRecord(ZuSBEBarInfoRecord& record, QString& error)
{
    // The type comes first because getBarInfoClass depends on it. The former description is
    // replaced before the text is parsed, so a refusal cannot keep it here; bringing it back is
    // left to readOrRestore.
    m_eBarType = record.type;
    m_pBarInfo = getBarInfoClass();
    return setAsString(record.text, error);
}

QString ZuSBEBarInfoEO::getAsString() const
{
    return missing(m_pBarInfo, "m_pBarInfo为空") ? QString() : m_pBarInfo->getAsString();
}

ZuSBEBarInfoRecord ZuSBEBarInfoEO::getAsRecord() const
{
    return {m_pBarInfo ? m_pBarInfo->getAsString() : kTextBeforeAny, m_eBarType};
}

bool ZuSBEBarInfoEO::isSameTo(const ZuSBEBarInfoRecord& record) const
{
    if (missing(m_pBarInfo, "m_pBarInfo为空"))
        return false;
    // The texts are compared as strings, so a record that spells the same bars differently does
    // not match.
    return m_eBarType == record.type && m_pBarInfo->getAsString() == record.text;
}

bool operator==(const ZuSBEBarInfoEO& a, const ZuSBEBarInfoEO& b)
{
    // Without a builder or a description nothing is equal, not even an object to itself.
    if (!a.m_pBarBuilder || !b.m_pBarBuilder || !a.m_pBarInfo || !b.m_pBarInfo)
        return false;
    // Different builders are accepted as long as they serve the same element type.
    return a.m_eBarType == b.m_eBarType && a.getAsString() == b.getAsString() &&
           a.m_pBarBuilder->getElementType() == b.m_pBarBuilder->getElementType();
}
