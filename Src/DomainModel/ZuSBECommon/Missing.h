// How a function refuses a null pointer: one debug warning with the caller's place and name.

#pragma once

#include "Modeling/DebugMessageMgr.h"

#include <source_location>

// Answers whether the pointer (raw or owning) is null, and reports it.
template <class Pointer>
bool missing(const Pointer& pointer, const char* message,
             std::source_location where = std::source_location::current())
{
    if (pointer)
        return false;
    pelk::debugWarn(message, nullptr, where);
    return true;
}
