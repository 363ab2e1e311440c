// One side of the bar layout between two named points of the section; side bars are laid along it.
// The outline manager owns it and makes all sides anew whenever the outline changes: keep no pointer to one.

#pragma once

#include "DomainModel/ZuSBECommon/ZuSBESelectableObj.h"
#include "Geometry/CCurve2d.h"

class ZuSideLine : public ZuSBESelectableObj
{
public:
    const QString& getStart() const { return m_start; } // name of the start point
    void setStart(const QString& name) { m_start = name; }
    const QString& getEnd() const { return m_end; }
    void setEnd(const QString& name) { m_end = name; }
    const QString& getFormula() const { return m_formula; }
    void setFormula(const QString& formula) { m_formula = formula; }
    const hxr::CRefPtr<hxr::CCurve2d>& getLine() const { return m_pLine; }
    void setLine(const hxr::CRefPtr<hxr::CCurve2d>& line) { m_pLine = line; }
    bool getIsOuter() const { return m_isOuter; } // on the outer boundary of the section; not stored
    void setIsOuter(const bool& outer) { m_isOuter = outer; }

    void saveToStream(KMemoryStream* stream) const override;
    bool loadFromStream(KMemoryStream* stream) override;
    ZuSBESelectableType selectableType() const override { return SelectableSideLine; }

private:
    hxr::CRefPtr<hxr::CCurve2d> m_pLine;
    QString m_start;
    QString m_end;
    QString m_formula;
    bool m_isOuter = false;
};
