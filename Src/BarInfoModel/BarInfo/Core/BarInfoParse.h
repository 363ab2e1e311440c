// The tools with which the grammars take a bar description apart.
// They work on views of the typed text. What can't be read is refused with ZuBarInfoParseError.

#pragma once

#include "BarInfoModel/BarInfo/Core/BarInfoLimits.h"
#include "StaticTexts/BarLevels.h"

#include <QStringView>

#include <cstdint>
#include <optional>
#include <vector>

// Grades, named by letters: "C" is HRB400.
QString barLevelName(int level); // 1 to 18
QString barLevelName(TRUVBarLevel level);
int levelFromText(QStringView text); // the whole text, in any letter case

// Numbers. The field's name goes into the message.
int parseInt(QStringView text, const QString& field);
std::int16_t parseShort(QStringView text, const QString& field);
std::uint8_t toUint8(int value, const QString& message);
bool isInteger(QStringView text); // as isInt

int firstDigitPos(QStringView text); // counted from 1; 0: no digit
int leadingDigitCount(QStringView text);
bool isParenthesised(QStringView text);
bool isAsSet(QStringView text);            // the words that stand in place of a description
bool namesNoBars(QStringView text);        // these words, or a blank text
QStringView requireBars(QStringView text); // trimmed; refuses a blank text as a format error
QString joinNonEmpty(const QString& first, const QString& separator, const QString& second);

// "A8@200" at "@": "A8" and "200", both trimmed. Without the separator there is no tail.
struct CutText
{
    QStringView head;
    std::optional<QStringView> tail;
};
CutText cutAt(QStringView text, QChar separator); // at the first one

std::vector<QStringView> splitAt(QStringView text, QChar separator); // at every one, nothing trimmed

// Many grammars read "-" as "@". The buffer holds the changed text when there is one.
QStringView dashesAsAt(QStringView text, QString& buffer);
bool hasSpacingMark(QStringView text); // either of the two
// Bars laid by spacing are one set: the editor joins them to no others, though the lists would read it.
bool joinsSpacedBars(QStringView text);

// What follows an opening bracket: "2)" holds "2".
QStringView bracketContent(QStringView rest, char closingBracket);
std::int16_t parseBracketNumber(const std::optional<QStringView>& rest, const NumberBracket& bracket);
QString withBracketNumber(const QString& bars, int number, const NumberBracket& bracket);
QString withRoundBracket(const QString& bars, int number); // "4C25(2)"; nothing is added for 0

// "4(2)C25": the count 4 and the bracket 2, 4 characters long. Without a count in front the bracket gives it.
struct CountBracket
{
    int length = 0; // what was read of the text
    int count = 0;
    int first = 0; // in the brackets
    int second = 0;
    bool hasCount = false;
    bool hasFirst = false;
    bool hasSecond = false;
};
CountBracket parseCountBracket(QStringView text);
CountBracket parseCountBracketPair(QStringView text); // the brackets may hold "4*4" as well

// What follows the "@" of a hoop, "200(2)" or "200(4*4)". Refuses a missing spacing and anything left over.
CountBracket parseSpaceAndLimbs(QStringView text, CountBracket (*parse)(QStringView) = parseCountBracket);
