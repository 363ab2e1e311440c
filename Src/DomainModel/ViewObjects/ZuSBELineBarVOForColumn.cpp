/*
 * Takes the ready path that the bar works out for columns as its curves, and draws them with the
 * base's plain line drawing.
 */
#include "DomainModel/ViewObjects/ZuSBELineBarVOForColumn.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"

ZuSBELineBarVO::Path ZuSBELineBarVOForColumn::buildLines() const
{
    return lineBar().columnPath().lines;
}

void ZuSBELineBarVOForColumn::doDrawLineBar(HDC dc, const KCoordTrans* trans, const hxr::CCoedgeList& lines,
                                            int colour) const
{
    drawLines(dc, trans, lines, colour);
}
