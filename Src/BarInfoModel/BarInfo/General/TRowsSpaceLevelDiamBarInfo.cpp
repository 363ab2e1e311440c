#include "BarInfoModel/BarInfo/General/TRowsSpaceLevelDiamBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

namespace {

// What is no number is told like a number outside the limit.
std::int16_t parseNumber(QStringView text, const BarLimit& limit)
{
    bool isNumber = false;
    const std::int16_t number = text.trimmed().toShort(&isNumber);
    if (!isNumber)
        raiseError(limit.message, limit.lowest, limit.highest);
    return number;
}

} // namespace

void TRowsSpaceLevelDiamBarInfo::parseStringWithVersion(QStringView text, int version)
{
    QString buffer;
    text = dashesAsAt(text, buffer);
    if (text.contains(u'@') || leadingDigitCount(text) > 0) {
        parseWithRows(text, version);
    } else {
        TBarInfo::parseStringWithVersion(text, version);
        takeFormWithoutRows(kNone);
    }
    checkFormRowsSpace();
}

void TRowsSpaceLevelDiamBarInfo::parseWithRows(QStringView text, int version)
{
    const int digits = leadingDigitCount(text);
    m_rows = digits > 0 ? parseNumber(text.left(digits), kRowsLimit) : 1;
    const auto [bars, space] = cutAt(text.mid(digits), u'@');
    if (!space)
        raiseError(kErrorFormat);
    m_space = parseNumber(*space, kSpaceLimit);
    TBarInfo::parseStringWithVersion(requireBars(bars), version);
    m_form = WithRows;
}

void TRowsSpaceLevelDiamBarInfo::takeFormWithoutRows(std::int16_t space)
{
    m_form = WithoutRows;
    m_rows = kNone;
    m_space = space;
}

void TRowsSpaceLevelDiamBarInfo::checkFormRowsSpace() const
{
    if (m_form != WithRows)
        return;
    checkOptionalLimit(m_space, kSpaceLimit);
    checkLimit(m_rows, kRowsLimit);
}

void TRowsSpaceLevelDiamBarInfo::makeEmpty()
{
    TBarInfo::makeEmpty();
    m_form = NoForm;
}

QString TRowsSpaceLevelDiamBarInfo::toString() const
{
    const QString bars = TBarInfo::toString();
    return isEmpty() || m_form != WithRows ? bars : format("%1%2@%3", m_rows, bars, m_space);
}

void TRowsSpace2LevelDiamBarInfo::parseStringWithVersion(QStringView text, int version)
{
    QString buffer;
    text = dashesAsAt(text, buffer);
    if (!text.contains(u'@'))
        raiseError(kErrorFormat);
    m_space2 = kNone;
    if (text.contains(u'*'))
        parseGrid(text, version);
    else
        parseWithRows(text, version);
    checkRowsSpaces();
}

void TRowsSpace2LevelDiamBarInfo::parseGrid(QStringView text, int version)
{
    if (leadingDigitCount(text) > 0)
        raiseError(kErrorFormat);
    const auto [bars, spaces] = cutAt(text, u'@');
    const auto [space, space2] = cutAt(*spaces, u'*');
    takeFormWithoutRows(parseNumber(space, kSpaceLimit));
    m_space2 = parseNumber(space2.value_or(QStringView()), kSpaceLimit);
    TBarInfo::parseStringWithVersion(bars, version);
}

void TRowsSpace2LevelDiamBarInfo::checkRowsSpaces() const
{
    checkLimit(getSpace(), kSpaceLimit);
    checkFormRowsSpace();
    if (getForm() == WithoutRows)
        checkLimit(m_space2, kSpaceLimit);
}

QString TRowsSpace2LevelDiamBarInfo::toString() const
{
    const QString bars = TRowsSpaceLevelDiamBarInfo::toString();
    return isEmpty() || getForm() != WithoutRows ? bars : format("%1@%2*%3", bars, getSpace(), m_space2);
}
