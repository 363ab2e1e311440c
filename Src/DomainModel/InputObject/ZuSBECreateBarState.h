// How new bars are classified, and which ends of a line get a bar when bars are spread along it.

#pragma once

#include "DomainModel/ZuSBECommonData/ZuSBEBarType.h"

#include <array>

class ZuSBECreateBarState
{
public:
    ZuSBECreateBarState() = default;
    ZuSBECreateBarState(ZuSBEBarType type, int bizType, int startEndCode = 0) : startEnd(startEndCode)
    {
        setBarType(type, bizType);
    }

    int getBarBizType(ZuSBEBarType type) const { return m_bizTypes[type]; }
    void setBarType(ZuSBEBarType type, int bizType) { m_bizTypes[type] = bizType; }

    int startEnd = 0; // ends with a bar: 0 none, 1 end, 2 start, 3 both

private:
    std::array<int, 2> m_bizTypes{}; // by ZuSBEBarType
};
