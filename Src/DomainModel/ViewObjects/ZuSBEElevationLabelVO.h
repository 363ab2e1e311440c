// An elevation mark: a leader line to a point, the triangle that stands on it, and the text on a shelf beside
// it. Nothing creates one yet.
// Only hosts call elevationLabelFontName.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"

class ZuSBEElevationLabelVO : public ZuSBEBaseVO
{
public:
    explicit ZuSBEElevationLabelVO(int kind); // every kind is drawn alike
    ZuSBEElevationLabelVO(int kind, const hxr::CVec2<double>& leaderStart,
                          const hxr::CVec2<double>& symbolPoint, const QString& text);

    static QString elevationLabelFontName();

    // The text is the description. Without one nothing is drawn.
    void setElevationLabel(const QString& text, const hxr::CVec2<double>& leaderStart,
                           const hxr::CVec2<double>& symbolPoint);

    void measure(HDC dc, const KCoordTrans& trans) override;
    void draw(HDC dc, const KCoordTrans* trans) const override;
    ZuSBESelectableObj* hit(const std::set<int>& kinds, const hxr::CVec2<double>& point, bool midPointSnap,
                            double& distance, double tolerance) override;

private:
    hxr::CVec2<double> shelfStart() const;
    hxr::CVec2<double> shelfEnd() const;

    hxr::CVec2<double> m_leaderStart;
    hxr::CVec2<double> m_symbolPoint; // where leader and triangle meet
};
