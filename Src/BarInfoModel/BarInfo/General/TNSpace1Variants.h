// Bars with a count, a spacing or both, as TNSpace1BarInfo reads them. Each variant wants something given.

#pragma once

#include "BarInfoModel/BarInfo/General/TNSpace1BarInfo.h"

// The count is required, and always written: "1A8@200".
class TNSpace1CountBarInfo : public TNSpace1BarInfo
{
public:
    QString toString() const override { return withCountShown(TNSpace1BarInfo::toString()); }

protected:
    void parseStringWithVersion(QStringView text, int version) override;
    void parseEmptyText() override;
};

// At most one of the two: "4C12", "C12@200", "C12".
class TNSpace1ExclusiveBarInfo : public TNSpace1BarInfo
{
protected:
    void parseStringWithVersion(QStringView text, int version) override;
};

// At least one of the two: "4C12", "C12@200", "4C12@200".
class TNSpace1CountOrSpaceBarInfo : public TNSpace1BarInfo
{
protected:
    void parseStringWithVersion(QStringView text, int version) override;
};
