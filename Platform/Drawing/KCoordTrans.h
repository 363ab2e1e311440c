// How the canvas shows the world: millimetres with y up <-> pixels with y down, with zoom and pan.
// One pair of points and the zoom are the whole state, so every operation is one assignment.
// The canvas owns it; view objects keep its address between a paint and a later hit test.

#pragma once

#include "Geometry/CBox2.h"
#include "Geometry/CVec2.h"

#include <QPointF>

class KCoordTrans
{
public:
    KCoordTrans() = default; // 1 pixel per unit, world (0, 0) at device (0, 0)

    double zoomFactor() const { return m_zoom; } // device pixels per world unit, from 1e-6 to 1e6

    double DCTOWC(double pixels) const; // a length
    hxr::CVec2<double> DCTOWC(const hxr::CVec2<int>& device) const;
    hxr::CBox2<double> DCTOWC(const hxr::CBox2<int>& device) const; // in smallest/largest order
    hxr::CVec2<int> WCTODC(const hxr::CVec2<double>& world) const;  // the nearest pixel
    QPointF toDevice(const hxr::CVec2<double>& world) const;        // not rounded, for drawing

    // Fills a view of this size with the box, centred. An unusable view or box changes nothing.
    void zoomAll(int width, int height, const hxr::CBox2<double>& box);

    // From now on this device point shows this world point; the next setScale zooms about it.
    void setCoordTransParam(const hxr::CVec2<int>& device, const hxr::CVec2<double>& world);
    bool setScale(double factor); // false, and unchanged, when the zoom would leave its range

    // Told after a wheel zoom; the scale limits do not depend on the section, so nothing changes.
    void adjustZoomAllFactor(int width, int height, const hxr::CBox2<double>& box);
    void pan(int dx, int dy); // moves the picture, dy positive = down

private:
    double m_zoom = 1.0;
    hxr::CVec2<double> m_device; // this device point ...
    hxr::CVec2<double> m_world;  // ... shows this world point
};
