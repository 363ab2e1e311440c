// The rectangle that the user drags to select bars.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"
#include "Drawing/KDrawTypes.h"

#include <optional>

class ZuSBERectSelectElasticVO : public ZuSBEBaseVO
{
public:
    ZuSBERectSelectElasticVO() : ZuSBEBaseVO(VOElastic) {}

    // Opposite corners. The pen tells the user which kind of selection it is.
    void setRect(const hxr::CVec2<double>& corner1, const hxr::CVec2<double>& corner2, EnPenStyle penStyle);
    void clear() { m_penStyle.reset(); }
    void draw(HDC dc, const KCoordTrans* trans) const override;

private:
    hxr::CVec2<double> m_corner1;
    hxr::CVec2<double> m_corner2;
    std::optional<EnPenStyle> m_penStyle; // none: hidden
};
