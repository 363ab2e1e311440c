// The bars of a slab: one kind at a spacing, "A8@200", or two kinds laid in turn, "A8+A10@200".

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfosOf.h"
#include "BarInfoModel/BarInfo/General/TSpace1BarInfo.h"

class TBoardBarInfo2009 : public TBarInfosOf<TSpace1BarInfo, BarListForm{.maxLength = 50, .maxItemCount = 2}>
{
protected:
    void parseStringWithVersion(QStringView text, int version) override;
};

// The same for a hollow floor. The words "as set" and an empty text keep the bars that it holds.
class THollowFloorSLJBarInfo : public TBarInfosOf<TSpace1BarInfo>
{
protected:
    void parseStringWithVersion(QStringView text, int version) override;
    void parseEmptyText() override {}
};

// The same, but one kind alone may be given by its count: "4C25".
class TOptionalCountBarInfos : public TBarInfosOf<TNSpace1BarInfo>
{
protected:
    TBaseBarInfo* addBarInfo() override;
    void parseStringWithVersion(QStringView text, int version) override;

private:
    bool m_countAllowed = false;
};
