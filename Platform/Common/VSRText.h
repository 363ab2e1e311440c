// Text helpers, called unqualified all over the editor. Positions count from 0, "absent" is -1.
// Whatever the input, none of them throws. In searches the text that is looked for comes first.

#pragma once

#include <QString>
#include <QStringList>

#include <type_traits>

QString trim(const QString& text); // white space at both ends removed
QString lowerCase(const QString& text);
QString upperCase(const QString& text);
int length(const QString& text); // UTF-16 units

int pos(const QString& sub, const QString& text); // first occurrence; an empty sub is found at 0
int pos(QChar c, const QString& text);
int rPos(const QString& sub, const QString& text); // last occurrence
int rPos(QChar c, const QString& text);
int posN(QChar c, const QString& text, int n); // n-th occurrence, n from 1
int occurs(QChar c, const QString& text);      // how often

QString copy(const QString& text, int start, int count = -1); // a negative count: to the end
QString leftStr(const QString& text, int count);
QString rightStr(const QString& text, int count);
QString getSubString(const QString& text, QChar separator, int n); // n-th field, n from 1; "" past the last

// Every occurrence in one pass: what was inserted is not searched again.
QString stringReplace(const QString& text, const QString& from, const QString& to,
                      Qt::CaseSensitivity cs = Qt::CaseSensitive);

// Whole numbers, characters and texts. Write a number with decimals with floatToStr first.
template <class T>
QString formatArgument(const T& value)
{
    if constexpr (std::is_same_v<T, char>)
        return QChar::fromLatin1(value);
    else if constexpr (std::is_integral_v<T>)
        return QString::number(value);
    else
        return value;
}

QString formatTexts(const QString& message, const QStringList& arguments);

// Fills "%1" to "%9" in one pass, so that a typed text which itself holds "%2" stays as typed.
// "%s" stands for the first argument. A placeholder without an argument stays.
template <class... A>
QString format(const QString& message, const A&... arguments)
{
    return formatTexts(message, {formatArgument(arguments)...});
}
