/*
 * Reads and writes additional hoops that have one or two spacings. The text is cut at its first
 * "/": without one the base grammar reads it whole, with one both halves are turned into texts
 * that the simpler grammars know. Either way the spacings are then checked and kept here, where
 * toString finds them.
 */
#include "BarInfoModel/BarInfo/Beam/TMRBAddHoopBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "BarInfoModel/BarInfo/General/TSpace1BarInfo.h"

namespace {

void require(bool condition)
{
    if (!condition)
        raiseError(QString());
}

bool isNoneOrValid(int space)
{
    return space == 0 || (space >= kSpaceLimit.lowest && space <= kSpaceLimit.highest);
}

} // namespace

void TMRBAddHoopBarInfo::parseStringWithVersion(QStringView text, int version)
{
    const auto [first, second] = cutAt(text, u'/');
    if (second)
        parseTwoSpaces(first, *second, version);
    else
        parseOneSpace(text, version);
    // 0 passes as "no spacing". Anything else must lie within kSpaceLimit.
    require(isNoneOrValid(m_space1) && isNoneOrValid(m_space2));
}

void TMRBAddHoopBarInfo::parseOneSpace(QStringView text, int version)
{
    QString hoops = text.toString();
    if (!text.contains(u'(')) { // without limbs the text is held to the stricter grammar
        TSpace1BarInfo plain;
        plain.parseString(text, version);
        hoops = plain.toString();
    }
    TNSpace1Limb1BarInfo::parseStringWithVersion(hoops, version);
    // Limbs make sense only with a spacing, so a limb count without one is refused.
    require(getSpace() != getDefaultSpace() || getLimb() == getDefaultLimb());
    m_space1 = getSpace();
    m_space2 = 0;
}

void TMRBAddHoopBarInfo::parseTwoSpaces(QStringView first, QStringView second, int version)
{
    require(!first.isEmpty() && !second.isEmpty() && !second.contains(u'/'));
    TSpace1BarInfo dense;
    dense.parseString(first, version);
    require(dense.hasSpace());
    // The base reads the second half with the bars of the first. "A8@100/200(2)" becomes
    // "A8@200(2)", which leaves 100 in m_space1 and 200 in m_space2.
    const QString normal = dense.TBarInfo::toString() + "@" + second.toString();
    TNSpace1Limb1BarInfo::parseStringWithVersion(normal, version);
    m_space1 = dense.getSpace();
    m_space2 = getSpace();
}

QString TMRBAddHoopBarInfo::toString() const
{
    if (isEmpty() || m_space2 == 0)
        return TNSpace1Limb1BarInfo::toString();
    return withRoundBracket(format("%1@%2/%3", TBarInfo::toString(), m_space1, m_space2), getLimb());
}
