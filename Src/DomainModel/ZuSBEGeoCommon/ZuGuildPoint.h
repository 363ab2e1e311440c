// A guide point: an end or the middle of a guide line, or a corner where two of them meet. Named "P" and its
// id. The outline manager owns it and makes it anew with the guide lines.

#pragma once

#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"

enum GuildPointType : int {
    GuildPointStart = 0,
    GuildPointMiddle = 1,
    GuildPointEnd = 2,
    GuildPointRealCorner = 3,
    GuildPointPseudoCorner = 4
};

class ZuGuildPoint : public ZuAssistPoint
{
public:
    explicit ZuGuildPoint(int elementType) : ZuAssistPoint(elementType) {}
    ZuGuildPoint(int elementType, int id, const QString& formula, GuildPointType type)
        : ZuAssistPoint(elementType, id, formula), m_type(type)
    {
    }

    QString name() const { return getSignal() + QString::number(m_id); }
    GuildPointType getGuildType() const { return m_type; }
    bool isCorner() const { return m_type == GuildPointRealCorner || m_type == GuildPointPseudoCorner; }
    void setGuildType(const GuildPointType& type) { m_type = type; }

    ZuGuildPoint* Clone() const override; // without the position index
    void saveToStream(KMemoryStream* stream) const override;
    bool loadFromStream(KMemoryStream* stream) override;

protected:
    QString getSignal() const override;

private:
    GuildPointType m_type = GuildPointStart;
};
