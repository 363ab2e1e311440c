// The vertical bars of a wall: as the horizontal ones, and a "*" in front may mark them. "*(2)C12@200".

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfosListOf.h"
#include "BarInfoModel/BarInfo/Wall/TWallHorzBarInfo.h"

class TWallVertBarInfo : public TWallHorzBarInfo
{
public:
    QString toString() const override;

    bool hasStar() const override { return m_star; }

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    bool m_star = false;
};

// In a line they take no length.
class TWallVertBarInfoOneLine
    : public TBarInfosOf<TWallVertBarInfo, BarListForm{.separator = '/'}, TWallHorzBarInfoOneLine>
{
public:
    void checkItems() const override;
};

// Several lines. "/" belongs to the line, so these are joined by "+": "(1)C12/(1)C10@200+(1)C10@200".
class TWallVertBarInfos : public TBarInfosListOf<TWallVertBarInfoOneLine>
{
protected:
    char getSeparator() const override { return '+'; }
};
