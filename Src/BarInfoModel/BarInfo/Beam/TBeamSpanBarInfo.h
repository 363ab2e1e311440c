// The top bars in the middle of a span, "2C25", or stand bars there, "(2C12)".

#pragma once

#include "BarInfoModel/BarInfo/Beam/TBeamBarInfo.h"
#include "BarInfoModel/BarInfo/Beam/WithFirstItem.h"

class TBeamSpanBarInfo : public TBeamFormBarInfo
{
public:
    QString toString() const override;

    bool isStand() const { return m_stand; }

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    bool m_stand = false;
};

class TBeamSpanBarInfos : public TBeamBarInfosOf<TBeamSpanBarInfo, BarListForm{.maxItemCount = 3}>
{
public:
    void checkStandBars() const { checkStandBarIsLast(*this); }

protected:
    void parseStringWithVersion(QStringView text, int version) override;
};
