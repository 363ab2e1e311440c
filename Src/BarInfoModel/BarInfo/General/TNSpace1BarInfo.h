// Bars with a count, a spacing or both, as in "A8@200". "-" is read as "@".

#pragma once

#include "BarInfoModel/BarInfo/General/TNBarInfo.h"

class TNSpace1BarInfo : public TNBarInfo
{
public:
    QString toString() const override;

    int getDefaultCount() const override { return 1; }
    virtual int getDefaultSpace() const { return 0; } // no spacing was given
    std::int16_t getSpace() const { return m_space; }
    bool hasSpace() const { return m_space != getDefaultSpace(); }

protected:
    void parseStringWithVersion(QStringView text, int version) override;
    void setSpace(std::int16_t space) { m_space = space; } // unchecked and without notification

private:
    std::int16_t m_space = 0;
};
