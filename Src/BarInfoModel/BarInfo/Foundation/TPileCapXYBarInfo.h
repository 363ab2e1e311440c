// The bars of a pile cap in one direction: one set by count or spacing, "C12@150",
// or two kinds laid in turn at one spacing, "C12/C10@200".

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfo.h"
#include "BarInfoModel/BarInfo/Core/TBarInfosOf.h"

class TPileCapXYBarInfo : public TBarInfosOf<TBarInfo, BarListForm{.separator = '/', .maxItemCount = 2}>
{
protected:
    TBaseBarInfo* addBarInfo() override;
    void parseStringWithVersion(QStringView text, int version) override;

private:
    int m_separatorCount = 0; // in the text that is being read
};
