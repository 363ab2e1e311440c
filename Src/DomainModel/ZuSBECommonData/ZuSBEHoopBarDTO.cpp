/*
 * Picks the description of one hoop index and falls back to the general one where that is empty.
 */
#include "DomainModel/ZuSBECommonData/ZuSBEHoopBarDTO.h"

#include "StaticTexts/Markers.h"

QString ZuSBEHoopBarDTO::getHoopBarInfo(int index) const
{
    if (index >= 0 && index < int(byIndex.size()) && !byIndex[index].isEmpty())
        return byIndex[index];
    return general == PLACE_AS_SECTION ? QString(placeAsSection).remove('"') : general;
}
