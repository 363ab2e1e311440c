/*
 * Reads and writes the hoops at a secondary beam, either as bars with a count or as a bare count,
 * with limbs in round brackets behind the bars.
 */
#include "BarInfoModel/BarInfo/Beam/TSecBeamAddiBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"

void TSecBeamAddiBarInfo::parseStringWithVersion(QStringView text, int version)
{
    const auto [bars, limbs] = cutAt(text, u'(');
    if (isInteger(text)) {
        setCount(parseInt(text, kFieldCount));
        // Level 0 marks a bare count, and both the limit check and toString go by it. The base
        // parse is not run here, so the object is declared filled by hand.
        setLevel(0);
        setEmpty(false);
    } else {
        TNBarInfo::parseStringWithVersion(requireBars(bars), version);
    }
    m_limbs = limbs ? toUint8(parseShort(bracketContent(*limbs, ')'), kFieldLimbs), kErrorLimbs) : 0;
    checkAddiCount();
}

void TSecBeamAddiBarInfo::checkAddiCount() const
{
    // A bare count may be 0, while a count with bars starts at 1.
    checkLimit(getCount(), {isCountAlone() ? 0 : kCountLimit.lowest, kCountLimit.highest, kErrorCountRange});
}

QString TSecBeamAddiBarInfo::toString() const
{
    if (isEmpty())
        return {};
    return withRoundBracket(QString::number(getCount()) + (isCountAlone() ? "" : TBarInfo::toString()),
                            m_limbs);
}
