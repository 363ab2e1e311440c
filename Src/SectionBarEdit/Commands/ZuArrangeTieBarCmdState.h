// Lays ties in a member of the civil air defence: between the point bars, or rows of them, that are picked at
// steps 0 and 1. On any other member the first move or click cancels it.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEMultiSelectCmdState.h"

#include <QStringList>

class ZuSBEPointBarEO;

class ZuArrangeTieBarCmdState : public ZuSBEMultiSelectCmdState
{
public:
    ZuArrangeTieBarCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info);

    void doFinish(bool& ok) override; // both end the command at any step
    void doCancel(bool& ok) override;
    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void doMouseUp(Qt::MouseButton, Qt::KeyboardModifiers, const Point&) override {} // no box
    void beforeCreateModel() override;

    QStringList getLinesFormula() const; // of the tie between the two bars
    void initialToStepZero();

private:
    bool cancelOnOtherMember(); // true: it has ended
    void layTie();

    ZuSBEPointBarEO* m_pFirstBar = nullptr;
    ZuSBEPointBarEO* m_pSecondBar = nullptr;
};
