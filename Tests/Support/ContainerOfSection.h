// A bar container with the outline, bars and formulas of an open section, as a host would fill one.

#pragma once

#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"

class SectionFixture;

// Empty, of the class for that kind of member. With an element it has the element's hook settings.
std::unique_ptr<ZuSBEBaseBarContainer> makeContainer(EnElmentType type, pelk::IElement* element = nullptr);

// For a point bar, or else for a line bar. Stops the program when the text is refused.
std::unique_ptr<ZuSBEBarInfo> makeBarInfo(EnElmentType type, const QString& text, bool isPointBar);

// Not yet calculated: guide lines and bars are where the section has them. Containers know no names of bars'
// points and lines, so these are written out in the section's formulas first.
std::unique_ptr<ZuSBEBaseBarContainer> containerOfSection(SectionFixture& opened);
