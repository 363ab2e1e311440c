// One bar diameter of the project and the steel grades it is made in.
// The diameter dictionary owns it; nothing changes it.

#pragma once

#include <QString>

#include <set>
#include <utility>

class ZuDiamDict
{
public:
    ZuDiamDict(int id, double diameter, QString name, std::set<int> levels)
        : m_id(id), m_diameter(diameter), m_levels(std::move(levels)), m_name(std::move(name))
    {
    }

    int id() const { return m_id; } // bar descriptions keep it in place of the diameter
    double diameter() const { return m_diameter; }
    const std::set<int>& levels() const { return m_levels; } // TRUVBarLevel, never empty
    QString name() const { return m_name; }

    bool operator==(const ZuDiamDict&) const = default;

private:
    int m_id;
    double m_diameter;
    std::set<int> m_levels;
    QString m_name;
};
