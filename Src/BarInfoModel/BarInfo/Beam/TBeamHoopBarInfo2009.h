// One zone of the hoops of a beam in the 2009 notation: "A8@100(2)[1500]", or a bare spacing, "200(2)".
// A text gives one item. Where the owner adds a second, that is the main item, whose numbers are the row's.

#pragma once

#include "BarInfoModel/BarInfo/Beam/WithFirstItem.h"
#include "BarInfoModel/BarInfo/General/TNSpace1Limb1LengthBarInfo.h"

class TBeamHoopBarInfo2009
    : public TBeamBarInfosOf<TNSpace1Limb1LengthBarInfo, BarListForm{.maxItemCount = 2}>
{
public:
    bool hasTwoItems() const { return getCount() == 2; }
    bool hasLevelPart() const; // grade and diameter were given

    // 0: not given
    int getRowSpace() const { return mainItem() ? mainItem()->getSpace() : 0; }
    int getRowLength() const { return mainItem() ? mainItem()->getLength() : 0; }
    int getRowLimbCount() const { return mainItem() ? mainItem()->getLimb() : 0; }
    void setRowLimbCount(std::int16_t count);

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    TNSpace1Limb1LengthBarInfo* mainItem() const { return getBarInfo(hasTwoItems() ? 1 : 0); }
};
