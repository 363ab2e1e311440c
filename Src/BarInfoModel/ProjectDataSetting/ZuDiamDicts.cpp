/*
 * Keeps the bar diameters of one project at a time. useProjectOf notes the plane rule of the
 * opened member's document and refills the list; getSettings finds the host's table by that rule,
 * or by the current document's when none is noted. The look-ups by id, diameter, name or index
 * then work on the filled list alone.
 */
#include "BarInfoModel/ProjectDataSetting/ZuDiamDicts.h"

#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Modeling/DebugMessageMgr.h"
#include "Modeling/IDocument.h"
#include "Modeling/IElement.h"
#include "Rebar/IZuRebarSettingDict.h"
#include "Rebar/ZuRebarProjectSetting.h"

#include <algorithm>
#include <optional>

namespace {

std::optional<zu::EnZuPlaneRule> g_ruleOfMember; // of the member opened last; its document may be gone

std::optional<zu::EnZuPlaneRule> ruleOf(const pelk::IDocument* document)
{
    if (!document)
        return std::nullopt;
    return zu::ZuRebarProjectSetting::Get(document)->GetPlaneRule();
}

} // namespace

ZuDiamDicts* ZuDiamDicts::instance()
{
    static ZuDiamDicts dicts;
    // An empty list is read again at each call, so settings that were not there at first are still
    // picked up.
    if (dicts.m_dicts.empty())
        dicts.fill();
    return &dicts;
}

void ZuDiamDicts::useProjectOf(const pelk::IElement* member)
{
    const auto rule = ruleOf(member ? member->GetDocument() : nullptr);
    if (!rule)
        return;
    // Stored before the filling, because getSettings reads it there.
    g_ruleOfMember = rule;
    instance()->fill(); // also for the same rule: the host can have changed its table
}

const zu::IZuRebarSettingDict* ZuDiamDicts::getSettings(const char* reporter)
{
    const auto rule =
        g_ruleOfMember ? g_ruleOfMember : ruleOf(pelk::UiDocumentViewUtils::GetCurrentDocument());
    if (!rule) {
        pelk::debugWarn("pDocument为空!", reporter);
        return nullptr;
    }
    const auto* settings = zu::ZuRebarSettingDictDocManager::Get()->GetRebarSettingDict(*rule);
    if (!settings)
        pelk::debugWarn("pDict为空!", reporter);
    return settings;
}

void ZuDiamDicts::fill()
{
    // Only the views of the present project are emptied; m_lent keeps its entries, as callers may
    // still hold pointers to them.
    m_byId.clear();
    m_dicts.clear();
    const zu::IZuRebarSettingDict* settings = getSettings("ZuDiamDicts::ZuDiamDicts");
    if (!settings)
        return;

    for (const auto& item : settings->diameters) {
        if (!item)
            continue;
        std::set<int> levels;
        for (const auto& made : settings->diameterGrades) {
            if (made && made->diameterId == item->id)
                levels.insert(made->grade);
        }
        // A diameter that no grade refers to is left out, so the levels of a listed one are never
        // empty.
        if (levels.empty())
            continue;
        const ZuDiamDict dict(item->id, item->diameter, QString::fromStdWString(item->name),
                              std::move(levels));
        // An entry equal in id, diameter, name and levels is lent again at its old address. A new
        // one goes to the end of a deque, which leaves the other entries where they are, as a
        // growing vector would not.
        const auto known = std::ranges::find(m_lent, dict);
        m_dicts.push_back(known == m_lent.end() ? &m_lent.emplace_back(dict) : &*known);
        m_byId.insert(item->id, m_dicts.back()); // of an id listed twice, the later one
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
    return index >= 0 && index < getCount() ? m_dicts[index] : nullptr;
}
