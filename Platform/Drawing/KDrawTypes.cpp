/*
 * Unpacks a colour number with red in the lowest byte: 0x0000FF is pure red.
 */
#include "Drawing/KDrawTypes.h"

QColor colourFromBgr(int colour)
{
    return QColor(colour & 0xFF, colour >> 8 & 0xFF, colour >> 16 & 0xFF);
}
