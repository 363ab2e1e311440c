// A size written along a curve of the outline, of which it keeps a copy.

#pragma once

#include "DomainModel/ZuSBELabel/ZuSBELabel.h"
#include "DomainModel/ZuSBELabel/ZuSBELabelTypes.h"
#include "Geometry/CCurve2d.h"

#include <QList>

// The label is selected by m_box, which is just what setBox stored last. Nothing here works it out
// from the text, the offset or the angle, so after a change of these the selectable range stays as
// it was until setBox is called.
class ZuSBEPolyLabel : public ZuSBELabel
{
public:
    // Leaves the label without a curve, and saveToStream reports that.
    ZuSBEPolyLabel() = default;
    // Leaves the owner null, and setOwner can supply it later.
    ZuSBEPolyLabel(int labelIndex, const QString& text, const hxr::CCurve2d* line, TSBELabelType type);
    ZuSBEPolyLabel(QList<ZuSBESelectableObj*>* owner, int labelIndex, const QString& text,
                   const hxr::CCurve2d* line, TSBELabelType type);

    int getLabelIndex() const { return m_labelIndex; }
    void setLabelIndex(int index) { m_labelIndex = index; }
    const QString& getText() const { return m_text; }
    void setText(const QString& text) { m_text = text; }
    // The label goes on holding the curve, so callers must not delete it, and a change made
    // through this pointer is what saveToStream writes.
    hxr::CCurve2d* getLabelLine() const { return m_pLabelLine.get(); } // null without a curve
    TSBELabelType getLabelType() const { return m_labelType; }
    void setLabelType(TSBELabelType type) { m_labelType = type; }
    double getOffsetDist() const { return m_offsetDist; }
    void setOffsetDist(double distance) { m_offsetDist = distance; }
    hxr::CBox2<double> getBox() const { return m_box; }
    void setBox(const hxr::CBox2<double>& box) { m_box = box; }
    double getAngle() const { return m_angle; }
    void setAngle(double angle) { m_angle = angle; }
    bool getEnable() const { return m_enable; }
    void setEnable(bool enable) { m_enable = enable; }
    void setOwner(QList<ZuSBESelectableObj*>* owner) { m_pOwner = owner; }

    void saveToStream(KMemoryStream* stream) const override;
    ZuSBESelectableType selectableType() const override { return SelectablePolyLabel; }
    hxr::CBox2<double> getSelRange() const override { return m_box; }

private:
    int m_labelIndex = 0;
    QString m_text;
    hxr::CRefPtr<hxr::CCurve2d> m_pLabelLine;
    TSBELabelType m_labelType = PolyLabelEdgeLength;
    double m_offsetDist = 40.0;
    hxr::CBox2<double> m_box;
    double m_angle = 0;
    bool m_enable = true;
    // Not part of the saved record.
    QList<ZuSBESelectableObj*>* m_pOwner = nullptr; // borrowed
};
