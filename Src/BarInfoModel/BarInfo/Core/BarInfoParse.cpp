/*
 * Holds the small text readers and writers that the bar grammars are built from. Cutting functions
 * return views into the text they are given, so that text must outlive the result. Number readers
 * raise an error that names the field, while the tests for a form only answer yes or no. The two
 * bracket readers share readCountBracket, which reports how much of the text it understood and
 * leaves it to the caller to refuse the rest.
 */
#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"

#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "Common/VSRNumber.h"

#include <algorithm>
#include <cstdlib>
#include <limits>

namespace {

// QChar::isDigit also knows the digits of other scripts, which no number reader takes.
bool isDigit(QChar c)
{
    return c >= u'0' && c <= u'9';
}

// Without regard to letter case and to blanks, which engineers put between letters and diameter.
bool isSameLevel(QStringView text, const QString& letters)
{
    auto letter = letters.begin();
    for (const QChar c : text) {
        if (c == u' ')
            continue;
        if (letter == letters.end() || c.toUpper() != *letter)
            return false;
        ++letter;
    }
    // All letters must be used up, so the mere beginning of a level's letters does not match.
    return letter == letters.end();
}

// Whether the brackets may also hold a pair such as "4*3".
enum class BracketForm { OneNumber, OneOrTwoNumbers };

// Reads what lies between the brackets. False: it is something else, and the brackets are not ours.
bool readBracket(QStringView content, BracketForm form, CountBracket& result)
{
    if (isInteger(content)) {
        result.first = parseShort(content, kFieldCount);
        result.hasFirst = true;
        return true;
    }
    if (form == BracketForm::OneNumber)
        return false;

    const auto [first, second] = cutAt(content, u'*');
    if (!isInteger(first))
        return false;
    // Stored before the second number is looked at, so "4*x" keeps 4 as first number although the
    // bracket is not accepted.
    result.first = parseShort(first, kFieldCount);
    result.hasFirst = true;
    if (!second || !isInteger(*second))
        return false;
    result.second = parseShort(*second, kFieldCount);
    result.hasSecond = true;
    return true;
}

// The length tells how many characters were understood. "200(4*3)" as a pair gives count 200,
// numbers 4 and 3, and length 8, the whole text.
CountBracket readCountBracket(QStringView text, BracketForm form)
{
    CountBracket result;
    const int digits = leadingDigitCount(text);
    if (digits > 0) {
        result.count = parseShort(text.left(digits), kFieldCount);
        result.hasCount = true;
    }
    // The length stays here, behind the leading digits, unless a bracket is accepted below.
    result.length = digits;

    const QStringView rest = text.mid(digits).trimmed();
    if (rest.isEmpty()) {
        // Blanks behind the number count as read. Without a number nothing was.
        result.length = result.hasCount ? int(text.size()) : 0;
        return result;
    }
    if (!rest.startsWith(u'('))
        return result;

    // Searched in the full text, because the length counts from its start. The content below is
    // cut from the trimmed rest, where positions may differ.
    const auto closing = text.indexOf(u')');
    if (closing < 0)
        raiseError(kErrorRoundBrackets);
    const QStringView content = rest.mid(1, rest.indexOf(u')') - 1).trimmed();
    if (readBracket(content, form, result))
        result.length = int(closing) + 1;
    // "(4)" gives count 4 while hasCount stays false, so callers can still tell that no number
    // stood in front.
    if (result.hasFirst && !result.hasCount)
        result.count = std::abs(result.first);
    return result;
}

} // namespace

QString barLevelName(int level)
{
    // Keeps the index inside the table of letters.
    if (level < HPB300 || level > HRBF500E)
        raiseError(kErrorLevel, level);
    return kBarLevelLetters[level];
}

QString barLevelName(TRUVBarLevel level)
{
    return barLevelName(int(level));
}

int levelFromText(QStringView text)
{
    for (int level = HPB300; level <= HRBF500E; ++level) {
        if (isSameLevel(text, kBarLevelLetters[level]))
            return level;
    }
    // The message shows the letters without their blanks, just as they were compared.
    raiseError(kErrorLevel, stringReplace(text.toString(), " ", ""));
}

int parseInt(QStringView text, const QString& field)
{
    text = text.trimmed();
    // Empty text gets its own message. A number too large for int fails in toInt and is reported
    // as no number.
    if (text.isEmpty())
        raiseError(kErrorFieldEmpty, field);
    bool isNumber = false;
    const int value = text.toInt(&isNumber);
    if (!isNumber)
        raiseError(kErrorFieldNumber, field + " " + text.toString());
    return value;
}

std::int16_t parseShort(QStringView text, const QString& field)
{
    using Limits = std::numeric_limits<std::int16_t>;
    const int value = parseInt(text, field);
    // 32768 is refused instead of wrapping round to a negative number.
    if (value < Limits::min() || value > Limits::max())
        raiseError(kErrorFieldBeyondShort, field);
    return std::int16_t(value);
}

std::uint8_t toUint8(int value, const QString& message)
{
    // The caller supplies the message, as only it knows what the number means. 255 passes, 256
    // does not.
    if (value < 0 || value > std::numeric_limits<std::uint8_t>::max())
        raiseError(message);
    return std::uint8_t(value);
}

bool isInteger(QStringView text)
{
    return isInt(text.toString());
}

int firstDigitPos(QStringView text)
{
    const auto digit = std::find_if(text.begin(), text.end(), isDigit);
    // Counted from 1, so that 0 can mean no digit: "C25" gives 2.
    return digit == text.end() ? 0 : int(digit - text.begin()) + 1;
}

int leadingDigitCount(QStringView text)
{
    // A blank or sign in front gives 0, so trim the text first where blanks may occur.
    return int(std::find_if_not(text.begin(), text.end(), isDigit) - text.begin());
}

bool isParenthesised(QStringView text)
{
    // Only the two ends are looked at, so "(2)+(3)" passes too.
    return text.startsWith(u'(') && text.endsWith(u')');
}

bool isAsSet(QStringView text)
{
    // The text must match as a whole, and blanks around it are not removed here.
    return text.compare(kBarInfoAsSet, Qt::CaseInsensitive) == 0;
}

bool namesNoBars(QStringView text)
{
    text = text.trimmed();
    return text.isEmpty() || isAsSet(text);
}

QStringView requireBars(QStringView text)
{
    text = text.trimmed();
    if (text.isEmpty())
        raiseError(kErrorFormat);
    return text;
}

QString joinNonEmpty(const QString& first, const QString& separator, const QString& second)
{
    // The separator depends on the first text alone, which lets a loop start from an empty string.
    return first.isEmpty() ? second : first + separator + second;
}

CutText cutAt(QStringView text, QChar separator)
{
    const auto position = text.indexOf(separator);
    // No second value means no separator, while an empty one means nothing follows it: "100"
    // differs from "100/".
    if (position < 0)
        return {text.trimmed(), std::nullopt};
    // Only the first separator cuts: "100/200/300" gives "100" and "200/300".
    return {text.left(position).trimmed(), text.mid(position + 1).trimmed()};
}

std::vector<QStringView> splitAt(QStringView text, QChar separator)
{
    std::vector<QStringView> pieces;
    qsizetype start = 0;
    for (auto end = text.indexOf(separator); end >= 0; end = text.indexOf(separator, start)) {
        pieces.push_back(text.mid(start, end - start));
        start = end + 1;
    }
    // The rest is added even when empty, so there is at least one piece, and "3C20+" gives "3C20"
    // and "". Pieces are not trimmed.
    pieces.push_back(text.mid(start));
    return pieces;
}

QStringView dashesAsAt(QStringView text, QString& buffer)
{
    if (!text.contains(u'-'))
        return text;
    // From here on the result points into the buffer, which the caller must keep unchanged while
    // using the view.
    buffer = text.toString();
    buffer.replace(u'-', u'@');
    return buffer;
}

bool hasSpacingMark(QStringView text)
{
    return text.contains(u'@') || text.contains(u'-');
}

bool joinsSpacedBars(QStringView text)
{
    return text.contains(u'+') && hasSpacingMark(text);
}

QStringView bracketContent(QStringView rest, char closingBracket)
{
    // Expects the text behind the opening bracket: "2)" gives "2".
    if (!rest.endsWith(QLatin1Char(closingBracket)))
        raiseError(kErrorRoundBrackets);
    return rest.chopped(1);
}

std::int16_t parseBracketNumber(const std::optional<QStringView>& rest, const NumberBracket& bracket)
{
    // No bracket at all gives 0. A typed 0 is refused by the limits of both kinds of bracket,
    // which start at 1 and 100.
    if (!rest)
        return 0;
    const QString content = bracketContent(*rest, bracket.closing).toString();
    if (!isInt(content))
        raiseError(bracket.formMessage);
    const int number = strToInt(content);
    checkLimit(number, bracket.limit);
    // Fits, as the highest limit of the two brackets is 32767.
    return std::int16_t(number);
}

QString withBracketNumber(const QString& bars, int number, const NumberBracket& bracket)
{
    // The counterpart of the reader: 0 stands for no bracket and is not written.
    if (bars.isEmpty() || number == 0)
        return bars;
    return bars + QLatin1Char(bracket.opening) + QString::number(number) + QLatin1Char(bracket.closing);
}

QString withRoundBracket(const QString& bars, int number)
{
    return withBracketNumber(bars, number, kLimbBracket);
}

CountBracket parseCountBracket(QStringView text)
{
    return readCountBracket(text, BracketForm::OneNumber);
}

CountBracket parseCountBracketPair(QStringView text)
{
    return readCountBracket(text, BracketForm::OneOrTwoNumbers);
}

CountBracket parseSpaceAndLimbs(QStringView text, CountBracket (*parse)(QStringView))
{
    const CountBracket read = parse(text);
    // Anything left unread is an error here, including a bracket that was not accepted.
    if (read.length < text.size())
        raiseError(kErrorSpaceAndLimbs);
    // Tests the flag, not the count, because "(4)" alone also fills the count.
    if (!read.hasCount)
        raiseError(kErrorNoSpace);
    // Called only for the error they raise: limb counts are stored in 8 bits, so 300 must fail
    // here.
    toUint8(read.first, kErrorLimbs);
    toUint8(read.second, kErrorLimbs);
    return read;
}
