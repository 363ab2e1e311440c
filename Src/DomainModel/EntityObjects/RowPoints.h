// Which points of a row go on when it gets another number of them: those at its ends and the middle one, as hoops and
// ties hang on these. Whatever numbers lie between, the same points are there again with the same number.

#pragma once

#include <algorithm>

// The former point that goes on as the one at this index; -1 for a new one. With the counts exchanged, -1 is for a
// former point that vanishes.
inline int formerPointAt(int index, int formerCount, int count)
{
    const int middle = (count - 1) / 2;
    const int formerMiddle = (formerCount - 1) / 2;
    if (index > middle) { // counted from the end
        const int former = index + formerCount - count;
        return former > formerMiddle ? former : -1;
    }
    // Points come and go here, before the middle one.
    const int gap = std::max(std::min(formerMiddle, middle), 1);
    if (index < gap)
        return index;
    const int former = index + formerMiddle - middle;
    return former < gap ? -1 : former;
}
