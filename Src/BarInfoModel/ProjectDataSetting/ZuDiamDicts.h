// The bar diameters that the project allows: every bar description looks its diameter up here when it is read.
// A text does not know its member, so this is the project of the member that was opened last. Before any is, it is
// that of the host's current document.
// Only hosts call getIdByName and getDiamDictByIndex.

#pragma once

#include "BarInfoModel/ProjectDataSetting/ZuDiamDict.h"

#include <QHash>

#include <deque>
#include <vector>

namespace pelk {
class IElement;
}
namespace zu {
struct IZuRebarSettingDict;
}

class ZuDiamDicts
{
public:
    static ZuDiamDicts* instance(); // always the same object

    // For whoever opens a member, before its texts are read. Without a document the former project stays.
    static void useProjectOf(const pelk::IElement* member);
    // The host's settings of this project, hoop limbs among them; null, after a warning, when there are none.
    static const zu::IZuRebarSettingDict* getSettings(const char* reporter);

    // Entries that were lent last as long as this, also when another project's take their place.
    const ZuDiamDict* getDiamDict(int id) const;                  // null: no such id
    int getIdByDiameter(double diameter, double tolerance) const; // the first that fits, -1: none
    int getIdByName(const QString& name) const;                   // in any letter case, -1: none
    QString getNameById(int id) const;

    int getCount() const { return int(m_dicts.size()); }
    const ZuDiamDict* getDiamDictByIndex(int index) const; // null outside the list

private:
    ZuDiamDicts() = default;
    void fill();

    std::deque<ZuDiamDict> m_lent;          // of all projects so far, each once
    std::vector<const ZuDiamDict*> m_dicts; // of this one, in the host's order
    QHash<int, const ZuDiamDict*> m_byId;
};
