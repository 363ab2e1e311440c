// A member whose corner and side bars have texts of their own. Read when the text for all bars is empty.

#pragma once

#include "DomainModel/InputObject/ZuSBEAllPointBarInputModel.h"

class ZuSBEDetailBarInfoInputModel : public ZuSBEAllPointBarInputModel
{
public:
    QString m_strEvenSideBarInfo; // sides 0 and 2, counted from the lower one
    QString m_strOddSideBarInfo;  // sides 1 and 3
    QString m_strCornerBarInfo;
};
