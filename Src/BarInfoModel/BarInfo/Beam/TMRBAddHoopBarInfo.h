// Additional hoops with one or two spacings and a limb count: "A8@100", "A8@100/200(2)".
// An empty text keeps the hoops. What this grammar itself refuses, it refuses without a message.

#pragma once

#include "BarInfoModel/BarInfo/General/TNSpace1Limb1BarInfo.h"

class TMRBAddHoopBarInfo : public TNSpace1Limb1BarInfo
{
public:
    QString toString() const override;

    int getSpace1() const { return m_space1; }
    int getSpace2() const { return m_space2; } // 0: none

protected:
    void parseStringWithVersion(QStringView text, int version) override;
    void parseEmptyText() override {}

private:
    void parseOneSpace(QStringView text, int version);
    void parseTwoSpaces(QStringView first, QStringView second, int version);

    int m_space1 = 0;
    int m_space2 = 0; // when there is one, it is the spacing of the base
};
