// A point of the section, defined by a geometry formula and holding the coordinates that the formula gives.
// Every point bar stands on assist points; they belong to the outline manager or to the bar.

#pragma once

#include "DomainModel/ZuSBECommon/ZuSBESelectableObj.h"
#include "Geometry/CVec2.h"

namespace zu {
struct IZuSectionAssistPoint;
}

class ZuAssistPoint : public ZuSBESelectableObj
{
public:
    explicit ZuAssistPoint(int elementType) : m_elementType(elementType) {}
    ZuAssistPoint(int elementType, int id, const QString& formula)
        : m_elementType(elementType), m_id(id), m_formula(formula)
    {
    }

    const QString& formula() const { return m_formula; }
    void setFormula(const QString& formula) { m_formula = formula; } // does not evaluate it
    const QString& getName() const { return m_name; }                // as given by the section root
    void setName(const QString& name) { m_name = name; }
    void setID(int id) { m_id = id; }
    const hxr::CVec2<double>& point() const { return m_point; }
    void setPoint(const hxr::CVec2<double>& point) { m_point = point; }

    int pileState() const { return m_pileState; } // not 0: bars are stacked on this point
    void setPileState(int state) { m_pileState = state; }
    void setAntiPileState() { m_pileState = m_pileState == 0; }
    int posIndex() const { return m_posIndex; } // place of the bar on this point; -1 none
    void setPosIndex(int index) { m_posIndex = index; }

    QString pType() const; // the operator of the formula, such as "|I0"; a plain name is its own operator

    // Rewrites the formula from the present coordinates, so that it no longer names other objects.
    void changeToWorldCoor();

    bool LoadFromStream(const zu::IZuSectionAssistPoint* record);

    QString toJsonString() const override;
    bool fromJsonString(QString& json) override;
    ZuAssistPoint* Clone() const override;
    ZuSBESelectableType selectableType() const override { return SelectableAssistPoint; }

    // Assist points are stored through the host's records; their own stream record is empty.
    void saveToStream(KMemoryStream*) const override {}
    bool loadFromStream(KMemoryStream*) override { return true; }
    bool loadFromStreamForXOM2DYQ(KMemoryStream*) { return true; }
    static ZuAssistPoint* loadFromStreamEX(KMemoryStream*) { return nullptr; }

    // Coordinates and states do not count.
    friend bool operator==(const ZuAssistPoint& a, const ZuAssistPoint& b)
    {
        return a.m_id == b.m_id && a.m_formula == b.m_formula && a.m_name == b.m_name;
    }

protected:
    virtual QString getSignal() const;

    int m_elementType;
    int m_id = 0;

private:
    int m_pileState = 0;
    int m_posIndex = -1;
    QString m_formula;
    QString m_name;
    hxr::CVec2<double> m_point;
};
