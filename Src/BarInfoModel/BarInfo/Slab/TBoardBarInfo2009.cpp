#include "BarInfoModel/BarInfo/Slab/TBoardBarInfo2009.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfo.h"

namespace {

constexpr int kKindsInTurn = 2;

// Two kinds laid in turn share one spacing, written behind the second.
template <class List>
void checkSpaceStandsLast(const List& list)
{
    if (list.getCount() > kKindsInTurn)
        return;
    const auto items = list.items();
    for (const TNSpace1BarInfo* item : items) {
        if (item->hasSpace() != (item == items.back()))
            raiseError(kErrorFormat);
    }
}

} // namespace

void TBoardBarInfo2009::parseStringWithVersion(QStringView text, int version)
{
    TBarInfos::parseStringWithVersion(text, version);
    checkSpaceStandsLast(*this);
}

void THollowFloorSLJBarInfo::parseStringWithVersion(QStringView text, int version)
{
    if (isAsSet(text))
        return;
    TBarInfos::parseStringWithVersion(text, version);
    checkSpaceStandsLast(*this);
}

TBaseBarInfo* TOptionalCountBarInfos::addBarInfo()
{
    if (m_countAllowed)
        return appendNew<TMutexNSpace1BarInfo>();
    return appendNew<TSpace1BarInfo>();
}

void TOptionalCountBarInfos::parseStringWithVersion(QStringView text, int version)
{
    m_countAllowed = !text.contains(QLatin1Char(getSeparator()));
    TBarInfos::parseStringWithVersion(text, version);
    if (!m_countAllowed)
        checkSpaceStandsLast(*this);
}
