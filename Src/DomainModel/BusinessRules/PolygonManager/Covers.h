// The two lists of an outline manager that hold a cover's value and its formula for each edge.
// They may be shorter or longer than the outline, and than one another.
// A cover is meant here as the depth of the guide line: the concrete, and the steel outside the line.

#pragma once

#include "Common/VSRNumber.h"

#include <QString>

#include <vector>

inline constexpr int kVirtualGuideLines = 2; // their covers follow those of the edges

template <class Entry>
bool hasEdge(const std::vector<Entry>& list, int edge)
{
    return edge >= 0 && edge < int(list.size());
}

template <class Entry>
void setOfEdge(std::vector<Entry>& list, int edge, const Entry& entry)
{
    if (hasEdge(list, edge))
        list[edge] = entry;
}

// Both or neither.
inline void setCover(std::vector<double>& covers, std::vector<QString>& formulas, int edge, double cover,
                     const QString& formula)
{
    if (!hasEdge(covers, edge) || !hasEdge(formulas, edge))
        return;
    covers[edge] = cover;
    formulas[edge] = formula;
}

inline double coverOf(const std::vector<double>& covers, int edge)
{
    return hasEdge(covers, edge) ? covers[edge] : 0.0;
}

// A cover that came without its formula is its own formula.
inline void completeFormulas(const std::vector<double>& covers, std::vector<QString>& formulas)
{
    for (size_t i = formulas.size(); i < covers.size(); ++i)
        formulas.push_back(floatToStr(covers[i]));
}
