// Hoops with a count, a spacing and a limb count, each of which may be left out: "4C12(2)", "C12@200(2)".

#pragma once

#include "BarInfoModel/BarInfo/General/TNSpace1BarInfo.h"

class TNSpace1LimbBarInfo : public TNSpace1BarInfo
{
public:
    QString toString() const override;

    std::uint8_t getLimb() const { return m_limb; } // 0: none
    virtual void checkBarInfo() const;

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    std::uint8_t m_limb = 0;
};

// Either count or spacing, and the limb count.
class TNSpace1LimbMutexBarInfo : public TNSpace1LimbBarInfo
{
public:
    void checkBarInfo() const override;
};

// A count, a spacing or both.
class TNSpace1LimbCountOrSpaceBarInfo : public TNSpace1LimbBarInfo
{
public:
    QString toString() const override;

protected:
    void parseStringWithVersion(QStringView text, int version) override;
};
