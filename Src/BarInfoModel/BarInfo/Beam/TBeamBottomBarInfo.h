// The bottom bars of a beam. A number in brackets counts those that reach into the support or, with a minus,
// those that stop before it: "6C25(-2)".

#pragma once

#include "BarInfoModel/BarInfo/Beam/WithFirstItem.h"

class TBeamBottomBarInfo : public TNBarInfo
{
public:
    QString toString() const override;

    int getDefaultCount() const override { return 0; }
    std::int16_t getSupportCount() const { return m_supportCount; } // with its sign; 0: none

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    std::int16_t m_supportCount = 0;
};

class TBeamBottomBarInfos : public TBeamBarInfosOf<TBeamBottomBarInfo, BarListForm{.maxItemCount = 3}>
{
};
