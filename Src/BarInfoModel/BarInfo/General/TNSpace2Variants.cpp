#include "BarInfoModel/BarInfo/General/TNSpace2Variants.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "Common/VSRNumber.h"

void TNSpace2DenseBarInfo::parseStringWithVersion(QStringView text, int version)
{
    if (strToInt(text.left(leadingDigitCount(text)).toString()) == getDefaultCount())
        raiseError(kErrorFormat);
    TNSpace2BarInfo::parseStringWithVersion(text, version);
    checkDenseSpaces();
}

void TNSpace2DenseBarInfo::checkDenseSpaces() const
{
    if (hasSpace())
        checkSpaceLimits();
    else if (hasSpace2())
        raiseError(kErrorDenseSpaceMissing);
    if (hasCount())
        checkLimit(getCount(), kCountLimit);
}

void TNSpace2RowsBarInfo::parseStringWithVersion(QStringView text, int version)
{
    TNSpace2BarInfo::parseStringWithVersion(text, version);
    if (!hasSpace() && leadingDigitCount(text) == 0)
        raiseError(kErrorFormat);
    checkRowsTwoSpaces();
}

void TNSpace2RowsBarInfo::checkRowsTwoSpaces() const
{
    checkLimit(getCount(), kRowsLimit);
    if (hasSpace())
        checkSpaceLimits();
    else if (hasSpace2())
        raiseError(kErrorFormat);
}

QString TNSpace2RowsBarInfo::toString() const
{
    const QString text = TNSpace2BarInfo::toString();
    return hasSpace() ? text : withCountShown(text);
}

void TSpace2BarInfo::parseStringWithVersion(QStringView text, int version)
{
    TNSpace2BarInfo::parseStringWithVersion(text, version);
    if (hasCount() || !hasSpace())
        raiseError(kHintSeeStatusBar);
    checkSpaces();
}

void TMutexNSpace2Space2BarInfo::checkCountOrSpace() const
{
    TMutexNSpace2BarInfo::checkCountOrSpace();
    if (hasSpace() && !hasSpace2())
        raiseError(kErrorEnterTwoSpaces);
}

void TNSpace2Limb1DefaultBarInfo::parseStringWithVersion(QStringView text, int version)
{
    constexpr int kUsualLimbs = 2;
    const QString withLimbs = withRoundBracket(text.toString(), text.endsWith(u')') ? 0 : kUsualLimbs);
    TNSpace2Limb1BarInfo::parseStringWithVersion(withLimbs, version);
    if (!checkCountAlone(text))
        checkSpaces();
}

QString TNSpace2Limb1DefaultBarInfo::toString() const
{
    const QString text = TNSpace2Limb1BarInfo::toString();
    return hasSpace() ? text : withCountShown(text);
}
