// The bar whose formulas are evaluated: a formula that keeps beside other bars takes its distance from it. Whoever
// places, measures or previews the bar hands this on.

#pragma once

#include "DomainModel/ZuSBECommonData/ZuSBEBarType.h"

#include <limits>

struct PlacedNow
{
    ZuSBEBarType type = LineBar;
    double diameter = 0; // of the thickest bar in it
    double wrapped = 0;  // of a line bar: the thickest longitudinal bar along it
    int id = kNewest;    // of a point bar: it can touch older line bars only

    static constexpr int kNewest = std::numeric_limits<int>::max();
};
