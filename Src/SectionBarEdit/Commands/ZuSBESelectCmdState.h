// Base of the commands that pick objects under the mouse. Each fills the two filters with what it accepts.
// Only hosts call hitOrCreateAssistPoint.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEBaseCmdState.h"

class ZuSBESelectCmdState : public ZuSBEBaseCmdState
{
public:
    using ZuSBEBaseCmdState::ZuSBEBaseCmdState;

    ZuSBESelectableObj* getSelectableObj() const { return m_pSelectableObj; }
    void setSelectableObj(ZuSBESelectableObj* object) { m_pSelectableObj = object; }

    // What is hit, else an assist point of the outline manager under this formula. Each new formula stays
    // registered there: for clicks, never for moves.
    ZuSBESelectableObj* hitOrCreateAssistPoint(const Point& point, const QString& formula);

    virtual int getCursor(bool picked) const { return picked ? CursorPicked : CursorNothingPicked; }
    void updateCursor() { showCursor(getCursor(m_pSelectableObj != nullptr)); }

    void beforeCreateModel() override { m_pSelectableObj = nullptr; }

protected:
    using ZuSBEBaseCmdState::hitTest;
    ZuSBESelectableObj* hitTest(const Point& point) const
    {
        return hitTest(m_hitVOTypes, m_selectTypes, point);
    }

    std::set<int> m_selectTypes;                    // ZuSBESelectableType
    QVector<int> m_hitVOTypes;                      // ZuSBEVOType; the first ones are asked first
    ZuSBESelectableObj* m_pSelectableObj = nullptr; // picked or hovered last
};
