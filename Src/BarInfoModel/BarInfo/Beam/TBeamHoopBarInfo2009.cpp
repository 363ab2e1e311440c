/*
 * Reads one zone and serves the numbers of its row. A "+" is refused, so a text cannot bring the
 * second item itself.
 */
#include "BarInfoModel/BarInfo/Beam/TBeamHoopBarInfo2009.h"

#include "BarInfoModel/BarInfo/Core/BarInfoLimits.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

void TBeamHoopBarInfo2009::parseStringWithVersion(QStringView text, int version)
{
    if (text.contains(u'+'))
        raiseError(kErrorFormat);
    TBarInfos::parseStringWithVersion(text, version);
    checkOptionalLimit(getRowSpace(), kSpaceLimit);
}

bool TBeamHoopBarInfo2009::hasLevelPart() const
{
    // With two items the first is not looked at; a single item must be more than a spacing.
    return hasTwoItems() || (getCount() > 0 && !getBarInfo(0)->isSpaceOnly());
}

void TBeamHoopBarInfo2009::setRowLimbCount(std::int16_t count)
{
    if (mainItem())
        mainItem()->setLimbCount(count);
}
