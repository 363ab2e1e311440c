// Text helpers, called unqualified all over the editor. Positions count from 0, "absent" is -1.
// Whatever the input, none of them throws. In searches the text that is looked for comes first.

#pragma once

#include <QString>
#include <QStringList>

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

// What format() can fill in. Write a number with decimals with floatToStr first.
inline QString formatArgument(int value)
{
    return QString::number(value);
}
inline QString formatArgument(long value)
{
    return QString::number(value);
}
inline QString formatArgument(qint64 value)
{
    return QString::number(value);
}
inline QString formatArgument(char value)
{
    return QChar::fromLatin1(value);
}
inline QString formatArgument(QChar value)
{
    return value;
}
inline QString formatArgument(const QString& value)
{
    return value;
}
QString formatArgument(double value) = delete;

QString formatTexts(const QString& message, const QStringList& arguments);

// Fills "%1" to "%9" in one pass, so that a typed text which itself holds "%2" stays as typed.
// "%s" stands for the first argument. A placeholder without an argument stays.
template <class... A>
QString format(const QString& message, const A&... arguments)
{
    return formatTexts(message, {formatArgument(arguments)...});
}
