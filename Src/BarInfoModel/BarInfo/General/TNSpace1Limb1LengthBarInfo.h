// A part of a beam hoop with its limb count and its length: "A8@100(2)[1500]".

#pragma once

#include "BarInfoModel/BarInfo/General/TNSpace1Limb1BarInfo.h"

class TNSpace1Limb1LengthBarInfo : public TNSpace1Limb1BarInfo
{
public:
    QString toString() const override;

    std::uint16_t getLength() const { return std::uint16_t(m_length); }

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    std::int16_t m_length = 0; // 0: none
};
