// The top bars between the columns of an isolated foundation: "4C12@200". The mode says what must be given.

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfosOf.h"
#include "BarInfoModel/BarInfo/General/TNSpace1BarInfo.h"

class TIFDBetweenTopColumnBarInfo : public TNSpace1BarInfo
{
public:
    enum CountMode { CountAndSpace = 0, SpaceAlone = 1, CountOrSpace = 2 };

    void setCountMode(CountMode mode) { m_countMode = mode; }
    void checkCountSpaceMode() const;

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    CountMode m_countMode = CountAndSpace;
};

// Exactly two sets.
class TIFDBetweenTopColumnBarInfos
    : public TBarInfosOf<TIFDBetweenTopColumnBarInfo, BarListForm{.maxItemCount = 2}>
{
protected:
    void parseStringWithVersion(QStringView text, int version) override;
};
