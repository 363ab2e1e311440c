// The name under which a function reports a failed check.

#pragma once

#include <string>

namespace pelk {

// "ZuGuildLine::saveToStream" for "virtual bool ZuGuildLine::saveToStream(KMemoryStream*) const", as the compiler
// writes it: class and function only. A lambda counts as the function around it.
std::string callerName(const char* signature);

} // namespace pelk
