// Bars of a container that share one label: the text that adds them up and the place that the label belongs to.
// The container owns the group. Bars and side line are borrowed: group the bars again after a calculation.

#pragma once

#include "DomainModel/ZuSBELabel/BarGroupText.h"
#include "Geometry/CVec2.h"

#include <vector>

class ZuSBEBar;
class ZuSideLine;

class ZuSBEBarGroup
{
public:
    ZuSBEBarGroup(const std::vector<ZuSBEBar*>& bars, SBEbarGroupType type);
    ZuSBEBarGroup(const ZuSBEBarGroup&) = default;
    ZuSBEBarGroup& operator=(const ZuSBEBarGroup&) = default;
    virtual ~ZuSBEBarGroup() = default;

    SBEbarGroupType barGroupType() const { return m_eGroupType; }
    std::vector<ZuSBEBar*>& bars() { return m_vecBars; }
    QString barGroupInfo() const { return m_strGroupInfo; }
    ZuSideLine* refSideLine() const { return m_pRefSideLine; } // of side bars, else null
    void setRefSideLine(ZuSideLine* sideLine) { m_pRefSideLine = sideLine; }
    hxr::CVec2<double> getBarPos() const; // (0, 0) for bars that do not fit the kind of the group

private:
    SBEbarGroupType m_eGroupType;
    std::vector<ZuSBEBar*> m_vecBars;
    QString m_strGroupInfo;
    ZuSideLine* m_pRefSideLine = nullptr;
};
