/*
 * Hands out the text of the dynamic input, or an empty string when there is none.
 */
#include "DomainModel/ViewObjects/ZuSBELineBarEndEditElasticVO.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/ZuSBEDynamicInput.h"

QString ZuSBELineBarEndEditElasticVO::getDynamicInputValue() const
{
    return missing(dynamicInput(), "m_pDynamicInput为空") ? QString() : dynamicInput()->valueText();
}
