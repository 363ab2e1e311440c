// Checks a typed value against a list of accepted forms and brings it into its normal form.
// Each form is a pattern, a condition on its groups and an output form; the first that accepts wins.

#pragma once

#include "Expression/QEWData.h"

#include <QString>
#include <optional>
#include <vector>

namespace zu {

class ZuValidCheckerByRegExpr
{
public:
    // The first three texts hold one entry in each line; line k of each belongs to rule k.
    ZuValidCheckerByRegExpr(const QString& patterns, const QString& conditions, const QString& outputForms,
                            const QString& hint);

    // True with the normal form, or false with the hint. Without a usable rule no result and the hint.
    std::optional<QEWData> evaluate(const QString& text, QString& out) const;

private:
    struct Rule
    {
        QString pattern;
        QString condition;
        QString outputForm;
    };
    std::vector<Rule> m_rules;
    QString m_hint;
};

} // namespace zu
