/*
 * Lets a subclass refuse a row by its text and position before the row is created; by default
 * every piece is accepted.
 */
#include "BarInfoModel/BarInfo/Core/TBarInfosList.h"

#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

bool TBarInfosList::checkItem(QStringView /*piece*/, int /*index*/, QString& error) const
{
    error.clear();
    return true;
}

TBaseBarInfo* TBarInfosList::addItemFor(QStringView piece, int index)
{
    QString error;
    if (!checkItem(piece, index, error))
        raiseError(error);
    return addBarInfos();
}
