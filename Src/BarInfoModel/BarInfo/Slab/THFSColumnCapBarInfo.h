// The bars of a column cap in a hollow floor, by count, spacing or both: "4C12", "C12@200".

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfosOf.h"
#include "BarInfoModel/BarInfo/General/TNSpace1BarInfo.h"

class THFSColumnCapBarInfo : public TNSpace1BarInfo
{
public:
    int getDefaultCount() const override { return 0; }
};

// At most one set may be without a count, and then all have a spacing: "4C12+4C10", "4C12@100+C12@200".
class THFSColumnCapBarInfos : public TBarInfosOf<THFSColumnCapBarInfo>
{
protected:
    void parseStringWithVersion(QStringView text, int version) override;
};
