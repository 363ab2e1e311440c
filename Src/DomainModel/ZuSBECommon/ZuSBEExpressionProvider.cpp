/*
 * Runs a text through a parser of its own and turns an exception during the evaluation into an
 * empty result.
 */
#include "DomainModel/ZuSBECommon/ZuSBEExpressionProvider.h"

#include "Expression/QEWEngine.h"

#include <exception>

std::optional<QEWData> evaluateExpression(const QString& text, ZuSBEExpressionProvider* names)
{
    const auto parser = qewEngine()->createParser();
    parser->setExpression(text, names);
    try {
        parser->evaluate();
    } catch (const std::exception&) {
        return std::nullopt;
    }
    return parser->result();
}
