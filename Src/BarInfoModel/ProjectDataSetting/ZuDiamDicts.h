// The bar diameters that the project allows: every bar description looks its diameter up here.
// Filled once from the host's settings. While it is empty, because no document is open yet, it tries again.

#pragma once

#include "BarInfoModel/ProjectDataSetting/ZuDiamDict.h"

#include <QHash>

#include <memory>
#include <vector>

class ZuDiamDicts
{
public:
    static ZuDiamDicts* instance(); // always the same object

    const ZuDiamDict* getDiamDict(int id) const;                  // null: no such id
    int getIdByDiameter(double diameter, double tolerance) const; // the first that fits, -1: none
    int getIdByName(const QString& name) const;                   // in any letter case, -1: none
    QString getNameById(int id) const;

    int getCount() const { return int(m_dicts.size()); }
    const ZuDiamDict* getDiamDictByIndex(int index) const; // null outside the list

private:
    ZuDiamDicts() = default;
    void fill();

    std::vector<std::unique_ptr<const ZuDiamDict>> m_dicts; // in the host's order
    QHash<int, const ZuDiamDict*> m_byId;
};
