// Which points of a row go on when it gets another number of them: those at its ends and the middle one, and between
// them those that stay about where they were, as hoops and ties hang on them.

#pragma once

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

// The place nearest to this one when its half of the row has another number of gaps
inline int nearestPlace(int place, int gaps, int otherGaps)
{
    return gaps == 0 ? 0 : (2 * place * otherGaps + gaps - 1) / (2 * gaps);
}

// The former point that goes on as the one at this index; -1 for a new one. With the counts exchanged, -1 is for a
// former point that vanishes.
inline int formerPointAt(int index, int formerCount, int count, int startEnd = 0)
{
    if (count == 1)
        return lastingPoint(formerCount, startEnd);
    if (formerCount == 1)
        return index == lastingPoint(count, startEnd) ? 0 : -1;

    const bool isBehindMiddle = index > (count - 1) / 2; // counted from the end
    const int gaps = isBehindMiddle ? count / 2 : (count - 1) / 2;
    const int formerGaps = isBehindMiddle ? formerCount / 2 : (formerCount - 1) / 2;
    const int place = isBehindMiddle ? count - 1 - index : index;
    const int former = nearestPlace(place, gaps, formerGaps);
    if (nearestPlace(former, formerGaps, gaps) != place)
        return -1;
    return isBehindMiddle ? formerCount - 1 - former : former;
}
