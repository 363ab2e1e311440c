// Bars with two spacings, as in "A8@100/200".

#pragma once

#include "BarInfoModel/BarInfo/General/TNSpace1BarInfo.h"

class TNSpace2BarInfo : public TNSpace1BarInfo
{
public:
    QString toString() const override;

    virtual char getSpaceSeparator() const { return '/'; }
    std::int16_t getSpace2() const { return m_space2; } // 0: none

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    std::int16_t m_space2 = 0;
};
