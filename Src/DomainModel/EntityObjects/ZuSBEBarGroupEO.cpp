#include "DomainModel/EntityObjects/ZuSBEBarGroupEO.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"

using Point = hxr::CVec2<double>;

namespace {

QStringList descriptionsOf(const std::vector<ZuSBEBarEO*>& bars)
{
    QStringList texts;
    for (const ZuSBEBarEO* bar : bars) {
        if (!missing(bar, "pSBEBar为空") && !missing(bar->getSBEBarInfo(), "pSBEBarInfo为空"))
            texts.append(bar->getSBEBarInfo()->getAsString());
    }
    return texts;
}

} // namespace

ZuSBEBarGroupEO::ZuSBEBarGroupEO(std::vector<ZuSBEBarEO*> bars, SBEbarGroupType type)
    : m_enBarGroupType(type), m_vecBars(std::move(bars)),
      m_strBarGroupInfo(barGroupText(descriptionsOf(m_vecBars)))
{
}

Point ZuSBEBarGroupEO::getBarPos() const
{
    if (m_vecBars.empty())
        return {};
    switch (m_enBarGroupType) {
    case GroupSideBars:
        return getSidePointBarPos();
    case GroupHoop:
    case GroupInnerBar:
    case GroupLineBar:
        return getHoopBarPos();
    case GroupCornerBar:
    case GroupOtherBar:
    case GroupFreeHoop:
    case GroupSpacedBar:
    case GroupLooseBar:
        return getPointBarPos();
    }
    return {};
}

Point ZuSBEBarGroupEO::getSidePointBarPos() const
{
    const auto* bar = dynamic_cast<const ZuSBEPointBarEO*>(m_vecBars[m_vecBars.size() / 2]);
    return bar ? bar->getPoint(0) : Point();
}

Point ZuSBEBarGroupEO::getHoopBarPos() const
{
    if (missing(m_vecBars.front(), "pSBELineBar为空"))
        return {};
    const auto* bar = dynamic_cast<const ZuSBELineBarEO*>(m_vecBars.front());
    hxr::CCurve2d* segment = nullptr;
    return bar ? bar->getHoopBarPos(segment) : Point();
}

Point ZuSBEBarGroupEO::getPointBarPos() const
{
    if (missing(m_vecBars.front(), "pSBEPtBar为空"))
        return {};
    const auto* bar = dynamic_cast<const ZuSBEPointBarEO*>(m_vecBars.front());
    return bar ? bar->getPoint(bar->getPointCount() / 2) : Point();
}
