// The edited section as plain steel in plain concrete. A side whose guide line was moved by hand has no cover.

#pragma once

#include "Support/BuiltSection.h"

class ZuSBESectionBarEO;

namespace built {
Section builtFrom(const ZuSBESectionBarEO& section);
} // namespace built
