/*
 * Reads a column hoop as two zones: the object itself holds the dense zone, and m_normalZone the
 * normal one. The text is cut at "/" and each half goes through the same one-zone grammar. Without
 * "/" the normal zone becomes a copy of the dense one, so readers of either zone find values. Only
 * when both are filled does checkHoop compare them.
 */
#include "BarInfoModel/BarInfo/Column/TColumnHoopBarInfo2009.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "Common/VSRNumber.h"

void TColumnHoopBarInfo2009::parseStringWithVersion(QStringView text, int version)
{
    const auto [denseZone, normalZone] = cutAt(text, u'/');
    m_startsWithDigit = leadingDigitCount(text) > 0;
    m_hasSecondPart = normalZone.has_value();
    TNSpace1Limb2BarInfo::parseStringWithVersion(denseZone, version);
    if (normalZone)
        parseNormalZone(*normalZone, version);
    else
        takeNormalZoneFromDense();
    checkHoop();
}

void TColumnHoopBarInfo2009::takeNormalZoneFromDense()
{
    // A count together with a spacing is refused only where one zone stands for both.
    if (getCount() != getDefaultCount() && getSpace() != getDefaultSpace())
        raiseError(kErrorCountAndSpaceInOneZone);
    m_normalZone = *this;
    // Set again after the copy, so that the inner zone stays as silent as the constructor made it.
    m_normalZone.setNotifyEnabled(false);
}

void TColumnHoopBarInfo2009::parseNormalZone(QStringView text, int version)
{
    if (text.isEmpty())
        raiseError(kErrorEmptyPart);
    m_normalZone.parseString(text, version);
    // In "C10@100/200" the second half is the bare spacing 200, so it takes grade C and diameter
    // 10 from the dense zone, which must be parsed by then.
    if (m_normalZone.isSpaceOnly()) {
        m_normalZone.setLevel(getLevel());
        m_normalZone.setDiameterId(getDiameterId());
    } else if (leadingDigitCount(text) > 0) {
        // Digits that are not a bare spacing are a count, and that belongs in the dense zone.
        raiseError(kErrorCountInNormalZone);
    }
}

void TColumnHoopBarInfo2009::checkHoop() const
{
    const int denseSpace = getSpace();
    const int normalSpace = m_normalZone.getSpace();
    // Spacing 0 means none was given. "C10/200" fails here.
    if (denseSpace == 0 && normalSpace != 0)
        raiseError(kErrorSpaceOfNormalZoneOnly);
    if (denseSpace == 0 && getCount() == getDefaultCount())
        raiseError(kErrorCountOrSpaceRequired);
    // "100/200" fails here, as neither half names grade and diameter.
    if (isSpaceOnly())
        raiseError(kErrorNoLevelAndDiameter);
    if (denseSpace != 0)
        checkLimit(denseSpace, kSpaceLimit);
    if (normalSpace != 0)
        checkLimit(normalSpace, kSpaceLimit);
    // A text without "/" passes, since its normal zone is a copy with the same limbs.
    if (hasLimbs() && !m_normalZone.hasLimbs())
        raiseError(kErrorLimbsOfDenseZoneOnly);
    // The count is held to its limits when it replaces the spacing or was typed. Otherwise it is
    // only the default.
    if (denseSpace == 0 || m_startsWithDigit)
        checkLimit(getCount(), kCountLimit);
}

QString TColumnHoopBarInfo2009::getEffectiveText() const
{
    return hasLimbs() ? getLimbText() : getInnerLimbText();
}

QString TColumnHoopBarInfo2009::toString() const
{
    const QString denseZone = TNSpace1Limb2BarInfo::toString();
    // The "/" of the text decides, not a comparison, so equal zones that were typed twice are
    // written twice.
    return isEmpty() || !m_hasSecondPart ? denseZone : denseZone + "/" + m_normalZone.toString();
}

bool TColumnHoopBarInfo2009::isSameAs(const TColumnHoopBarInfo2009& other) const
{
    const auto isSameZone = [](const TNSpace1Limb2BarInfo& a, const TNSpace1Limb2BarInfo& b) {
        constexpr double kDiameterTolerance = 1e-12;
        return a.getLevel() == b.getLevel() && a.getSpace() == b.getSpace() &&
               sameValue(a.getDiameter(), b.getDiameter(), kDiameterTolerance);
    };
    // "C10@100" and "C10@100/100" are the same, because the missing normal zone was copied at the
    // parse.
    return isSameZone(*this, other) && isSameZone(m_normalZone, other.m_normalZone) &&
           getEffectiveText() == other.getEffectiveText() && getInnerLimbText() == other.getInnerLimbText();
}
