/*
 * Cuts a text at the separator, lets a new item read each piece, and writes the list back by
 * joining the items' own texts. Items keep the order of the text, and the list owns them.
 * Diameters are gathered from the items at each call, so they follow later changes to an item.
 */
#include "BarInfoModel/BarInfo/Core/TBarInfos.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

#include <algorithm>
#include <limits>

void TBarInfos::parseStringWithVersion(QStringView text, int version)
{
    clear();
    const char separator = getSeparator();
    const auto pieces = splitAt(text, QLatin1Char(separator));
    // The message counts separators, not items: a limit of 3 items allows 2 of them.
    if (pieces.size() > getMaxItemCount())
        raiseError(kErrorTooManyJoined, separator, getMaxItemCount() - 1);

    for (const QStringView piece : pieces) {
        if (piece.isEmpty())
            raiseError(kErrorEmptyPart);
        addBarInfo()->parseString(piece, version);
        if (piece.trimmed().isEmpty()) // most items take it, but "4C25++4C25" can't be read back
            raiseError(kErrorEmptyPart);
    }
}

QString TBarInfos::toString() const
{
    QString text;
    for (const auto& item : m_FList) {
        if (item != m_FList.front())
            text += QLatin1Char(getSeparator());
        text += item->toString();
    }
    return text;
}

double TBarInfos::getMaxDiameter() const
{
    double largest = 0;
    for (const auto& item : m_FList)
        largest = std::max(largest, item->getMaxDiameter());
    return largest;
}

double TBarInfos::getMinDiameter() const
{
    // An empty list returns this start value, while getMaxDiameter returns 0.
    double smallest = std::numeric_limits<double>::max();
    for (const auto& item : m_FList)
        smallest = std::min(smallest, item->getMinDiameter());
    return smallest;
}

TBaseBarInfo* TBarInfos::getItems(int index) const
{
    return index >= 0 && index < getCount() ? m_FList[index].get() : nullptr;
}

// Takes the item as it is: nothing is parsed, and getMaxItemCount is not checked.
void TBarInfos::addBarInfo(std::unique_ptr<TBaseBarInfo> item)
{
    m_FList.push_back(std::move(item));
}

void TBarInfos::deleteByIndex(int index)
{
    if (index >= 0 && index < getCount())
        m_FList.erase(m_FList.begin() + index);
}
