/*
 * Keeps the span range of through bars and adds the variant that may be stand bars. Range changes
 * go through setSpanRange and clearSpanRange, which notify. Stand bars are recognised by their
 * brackets, which come off before the base parse and return in toString.
 */
#include "BarInfoModel/BarInfo/Beam/TBeamThroughBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

#include <algorithm>

void TBeamThroughBarInfo::setSpanRange(int start, int end)
{
    if (start >= end)
        return;
    m_spans = {start, end};
    notifyChanged();
}

void TBeamThroughBarInfo::clearSpanRange()
{
    m_spans = {};
    notifyChanged();
}

bool TBeamThroughBarInfos::IsInSpanRange(int first, int last) const
{
    // True for a row without items.
    return std::ranges::all_of(
        items(), [&](const auto* bars) { return bars->getSpanRange().liesWithin(first, last); });
}

void TBeamStandThroughBarInfo::parseStringWithVersion(QStringView text, int version)
{
    const bool stand = takeStandBrackets(text);
    TBeamThroughBarInfo::parseStringWithVersion(text, version);
    // Stand bars can have neither a bar form nor a span range; both can be tested only after the
    // base parse.
    if (stand && hasBarForm())
        raiseError(kErrorErectionBarShape);
    if (stand && !getSpanRange().isMissing())
        raiseError(kErrorErectionBarSpan);
    checkBarForm();
    m_stand = stand;
}

void TBeamStandThroughBarInfo::makeEmpty()
{
    TBeamThroughBarInfo::makeEmpty();
    // With a range that their owner gave them, stand bars could not be put back after a refused text.
    if (m_stand && getSpanRange().isSet())
        clearSpanRange();
    m_stand = false;
}

std::int16_t TBeamStandThroughBarInfo::checkBarForm() const
{
    const std::int16_t form = TBeamThroughBarInfo::checkBarForm();
    // The base check runs even without a form, so whatever it refuses is still refused; just its
    // result is replaced by 0.
    return hasBarForm() ? form : 0;
}

QString TBeamStandThroughBarInfo::toString() const
{
    const QString bars = TBeamThroughBarInfo::toString();
    return m_stand ? withStandBrackets(bars) : bars;
}

void TBeamStandThroughBarInfos::parseStringWithVersion(QStringView text, int version)
{
    TBarInfos::parseStringWithVersion(text, version);
    checkStandBars();
}
