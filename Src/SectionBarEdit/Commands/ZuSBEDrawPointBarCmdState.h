// Draws single point bars: every left click places one, until the command is ended.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEDrawPointBarBaseCmdState.h"

class ZuSBEDrawPointBarCmdState : public ZuSBEDrawPointBarBaseCmdState
{
public:
    using ZuSBEDrawPointBarBaseCmdState::ZuSBEDrawPointBarBaseCmdState;

    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;

private:
    Place findPlace(const Point& mouse) override; // free space counts too
    void showPreview(const Point& mouse) override;
    bool keepsToGrid() const override { return !m_pOwner->autoAlignBar(); } // it would stand at the mouse
};
