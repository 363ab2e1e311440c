// The same for members of the civil air defence, whose end lengths are not typed on the canvas.

#pragma once

#include "DomainModel/ViewObjects/ZuSBELineBarEndEditElasticVO.h"

class ZuSBELineBarEndEditElasticVOForAirDefnese : public ZuSBELineBarEndEditElasticVO
{
public:
    ZuSBELineBarEndEditElasticVOForAirDefnese() : ZuSBELineBarEndEditElasticVO(nullptr) {}
};
