// Where the bars stand follows from the offsets of the guide lines, and these follow from where the bars stand.

#pragma once

#include <algorithm>
#include <vector>

// Places the bars by the values and measures what they ask for in turn, until values come a second time. Of values
// that alternate the larger hold: more room is the safe side. The bars are left as they were placed last.
template <class Place, class Measure> // place(values), then measure() gives the next values
std::vector<double> settle(std::vector<double> values, const Place& place, const Measure& measure)
{
    constexpr std::size_t kMostRounds = 16; // two or three are the rule

    std::vector<std::vector<double>> tried;
    auto repeated = tried.end();
    do {
        tried.push_back(values);
        place(values);
        values = measure();
        repeated = std::ranges::find(tried, values);
    } while (repeated == tried.end() && tried.size() < kMostRounds);

    for (; repeated != tried.end(); ++repeated)
        std::ranges::transform(values, *repeated, values.begin(),
                               [](double a, double b) { return std::max(a, b); });
    return values;
}
