// On columns an end bar lengthens or shortens the first or last leg of the path, instead of being a leg of
// its own.

#pragma once

#include "DomainModel/ViewObjects/ZuSBELineBarVO.h"

class ZuSBELineBarVOForColumn : public ZuSBELineBarVO
{
public:
    using ZuSBELineBarVO::ZuSBELineBarVO;

protected:
    Path buildLines() const override;
    void doDrawLineBar(HDC dc, const KCoordTrans* trans, const hxr::CCoedgeList& lines,
                       int colour) const override;
};
