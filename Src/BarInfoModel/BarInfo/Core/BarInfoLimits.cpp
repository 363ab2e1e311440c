/*
 * Checks numbers of a bar description against their limits and raises the limit's own message when
 * one is outside.
 */
#include "BarInfoModel/BarInfo/Core/BarInfoLimits.h"

#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

void checkLimit(int value, const BarLimit& limit)
{
    // Both limits are allowed values themselves.
    if (value < limit.lowest || value > limit.highest)
        raiseError(limit.message, limit.lowest, limit.highest);
}

void checkOptionalLimit(int value, const BarLimit& limit)
{
    if (value != 0)
        checkLimit(value, limit);
}

void checkCountOrSpace(int count, int space, int space2)
{
    // A count rules out both spacings. Without one the first spacing is required and the second
    // stays optional: 0, 100, 200 passes.
    if (count != 0) {
        checkLimit(count, kCountLimit);
        if (space != 0 || space2 != 0)
            raiseError(kErrorSpaceNotAllowedWithCount);
        return;
    }
    if (space == 0)
        raiseError(kErrorSpaceRequiredWithoutCount);
    checkLimit(space, kSpaceLimit);
    checkOptionalLimit(space2, kSpaceLimit);
}
