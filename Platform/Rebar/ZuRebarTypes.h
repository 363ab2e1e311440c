// Codes that the host's rebar data and the editor share.
// They are stored and compared as plain integers: never renumber one.

#pragma once

#include <memory>
#include <vector>

namespace pelk {
class IElement;
}

using EnElmentType = int; // any number can be held
enum : int {
    Elment_None = 0,
    Elment_Column = 25,
    Elment_Column2 = 26,
    Elment_Eave = 64,
    Elment_Parapet = 69,
    Elment_Coping = 70,
    Elment_CustomLine = 72,
    Elment_RF = 124
};

enum RUVSnapEDOPointType {
    RUVSnapMiddle = 0,
    RUVSnapPerpendicular = 2,
    RUVSnapEndPoint = 5,
    RUVSnapIntersection = 8
};

enum RUVEditingEndPart { RUVEditingNone = 0, RUVEditingStart = 1, RUVEditingEnd = 2 };

namespace zu {

// A stored hook type can be any integer: outside 0 to 5 it means HookNone.
enum EnSBEHookType {
    Hook135 = 0,
    Hook90 = 1,
    Hook180 = 2,
    Hook180OpenBar = 3,
    HookNone = 4,
    HookFromSettings = 5
};

enum TSegPolyType {
    SegPolyRectangle = 0,
    SegPolyCircle = 1,
    SegPolySingle = 2, // one straight segment, also a tie
    SegPolyClosed = 3,
    SegPolyOpen = 4
};

enum EnZuPlaneRule { PlaneRuleStandard = 0 };

// Lists of records. An entry may be null: skip it.
template <class T>
using ZuRecords = std::vector<std::shared_ptr<const T>>;

class RebarUtil
{
public:
    static EnElmentType GetElementType(const pelk::IElement* element); // 0 for null
};

} // namespace zu
