/*
 * Turns a hoop text into bars, two spacings and two limb counts, and writes them back. The part
 * before "@" goes to the base parse and the rest to parseZones. The virtual checkHoop comes last,
 * on the stored values, so a derived class can tighten the rules for parsing.
 */
#include "BarInfoModel/BarInfo/Beam/TBeamHoopBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

#include <algorithm>

void TBeamHoopBarInfo::parseStringWithVersion(QStringView text, int version)
{
    QString buffer;
    const auto [bars, zones] = cutAt(dashesAsAt(text, buffer), u'@');
    if (!zones)
        raiseError(kErrorNoSpace);
    TNBarInfo::parseStringWithVersion(requireBars(bars), version);
    parseZones(*zones);
    checkHoop();
}

void TBeamHoopBarInfo::parseZones(QStringView text)
{
    const auto [denseText, sparseText] = cutAt(text, u'/');
    // In each result, count is the spacing and first the limb count; a zone that is left out gives
    // zeros.
    const CountBracket sparse = sparseText ? parseSpaceAndLimbs(*sparseText) : CountBracket();
    const CountBracket dense = parseSpaceAndLimbs(denseText);
    // Checked before the cast to eight bits below, which would wrap a large count into a small
    // one.
    if (dense.first > kBeamLimbLimit.highest)
        raiseError(kErrorLimbs);
    if (sparse.count != 0 && sparse.first == 0 && dense.first != 0)
        raiseError(kErrorNoLimbs);
    if (sparse.count == 0 && sparse.first != 0) // "/0(2)" could not be written back
        raiseError(kErrorNoSpace);

    m_denseSpace = std::int16_t(dense.count);
    m_sparseSpace = std::int16_t(sparse.count);
    // "100/200(2)" has no dense limbs, so both zones get 2; "100(4)/200(2)" keeps 4 and 2.
    m_denseLimbs = std::uint8_t(dense.first != 0 ? dense.first : sparse.first);
    m_sparseLimbs = std::uint8_t(sparse.first);
}

void TBeamHoopBarInfo::checkHoop() const
{
    checkOptionalLimit(getCount(), kCountLimit);
    checkOptionalLimit(m_denseLimbs, kBeamLimbLimit);
    checkOptionalLimit(m_sparseLimbs, kBeamLimbLimit);
    checkOptionalLimit(m_sparseSpace, kSpaceLimit);
    checkLimit(m_denseSpace, kSpaceLimit);
}

QString TBeamHoopBarInfo::toString() const
{
    if (isEmpty())
        return {};
    QString text = TNBarInfo::toString() + "@" + QString::number(m_denseSpace);
    // Equal limb counts are written once, at the end: 2 and 2 give "@100/200(2)", 4 and 2 give
    // "@100(4)/200(2)".
    if (m_denseLimbs != m_sparseLimbs)
        text = withRoundBracket(text, m_denseLimbs);
    if (m_sparseSpace != 0)
        text += "/" + QString::number(m_sparseSpace);
    return withRoundBracket(text, m_sparseLimbs);
}

void TCorrectBeamHoopBarInfo::checkHoop() const
{
    TBeamHoopBarInfo::checkHoop();
    if (hasCount() && getSparseSpace() == 0)
        raiseError(kErrorNormalSpaceMissing);
}

void TBeamHoopBarInfos::parseStringWithVersion(QStringView text, int version)
{
    TBarInfos::parseStringWithVersion(text, version);
    if (getCount() > 1 && std::ranges::any_of(items(), &TBeamHoopBarInfo::getSparseSpace))
        raiseError(kErrorJoinedHoopsWithTwoSpaces);
}
