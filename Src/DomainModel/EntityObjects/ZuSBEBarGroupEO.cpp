/*
 * Adds up the descriptions of its bars once, on construction, and works out the label's anchor at
 * each call.
 */
#include "DomainModel/EntityObjects/ZuSBEBarGroupEO.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/ZuSBELabel/BarGroupRules.h"

// The text reads m_vecBars because the parameter has been moved from by then; m_vecBars must
// therefore stay declared before m_strBarGroupInfo.
ZuSBEBarGroupEO::ZuSBEBarGroupEO(std::vector<ZuSBEBarEO*> bars, SBEbarGroupType type)
    : m_enBarGroupType(type), m_vecBars(std::move(bars)),
      m_strBarGroupInfo(barGroupText(descriptionsOf(m_vecBars)))
{
}

hxr::CVec2<double> ZuSBEBarGroupEO::getBarPos() const
{
    return labelAnchor<ZuSBEPointBarEO, ZuSBELineBarEO>(m_vecBars, m_enBarGroupType);
}
