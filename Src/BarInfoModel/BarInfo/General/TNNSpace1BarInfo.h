// Rows of bars, each row given by its count or by its spacing: "(3)4C12" or "(2)C12@200".
// With a spacing the rows may be typed without brackets: "2C12@200".

#pragma once

#include "BarInfoModel/BarInfo/General/TNSpace1BarInfo.h"

class TNNSpace1BarInfo : public TNSpace1BarInfo
{
public:
    QString toString() const override;

    int getDefaultCount() const override { return 0; }
    int getRows() const { return m_rows; }

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    void checkCountOrSpace(int rows) const;

    int m_rows = 2; // a text without rows keeps those of the text before
};
