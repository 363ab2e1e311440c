// The forms in which some lengths may be typed, for zu::ZuValidCheckerByRegExpr.

#pragma once

#include "StaticTexts/Text.h"

#include <initializer_list>

// One form in each line of the three texts.
struct ValueForms
{
    // One accepted way of typing a value. Typing 12D matches the pattern of a number followed by
    // d, $1 is then 12, which lies within 1 to 200, and the output reads 12*d.
    struct Form
    {
        const char* pattern;
        // $0 is the whole match, $1 and $2 are the groups of the pattern. Forms without a number
        // use 0 = 0, which holds for any input.
        const char* condition;
        const char* output;
    };

    // Adds one line to each text per form, so line n of the patterns, conditions and outputs
    // belongs to the same form. A line break inside a member would shift the lines that follow; an
    // empty list leaves all three texts empty.
    ValueForms(std::initializer_list<Form> forms)
    {
        for (const Form& form : forms) {
            // Decided once, before any of the texts grows, and used for all three. It relies on
            // the first pattern not being empty, as that is how the first form is told from later
            // ones.
            const QString lineBreak = patterns.isEmpty() ? "" : "\n";
            patterns += lineBreak + form.pattern;
            conditions += lineBreak + form.condition;
            outputs += lineBreak + form.output;
        }
    }

    QString patterns;
    QString conditions;
    QString outputs;
};

// A number or a multiple of the diameter.
SHARED_CONST ValueForms kShortColumnValueForms{
    {R"(^\d+$)", "(0 <= $0) && ($0 <= 5000)", "$0"},
    {R"(^(\d+)\*?[dD]$)", "(1 <=$1) && ($1 <= 200)", "$1*d"},
    {R"(^[dD]$)", "0 = 0", "d"},
};

// The same, or the larger of two such values.
SHARED_CONST ValueForms kLengthValueForms{
    {R"(^\d+$)", "(0 <= $0) and ($0 <= 5000)", "$0"},
    {R"(^(\d+)\*?[dD]$)", "(1 <= $1) and ($1 <= 200)", "$1*d"},
    {R"(^[dD]$)", "0 = 0", "d"},
    {R"(^[mM][aA][xX]\((\d+)\*?[dD]\s?\,\s?(\d+)\*?[dD]\)$)",
     "($1 >= 1) and ($1 <= 200) and ($2 >= 1) and ($2 <= 200)", "max($1*d,$2*d)"},
    {R"(^[mM][aA][xX]\((\d+)\s?\,\s?(\d+)\*?[dD]\)$)",
     "($1 >= 0) and ($1 <= 5000) and ($2 >= 1) and ($2 <= 200)", "max($1,$2*d)"},
    {R"(^[mM][aA][xX]\((\d+)\*?[dD]\s?\,\s?(\d+)\)$)",
     "($1 >= 1) and ($1 <= 200) and ($2 >= 0) and ($2 <= 5000)", "max($1*d,$2)"},
    {R"(^[mM][aA][xX]\((\d+)\s?\,\s?(\d+)\)$)", "($1 >= 0) and ($1 <= 5000) and ($2 >= 0) and ($2 <= 5000)",
     "max($1,$2)"},
    {R"(^[mM][aA][xX]\([dD]\s?\,\s?[dD]\)$)", "(0 = 0) and (0 = 0)", "max(d,d)"},
    {R"(^[mM][aA][xX]\((\d+)\s?\,\s?[dD]\)$)", "($1 >= 0) and ($1 <= 5000) and (0 = 0)", "max($1,d)"},
    {R"(^[mM][aA][xX]\([dD]\s?\,\s?(\d+)\)$)", "(0 = 0) and ($1 >= 0) and ($1 <= 5000)", "max(d,$1)"},
    {R"(^[mM][aA][xX]\((\d+)\*?[dD]\s?\,\s?[dD]\)$)", "($1 >= 1) and ($1 <= 200) and (0 = 0)", "max($1*d,d)"},
    {R"(^[mM][aA][xX]\([dD]\s?\,\s?(\d+)\*?[dD]\)$)", "(0 = 0) and ($1 >= 1) and ($1 <= 200)", "max(d,$1*d)"},
};
