/*
 * Rewrites a typed expression for muParser in one pass from left to right. The first character of
 * the rest decides how long the next piece is and how it is worded, and the flags are set on the
 * way. Nothing is rejected here: what can't be read is passed on for muParser to refuse.
 */
#include "Expression/ExpressionText.h"

#include <algorithm>
#include <charconv>
#include <string_view>

namespace {

bool isDigit(char c)
{
    return c >= '0' && c <= '9';
}

bool isLetter(char c)
{
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
}

bool isSign(char c)
{
    return c == '+' || c == '-';
}

bool isComparison(char c)
{
    return c == '=' || c == '<' || c == '>' || c == '!';
}

// What is neither ASCII nor white space becomes a character that no expression may hold.
std::string toAscii(const QString& typed)
{
    std::string text;
    for (const QChar c : typed)
        text += c.isSpace() ? ' ' : c.unicode() > 0 && c.unicode() < 128 ? char(c.unicode()) : '#';
    return text;
}

template <class Predicate>
std::string_view leading(std::string_view text, Predicate belongs)
{
    return text.substr(0, std::find_if_not(text.begin(), text.end(), belongs) - text.begin());
}

// When nothing can be read, from_chars stops at the start; the minimum of 1 still takes a
// character, without which the constructor's loop would not end.
std::string_view leadingNumber(std::string_view text)
{
    double value;
    const char* end = std::from_chars(text.data(), text.data() + text.size(), value).ptr;
    return text.substr(0, std::max<std::size_t>(end - text.data(), 1)); // a lone point is no number
}

std::string_view comparisonWord(std::string_view typed)
{
    return typed == "=" ? "==" : typed == "<>" ? "!=" : typed;
}

} // namespace

ExpressionText::ExpressionText(const QString& typed)
{
    const std::string ascii = toAscii(typed);
    for (std::string_view rest = ascii; !rest.empty();) {
        std::string_view part = rest.substr(0, 1);
        if (isDigit(rest[0]) || rest[0] == '.') {
            part = leadingNumber(rest);
            // Judged by spelling, not by value: "2.0" and "1e3" count as fractions too.
            hasFraction |= !std::all_of(part.begin(), part.end(), isDigit);
            text.append(part).append(" "); // or "2e--3" would become "2e+3"
        } else if (isLetter(rest[0])) {
            // The whole word is taken before it is compared, so "band" is not split.
            part = leading(rest, [](char c) { return isLetter(c) || isDigit(c); });
            text += part == "and" ? "&&" : part;
        } else if (isSign(rest[0])) { // muParser refuses "5--1"
            part = leading(rest, [](char c) { return isSign(c) || c == ' '; });
            // A run of signs and blanks shrinks to one sign, minus for an odd number of minuses:
            // "5 - -1" becomes "5 +1 ".
            text += std::count(part.begin(), part.end(), '-') % 2 ? '-' : '+';
        } else if (isComparison(rest[0])) {
            part = leading(rest, isComparison);
            hasComparison = true;
            text += comparisonWord(part);
        } else if (rest[0] == '(') { // muParser refuses "max (1,2)"
            // Also takes away the blank that follows a number. If there are only blanks, npos + 1
            // is 0 and the text is emptied.
            text.erase(text.find_last_not_of(' ') + 1);
            text += part;
        } else {
            // Any division counts, even "4/2", because the quotient is not known yet.
            hasFraction |= rest[0] == '/';
            text += part;
        }
        rest.remove_prefix(part.size());
    }
}
