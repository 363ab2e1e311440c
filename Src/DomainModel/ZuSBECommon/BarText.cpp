/*
 * Cuts pieces out of bar descriptions by position and looks up level letters and hook captions.
 * The count is read from the leading digits and the level text starts right behind them, so the
 * two split a description at the same place. The limb functions share one search for brackets. No
 * function changes a text of its caller; each works on a copy or returns a new text.
 */
#include "DomainModel/ZuSBECommon/BarText.h"

#include "Common/VSRNumber.h"
#include "StaticTexts/HookCaptions.h"

#include <QRegularExpression>

#include <algorithm>

namespace {

int leadingDigitCount(const QString& text)
{
    const auto end = std::find_if_not(text.begin(), text.end(), [](QChar c) { return c.isDigit(); });
    return int(end - text.begin());
}

// The first "(" and the first ")"; only in this order do they enclose something.
struct Brackets
{
    explicit Brackets(const QString& text) : open(text.indexOf('(')), close(text.indexOf(')')) {}
    explicit operator bool() const { return open >= 0 && open < close; }

    int open;
    int close;
};

} // namespace

int ZuSBECommon::getBarCount(const QString& text)
{
    return strToInt(text.left(leadingDigitCount(text)));
}

QString ZuSBECommon::getBarLevelDiameterSpace(const QString& text)
{
    return text.mid(leadingDigitCount(text)).section('(', 0, 0);
}

QString ZuSBECommon::getLimb(const QString& text)
{
    const Brackets brackets(text);
    return brackets ? text.mid(brackets.open + 1, brackets.close - brackets.open - 1) : QString();
}

QString ZuSBECommon::deleteLimb(QString text)
{
    // The brackets are searched anew after each removal, so several pairs go one after the other:
    // "A8(2)(4)" becomes "A8(4)", then "A8". A ")" ahead of the first "(" ends the loop.
    while (const auto brackets = Brackets(text))
        text.remove(brackets.open, brackets.close - brackets.open + 1);
    return text;
}

QString ZuSBECommon::levelToChar(TRUVBarLevel level)
{
    // The range check guards the array index: a level outside it gives an empty text.
    return level >= HPB300 && level <= HRBF500E ? kBarLevelLetters[level] : QString();
}

zu::EnSBEHookType ZuSBECommon::getHookAngleType(const QString& caption, bool isHoop)
{
    const auto isCaptionOf = [&](zu::EnSBEHookType type) {
        return caption.compare(HOOK_ANGLE_CAPTIONS[type], Qt::CaseInsensitive) == 0;
    };
    // An open bar knows a single caption; those of hoops give HookNone here.
    if (!isHoop)
        return isCaptionOf(zu::Hook180OpenBar) ? zu::Hook180OpenBar : zu::HookNone;

    for (const auto type : {zu::Hook180, zu::Hook90, zu::Hook135, zu::HookFromSettings}) {
        if (isCaptionOf(type))
            return type;
    }
    return zu::HookNone;
}

int ZuSBECommon::stroccurs(const QString& sub, const QString& text)
{
    // An empty text would be counted at every position, so it is answered beforehand.
    return sub.isEmpty() ? 0 : text.count(sub);
}

ZuSBEBarInfoRecord ZuSBECommon::overrideBarInfoRecord(const ZuSBEBarInfoRecord& record,
                                                      const ZuSBEBarInfoRecord&)
{
    return record;
}

QString trimStringIgnoreSpaceAndZero(QString text)
{
    constexpr auto kAllScripts = QRegularExpression::UseUnicodePropertiesOption; // full-width blanks too
    static const QRegularExpression whiteSpace("\\s", kAllScripts);
    static const QRegularExpression zerosAtStart("^0+");
    static const QRegularExpression zerosBeforeNumber("(?<=\\D)0+(?=[1-9])", kAllScripts);
    // The order matters: blanks go first, so that zeros behind them stand at the start. " 04C025"
    // becomes "04C025", "4C025" and then "4C25". The zeros of "A8@100" follow a digit and stay.
    return text.remove(whiteSpace).remove(zerosAtStart).remove(zerosBeforeNumber);
}

QString getHoopBarInfoForHoopSection(const QString&)
{
    return {};
}
