// What the numbers of a bar description may be, and what the user reads when one is not.

#pragma once

#include "StaticTexts/BarNotationTexts.h"

struct BarLimit
{
    int lowest;
    int highest;
    const QString& message; // %1 and %2: the two limits
};

inline constexpr BarLimit kCountLimit{1, 30000, kErrorCountRange};
inline constexpr BarLimit kRowsLimit{1, 50, kErrorRowsRange};
inline constexpr BarLimit kSpaceLimit{50, 5000, kErrorSpaceRange};
inline constexpr BarLimit kLimbLimit{2, 10, kErrorLimbRange}; // of a column hoop, in each direction
inline constexpr BarLimit kBeamLimbLimit{1, 10, kErrorBeamLimbRange};
inline constexpr BarLimit kLengthLimit{100, 32767, kErrorBeamLimbRange}; // has no message of its own
inline constexpr BarLimit kStartSpanLimit{0, 500, kErrorStartSpanRange};
inline constexpr BarLimit kEndSpanLimit{1, 500, kErrorEndSpanRange};
inline constexpr BarLimit kBarFormLimit{1, 6, kErrorShapeRange};

// A number in brackets behind the bars. 0 stands for none.
struct NumberBracket
{
    char opening;
    char closing;
    const QString& formMessage;
    BarLimit limit;
};

inline constexpr NumberBracket kLimbBracket{'(', ')', kErrorLimbForm, kBeamLimbLimit};
inline constexpr NumberBracket kLengthBracket{'[', ']', kErrorLengthForm, kLengthLimit};

void checkLimit(int value, const BarLimit& limit);
void checkOptionalLimit(int value, const BarLimit& limit); // 0, which stands for none, passes

// A count or spacings, never both. 0 means that the text gives none.
void checkCountOrSpace(int count, int space, int space2 = 0);
