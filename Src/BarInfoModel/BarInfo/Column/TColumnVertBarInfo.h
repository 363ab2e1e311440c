// Longitudinal bars of a column: "3C20". A "*" or "#" in front marks them.

#pragma once

#include "BarInfoModel/BarInfo/General/TNBarInfo.h"

class TColumnVertBarInfo : public TNBarInfo
{
public:
    QString toString() const override;

    int getDefaultCount() const override { return 0; }
    virtual int getDefaultSpace() const { return 0; } // no spacing was given
    virtual int getSpace() const { return 0; }

    bool getHasStar() const { return m_hasStar; }
    bool getHasWell() const { return m_hasWell; }

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    void checkCountOrSpace() const;

    bool m_hasStar = false;
    bool m_hasWell = false;
};
