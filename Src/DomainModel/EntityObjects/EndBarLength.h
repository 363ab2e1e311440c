// The length of an end bar by its text, with values for the names in it: "35*d", "1.2*la", "ha-2*bhc".

#pragma once

#include <QString>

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
