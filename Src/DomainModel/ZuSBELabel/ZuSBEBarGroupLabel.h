// The label of a group of bars of the container model. A derived class gives it its kind and place.

#pragma once

#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBELabel/ZuSBELabel.h"

#include <QList>

class ZuSBEBarGroup;

class ZuSBEBarGroupLabel : public ZuSBELabel
{
public:
    ZuSBEBarGroupLabel() = default;
    explicit ZuSBEBarGroupLabel(ZuSBEBarGroup* group) : m_pBarGroup(group)
    {
        missing(m_pBarGroup, "m_pBarGroup为空");
    }

    ZuSBEBarGroup* getBarGroup() const { return m_pBarGroup; }

    // The bars stand above the labels, so only the caller knows their class: include ZuSBEBarGroup.h there.
    template <class Group = ZuSBEBarGroup>
    QString barGroupText() const
    {
        Group* group = m_pBarGroup;
        return group ? group->barGroupInfo() : QString();
    }

protected:
    hxr::CBox2<double> m_box;
    QList<int> m_ids;

private:
    ZuSBEBarGroup* m_pBarGroup = nullptr; // borrowed
};
