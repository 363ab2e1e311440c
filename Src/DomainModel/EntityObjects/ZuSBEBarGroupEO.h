// Bars that share one label: the text that adds them up and the place that the label belongs to.
// The label owns the group; bars and side line are borrowed and last until the next recalculation, which makes new
// groups.

#pragma once

#include "DomainModel/ZuSBELabel/BarGroupText.h"
#include "Geometry/CVec2.h"

#include <vector>

class ZuSBEBarEO;
class ZuSideLine;

class ZuSBEBarGroupEO
{
public:
    ZuSBEBarGroupEO(std::vector<ZuSBEBarEO*> bars, SBEbarGroupType type);

    SBEbarGroupType barGroupType() const { return m_enBarGroupType; }
    const std::vector<ZuSBEBarEO*>& bars() const { return m_vecBars; }
    const QString& barGroupInfo() const { return m_strBarGroupInfo; }
    void setBarGroupInfo(const QString& text) { m_strBarGroupInfo = text; }
    ZuSideLine* refSideLine() const { return m_pRefSideLine; } // of side bars, else null
    void setRefSideLine(ZuSideLine* sideLine) { m_pRefSideLine = sideLine; }

    // The middle bar of a side, the hoop position of a line bar, the middle of a row of point bars; (0, 0) for
    // bars that do not fit the kind of the group.
    hxr::CVec2<double> getBarPos() const;

private:
    SBEbarGroupType m_enBarGroupType;
    std::vector<ZuSBEBarEO*> m_vecBars;
    QString m_strBarGroupInfo;
    ZuSideLine* m_pRefSideLine = nullptr;
};
