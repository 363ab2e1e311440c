/*
 * Cuts the sides of the drag box to whole numbers around its unchanged centre: 12.8 by 7.3 becomes
 * 12 by 7.
 */
#include "DomainModel/ViewObjects/SelectionDrag.h"

#include "Geometry/CPolygon.h"
#include "PlaneAlgorithms/PolygonTools.h"

#include <cmath>

hxr::CRefPtr<hxr::CPolygon> SelectionDrag::rectangle() const
{
    return hxr::CRefPtr<hxr::CPolygon>(
        tqv::createRectangle(std::trunc(m_box.Width()), std::trunc(m_box.Height()), m_box.Center()));
}
