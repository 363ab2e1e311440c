/*
 * Thin wrappers over QString that bring odd positions and counts into range before Qt sees them.
 * Splitting into fields rests on the search for the n-th separator, and messages are filled in a
 * single scan from left to right.
 */
#include "Common/VSRText.h"

QString trim(const QString& text)
{
    return text.trimmed();
}

QString lowerCase(const QString& text)
{
    return text.toLower();
}

QString upperCase(const QString& text)
{
    return text.toUpper();
}

int length(const QString& text)
{
    return text.length();
}

int pos(const QString& sub, const QString& text)
{
    return text.indexOf(sub);
}

int pos(QChar c, const QString& text)
{
    return text.indexOf(c);
}

int rPos(const QString& sub, const QString& text)
{
    return text.lastIndexOf(sub);
}

int rPos(QChar c, const QString& text)
{
    return text.lastIndexOf(c);
}

int posN(QChar c, const QString& text, int n)
{
    // Starting at -1 lets the first search begin at 0. With n below 1 the loop does not run, and
    // -1 is returned.
    int found = -1;
    for (int i = 0; i < n; ++i) {
        found = text.indexOf(c, found + 1);
        if (found < 0)
            return -1;
    }
    return found;
}

int occurs(QChar c, const QString& text)
{
    return text.count(c);
}

QString copy(const QString& text, int start, int count)
{
    // A negative start is moved to 0 without shortening the count: copy("abc", -1, 2) gives "ab".
    return text.mid(qMax(start, 0), count < 0 ? -1 : count);
}

QString leftStr(const QString& text, int count)
{
    return text.left(qMax(count, 0));
}

QString rightStr(const QString& text, int count)
{
    return text.right(qMax(count, 0));
}

QString getSubString(const QString& text, QChar separator, int n)
{
    // For "a;b;c" and n = 2, before is 1, start is 2 and end is 3, which gives "b". The first
    // field has no separator before it, so before stays -1 and start becomes 0.
    const int before = n > 1 ? posN(separator, text, n - 1) : -1;
    if (n < 1 || (n > 1 && before < 0))
        return {};
    const int start = before + 1;
    const int end = text.indexOf(separator, start);
    return text.mid(start, end < 0 ? -1 : end - start);
}

QString stringReplace(const QString& text, const QString& from, const QString& to, Qt::CaseSensitivity cs)
{
    // Qt would find an empty text between all characters, so an empty search text leaves the input
    // as it is.
    return from.isEmpty() ? text : QString(text).replace(from, to, cs);
}

QString formatTexts(const QString& message, const QStringList& arguments)
{
    QString result;
    for (int i = 0; i < message.length(); ++i) {
        const QChar next = message[i] == '%' && i + 1 < message.length() ? message[i + 1] : QChar();
        // "%s" and "%1" both give index 0. "%0" and "%%" give -1, and the percent sign is then
        // copied like any other character.
        const int argument = next == 's' ? 0 : next >= '1' && next <= '9' ? next.unicode() - '1' : -1;
        if (argument >= 0 && argument < arguments.length()) {
            result += arguments[argument];
            ++i;
        } else {
            result += message[i];
        }
    }
    return result;
}
