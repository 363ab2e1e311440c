// What every description of one bar set answers, such as "4C25" or "A8@200".

#pragma once

#include "BarInfoModel/BarInfo/Core/IBaseBarInfo.h"

#include <cstdint>

class IBarInfo : public virtual IBaseBarInfo
{
public:
    virtual int getLevel() const = 0; // TRUVBarLevel
    virtual std::uint8_t getDiameterId() const = 0;
    virtual double getDiameter() const = 0; // 0 without a description
    virtual bool isEmpty() const = 0;
};
