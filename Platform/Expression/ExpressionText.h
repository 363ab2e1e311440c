// A typed expression in the wording of muParser, with what its operators and numbers say about the result.

#pragma once

#include <QString>

#include <string>

struct ExpressionText
{
    explicit ExpressionText(const QString& typed = {});

    std::string text;
    bool hasComparison = false;
    bool hasFraction = false; // a division or a number that is not written as a whole one
};
