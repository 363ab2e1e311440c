/*
 * Reads one bar set by cutting the text at its first digit: what stands in front is the grade, the
 * rest is the diameter, which becomes a dictionary id. The pair is then checked against the grades
 * that the dictionary lists for that diameter. Fields are filled along the way, and m_empty is
 * cleared last. A refusal halfway is undone by the parseString of the base that started the parse.
 */
#include "BarInfoModel/BarInfo/Core/TBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "BarInfoModel/ProjectDataSetting/ZuDiamDicts.h"

#include <algorithm>
#include <limits>

namespace {

constexpr double kDiameterTolerance = 0.01;

// The dictionary's id of a written diameter.
std::uint8_t diameterIdFromText(QStringView text)
{
    bool isNumber = false;
    const double diameter = text.toDouble(&isNumber);
    const int id = isNumber ? ZuDiamDicts::instance()->getIdByDiameter(diameter, kDiameterTolerance) : -1;
    if (id < 0 || id > std::numeric_limits<std::uint8_t>::max()) // a larger id would name another diameter
        raiseError(kErrorDiameter, text.toString());
    return std::uint8_t(id);
}

} // namespace

bool isLevelAllowedForDiameter(int level, int diameterId)
{
    const ZuDiamDict* dict = ZuDiamDicts::instance()->getDiamDict(diameterId);
    return !dict || dict->levels().contains(level);
}

void TBarInfo::parseStringWithVersion(QStringView text, int /*version*/)
{
    if (text.isEmpty())
        raiseError(kErrorNoLevelAndDiameter);

    const int firstDigit = firstDigitPos(text);
    // The position counts from 1: "C25" gives 2, so one character goes to the grade and "25" is
    // left. Without a digit it is 0 and the first character is still tried, so an unknown grade is
    // reported before a missing diameter.
    QStringView level = text.left(std::max(firstDigit - 1, 1)).trimmed();
    if (const auto bracket = level.indexOf(u'('); bracket > 0)
        level = level.mid(bracket); // the message names what does not belong here
    m_level = levelFromText(level);

    if (firstDigit == 0)
        raiseError(kErrorNoLevelAndDiameter);
    QStringView diameter = text.mid(firstDigit - 1);
    // The bracket stays in, so "25)" is still refused as a number, but the message leaves out what
    // follows it.
    if (const auto bracket = diameter.indexOf(u')'); bracket > 0)
        diameter = diameter.left(bracket + 1);
    setDiameterId(diameterIdFromText(diameter));

    if (!isLevelAllowedForDiameter(m_level, m_diameterId))
        raiseError(kErrorLevelAndDiameter, barLevelName(m_level), diameter.toString());
    m_empty = false;
}

void TBarInfo::setDiameterId(std::uint8_t id)
{
    const ZuDiamDict* dict = ZuDiamDicts::instance()->getDiamDict(id);
    m_diameterId = id;
    m_diameter = dict ? dict->diameter() : 0;
}

QString TBarInfo::toString() const
{
    return m_empty ? QString() : barLevelName(m_level) + QString::number(getDiameter());
}
