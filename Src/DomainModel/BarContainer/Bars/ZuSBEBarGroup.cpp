/*
 * Keeps the bars' pointers and forms the label text once, on construction; the position is worked
 * out at each call from the bars as they then are.
 */
#include "DomainModel/BarContainer/Bars/ZuSBEBarGroup.h"

#include "DomainModel/BarContainer/Bars/ZuSBELineBar.h"
#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/ZuSBELabel/BarGroupRules.h"

ZuSBEBarGroup::ZuSBEBarGroup(const std::vector<ZuSBEBar*>& bars, SBEbarGroupType type)
    : m_eGroupType(type), m_vecBars(bars), m_strGroupInfo(barGroupText(descriptionsOf(bars)))
{
}

hxr::CVec2<double> ZuSBEBarGroup::getBarPos() const
{
    return labelAnchor<ZuSBEPointBar, ZuSBELineBar>(m_vecBars, m_eGroupType);
}
