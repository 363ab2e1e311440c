// The length of an end bar by its text, with values for the names in it: "35*d", "1.2*la", "ha-2*bhc".

#pragma once

#include "Rebar/ZuRebarTypes.h"

#include <QString>

#include <optional>

struct EndBarLengths
{
    double diameter;  // "d"
    double anchorage; // "la", "lae", "laf"
    double ha;
    double bhc;
};

// The text is in lower case, without blanks. 0 when it is no length. A sum with "ha" means the anchorage length
// unless it is expanded.
double endBarLength(const QString& text, const EndBarLengths& lengths, bool expand);
// The same for a text as it is stored. Columns have forms of their own.
double realEndBarLength(const QString& text, EnElmentType elementType, const EndBarLengths& lengths,
                        bool expand);

// The length that the bar is laid out with, by the rules for typed texts, which also bring the text into its normal
// form. Nothing when they refuse it.
std::optional<double> checkedEndBarLength(QString& text, EnElmentType elementType, double diameter,
                                          double anchorage);
