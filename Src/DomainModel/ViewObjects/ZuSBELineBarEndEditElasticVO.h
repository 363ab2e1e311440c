// The preview of a line bar's end while it is edited.

#pragma once

#include "DomainModel/ViewObjects/ZuSBELineBarElasticVO.h"

class ZuSBELineBarEndEditElasticVO : public ZuSBELineBarElasticVO
{
public:
    using ZuSBELineBarElasticVO::ZuSBELineBarElasticVO;

    QString getDynamicInputValue() const; // the text of the second value box
};
