// The two legs of an alignment: from one reference bar to the aligned bar, and on to the other reference bar.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"

#include <QVector>

class ZuSBEAlignBarElasticVO : public ZuSBEBaseVO
{
public:
    ZuSBEAlignBarElasticVO() : ZuSBEBaseVO(VOElastic) {}

    void setAlignPoints(const QVector<hxr::CVec2<double>>& points) { m_alignPoints = points; }
    void clear() { m_alignPoints.clear(); }
    void draw(HDC dc, const KCoordTrans* trans) const override; // nothing unless there are three points

private:
    QVector<hxr::CVec2<double>> m_alignPoints;
};
