// The value boxes of the canvas, as the previews see them: these tell what they measure.

#pragma once

#include "Drawing/KCoordTrans.h"
#include "Drawing/KDeviceContext.h"

class QString;

class IZuSBEDynamicInput
{
public:
    virtual void setEditable(bool showCoordinate) = 0; // coordinates in place of length and angle
    virtual void setEditsVisible(bool visible) = 0;    // they stay hidden while the dynamic input is off
    virtual QString valueText() const = 0;             // of the second box

    // Measures the segment, or the coordinates of its end, and puts the boxes beside it.
    virtual void applyValueContext(const hxr::CVec2<double>& start, const hxr::CVec2<double>& end,
                                   const KCoordTrans& trans) = 0;
    // The dimension and the angle of the segment, while the boxes are shown.
    virtual void doDrawAssistantLine(HDC dc, const KCoordTrans& trans, const hxr::CVec2<double>& start,
                                     const hxr::CVec2<double>& end) const = 0;

protected:
    ~IZuSBEDynamicInput() = default;
};
