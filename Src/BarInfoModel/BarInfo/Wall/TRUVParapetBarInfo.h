// The bars of a parapet in rows, all given by count or all by spacing: "(2)4C12+(2)4C10".

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfosOf.h"
#include "BarInfoModel/BarInfo/General/TNNSpace1BarInfo.h"

class TRUVParapetBarInfo : public TBarInfosOf<TNNSpace1BarInfo>
{
protected:
    void parseStringWithVersion(QStringView text, int version) override;
    bool canGrowWhenWritten() const override { return true; }
};
