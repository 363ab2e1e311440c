// New bars of a column move its guide lines. These go first, so that the corners and sides of the new bars are found
// where they will be.

#pragma once

#include <functional>

class ZuSBEBarInfoEO;
class ZuSBESectionBarEO;

// When laying the bars answers false, the guide lines go back to where they were.
bool layWithRoom(ZuSBESectionBarEO& section, const ZuSBEBarInfoEO& newBars, const std::function<bool()>& lay);
