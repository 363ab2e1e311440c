// How the bar notation refuses a text. The message is for the user, in his language.

#pragma once

#include "Common/VSRException.h"
#include "Common/VSRText.h"

class ZuBarInfoParseError : public VSRException
{
public:
    using VSRException::VSRException;
};

// Fills the placeholders of the message and throws it.
template <class... A>
[[noreturn]] void raiseError(const QString& message, const A&... arguments)
{
    if constexpr (sizeof...(arguments) == 0)
        throw ZuBarInfoParseError(message);
    else
        throw ZuBarInfoParseError(format(message, arguments...));
}
