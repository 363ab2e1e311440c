// Shows the length text of an end bar beside it, on a dimension line with ticks. The user picks it to edit
// the length. It keeps the text and the place that the end bar had when the label was made.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"

#include <string>
#include <vector>

class ZuSBELineBarEO;
class ZuSBELineEndBarEO;
namespace hxr {
class CCurve2d;
}

class ZuSBELineEndBarLabelVO : public ZuSBEBaseVO
{
public:
    explicit ZuSBELineEndBarLabelVO(ZuSBELineEndBarEO* endBar);

    ZuSBELineEndBarEO* getLineEndBar() const { return m_pLineEndBar; }
    const QString& getLabelText() const { return m_strLabelText; }
    const hxr::CVec2<double>& getLabelPos() const { return m_textPlace; } // the middle of the text

    void init(); // reads the end bar anew
    void calcLabelLines();
    static bool isRightward(const hxr::CCurve2d& line); // or upright

    void measure(HDC dc, const KCoordTrans& trans) override;
    void draw(HDC dc, const KCoordTrans* trans) const override { doDrawEndLabel(dc, trans); }
    void doDrawEndLabel(HDC dc, const KCoordTrans* trans) const;
    static void drawEndTick(HDC dc, const KCoordTrans& trans, const hxr::CVec2<double>& end, double angle);
    void move(const hxr::CVec2<double>& offset) override;
    ZuSBESelectableObj* hit(const std::set<int>& kinds, const hxr::CVec2<double>& point, bool midPointSnap,
                            double& distance, double tolerance) override;
    bool needDelete(const ZuSBEBarEO* bar) const override; // with the line bar of the end bar

private:
    ZuSBELineEndBarEO* m_pLineEndBar;
    const ZuSBELineBarEO* m_pOwner = nullptr; // only compared: it may be gone already
    QString m_strLabelText;
    std::wstring m_shownText;
    double m_textHalfWidth = 0;
    hxr::CVec2<double> m_textPlace;
    double m_textAngle = 0;
    std::vector<hxr::CVec2<double>> m_dimension; // the points of the dimension line
    hxr::CBox2<double> m_textBox;                // no part of the section's extent
};
