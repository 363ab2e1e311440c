// Sorts the bars of a section into the groups that each share one label. Which groups there are depends on the kind
// of member; most have none.

#pragma once

#include "DomainModel/EntityObjects/ZuSBEBarGroupEO.h"

#include <memory>
#include <vector>

class ZuSBESectionBarEO;

// In the order in which their labels are made and stored. Bars that get no label are in no group.
std::vector<std::unique_ptr<ZuSBEBarGroupEO>> groupBars(const ZuSBESectionBarEO& section);
