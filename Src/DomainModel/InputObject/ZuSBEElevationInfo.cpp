/*
 * Joins two numbers and a label into one text and splits it again; the top and bottom texts stay
 * outside it.
 */
#include "DomainModel/InputObject/ZuSBEElevationInfo.h"

#include "Common/VSRNumber.h"

#include <QStringList>

namespace {

constexpr QChar kSeparator = ';';
constexpr int kPartCount = 3;

} // namespace

QString ZuSBEElevationInfo::getElevationInfo() const
{
    // QString::number writes six significant digits, so 1234.5678 becomes 1234.57.
    return QStringList{QString::number(first), QString::number(second), label}.join(kSeparator);
}

void ZuSBEElevationInfo::setElevationInfo(const QString& text)
{
    const QStringList parts = text.split(kSeparator);
    // The label may be empty, but its separator may not be left out: "1.5;-2;" has three parts,
    // "1.5;-2" only two.
    if (parts.size() == kPartCount)
        setElevationInfo(strToFloat(parts[0]), strToFloat(parts[1]), parts[2]);
}

void ZuSBEElevationInfo::setElevationInfo(double firstValue, double secondValue, const QString& labelText)
{
    first = firstValue;
    second = secondValue;
    label = labelText;
}

void ZuSBEElevationInfo::setTopAndBotmElev(const QString& topText, const QString& bottomText)
{
    top = topText;
    bottom = bottomText;
}
