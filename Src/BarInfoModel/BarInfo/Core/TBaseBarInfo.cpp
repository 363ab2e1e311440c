/*
 * Runs a parse as a transaction: the former text is kept, the subclass parses straight into its
 * own fields, and a standard exception brings the former text back before it goes on to the
 * caller. Texts are stored with a one-byte length and, where getAsString adds it, a version in
 * front. A failed load differs from a failed parse: it leaves the object empty.
 */
#include "BarInfoModel/BarInfo/Core/TBaseBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarTextStream.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "Common/VSRNumber.h"
#include "StaticTexts/BarNotationTexts.h"
#include "StaticTexts/Markers.h"

#include <algorithm>

namespace {

constexpr int kUnmarkedVersion = 1; // of stored texts without a version
constexpr int kLengthBytes = 1;     // of the byte count in streams
constexpr int kLongestStoredText = 255;
constexpr QChar kLegacyLevelSymbol = u'Φ';

// What follows the old symbol, and the grade letters that replace both.
struct LegacyLevel
{
    const char16_t* code;
    const char* letters;
};
// The space that ends a code belongs to it and is replaced with it. It also keeps "Φ2 " from
// matching the start of a longer number.
constexpr LegacyLevel kLegacyLevels[] = {{u"ΦA ", "A"},   {u"Φ16 ", "BFE"}, {u"Φ2 ", "BF"},   {u"Φ13 ", "BE"},
                                         {u"ΦB ", "B"},   {u"Φ17 ", "CFE"}, {u"Φ3 ", "CF"},   {u"Φ14 ", "CE"},
                                         {u"ΦC ", "C"},   {u"ΦD ", "D"},    {u"Φ18 ", "EFE"}, {u"Φ5 ", "EF"},
                                         {u"Φ15 ", "EE"}, {u"ΦE ", "E"},    {u"ΦL ", "L"},    {u"ΦN ", "N"}};

} // namespace

void TBaseBarInfo::parseString(QStringView text, int version)
{
    text = text.trimmed();
    if (text.size() > getMaxLength())
        raiseError(kErrorTextTooLong, getMaxLength());

    const QString former = toString();
    try {
        if (text.isEmpty())
            parseEmptyText();
        else
            parseStringWithVersion(text, version);
        if (canGrowWhenWritten())
            checkWrittenLength();
        // The callback runs inside the try block, so a standard exception thrown by it rolls the
        // parse back as well.
        if (m_onChanged && toString() != former)
            notifyChanged();
    } catch (const std::exception&) {
        restore(former);
        throw;
    }
}

void TBaseBarInfo::checkWrittenLength() const
{
    const int length = toString().size();
    const int prefixLength = getAsString().size() - length;
    // With "3$$$" in front the prefix takes 4 characters, which leaves 251 of the 255.
    const int longest = std::min(getMaxLength(), kLongestStoredText - prefixLength);
    if (length > longest)
        raiseError(kErrorTextTooLong, longest);
}

void TBaseBarInfo::notifyChanged()
{
    if (m_notifyEnabled && m_onChanged)
        m_onChanged(this);
}

QString TBaseBarInfo::textWithVersion() const
{
    return QString::number(kGrammarVersion) + BAR_TEXT_VERSION_MARK + toString();
}

void TBaseBarInfo::restore(const QString& text)
{
    // Emptied first, so that the parseString reached below finds an empty former text. If that
    // parse fails too, it has nothing to put back, and the object stays empty.
    makeEmpty();
    if (text.isEmpty())
        return;
    try {
        setAsString(text);
    } catch (const std::exception&) {
        // Only a description whose numbers were set by hand can't be read back.
    }
}

void TBaseBarInfo::setAsString(const QString& text)
{
    parseString(text.contains(kLegacyLevelSymbol) ? replaceLegacyLevelCodes(text) : text, kGrammarVersion);
}

void TBaseBarInfo::saveToStream(QIODevice* device) const
{
    writeString(device, getAsString(), kLengthBytes);
}

bool TBaseBarInfo::loadFromStream(QIODevice* device)
{
    try {
        loadFromStreamOrThrow(device);
        return true;
    } catch (const std::exception&) {
        return false;
    }
}

void TBaseBarInfo::loadFromStreamOrThrow(QIODevice* device)
{
    try {
        QString text = readString(device, kLengthBytes, OnDamage::Raise);
        const int version = takeVersionPrefix(text);
        parseString(text, version);
    } catch (const std::exception&) {
        // When parseString refused the text, it has already put the former description back, so
        // that has to be cleared here.
        makeEmpty();
        throw;
    }
}

int TBaseBarInfo::takeVersionPrefix(QString& text)
{
    const int mark = pos(BAR_TEXT_VERSION_MARK, text);
    // A mark at the very start has no version before it and stays in the text. In "3$$$4C25" the
    // mark is at 1: "3" is read as the version, and four characters are removed.
    if (mark <= 0)
        return kUnmarkedVersion;
    const int version = strToInt(text.left(mark));
    text.remove(0, mark + BAR_TEXT_VERSION_MARK.size());
    return version;
}

QString TBaseBarInfo::replaceLegacyLevelCodes(const QString& text)
{
    QString result = text;
    for (const LegacyLevel& level : kLegacyLevels)
        result = stringReplace(result, QString::fromUtf16(level.code), level.letters, Qt::CaseInsensitive);
    return result;
}
