// Bars with two spacings, as in "A8@100/200".

#pragma once

#include "BarInfoModel/BarInfo/General/TNSpace1BarInfo.h"

class TNSpace2BarInfo : public TNSpace1BarInfo
{
public:
    QString toString() const override;

    virtual char getSpaceSeparator() const { return '/'; }
    std::int16_t getSpace2() const { return m_space2; }
    int getDefaultSpace2() const { return 0; } // no second spacing was given
    bool hasSpace2() const { return m_space2 != getDefaultSpace2(); }

protected:
    void parseStringWithVersion(QStringView text, int version) override;
    void checkSpaceLimits() const; // the first spacing is required, the second is not

    // For grammars that take a count or spacings. True: the text, already parsed, gives a valid count alone.
    bool checkCountAlone(QStringView text) const;

private:
    std::int16_t m_space2 = 0;
};
