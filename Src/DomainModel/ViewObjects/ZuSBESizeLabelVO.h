// The picture of one size of the outline: a dimension line beside an edge, the radius of a circle, or a text
// alone. It owns the label that it shows. Moving it or typing a text changes this label, not the outline.
// Only hosts call sizeLabelFontName.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"
#include "DomainModel/ZuSBELabel/ZuSBEPolyLabel.h"

#include <memory>
#include <string>

class ZuSBESizeLabelVO : public ZuSBEBaseVO
{
public:
    explicit ZuSBESizeLabelVO(std::unique_ptr<ZuSBEPolyLabel> label);

    const ZuSBEPolyLabel* getPolyLabel() const { return m_pPolyLabel.get(); }
    bool setDescription(const QString& text) override; // also of the label
    void setOffsetDist(double distance);               // of the dimension line from the edge

    // The extent is that of the text. Before one of these has found it, the label can't be hit.
    void measure(HDC dc, const KCoordTrans& trans) override;
    void draw(HDC dc, const KCoordTrans* trans) const override;
    void calcBoundBox(HDC dc, const KCoordTrans* trans);

    void move(const hxr::CVec2<double>& offset) override;
    ZuSBESelectableObj* hit(const std::set<int>& kinds, const hxr::CVec2<double>& point, bool midPointSnap,
                            double& distance, double tolerance) override;

    // At one end of a dimension line; the angle is for a line without length.
    static void drawSizeTick(HDC dc, const KCoordTrans& trans, const hxr::CCurve2d& dimension,
                             const hxr::CVec2<double>& end, double angle);
    static double getPolarAngle(const hxr::CVec2<double>& direction); // from 0 to below a full turn
    static QString sizeLabelFontName();

private:
    bool canBeShown(const KCoordTrans* trans) const;
    void layOutText();
    hxr::CVec2<double> textPlace() const;
    hxr::CRefPtr<hxr::CCurve2d> edgeDimension() const; // null where no line fits
    void drawEdgeDimension(HDC dc, const KCoordTrans& trans) const;
    void drawRadius(HDC dc, const KCoordTrans& trans) const;

    std::unique_ptr<ZuSBEPolyLabel> m_pPolyLabel;
    std::wstring m_shownText;
    double m_textHalfWidth = 0;
};
