/*
 * Sets the outer or inner flag of each selected line bar and then brings the hoop labels up to
 * date, both inside the callback handed to finishBySwitching.
 */
#include "SectionBarEdit/Commands/ZuSBESwitchInOutHoopBarCmdState.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/Services/ZuSBEViewerService.h"

void ZuSBESwitchInOutHoopBarCmdState::doFinish(bool& ok)
{
    finishBySwitching(ok, [this](const Objects& objects) { calcInOutHoopBarState(objects); });
}

void ZuSBESwitchInOutHoopBarCmdState::calcInOutHoopBarState(const Objects& objects)
{
    for (ZuSBEBarEO* selected : barsAmong(objects)) {
        auto& bar = static_cast<ZuSBELineBarEO&>(*selected);
        // Any parameter other than kOuterHoop makes the bars inner ones.
        bar.setOutsideBar(m_nParam == kOuterHoop);
        if (bar.getSegPolyType() == zu::SegPolyOpen)
            bar.setSegPolyType();
    }
    m_pSelectableObj = nullptr; // it may be one of the labels
    ZuSBEViewerService::updateSBEHoopInfoLabel(&section(), &viewModel());
}
