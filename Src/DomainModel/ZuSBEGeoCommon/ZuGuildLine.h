// A guide line: one edge of the outline, offset inwards by its cover. Named "G" and its id.
// The outline manager owns it and makes it anew with the outline: keep its formula, not a pointer to it.

#pragma once

#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"

class ZuGuildLine : public ZuAssistLine
{
public:
    ZuGuildLine() = default;
    ZuGuildLine(int id, const QString& formula) : ZuAssistLine(id, formula) {}
    ZuGuildLine(const ZuGuildLine& other);
    ZuGuildLine& operator=(const ZuGuildLine& other);

    QString name() const { return getSignal() + QString::number(m_id); }
    void linkSeg(int segment) { m_linkedSeg = segment; }
    int& segID() { return m_linkedSeg; } // index of the outline edge; -1 none
    int segID() const { return m_linkedSeg; }

    // The edge that the line is offset from: its own copy, so the outline may change or go.
    hxr::CCurve2d* getOffsetBaseLine() const { return m_pOffsetBaseLine.get(); }
    void setOffsetBaseLine(const hxr::CCurve2d* line);
    // Guide lines of sides on one level coincide: there the one counts whose side is nearer.
    double distanceToSide(const hxr::CVec2<double>& place) const;

    // A curve without length, which formulas take for the line as long as that has none.
    void setCorner(const hxr::CRefPtr<hxr::CCurve2d>& corner) { m_pCorner = corner; }
    const hxr::CRefPtr<hxr::CCurve2d>& curveForFormulas() const override
    {
        return line() ? line() : m_pCorner;
    }

    void saveToStream(KMemoryStream* stream) const override;
    bool loadFromStream(KMemoryStream* stream) override;
    ZuSBESelectableType selectableType() const override { return SelectableGuideLine; }

protected:
    QString getSignal() const override;

private:
    int m_linkedSeg = -1;
    hxr::CRefPtr<hxr::CCurve2d> m_pOffsetBaseLine;
    hxr::CRefPtr<hxr::CCurve2d> m_pCorner;
};
