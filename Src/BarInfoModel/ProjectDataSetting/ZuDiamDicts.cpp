#include "BarInfoModel/ProjectDataSetting/ZuDiamDicts.h"

#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Modeling/DebugMessageMgr.h"
#include "Modeling/IDocument.h"
#include "Rebar/IZuRebarSettingDict.h"
#include "Rebar/ZuRebarProjectSetting.h"

#include <algorithm>
#include <map>

namespace {

// Null, with a debug warning, as long as the host can't give one.
const zu::IZuRebarSettingDict* currentSettingDict()
{
    constexpr const char* kReporter = "ZuDiamDicts::ZuDiamDicts";
    const pelk::IDocument* document = pelk::UiDocumentViewUtils::GetCurrentDocument();
    if (!document) {
        pelk::debugWarn("pDocument为空!", kReporter);
        return nullptr;
    }

    const zu::EnZuPlaneRule rule = zu::ZuRebarProjectSetting::Get(document)->GetPlaneRule();
    const auto* settings = zu::ZuRebarSettingDictDocManager::Get()->GetRebarSettingDict(rule);
    if (!settings)
        pelk::debugWarn("pDict为空!", kReporter);
    return settings;
}

} // namespace

ZuDiamDicts* ZuDiamDicts::instance()
{
    static ZuDiamDicts dicts;
    if (dicts.m_dicts.empty())
        dicts.fill();
    return &dicts;
}

void ZuDiamDicts::fill()
{
    const zu::IZuRebarSettingDict* settings = currentSettingDict();
    if (!settings)
        return;

    std::map<int, std::set<int>> levels; // by diameter id
    for (const auto& item : settings->diameterGrades) {
        if (item)
            levels[item->diameterId].insert(item->grade);
    }

    for (const auto& item : settings->diameters) {
        if (!item || !levels.contains(item->id))
            continue;
        m_dicts.push_back(std::make_unique<const ZuDiamDict>(
            item->id, item->diameter, QString::fromStdWString(item->name), levels[item->id]));
        m_byId.insert(item->id, m_dicts.back().get()); // of an id listed twice, the later one
    }
}

const ZuDiamDict* ZuDiamDicts::getDiamDict(int id) const
{
    return m_byId.value(id);
}

int ZuDiamDicts::getIdByDiameter(double diameter, double tolerance) const
{
    const auto found = std::ranges::find_if(
        m_dicts, [&](const auto& dict) { return isDoubleEqual(dict->diameter(), diameter, tolerance); });
    return found == m_dicts.end() ? -1 : (*found)->id();
}

int ZuDiamDicts::getIdByName(const QString& name) const
{
    const auto found = std::ranges::find_if(
        m_dicts, [&](const auto& dict) { return dict->name().compare(name, Qt::CaseInsensitive) == 0; });
    return found == m_dicts.end() ? -1 : (*found)->id();
}

QString ZuDiamDicts::getNameById(int id) const
{
    const ZuDiamDict* dict = getDiamDict(id);
    return dict ? dict->name() : QString();
}

const ZuDiamDict* ZuDiamDicts::getDiamDictByIndex(int index) const
{
    return index >= 0 && index < getCount() ? m_dicts[index].get() : nullptr;
}
