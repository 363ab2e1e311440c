// The older column hoop: one or two spacings, no count and no limbs. "C10@100/200".

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfosOf.h"
#include "BarInfoModel/BarInfo/General/TNSpace2BarInfo.h"

class TColumnHoopBarInfo : public TNSpace2BarInfo
{
public:
    virtual void checkSpace() const { checkSpaceLimits(); }

protected:
    void parseStringWithVersion(QStringView text, int version) override;
};

// Both spacings must be given.
class TColumnHoopSpace2BarInfo : public TColumnHoopBarInfo
{
public:
    void checkSpace() const override;
};

class TColumnHoopBarInfos : public TBarInfosOf<TColumnHoopBarInfo>
{
};
