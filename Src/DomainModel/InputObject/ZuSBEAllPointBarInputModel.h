// A member whose longitudinal bars are described by one text for the whole section.

#pragma once

#include "DomainModel/InputObject/ZuSBEBaseInputModel.h"
#include "DomainModel/ZuSBECommonData/ZuSBEHoopBarDTO.h"
#include "DomainModel/ZuSBECommonData/ZuSBEHoopBarLimpDTO.h"

class ZuSBEAllPointBarInputModel : public ZuSBEBaseInputModel
{
public:
    QString m_strAllVertBarInfo;
    ZuSBEHoopBarDTO m_hoopBarDTO;
    ZuSBEHoopBarLimpDTO m_hoopBarLimpDTO;
};
