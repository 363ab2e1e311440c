// Which points of a row go on when it gets another number of them: those at its ends and the middle one, as hoops and
// ties hang on these. Whatever numbers lie between, the same points are there again with the same number.

#pragma once

#include <algorithm>

// Bits of a row's start-end code
inline constexpr int kBarAtEnd = 1;
inline constexpr int kBarAtStart = 2;

// Which of so many points is the one that a row with a single bar keeps; -1 for none: two ends have no middle.
inline int lastingPoint(int count, int startEnd)
{
    if (startEnd & kBarAtStart)
        return 0;
    if (startEnd == kBarAtEnd)
        return count - 1;
    return count == 2 ? -1 : (count - 1) / 2;
}

// The former point that goes on as the one at this index; -1 for a new one. With the counts exchanged, -1 is for a
// former point that vanishes.
inline int formerPointAt(int index, int formerCount, int count, int startEnd = 0)
{
    if (count == 1)
        return lastingPoint(formerCount, startEnd);
    if (formerCount == 1)
        return index == lastingPoint(count, startEnd) ? 0 : -1;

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
