// A line or arc of the section, defined by a geometry formula and holding the curve that the formula gives.
// It belongs to the outline manager or to the bar whose path it is part of; the curve may be shared.

#pragma once

#include "DomainModel/ZuSBECommon/ZuSBESelectableObj.h"
#include "Geometry/CCurve2d.h"

namespace zu {
struct IZuSectionAssistLine;
}

class ZuAssistLine : public ZuSBESelectableObj
{
public:
    ZuAssistLine() = default;
    ZuAssistLine(int id, const QString& formula) : m_id(id), m_formula(formula) {}

    const QString& formula() const { return m_formula; }
    void setFormula(const QString& formula) { m_formula = formula; } // does not evaluate it
    const QString& getName() const { return m_name; }                // as given by the section root
    void setName(const QString& name) { m_name = name; }
    void setID(int id) { m_id = id; }
    const hxr::CRefPtr<hxr::CCurve2d>& line() const { return m_pLine; } // null while not evaluated
    void setLine(const hxr::CRefPtr<hxr::CCurve2d>& line) { m_pLine = line; }
    virtual const hxr::CRefPtr<hxr::CCurve2d>& curveForFormulas() const { return m_pLine; }

    // Rewrites the formula from the present curve, so that it no longer names other objects.
    void changeToWorldCoor();

    bool LoadFromStream(const zu::IZuSectionAssistLine* record);

    QString toJsonString() const override;
    bool fromJsonString(QString& json) override;
    ZuAssistLine* Clone() const override; // null without a curve
    ZuSBESelectableType selectableType() const override { return SelectableAssistLine; }

    // Assist lines are stored through the host's records; their own stream record is empty.
    void saveToStream(KMemoryStream*) const override {}
    void saveToStreamBarModelUpgrade(KMemoryStream*) const {}
    bool loadFromStream(KMemoryStream*) override { return true; }
    bool loadFromStreamForFormulaUpgrade(KMemoryStream*) { return true; }
    static ZuAssistLine* loadFromStreamEX(KMemoryStream*) { return nullptr; }

    // Names and curves do not count.
    friend bool operator==(const ZuAssistLine& a, const ZuAssistLine& b)
    {
        return a.m_id == b.m_id && a.m_formula == b.m_formula;
    }

protected:
    virtual QString getSignal() const;

    int m_id = 0;

private:
    hxr::CRefPtr<hxr::CCurve2d> m_pLine;
    QString m_name;
    QString m_formula;
};
