/*
 * Cuts off the limb bracket, has the count-or-spacing grammar read the rest, and joins the two
 * again when writing. One variant insists on a limb count. The other also takes a bare number and
 * remembers its kind, so that toString can write it back without grade and diameter.
 */
#include "BarInfoModel/BarInfo/General/TMutexNSpace1Limb1BarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "Common/VSRNumber.h"

void TMutexNSpace1Limb1BarInfo::parseStringWithVersion(QStringView text, int version)
{
    const auto [bars, limb] = cutAt(text, u'(');
    TMutexNSpace1BarInfo::parseStringWithVersion(bars, version);
    m_limb = parseBracketNumber(limb, kLimbBracket);
}

QString TMutexNSpace1Limb1BarInfo::toString() const
{
    return withRoundBracket(TMutexNSpace1BarInfo::toString(), m_limb);
}

void TMutexNSpace1LimbRequiredBarInfo::parseStringWithVersion(QStringView text, int version)
{
    TMutexNSpace1Limb1BarInfo::parseStringWithVersion(text, version);
    // 0 stands for no limb count, so a limb of 0 is refused.
    if (getLimb() == getDefaultLimb())
        raiseError(kErrorNoLimbs);
}

void TMutexNSpace1Limb1BarInfoEx::parseStringWithVersion(QStringView text, int version)
{
    const auto [head, limb] = cutAt(text, u'(');
    m_bareCount = isInteger(head);
    // "@200" sets this flag and "4(2)" the one above, as the bracket is already cut off; "C8@200"
    // sets neither.
    m_bareSpace = head.startsWith(u'@') && isInteger(head.mid(1));
    if (m_bareCount || m_bareSpace)
        takeBareNumber(m_bareSpace ? head.mid(1) : head);
    // Needed for the bare numbers; for other texts the base class gets the whole text and reads
    // the bracket again.
    setLimb(parseBracketNumber(limb, kLimbBracket));
    if (!m_bareCount && !m_bareSpace)
        TMutexNSpace1Limb1BarInfo::parseStringWithVersion(text, version);
}

void TMutexNSpace1Limb1BarInfoEx::takeBareNumber(QStringView text)
{
    const int number = strToInt(text.toString());
    checkLimit(number, m_bareSpace ? kSpaceLimit : kCountLimit);
    // The quantity that was not given goes back to its default, and grade and diameter to 0, so
    // that nothing of an earlier text stays.
    setCount(m_bareSpace ? getDefaultCount() : number);
    setSpace(std::int16_t(m_bareSpace ? number : getDefaultSpace()));
    setLevel(0);
    setDiameterId(0);
    setEmpty(false);
}

QString TMutexNSpace1Limb1BarInfoEx::toString() const
{
    // The flags are not reset when the object is emptied, so emptiness has to be tested first.
    if (isEmpty() || !(m_bareSpace || m_bareCount))
        return TMutexNSpace1Limb1BarInfo::toString();
    const QString number = m_bareSpace ? "@" + QString::number(getSpace()) : QString::number(getCount());
    return withRoundBracket(number, getLimb());
}
