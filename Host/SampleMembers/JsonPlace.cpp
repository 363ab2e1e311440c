/*
 * Reads values from a parsed JSON tree and knows where each of them stands. The places made by at
 * and list extend the path and share one complaint string, so a refusal at any depth reaches the
 * same text. Readers go on after a refusal with a usable value, and it is for the caller to look
 * at the complaint in the end. That string must outlive the places, as they only point to it.
 */
#include "SampleMembers/JsonPlace.h"

#include "Common/VSRNumber.h"

#include <QJsonArray>
#include <QJsonObject>
#include <QStringList>
#include <algorithm>
#include <cmath>
#include <limits>

JsonPlace::JsonPlace(const QJsonValue& value, const QString& path, QString& complaint)
    : m_value(value), m_path(path), m_complaint(&complaint)
{
}

void JsonPlace::refuse(const QString& what) const
{
    if (m_complaint->isEmpty())
        *m_complaint = m_path.isEmpty() ? what : m_path + ": " + what;
}

bool JsonPlace::hasKeys(const char* keys) const
{
    if (!isObject()) {
        refuse("object expected");
        return false;
    }
    // Starts with the keys present and strikes out the known ones. For "id* text* along", an
    // object with id and note leaves note unknown and text missing. The complaint kept is the one
    // about note, as unknown keys are refused first.
    QStringList unknown = m_value.toObject().keys();
    QStringList missing;
    for (QString key : QString::fromLatin1(keys).split(' ')) {
        const bool required = key.endsWith('*');
        key.remove('*');
        if (!unknown.removeOne(key) && required)
            missing.append(key);
    }
    for (const QString& key : unknown)
        at(key).refuse("unknown key");
    for (const QString& key : missing)
        at(key).refuse("missing");
    return unknown.isEmpty() && missing.isEmpty();
}

// For a missing key, or when this is no object, the new place holds an undefined value, which
// exists reports.
JsonPlace JsonPlace::at(const QString& key) const
{
    return {m_value.toObject().value(key), m_path.isEmpty() ? key : m_path + '.' + key, *m_complaint};
}

std::vector<JsonPlace> JsonPlace::list() const
{
    if (!m_value.isArray())
        refuse("list expected");
    std::vector<JsonPlace> places;
    for (const QJsonValue& value : m_value.toArray())
        places.emplace_back(value, m_path + '[' + QString::number(places.size()) + ']', *m_complaint);
    return places;
}

std::vector<JsonPlace> JsonPlace::list(int least, int most) const
{
    std::vector<JsonPlace> places = list();
    const int found = static_cast<int>(places.size());
    if (found >= least && found <= most)
        return places;
    // The wording suits one or two allowed counts: 4 to 5 gives "4 or 5 expected, 3 found".
    const QString expected = least == most ? intToStr(least) : intToStr(least) + " or " + intToStr(most);
    refuse(expected + " expected, " + intToStr(found) + " found");
    return {};
}

std::vector<double> JsonPlace::coordinates(int least, int most) const
{
    std::vector<double> numbers;
    for (const JsonPlace& place : list(least, most)) {
        const double number = place.number();
        const bool isInRange = std::abs(number) <= kLargestCoordinate;
        if (!isInRange)
            place.refuse(QString("%1 is outside -%2 to %2").arg(number, 0, 'g', 15).arg(kLargestCoordinate));
        numbers.push_back(isInRange ? number : 0);
    }
    // A refused list came back empty. Zeros up to the least count let callers index without a
    // check.
    if (numbers.empty())
        numbers.resize(least);
    return numbers;
}

QString JsonPlace::text(const QString& absent) const
{
    // Only a missing key takes the default. A null is present, and is refused as no text.
    if (!exists())
        return absent;
    if (!m_value.isString())
        refuse("text expected");
    return m_value.toString();
}

bool JsonPlace::flag(bool absent) const
{
    if (!exists())
        return absent;
    if (!m_value.isBool())
        refuse("true or false expected");
    return m_value.toBool();
}

double JsonPlace::number() const
{
    if (!m_value.isDouble() || !std::isfinite(m_value.toDouble())) {
        refuse("number expected");
        return 0;
    }
    return m_value.toDouble();
}

int JsonPlace::wholeNumber(int least, int most, int absent) const
{
    if (!exists())
        return absent;
    const double value = number();
    // Compared as a double, since a value beyond int must not reach the cast. After a refusal
    // number gives 0; if that is out of range too, the second complaint is not kept.
    if (value != std::trunc(value))
        refuse("whole number expected");
    else if (value < least || value > most)
        refuse(floatToStr(value) + " is outside " + intToStr(least) + " to " + intToStr(most));
    else
        return static_cast<int>(value);
    return least;
}

// The list must not be empty, as its first entry is the result after a refusal.
int JsonPlace::oneOf(std::initializer_list<int> allowed) const
{
    const int value = wholeNumber(std::numeric_limits<int>::min(), std::numeric_limits<int>::max());
    if (std::find(allowed.begin(), allowed.end(), value) != allowed.end())
        return value;
    QStringList texts;
    for (const int one : allowed)
        texts.append(intToStr(one));
    refuse(intToStr(value) + " is none of " + texts.join(", "));
    return *allowed.begin();
}
