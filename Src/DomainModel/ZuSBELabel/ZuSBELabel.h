// A text beside the section that the user can select. Labels are handled through pointers and never copied.

#pragma once

#include "DomainModel/ZuSBECommon/ZuSBESelectableObj.h"
#include "Geometry/CBox2.h"

class ZuSBELabel : public ZuSBESelectableObj
{
public:
    virtual hxr::CBox2<double> getSelRange() const = 0;

protected:
    ZuSBELabel() = default;
    ZuSBELabel(const ZuSBELabel&) = delete;
    ZuSBELabel& operator=(const ZuSBELabel&) = delete;
};
