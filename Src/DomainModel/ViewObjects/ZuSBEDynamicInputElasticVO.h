// What the previews of the drawing commands have in common: the canvas's dynamic input, and the line from the
// last point through the cursor with its crossings. The dynamic input is borrowed, and may be null.

#pragma once

#include "DomainModel/ViewObjects/IZuSBEDynamicInput.h"
#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"
#include "Geometry/CCurve2d.h"

class ZuSBEDynamicInputElasticVO : public ZuSBEBaseVO
{
public:
    explicit ZuSBEDynamicInputElasticVO(IZuSBEDynamicInput* input)
        : ZuSBEBaseVO(VOElastic), m_pDynamicInput(input)
    {
    }

    // Shows the dynamic input for this segment; with the index set, the coordinates of its end.
    void setAssistantPoints(const hxr::CVec2<double>& start, const hxr::CVec2<double>& end, bool index);
    void setAssistantPoints(const hxr::CVec2<double>& /*anchor*/, const hxr::CVec2<double>& start,
                            const hxr::CVec2<double>& end, bool index)
    {
        setAssistantPoints(start, end, index);
    }
    // Shows the coordinates of the point while the command waits for its first one; false hides the boxes.
    void setDynamicInputIndex(bool index, const hxr::CVec2<double>& point);
    // Shows length and angle from the last point to the current one.
    void setPoints(const hxr::CVec2<double>& start, const hxr::CVec2<double>& current);
    void clearPoints(); // back to coordinates: the command waits for its first point again
    void setDynamicInputVisible(bool show);

    void setRefLine(const hxr::CRefPtr<hxr::CCurve2d>& line) { m_ipRefLine = line; } // null for none
    void setIntPoints(const QList<hxr::CVec2<double>>& points) { m_intPoints = points; }

    // The dynamic input alone
    void measure(HDC dc, const KCoordTrans& trans) override;
    void draw(HDC dc, const KCoordTrans* trans) const override;
    static void doDrawIntPt(HDC dc, const KCoordTrans& trans, const hxr::CVec2<double>& point); // a crossing

protected:
    const IZuSBEDynamicInput* dynamicInput() const { return m_pDynamicInput; }
    void drawRefLine(HDC dc, const KCoordTrans& trans) const; // with its crossings
    static void drawThinLine(HDC dc, const KCoordTrans& trans, const hxr::CCurve2d& curve);
    void clearRefLine();

private:
    IZuSBEDynamicInput* m_pDynamicInput;
    bool m_bShowDynamicInput = false;
    bool m_bDynamicInputIndex = false; // coordinates, not length and angle
    hxr::CVec2<double> m_startPoint;   // of what is measured
    hxr::CVec2<double> m_currentPoint;
    hxr::CRefPtr<hxr::CCurve2d> m_ipRefLine;
    QList<hxr::CVec2<double>> m_intPoints;
};
