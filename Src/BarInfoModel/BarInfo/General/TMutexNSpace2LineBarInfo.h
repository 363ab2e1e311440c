// The same with "*" between the spacings: "A8@200*200".

#pragma once

#include "BarInfoModel/BarInfo/General/TMutexNSpace2BarInfo.h"

class TMutexNSpace2LineBarInfo : public TMutexNSpace2BarInfo
{
public:
    char getSpaceSeparator() const override { return '*'; }
};
