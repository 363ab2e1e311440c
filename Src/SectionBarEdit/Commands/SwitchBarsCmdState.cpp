/*
 * Limits selection to one type of view object and gives derived commands a shared finish, which
 * hands them the selected objects, then clears the selection and saves. They can turn those
 * objects into bars with barsAmong().
 */
#include "SectionBarEdit/Commands/SwitchBarsCmdState.h"

#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/ZuSBEViewer.h"

SwitchBarsCmdState::SwitchBarsCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info,
                                       ZuSBEVOType type)
    : ZuSBEMultiSelectCmdState(owner, param, info), m_type(type)
{
    m_selectModes = {SelectByClick, SelectSeveral, SelectByWindow};
    m_selectTypes = m_boxSelectTypes = {SelectablePointBar, SelectableLineBar, SelectableTieBar};
    m_hitVOTypes = m_boxVOTypes = {type};
}

void SwitchBarsCmdState::finishBySwitching(bool& ok, const std::function<void(const Objects&)>& switchBars)
{
    ZuSBEMultiSelectCmdState::doFinish(ok);
    const Objects selected = viewModel().getSelectedSelectableObjs(m_type);
    // True only for an empty selection: the first finish switches the bars and clears them, so a
    // second one straight after ends the command.
    ok = selected.isEmpty();
    if (ok)
        return;
    switchBars(selected);
    clearSelection();
    m_pOwner->calcAndSaveSectionEditData();
}

std::vector<ZuSBEBarEO*> SwitchBarsCmdState::barsAmong(const Objects& objects) const
{
    std::vector<ZuSBEBarEO*> bars;
    for (const ZuSBESelectableObj* object : objects) {
        const auto* vo = dynamic_cast<const ZuSBEBaseVO*>(object);
        // Objects of another type or without a bar are skipped, so the list can come back shorter,
        // or empty.
        if (vo && vo->getVOType() == m_type && !missing(vo->getEntity(), "pEO为空。"))
            bars.push_back(vo->getEntity());
    }
    return bars;
}
