#include "BarInfoModel/BarInfo/General/TSpaceLevelDiamBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

void TSpaceLevelDiamBarInfo::parseStringWithVersion(QStringView text, int version)
{
    QString buffer;
    const auto [bars, space] = cutAt(dashesAsAt(text, buffer), u'@');
    if (!space)
        raiseError(kErrorFieldEmpty, kFieldBarSpace);
    TBarInfo::parseStringWithVersion(bars, version);
    m_space = parseShort(*space, kFieldSpace);
    checkCountOrSpace(0, m_space);
}

QString TSpaceLevelDiamBarInfo::parseUpToSpace(QStringView text, int version)
{
    QString buffer;
    const auto [bars, rest] = cutAt(dashesAsAt(text, buffer), u'@');
    if (!rest)
        raiseError(kErrorNoSpace);
    TBarInfo::parseStringWithVersion(requireBars(bars), version);
    return rest->toString();
}

QString TSpaceLevelDiamBarInfo::toString() const
{
    const QString bars = TBarInfo::toString();
    return bars.isEmpty() || m_space == getDefaultSpace() ? bars : bars + "@" + QString::number(m_space);
}

void TSpaceLevelDiamLimb1BarInfo::parseStringWithVersion(QStringView text, int version)
{
    QString buffer;
    text = dashesAsAt(text, buffer);
    const bool hasSpace = text.indexOf(u'@') > 0;
    const auto mark = text.indexOf(hasSpace ? u'@' : u'(');
    const auto barsLength = mark > 0 ? mark : text.size();
    TBarInfo::parseStringWithVersion(text.left(barsLength).trimmed(), version);

    const QStringView rest = text.mid(hasSpace ? barsLength + 1 : barsLength).trimmed();
    const CountBracket read = parseCountBracket(rest);
    if (hasSpace && !read.hasCount)
        raiseError(kErrorNoSpace);
    if (read.length < rest.size())
        raiseError(kErrorSpaceAndLimbs);
    setSpace(hasSpace ? read.count : 0);
    m_limb = read.first;
    checkLimbSpace();
}

void TSpaceLevelDiamLimb1BarInfo::parseEmptyText()
{
    raiseError(kErrorFieldEmpty, kFieldInfo);
}

void TSpaceLevelDiamLimb1BarInfo::checkLimbSpace() const
{
    checkOptionalLimit(m_limb, kBeamLimbLimit);
    checkOptionalLimit(getSpace(), kSpaceLimit);
}

QString TSpaceLevelDiamLimb1BarInfo::toString() const
{
    return withRoundBracket(TSpaceLevelDiamBarInfo::toString(), m_limb);
}

void TSpaceLevelDiamLimb2BarInfo::parseStringWithVersion(QStringView text, int version)
{
    const CountBracket read = parseSpaceAndLimbs(parseUpToSpace(text, version), parseCountBracketPair);
    setSpace(read.count);
    m_limb1 = std::uint8_t(read.first);
    m_limb2 = std::uint8_t(read.second);
    checkLimbsSpace();
}

void TSpaceLevelDiamLimb2BarInfo::checkLimbsSpace() const
{
    constexpr BarLimit kLimit{kLimbLimit.lowest, kLimbLimit.highest, kErrorBeamLimbRange};
    checkLimit(m_limb1, kLimit);
    checkLimit(m_limb2, kLimit);
    checkLimit(getSpace(), kSpaceLimit);
}

QString TSpaceLevelDiamLimb2BarInfo::toString() const
{
    return isEmpty() ? QString() : format("%1(%2*%3)", TSpaceLevelDiamBarInfo::toString(), m_limb1, m_limb2);
}
