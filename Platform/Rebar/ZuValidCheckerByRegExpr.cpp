/*
 * Tests a text against an ordered list of rules and rewrites it by the first one that accepts. The
 * constructor pairs up the lines of three texts into rules. For each rule evaluate matches the
 * whole text, puts the captured groups into the condition, lets the expression engine judge that,
 * and on success fills the output form the same way. Compiled patterns sit in one cache shared by
 * all checkers.
 */
#include "Rebar/ZuValidCheckerByRegExpr.h"

#include "Common/VSRException.h"
#include "Expression/QEWEngine.h"

#include <QCache>
#include <QRegularExpression>
#include <QStringList>
#include <algorithm>

namespace zu {

namespace {

constexpr int kKeptPatterns = 256;

QStringList splitLines(QString text)
{
    // An empty text still gives one empty line, so three empty texts make one rule, which evaluate
    // skips for its blank condition.
    return text.replace(QLatin1String("\r\n"), QLatin1String("\n")).split(QLatin1Char('\n'));
}

// Checkers are made anew for each text, always from the same few patterns: these stay compiled.
QRegularExpression wholeTextPattern(const QString& pattern)
{
    static auto* compiled = new QCache<QString, QRegularExpression>(kKeptPatterns);
    if (const QRegularExpression* known = compiled->object(pattern))
        return *known;
    // "$" alone would also match before a final line feed.
    const QRegularExpression anchored(QRegularExpression::anchoredPattern(pattern));
    // The cache owns what it is given and may delete it when full, so it gets its own copy and
    // callers receive theirs by value.
    compiled->insert(pattern, new QRegularExpression(anchored));
    return anchored;
}

// Puts the matched text and its groups in place of $0 to $9, in one pass.
QString fillIn(const QString& form, const QRegularExpressionMatch& match)
{
    QString filled;
    for (int i = 0; i < form.size(); ++i) {
        // Only one digit is read, so "$12" is group 1 followed by "2". With "8" in group 1, "$1 >
        // 6" becomes "8 > 6". A "$" without a digit after it stays as it is.
        const char digit = form[i] == QLatin1Char('$') && i + 1 < form.size() ? form[i + 1].toLatin1() : '\0';
        if (digit >= '0' && digit <= '9') {
            filled += match.captured(digit - '0');
            ++i;
        } else {
            filled += form[i];
        }
    }
    return filled;
}

bool holds(const QString& condition)
{
    const auto parser = qewEngine()->createParser();
    parser->setExpression(condition);
    try {
        parser->evaluate();
    } catch (const VSRException&) {
        // A condition that can't be evaluated counts as not met, so the next rule gets its turn.
        return false;
    }
    return parser->result() && parser->result()->asBoolean();
}

} // namespace

ZuValidCheckerByRegExpr::ZuValidCheckerByRegExpr(const QString& patterns, const QString& conditions,
                                                 const QString& outputForms, const QString& hint)
    : m_hint(hint)
{
    const QStringList patternLines = splitLines(patterns);
    const QStringList conditionLines = splitLines(conditions);
    const QStringList outputLines = splitLines(outputForms);
    // The shortest list decides: 3 patterns, 3 conditions and 2 output forms make 2 rules.
    const int count = std::min({patternLines.size(), conditionLines.size(), outputLines.size()});
    for (int i = 0; i < count; ++i)
        m_rules.push_back({patternLines[i], conditionLines[i], outputLines[i]});
}

std::optional<QEWData> ZuValidCheckerByRegExpr::evaluate(const QString& text, QString& out) const
{
    // Tells a rejected text (false) from a checker that had no rule to apply (no result).
    bool usable = false;
    for (const Rule& rule : m_rules) {
        const QRegularExpression pattern = wholeTextPattern(rule.pattern);
        if (!pattern.isValid() || rule.condition.trimmed().isEmpty())
            continue;
        usable = true;
        const QRegularExpressionMatch match = pattern.match(text);
        if (match.hasMatch() && holds(fillIn(rule.condition, match))) {
            out = fillIn(rule.outputForm, match);
            return QEWData::FromBoolean(true);
        }
    }
    out = m_hint;
    return usable ? std::optional(QEWData::FromBoolean(false)) : std::nullopt;
}

} // namespace zu
