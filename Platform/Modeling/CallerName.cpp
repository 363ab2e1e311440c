/*
 * Cuts a compiler's function signature down to the last class and function name before the
 * argument list. One pass from left to right keeps the last two names seen, as views into the
 * signature; a double colon moves the newer one to owner, and a blank outside template arguments
 * drops both. The helpers return the position at which the scan goes on.
 */
#include "Modeling/CallerName.h"

#include <string_view>

namespace pelk {

namespace {

bool isNameChar(char c)
{
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '_' || c == '~';
}

std::size_t endOfName(std::string_view text, std::size_t start)
{
    while (start < text.size() && isNameChar(text[start]))
        ++start;
    return start;
}

// Expects start at the opening bracket. In "<int, set<int>>" the depth runs 1, 2, 1, 0; if it
// never returns to 0, the end of the text is returned and the scan stops.
std::size_t behindTemplatePart(std::string_view text, std::size_t start)
{
    int depth = 0;
    for (; start < text.size(); ++start) {
        depth += text[start] == '<' ? 1 : text[start] == '>' ? -1 : 0;
        if (depth == 0)
            return start + 1;
    }
    return start;
}

// The symbol belongs to the name and may itself be a pair of brackets.
std::size_t endOfOperator(std::string_view text, std::size_t symbol)
{
    return text.find('(', text.substr(symbol, 2) == "()" ? symbol + 2 : symbol);
}

} // namespace

// The signature must not be null. If no name is found, it is returned whole.
std::string callerName(const char* signature)
{
    const std::string_view text(signature);
    std::string_view owner, name; // the last two names before the argument list
    for (std::size_t i = 0; i < text.size();) {
        if (isNameChar(text[i])) {
            const std::size_t start = i;
            i = endOfName(text, start);
            name = text.substr(start, i - start);
            if (name == "operator") {
                name = text.substr(start, endOfOperator(text, i) - start);
                break;
            }
        } else if (text[i] == '<') {
            i = behindTemplatePart(text, i);
        } else if (text[i] == '{') { // {anonymous}
            i = text.find('}', i);
        } else if (text[i] == ':') {
            owner = name;
            name = {};
            i += 2;
        } else if (text[i] == '(' && !name.empty() && name != "decltype") {
            break;
        } else {
            if (text[i] == ' ') // that was the result type
                owner = name = {};
            ++i;
        }
    }
    if (name.empty())
        return signature;
    return owner.empty() ? std::string(name) : std::string(owner).append("::").append(name);
}

} // namespace pelk
