// The longitudinal bars of custom-line and civil air-defence members: "4C25+2C20", or the words "as set".

#pragma once

#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfos.h"

class TMutexNSpace1BarInfos1
    : public TBarInfosOf<TMutexNSpace1BarInfo, BarListForm{.maxItemCount = 6}, TMutexNSpace1BarInfos>
{
protected:
    void parseStringWithVersion(QStringView text, int version) override;
};
