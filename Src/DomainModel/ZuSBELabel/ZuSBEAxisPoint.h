// A crossing of the axis grid. A point bar placed on it takes its world formula.

#pragma once

#include "DomainModel/ZuSBECommon/ZuSBESelectableObj.h"
#include "Geometry/CVec2.h"

class ZuSBEAxisPoint : public ZuSBESelectableObj
{
public:
    ZuSBEAxisPoint() = default;
    explicit ZuSBEAxisPoint(const hxr::CVec2<double>& point);

    const hxr::CVec2<double>& point() const { return m_point; }
    const QString& formula() const { return m_formula; }
    ZuSBESelectableType selectableType() const override { return SelectableAxisPoint; }

private:
    hxr::CVec2<double> m_point;
    QString m_formula;
};
