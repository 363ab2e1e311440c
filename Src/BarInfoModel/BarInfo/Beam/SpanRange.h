// The spans of a beam to which some bars apply, by their numbers, both ends included.

#pragma once

#include "BarInfoModel/BarInfo/Core/BarInfoLimits.h"

#include <QtGlobal>

#include <algorithm>

struct SpanRange
{
    static constexpr int kNone = -1;

    int start = kNone;
    int end = kNone;

    bool operator==(const SpanRange&) const = default;
    bool isSet() const { return start != kNone; }
    // Both ends must be unset. A range of -1 to 3 is neither set nor missing.
    bool isMissing() const { return *this == SpanRange(); }
    // A single span, 3 to 3, does not count as ordered.
    bool isOrdered() const { return start < end; }
    bool liesWithin(qint64 first, qint64 last) const
    {
        const auto isInside = [&](int span) { return span == kNone || (span >= first && span <= last); };
        return isInside(start) && isInside(end);
    }

    // Without an overlap the ends cross: 2 to 3, clipped to 5 to 8, gives 5 to 3.
    SpanRange clipped(int first, int last) const { return {std::max(start, first), std::min(end, last)}; }

    bool canShift(int delta) const
    {
        // Moves the limits instead of the spans, in 64 bits, so that the test itself can't
        // overflow.
        return liesWithin(qint64(kStartSpanLimit.lowest) - delta, qint64(kEndSpanLimit.highest) - delta);
    }
    void shift(int delta)
    {
        if (isSet())
            *this = {start + delta, end + delta};
    }
};
