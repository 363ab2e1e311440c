// The additional hoops where a secondary beam meets the span: "6A8(2)", or their count alone, "6".

#pragma once

#include "BarInfoModel/BarInfo/General/TNBarInfo.h"

class TSecBeamAddiBarInfo : public TNBarInfo
{
public:
    QString toString() const override;

    int getDefaultCount() const override { return 0; }
    std::uint8_t getLimbs() const { return m_limbs; } // 0: none
    void checkAddiCount() const;

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    bool isCountAlone() const { return getLevel() == 0; }

    std::uint8_t m_limbs = 0;
};
