// The preview of a line bar's end while it is edited.

#pragma once

#include "DomainModel/ViewObjects/ZuSBELineBarElasticVO.h"
#include "DomainModel/ZuSBECommon/Missing.h"

#include <QString>

class ZuSBELineBarEndEditElasticVO : public ZuSBELineBarElasticVO
{
public:
    using ZuSBELineBarElasticVO::ZuSBELineBarElasticVO;

    QString getDynamicInputValue() const // the text of the second value box
    {
        return missing(dynamicInput(), "m_pDynamicInput为空") ? QString() : dynamicInput()->valueText();
    }
};
