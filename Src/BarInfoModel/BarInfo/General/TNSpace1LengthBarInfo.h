// Bars with a spacing and a length: "C12@200[1500]".

#pragma once

#include "BarInfoModel/BarInfo/General/TNSpace1BarInfo.h"

class TNSpace1LengthBarInfo : public TNSpace1BarInfo
{
public:
    QString toString() const override;

    std::uint16_t getLength() const { return std::uint16_t(m_length); } // 0: none

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    std::int16_t m_length = 0;
};
