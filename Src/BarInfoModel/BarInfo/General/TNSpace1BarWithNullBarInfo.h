// The part of a hoop text before its limbs: bars as in "A8@100", or a bare spacing as in "100".
// Without bars of its own the part takes those of the hoop's other zone.

#pragma once

#include "BarInfoModel/BarInfo/General/TNBarInfo.h"

class TNSpace1BarWithNullBarInfo : public TNBarInfo
{
public:
    QString toString() const override;

    int getDefaultCount() const override { return 0; }
    virtual int getDefaultSpace() const { return 0; } // no spacing was given
    std::int16_t getSpace() const { return m_space; }
    bool isSpaceOnly() const { return m_spaceOnly; } // a bare spacing, or nothing

protected:
    void parseStringWithVersion(QStringView text, int version) override;
    void makeEmpty() override;

private:
    std::int16_t m_space = 0;
    bool m_spaceOnly = true;
};
