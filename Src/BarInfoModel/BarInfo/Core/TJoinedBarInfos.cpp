/*
 * Reads and writes items joined by one separator, level by level: by default an array cuts at ',',
 * its lists at '/' and their rows at '+', since each item parses its own piece in turn. The list
 * is emptied and refilled in place. A refusal therefore leaves it half filled until the
 * parseString that started the parse restores the former text.
 */
#include "BarInfoModel/BarInfo/Core/TJoinedBarInfos.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

#include <algorithm>
#include <limits>

void TJoinedBarInfos::parseStringWithVersion(QStringView text, int version)
{
    clear();
    const auto pieces = splitAt(text, QLatin1Char(getSeparator()));
    checkPieceCount(pieces.size());
    for (const QStringView piece : pieces) {
        if (piece.isEmpty())
            raiseError(kErrorEmptyPart);
        // The count is taken before the new item is appended, so it is that item's index: 0 for
        // the first piece.
        addItemFor(piece, getCount())->parseString(piece, version);
        if (piece.trimmed().isEmpty()) // most items take it, but "4C25++4C25" can't be read back
            raiseError(kErrorEmptyPart);
    }
}

void TJoinedBarInfos::checkPieceCount(std::size_t count) const
{
    if (count > getMaxItemCount())
        raiseError(kErrorTooManyJoined, getSeparator(), getMaxItemCount() - 1);
}

QString TJoinedBarInfos::toString() const
{
    QString text;
    for (const auto& item : m_FList) {
        if (item != m_FList.front())
            text += QLatin1Char(getSeparator());
        text += item->toString();
    }
    return text;
}

double TJoinedBarInfos::getMaxDiameter() const
{
    double largest = 0;
    for (const auto& item : m_FList)
        largest = std::max(largest, item->getMaxDiameter());
    return largest;
}

double TJoinedBarInfos::getMinDiameter() const
{
    // An empty list gives this value back. A TBarInfo without a description counts as 0 and brings
    // the result down to 0.
    double smallest = std::numeric_limits<double>::max();
    for (const auto& item : m_FList)
        smallest = std::min(smallest, item->getMinDiameter());
    return smallest;
}

TBaseBarInfo* TJoinedBarInfos::itemAt(int index) const
{
    return index >= 0 && index < getCount() ? m_FList[index].get() : nullptr;
}

void TJoinedBarInfos::removeAt(int index)
{
    // An index outside the list is ignored. Erasing moves later items down by one, so indexes kept
    // from before no longer fit.
    if (itemAt(index))
        m_FList.erase(m_FList.begin() + index);
}
