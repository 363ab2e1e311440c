// On columns an end bar lengthens or shortens the first or last leg of the path, instead of being a leg of
// its own.

#pragma once

#include "DomainModel/ViewObjects/ZuSBELineBarVO.h"

class ZuSBELineBarVOForColumn : public ZuSBELineBarVO
{
public:
    using ZuSBELineBarVO::ZuSBELineBarVO;

protected:
    Path buildLines() override;
    void doDrawLineBar(HDC dc, const KCoordTrans* trans, const hxr::CCoedgeList& lines,
                       int colour) const override;

private:
    // True when the path is shorter now: the hook that the bar has bent there must follow.
    bool joinEndBar(hxr::CCoedgeList& path, RUVEditingEndPart end) const;
};
